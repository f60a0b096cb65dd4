import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { Badge } from './Badge';
import type { Option } from './option';
import { Txt } from './Txt';

type TabStripProps<Key extends string> = {
  /** A badge shows while its count is above 0. */
  options: readonly (Option<Key> & { badge?: number })[];
  value: string;
  onChange: (key: Key) => void;
};

/** The tabs within a screen, from edge to edge; the open one is kept in sight. */
export function TabStrip<Key extends string>({ options, value, onChange }: TabStripProps<Key>) {
  const { line, primary } = useTheme();
  const strip = useRef<ScrollViewInstance>(null);
  const [starts, setStarts] = useState<Readonly<Record<string, number>>>({});
  const start = starts[value];

  useEffect(() => {
    if (start !== undefined) strip.current?.scrollTo({ x: Math.max(0, start - 140) });
  }, [start]);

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
        const open = key === value;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={open}
            onPress={() => onChange(key)}
            onLayout={({ nativeEvent: { layout } }) => setStarts(known => ({ ...known, [key]: layout.x }))}
            style={[styles.tab, { borderBottomColor: open ? primary : 'transparent' }]}
          >
            <Txt kind={open ? 'strong' : 'body'} color={open ? 'primary' : 'sub'}>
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
