import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { useTheme } from '#/core/theme/theme';

export type TxtProps = {
  children?: ReactNode;
  size?: number;
  weight?: TextStyle['fontWeight'];
  color?: string;
  style?: StyleProp<TextStyle>;
  /** Cuts the text after that many lines with an ellipsis. */
  lines?: number;
  center?: boolean;
  selectable?: boolean;
};

export function Txt({ children, size = 15, weight = '400', color, style, lines, center, selectable }: TxtProps) {
  const { ink } = useTheme();
  return (
    <Text
      selectable={selectable}
      numberOfLines={lines}
      style={[
        { fontSize: size, lineHeight: Math.round(size * 1.5), fontWeight: weight, color: color ?? ink },
        center && { textAlign: 'center' },
        style,
      ]}
    >
      {children}
    </Text>
  );
}
