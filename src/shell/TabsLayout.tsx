import { Tabs } from 'expo-router/js-tabs';
import { useTheme } from '#/core/theme/theme';
import { TABS, TabBar, useTabBarHeight } from './TabBar';

export function TabsLayout() {
  const { bg } = useTheme();
  const height = useTabBarHeight();
  return (
    <Tabs
      tabBar={({ state: { routes, index }, navigateToTab }) => (
        <TabBar
          open={routes[index]?.name}
          onOpen={name => navigateToTab(routes.find(route => route.name === name)?.key ?? '')}
        />
      )}
      // The screens read the tab bar's height from `tabBarStyle`, to keep their content above the keyboard.
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: bg }, tabBarStyle: { height } }}
    >
      {TABS.map(({ name, title }) => (
        <Tabs.Screen key={name} name={name} options={{ title }} />
      ))}
    </Tabs>
  );
}
