import { ScrollView, StyleSheet } from 'react-native';
import { Card, GUTTER, Txt } from '#/core/controls';
import { useHasRendered } from '#/core/state/useHasRendered';
import { useTheme } from '#/core/theme/theme';

type Tile = { key: string; title: string; sub: string; emoji?: string; isHighlighted?: boolean; onPress: () => void };

/** A row of small cards that scrolls sideways and reaches both edges of the page. */
export function Strip({ tiles }: { tiles: readonly Tile[] }) {
  const { primary } = useTheme();
  // Draws only the tiles that fit on the screen at first, so that the page opens faster.
  const shown = useHasRendered() ? tiles : tiles.slice(0, 4);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    >
      {shown.map(({ key, title, sub, emoji, isHighlighted, onPress }) => (
        <Card
          key={key}
          gap={2}
          onPress={onPress}
          style={[styles.tile, isHighlighted && { borderWidth: 1, borderColor: primary }]}
        >
          {emoji ? <Txt size={20}>{emoji}</Txt> : null}
          <Txt kind="strong" lines={2}>
            {title}
          </Txt>
          <Txt kind="caption" lines={1}>
            {sub}
          </Txt>
        </Card>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginHorizontal: -GUTTER },
  tiles: { gap: 8, paddingHorizontal: GUTTER },
  tile: { minWidth: 104, maxWidth: 180, paddingVertical: 10 },
});
