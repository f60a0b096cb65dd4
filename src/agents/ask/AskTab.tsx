import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { type AskedQuestion, beginQuestionContext, contextForRetry } from '#/agents/ask/context/questionContext';
import { saveToPatientRecord } from '#/agents/ask/copies/saveToPatientRecord';
import { FollowUpPanel } from '#/agents/ask/followUp/FollowUpPanel';
import type { AskTopic } from '#/agents/ask/followUp/topic';
import { Starters } from '#/agents/ask/starters/Starters';
import { useSuggestChips } from '#/agents/ask/starters/useSuggestChips';
import { TurnList } from '#/agents/ask/turn/TurnList';
import type { AgentCase, AgentDef, AgentProfile, AgentTabKey } from '#/core/agents/registry/types';
import { Chip, ChipRow, Column, confirm, GUTTER, Notice, Page, Tappable, TextLink, toast } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { haptics } from '#/platform/haptics';
import { DailyKnowledgeCard } from '#/square/daily/DailyKnowledgeCard';
import { Composer } from './Composer';
import { QuestionContextBar } from './QuestionContextBar';
import { useConversation } from './useConversation';
import { useFieldKeyboard } from './useFieldKeyboard';
import { useFollowAnswer } from './useFollowAnswer';
import type { QuestionDraft } from './useQuestionDraft';

/** A question that waits until it can be sent. `subject` is set if the doctor has chosen whom the question is about. */
export type PendingQuestion = Pick<AskedQuestion, 'question' | 'subject' | 'again'>;

/** A suggested question that contains a number, such as an age, nearly always describes a new patient. */
const subjectOfStarter = (starter: string) => (/\d/.test(starter) ? 'newPerson' : undefined);

type AskTabProps = {
  agent: AgentDef;
  profile: AgentProfile;
  profileLoaded: boolean;
  asking: QuestionDraft;
  /** The number of values that were typed into the bedside tab. */
  cardCount: number;
  /** Says that typed values are not sent because they contradict the patient record. Empty if they are sent. */
  notSentReason: string;
  /** Draws the fields for the patient's values, or only a summary while a question is typed (`keyboardHold`). */
  drawDesk: (keyboardHold: boolean) => ReactNode;
  /** True if the patient's values that were typed earlier have been read from the phone's storage. */
  ready: boolean;
  /** A question from another screen. It is sent as soon as possible. */
  pending: PendingQuestion | null;
  onPendingSent: () => void;
  topic: AskTopic | null;
  onTopicDone: () => void;
  onOpenTab: (tab: AgentTabKey) => void;
};

export function AskTab(props: AskTabProps) {
  const { agent, profile, profileLoaded, asking, pending, topic, onOpenTab } = props;
  const { draft, attach, choiceFor } = asking;
  const { card, line } = useTheme();
  const { conversation, loaded, running, count } = useConversation(agent);
  const ready = loaded && props.ready;
  const input = useRef<TextInputInstance>(null);
  const { page, content, question, follow, letGoOnTouch } = useFollowAnswer();
  const { hasKeyboard, hasFocus, onFocusChange } = useFieldKeyboard();
  const empty = loaded && count === 0;
  const starters = useSuggestChips(agent, profile, empty);

  /** Sends a question. Returns false if this isn't possible now. */
  function send(question: string, subject?: AskedQuestion['subject'], again?: AskedQuestion['again']): boolean {
    const { turns, running: isAnswering } = conversation.get();
    if (!question.trim() || isAnswering || !ready) return false;
    const choice = subject || again?.pid ? { subject } : choiceFor(question);
    const inputs = beginQuestionContext(agent, turns, { question, attach, again, ...choice });
    conversation.send(question, inputs);
    const savedMessage = saveToPatientRecord(agent, inputs);
    if (savedMessage) toast(savedMessage);
    asking.onSent();
    if (question === draft.get()) draft.set('');
    haptics.selection();
    return true;
  }

  const sendPending = useEffectEvent(() => {
    if (pending && send(pending.question, pending.subject, pending.again)) props.onPendingSent();
  });
  useEffect(() => {
    if (pending && ready && !running) sendPending();
  }, [pending, ready, running]);

  const followNewAnswer = useEffectEvent(() => {
    // Doesn't move the page if an answer is continued, because the doctor is reading the place where it broke off.
    const isContinued = Boolean(conversation.get().turns.at(-1)?.a);
    if (!isContinued) follow();
  });
  useEffect(() => {
    if (running) followNewAnswer();
  }, [running]);

  async function clear() {
    if (await confirm('清空对话？', `本机保存的 ${count} 轮问答会被删除，无法恢复。`, '清空')) conversation.clear();
  }

  function tryCase({ text }: AgentCase) {
    draft.set(text);
    asking.choose({ subject: 'newPerson' });
  }

  function startQuestion(start: string) {
    draft.set(start);
    setTimeout(() => input.current?.focus(), 50);
  }

  return (
    <View style={styles.tab}>
      <Page {...page} typingOutside={hasFocus}>
        <View ref={content} collapsable={false} style={[styles.content, UNANCHORED]}>
          <View style={styles.header} {...letGoOnTouch}>
            {profileLoaded && !profile.dept ? (
              <Tappable onPress={() => onOpenTab('prefs')}>
                <Notice>{`还没设置科室和${agent.copy.subNoun}。点这里花 10 秒设置，回答和简报会按你的方向排序。`}</Notice>
              </Tappable>
            ) : null}
            <DailyKnowledgeCard compact agentId={agent.id} subs={profile.subs} ready={profileLoaded} />
            {props.drawDesk(hasKeyboard)}
          </View>
          {empty ? (
            <Starters agent={agent} questions={starters} onCase={tryCase} onAsk={q => send(q, subjectOfStarter(q))} />
          ) : null}
          <TurnList
            agent={agent}
            glucoseUnit={profile.glucoseUnit}
            conversation={conversation}
            inputsForRetry={turn => contextForRetry(agent, conversation.get().turns, turn, attach)}
            lastQuestion={question}
          />
          {count > 0 ? (
            <Column gap={16}>
              <ChipRow>
                {agent.cases?.slice(0, 4).map(example => (
                  <Chip key={example.label} small label={example.label} onPress={() => tryCase(example)} />
                ))}
              </ChipRow>
              <TextLink center label="清空对话" color="sub" disabled={running} onPress={clear} />
            </Column>
          ) : null}
        </View>
      </Page>
      <View style={[styles.bar, { backgroundColor: card, borderTopColor: line }]}>
        {topic && loaded && !hasKeyboard ? (
          <FollowUpPanel
            agent={agent}
            profile={profile}
            topic={topic}
            getTurns={() => conversation.get().turns}
            disabled={running}
            onAsk={question => send(question, 'nothing')}
            onWrite={startQuestion}
            onClose={props.onTopicDone}
          />
        ) : null}
        <QuestionContextBar
          agent={agent}
          cardCount={props.cardCount}
          notSentReason={props.notSentReason}
          asking={asking}
          conversation={conversation}
          onTopic={topic !== null}
          onOpenCard={() => onOpenTab('bedside')}
        />
        <Composer
          ref={input}
          draft={draft}
          placeholder={placeholderOf(agent, profile, starters)}
          onSend={question => send(question)}
          onStop={running ? conversation.stop : undefined}
          onFocusChange={onFocusChange}
        />
      </View>
    </View>
  );
}

/** Returns the example that the empty question box shows. At the imaging agent, it fits the doctor's subspecialty. */
function placeholderOf({ id, copy }: AgentDef, { subs }: AgentProfile, [starter]: readonly string[]): string {
  if (id !== 'imaging' || subs.length === 0) return copy.askPlaceholder;
  return `例如：${(starter ?? copy.askPlaceholder).replace(/^例如[：:]\s*/, '')}`;
}

/** Stops a browser from scrolling when fields above disappear. The app would think that the doctor had scrolled. */
const UNANCHORED: object = { overflowAnchor: 'none' };

const styles = StyleSheet.create({
  // On a small phone with large letters, not everything fits above the keyboard. Then the tabs at the top are covered,
  // so that the button that sends the question stays visible.
  tab: { flex: 1, justifyContent: 'flex-end' },
  content: { gap: 14 },
  header: { gap: 10 },
  bar: {
    gap: 4,
    paddingHorizontal: GUTTER,
    paddingTop: 6,
    paddingBottom: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});
