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
      // The navigator passes the height of `tabBarStyle` on to the screens.
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: bg }, tabBarStyle: { height } }}
    >
      {TABS.map(({ name, title }) => (
        <Tabs.Screen key={name} name={name} options={{ title }} />
      ))}
    </Tabs>
  );
}
