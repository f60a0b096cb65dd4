/*
 * Draws the app's tab bar and gives its screens their background. The entries of `TABS` become the
 * visible tabs, in that order, while the "duty" route is registered with a null `href` and so gets
 * no button. Colours come from the theme, and the bar's height is worked out anew when the font
 * scale or the bottom inset changes.
 */
import { Tabs } from 'expo-router/js-tabs';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';

/**
 * Each `name` must match a route beside this layout, since the router finds the screen by it.
 */
const TABS: readonly { name: string; title: string; icon: Glyph; selected: Glyph }[] = [
  { name: 'index', title: '工作台', icon: 'grid-outline', selected: 'grid' },
  { name: 'tools', title: '临床', icon: 'medkit-outline', selected: 'medkit' },
  { name: 'agents', title: '智能体', icon: 'sparkles-outline', selected: 'sparkles' },
  { name: 'square', title: '广场', icon: 'chatbubbles-outline', selected: 'chatbubbles' },
  { name: 'labs', title: '科研', icon: 'flask-outline', selected: 'flask' },
  { name: 'me', title: '我的', icon: 'person-circle-outline', selected: 'person-circle' },
];

/** Room for a label in a Chinese font, which stands taller than the bar's default height allows. */
const BAR_HEIGHT = 56;
/**
 * Extra height for each whole step of the font scale above 1.
 */
const LABEL_HEIGHT = 14;

export function TabsLayout() {
  const { primary, sub, muted, card, line, bg } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  // With a font scale of 1.5 and an inset of 34, the height is 56 + 7 + 34 = 97. A scale below 1
  // does not shrink the bar.
  const height = BAR_HEIGHT + LABEL_HEIGHT * Math.max(0, fontScale - 1) + bottom;
  return (
    <Tabs
      screenOptions={{
        headerShown: false,
        tabBarActiveTintColor: primary,
        tabBarInactiveTintColor: sub,
        tabBarLabelStyle: { fontSize: 10.5, fontWeight: '600' },
        tabBarStyle: { backgroundColor: card, borderTopColor: line, height },
        sceneStyle: { backgroundColor: bg },
      }}
    >
      {TABS.map(({ name, title, icon, selected }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            title,
            tabBarIcon: ({ focused, size }) => (
              <Icon name={focused ? selected : icon} size={size - 1} color={focused ? primary : muted} />
            ),
          }}
        />
      ))}
      <Tabs.Screen name="duty" options={{ href: null }} />
    </Tabs>
  );
}
