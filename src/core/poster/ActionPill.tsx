import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { Icon, Txt } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';
import { radius, useTheme } from '#/core/theme/theme';

type ActionPillProps = { icon: Glyph; label: string; busy?: boolean; onPress: () => void };

/** A small action beside a text. */
export function ActionPill({ icon, label, busy, onPress }: ActionPillProps) {
  const { line, card, primary } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, { borderColor: line, backgroundColor: card }, pressed && { opacity: 0.7 }]}
    >
      {busy ? <ActivityIndicator size={14} color={primary} /> : <Icon name={icon} size={14} color={primary} />}
      <Txt size={12.5} weight="700" color={primary}>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 11,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
});
