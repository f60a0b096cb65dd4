import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * Screen readers say each text that appears in this view, if the view was there before the text. `collapsable={false}`
 * keeps Android from removing the empty view.
 */
export function LiveRegion({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <View aria-live="polite" collapsable={false} style={[style, !children && styles.empty]}>
      {children}
    </View>
  );
}

// While this view contains no text, it must leave no gap between its neighbours.
const styles = StyleSheet.create({ empty: { position: 'absolute' } });
