/*
 * Holds the respiratory decision trees for pneumonia and pulmonary embolism, returned by pathsOf
 * for the id 'resp'.
 */
import type { SpecialtyPaths } from '../types';

/**
 * The cap layers split CURB-65 with no overlap, so a score of 2 has its own layer. In pe, Wells
 * only divides patients already found stable.
 */
export const resp: SpecialtyPaths = {
  id: 'resp',
  tabPath: '呼吸路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'cap',
      title: '社区获得性肺炎：先严重度，再决定去哪',
      source: '',
      imaging: '',
      layers: [
        { name: 'CURB-65 0–1', rule: '', advice: '' },
        { name: '2 分', rule: '', advice: '' },
        { name: '≥3 分', rule: '', advice: '' },
      ],
    },
    {
      key: 'pe',
      title: '疑似肺栓塞：先看稳不稳定，再决定查不查 CT',
      source: '2019 ESC 急性肺栓塞指南',
      imaging: '',
      layers: [
        { name: '休克或低血压', rule: '', advice: '' },
        { name: '稳定 + Wells 不太可能', rule: '', advice: '' },
        { name: '稳定 + Wells 可能', rule: '', advice: '' },
      ],
    },
  ],
};
