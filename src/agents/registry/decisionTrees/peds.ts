/*
 * Holds the paediatric decision trees for fever, dehydration and wheeze as constant data, listed
 * in SPEC_PATHS and looked up by the id 'peds'.
 */
import type { SpecialtyPaths } from '../types';

/**
 * The fever bands meet without gap or overlap: day 21 falls in the second layer, day 22 in the
 * third and day 29 in the fourth. Move both neighbouring labels when a boundary changes.
 */
export const peds: SpecialtyPaths = {
  id: 'peds',
  tabPath: '儿科路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'fever',
      title: '发热婴儿：先看日龄，再看外观',
      source: 'AAP 2021 临床实践指南：8–60 日龄发热婴儿',
      imaging: '',
      layers: [
        { name: '≤7 天', rule: '', advice: '' },
        { name: '8–21 天', rule: '', advice: '' },
        { name: '22–28 天', rule: '', advice: '' },
        { name: '29–60 天', rule: '', advice: '' },
      ],
    },
    {
      key: 'dehy',
      title: '儿童脱水：先分度，再选口服还是静脉',
      source: 'WHO 腹泻治疗；AAP 口服补液',
      imaging: '',
      layers: [
        { name: '无脱水', rule: '', advice: '' },
        { name: '一些脱水', rule: '', advice: '' },
        { name: '重度', rule: '', advice: '' },
      ],
    },
    {
      key: 'wheeze',
      title: '儿童喘息：先分毛细支气管炎还是哮喘',
      source: 'AAP 2014 毛细支气管炎指南',
      imaging: '',
      layers: [
        { name: '毛细支气管炎', rule: '', advice: '' },
        { name: '哮喘发作', rule: '', advice: '' },
        { name: '升级', rule: '', advice: '' },
      ],
    },
  ],
};
