import { Txt } from '#/core/controls';
import { uncheckedNote } from './criticalHits';

/** Says which values of a child get no alert. The note is shown even if the child has no alerts. */
export function UncheckedNote({ params }: { params: Readonly<Record<string, unknown>> | undefined }) {
  const note = uncheckedNote(params);
  return note ? (
    <Txt kind="caption" color="gold">
      {note}
    </Txt>
  ) : null;
}
