import { Txt } from '#/core/controls';
import { uncheckedNote } from './criticalHits';

/** Names the values of a child that weren't checked. It stands below the child's alerts, or in their place. */
export function UncheckedNote({ params }: { params: Readonly<Record<string, unknown>> | undefined }) {
  const note = uncheckedNote(params);
  return note ? (
    <Txt kind="caption" color="gold">
      {note}
    </Txt>
  ) : null;
}
