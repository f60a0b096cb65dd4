import type { ReactNode } from 'react';
import { Card, Column, Line, Txt } from '#/core/controls';

/** A subscription or a push, with the line that says how it stands; `right` and the children are its buttons. */
export function StateCard(props: { name: string; state: string; right?: ReactNode; children?: ReactNode }) {
  return (
    <Card>
      <Line>
        <Column grow gap={0}>
          <Txt kind="strong">{props.name}</Txt>
          <Txt kind="caption">{props.state}</Txt>
        </Column>
        {props.right}
      </Line>
      {props.children}
    </Card>
  );
}
