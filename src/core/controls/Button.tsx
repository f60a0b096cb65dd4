import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { type Palette, radius, useTheme } from '#/core/theme/theme';
import { ignoreUnintendedSecondTap } from './doubleTap';
import { Icon } from './Icon';
import { Txt } from './Txt';

export type ButtonKind = 'primary' | 'soft' | 'danger' | 'ghost';

type ButtonProps = {
  label: string;
  onPress?: () => void;
  kind?: ButtonKind;
  icon?: Glyph;
  loading?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  small?: boolean;
  /** Fills the free space on its line. */
  grow?: boolean;
};

const LOOKS: Record<ButtonKind, (palette: Palette) => { fg: string; box: ViewStyle }> = {
  primary: palette => ({ fg: palette.onPrimary, box: { backgroundColor: palette.primary } }),
  soft: palette => ({ fg: palette.primaryInk, box: { backgroundColor: palette.primaryPale } }),
  danger: palette => ({ fg: palette.levelInk.high, box: { backgroundColor: palette.dangerPale } }),
  ghost: palette => ({ fg: palette.primaryInk, box: { borderWidth: 1, borderColor: palette.lineStrong } }),
};

export function Button({ label, onPress, kind = 'primary', icon, loading, disabled, style, small, grow }: ButtonProps) {
  const palette = useTheme();
  const { fg, box } = LOOKS[kind](palette);
  const iconSize = small ? 15 : 17;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={loading}
      disabled={disabled || loading}
      onPress={ignoreUnintendedSecondTap(label, onPress)}
      hitSlop={small ? 6 : undefined}
      style={({ pressed }) => [
        styles.button,
        small && styles.small,
        grow && styles.grow,
        { outlineColor: palette.primary, outlineOffset: 2 },
        box,
        pressed && { opacity: 0.8 },
        disabled && { opacity: 0.45 },
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator size={iconSize} color={fg} />
      ) : (
        icon && <Icon name={icon} size={iconSize} color={fg} />
      )}
      <Txt kind={small ? 'label' : 'strong'} weight="700" color={fg} center style={styles.label}>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
    maxWidth: '100%',
    minHeight: 46,
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: radius.pill,
  },
  small: { minHeight: 34, gap: 5, paddingHorizontal: 14, paddingVertical: 5 },
  grow: { flex: 1 },
  label: { flexShrink: 1 },
});
