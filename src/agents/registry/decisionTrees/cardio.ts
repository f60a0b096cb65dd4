/*
 * Holds the cardiology decision trees as plain data; pathsOf finds the object by its id, and the
 * tree order and layer order are the array order.
 */
import type { SpecialtyPaths } from '../types';

/**
 * Changing the id makes pathsOf('cardio') return undefined. In af, ruling out valvular disease
 * comes before the stroke and bleeding layers.
 */
export const cardio: SpecialtyPaths = {
  id: 'cardio',
  tabPath: '心内路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'acs',
      title: '急性胸痛：先分层，再决定再灌注',
      source: '2023 ESC ACS 指南；中国胸痛中心建设与 STEMI 诊疗规范',
      imaging: '',
      layers: [
        { name: '心电图', rule: '', advice: '' },
        { name: '不稳定', rule: '', advice: '' },
        { name: '稳定的 NSTE-ACS', rule: '', advice: '' },
      ],
    },
    {
      key: 'af',
      title: '非瓣膜性房颤：先算卒中风险，再看出血',
      source: '中国心房颤动诊疗指南；对照 ESC 2024（CHA₂DS₂-VA，去掉性别）',
      imaging: '',
      layers: [
        { name: '先排除瓣膜性', rule: '', advice: '' },
        { name: '卒中', rule: '', advice: '' },
        { name: '出血', rule: '', advice: '' },
      ],
    },
  ],
};
