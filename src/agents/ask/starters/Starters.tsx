/*
 * Lays out an agent's title, example cases and question cards, and keeps no state of its own. A
 * tap on a case hands the whole example to `onCase`, and a tap on a card passes its text to
 * `onAsk`; what happens next is up to the caller.
 */
import type { AgentCase, AgentDef } from '#/core/agents/registry/types';
import { Actions, Button, Card, Column, Txt } from '#/core/controls';

type StartersProps = {
  agent: AgentDef;
  /**
   * May hold the same text twice, so the cards are keyed by position.
   */
  questions: readonly string[];
  onCase: (example: AgentCase) => void;
  onAsk: (question: string) => void;
};

/** Shown in an empty conversation: example patients that the doctor can edit, and questions to ask as they are. */
export function Starters({ agent: { copy, cases }, questions, onCase, onAsk }: StartersProps) {
  return (
    <Column gap={10}>
      <Column gap={2}>
        <Txt kind="heading">{copy.askTitle}</Txt>
        <Txt kind="caption">{copy.askSub}</Txt>
      </Column>
      {cases?.length ? (
        <Actions>
          {cases.map(example => (
            <Button key={example.label} small kind="soft" label={example.label} onPress={() => onCase(example)} />
          ))}
        </Actions>
      ) : null}
      {questions.map((question, index) => (
        <Card key={index} onPress={() => onAsk(question)} style={{ paddingVertical: 11 }}>
          <Txt>{question}</Txt>
        </Card>
      ))}
    </Column>
  );
}
