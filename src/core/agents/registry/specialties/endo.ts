/*
 * Supplies the endocrinology agent's texts, choices and example patients as plain data.
 * specialtyAgent reads it once per agent it builds, using the id for the request path and the slug
 * for the page path, so the two can differ: /api/agent/endo but /zhinengti/neifenmi.
 */
import type { SpecialtySpec } from '#/core/agents/registry/types';

/**
 * Glucose in the cases is in mmol/L, which agrees with the default unit that specialtyAgent sets.
 * The key endo appears both as the agent id and as a department; the two are separate and needn't
 * change together. SPECIALTY_PARAM takes its a1c entry from here, since endo comes after cardio
 * and a later duplicate key replaces an earlier one. The fallback questions repeat the first
 * question of diabetes, thyroid, pit_adrenal and bone, leaving obesity and gonad without one.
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
    diabetes: ['血糖 26、pH 7.18、血酮 5.2，胰岛素和补液怎么开？', 'HbA1c 8.6%、eGFR 42，二甲双胍之外加什么药？'],
    thyroid: ['甲亢发热 39.5℃、心率 150，危象怎么用药？', '妊娠 8 周 TSH 5.8 mIU/L，要不要开始左甲状腺素？'],
    pit_adrenal: ['血压低、Na 122、K 5.8，怀疑肾上腺危象先给什么？', '肾上腺意外瘤 2.5 cm，要做哪些激素筛查？'],
    bone: ['血钙 3.4 mmol/L 伴嗜睡，先补液还是先用双膦酸盐？', '骨密度 T 值 −2.8，抗骨松药首选什么？'],
    obesity: ['BMI 33 合并 2 型糖尿病，减重药和手术怎么选？', '用司美格鲁肽后持续呕吐，剂量怎么调？'],
    gonad: ['多囊卵巢综合征想怀孕，促排卵首选什么药？', '男性晨起总睾酮 6.5 nmol/L，下一步查什么？'],
  },
  fallbackQuestions: [
    '血糖 26、pH 7.18、血酮 5.2，胰岛素和补液怎么开？',
    '甲亢发热 39.5℃、心率 150，危象怎么用药？',
    '血压低、Na 122、K 5.8，怀疑肾上腺危象先给什么？',
    '血钙 3.4 mmol/L 伴嗜睡，先补液还是先用双膦酸盐？',
  ],
  cases: [
    {
      label: '是不是 DKA',
      text: '男 24 岁，1 型糖尿病，呕吐 1 天，HR 116，BP 104/66，体重 60 kg，血糖 26 mmol/L，pH 7.18，HCO₃⁻ 9 mmol/L，Na 132 mmol/L，K 5.4 mmol/L，尿酮阳性。是 DKA 还是 HHS，补液和胰岛素怎么开？',
    },
    {
      label: '糖化选药',
      text: '女 63 岁，2 型糖尿病 8 年，正在服二甲双胍，HR 76，BP 138/82，体重 78 kg，HbA1c 8.4%，肌酐 118 µmol/L，尿白蛋白升高，有心梗史。下一步加什么药？',
    },
    {
      label: '低血糖',
      text: '男 79 岁，长期服格列美脲，今晨出汗、嗜睡 1 小时，HR 104，BP 136/74，血糖 2.3 mmol/L，肌酐 160 µmol/L，能唤醒但吞咽不佳。先怎么处理，要观察多久？',
    },
  ],
  placeholder: '如：血糖 26 mmol/L，pH 7.18，HCO3 9，K 5.4，尿酮阳性。胰岛素怎么开？',
  equipmentPlaceholder: '如：病房有胰岛素泵；糖化目标按门诊随访',
};
