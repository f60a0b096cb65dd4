/*
 * Lays out a list of links as tiles, each with an icon, a title and a line below it. A press
 * pushes the entry's route, so going back returns to the screen with the tiles. The title is also
 * the key, so no two entries of a list may share one.
 */
import { type Href, router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Card, Icon, Txt } from '#/core/controls';
import type { Glyph } from '#/core/glyph';
import { useTheme } from '#/core/theme';

export type Entry = { icon: Glyph; title: string; sub: string; open: Href };

/** Entry points, two to a row; an odd last one takes the whole row. */
export function EntryTiles({ entries }: { entries: readonly Entry[] }) {
  const { primary, muted } = useTheme();
  return (
    <View style={styles.grid}>
      {entries.map(({ icon, title, sub, open }) => (
        <View key={title} style={styles.place}>
          <Card style={styles.tile} onPress={() => router.push(open)}>
            <Icon name={icon} size={22} color={primary} />
            <View style={styles.texts}>
              <Txt weight="700" lines={1}>
                {title}
              </Txt>
              <Txt size={12} color={muted} lines={1}>
                {sub}
              </Txt>
            </View>
          </Card>
        </View>
      ))}
    </View>
  );
}

/**
 * Two bases of 45% leave room for the gap, while a third would need 135% and wraps. flexGrow then
 * stretches the tiles over the rest of their row, and a single one over all of it.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  place: { flexGrow: 1, flexShrink: 1, flexBasis: '45%' },
  tile: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12, paddingVertical: 11 },
  texts: { flex: 1 },
});
