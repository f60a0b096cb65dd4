/*
 * Describes the nephrology role as data, with department choices and focus areas that each carry a
 * sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'endo', the id of the endocrine decision trees. Transplantation is 'transplant' in
 * deptsOpt but 'tx' in subs, while 'dialysis' is the same key in both, so one list's keys cannot
 * index the other.
 */
export const nephro: RoleSpec = {
  id: 'nephro',
  name: '肾内科',
  group: '内科',
  depts: '肾脏内科 · 血液净化中心',
  audience: '肾内科医生',
  icon: 'water-outline',
  tagline: '急性肾损伤、慢性肾病、肾小球病、电解质酸碱、透析与移植，带着肌酐和尿检问分期',
  host: 'endo',
  bedside: false,
  deptsOpt: [
    ['nephro', '肾脏内科'],
    ['dialysis', '血液净化中心'],
    ['transplant', '肾移植'],
  ],
  subs: [
    ['aki', '急性肾损伤', '48 小时内肌酐升高 30 µmol/L，算 KDIGO 几期 AKI？'],
    ['ckd', '慢性肾脏病', 'eGFR 38、UACR 420 mg/g，CKD 怎么分级和用药？'],
    ['gn', '肾小球疾病', '膜性肾病抗 PLA2R 抗体阳性，什么时候上免疫抑制？'],
    ['tin', '遗传性与小管间质肾病', '停用 PPI 后肌酐仍升，间质性肾炎要不要肾活检？'],
    ['lytes', '水电解质与酸碱', '血钠 112 mmol/L 伴抽搐，3% 盐水怎么给？'],
    ['dialysis', '血液净化与透析', '透析中血压降到 85/50，超滤和干体重怎么调？'],
    ['tx', '肾移植', '肾移植后 3 个月肌酐升高，他克莫司谷浓度怎么看？'],
    ['htn', '肾血管病与高血压', '双侧肾动脉狭窄能不能用 ACEI？怎么监测肌酐和血钾？'],
  ],
  placeholder: '例如：腹泻 3 天，肌酐 96 升到 245，K 5.9，尿量少，先处理什么？',
};
