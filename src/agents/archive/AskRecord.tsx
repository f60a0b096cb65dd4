/*
 * Shows one archived answer and lets the user delete it, copy it or ask its question again.
 * `AskRecord` finds the record by the id in the route and handles loading, a missing record and
 * deletion. `RecordPage` then draws the stored texts and compares them with the ward as it is now,
 * to tell whom the answer was about. The stored record itself is not changed here, except that it
 * can be deleted.
 */
import { answerWithWarnings, UNFINISHED_LINE, unsentPartNotice } from '#/agents/ask/copies/answerWarnings';
import { copyAnswerAsNote } from '#/agents/ask/copies/copyAnswerAsNote';
import { answerPlain } from '#/agents/ask/copies/plainAnswer';
import { AlertBox } from '#/agents/ask/turn/AlertBox';
import { answerSubjectNotice } from '#/agents/ask/turn/answerSubjectNotice';
import { DoseCheckPanel } from '#/agents/ask/turn/DoseCheckPanel';
import { QuestionBubble } from '#/agents/ask/turn/QuestionBubble';
import { SourceList } from '#/agents/ask/turn/SourceList';
import { withBoldClosed } from '#/core/agents/client/answerText';
import { askAgain } from '#/core/agents/openAgent';
import { getAgent, itemWebPath } from '#/core/agents/registry/registry';
import {
  Actions,
  Button,
  confirm,
  copyText,
  Empty,
  IconButton,
  Loading,
  Notice,
  Page,
  Prose,
  Screen,
  Txt,
  tellIfUnsaved,
} from '#/core/controls';
import { Markdown } from '#/core/markdown/Markdown';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { nameInAlias, withoutName } from '#/core/text/knownName';
import { clock } from '#/core/time/time';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { operations } from '#/workbench/document/workbench';
import { saveDrafts } from '#/workbench/patients/drafts';
import { isInCare } from '#/workbench/patients/patient';
import { removeRecord } from './archive';
import type { ArchiveRecord } from './archiveRecord';
import { useArchive } from './useArchive';

/** The screen of one archived answer, with the patient's values at the time of the question. */
export function AskRecord() {
  const { id, pid } = useRouteParams<'id' | 'pid'>();
  const { list } = useArchive();
  // `record` is undefined in two cases: the list is still loading, or it has no such id. The
  // branch below tells them apart by `list`.
  const record = list?.find(entry => entry.id === id);
  if (!record) {
    return (
      <Screen title="问答记录">
        {list ? (
          <Empty icon="document-outline" title="这条记录已删除" action="返回" onAction={goBackOrHome} />
        ) : (
          <Loading />
        )}
      </Screen>
    );
  }

  // Waits for the deletion before leaving the screen. The outcome of the save is not checked here,
  // so the screen closes even if the change could not be stored.
  const remove = async () => {
    if (!(await confirm('删除这条记录？', '只删除问答记录里的这一条。', '删除'))) return;
    await tellIfUnsaved(removeRecord(record.id));
    goBackOrHome();
  };

  return (
    <Screen
      title={`${record.agentName} · 问答`}
      right={<IconButton name="trash-outline" label="删除" onPress={remove} />}
    >
      <RecordPage record={record} pid={pid} />
    </Screen>
  );
}

type RecordPageProps = {
  record: ArchiveRecord;
  /** The ward patient from whose timeline the record was opened. */
  pid?: string;
};

function RecordPage({ record, pid }: RecordPageProps) {
  const { agentName, at: askedAt, q, a, name, unfinished, prefix, scores, sources } = record;
  // May find no agent for an old record. The page then still shows the stored `agentName`, but
  // offers no new question and opens no sources.
  const agent = getAgent(record.agentId);
  const { wb } = useWorkbench();
  const { patients } = wb;
  // An empty `record.pid` means that the person had no patient record, and `??` keeps it. The
  // patient of the route steps in only where the record has no pid at all.
  const subjectPid = record.pid ?? pid;
  // If nobody is known, the empty `line` hides the notice, while `by` still gives the dose panel a
  // general wording.
  const subjectNotice =
    subjectPid === undefined
      ? { by: '按提问时那位患者', line: '' }
      : answerSubjectNotice({ ...record, pid: subjectPid }, wb);
  // Decides in `askQuestionAgain` whether the stored name must be cut out of the question.
  const isNameOnWard = patients.some(({ alias }) => nameInAlias(alias) === name);

  // `n` counts from 1, as in the source list below: 2 opens `sources[1]`. A number without a
  // source does nothing.
  function openSource(n: number) {
    const source = sources[n - 1];
    if (agent && source) router.push(viewerRoute(itemWebPath(agent, source), source.title));
  }

  // Uses the pid of the route, not `subjectPid`: the new question is meant for the patient whose
  // timeline is open. Without that pid the active patient stays as it is.
  function askQuestionAgain(agentId: string) {
    if (pid) {
      saveDrafts();
      // Drafts are saved before this switch of patient. A patient no longer in care is not made
      // active, but `askAgain` still gets the pid.
      if (patients.some(patient => patient.id === pid && isInCare(patient))) void operations.setActive(pid);
    }
    // The app removes the names of ward patients from each question. A deleted patient's name is removed here.
    askAgain(agentId, isNameOnWard ? q : withoutName(q, name), pid);
  }

  // The warnings stand above the answer, and `answerWithWarnings` puts them into the copied text
  // too, so that a copy does not lose them. An unfinished answer may stop inside bold text, hence
  // `withBoldClosed`. Citations react to a tap only if there are sources.
  return (
    <Page>
      <Txt kind="caption">{`${clock(askedAt)} · ${agentName}智能体`}</Txt>
      <QuestionBubble q={q} notes={prefix ? [`当时带上：${prefix}`] : []} />
      {subjectNotice?.line ? <Notice tone="warn">{subjectNotice.line}</Notice> : null}
      <AlertBox {...record} />
      {scores?.length ? <Prose kind="detail">{`评分：${scores.join('；')}`}</Prose> : null}
      {record.unsent ? <Notice tone="warn">{unsentPartNotice(record)}</Notice> : null}
      {unfinished ? <Notice tone="warn">{UNFINISHED_LINE}</Notice> : null}
      <Markdown source={unfinished ? withBoldClosed(a) : a} onCite={sources.length > 0 ? openSource : undefined} />
      <DoseCheckPanel notes={record.doseNotes ?? []} safety={record.safety} by={subjectNotice?.by} />
      <SourceList
        heading="检索到的来源"
        sources={sources.map(({ title, sourceName }, index) => ({
          n: index + 1,
          title: sourceName ? `${title} · ${sourceName}` : title,
        }))}
        onOpen={({ n }) => openSource(n)}
      />
      <Actions>
        <Button small icon="document-text-outline" label="复制入病程" onPress={() => copyAnswerAsNote(record)} />
        <Button
          small
          kind="ghost"
          icon="copy-outline"
          label="复制回答"
          onPress={() => copyText(answerPlain(answerWithWarnings(a, record), sources))}
        />
        {agent ? (
          <Button
            small
            kind="ghost"
            icon="refresh-outline"
            label="按当前患者再问一次"
            onPress={() => askQuestionAgain(agent.id)}
          />
        ) : null}
      </Actions>
    </Page>
  );
}
