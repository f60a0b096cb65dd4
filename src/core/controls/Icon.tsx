import Ionicons from '@expo/vector-icons/Ionicons';
import type { StyleProp, TextStyle } from 'react-native';
import { type Color, markColor } from '#/core/theme/colors';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';

type IconProps = { name: Glyph; size?: number; color?: Color; style?: StyleProp<TextStyle> };

/** An icon as decoration. Screen readers skip it, so the control around it needs a label. */
export function Icon({ name, size = 18, color = 'ink', style }: IconProps) {
  return <Ionicons aria-hidden name={name} size={size} color={markColor(useTheme(), color)} style={style} />;
}

/** The arrow at the end of a row or card that opens another screen. */
export const Chevron = () => <Icon name="chevron-forward" size={17} color="faint" />;
