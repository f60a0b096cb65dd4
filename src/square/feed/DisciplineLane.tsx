/*
 * Shows the news of one discipline at a time, with chips for the discipline and the subspecialty
 * above a grouped list. Two loads feed it: the pool of news, and the discipline to show with the
 * doctor's own subspecialties. The sections and rows are worked out from both loads and from `sub`
 * at each render, so a tap on a chip only regroups what is already loaded.
 */
import { useState } from 'react';
import { AGENTS, getAgent } from '#/core/agents/registry/registry';
import { Chips, Empty, ErrorState, List, Loading, Notice, Txt } from '#/core/controls';
import { useLoad } from '#/core/state/useLoad';
import { readDisciplineChoice, rememberDiscipline } from './disciplineChoice';
import { doctorsSubsFirst, specSections } from './disciplines';
import { loadPool } from './feedClient';
import { FeedFooter, Story } from './Story';

const DISCIPLINE_OPTIONS = AGENTS.map(({ id, name }) => ({ key: id, label: name }));

/** Lists the latest news of a discipline. The phone selects the news, so another discipline needs no request. */
export function DisciplineLane() {
  const { data: pool, error, loading, reload } = useLoad('pool', loadPool);
  const { data: choice, update } = useLoad('choice', readDisciplineChoice);
  const [sub, setSub] = useState('');

  // Until the choice has loaded, `agent` is undefined. The chips are then hidden and there are no
  // rows, so the list shows its empty part.
  const agent = choice?.disciplineAgent;
  const doctorsSubs = (agent && choice.doctorsSubspecialties.get(agent.id)) ?? [];
  const sections = agent && pool ? specSections(agent, pool, sub, doctorsSubs) : [];
  // Headings and entries share one list: a string is a heading, an object is an entry. The section
  // without a label adds no heading, so it with one item and a labelled section with two items
  // make 1 + 1 + 2 = 4 rows.
  const rows = sections.flatMap(({ label, items }) => (label ? [label, ...items] : items));

  function choose(id: string) {
    // The chosen subspecialty must go with the old discipline. Its key may not exist in the new
    // one, and specSections would then find no section at all.
    setSub('');
    update(before => ({ ...before, disciplineAgent: getAgent(id) }));
    rememberDiscipline(id);
  }

  return (
    <List
      items={rows}
      keyOf={row => (typeof row === 'string' ? row : row.id)}
      renderItem={row => (typeof row === 'string' ? <Txt kind="label">{row}</Txt> : <Story it={row} />)}
      header={
        <>
          <Txt kind="title" center>
            {agent?.name ?? '学科'}
          </Txt>
          {agent ? (
            <>
              <Chips scroll options={DISCIPLINE_OPTIONS} value={agent.id} onChange={choose} />
              <Chips
                key={agent.id}
                scroll
                small
                options={[
                  { key: '', label: '全部' },
                  ...doctorsSubsFirst(agent, doctorsSubs).map(({ key, label }) => ({
                    key,
                    label: doctorsSubs.includes(key) ? `• ${label}` : label,
                  })),
                ]}
                value={sub}
                onChange={key => setSub(key === sub ? '' : key)}
              />
            </>
          ) : null}
          {error && rows.length > 0 ? <Notice tone="warn">{error}</Notice> : null}
        </>
      }
      empty={
        error ? (
          <ErrorState message={error} onRetry={reload} />
        ) : pool && agent ? (
          <Empty icon="newspaper-outline" title="这一学科还没有Orbisca条目" />
        ) : (
          <Loading />
        )
      }
      footer={<FeedFooter />}
      refreshing={loading && pool !== undefined}
      onRefresh={reload}
    />
  );
}
