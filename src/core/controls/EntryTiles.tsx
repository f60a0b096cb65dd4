import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { router } from '#/core/navigation/router';
import type { Glyph } from '#/core/theme/glyph';
import { Card } from './Card';
import { Icon } from './Icon';
import { Line } from './layout';
import { Txt } from './Txt';

export type Entry = { icon: Glyph; title: string; sub: string; open: Href };

/** Tiles that open other screens, two on each row. A single last tile fills its row. */
export function EntryTiles({ entries }: { entries: readonly Entry[] }) {
  return (
    <View style={styles.grid}>
      {entries.map(({ icon, title, sub, open }) => (
        <View key={title} style={styles.place}>
          <Card gap={3} style={styles.tile} onPress={() => router.push(open)}>
            <Line>
              <Icon name={icon} size={19} color="primary" />
              <Txt kind="strong" lines={1} grow>
                {title}
              </Txt>
            </Line>
            <Txt kind="caption" lines={1}>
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
  tile: { paddingHorizontal: 12, paddingVertical: 10 },
});
