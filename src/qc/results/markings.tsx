/*
 * Holds the colours, text styles and small building blocks that the result cards share. Pens have
 * fixed colours for highlighted text, while stripes and titles use colour names that the theme
 * resolves, so they can differ between themes.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Card, Icon, Line, Tappable, Txt } from '#/core/controls';
import { type Color, markColor } from '#/core/theme/colors';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';

/** The colours of highlighter pens. The letters are dark on a pale ground in both themes. */
export const PENS = {
  red: { color: '#9B1C1C', backgroundColor: '#FDE2E1' },
  yellow: { color: '#7A5B00', backgroundColor: '#FFF1C2' },
  violet: { color: '#4B3F8C', backgroundColor: '#E4E1F7' },
  blue: { color: '#24507A', backgroundColor: '#E3EEF9' },
  green: { color: '#14532D', backgroundColor: '#DDF4E4' },
};

/**
 * Translates the levels of the phone's rules into colour names for `Striped`. The service's
 * severities have a separate table, with `medium` instead of `mid`.
 */
export const LEVEL_COLORS = { high: 'high', mid: 'gold', low: 'muted' };

export const STRUCK: TextStyle = { textDecorationLine: 'line-through' };
/** Underlines highlighted words, because their pale background can't be seen in sunlight. */
export const UNDERLINED: TextStyle = { textDecorationLine: 'underline' };

/**
 * The label serves as the key, so the labels in one legend must differ. The spaces around it widen
 * the coloured ground beyond the letters.
 */
export function Legend({ entries }: { entries: readonly { label: string; pen: TextStyle }[] }) {
  return (
    <Line gap={6} style={styles.wrap}>
      {entries.map(({ label, pen }) => (
        <Txt key={label} kind="caption">
          <Text style={pen}>{` ${label} `}</Text>
        </Txt>
      ))}
    </Line>
  );
}

/** One entry of a list. The colour of the stripe at the left edge shows how severe the entry is. */
export function Striped({ color, children }: { color: Color; children: ReactNode }) {
  return <View style={[styles.striped, { borderLeftColor: markColor(useTheme(), color) }]}>{children}</View>;
}

export function TitledCard({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card gap={12}>
      <Txt kind="strong">{title}</Txt>
      {children}
    </Card>
  );
}

type FoldingCardProps = { title: string; text: string; icon?: Glyph; color?: Color; startsOpen?: boolean };

export function FoldingCard({ title, text, icon, color, startsOpen = false }: FoldingCardProps) {
  // `startsOpen` counts only when the card is first mounted. After that the user's taps decide,
  // and a new `text` leaves the card open or closed as it was.
  const [open, setOpen] = useState(startsOpen);
  return (
    <Card>
      <Tappable expanded={open} onPress={() => setOpen(!open)} style={styles.header}>
        <Line>
          {icon ? <Icon name={icon} color="primary" /> : null}
          <Txt kind="strong" color={color} grow>
            {title}
          </Txt>
          <Icon name={open ? 'chevron-up' : 'chevron-down'} color="muted" />
        </Line>
      </Tappable>
      {open ? <Txt selectable>{text}</Txt> : null}
    </Card>
  );
}

/**
 * In `header`, the negative margin and the equal padding cancel out: the area that reacts to a tap
 * grows by 8 on each side, while the title stays in place.
 */
const styles = StyleSheet.create({
  wrap: { flexWrap: 'wrap' },
  striped: { gap: 3, paddingLeft: 10, borderLeftWidth: 4 },
  header: { margin: -8, padding: 8 },
});
