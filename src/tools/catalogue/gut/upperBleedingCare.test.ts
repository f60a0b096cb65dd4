/*
 * Checks that the bleeding type selects the headline and rows, and that shock raises the level.
 */
import { testing } from '#/tools/kit/testing';
import { UPPER_BLEEDING_CARE } from './upperBleedingCare';

const { cases } = testing(UPPER_BLEEDING_CARE);

// The pattern in the first row also proves that no variceal row stands before the source line.
cases('ugib', [
  ['type=nvugib shock=1', '大剂量 PPI + 24h 内镜', 'high', '优先复苏', /静脉 PPI\n依据/],
  [
    'type=variceal shock=1 hb=60',
    '复苏 + 血管活性药 + 抗生素，尽早内镜',
    'high',
    /药物：疑诊即用血管活性药.*预防性抗生素/,
  ],
  ['type=unknown hb=50', '复苏，稳定后 24h 内急诊内镜', 'warn', '急诊内镜明确病因'],
  ['type=variceal', '复苏 + 血管活性药 + 抗生素，尽早内镜', 'warn', '静脉曲张特异：控制失败→TIPS'],
  ['shock=1', { error: '请选择出血类型' }],
]);
