import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { radius, useTheme } from '#/core/theme/theme';
import { Tappable } from './Tappable';

type CardProps = { children?: ReactNode; style?: StyleProp<ViewStyle>; onPress?: () => void; padded?: boolean };

export function Card({ children, style, onPress, padded = true }: CardProps) {
  const { card, line } = useTheme();
  return (
    <Tappable
      onPress={onPress}
      pressedStyle={{ opacity: 0.75 }}
      style={[styles.card, { backgroundColor: card, borderColor: line }, padded && styles.padded, style]}
    >
      {children}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.md, borderWidth: StyleSheet.hairlineWidth },
  padded: { padding: 14 },
});
