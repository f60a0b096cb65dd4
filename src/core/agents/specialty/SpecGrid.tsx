/*
 * Draws a single radio group in which the specialty packs appear as tiles under the caption of
 * their group. The grid keeps no choice of its own: the caller passes in the selected id, a press
 * sends the tile's pack id up through onPick, and the new selection comes back with the next
 * render. A press therefore has no visible effect unless the caller stores the id.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, Txt } from '#/core/controls';
import { SPEC_GROUPS } from '#/core/specialtyPacks/specialtyPacks';
import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import { radius, useTheme } from '#/core/theme/theme';

type SpecGridProps = { selectedId: string; onPick: (id: string) => void };

/** All specialties as tiles, in their groups. */
export function SpecGrid({ selectedId, onPick }: SpecGridProps) {
  return (
    <View role="radiogroup" style={styles.groups}>
      {SPEC_GROUPS.map(({ group, packs }) => (
        <View key={group} style={styles.group}>
          <Txt kind="caption">{group}</Txt>
          <View style={styles.tiles}>
            {packs.map(pack => (
              <SpecTile key={pack.id} pack={pack} selected={pack.id === selectedId} onPick={onPick} />
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

type SpecTileProps = { pack: SpecialtyPack; selected: boolean; onPick: (id: string) => void };

/**
 * A press on the selected tile reports its id again instead of clearing it, so a specialty can be
 * swapped here but not unset. Colours, weight and mark all follow the one selected flag.
 */
function SpecTile({ pack, selected, onPick }: SpecTileProps) {
  const { card, line, primary, primaryPale } = useTheme();
  return (
    <Pressable
      role="radio"
      aria-label={pack.name}
      aria-checked={selected}
      onPress={() => onPick(pack.id)}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: selected ? primaryPale : card, borderColor: selected ? primary : line },
        pressed && { opacity: 0.75 },
      ]}
    >
      <Txt size={17}>{pack.icon}</Txt>
      <Txt kind="detail" weight={selected ? '700' : '400'} color={selected ? 'primaryInk' : 'ink'} style={styles.name}>
        {pack.name}
      </Txt>
      {selected ? (
        <View style={[styles.mark, { backgroundColor: card }]}>
          <Icon name="checkmark-circle" size={18} color="primary" />
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * The tile may not grow wider than its row, and the name may shrink, so a long name wraps inside
 * the tile.
 */
const styles = StyleSheet.create({
  groups: { gap: 16 },
  group: { gap: 8 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  name: { flexShrink: 1 },
  // The mark of the picked tile lies on its corner, so that the tile keeps its size.
  mark: { position: 'absolute', top: -7, right: -5, borderRadius: 9 },
});
