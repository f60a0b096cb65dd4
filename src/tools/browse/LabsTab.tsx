/*
 * Shows the research tools as one scrolling list, headed by fixed shortcuts, a prompt to ask peers
 * and a search field. Typing updates the query at once, while the cards are filtered by a deferred
 * copy of it, so a slow list render doesn't hold up the text field. Shortcuts and cards both open
 * their pages through viewerRoute; the peer prompt leads to the composer or to login.
 */
import { router } from 'expo-router';
import { useDeferredValue, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LabsTool } from '#/content/labs/registry';
import { useAuth } from '#/core/auth/AuthProvider';
import { Card, type Entry, EntryTiles, Icon, SearchBar, StatusShade, Txt } from '#/core/controls';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { radius, useTheme } from '#/core/theme/theme';
import { labsList } from './catalogueIndex';

/**
 * Built once when the module loads, and not touched by the search: these tiles stay in the header
 * whatever the query finds.
 */
const SHORTCUTS: readonly Entry[] = [
  {
    icon: 'sparkles-outline',
    title: '智能统计',
    sub: '贴表自动选方法出图',
    open: viewerRoute('/labs/autostat', '智能统计'),
  },
  {
    icon: 'compass-outline',
    title: '统计方法顾问',
    sub: '按研究设计推荐检验',
    open: viewerRoute('/labs/advisor', '统计方法顾问'),
  },
  { icon: 'image-outline', title: '研图', sub: '论文配图与机制图', open: viewerRoute('/research/pic', '研图') },
  {
    icon: 'trail-sign-outline',
    title: '科研路径',
    sub: '从选题到投稿',
    open: viewerRoute('/research/path', '科研路径'),
  },
];

/** The research tools, each a page of the site. */
export function Labs() {
  // labsList is handed over uncalled, so React runs it once on mount and typing doesn't read the
  // list again.
  const [tools] = useState(labsList);
  const [query, setQuery] = useState('');
  // " Cox " becomes "cox". A blank query becomes the empty string, which every string includes, so
  // the whole list stays.
  const wanted = useDeferredValue(query).trim().toLowerCase();
  const { bg, muted } = useTheme();
  const { top } = useSafeAreaInsets();
  const found = tools.filter(({ name, desc, keywords }) => (name + desc + keywords).toLowerCase().includes(wanted));

  // The header is passed as an element, not as an inline component function. A function created
  // here would be a new component type on each render, and the search field would remount and lose
  // focus with every letter. The count in the header is that of all tools, not of those found.
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <StatusShade />
      <FlatList
        data={found}
        keyExtractor={tool => tool.href}
        renderItem={({ item }) => <ToolCard tool={item} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.list, { paddingTop: top + 14 }]}
        ListHeaderComponent={
          <View style={styles.header}>
            <View>
              <Txt size={26} weight="800">
                科研 Labs
              </Txt>
              <Txt size={13} color={muted}>{`${tools.length} 个统计工具 · 数据在本机计算，不上传`}</Txt>
            </View>
            <EntryTiles entries={SHORTCUTS} />
            <AskPeers />
            <SearchBar value={query} onChangeText={setQuery} placeholder="搜统计方法，如 Cox、ROC、样本量" />
          </View>
        }
        ListEmptyComponent={
          <Txt color={muted} center style={styles.empty}>
            没有匹配的统计工具
          </Txt>
        }
      />
    </View>
  );
}

function AskPeers() {
  const { doctor } = useAuth();
  const { bg, fg } = useTheme().tag.research;
  // Without a signed-in doctor the press leads to login, and the research category isn't carried
  // along.
  return (
    <Pressable
      role="button"
      onPress={() => router.push(doctor ? { pathname: '/compose', params: { cat: 'research' } } : '/login')}
      style={({ pressed }) => [styles.peers, { backgroundColor: bg }, pressed && { opacity: 0.8 }]}
    >
      <Icon name="people-outline" size={22} color={fg} />
      <View style={styles.grow}>
        <Txt weight="700" color={fg}>
          方法学卡住了？问问同行
        </Txt>
        <Txt size={12.5} color={fg}>
          在同行广场发「科研」帖：样本量、模型选择、审稿意见
        </Txt>
      </View>
      <Icon name="chevron-forward" size={17} color={fg} />
    </Pressable>
  );
}

function ToolCard({ tool }: { tool: LabsTool }) {
  const { sub, faint } = useTheme();
  // The viewer's title is the part of the name before the first full-width bracket, so "样本量（两组）"
  // opens as "样本量". A name without one is kept whole. Split gives at least one part here, so the
  // default only satisfies the type.
  const [pageTitle = ''] = tool.name.split('（');
  return (
    <Card style={styles.tool} onPress={() => router.push(viewerRoute(tool.href, pageTitle))}>
      <View style={styles.name}>
        <Txt weight="700" lines={2} style={styles.grow}>
          {tool.name}
        </Txt>
        <Icon name="chevron-forward" size={17} color={faint} />
      </View>
      <Txt size={13} color={sub} lines={2}>
        {tool.desc}
      </Txt>
    </Card>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  grow: { flex: 1 },
  list: { gap: 10, paddingHorizontal: 16, paddingBottom: 24 },
  header: { gap: 14, marginBottom: 4 },
  peers: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: radius.md },
  tool: { gap: 4 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  empty: { paddingVertical: 32 },
});
