/*
 * Describes the pathology role as data, with focus areas by organ system and sample questions on
 * stains, grading and report wording.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'imaging', as in nuclear medicine. Cytology and molecular pathology are two departments,
 * 'cyto' and 'molecular', but share the single focus area 'cyto', so the department 'molecular'
 * has no sub of the same key.
 */
export const pathology: RoleSpec = {
  id: 'pathology',
  name: '病理科',
  group: '医技与支持',
  depts: '病理科 · 细胞学 · 分子病理',
  audience: '病理科医生',
  icon: 'flask-outline',
  tagline: '消化、乳腺、胸部、妇产、泌尿、血液、神经与细胞病理，带着形态和免疫组化问诊断',
  host: 'imaging',
  bedside: false,
  deptsOpt: [
    ['surgical', '外科病理'],
    ['cyto', '细胞病理'],
    ['molecular', '分子病理'],
  ],
  subs: [
    ['gi', '消化与肝胆胰病理', '胃癌活检 HER2 免疫组化 2+，下一步怎么判读？'],
    ['breast', '乳腺病理', '乳腺癌 HER2 2+、FISH 阴性，报告怎么写低表达？'],
    ['lung', '胸部病理', '肺活检 TTF-1 阴性、p40 阳性，怎么定型？'],
    ['gyn', '妇产科病理', '子宫内膜癌 MMR 缺失，还要加做哪些分子分型？'],
    ['gu', '泌尿与男性生殖病理', '前列腺穿刺 Gleason 3+4，分级组和报告要素怎么写？'],
    ['heme', '血液淋巴病理', 'CD20 阳性大细胞、Ki-67 90%，要做哪些 FISH？'],
    ['neuro', '神经与头颈病理', '胶质瘤 IDH 野生型、TERT 启动子突变，能定 4 级吗？'],
    ['cyto', '细胞病理与分子病理', '甲状腺细针穿刺 Bethesda III 类，加做什么分子检测？'],
  ],
  placeholder: '例如：乳腺穿刺 HER2 2+，ER 90%，Ki-67 25%，要不要加做 FISH？',
};
