/*
 * Shows the handoff text of a turn in a short or a long form, and draws nothing if there is no
 * text. The copy button takes the form that is on the screen at that moment.
 */
import { useState } from 'react';
import { handoffText } from '#/agents/ask/copies/handoffText';
import type { AgentTurn } from '#/agents/ask/turns';
import { Card, CopyButton, Line, TextLink, Txt } from '#/core/controls';

export function HandoffCard({ turn }: { turn: AgentTurn }) {
  const [isLong, setIsLong] = useState(false);
  const text = handoffText(turn, isLong);
  if (!text) return null;
  return (
    <Card>
      <Line gap={14}>
        <Txt kind="strong" grow>
          复制交班
        </Txt>
        <TextLink label={isLong ? '收成四行' : '展开教学版'} onPress={() => setIsLong(!isLong)} />
        <CopyButton label="复制" text={() => text} />
      </Line>
      <Txt kind="detail" selectable>
        {text}
      </Txt>
    </Card>
  );
}
