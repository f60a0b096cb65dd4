/*
 * Lists one kind of catalogue content in sections, narrowed by a group chip and a text filter. The
 * route gives the kind and the opening group; the kind picks a list whose rows are read once per
 * mount. Group and query then go through filterSections on each render, and its result feeds both
 * the count and the section list. Pressing a row goes to its entry through goRef.
 */
import { router } from 'expo-router';
import { useDeferredValue, useRef, useState } from 'react';
import { ScrollView, SectionList, StyleSheet, View } from 'react-native';
import { Chip, Empty, ScreenTitle, SearchBar, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useTheme } from '#/core/theme/theme';
import { CardRow } from './CardRow';
import { CATALOGUE_LISTS, filterSections } from './catalogueLists';

export function ListScreen() {
  const { kind = '', group = '' } = useRouteParams<'kind' | 'group'>();
  // The key remounts the list when the kind changes, because the rows, query and group are all
  // held in state that is set only on mount. Without it a new kind would show the old rows.
  return <CatalogueList key={kind} kind={kind} initialGroup={group} />;
}

/** One kind of content in full, by group and with a text filter. */
function CatalogueList({ kind, initialGroup }: { kind: string; initialGroup: string }) {
  const list = CATALOGUE_LISTS.get(kind);
  const title = list?.title ?? '列表';
  // An unknown kind has no list and gives no rows, so the screen shows the fallback title, a count
  // of 0 and the empty state.
  const [all] = useState(() => list?.read() ?? []);
  const [query, setQuery] = useState('');
  // The route's group is only the starting value. The chips change this state afterwards, while
  // the screen title stays with the opening group.
  const [group, setGroup] = useState(initialGroup);
  const { bg, muted } = useTheme();
  // Only the text is deferred; a group chip takes effect at once. Spaces and letter case are left
  // to filterSections.
  const wanted = useDeferredValue(query);
  const sections = filterSections(all, group, wanted);
  // Counts the rows left after filtering, so sections of 2 and 1 rows give 3.
  const count = sections.reduce((sum, { data }) => sum + data.length, 0);

  return (
    <View style={styles.screen}>
      <ScreenTitle title={initialGroup || title} />
      <View style={styles.filters}>
        <SearchBar value={query} onChangeText={setQuery} placeholder={`在${title}中筛选`} />
      </View>
      {all.length > 1 ? (
        <GroupChips groups={all.map(section => section.title)} selected={group} onSelect={setGroup} />
      ) : null}
      <Txt size={12.5} color={muted} style={styles.count}>{`${count} 项`}</Txt>
      <SectionList
        // What another filter finds is read from its top.
        key={`${group} ${wanted}`}
        sections={sections}
        keyExtractor={row => `${row.kind}:${row.key}`}
        initialNumToRender={20}
        stickySectionHeadersEnabled
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        renderSectionHeader={({ section }) =>
          section.title && !group ? (
            <Txt size={13} weight="700" color={muted} style={[styles.header, { backgroundColor: bg }]}>
              {`${section.title} · ${section.data.length}`}
            </Txt>
          ) : null
        }
        renderItem={({ item, index, section }) => (
          <CardRow
            emoji={item.icon}
            title={item.title}
            sub={item.sub}
            first={index === 0}
            last={index === section.data.length - 1}
            onPress={() => goRef(item.kind, item.key)}
          />
        )}
        renderSectionFooter={() => <View style={styles.gap} />}
        ListEmptyComponent={
          <Empty
            icon="search-outline"
            title="没有匹配的条目"
            sub="换个关键词试试，或去全局搜索"
            action="全局搜索"
            onAction={() => router.push('/search')}
          />
        }
      />
    </View>
  );
}

type GroupChipsProps = { groups: readonly string[]; selected: string; onSelect: (group: string) => void };

function GroupChips({ groups, selected, onSelect }: GroupChipsProps) {
  const row = useRef<ScrollView>(null);
  // Keeps the group selected on mount. Compared with the live selection instead, a later layout
  // pass could scroll the row to a chip that the user has just pressed.
  const [initial] = useState(selected);
  // The empty string stands for all groups and is put first, labelled 全部. It matches the empty
  // group that the list starts with when the route names none.
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.chipRow}
      contentContainerStyle={styles.chips}
    >
      {['', ...groups].map(group => (
        <View
          key={group}
          // The chip that the screen opens with may stand far to the right.
          onLayout={({ nativeEvent: { layout } }) => {
            // The position is known only after layout, hence the scroll from here. The 60 points
            // keep some of the preceding chips in view: a chip at 400 scrolls the row to 340. With
            // no opening group nothing scrolls.
            if (group && group === initial) row.current?.scrollTo({ x: layout.x - 60, animated: false });
          }}
        >
          <Chip label={group || '全部'} active={group === selected} onPress={() => onSelect(group)} />
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  filters: { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 10 },
  chipRow: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: 8, paddingHorizontal: 16, paddingBottom: 8 },
  count: { paddingHorizontal: 18, paddingBottom: 8 },
  list: { paddingHorizontal: 16, paddingBottom: 24 },
  header: { paddingTop: 3, paddingBottom: 7, paddingHorizontal: 2 },
  gap: { height: 12 },
});
