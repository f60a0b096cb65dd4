/*
 * Shows a small spinner in the theme's primary colour beside a caption, for as long as the parent
 * renders it.
 */
import { ActivityIndicator } from 'react-native';
import { Line, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';

export function Working({ label }: { label: string }) {
  return (
    <Line>
      <ActivityIndicator size="small" color={useTheme().primary} />
      <Txt kind="caption" grow>
        {label}
      </Txt>
    </Line>
  );
}
