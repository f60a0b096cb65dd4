/*
 * Shows follow-up cases as compact rows that open the case when pressed. The rows keep the order
 * in which the cases arrive, so sorting and filtering are up to the caller. The caller also
 * supplies `now`, so all rows are judged against the same moment.
 */
import { Dot, RowCard, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { Entry } from '#/workbench/controls/Entry';
import { FirstRows } from '#/workbench/controls/FirstRows';
import { openRecord } from '#/workbench/openRecord';
import { dueText, isDueBefore } from '#/workbench/reminders/due';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { caseSubName } from './caseTexts';
import { caseTitle, type FollowupCase } from './followupCase';

export function WaitingCases({ cases, now }: { cases: readonly FollowupCase[]; now: number }) {
  return (
    <FirstRows items={cases} initialCount={8} unit="例">
      {shown => (
        <RowCard>
          {shown.map(record => (
            <CaseRow key={record.id} record={record} now={now} />
          ))}
        </RowCard>
      )}
    </FirstRows>
  );
}

function CaseRow({ record, now }: { record: FollowupCase; now: number }) {
  const { id, specId, sub, impression, findings, verify, due } = record;
  const isOverdue = isDueBefore(record, now);
  // A case without a due time says so, an overdue one gets a prefix before its time, and any other
  // shows the time alone.
  const dueLabel = due === undefined ? '未设随访时间' : (isOverdue ? '已到期 ' : '') + dueText(due, now);
  // Used only while the case is not overdue; the danger colour takes precedence over both values.
  const colorBeforeDue = due === undefined ? 'faint' : 'primary';
  // The second line falls back from the diagnosis to the findings, and then to a fixed text.
  return (
    <Entry left={<Dot color={isOverdue ? 'danger' : colorBeforeDue} />} onPress={() => openRecord('case', id)}>
      <Txt weight="600" lines={1}>
        {caseTitle(record)}
      </Txt>
      <Txt kind="detail" lines={1}>
        {impression || findings || '未填诊断'}
      </Txt>
      <Txt kind="caption" color={isOverdue ? 'danger' : undefined}>
        {joinWithDots(caseSubName(specId, sub), wrapIfNotEmpty('待', verify), dueLabel)}
      </Txt>
    </Entry>
  );
}
