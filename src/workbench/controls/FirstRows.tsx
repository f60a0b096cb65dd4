import { type ReactNode, useState } from 'react';
import { TextLink } from '#/core/controls';

type FirstRowsProps<T> = {
  items: readonly T[];
  most: number;
  /** What the link counts the others in. */
  unit: string;
  children: (shown: readonly T[]) => ReactNode;
};

/** The first of a long list, and a link that brings the others. */
export function FirstRows<T>({ items, most, unit, children }: FirstRowsProps<T>) {
  const [all, setAll] = useState(false);
  const more = all ? 0 : items.length - most;
  return (
    <>
      {children(more > 0 ? items.slice(0, most) : items)}
      {more > 0 ? <TextLink center label={`还有 ${more} ${unit}`} onPress={() => setAll(true)} /> : null}
    </>
  );
}
