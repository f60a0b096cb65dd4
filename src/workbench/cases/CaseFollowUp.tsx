/*
 * Shows the follow-up half of a case's form: the plan for checking the diagnosis, then the final
 * result with the buttons that file the case. Edits go straight to the shared workbench document,
 * and the buttons act on what is already there. The status steers both sections: an open case can
 * get a due time and be closed, while a closed one can be reopened or looked up in its library.
 * Success is announced only after the document reports that it was stored.
 */
import { Button, Card, confirm, Field, Notice, Section, toast } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { useAction } from '#/core/state/useAction';
import { haptics } from '#/platform/haptics';
import { Choice } from '#/workbench/controls/Choice';
import { operations, workbench } from '#/workbench/document/workbench';
import { openCaseLibrary } from '#/workbench/openRecord';
import { DueChoice } from '#/workbench/reminders/DueChoice';
import { dueText } from '#/workbench/reminders/due';
import { NO_SUB } from './caseStats';
import { caseSubName } from './caseTexts';
import { caseLabels, type FollowupCase, OUTCOMES } from './followupCase';

type Props = { record: FollowupCase; now: number };

/**
 * Shared by saving and closing. It hands the flag back so that a caller can make its next step
 * depend on it: the plan leaves the screen only after a successful save, and otherwise the doctor
 * stays with the entries in view.
 */
function showSaveResult(isStored: boolean, savedText: string): boolean {
  toast(isStored ? savedText : NOT_SAVED_TEXT);
  if (isStored) haptics.success();
  return isStored;
}

/** The form in which the doctor plans how and when to check the diagnosis. */
export function CasePlan({ record, now }: Props) {
  const { id, due, notif } = record;
  const isOpen = record.status === 'open';
  // Promises a reminder only if `notif` exists. If `notif` is missing, the phone has refused the reminder.
  const reminderTime = notif && due && due > now ? dueText(due, now) : '';
  // The fields have already passed their edits on, so this only waits until the document is
  // stored. The message is put together before the wait and therefore promises the same reminder
  // as the button that was pressed.
  const save = useAction(async () => {
    const savedText = reminderTime ? `已保存，${reminderTime}提醒你查结果` : '已保存到待随访';
    if (showSaveResult(await workbench.flush(), savedText)) goBackOrHome();
  });
  // The due time is offered only while the case is open. The save button also disappears once a
  // result has been entered, because the closing button in the result section then takes its
  // place; a result of spaces alone does not count.
  return (
    <Section title="随访计划" sub="到点手机提醒去查结果">
      <Card gap={14}>
        <Choice
          label="用什么证实"
          options={caseLabels(record.specId).verify}
          value={record.verify}
          onChange={verify => operations.updateCase(id, { verify })}
        />
        <Field
          label="想验证什么"
          placeholder="如 是否为 MIA/IAC；强化结节是否为 HCC"
          value={record.question}
          maxLength={200}
          onChangeText={question => operations.updateCase(id, { question })}
        />
        {isOpen ? (
          <DueChoice label="多久后回访" record={record} now={now} onChange={at => operations.setCaseDue(id, at)} />
        ) : null}
        {isOpen && !record.result.trim() ? (
          <Button
            icon="save-outline"
            label={reminderTime ? '保存，到点提醒我查结果' : '保存到待随访'}
            onPress={() => save.run()}
          />
        ) : null}
      </Card>
    </Section>
  );
}

/**
 * Stays editable after filing, so a result, an outcome or a lesson can still be added to a closed
 * case.
 */
export function CaseResult({ record, now }: Props) {
  const { id, specId, status, closedAt } = record;
  const change = (changes: Partial<FollowupCase>) => operations.updateCase(id, changes);
  const filedText = `已于 ${closedAt ? dueText(closedAt, now) : ''} 入库`;
  return (
    <Section title="结果回访" sub={status === 'closed' ? filedText : '结果回来后填写，结案即进入病例库'}>
      <Card gap={14}>
        <Field
          multiline
          label="最终结果"
          placeholder="如 术后病理：浸润性腺癌（腺泡为主型），pT1b"
          value={record.result}
          maxLength={1000}
          onChangeText={result => change({ result })}
        />
        <Choice
          label={`${caseLabels(specId).noun}诊断与结果对照`}
          options={OUTCOMES}
          value={record.outcome}
          onChange={outcome => change({ outcome })}
        />
        <Field
          multiline
          label="教学要点 / 体会"
          placeholder="如 实性成分 >5 mm 时浸润可能大，应测实性成分"
          value={record.lesson}
          maxLength={500}
          onChangeText={lesson => change({ lesson })}
        />
        <FilingButtons record={record} />
      </Card>
    </Section>
  );
}

/**
 * Offers one of three sets of buttons: reopen or view the library for a closed case, close for an
 * open case with a result, and early filing for an open case without one.
 */
function FilingButtons({ record: { id, specId, sub, status, result } }: { record: FollowupCase }) {
  const library = `「${caseSubName(specId, sub)}」病例库`;
  const close = async () => showSaveResult(await operations.updateCase(id, { status: 'closed' }), `已归入${library}`);

  // Filing without a result takes the same path as normal closing, but only after the doctor
  // confirms. Declining leaves the case open and unchanged.
  async function closeEarly() {
    const message = '入库后不再提醒随访，之后可随时「重新打开随访」补填结果。';
    if (await confirm('还没有最终结果，先收藏入库？', message, '先收藏入库')) await close();
  }

  // A case without a sub-specialty opens the library at `NO_SUB`, the key under which
  // `caseLibrary` groups such cases; an empty key would select all groups instead.
  if (status === 'closed') {
    return (
      <>
        <Button
          kind="ghost"
          icon="refresh-outline"
          label="重新打开随访"
          onPress={() => operations.updateCase(id, { status: 'open' })}
        />
        <Button
          kind="soft"
          icon="library-outline"
          label={`看${library}`}
          onPress={() => openCaseLibrary({ spec: specId, sub: sub || NO_SUB })}
        />
      </>
    );
  }
  if (result.trim()) return <Button icon="library-outline" label={`结案，归入${library}`} onPress={close} />;
  return (
    <>
      <Notice>结果回来后再填这里并结案。病例会先留在工作台「待随访」，到点提醒你。</Notice>
      <Button kind="ghost" label="暂无结果，先收藏入库" onPress={closeEarly} />
    </>
  );
}
