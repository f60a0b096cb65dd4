import { type Href, router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';
import { Card } from './Card';
import { Icon } from './Icon';
import { Txt } from './Txt';

export type Entry = { icon: Glyph; title: string; sub: string; open: Href };

/** Entry points, two to a row; an odd last one takes the whole row. */
export function EntryTiles({ entries }: { entries: readonly Entry[] }) {
  const { primary, muted } = useTheme();
  return (
    <View style={styles.grid}>
      {entries.map(({ icon, title, sub, open }) => (
        <View key={title} style={styles.place}>
          <Card style={styles.tile} onPress={() => router.push(open)}>
            <View style={styles.heading}>
              <Icon name={icon} size={19} color={primary} />
              <Txt weight="700" lines={1} style={styles.title}>
                {title}
              </Txt>
            </View>
            <Txt size={12} color={muted} lines={1}>
              {sub}
            </Txt>
          </Card>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  place: { flexGrow: 1, flexShrink: 1, flexBasis: '45%' },
  tile: { gap: 3, paddingHorizontal: 12, paddingVertical: 10 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
});
