import type { ReactNode } from 'react';
import { Card, Txt } from '#/core/controls';

type EntryCardProps = { title: string; summary?: string; facts: string; children?: ReactNode };

/** Something written that awaits the staff's word; the children end the card. */
export function EntryCard({ title, summary, facts, children }: EntryCardProps) {
  return (
    <Card gap={6}>
      <Txt kind="strong">{title}</Txt>
      {summary ? (
        <Txt kind="detail" lines={3}>
          {summary}
        </Txt>
      ) : null}
      <Txt kind="caption">{facts}</Txt>
      {children}
    </Card>
  );
}
