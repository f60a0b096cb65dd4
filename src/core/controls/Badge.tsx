import { StyleSheet, View } from 'react-native';
import { type Color, markColor } from '#/core/theme/colors';
import { type ResultTint, radius, type Tone, useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

type BadgeProps = { label: string; level?: ResultTint | 'plain'; tone?: Tone; maxScale?: number };

/** A small label for a count, a state or an alert. Without a `tone`, its colours depend on the `level`. */
export function Badge({ label, level = 'ok', tone, maxScale }: BadgeProps) {
  const { levelPale, levelInk, line, sub } = useTheme();
  const levelTone = level === 'plain' ? { bg: line, fg: sub } : { bg: levelPale[level], fg: levelInk[level] };
  const { bg, fg } = tone ?? levelTone;
  return (
    <View style={styles.place}>
      <View style={[styles.badge, { backgroundColor: bg }]}>
        <Txt kind="caption" weight="600" color={fg} maxScale={maxScale}>
          {label}
        </Txt>
      </View>
    </View>
  );
}

/** A coloured dot that marks a level or something unread. Screen readers say its `label`. */
export function Dot({ color = 'primary', label }: { color?: Color; label?: string }) {
  const backgroundColor = markColor(useTheme(), color);
  return <View role={label ? 'img' : undefined} aria-label={label} style={[styles.dot, { backgroundColor }]} />;
}

const styles = StyleSheet.create({
  // Without this row, a column would stretch the badge to its full width.
  place: { flexDirection: 'row', maxWidth: '100%' },
  badge: { flexShrink: 1, paddingHorizontal: 7, paddingVertical: 1, borderRadius: radius.sm },
  dot: { width: 9, height: 9, borderRadius: 5 },
});
