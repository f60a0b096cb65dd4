import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { radius, useTheme } from '#/core/theme/theme';
import { Chevron } from './Icon';
import { IconTile } from './IconTile';
import { Tappable } from './Tappable';
import { Txt } from './Txt';

type RowProps = {
  icon?: Glyph;
  emoji?: string;
  /** Replaces the icon at the start of the row. */
  left?: ReactNode;
  title: string;
  sub?: string;
  /** A count or a state at the end of the row, before the arrow ">". */
  value?: string;
  onPress?: () => void;
  onLongPress?: () => void;
  selected?: boolean;
  /** Replaces the arrow at the end of the row. */
  right?: ReactNode;
  /** True for the last row of a list, which has no line below it. */
  last?: boolean;
};

export function Row({ icon, emoji, left, title, sub, value, right, last, ...press }: RowProps) {
  const { bgAlt, line } = useTheme();
  return (
    <Tappable
      {...press}
      pressedStyle={{ backgroundColor: bgAlt }}
      style={[styles.row, !last && { borderBottomWidth: HAIR, borderBottomColor: line }]}
    >
      {left ?? (emoji || icon ? <IconTile emoji={emoji} icon={icon} /> : null)}
      <View style={styles.texts}>
        <Txt weight="600" lines={2}>
          {title}
        </Txt>
        {sub ? (
          <Txt kind="caption" lines={2}>
            {sub}
          </Txt>
        ) : null}
      </View>
      {value ? <Txt kind="caption">{value}</Txt> : null}
      {right ?? (press.onPress && <Chevron />)}
    </Tappable>
  );
}

/** A row of a long list that looks like one card. Each row draws its own part of the card's border. */
export function CardRow({ first, last, ...row }: RowProps & { first: boolean; last: boolean }) {
  const { card, line } = useTheme();
  return (
    <View
      style={[styles.sides, { backgroundColor: card, borderColor: line }, first && styles.first, last && styles.last]}
    >
      <Row {...row} last={last} />
    </View>
  );
}

const HAIR = StyleSheet.hairlineWidth;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  texts: { flex: 1 },
  sides: { overflow: 'hidden', borderLeftWidth: HAIR, borderRightWidth: HAIR },
  first: { borderTopWidth: HAIR, borderTopLeftRadius: radius.md, borderTopRightRadius: radius.md },
  last: { borderBottomWidth: HAIR, borderBottomLeftRadius: radius.md, borderBottomRightRadius: radius.md },
});
