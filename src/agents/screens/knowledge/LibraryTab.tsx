/*
 * Shows an agent's knowledge base as a searchable, filtered and paged list. The outer component
 * waits for the stored sort order, then mounts the list, which keeps the search text, the filter
 * and the sort orders as state. useLibrary turns these into pages that feed both the count in the
 * header and the list. A tap on the kind or subspecialty of an item changes the same filter as the
 * chips do.
 */
import { useState } from 'react';
import { loadKbSort, saveKbSort } from '#/core/agents/profile/agentSettings';
import type { AgentDef, AgentProfile, KbSort } from '#/core/agents/registry/types';
import { KB_SORTS } from '#/core/agents/registry/vocabulary';
import { Chips, Column, Empty, Line, Loading, PagedList, SearchBar, Txt } from '#/core/controls';
import { useLoad } from '#/core/state/useLoad';
import { ItemCard } from './ItemCard';
import { TodayPicks } from './TodayPicks';
import { useLibrary } from './useLibrary';

/** Only items of this kind and subspecialty are shown. A missing or empty value excludes nothing. */
export type LibraryFilter = { kind?: string; sub?: string };

/**
 * Relevance is an order for searches only. It is never stored, because sortBy returns before the
 * save.
 */
type Sort = KbSort | 'rel';

const QUERY_SORTS: readonly { key: Sort; label: string }[] = [{ key: 'rel', label: '相关' }, ...KB_SORTS];

type LibraryTabProps = { agent: AgentDef; profile: AgentProfile; initialFilter: LibraryFilter };

/**
 * Library mounts only when the stored order is there, because useState reads its initial value
 * just once and would ignore an order that came later.
 */
export function LibraryTab(props: LibraryTabProps) {
  const { data } = useLoad(props.agent.id, () => loadKbSort(props.agent));
  return data ? <Library {...props} storedSort={data} /> : <Loading />;
}

/** A filter chip for each subspecialty, the doctor's own ones first. */
function subChips({ tax, copy }: AgentDef, { subs }: AgentProfile) {
  // Keys that the agent doesn't know are dropped by the empty array. The find returns the very
  // objects of tax.subs, so the Set below can remove the second occurrence: own key b with
  // subspecialties a, b, c gives b, a, c.
  const own = subs.flatMap(key => tax.subs.find(sub => sub.key === key) ?? []);
  return [{ key: '', label: copy.allSubs }, ...new Set([...own, ...tax.subs])];
}

const kindChips = ({ tax }: AgentDef) => [
  { key: '', label: '全部类型' },
  ...Array.from(tax.kinds, ([key, label]) => ({ key, label })),
];

function Library({ agent, profile, initialFilter, storedSort }: LibraryTabProps & { storedSort: KbSort }) {
  const [q, setQ] = useState('');
  // The defaults let setFilter leave a field out. A tap on an item's kind sets only the kind and
  // so clears the subspecialty, while the chips pass both fields on.
  const [{ sub = '', kind = '' }, setFilter] = useState(initialFilter);
  const [browseSort, setBrowseSort] = useState(storedSort);
  // Kept apart from the browsing order, so that clearing the search text brings the browsing order
  // back.
  const [querySort, setQuerySort] = useState<Sort>('rel');
  const isSearching = q.trim() !== '';
  const sort = isSearching ? querySort : browseSort;
  const paged = useLibrary(agent, { q, sub, kind, sort });

  // isSearching still describes the old text here. The order is therefore set as a search begins,
  // and further typing leaves an order chosen during the search alone.
  function changeQuery(text: string) {
    // A new search is sorted by relevance, unless the doctor has chosen an order before the search.
    if (!isSearching) setQuerySort(browseSort === 'new' ? 'rel' : browseSort);
    setQ(text);
  }

  // During a search the choice changes only that search. While browsing it takes effect at once,
  // and the save runs on without being awaited.
  function sortBy(key: Sort) {
    if (isSearching || key === 'rel') return setQuerySort(key);
    setBrowseSort(key);
    void saveKbSort(agent, key);
  }

  // The count is left out if loading failed with no items, because a total of 0 would look like a
  // real result.
  const header = (
    <>
      {isSearching ? null : <TodayPicks agent={agent} />}
      <SearchBar value={q} onChangeText={changeQuery} placeholder={agent.copy.libPlaceholder} />
      <Chips
        scroll
        options={subChips(agent, profile)}
        value={sub}
        onChange={key => setFilter({ kind, sub: key === sub ? '' : key })}
      />
      <Chips
        scroll
        small
        options={kindChips(agent)}
        value={kind}
        onChange={key => setFilter({ sub, kind: key === kind ? '' : key })}
      />
      <Line>
        <Column grow>
          <Chips<Sort> small options={isSearching ? QUERY_SORTS : KB_SORTS} value={sort} onChange={sortBy} />
        </Column>
        {paged.failed && paged.items.length === 0 ? null : (
          <Txt kind="caption">{paged.busy && paged.items.length === 0 ? '加载中…' : `共 ${paged.total ?? 0} 条`}</Txt>
        )}
      </Line>
    </>
  );

  return (
    <PagedList
      paged={paged}
      filter={`${sub}|${kind}`}
      header={header}
      moreLabel="加载更多"
      empty={<Empty icon="search-outline" title="没有找到匹配的条目" sub="换个关键词，或直接去「问答」里问。" />}
      renderItem={item => (
        <ItemCard
          agent={agent}
          item={item}
          sort={sort}
          onKind={key => setFilter({ kind: key })}
          onSub={key => setFilter({ sub: key })}
        />
      )}
    />
  );
}
