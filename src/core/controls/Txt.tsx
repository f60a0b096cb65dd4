import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { type Color, textColor } from '#/core/theme/colors';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';

const TEXT_STYLES = {
  /** What a page is about; once on it. */
  title: { size: 23, weight: '800', color: 'ink' },
  /** Of a section, a sheet, a question. */
  heading: { size: 17, weight: '700', color: 'ink' },
  /** The name of a card or a row. */
  strong: { size: 15, weight: '700', color: 'ink' },
  body: { size: 15, weight: '400', color: 'ink' },
  /** Descriptions and summaries. */
  detail: { size: 13.5, weight: '400', color: 'text' },
  /** Of a field, a group, a small control. */
  label: { size: 13, weight: '600', color: 'sub' },
  /** Times, counts, sources, footnotes. */
  caption: { size: 12.5, weight: '400', color: 'sub' },
} as const;

export type TxtProps = {
  children?: ReactNode;
  kind?: keyof typeof TEXT_STYLES;
  /** For an emoji or a large figure; words take the size of their kind. */
  size?: number;
  weight?: TextStyle['fontWeight'];
  color?: Color;
  style?: StyleProp<TextStyle>;
  /** Cuts the text with an ellipsis after that many lines, or after more where the letters are larger. */
  lines?: number;
  /** How far the phone's text size enlarges a label that has no more room. */
  maxScale?: number;
  center?: boolean;
  /** Takes the room that is left on its line. */
  grow?: boolean;
  selectable?: boolean;
  /** A screen reader goes from one heading to the next. */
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
  const named = TEXT_STYLES[kind];
  const fontSize = size ?? named.size;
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
          fontWeight: weight ?? named.weight,
          color: textColor(palette, color ?? named.color),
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
