import { Stack } from 'expo-router/stack';
import { useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { isSiteAdmin } from '#/core/auth/siteAdmin';
import { headerOptions } from '#/core/navigation/headerOptions';
import { RedirectToTab } from '#/core/navigation/RedirectToTab';
import { useTheme } from '#/core/theme/theme';

/** The headers' titles until a screen has loaded and set its own. */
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

/** Only hides the console from other doctors: it is the service that refuses their calls. */
export function AdminLayout() {
  const { checked, accountReady, doctor, account } = useAuth();
  const palette = useTheme();
  const [admitted, setAdmitted] = useState(false);
  // When the session ends by itself, which leaves the account, the staff stay with what they have typed.
  const admits = doctor ? isSiteAdmin(doctor, account) : admitted && account !== null;
  if (admits !== admitted) setAdmitted(admits);
  if (!checked || !accountReady) return null;
  if (!admits) return <RedirectToTab tab="/(tabs)/me" />;
  return (
    <Stack screenOptions={{ ...headerOptions(palette), contentStyle: { backgroundColor: palette.bg } }}>
      {Object.entries(TITLES).map(([name, title]) => (
        <Stack.Screen key={name} name={name} options={{ title }} />
      ))}
    </Stack>
  );
}
