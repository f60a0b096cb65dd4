/*
 * Holds the endocrine decision trees as one constant, which SPEC_PATHS lists and pathsOf returns
 * when asked for 'endo'.
 */
import type { SpecialtyPaths } from '../types';

/**
 * In hyper the last layer, 都不是, catches what is neither DKA nor HHS, so it has to stay after both;
 * t2 likewise ends with the case where none of the earlier conditions apply.
 */
export const endo: SpecialtyPaths = {
  id: 'endo',
  tabPath: '内分泌路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'hyper',
      title: '高血糖：先分成 DKA、HHS 或两者都不是',
      source: '2024 ADA/EASD 高血糖急症共识；中国高血糖危象专家共识',
      imaging: '',
      layers: [
        { name: 'DKA', rule: '', advice: '' },
        { name: 'HHS', rule: '', advice: '' },
        { name: '都不是', rule: '', advice: '' },
      ],
    },
    {
      key: 't2',
      title: '2 型糖尿病用药：先看心肾，再看糖化',
      source: '中国 2 型糖尿病防治指南（2024）；ADA Standards of Care',
      imaging: '',
      layers: [
        { name: '心衰或 CKD', rule: '', advice: '' },
        { name: '动脉粥样硬化或肥胖', rule: '', advice: '' },
        { name: '没有这些情况', rule: '', advice: '' },
      ],
    },
  ],
};
