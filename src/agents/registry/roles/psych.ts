import type { RoleSpec } from '../types';

export const psych: RoleSpec = {
  id: 'psych',
  name: '精神心理科',
  group: '神经与精神',
  depts: '精神科 · 心理科 · 睡眠医学',
  audience: '精神心理科医生',
  icon: 'happy-outline',
  tagline: '',
  host: 'neuro',
  bedside: false,
  deptsOpt: [
    ['psych', '精神科'],
    ['psychology', '心理科'],
    ['sleep', '睡眠医学'],
    ['cl', '会诊联络'],
  ],
  subs: [
    ['mood', '心境障碍', ''],
    ['psychosis', '精神分裂症与精神病性障碍', ''],
    ['anx', '焦虑、强迫与应激相关障碍', ''],
    ['addiction', '物质与行为成瘾', ''],
    ['sleep', '睡眠障碍', ''],
    ['child_psych', '儿童青少年精神', ''],
    ['geri_psych', '老年精神', ''],
    ['cl', '会诊联络精神医学', ''],
  ],
  placeholder: '',
};
