import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '#/core/theme/theme';

/** Keeps what scrolls from showing behind the status bar on screens without a header. */
export function StatusShade() {
  const { bg } = useTheme();
  const { top } = useSafeAreaInsets();
  return <View style={{ height: top, backgroundColor: bg }} />;
}
