import type { Href } from 'expo-router';
import type { Doctor } from '#/core/server/records';
import type { Glyph } from '#/core/theme/glyph';

const digits = (text?: string | null) => (text ?? '').replace(/[^0-9]/g, '');

/** This number only decides who sees the staff console. The service checks the rights at every request. */
const ADMIN_PHONE = digits(process.env.EXPO_PUBLIC_ADMIN_PHONE);

/** True if the doctor may see the staff console. Always false if the build sets no phone number for it. */
export function isSiteAdmin(doctor: Doctor | null, account: string | null, adminPhone = ADMIN_PHONE): boolean {
  if (!doctor || !adminPhone) return false;
  return digits(doctor.phone).endsWith(adminPhone) || digits(account).endsWith(adminPhone);
}

export const SITE_ADMIN_LINKS: readonly { icon: Glyph; title: string; sub: string; route: Href }[] = [
  { icon: 'grid-outline', title: '概览', sub: '工具库、医生与内容数量', route: '/admin/overview' },
  { icon: 'stats-chart-outline', title: '访问统计', sub: '来源、页面、流量质量', route: '/admin/visits' },
  { icon: 'people-outline', title: '医生审批', sub: '资质审核与账号', route: '/admin/doctors' },
  { icon: 'person-outline', title: '用户管理', sub: '医生与患者账号', route: '/admin/users' },
  { icon: 'chatbubbles-outline', title: '同行广场', sub: '帖子、回复与屏蔽', route: '/admin/square' },
  { icon: 'chatbox-ellipses-outline', title: '反馈/纠错', sub: '站内意见与纠错', route: '/admin/feedback' },
  { icon: 'sparkles-outline', title: '智能体管理', sub: '各专科抓取与审核', route: '/admin/agents' },
  { icon: 'newspaper-outline', title: 'Orbisca', sub: '订阅源、抓取与发布', route: '/admin/orbisca' },
  { icon: 'library-outline', title: '知识库管理', sub: '条目审核与推送', route: '/admin/kb' },
];
