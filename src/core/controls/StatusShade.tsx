import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '#/core/theme/theme';

/** On screens without a header, keeps the scrolling content from showing behind the status bar. */
export function StatusShade() {
  const { bg } = useTheme();
  const { top } = useSafeAreaInsets();
  return <View style={{ height: top, backgroundColor: bg }} />;
}
