import Ionicons from '@expo/vector-icons/Ionicons';
import type { StyleProp, TextStyle } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';

/** A glyph as decoration: screen readers skip it, the control around it carries the name. */
export function Icon(props: { name: Glyph; size?: number; color?: string; style?: StyleProp<TextStyle> }) {
  const { ink } = useTheme();
  const { name, size = 18, color = ink, style } = props;
  return <Ionicons aria-hidden name={name} size={size} color={color} style={style} />;
}
