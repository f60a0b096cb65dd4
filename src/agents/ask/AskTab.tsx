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
import { QuestionContextBar } from './ContextStrips';
import { useConversation } from './useConversation';
import { useFollowAnswer } from './useFollowAnswer';
import { useKeyboardHold } from './useKeyboardHold';
import type { QuestionDraft } from './useQuestionDraft';

/** A question that waits for the tab, with whom it is about where that has been said. */
export type PendingQuestion = Pick<AskedQuestion, 'question' | 'subject' | 'again'>;

/** Nearly every ready-made question with a figure in it brings a patient of its own. */
const takeOf = (starter: string) => (/\d/.test(starter) ? 'newPerson' : undefined);

type AskTabProps = {
  agent: AgentDef;
  profile: AgentProfile;
  profileLoaded: boolean;
  asking: QuestionDraft;
  /** How many entries the bedside card has. */
  cardCount: number;
  /** Says which typed values stay behind, although they are filled in. */
  leftBehind: string;
  /** Draws the desk, folded while the question box has the keyboard. */
  drawDesk: (keyboardHold: boolean) => ReactNode;
  /** All that may go along with a question has been read from the phone. */
  ready: boolean;
  /** A question from elsewhere, asked as soon as it can be. */
  pending: PendingQuestion | null;
  onPendingSent: () => void;
  topic: AskTopic | null;
  onTopicDone: () => void;
  onOpenTab: (tab: AgentTabKey) => void;
};

export function AskTab(props: AskTabProps) {
  const { agent, profile, profileLoaded, asking, pending, topic, onOpenTab } = props;
  const { draft, attach, chosen } = asking;
  const { card, line } = useTheme();
  const { conversation, loaded, running, count } = useConversation(agent);
  const ready = loaded && props.ready;
  const input = useRef<TextInputInstance>(null);
  const { page, content, question, follow, letGoOnTouch } = useFollowAnswer();
  const { hold, focused, onFocusChange } = useKeyboardHold();
  const empty = loaded && count === 0;
  const starters = useSuggestChips(agent, profile, empty);

  function send(question: string, take?: AskedQuestion['subject'], again?: AskedQuestion['again']): boolean {
    const { turns, running: busy } = conversation.get();
    if (!question.trim() || busy || !ready) return false;
    const choice = take || again?.pid ? { subject: take } : chosen(question);
    const inputs = beginQuestionContext(agent, turns, { question, attach, again, ...choice });
    conversation.send(question, inputs);
    const kept = saveToPatientRecord(agent, inputs);
    if (kept) toast(kept);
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

  const followAnew = useEffectEvent(() => {
    // One that is continued is being read where it broke off.
    if (!conversation.get().turns.at(-1)?.a) follow();
  });
  useEffect(() => {
    if (running) followAnew();
  }, [running]);

  async function clear() {
    if (await confirm('清空对话？', `本机保存的 ${count} 轮问答会被删除，无法恢复。`, '清空')) conversation.clear();
  }

  function tryCase({ text }: AgentCase) {
    draft.set(text);
    asking.choose({ subject: 'newPerson' });
  }

  function write(start: string) {
    draft.set(start);
    setTimeout(() => input.current?.focus(), 50);
  }

  return (
    <View style={styles.tab}>
      <Page {...page} typingOutside={focused}>
        <View ref={content} collapsable={false} style={[styles.content, UNANCHORED]}>
          <View style={styles.header} {...letGoOnTouch}>
            {profileLoaded && !profile.dept ? (
              <Tappable onPress={() => onOpenTab('prefs')}>
                <Notice>{`还没设置科室和${agent.copy.subNoun}。点这里花 10 秒设置，回答和简报会按你的方向排序。`}</Notice>
              </Tappable>
            ) : null}
            <DailyKnowledgeCard compact agentId={agent.id} subs={profile.subs} ready={profileLoaded} />
            {props.drawDesk(hold)}
          </View>
          {empty ? (
            <Starters agent={agent} questions={starters} onCase={tryCase} onAsk={q => send(q, takeOf(q))} />
          ) : null}
          <TurnList
            agent={agent}
            glucoseUnit={profile.glucoseUnit}
            conversation={conversation}
            situation={turn => contextForRetry(agent, conversation.get().turns, turn, attach)}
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
        {topic && loaded && !hold ? (
          <FollowUpPanel
            agent={agent}
            profile={profile}
            topic={topic}
            getTurns={() => conversation.get().turns}
            disabled={running}
            onAsk={question => send(question, 'nothing')}
            onWrite={write}
            onClose={props.onTopicDone}
          />
        ) : null}
        <QuestionContextBar
          agent={agent}
          cardCount={props.cardCount}
          leftBehind={props.leftBehind}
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

/** Imaging spans the whole body, so its example comes from the doctor's own subspecialty. */
function placeholderOf({ id, copy }: AgentDef, { subs }: AgentProfile, [starter]: readonly string[]): string {
  if (id !== 'imaging' || subs.length === 0) return copy.askPlaceholder;
  return `例如：${(starter ?? copy.askPlaceholder).replace(/^例如[：:]\s*/, '')}`;
}

/** When the desk goes, a browser would scroll to hold the rest in place, which looks like the doctor's own scrolling. */
const UNANCHORED: object = { overflowAnchor: 'none' };

const styles = StyleSheet.create({
  // On a small phone large letters leave no room above the keyboard: the tabs are covered then, not the button that sends.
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
