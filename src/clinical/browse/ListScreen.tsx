/*
 * Shows one catalogue list, picked by the route's `kind`, with filters for group and text. The
 * sections are read once, narrowed by filterSections on each render, and then flattened by itemsOf
 * into a single array of headings and rows for the list. A tap on a row passes its kind and key to
 * goRef.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CardRow, Chips, Column, Empty, GUTTER, List, Screen, SearchBar, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { useTheme } from '#/core/theme/theme';
import { CATALOGUE_LISTS, filterSections, type ListRow, type ListSection } from './catalogueLists';

export function ListScreen() {
  const { kind = '', group = '' } = useRouteParams<'kind' | 'group'>();
  // The key makes React mount a new list when `kind` changes. The sections, the query and the
  // group are kept in state from the first render, so without the key they would still belong to
  // the previous kind.
  return <CatalogueList key={kind} kind={kind} initialGroup={group} />;
}

/** Lists all content of one kind. The doctor can filter it by group and by text. */
function CatalogueList({ kind, initialGroup }: { kind: string; initialGroup: string }) {
  // An unknown kind gives no list. The screen then has a general title, no sections, a count of 0
  // and the empty message.
  const list = CATALOGUE_LISTS.get(kind);
  const title = list?.title ?? '列表';
  const [allSections] = useState(() => list?.read() ?? []);
  const [query, setQuery] = useState('');
  const [group, setGroup] = useState(initialGroup);
  const deferredQuery = useDeferredValue(query);
  const sections = filterSections(allSections, group, deferredQuery);
  const count = sections.reduce((sum, { data }) => sum + data.length, 0);
  // The empty key stands for all groups, as it does in filterSections, and gets the label 全部. The
  // chips are hidden when there are fewer than two sections, as with scenes and packs.
  const groups = ['', ...allSections.map(section => section.title)].map(key => ({ key, label: key || '全部' }));

  return (
    <Screen title={initialGroup || title}>
      <Column gap={10} style={styles.filters}>
        <SearchBar value={query} onChangeText={setQuery} placeholder={`在${title}中筛选`} />
        {allSections.length > 1 ? <Chips scroll options={groups} value={group} onChange={setGroup} /> : null}
        <Txt kind="caption">{`${count} 项`}</Txt>
      </Column>
      <List
        items={sections.flatMap(section => itemsOf(section, { withHeading: !group }))}
        keyOf={item => item.key}
        filter={`${group} ${deferredQuery}`}
        gap={0}
        isHeading={item => 'heading' in item}
        renderItem={item => ('heading' in item ? <Heading text={item.heading} /> : <EntryRow {...item.row} />)}
        empty={
          <Empty
            icon="search-outline"
            title="没有匹配的条目"
            sub="换个关键词试试，或去全局搜索"
            action="全局搜索"
            onAction={() => router.push('/search')}
          />
        }
      />
    </Screen>
  );
}

type EntryRowProps = { entry: ListRow; first: boolean; last: boolean };
/**
 * The list tells the two forms apart by the presence of `heading`, so a row item must not have a
 * field of that name.
 */
type Item = { key: string; heading: string } | { key: string; row: EntryRowProps };

function itemsOf({ title, data }: ListSection, { withHeading }: { withHeading: boolean }): Item[] {
  // The key includes the section title, so an entry that appears in two groups still gets two
  // different keys. `first` and `last` refer to the section, not the whole list: a section with a
  // single row has both set.
  const rows = data.map((entry, index) => ({
    key: `${title} ${entry.kind}:${entry.key}`,
    row: { entry, first: index === 0, last: index === data.length - 1 },
  }));
  // A heading is left out when the section has no title or when a chosen group already names it.
  // Otherwise a section 肾脏 with two rows becomes three items, starting with "肾脏 · 2".
  return title && withHeading ? [{ key: title, heading: `${title} · ${data.length}` }, ...rows] : rows;
}

function Heading({ text }: { text: string }) {
  const { bg } = useTheme();
  return (
    <Txt kind="label" style={[styles.heading, { backgroundColor: bg }]}>
      {text}
    </Txt>
  );
}

/**
 * The entry arrives as one nested prop because React reserves `key`: spread directly onto the
 * component, the entry's own key would never reach it.
 */
function EntryRow({ entry: { icon, title, sub, kind, key }, ...position }: EntryRowProps) {
  return <CardRow emoji={icon} title={title} sub={sub} {...position} onPress={() => goRef(kind, key)} />;
}

const styles = StyleSheet.create({
  filters: { paddingHorizontal: GUTTER, paddingTop: 4 },
  heading: { paddingVertical: 8 },
});
