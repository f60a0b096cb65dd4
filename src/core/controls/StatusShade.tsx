import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '#/core/theme/theme';

/** Hides what scrolls behind the status bar on screens without a header. */
export function StatusShade() {
  const { bg } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View
      style={{
        position: 'absolute',
        top: 0,
        left: 0,
        right: 0,
        height: top,
        zIndex: 1,
        backgroundColor: bg,
        pointerEvents: 'none',
      }}
    />
  );
}
