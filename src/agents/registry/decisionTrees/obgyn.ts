/*
 * Holds three obstetric and gynaecological decision trees, for high blood pressure in pregnancy,
 * postpartum bleeding and early pregnancy bleeding, found through pathsOf by the id 'obgyn'.
 */
import type { SpecialtyPaths } from '../types';

/**
 * Layer order carries meaning: hdp climbs from the entry criteria to severe disease and eclampsia,
 * pph ends with failure of drugs, and ectopic settles instability before drugs are considered.
 */
export const obgyn: SpecialtyPaths = {
  id: 'obgyn',
  tabPath: '妇产路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'hdp',
      title: '孕 20 周后血压高：先分轻还是重',
      source: 'ACOG 妊娠期高血压和子痫前期；中国妊娠期高血压疾病诊治指南',
      imaging: '',
      layers: [
        { name: '≥20 周 + 血压 ≥140/90', rule: '', advice: '' },
        { name: '重度', rule: '', advice: '' },
        { name: '子痫', rule: '', advice: '' },
      ],
    },
    {
      key: 'pph',
      title: '产后出血：先复苏，同时找原因',
      source: 'ACOG Postpartum Hemorrhage；中国产后出血指南',
      imaging: '',
      layers: [
        { name: '识别', rule: '', advice: '' },
        { name: '同时做', rule: '', advice: '' },
        { name: '药物无效', rule: '', advice: '' },
      ],
    },
    {
      key: 'ectopic',
      title: '早孕出血：先看稳不稳定，再谈药物',
      source: 'ACOG Tubal Ectopic Pregnancy',
      imaging: '',
      layers: [
        { name: '不稳定或破裂征象', rule: '', advice: '' },
        { name: '稳定', rule: '', advice: '' },
        { name: '药物', rule: '', advice: '' },
      ],
    },
  ],
};
