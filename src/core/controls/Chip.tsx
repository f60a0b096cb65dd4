import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { radius, type Tone, useTheme } from '#/core/theme/theme';
import { ignoreDoubleTap } from './doubleTap';
import { Icon } from './Icon';
import { Tappable } from './Tappable';
import { Txt } from './Txt';

type ChipProps = { label: string; icon?: Glyph; active?: boolean; onPress?: () => void; tone?: Tone; small?: boolean };

export function Chip({ label, icon, active, onPress, tone, small }: ChipProps) {
  const { primary, onPrimary, card, lineStrong, sub } = useTheme();
  const plain = { bg: card, fg: sub, border: lineStrong };
  const { bg, fg, border } = active
    ? { bg: primary, fg: onPrimary, border: primary }
    : tone
      ? { ...tone, border: tone.bg }
      : plain;
  return (
    <View style={styles.place}>
      <Tappable onPress={onPress && ignoreDoubleTap(null, onPress)} selected={active} style={styles.touchArea}>
        <View style={[styles.chip, small && styles.small, { backgroundColor: bg, borderColor: border }]}>
          {icon ? <Icon name={icon} size={14} color={fg} /> : null}
          <Txt
            kind={small ? 'caption' : 'label'}
            weight="600"
            color={fg}
            lines={icon ? 1 : undefined}
            style={styles.label}
          >
            {label}
          </Txt>
        </View>
      </Tappable>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lets the chip keep its own width in a column and its place on the line in a row.
  place: { flexDirection: 'row', alignItems: 'center', flexShrink: 0, maxWidth: '100%' },
  // Reaches beyond the chip without taking room.
  touchArea: { flexShrink: 1, padding: 6, margin: -6 },
  // The border is there in every state, so that a chip keeps its size when it becomes active.
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 13,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1 },
  small: { paddingHorizontal: 9, paddingVertical: 2 },
});
