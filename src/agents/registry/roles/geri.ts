import type { RoleSpec } from '../types';

export const geri: RoleSpec = {
  id: 'geri',
  name: '老年医学科',
  group: '内科',
  depts: '老年医学科 · 安宁疗护',
  audience: '老年医学科医生',
  icon: 'accessibility-outline',
  tagline: '',
  host: 'neuro',
  bedside: false,
  deptsOpt: [
    ['geri', '老年医学科'],
    ['palliative', '安宁疗护'],
    ['ltc', '医养结合 / 长期照护'],
  ],
  subs: [
    ['cga', '老年综合评估', ''],
    ['frail', '衰弱、肌少症与跌倒', ''],
    ['dementia', '认知障碍与谵妄', ''],
    ['poly', '多重用药', ''],
    ['chronic', '老年慢病共病管理', ''],
    ['eol', '安宁疗护', ''],
  ],
  placeholder: '',
};
