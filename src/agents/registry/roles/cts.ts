import type { RoleSpec } from '../types';

export const cts: RoleSpec = {
  id: 'cts',
  name: '心胸外科',
  group: '外科',
  depts: '心脏外科 · 胸外科',
  audience: '心胸外科医生',
  icon: 'heart-half-outline',
  tagline: '',
  host: 'cardio',
  bedside: true,
  deptsOpt: [
    ['cardiac', '心脏外科'],
    ['thoracic', '胸外科'],
  ],
  subs: [
    ['cabg', '冠心病外科', ''],
    ['valve', '瓣膜外科', ''],
    ['aorta', '主动脉外科', ''],
    ['chd', '先天性心脏病外科', ''],
    ['lung', '肺外科', ''],
    ['eso', '食管与纵隔外科', ''],
    ['ecmo', '心外重症与机械循环支持', ''],
  ],
  placeholder: '',
};
