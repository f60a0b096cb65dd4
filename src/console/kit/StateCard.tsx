import type { ReactNode } from 'react';
import { Card, Column, Line, Txt } from '#/core/controls';

/** A card with a name and a line about its present state. `right` and the children are buttons. */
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
