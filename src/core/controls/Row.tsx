import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';
import { Icon } from './Icon';
import { Tappable } from './Tappable';
import { Txt } from './Txt';

type RowProps = {
  icon?: Glyph;
  emoji?: string;
  title: string;
  sub?: string;
  onPress?: () => void;
  /** Stands at the end in place of the chevron. */
  right?: ReactNode;
  /** The last row of a list has no line below it. */
  last?: boolean;
};

export function Row({ icon, emoji, title, sub, onPress, right, last }: RowProps) {
  const { primary, primaryPale, bgAlt, muted, faint, line } = useTheme();
  return (
    <Tappable
      onPress={onPress}
      pressedStyle={{ backgroundColor: bgAlt }}
      style={[styles.row, !last && { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: line }]}
    >
      {emoji || icon ? (
        <View style={[styles.tile, { backgroundColor: primaryPale }]}>
          {emoji ? <Txt size={17}>{emoji}</Txt> : icon && <Icon name={icon} size={18} color={primary} />}
        </View>
      ) : null}
      <View style={styles.texts}>
        <Txt weight="600" lines={2}>
          {title}
        </Txt>
        {sub ? (
          <Txt size={12.5} color={muted} lines={2}>
            {sub}
          </Txt>
        ) : null}
      </View>
      {right ?? (onPress && <Icon name="chevron-forward" size={17} color={faint} />)}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  tile: { width: 34, height: 34, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
});
