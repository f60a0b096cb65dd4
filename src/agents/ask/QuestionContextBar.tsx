import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import {
  CONTEXT_LINE_LINKS,
  contextSubscriber,
  encodedContextLine,
  parseContextLine,
} from '#/agents/ask/context/contextLine';
import { resumePreviousEpisode } from '#/agents/ask/context/questionContext';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { Check, Column, Line, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import type { Conversation } from './conversation';
import type { QuestionDraft } from './useQuestionDraft';

type QuestionContextBarProps = {
  agent: AgentDef;
  cardCount: number;
  /** Says that typed values are not sent because they contradict the patient record. Empty if they are sent. */
  notSentReason: string;
  asking: QuestionDraft;
  conversation: Conversation;
  /** True while the tab offers ready-made questions about an article. These are sent without a patient's values. */
  onTopic: boolean;
  onOpenCard: () => void;
};

/** Shows what is sent with the next question. */
export function QuestionContextBar({ cardCount, notSentReason, onOpenCard, ...line }: QuestionContextBarProps) {
  const { agent, asking } = line;
  const { attach } = asking;
  return (
    <>
      <SubjectLine {...line}>
        {hasTab(agent, 'bedside') && cardCount === 0 ? (
          <Line>
            <Txt kind="caption" grow>
              数值多时可以先在「床旁速算」里填好患者卡，再带入提问。
            </Txt>
            <TextLink label="填写床旁卡" onPress={onOpenCard} />
          </Line>
        ) : null}
      </SubjectLine>
      {notSentReason ? <Txt kind="caption">{notSentReason}</Txt> : null}
      {hasTab(agent, 'bedside') && cardCount > 0 ? (
        <Line>
          <Column grow>
            <Check small label={`附带床旁卡参数（${cardCount} 项）`} checked={attach} onChange={asking.setAttach} />
          </Column>
          <TextLink label="查看床旁卡" onPress={onOpenCard} />
        </Line>
      ) : null}
    </>
  );
}

type SubjectLineProps = Pick<QuestionContextBarProps, 'agent' | 'asking' | 'conversation' | 'onTopic'> & {
  /** Shown if there are no patient's values that could be sent with the question. */
  children: ReactNode;
};

/** Says whose values are sent with the question. Typing redraws this line only if its text changes. */
function SubjectLine({ agent, asking, conversation, onTopic, children }: SubjectLineProps) {
  const { draft, attach, choiceFor, choose } = asking;
  const { active } = useWorkbench();
  const subscribe = contextSubscriber(agent, active?.id, draft, conversation);
  const line = useSyncExternalStore(subscribe, () => {
    const question = draft.get();
    if (onTopic && !question) return '';
    return encodedContextLine(agent, conversation.get().turns, { question, attach, ...choiceFor(question) });
  });
  const { kind, links, text } = parseContextLine(line);
  if (!kind) return onTopic ? null : children;
  return (
    <Line style={styles.line}>
      <Column grow>
        {kind === 'ticked' ? (
          <Check
            small
            lines={links.length > 0 ? undefined : 1}
            checked
            label={text}
            onChange={() => choose({ subject: 'offWard' })}
          />
        ) : (
          <Txt kind="detail" color={kind === 'notSent' ? 'gold' : kind === 'previous' ? 'muted' : 'sub'}>
            {text}
          </Txt>
        )}
      </Column>
      <Line gap={18}>
        {links.map(link => (
          <TextLink
            key={link}
            label={CONTEXT_LINE_LINKS[link].label}
            onPress={() => {
              if (link === 'resume') resumePreviousEpisode(agent);
              choose(CONTEXT_LINE_LINKS[link].choice);
            }}
          />
        ))}
        {active && links.length === 0 ? (
          <TextLink
            label="查看"
            onPress={() => router.push({ pathname: '/patient/[id]', params: { id: active.id } })}
          />
        ) : null}
      </Line>
    </Line>
  );
}

const styles = StyleSheet.create({
  // The line has room for a checkbox even if it shows none. Otherwise the page above would move while the doctor types.
  line: { minHeight: 32 },
});
