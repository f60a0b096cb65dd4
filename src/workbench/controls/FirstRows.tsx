import { type ReactNode, useState } from 'react';
import { TextLink } from '#/core/controls';

type FirstRowsProps<T> = {
  items: readonly T[];
  initialCount: number;
  /** The word after the number in the link: "例" in "还有 5 例" (5 more cases). */
  unit: string;
  children: (shown: readonly T[]) => ReactNode;
};

/** One tap adds this many rows. Drawing all records of a year at once would block the phone for seconds. */
const ROWS_PER_TAP = 100;

/** Shows the first items of a long list, with a link that shows more. */
export function FirstRows<T>({ items, initialCount, unit, children }: FirstRowsProps<T>) {
  const [shownCount, setShownCount] = useState(initialCount);
  const hiddenCount = items.length - shownCount;
  const showMore = () => setShownCount(shownCount + ROWS_PER_TAP);
  return (
    <>
      {children(items.slice(0, shownCount))}
      {hiddenCount > 0 ? <TextLink center label={`还有 ${hiddenCount} ${unit}`} onPress={showMore} /> : null}
    </>
  );
}
