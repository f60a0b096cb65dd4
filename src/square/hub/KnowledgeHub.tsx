/*
 * Runs the knowledge screen: it joins the stored articles, the doctor's filter choices and the
 * controls above the list. The category belongs to the parent, while agent, topic, search text and
 * sort orders live in `view`. Both go into `useHubList`, which returns the articles to list and
 * the counts. The category, topic and search text then decide which of three headers appears.
 */
import { useCallback, useDeferredValue, useState } from 'react';
import { AGENTS } from '#/core/agents/registry/registry';
import { Chips, Empty, ErrorState, List, Loading, SearchBar, Txt } from '#/core/controls';
import { hourAndMinute } from '#/core/time/time';
import { type CardFilter, HubCard } from './HubCard';
import { HubFilters } from './HubFilters';
import { HubOverview } from './HubOverview';
import { MINE } from './hubCatalogue';
import { refreshKnowledgeHub } from './hubStore';
import { MinePanel } from './MinePanel';
import { type HubView, useHubList } from './useHubList';
import { useHubPicks, useKnowledgeHub } from './useKnowledgeHub';

/**
 * Empty strings mean no restriction. The two sort orders are separate fields, so changing the
 * order in 我的专业 leaves the order of the other lists alone.
 */
const FIRST_VIEW: HubView = { agent: '', topic: '', q: '', sort: 'new', mineSort: 'fit', dir: '' };

/** `cat` is the chosen category. The surrounding screen stores `cat`, because that screen shows the categories. */
export function KnowledgeHub({ cat, onCat }: { cat: string; onCat: (key: string) => void }) {
  const hub = useKnowledgeHub();
  // `snap` is the loaded content. It can be present together with `err`, for example when a
  // refresh fails after an earlier success.
  const { snap, loading, filling, err } = hub;
  const picks = useHubPicks();
  // `choiceCount` goes up with every choice and is part of the list's `filter` value, so that
  // value changes even if a choice repeats the current settings.
  const [view, setView] = useState({ ...FIRST_VIEW, choiceCount: 0 });
  // The search field shows each keystroke at once. The list is filtered when the phone has time.
  const shown = { ...view, q: useDeferredValue(view.q) };
  const list = useHubList(hub, cat, shown);
  const { listed, counts, fits, readIds } = list;
  // Uses the deferred text, so the header changes together with the results. Spaces alone don't
  // count as a search.
  const searching = shown.q.trim() !== '';

  /** Changes the view and scrolls the list to its top. */
  const choose = useCallback(
    (choice: Partial<HubView>) => setView(before => ({ ...before, ...choice, choiceCount: before.choiceCount + 1 })),
    [],
  );
  // Memoized because it goes to every `HubCard`. It depends on `cat`, so a change of category does
  // give the cards a new function.
  const filterFromCard = useCallback(
    ({ cat: kind, ...choice }: CardFilter) => {
      // The category is split off because it isn't part of `view`. Tapping a topic within 我的专业
      // calls `onCat('')` and then stores the topic.
      if (kind !== undefined) onCat(kind);
      // Shows all articles if the doctor chooses a topic, because 我的专业 (my specialty) has no filter for topics.
      else if (choice.topic && cat === MINE) onCat('');
      choose(choice);
    },
    [cat, onCat, choose],
  );

  // Keeps the chosen agent and both sort orders, because only the category, the topic and the
  // search text bring up the filter controls.
  function clear() {
    onCat('');
    choose({ topic: '', q: '' });
  }

  // An error fills the screen only if there is nothing to show. Once articles are loaded, it
  // shrinks to a caption above them.
  if (!snap) {
    return err ? (
      <ErrorState message={err} onRetry={() => refreshKnowledgeHub()} />
    ) : (
      <Loading label="正在加载最新的知识…" />
    );
  }

  // The entry with the empty key stands for all agents. Tapping the chosen agent again has the
  // same effect as tapping this entry.
  const agents = [
    { key: '', label: `全部智能体 ${counts.siteTotal}` },
    ...AGENTS.map(({ id, name }) => ({ key: id, label: `${name} ${counts.site[id]}` })),
  ];

  return (
    <List
      items={listed}
      keyOf={item => item.id}
      filter={`${cat} ${view.choiceCount}`}
      refreshing={loading}
      onRefresh={() => refreshKnowledgeHub(true)}
      renderItem={item => (
        <HubCard
          item={item}
          preferredAgent={view.agent}
          fit={cat === MINE ? fits.get(item.id) : undefined}
          read={readIds.includes(item.id)}
          onFilter={filterFromCard}
        />
      )}
      header={
        <>
          <SearchBar
            value={view.q}
            onChangeText={q => choose({ q })}
            placeholder="搜索全部智能体：指南、评分、鉴别、药物…"
          />
          <Chips
            scroll
            options={agents}
            value={view.agent}
            onChange={key => choose({ agent: key === view.agent ? '' : key })}
          />
          {cat === MINE ? (
            <MinePanel list={list} sort={view.mineSort} searching={searching} onChoose={choose} />
          ) : cat || view.topic || searching ? (
            <HubFilters
              cat={cat}
              view={shown}
              topics={counts.topics}
              count={listed.length}
              onChoose={choose}
              onClear={clear}
            />
          ) : (
            <HubOverview
              agent={view.agent}
              counts={counts}
              picks={picks}
              hasDirections={list.dirs.length > 0}
              onCat={onCat}
              onTopic={topic => choose({ topic })}
            />
          )}
          {err ? (
            <Txt kind="caption" color="danger">
              {err}
            </Txt>
          ) : null}
          {filling ? <Txt kind="caption">正在后台补全较早的条目，可以正常浏览</Txt> : null}
        </>
      }
      footer={
        listed.length > 0 && (
          <Txt kind="caption" center>{`— 共 ${listed.length} 条 · 更新于 ${hourAndMinute(new Date(snap.at))} —`}</Txt>
        )
      }
      empty={
        cat === MINE && list.dirs.length === 0 ? null : (
          <NothingListed searching={searching} pending={list.searchPending} />
        )
      }
    />
  );
}

/**
 * Not used for 我的专业 without any directions, where `MinePanel` already invites the doctor to choose
 * a specialty.
 */
function NothingListed({ searching, pending }: { searching: boolean; pending: boolean }) {
  // Tested first, so the doctor doesn't read that nothing was found while the search of the whole
  // library is still running.
  if (pending) return <Loading label="正在全库搜索…" />;
  return searching ? (
    <Empty icon="library-outline" title="没有找到匹配的知识" sub="换个关键词，或到智能体里直接提问。" />
  ) : (
    <Empty
      icon="library-outline"
      title="这个分类还没有条目"
      sub="每日抓取会持续补充新指南、新文献；也可以在智能体「投稿入库」推荐一篇。"
    />
  );
}
