/*
 * Puts a heading and an optional caption below it in a column that grows, after whatever `left`
 * holds.
 */
import type { ReactNode } from 'react';
import { Column, Line } from './layout';
import { Txt } from './Txt';

/**
 * An empty `sub` counts as missing, so it adds no caption.
 */
type PageTitleProps = { title: string; sub?: string; left?: ReactNode };

export function PageTitle({ title, sub, left }: PageTitleProps) {
  return (
    <Line gap={12}>
      {left}
      <Column grow gap={0}>
        <Txt kind="title" role="heading">
          {title}
        </Txt>
        {sub ? <Txt kind="caption">{sub}</Txt> : null}
      </Column>
    </Line>
  );
}
