/*
 * Runs the hepatitis B and C tools on short answer strings such as `dna=1 alt=1`. Each row then
 * gives the expected verdict and level, and any further texts are fragments of the result.
 */
import { testing } from '#/tools/kit/testing';
import { VIRAL_HEPATITIS } from './viralHepatitis';

const { cases } = testing(VIRAL_HEPATITIS);

cases('hbv_antiviral', [
  ['cirrhosis=1 dna=0', '建议抗病毒治疗', 'warn', '恩替卡韦'],
  ['alt=1 age30=1', '一般不需，但化疗或免疫抑制前须预防', 'info'],
  ['dna=1 alt=1', '建议抗病毒治疗', 'warn', 'ALT 持续>ULN', '肾病者不用 TDF'],
  ['dna=1 age30=1 extra=1', '建议抗病毒治疗', 'warn', '但符合：年龄>30岁、HBV 相关肝外表现'],
  ['dna=1', '暂不强制，但化疗或免疫抑制前须预防', 'info'],
]);

// The last row shows that a missing cirrhosis answer is an error even in pregnancy.
cases('hcv_treatment', [
  ['cirrhosis=decomp pregnant=1', '妊娠期暂缓 DAA', 'info'],
  ['cirrhosis=decomp', 'SOF/VEL + RBV 12 周', 'warn', '方案：禁用蛋白酶抑制剂', '评估肝移植'],
  ['cirrhosis=comp', '泛基因型 DAA', 'info', '食管胃静脉曲张'],
  ['cirrhosis=none', '泛基因型 DAA', 'info', '治愈后仍需随访'],
  ['pregnant=1', { error: '请选择肝硬化状态' }],
]);
