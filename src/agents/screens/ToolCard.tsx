/*
 * Draws a tool as a card with two separate actions: pressing the name or description opens the
 * tool, and the link below asks about it.
 */
import type { ReactNode } from 'react';
import { Card, Column, Line, Tappable, TextLink, Txt } from '#/core/controls';

type ToolCardProps = {
  name: string;
  badge?: ReactNode;
  desc: string;
  descLines: number;
  askLabel: string;
  onOpen: () => void;
  onAsk: () => void;
};

/**
 * The link stays outside the Tappable so that asking doesn't also open the tool. An empty `desc`
 * leaves out its line.
 */
export function ToolCard({ name, badge, desc, descLines, askLabel, onOpen, onAsk }: ToolCardProps) {
  return (
    <Card gap={10}>
      <Tappable onPress={onOpen}>
        <Column gap={4}>
          <Line>
            <Txt kind="strong" lines={2} grow>
              {name}
            </Txt>
            {badge}
          </Line>
          {desc ? (
            <Txt kind="detail" lines={descLines}>
              {desc}
            </Txt>
          ) : null}
        </Column>
      </Tappable>
      <Line>
        <TextLink label={askLabel} onPress={onAsk} />
      </Line>
    </Card>
  );
}
