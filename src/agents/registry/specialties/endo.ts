/*
 * Describes the endocrinology specialty as one constant: its texts, feature cards, option lists,
 * bedside parameters and example cases. The lists refer to one another by key, so a key changed in
 * one place must be changed wherever it recurs.
 */
import type { SpecialtySpec } from '../types';

/**
 * `questions` has one pair for each of the six keys in `subs`, so a direction added there needs
 * its own pair here. 'a1c' stands in extraVitals with its label and unit, while the entries of
 * `vitals` are bare keys.
 */
export const endo: SpecialtySpec = {
  id: 'endo',
  slug: 'neifenmi',
  name: '内分泌',
  depts: '内分泌科 · 糖尿病中心',
  audience: '内分泌科医生',
  tagline: '糖尿病、甲状腺、垂体肾上腺、骨代谢与肥胖，高血糖先分清 DKA 还是 HHS',
  icon: 'fitness-outline',
  mode: 'score',
  feats: [
    { icon: 'analytics-outline', title: 'DKA / HHS 自动判别', sub: '据血糖、血酮等先分清急症再谈补液' },
    { icon: 'medkit-outline', title: '低血糖处理', sub: '按是否清醒分步处理，磺脲延长观察' },
    { icon: 'flask-outline', title: '按 eGFR 选药', sub: '糖化、肾功能与降糖方案一次问清' },
    { icon: 'newspaper-outline', title: '甲功解读', sub: '结合甲功与症状讨论常见解读路径' },
  ],
  deptsOpt: [
    { key: 'endo', label: '内分泌科', hint: '病房、门诊、妊娠糖尿病' },
    { key: 'dm', label: '糖尿病中心', hint: '胰岛素和并发症' },
  ],
  caps: [
    { key: 'insulin', label: '胰岛素泵' },
    { key: 'cgm', label: '动态血糖' },
  ],
  subs: [
    { key: 'diabetes', label: '糖尿病' },
    { key: 'thyroid', label: '甲状腺疾病' },
    { key: 'pit_adrenal', label: '垂体与肾上腺疾病' },
    { key: 'bone', label: '骨质疏松与钙磷/甲状旁腺' },
    { key: 'obesity', label: '肥胖与代谢综合征' },
    { key: 'gonad', label: '性腺与生殖内分泌' },
  ],
  vitals: ['age', 'sex', 'weight', 'glu', 'ph', 'hco3', 'na', 'k', 'cr', 'urea'],
  extraVitals: [{ key: 'a1c', label: 'HbA1c', unit: '%' }],
  questions: {
    diabetes: ['', ''],
    thyroid: ['', ''],
    pit_adrenal: ['', ''],
    bone: ['', ''],
    obesity: ['', ''],
    gonad: ['', ''],
  },
  fallbackQuestions: ['', '', '', ''],
  cases: [
    { label: '是不是 DKA', text: '' },
    { label: '糖化选药', text: '' },
    { label: '低血糖', text: '' },
  ],
  placeholder: '如：血糖 26 mmol/L，pH 7.18，HCO3 9，K 5.4，尿酮阳性。胰岛素怎么开？',
  equipmentPlaceholder: '如：病房有胰岛素泵；糖化目标按门诊随访',
};
