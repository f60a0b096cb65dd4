import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { type Palette, radius, type Tone, useTheme } from '#/core/theme/theme';
import { ignoreUnintendedSecondTap, TOGGLE } from './doubleTap';
import { Icon } from './Icon';
import { Tappable } from './Tappable';
import { Txt } from './Txt';

type ChipProps = { label: string; icon?: Glyph; active?: boolean; onPress?: () => void; tone?: Tone; small?: boolean };

function chipColors({ primary, onPrimary, card, lineStrong, sub }: Palette, active?: boolean, tone?: Tone) {
  if (active) return { bg: primary, fg: onPrimary, border: primary };
  return tone ? { ...tone, border: tone.bg } : { bg: card, fg: sub, border: lineStrong };
}

export function Chip({ label, icon, active, onPress, tone, small }: ChipProps) {
  const { bg, fg, border } = chipColors(useTheme(), active, tone);
  return (
    <View style={styles.place}>
      <Tappable
        onPress={onPress && ignoreUnintendedSecondTap(TOGGLE, onPress)}
        selected={active}
        style={styles.touchArea}
      >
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
  // Without this row, a column would stretch the chip to its full width.
  place: { flexDirection: 'row', alignItems: 'center', flexShrink: 0, maxWidth: '100%' },
  // The area that reacts to touches is larger than the chip, but takes no extra space.
  touchArea: { flexShrink: 1, padding: 6, margin: -6 },
  // An inactive chip has a border, too, so that its size stays the same when it becomes active.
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
