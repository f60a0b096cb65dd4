/*
 * Runs one query against several sources and shows the results in a single list. Search holds the
 * typed text, Results decides between suggestions and hits, and Hits merges local and site hits
 * and filters them by kind. Local results are calculated during rendering from a deferred copy of
 * the query, while site results arrive later through a hook with its own typing pause. A tapped
 * keyword becomes the query, so it takes the same path as typed text.
 */
import { useDeferredValue, useEffect, useState } from 'react';
import type { ArchiveRecord } from '#/agents/archive/archiveRecord';
import { searchArchive } from '#/agents/archive/search';
import { useArchive } from '#/agents/archive/useArchive';
import {
  CardRow,
  Chip,
  ChipRow,
  Chips,
  Column,
  Empty,
  GUTTER,
  Line,
  List,
  Page,
  Row,
  RowCard,
  Screen,
  SearchBar,
  Section,
  TextLink,
} from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import { useLoad } from '#/core/state/useLoad';
import { useStore } from '#/core/store/StoreProvider';
import { interactions } from '#/platform/interactions';
import { localSearch, prepareSearch, type SearchHit } from '#/tools/catalogue/localSearch';
import { hotKeywords, joinHits } from './siteSearch';
import { useSiteSearch } from './useSiteSearch';

type Kind = SearchHit['kind'];

/**
 * The Record type demands a label for each kind, so a new kind of hit doesn't compile until it has
 * one here.
 */
const KIND_LABELS: Readonly<Record<Kind, string>> = {
  tool: '工具',
  guideline: '指南',
  pathway: '路径',
  scene: '场景',
  labs: '科研',
};

/** Searches the app's tools and guidelines, the doctor's earlier questions and the website at the same time. */
export function Search() {
  const [query, setQuery] = useState('');
  // Runs once after mounting. The preparation is handed to interactions.after instead of being
  // called directly during the effect.
  useEffect(() => interactions.after(prepareSearch), []);
  return (
    <Screen>
      <Line gap={14} style={{ paddingHorizontal: GUTTER, paddingTop: 10, paddingBottom: 4 }}>
        <Column grow>
          <SearchBar autoFocus value={query} onChangeText={setQuery} placeholder="工具、指南、路径、场景、我的问答" />
        </Column>
        <TextLink kind="strong" label="取消" onPress={goBackOrHome} />
      </Line>
      <Results query={query} onPick={setQuery} />
    </Screen>
  );
}

function Results({ query, onPick }: { query: string; onPick: (keyword: string) => void }) {
  // The lists follow a moment later, so that a typed letter appears at once.
  const deferredQuery = useDeferredValue(query);
  // Takes the live query, not the deferred one, because the hook itself waits for a pause in
  // typing. The site hits can therefore belong to a slightly newer query than the local ones.
  const siteHits = useSiteSearch(query);
  // Kept here and not in Hits, which is unmounted while the query is blank. A chosen kind thus
  // survives clearing the field and typing a new query.
  const [kind, setKind] = useState<Kind | null>(null);
  const { data: hot = [] } = useLoad('hot', hotKeywords);

  return deferredQuery.trim() ? (
    <Hits query={deferredQuery} siteHits={siteHits} kind={kind} onKind={setKind} />
  ) : (
    <Suggestions hot={hot} onPick={onPick} />
  );
}

function Suggestions({ hot, onPick }: { hot: readonly string[]; onPick: (keyword: string) => void }) {
  const { recents } = useStore().state;
  // Also true while the keywords are still loading, since they default to an empty list. The hint
  // then gives way to the chips when they arrive.
  if (hot.length === 0 && recents.length === 0) {
    return (
      <Empty icon="search-outline" title="输入名称或缩写" sub="工具、指南、路径和场景都在本机，没有网络也能搜。" />
    );
  }
  return (
    <Page>
      {hot.length > 0 ? (
        <Section title="同行都在搜">
          <ChipRow>
            {hot.map(keyword => (
              <Chip key={keyword} label={keyword} onPress={() => onPick(keyword)} />
            ))}
          </ChipRow>
        </Section>
      ) : null}
      {recents.length > 0 ? (
        <Section title="最近打开">
          <ChipRow>
            {recents.slice(0, 10).map(({ kind, key, title }) => (
              <Chip key={`${kind}:${key}`} label={title} onPress={() => goRef(kind, key)} />
            ))}
          </ChipRow>
        </Section>
      ) : null}
    </Page>
  );
}

type HitsProps = {
  query: string;
  siteHits: readonly SearchHit[];
  kind: Kind | null;
  onKind: (kind: Kind | null) => void;
};

function Hits({ query, siteHits, kind, onKind }: HitsProps) {
  const { list: savedQuestions } = useArchive();
  const localHits = localSearch(query);
  // The earlier questions appear only when the archive is loaded, no kind is selected and the
  // trimmed query has at least two characters. If they match but no hit does, the list's empty
  // message is left out too.
  const ownQuestions = savedQuestions && !kind && query.trim().length >= 2 ? searchArchive(savedQuestions, query) : [];
  // Merging comes before filtering, so duplicates are removed across all kinds. The chips below
  // are built from the unfiltered hits, which keeps the other kinds available after one is
  // selected.
  const hits = joinHits(localHits, siteHits).filter(hit => !kind || hit.kind === kind);
  // The selected kind keeps its chip even without hits, so that the doctor can deselect it.
  const kinds = [...new Set([...localHits, ...siteHits].map(hit => hit.kind).concat(kind ?? []))];
  // The empty key stands for "all kinds", because a chip needs a string key. It is turned back
  // into null when the chip is tapped.
  const options = [{ key: '' as const, label: '全部' }, ...kinds.map(key => ({ key, label: KIND_LABELS[key] }))];
  // With hits of a single kind there is nothing to choose, so the chips are hidden unless a kind
  // is already selected.
  const hasKindChips = kind !== null || kinds.length > 1;

  return (
    <List
      items={hits}
      keyOf={hit => `${hit.kind}:${hit.key}`}
      filter={query}
      gap={0}
      header={
        ownQuestions.length > 0 || hasKindChips ? (
          <>
            {ownQuestions.length > 0 ? <OwnQuestions records={ownQuestions} query={query} /> : null}
            {hasKindChips ? <Chips options={options} value={kind ?? ''} onChange={key => onKind(key || null)} /> : null}
          </>
        ) : null
      }
      renderItem={({ icon, title, sub, kind, key }, index) => (
        <CardRow
          emoji={icon}
          title={title}
          sub={sub}
          first={index === 0}
          last={index === hits.length - 1}
          onPress={() => goRef(kind, key, title)}
        />
      )}
      empty={
        ownQuestions.length > 0 ? null : (
          <Empty icon="search-outline" title={`没有找到「${query}」，换个说法试试（中英文、缩写都可以）`} />
        )
      }
    />
  );
}

/** Lists those of the doctor's earlier questions that match the search. */
function OwnQuestions({ records, query }: { records: readonly ArchiveRecord[]; query: string }) {
  // The title counts all matches, but only the first three become rows. The action passes the
  // query on to the full list, so the search goes on there.
  return (
    <Section
      title={`我的问答 · ${records.length} 条`}
      action="查看全部"
      onAction={() => router.push({ pathname: '/asks', params: { q: query } })}
    >
      <RowCard>
        {records.slice(0, 3).map(({ id, q, agentName }) => (
          <Row
            key={id}
            icon="chatbubbles-outline"
            title={q}
            sub={`${agentName}智能体`}
            onPress={() => router.push({ pathname: '/asks/[id]', params: { id } })}
          />
        ))}
      </RowCard>
    </Section>
  );
}
