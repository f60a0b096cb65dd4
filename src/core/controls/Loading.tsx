/*
 * Shows a spinner in the theme's primary colour with a centred caption below it.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

/**
 * The default label stands in only for `undefined`. An empty string stays empty.
 */
export function Loading({ label = '加载中…' }: { label?: string }) {
  const { primary } = useTheme();
  return (
    <View style={styles.block}>
      <ActivityIndicator color={primary} />
      <Txt kind="caption" center>
        {label}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({ block: { alignItems: 'center', padding: 32, gap: 10 } });
