import { FlashList, type FlashListRef, useFlashListContext } from '@shopify/flash-list';
import { type ComponentProps, type ReactNode, type Ref, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { GUTTER } from './layout';
import { type Refresh, useRefreshControl } from './useRefreshControl';

export type ListProps<Item> = Refresh & {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item, index: number) => ReactNode;
  /** Blocks that scroll with the list, above and below it. */
  header?: ReactNode;
  footer?: ReactNode;
  empty?: ReactNode;
  /** Between the items. */
  gap?: number;
  /** What the items were chosen by: when it changes, the list is read from its top. */
  filter?: string;
  /** The items that stay at the top while those after them pass. */
  isHeading?: (item: Item) => boolean;
  /** The end has come within half a screen. */
  onEnd?: () => void;
};

/** A list of any length with the margins of a page; only what is in sight is drawn. */
export function List<Item>(props: ListProps<Item>) {
  const { header, footer, empty, gap = 10, filter, onEnd } = props;
  const { items, keyOf, renderItem, isHeading } = useCommittedItems(props);
  const list = useRef<FlashListRef<Item>>(null);
  const refreshControl = useRefreshControl(props);

  useEffect(() => {
    if (filter !== undefined) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [filter]);

  return (
    <FlashList
      ref={list}
      data={items}
      keyExtractor={item => String(keyOf(item))}
      renderItem={({ item, index }) => (
        // Cells are reused: without the key, what was opened or typed in one item would turn up in another.
        <View key={keyOf(item)} style={[styles.item, { paddingBottom: gap }]}>
          {renderItem(item, index)}
        </View>
      )}
      CellRendererComponent={Cell}
      stickyHeaderIndices={isHeading && items.flatMap((item, index) => (isHeading(item) ? [index] : []))}
      ListHeaderComponent={<View style={header ? styles.header : styles.noHeader}>{header}</View>}
      ListEmptyComponent={<View style={styles.item}>{empty}</View>}
      ListFooterComponent={<View style={styles.footer}>{footer}</View>}
      refreshControl={refreshControl}
      onEndReached={onEnd}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={NEW_ITEMS_SHOW}
    />
  );
}

/**
 * New items, with the props that draw them, only once their render has been committed. The list adopts its items while
 * it renders: after a deferred render that the next keystroke has discarded, it would draw rows that aren't there.
 */
function useCommittedItems<Item>(props: ListProps<Item>): ListProps<Item> {
  const [committed, commit] = useState(props);
  const changed = props.items !== committed.items;
  useLayoutEffect(() => {
    if (changed) commit(props);
  }, [changed, props]);
  return changed ? committed : props;
}

/** A row's size may be reported after the list has shrunk. The list would throw, which ends the app on a phone. */
function Cell({ index, onLayout, ...view }: ComponentProps<typeof View> & { index: number; ref?: Ref<ViewInstance> }) {
  const list = useFlashListContext();
  return <View {...view} onLayout={event => list?.getRef()?.getLayout(index) && onLayout?.(event)} />;
}

/** By itself the list holds on to its first item, and those that a refresh puts before it stay out of sight. */
const NEW_ITEMS_SHOW = { disabled: true };

const styles = StyleSheet.create({
  item: { paddingHorizontal: GUTTER },
  header: { gap: 14, paddingHorizontal: GUTTER, paddingVertical: 12 },
  noHeader: { height: 8 },
  footer: { gap: 14, paddingHorizontal: GUTTER, paddingTop: 4, paddingBottom: 24 },
});
