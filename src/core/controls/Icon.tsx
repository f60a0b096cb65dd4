import Ionicons from '@expo/vector-icons/Ionicons';
import type { StyleProp, TextStyle } from 'react-native';
import { type Color, markColor } from '#/core/theme/colors';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';

type IconProps = { name: Glyph; size?: number; color?: Color; style?: StyleProp<TextStyle> };

/** A glyph as decoration: screen readers skip it, the control around it carries the name. */
export function Icon({ name, size = 18, color = 'ink', style }: IconProps) {
  return <Ionicons aria-hidden name={name} size={size} color={markColor(useTheme(), color)} style={style} />;
}

/** Ends a row or a card that leads on. */
export const Chevron = () => <Icon name="chevron-forward" size={17} color="faint" />;
