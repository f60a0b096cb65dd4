/*
 * Draws a question and, below it, the answer with its warnings, calculated results, buttons and
 * footer. `phaseOf` reduces the turn to a phase, and this phase together with the text `a` decides
 * which parts appear and where. Asking again and resuming go back to the conversation, and a toast
 * explains a refusal. The workbench supplies the current patient, against whom the subject of the
 * answer and its calculator links are checked. `Progress` fills the gap until the first text
 * arrives.
 */
import { memo, type Ref } from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewInstance } from 'react-native';
import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import type { Conversation } from '#/agents/ask/conversation';
import { unsentPartNotice } from '#/agents/ask/copies/answerWarnings';
import { type AgentTurn, phaseOf } from '#/agents/ask/turns';
import { ToolResults } from '#/agents/card/ToolResults';
import { UncheckedValuesNote } from '#/bedside/critical/UncheckedValuesNote';
import { withBoldClosed } from '#/core/agents/client/answerText';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { Actions, Button, Column, IconTile, Line, LiveRegion, Notice, Txt, toast } from '#/core/controls';
import { Markdown } from '#/core/markdown/Markdown';
import { useTheme } from '#/core/theme/theme';
import { clock } from '#/core/time/time';
import { openItem } from '#/square/article/openItem';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { AlertBox } from './AlertBox';
import { AnswerFooter } from './AnswerFooter';
import { answerSubjectNotice } from './answerSubjectNotice';
import { resultLink, withEarlierQuestions } from './calculatorLinks';
import { QuestionBubble } from './QuestionBubble';

export type TurnViewProps = {
  agent: AgentDef;
  glucoseUnit?: string;
  turn: AgentTurn;
  /** True if the question was asked within the last two hours. */
  isRecent: boolean;
  /** True while this answer or another one is being written. */
  running: boolean;
  conversation: Conversation;
  /** Returns what is sent when a question is asked again, or null if its patient's values are no longer there. */
  inputsForRetry: (turn: AgentTurn) => ContextInputs | null;
  /** Gets the view of the question, so that the page can scroll to it. */
  question?: Ref<ViewInstance>;
};

/**
 * `turn.pid` decides between the two: with an id, the reader is sent back to that patient on the
 * workbench. Without one there is nobody to switch to, so the text asks for a new question.
 */
const OTHER_PATIENT = {
  ward: '这条回答属于另一位患者，请先在工作台切回那位患者再继续',
  desk: '这条回答属于另一位患者，请为现在的患者重新提问',
};

/** The time of an older question, what was sent with it, and how much personal data was hidden in it. */
const notesOf = ({ id, prefix, withCard, phi }: AgentTurn, isRecent: boolean) => [
  isRecent ? '' : clock(id),
  prefix ? `已带上：${prefix}` : withCard ? '+ 床旁卡参数' : '',
  phi ? `发送前已隐去 ${phi} 处身份信息` : '',
];

/** Shows one question with its answer, also while the answer is being written. */
export const TurnView = memo((props: TurnViewProps) => {
  // `memo` compares the props one by one, so new text must arrive in a new `turn` object. A turn
  // that is changed in place would not be drawn again by its parent.
  const { agent, glucoseUnit, turn, isRecent, running, conversation, inputsForRetry, question } = props;
  const { id, q, a, sources, mode, notice, error } = turn;
  const refuseOtherPatient = () => toast(turn.pid ? OTHER_PATIENT.ward : OTHER_PATIENT.desk);
  // A falsy result of the conversation leads to the refusal toast. `inputsForRetry` runs at the
  // tap and not while drawing, and its null is passed on for the conversation to judge.
  const retry = () => conversation.retry(id, inputsForRetry(turn)) || refuseOtherPatient();
  const resume = () => conversation.resume(id, inputsForRetry(turn)) || refuseOtherPatient();
  const phase = phaseOf(turn);
  const canResume = phase === 'unfinished';
  // Hides the whole answer, including its icon and notices, so that only the question stays.
  // Alerts or tool results that came before the stop keep it visible.
  const isEmpty = phase === 'stopped' && !turn.alerts && !turn.tools;

  const { active, wb } = useWorkbench();
  const otherSubject = answerSubjectNotice(turn, wb);
  // Built once and placed by three conditions that exclude each other: above the text while `a` is
  // empty, below it during writing, and in the footer afterwards. If only one condition changes,
  // the results can appear twice or not at all. `linkOf` fetches the turns when it is called,
  // because they are no prop of this view.
  const toolResults = (
    <ToolResults
      tools={turn.tools}
      glucoseUnit={glucoseUnit}
      linkOf={tool => resultLink(tool, withEarlierQuestions(turn, conversation.get().turns), active)}
    />
  );

  function openSource(n: number) {
    // Citations count from 1. With three sources, 3 opens `sources[2]`, while 0 or 4 finds nothing
    // and the tap does nothing.
    const source = sources[n - 1];
    if (source) openItem(source, agent.id);
  }

  // `collapsable={false}` keeps a native view behind the `question` ref, which Android could
  // otherwise flatten away. In the values for `UncheckedValuesNote` the later spread wins, so
  // `tools.params` replaces what was sent under the same name.
  return (
    <View style={styles.turn}>
      <View ref={question} collapsable={false}>
        <QuestionBubble q={q} notes={notesOf(turn, isRecent)} />
      </View>
      {isEmpty ? null : (
        <Line style={styles.answer}>
          <IconTile icon={agent.icon} size={28} />
          <Column grow gap={10}>
            {otherSubject ? <Notice tone="warn">{otherSubject.line}</Notice> : null}
            <AlertBox {...turn} isNew={!turn.done} />
            <UncheckedValuesNote params={{ ...turn.params, ...turn.person, ...turn.tools?.params }} />
            {turn.unsent ? <Notice tone="warn">{unsentPartNotice(turn)}</Notice> : null}
            {a ? null : toolResults}
            {mode === 'offline' ? (
              <Notice tone="warn">离线模式 · 未接入大模型，以下为工具计算结果与知识库原文</Notice>
            ) : null}
            {mode === 'local' ? (
              <Notice tone="warn">没有网络 · 本机离线兜底（内置计算器、路径和你的问答记录）</Notice>
            ) : null}
            {notice ? <Notice tone="warn">{notice}</Notice> : null}
            {a ? (
              <Markdown
                source={phase === 'whole' ? a : withBoldClosed(a)}
                onCite={sources.length > 0 ? openSource : undefined}
              />
            ) : null}
            {mode === 'local' ? (
              <Actions>
                <Button small kind="soft" label="网络恢复后重新回答" disabled={running} onPress={retry} />
              </Actions>
            ) : null}
            {phase === 'writing' && !a ? <Progress agent={agent} found={sources.length} /> : null}
            <LiveRegion>
              {error ? (
                <Txt kind="detail" color="danger">
                  {error}
                </Txt>
              ) : null}
            </LiveRegion>
            {error || canResume ? (
              <Actions>
                {canResume ? <Button small label="继续回答" disabled={running} onPress={resume} /> : null}
                {error ? <Button small kind="ghost" label="重新回答" disabled={running} onPress={retry} /> : null}
              </Actions>
            ) : null}
            {a && phase === 'writing' ? toolResults : null}
            {a && phase !== 'writing' ? (
              <AnswerFooter agent={agent} turn={turn} mark={conversation.mark} by={otherSubject?.by}>
                {toolResults}
              </AnswerFooter>
            ) : null}
          </Column>
        </Line>
      )}
    </View>
  );
});

function Progress({ agent, found }: { agent: AgentDef; found: number }) {
  // Only an agent with a `bedside` tab announces that scores are being calculated. As soon as a
  // source is found, the count replaces either text.
  const searching = hasTab(agent, 'bedside') ? '正在计算评分、检索知识库…' : '正在检索知识库…';
  return (
    <Line style={styles.progress}>
      <ActivityIndicator size="small" color={useTheme().primary} />
      <Txt kind="caption" grow>
        {found > 0 ? `已找到 ${found} 条相关知识，正在整理回答…` : searching}
      </Txt>
    </Line>
  );
}

/**
 * `minHeight` equals the icon size of 28, so the progress row is no lower than the icon beside it.
 */
const styles = StyleSheet.create({
  turn: { gap: 12, marginTop: 8 },
  answer: { alignItems: 'flex-start' },
  progress: { minHeight: 28 },
});
