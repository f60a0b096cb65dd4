import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { type Color, textColor } from '#/core/theme/colors';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';

const TEXT_STYLES = {
  /** The title of a page. A page has only one. */
  title: { size: 23, weight: '800', color: 'ink' },
  /** The heading of a section, a sheet or a question. */
  heading: { size: 17, weight: '700', color: 'ink' },
  /** The name of a card or a row. */
  strong: { size: 15, weight: '700', color: 'ink' },
  body: { size: 15, weight: '400', color: 'ink' },
  /** Descriptions and summaries. */
  detail: { size: 13.5, weight: '400', color: 'text' },
  /** The label of a field, a group or a small control. */
  label: { size: 13, weight: '600', color: 'sub' },
  /** Times, counts, sources, footnotes. */
  caption: { size: 12.5, weight: '400', color: 'sub' },
} as const;

export type TxtProps = {
  children?: ReactNode;
  kind?: keyof typeof TEXT_STYLES;
  /** Only for emojis and large numbers. Words have the size of their `kind`. */
  size?: number;
  weight?: TextStyle['fontWeight'];
  color?: Color;
  style?: StyleProp<TextStyle>;
  /** Cuts the text after this number of lines. More lines are allowed if the phone's text size is large. */
  lines?: number;
  /** Limits how much the phone's text size may enlarge this text. For labels without room to grow. */
  maxScale?: number;
  center?: boolean;
  /** Fills the free space on its line. */
  grow?: boolean;
  selectable?: boolean;
  /** Lets screen readers jump from one heading to the next. */
  role?: 'heading';
};

export function Txt({
  children,
  kind = 'body',
  size,
  weight,
  color,
  style,
  lines,
  maxScale,
  center,
  grow,
  selectable,
  role,
}: TxtProps) {
  const palette = useTheme();
  const scale = useTextScale();
  const textStyle = TEXT_STYLES[kind];
  const fontSize = size ?? textStyle.size;
  return (
    <Text
      role={role}
      selectable={selectable}
      numberOfLines={lines && Math.ceil(lines * scale)}
      maxFontSizeMultiplier={maxScale}
      style={[
        {
          fontSize,
          lineHeight: Math.round(fontSize * 1.5),
          fontWeight: weight ?? textStyle.weight,
          color: textColor(palette, color ?? textStyle.color),
        },
        center && { textAlign: 'center' },
        grow && { flex: 1, minWidth: 0 },
        style,
      ]}
    >
      {children}
    </Text>
  );
}
