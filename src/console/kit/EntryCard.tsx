import type { ReactNode } from 'react';
import { Card, Txt } from '#/core/controls';

type EntryCardProps = { title: string; summary?: string; facts: string; children?: ReactNode };

/** A card for an article or another entry. The children stand at its end, for example buttons. */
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
