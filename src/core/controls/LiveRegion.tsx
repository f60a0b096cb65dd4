import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * Screen readers say each text that appears in this view. For that, the view must exist before the text, so
 * `collapsable` keeps Android from removing it while it is empty.
 */
export function LiveRegion({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <View aria-live="polite" collapsable={false} style={[style, !children && styles.empty]}>
      {children}
    </View>
  );
}

// An empty region must leave no gap between its neighbours.
const styles = StyleSheet.create({ empty: { position: 'absolute' } });
