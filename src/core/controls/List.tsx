import { FlashList, type FlashListRef, useFlashListContext } from '@shopify/flash-list';
import { type ComponentProps, type ReactNode, type Ref, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { GUTTER } from './layout';
import { type Refresh, useRefreshControl } from './useRefreshControl';

export type ListProps<Item> = Refresh & {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item, index: number) => ReactNode;
  /** `header` and `footer` scroll together with the items. */
  header?: ReactNode;
  footer?: ReactNode;
  empty?: ReactNode;
  gap?: number;
  /** The search text or filter that selected the items. When it changes, the list scrolls to its top. */
  filter?: string;
  /** True for headings, which stay at the top while their items scroll below them. */
  isHeading?: (item: Item) => boolean;
  /** Called when the doctor has scrolled close to the end. */
  onEnd?: () => void;
};

/** A scrolling list of any length. Draws only the visible items. */
export function List<Item>(props: ListProps<Item>) {
  const { header, footer, empty, gap = 10, filter, onEnd } = props;
  const { items, keyOf, renderItem, isHeading } = usePropsWithCommittedItems(props);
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
        // The list reuses its cells. Without the key, text typed into one item would appear in another.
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
      maintainVisibleContentPosition={SHOW_NEW_FIRST_ITEMS}
    />
  );
}

/**
 * Gives the list new items only after React has committed their render. React may discard a render when the next key is
 * pressed. With the items of a discarded render, the list would draw rows that don't exist.
 */
function usePropsWithCommittedItems<Item>(props: ListProps<Item>): ListProps<Item> {
  const [committedProps, setCommittedProps] = useState(props);
  const mayReactDiscardItems = props.items !== committedProps.items;
  useLayoutEffect(() => {
    if (mayReactDiscardItems) setCommittedProps(props);
  }, [mayReactDiscardItems, props]);
  return mayReactDiscardItems ? committedProps : props;
}

/** Ignores the size of a row that the list no longer has. Otherwise the list would throw, and the app would crash. */
function Cell({ index, onLayout, ...view }: ComponentProps<typeof View> & { index: number; ref?: Ref<ViewInstance> }) {
  const list = useFlashListContext();
  return <View {...view} onLayout={event => list?.getRef()?.getLayout(index) && onLayout?.(event)} />;
}

/** Turns off a feature that keeps the first item in place, because new items above it would be out of sight. */
const SHOW_NEW_FIRST_ITEMS = { disabled: true };

const styles = StyleSheet.create({
  item: { paddingHorizontal: GUTTER },
  header: { gap: 14, paddingHorizontal: GUTTER, paddingVertical: 12 },
  noHeader: { height: 8 },
  footer: { gap: 14, paddingHorizontal: GUTTER, paddingTop: 4, paddingBottom: 24 },
});
