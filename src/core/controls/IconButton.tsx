import { Pressable, StyleSheet } from 'react-native';
import type { Color } from '#/core/theme/colors';
import type { Glyph } from '#/core/theme/glyph';
import { ignoreUnintendedSecondTap } from './doubleTap';
import { Icon } from './Icon';

type IconButtonProps = {
  id?: string;
  name: Glyph;
  onPress?: () => void;
  color?: Color;
  disabled?: boolean;
  size?: number;
  /** The words that screen readers say for the icon. */
  label?: string;
};

export function IconButton({ id, name, onPress, color, size = 22, label, disabled }: IconButtonProps) {
  return (
    <Pressable
      id={id}
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={ignoreUnintendedSecondTap(label ?? name, onPress)}
      style={({ pressed }) => [styles.touchArea, (pressed || disabled) && { opacity: 0.5 }]}
    >
      <Icon name={name} size={size} color={color} />
    </Pressable>
  );
}

// Makes the area that reacts to touches larger than the icon, without extra space. Browsers don't support `hitSlop`.
const styles = StyleSheet.create({ touchArea: { padding: 10, margin: -10 } });
