/*
 * Puts together the screen of one case and the ways to use it: ask an agent, copy a summary, share
 * it or delete the case. The outer component finds the record by the route's id, and the inner one
 * works with a record that surely exists. The forms below write to the workbench document, and the
 * changed record then flows down again through the props. Whether the case is overdue is decided
 * once, so the head card and the notice at the bottom agree.
 */
import { askAboutNewPerson } from '#/core/agents/openAgent';
import { getAgent } from '#/core/agents/registry/registry';
import {
  Actions,
  Badge,
  Button,
  Card,
  CopyButton,
  confirm,
  Empty,
  Icon,
  Line,
  Page,
  Screen,
  Txt,
} from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { scrub } from '#/core/text/scrubber';
import { useTheme } from '#/core/theme/theme';
import { useNow } from '#/core/time/useNow';
import { StorageNotice } from '#/workbench/document/StorageNotice';
import { useDiscardUntouched } from '#/workbench/document/useDiscardUntouched';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { operations } from '#/workbench/document/workbench';
import { dueText, isDueBefore } from '#/workbench/reminders/due';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { CaseFindings } from './CaseFindings';
import { CasePlan, CaseResult } from './CaseFollowUp';
import { caseAsk, caseSubName, caseSummary } from './caseTexts';
import { caseLabels, caseTitle, type FollowupCase } from './followupCase';

/** The screen of one follow-up case. Every edit is stored at once. */
export function CaseScreen() {
  const { id = '', fresh } = useRouteParams<'id' | 'fresh'>();
  const record = useWorkbench().getCase(id);
  // The key gives each case its own component instance. Without it, moving from one case to
  // another would carry over the state that the hooks and fields hold for the previous one.
  if (record) return <CaseRecord key={id} record={record} fresh={fresh === '1'} />;
  return (
    <Screen title="病例">
      <StorageNotice />
      <Empty icon="document-outline" title="这个病例已删除" action="返回" onAction={goBackOrHome} />
    </Screen>
  );
}

/**
 * `fresh` is true only when the route carries the text `1`. It puts the cursor into the first
 * field and is passed on to `useDiscardUntouched`.
 */
function CaseRecord({ record, fresh }: { record: FollowupCase; fresh: boolean }) {
  const now = useNow();
  useDiscardUntouched('case', record, fresh);
  const { id, specId, status, findings, impression, verify } = record;
  const { agentId } = getPack(specId);
  const labels = caseLabels(specId);
  // The status must be checked too, because a closed case can still carry a due time that has
  // passed.
  const overdue = status === 'open' && isDueBefore(record, now);
  // A function, so that the text is built when it is needed. The copy button and `share` thus work
  // from the same wording.
  const summary = () => caseSummary(record, caseSubName(specId, record.sub), labels);

  // Scrubs the summary before it leaves the case, and adds the fixed closing question afterwards.
  // Nothing is published here: the text is only handed to the compose page as a route parameter.
  function share() {
    const body = `${scrub(summary())}\n\n大家怎么看？`;
    router.push({ pathname: '/compose', params: { cat: 'share', body } });
  }

  // Does nothing unless the doctor confirms. It then leaves the screen without waiting for the
  // removal to finish; staying would only show the message for a deleted case.
  async function remove() {
    if (!(await confirm('删除这个病例？', '随访记录会从本机删除，无法恢复。', '删除'))) return;
    void operations.removeCase(id);
    goBackOrHome();
  }

  // The agent can be asked once the findings or the diagnosis contain more than spaces. Either one
  // is enough.
  return (
    <Screen title={status === 'closed' ? '病例库' : '随访病例'}>
      <Page>
        <StorageNotice />
        <CaseHead record={record} overdue={overdue} now={now} />
        <Actions>
          <Button
            small
            icon="sparkles-outline"
            label={`问${getAgent(agentId)?.name ?? '影像'}智能体鉴别`}
            disabled={!findings.trim() && !impression.trim()}
            onPress={() => askAboutNewPerson(agentId, caseAsk(record, labels))}
          />
          <CopyButton label="复制病例摘要" text={summary} />
        </Actions>
        <CaseFindings record={record} autoFocus={fresh} />
        <CasePlan record={record} now={now} />
        <CaseResult record={record} now={now} />
        <Line>
          <Button grow kind="ghost" icon="people-outline" label="发到同行广场" onPress={share} />
          <Button kind="danger" icon="trash-outline" label="删除" onPress={remove} />
        </Line>
        {overdue ? (
          <Line>
            <Icon name="alarm-outline" color="danger" />
            <Txt kind="detail" color="danger" grow>{`随访已到期，去查一下${verify || '结果'}吧`}</Txt>
          </Line>
        ) : null}
      </Page>
    </Screen>
  );
}

/**
 * Gives the label, badge level and border colour for the three states of a case. `as const` keeps
 * the literal names, so that the border can be used as a key of the theme's colours.
 */
function caseState({ specId, sub, status }: FollowupCase, overdue: boolean) {
  if (status === 'closed') {
    return { label: `已入库 · ${caseSubName(specId, sub)}`, level: 'ok', border: 'primary' } as const;
  }
  if (overdue) return { label: '随访已到期', level: 'high', border: 'danger' } as const;
  return { label: '待随访', level: 'warn', border: 'line' } as const;
}

/**
 * The line with the follow-up time is left out for closed cases and for cases without a due time.
 * For an overdue case it changes its wording and colour, in step with the badge and the border.
 */
function CaseHead({ record, overdue, now }: { record: FollowupCase; overdue: boolean; now: number }) {
  const colors = useTheme();
  const { impression, due, verify } = record;
  const state = caseState(record, overdue);
  return (
    <Card style={{ borderWidth: 1, borderColor: colors[state.border] }}>
      <Txt kind="heading" lines={1}>
        {caseTitle(record)}
      </Txt>
      <Badge label={state.label} level={state.level} />
      {impression ? <Txt kind="detail" lines={2}>{`诊断：${impression}`}</Txt> : null}
      {record.status === 'closed' || due === undefined ? null : (
        <Txt kind="caption" color={overdue ? 'danger' : undefined}>
          {`${overdue ? '已超过' : '计划'}随访时间 ${dueText(due, now)}${wrapIfNotEmpty(' · 查', verify)}`}
        </Txt>
      )}
    </Card>
  );
}
