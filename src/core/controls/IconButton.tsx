import { Pressable } from 'react-native';
import type { Glyph } from '#/core/glyph';
import { Icon } from './Icon';

type IconButtonProps = {
  name: Glyph;
  onPress?: () => void;
  color?: string;
  size?: number;
  /** What screen readers say. */
  label?: string;
};

export function IconButton({ name, onPress, color, size = 22, label }: IconButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => pressed && { opacity: 0.5 }}
    >
      <Icon name={name} size={size} color={color} />
    </Pressable>
  );
}
