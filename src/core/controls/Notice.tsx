/*
 * Shows a message on a tinted ground with an icon before it. The tone selects an entry of a table,
 * which names the ground, the icon and its colour; the theme then supplies the actual ground
 * colour.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTextScale } from '#/core/theme/TextScale';
import { radius, useTheme } from '#/core/theme/theme';
import { Icon } from './Icon';
import { Txt } from './Txt';

/**
 * `as const` keeps the colour names as literal types, so that `ground` can index the theme. A tone
 * added here is also accepted by the `tone` prop.
 */
const TONES = {
  info: { ground: 'primaryPale', icon: 'shield-checkmark-outline', color: 'primary' },
  warn: { ground: 'goldPale', icon: 'alert-circle-outline', color: 'gold' },
  danger: { ground: 'dangerPale', icon: 'warning-outline', color: 'danger' },
} as const;

/** The line height of the text. The icon has the same height, so that it stands beside the first line. */
const LINE_HEIGHT = 19;

type NoticeProps = {
  children?: ReactNode;
  tone?: keyof typeof TONES;
};

export function Notice({ children, tone = 'info' }: NoticeProps) {
  // The icon takes `color` in every tone, but the text takes it only for `danger`.
  const { ground, icon, color } = TONES[tone];
  return (
    <View style={[styles.note, { backgroundColor: useTheme()[ground] }]}>
      <Icon name={icon} size={16} color={color} style={{ lineHeight: LINE_HEIGHT * useTextScale() }} />
      <Txt kind="caption" color={tone === 'danger' ? color : undefined} grow>
        {children}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 10, borderRadius: radius.sm },
});
