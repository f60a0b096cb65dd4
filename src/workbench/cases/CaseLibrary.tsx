/*
 * Lets the doctor browse and search the closed cases of a specialty, with the waiting cases in the
 * header. Everything shown is worked out again on each render from the workbench's cases and three
 * local filters. Closed cases are narrowed by sub-specialty, then by outcome, then by search text,
 * while the figures follow the sub-specialty alone. Waiting cases ignore the sub-specialty and
 * outcome filters.
 */
import { useState } from 'react';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import {
  Badge,
  Button,
  Card,
  Chips,
  Empty,
  Figures,
  Line,
  List,
  Screen,
  SearchBar,
  Section,
  Txt,
} from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useNow } from '#/core/time/useNow';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { addAndOpenCase, openRecord } from '#/workbench/openRecord';
import { dueText } from '#/workbench/reminders/due';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { caseLibrary, caseStats, NO_SUB, rateText, searchCases, waitingCases } from './caseStats';
import { caseSubName } from './caseTexts';
import { caseLabels, caseTitle, type FollowupCase, OUTCOMES } from './followupCase';
import { useOwnSubs } from './useOwnSubs';
import { WaitingCases } from './WaitingCases';

/**
 * Needs an entry for each key in `OUTCOMES`, because `CaseCard` looks up the badge level by that
 * key.
 */
const OUTCOME_LEVELS = { match: 'ok', partial: 'warn', miss: 'high' } as const;

/** All cases of one specialty: first those that wait for their final result, then the closed ones. */
export function CaseLibrary() {
  const params = useRouteParams<'sub' | 'spec'>();
  const { pack } = useSpecialty();
  // The specialty named in the route comes first, then the doctor's current one if it works with
  // cases, and imaging as the last resort.
  const specId = params.spec || (pack.mode === 'cases' ? pack.id : 'imaging');
  const ownSubs = useOwnSubs(specId);
  const { cases } = useWorkbench().wb;
  const now = useNow();
  // The route gives only the starting value. After that the chips own the choice, and a changed
  // parameter does not reset it.
  const [sub, setSub] = useState(params.sub ?? '');
  const [outcome, setOutcome] = useState('');
  const [query, setQuery] = useState('');

  const { noun, partLabel, findLabel } = caseLabels(specId);
  const specialtyCases = cases.filter(record => record.specId === specId);
  const waiting = waitingCases(specialtyCases);
  // An empty query matches every case in `searchCases`, so without this check the header would
  // repeat the whole waiting list as search hits.
  const waitingMatches = query.trim() ? searchCases(waiting, query) : [];
  const groups = caseLibrary(specialtyCases, ownSubs);
  // Keeps the order of the groups, with the latest closed case first inside each group, so the
  // full list is not sorted by date as a whole.
  const closedCases = groups.flatMap(group => group.list);
  // The chosen sub-specialty may have no closed case, for instance when it came from the route.
  // The list is then empty and does not fall back to all cases.
  const casesOfSub = sub ? (groups.find(group => group.sub === sub)?.list ?? []) : closedCases;
  // Must come before the outcome filter. Counted after it, choosing the outcome `miss` would
  // always show a rate of 0%.
  const stats = caseStats(casesOfSub);
  const matches = searchCases(outcome ? casesOfSub.filter(record => record.outcome === outcome) : casesOfSub, query);
  const addCase = (caseSub = ownSubs[0]) => addAndOpenCase(specId, caseSub);

  const header = (
    <>
      {waiting.length > 0 ? (
        <Section title="待随访病例">
          <WaitingCases cases={waiting} now={now} />
        </Section>
      ) : null}
      <Figures
        figures={[
          { label: sub ? caseSubName(specId, sub) : '全部入库', value: stats.closed },
          { label: '诊断符合率', value: rateText(stats) },
          { label: '不符（重点复盘）', value: stats.miss, color: stats.miss > 0 && 'danger' },
        ]}
      />
      <SearchBar value={query} onChangeText={setQuery} placeholder={`搜${partLabel}、${findLabel}、结果、教学要点`} />
      {waitingMatches.length > 0 ? (
        <Section title="待随访病例">
          <WaitingCases cases={waitingMatches} now={now} />
        </Section>
      ) : null}
      <Chips
        scroll
        options={[
          { key: '', label: `全部 ${closedCases.length}` },
          ...groups.map(group => ({ key: group.sub, label: `${caseSubName(specId, group.sub)} ${group.list.length}` })),
        ]}
        value={sub}
        onChange={key => setSub(key === sub ? '' : key)}
      />
      <Chips small options={OUTCOMES} value={outcome} onChange={key => setOutcome(key === outcome ? '' : key)} />
    </>
  );
  // Tells two situations apart: closed cases exist but the filters hide them, or nothing has been
  // filed yet and the doctor is invited to add a case.
  const empty =
    closedCases.length > 0 ? (
      <Empty icon="search-outline" title="没有符合条件的病例" />
    ) : (
      <Empty
        icon="library-outline"
        title="病例库还是空的"
        sub="在工作台新增随访病例，结果回来后点「结案」，就会按亚专业归档到这里。"
        action="新增随访病例"
        onAction={() => addCase()}
      />
    );
  // `NO_SUB` is a group key and not a real sub-specialty, so it must not end up in a new case.
  // Passing undefined makes `addCase` use its default, the first of the doctor's own
  // sub-specialties.
  const addCaseOfSub = () => addCase(sub && sub !== NO_SUB ? sub : undefined);
  const footer = matches.length > 0 && <Button kind="soft" icon="add" label="新增随访病例" onPress={addCaseOfSub} />;
  // The notice about an empty list is left out if the search found waiting cases, since the header
  // already shows those hits.
  return (
    <Screen title={`${noun}病例库`}>
      <List
        items={matches}
        keyOf={record => record.id}
        renderItem={record => <CaseCard record={record} now={now} />}
        header={header}
        empty={waitingMatches.length > 0 ? null : empty}
        footer={footer}
      />
    </Screen>
  );
}

function CaseCard({ record, now }: { record: FollowupCase; now: number }) {
  const { id, specId, sub, impression, result, lesson, closedAt } = record;
  const outcome = OUTCOMES.find(({ key }) => key === record.outcome);
  // The texts also serve as React keys. Their different prefixes keep them distinct even when the
  // diagnosis and the result have the same wording.
  const lines = [
    wrapIfNotEmpty('诊断：', impression),
    wrapIfNotEmpty('结果：', result),
    wrapIfNotEmpty('要点：', lesson),
  ].filter(Boolean);
  return (
    <Card gap={4} onPress={() => openRecord('case', id)}>
      <Line>
        <Txt kind="strong" lines={1} grow>
          {caseTitle(record)}
        </Txt>
        {outcome ? <Badge label={outcome.label} level={OUTCOME_LEVELS[outcome.key]} /> : null}
      </Line>
      {lines.map(line => (
        <Txt key={line} kind="detail" lines={2}>
          {line}
        </Txt>
      ))}
      <Txt kind="caption">{`${caseSubName(specId, sub)} · ${closedAt ? dueText(closedAt, now) : ''} 入库`}</Txt>
    </Card>
  );
}
