import type { SpecialtyPaths } from '../types';

export const neuro: SpecialtyPaths = {
  id: 'neuro',
  tabPath: '神经路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'ais',
      title: '疑似卒中：先排除出血，再卡时间窗',
      source: '2019 AHA/ASA 早期管理指南及后续取栓更新；中国急性缺血性卒中诊治指南',
      imaging: '',
      layers: [
        { name: 'CT', rule: '', advice: '' },
        { name: '≤4.5 小时', rule: '', advice: '' },
        { name: '大血管闭塞', rule: '', advice: '' },
      ],
    },
    {
      key: 'ich',
      title: '脑出血：降压和逆转抗凝',
      source: '2022 AHA/ASA 自发性脑出血指南',
      imaging: '',
      layers: [
        { name: '确诊', rule: '', advice: '' },
        { name: '血压 150–220', rule: '', advice: '' },
        { name: '正在抗凝', rule: '', advice: '' },
      ],
    },
    {
      key: 'tia',
      title: 'TIA：ABCD2 只是初筛',
      source: '',
      imaging: '',
      layers: [
        { name: 'ABCD2', rule: '', advice: '' },
        { name: '必须做的', rule: '', advice: '' },
        { name: '高危', rule: '', advice: '' },
      ],
    },
  ],
};
