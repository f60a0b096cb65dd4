import type { RoleSpec } from '../types';

export const plastic: RoleSpec = {
  id: 'plastic',
  name: '整形与烧伤科',
  group: '外科',
  depts: '整形外科 · 烧伤科 · 创面修复',
  audience: '整形与烧伤科医生',
  icon: 'bandage-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['burn', '烧伤科'],
    ['plastic', '整形外科'],
    ['wound', '创面修复'],
  ],
  subs: [
    ['burn', '烧伤', ''],
    ['wound', '创面修复', ''],
    ['flap', '显微修复重建', ''],
    ['cmf', '颅颌面外科', ''],
    ['breast_recon', '乳房整形与再造', ''],
    ['aesthetic', '美容整形', ''],
    ['scar', '瘢痕与激光', ''],
  ],
  placeholder: '',
};
