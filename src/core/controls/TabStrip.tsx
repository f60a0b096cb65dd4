/*
 * Draws a row of tabs and scrolls it so that the open tab is in view. Each tab reports its
 * horizontal position when it is laid out, and an effect scrolls to the position that belongs to
 * `value`. The strip doesn't remember which tab is open: a press just calls `onChange`, and the
 * highlight moves once the parent passes a new `value`.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { Badge } from './Badge';
import type { Option } from './option';
import { Txt } from './Txt';

type TabStripProps<Key extends string> = {
  /** `badge` is a count beside the label. 0 is not shown. */
  options: readonly (Option<Key> & { badge?: number })[];
  /**
   * May be a string that is no tab's key. Then no tab is highlighted and the strip doesn't scroll.
   */
  value: string;
  onChange: (key: Key) => void;
};

/** The tabs within a screen, on one line that scrolls. It always shows the open tab. */
export function TabStrip<Key extends string>({ options, value, onChange }: TabStripProps<Key>) {
  const { line, primary } = useTheme();
  const strip = useRef<ScrollViewInstance>(null);
  // The left edge of each tab within the scrolling content, by key. Several tabs can report in a
  // row before the next render, so `onLayout` adds to the latest state instead of copying this
  // variable, which would lose entries.
  const [tabPositions, setTabPositions] = useState<Readonly<Record<string, number>>>({});
  // Undefined until the open tab has been laid out.
  const openTabPosition = tabPositions[value];

  // Depends on the position, not on `value`. So it also runs when the open tab is first measured,
  // or when it shifts because a badge made an earlier tab wider.
  useEffect(() => {
    // Leaves up to 140 points before the open tab, so that the tabs in front of it stay reachable.
    // A tab at 300 scrolls the strip to 160; one at 90 scrolls it to 0.
    if (openTabPosition !== undefined) strip.current?.scrollTo({ x: Math.max(0, openTabPosition - 140) });
  }, [openTabPosition]);

  return (
    <ScrollView
      ref={strip}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.strip, { borderBottomColor: line }]}
      contentContainerStyle={styles.tabs}
    >
      {options.map(({ key, label, badge }) => {
        const isOpen = key === value;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={isOpen}
            onPress={() => onChange(key)}
            onLayout={({ nativeEvent: { layout } }) => setTabPositions(known => ({ ...known, [key]: layout.x }))}
            style={[styles.tab, { borderBottomColor: isOpen ? primary : 'transparent' }]}
          >
            <Txt kind={isOpen ? 'strong' : 'body'} color={isOpen ? 'primary' : 'sub'}>
              {label}
            </Txt>
            {badge ? <Badge label={String(badge)} /> : null}
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, borderBottomWidth: StyleSheet.hairlineWidth },
  tabs: { paddingHorizontal: 4 },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 12,
    borderBottomWidth: 2,
  },
});
