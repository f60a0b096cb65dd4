import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { radius, useTheme } from '#/core/theme/theme';
import { Tappable } from './Tappable';

type CardProps = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  onLongPress?: () => void;
  padded?: boolean;
  gap?: number;
};

export function Card({ children, style, padded = true, gap = padded ? 8 : 0, ...press }: CardProps) {
  const { card, line } = useTheme();
  return (
    <Tappable
      {...press}
      style={[
        styles.card,
        { gap, backgroundColor: card, borderColor: line },
        padded ? styles.padded : styles.clip,
        style,
      ]}
    >
      {children}
    </Tappable>
  );
}

/** A card that contains rows. It hides the separating line below the last row. */
export function RowCard({ children }: { children?: ReactNode }) {
  return (
    <Card padded={false}>
      <View style={styles.rows}>{children}</View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.md, borderWidth: StyleSheet.hairlineWidth },
  padded: { padding: 14 },
  clip: { overflow: 'hidden' },
  rows: { marginBottom: -StyleSheet.hairlineWidth },
});
