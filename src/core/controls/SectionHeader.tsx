/*
 * Puts a heading with an optional caption at the left and an optional text link at the right.
 * `Section` places the same header above its children.
 */
import type { ReactNode } from 'react';
import { Column, Line } from './layout';
import { TextLink } from './TextLink';
import { Txt } from './Txt';

/**
 * The link depends on `action` alone: `onAction` without it shows nothing.
 */
type SectionHeaderProps = { title: string; action?: string; onAction?: () => void; sub?: string };

export function SectionHeader({ title, action, onAction, sub }: SectionHeaderProps) {
  return (
    <Line gap={12}>
      <Column grow gap={0}>
        <Txt kind="heading" role="heading">
          {title}
        </Txt>
        {sub ? <Txt kind="caption">{sub}</Txt> : null}
      </Column>
      {action ? <TextLink label={action} onPress={onAction} /> : null}
    </Line>
  );
}

/**
 * Everything except `children` goes on to the header, so new header props work here too.
 */
export function Section({ children, ...header }: SectionHeaderProps & { children?: ReactNode }) {
  return (
    <Column gap={10} style={{ marginTop: 6 }}>
      <SectionHeader {...header} />
      {children}
    </Column>
  );
}
