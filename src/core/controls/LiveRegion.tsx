import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * Screen readers say what comes to stand in it. For that it has to be there before its words, and Android would drop a
 * view that draws nothing.
 */
export function LiveRegion({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <View aria-live="polite" collapsable={false} style={[style, !children && styles.empty]}>
      {children}
    </View>
  );
}

// Out of the flow it leaves no gap.
const styles = StyleSheet.create({ empty: { position: 'absolute' } });
