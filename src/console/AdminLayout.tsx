import { Stack } from 'expo-router/stack';
import { useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { isSiteAdmin } from '#/core/auth/siteAdmin';
import { headerOptions } from '#/core/navigation/headerOptions';
import { RedirectToTab } from '#/core/navigation/RedirectToTab';
import { useTheme } from '#/core/theme/theme';

/** The title in each screen's header until the screen sets its own. */
const TITLES = {
  overview: '概览',
  visits: '访问统计',
  doctors: '医生审批',
  users: '用户管理',
  square: '同行广场',
  feedback: '反馈/纠错',
  agents: '智能体管理',
  'agent/[id]': '专科审核',
  orbisca: 'Orbisca',
  kb: '知识库管理',
};

/** Shows the console only to administrators. This is no protection: the service itself checks every request. */
export function AdminLayout() {
  const { checked, accountReady, doctor, account } = useAuth();
  const palette = useTheme();
  const [wasAdminBeforeExpiry, setWasAdminBeforeExpiry] = useState(false);
  // Administrators stay on the staff screens when their session expires, so that they keep what they have typed.
  const isSessionExpired = account !== null && !doctor;
  const isAdmin = isSessionExpired ? wasAdminBeforeExpiry : isSiteAdmin(doctor, account);
  if (isAdmin !== wasAdminBeforeExpiry) setWasAdminBeforeExpiry(isAdmin);
  if (!checked || !accountReady) return null;
  if (!isAdmin) return <RedirectToTab tab="/(tabs)/me" />;
  return (
    <Stack screenOptions={{ ...headerOptions(palette), contentStyle: { backgroundColor: palette.bg } }}>
      {Object.entries(TITLES).map(([name, title]) => (
        <Stack.Screen key={name} name={name} options={{ title }} />
      ))}
    </Stack>
  );
}
