import { Txt } from '#/core/controls';
import { uncheckedValuesNote } from './criticalHits';

/** Says which values of a child get no alert. The note is shown even if the child has no alerts. */
export function UncheckedValuesNote({ params }: { params: Readonly<Record<string, unknown>> | undefined }) {
  const note = uncheckedValuesNote(params);
  return note ? (
    <Txt kind="caption" color="gold">
      {note}
    </Txt>
  ) : null;
}
