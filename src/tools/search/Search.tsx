import { router, Stack } from 'expo-router';
import { useDeferredValue, useState } from 'react';
import { FlatList, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ArchiveRecord } from '#/agents/archive/record';
import { searchArchive } from '#/agents/archive/search';
import { useArchive } from '#/agents/archive/useArchive';
import { CardRow, Chip, SearchBar, SectionHeader, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { leave } from '#/core/navigation/leave';
import { useLoad } from '#/core/state/useLoad';
import { useStore } from '#/core/store/StoreProvider';
import { useTheme } from '#/core/theme/theme';
import { localSearch, type SearchHit } from './localSearch';
import { hotKeywords, joinHits } from './siteSearch';
import { useSiteSearch } from './useSiteSearch';

type Kind = SearchHit['kind'];

const KIND_LABELS: Readonly<Record<Kind, string>> = {
  tool: '工具',
  guideline: '指南',
  pathway: '路径',
  scene: '场景',
  labs: '科研',
};

/** One search over the phone's content, the doctor's own questions and the site. */
export function Search() {
  const [query, setQuery] = useState('');
  const { primary } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Stack.Screen options={{ headerShown: false }} />
      <View style={styles.bar}>
        <View style={styles.grow}>
          <SearchBar autoFocus value={query} onChangeText={setQuery} placeholder="工具、指南、路径、场景、我的问答" />
        </View>
        <Pressable role="button" onPress={leave} style={styles.cancel}>
          <Txt weight="600" color={primary}>
            取消
          </Txt>
        </Pressable>
      </View>
      <Results query={query} onPick={setQuery} />
    </View>
  );
}

function Results({ query, onPick }: { query: string; onPick: (keyword: string) => void }) {
  // The field shows a keystroke before the lists are drawn.
  const wanted = useDeferredValue(query);
  const site = useSiteSearch(query);
  const [kind, setKind] = useState<Kind | null>(null);
  const { data: hot = [] } = useLoad('hot', hotKeywords);

  return wanted.trim() ? (
    <Hits query={wanted} site={site} kind={kind} onKind={setKind} />
  ) : (
    <Suggestions hot={hot} onPick={onPick} />
  );
}

function Suggestions({ hot, onPick }: { hot: readonly string[]; onPick: (keyword: string) => void }) {
  const { recents } = useStore().state;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.suggestions}>
      {hot.length > 0 ? (
        <View style={styles.section}>
          <SectionHeader title="同行都在搜" />
          <View style={styles.chips}>
            {hot.map(keyword => (
              <Chip key={keyword} label={keyword} onPress={() => onPick(keyword)} />
            ))}
          </View>
        </View>
      ) : null}
      {recents.length > 0 ? (
        <View style={styles.section}>
          <SectionHeader title="最近打开" />
          <View style={styles.chips}>
            {recents.slice(0, 10).map(({ kind, key, title }) => (
              <Chip key={`${kind}:${key}`} label={title} onPress={() => goRef(kind, key)} />
            ))}
          </View>
        </View>
      ) : null}
    </ScrollView>
  );
}

type HitsProps = {
  query: string;
  site: readonly SearchHit[];
  kind: Kind | null;
  onKind: (kind: Kind | null) => void;
};

function Hits({ query, site, kind, onKind }: HitsProps) {
  const { muted } = useTheme();
  const { list: archive } = useArchive();
  const local = localSearch(query);
  const asked = archive && !kind && query.trim().length >= 2 ? searchArchive(archive, query) : [];
  const hits = joinHits(local, site).filter(hit => !kind || hit.kind === kind);
  // The selected kind keeps its chip when nothing of it is found, so that the choice can be undone.
  const kinds = [...new Set([...local, ...site].map(hit => hit.kind).concat(kind ?? []))];

  return (
    <FlatList
      // What another query finds is read from its top.
      key={query}
      data={hits}
      keyExtractor={hit => `${hit.kind}:${hit.key}`}
      initialNumToRender={12}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.hits}
      ListHeaderComponent={
        <View style={styles.header}>
          {asked.length > 0 ? <Asked records={asked} query={query} /> : null}
          {kind || kinds.length > 1 ? (
            <View style={styles.chips}>
              <Chip label="全部" active={!kind} onPress={() => onKind(null)} />
              {kinds.map(each => (
                <Chip key={each} label={KIND_LABELS[each]} active={each === kind} onPress={() => onKind(each)} />
              ))}
            </View>
          ) : null}
        </View>
      }
      renderItem={({ item, index }) => (
        <CardRow
          emoji={item.icon}
          title={item.title}
          sub={item.sub}
          first={index === 0}
          last={index === hits.length - 1}
          onPress={() => goRef(item.kind, item.key, item.title)}
        />
      )}
      ListEmptyComponent={
        asked.length > 0 ? null : (
          <Txt color={muted} center style={styles.nothing}>
            {`没有找到「${query}」，换个说法试试（中英文、缩写都可以）`}
          </Txt>
        )
      }
    />
  );
}

/** The doctor's own questions that fit. */
function Asked({ records, query }: { records: readonly ArchiveRecord[]; query: string }) {
  const shown = records.slice(0, 3);
  return (
    <View style={styles.section}>
      <SectionHeader
        title={`我的问答 · ${records.length} 条`}
        action="查看全部"
        onAction={() => router.push({ pathname: '/asks', params: { q: query } })}
      />
      <View>
        {shown.map(({ id, q, agentName }, index) => (
          <CardRow
            key={id}
            icon="chatbubbles-outline"
            title={q}
            sub={`${agentName}智能体`}
            first={index === 0}
            last={index === shown.length - 1}
            onPress={() => router.push({ pathname: '/asks/[id]', params: { id } })}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  grow: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 16, paddingVertical: 10 },
  cancel: { padding: 10, margin: -10 },
  suggestions: { gap: 22, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24 },
  section: { gap: 10 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  hits: { paddingHorizontal: 16, paddingBottom: 24 },
  header: { gap: 14, paddingTop: 4, paddingBottom: 12 },
  nothing: { paddingVertical: 32, paddingHorizontal: 16 },
});
