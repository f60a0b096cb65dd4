import { type ReactNode, useState } from 'react';
import { TextLink } from '#/core/controls';

type FirstRowsProps<T> = {
  items: readonly T[];
  most: number;
  /** What the link counts the others in. */
  unit: string;
  children: (shown: readonly T[]) => ReactNode;
};

/** All of a year's records at once would hold up the phone for seconds. */
const BROUGHT_AT_ONCE = 100;

/** The first of a long list, and a link that brings the others. */
export function FirstRows<T>({ items, most, unit, children }: FirstRowsProps<T>) {
  const [drawn, setDrawn] = useState(most);
  const more = items.length - drawn;
  return (
    <>
      {children(items.slice(0, drawn))}
      {more > 0 ? (
        <TextLink center label={`还有 ${more} ${unit}`} onPress={() => setDrawn(drawn + BROUGHT_AT_ONCE)} />
      ) : null}
    </>
  );
}
