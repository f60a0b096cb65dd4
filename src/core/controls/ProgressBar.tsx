/*
 * Draws a filled bar inside a track of the same height, and reports the same rounded percentage to
 * screen readers as it uses for the width.
 */
import { StyleSheet, View } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { clamp } from '#/core/values/numbers';

/** `fraction` goes from 0 to 1. `label` is the bar's name for screen readers. */
export function ProgressBar({ fraction, label }: { fraction: number; label: string }) {
  const { line, primary } = useTheme();
  // `|| 0` turns the NaN of 0 / 0 into an empty bar. 0.456 gives 46, and 1.2 is limited to 100.
  const percent = Math.round(100 * clamp(fraction || 0, 0, 1));
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuenow={percent}
      aria-valuemin={0}
      aria-valuemax={100}
      style={[styles.bar, { backgroundColor: line }]}
    >
      <View style={[styles.bar, { backgroundColor: primary, width: `${percent}%` }]} />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { height: 6, borderRadius: 3 } });
