/*
 * Lets the doctor choose an agent and ask it something, either typed or taken from a suggested
 * question. Both ways end in `ask`, which clears the box and passes the question on with the
 * agent's id. The text and the selection belong to the parent, so this card only reports changes
 * through `onText` and `onSelect`.
 */
import { QuestionBox } from '#/agents/ask/QuestionBox';
import { useSuggestChips } from '#/agents/ask/starters/useSuggestChips';
import { askForPatientIfNamed } from '#/core/agents/openAgent';
import { subLabel } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { Card, Chip, ChipRow, Chips, Line, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';

type AskCardProps = {
  agent: AgentDef;
  profile: AgentProfile;
  agents: readonly AgentDef[];
  onSelect: (id: string) => void;
  text: string;
  onText: (text: string) => void;
};

/** A box for a first question. It opens the agent's screen, which sends the question. */
export function AskCard({ agent, profile, agents, onSelect, text, onText }: AskCardProps) {
  const { tag } = useTheme();
  const starters = useSuggestChips(agent, profile, true);
  // At most three subspecialties are named beside the heading. With none, the agent's `allSubs`
  // text stands there, and without a department nothing does.
  const subs = profile.subs.slice(0, 3).map(sub => subLabel(agent, sub));

  // Blank text is ignored, so the send key does nothing on an empty box. A tap on a suggestion
  // also comes here and therefore discards a half-typed question.
  function ask(question: string) {
    const q = question.trim();
    if (!q) return;
    onText('');
    askForPatientIfNamed(agent.id, q);
  }

  return (
    <Card gap={12}>
      <Line gap={12}>
        <Txt kind="heading">{`问${agent.name}`}</Txt>
        {profile.dept ? (
          <Txt kind="caption" lines={1} grow style={{ textAlign: 'right' }}>
            {subs.join('、') || agent.copy.allSubs}
          </Txt>
        ) : null}
      </Line>
      <Chips
        small
        options={agents.map(({ id, name }) => ({ key: id, label: name }))}
        value={agent.id}
        onChange={onSelect}
      />
      <QuestionBox
        placeholder={agent.copy.homePlaceholder}
        value={text}
        onChangeText={onText}
        returnKeyType="send"
        blurOnSubmit
        onSubmitEditing={() => ask(text)}
        onSend={() => ask(text)}
      />
      <ChipRow>
        {starters.slice(0, 4).map((question, index) => (
          <Chip key={index} tone={tag.anchor} label={question} onPress={() => ask(question)} />
        ))}
      </ChipRow>
    </Card>
  );
}
