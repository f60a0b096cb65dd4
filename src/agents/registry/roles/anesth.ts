import type { RoleSpec } from '../types';

export const anesth: RoleSpec = {
  id: 'anesth',
  name: '麻醉科',
  group: '急危重症与麻醉',
  depts: '麻醉科 · 疼痛科 · 手术室',
  audience: '麻醉科医生',
  icon: 'medkit-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['anesth', '麻醉科'],
    ['pain', '疼痛科'],
    ['obstetric_anesth', '产科麻醉'],
  ],
  subs: [
    ['preop', '术前评估与围术期医学', ''],
    ['airway', '气道管理', ''],
    ['regional', '区域麻醉与超声', ''],
    ['cardiac_anesth', '心胸血管麻醉', ''],
    ['peds_anesth', '小儿麻醉', ''],
    ['ob_anesth', '产科麻醉', ''],
    ['pain', '疼痛医学', ''],
    ['neuro_geri', '神经外科与老年麻醉', ''],
  ],
  placeholder: '',
};
