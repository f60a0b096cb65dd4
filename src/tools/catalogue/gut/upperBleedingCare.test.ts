import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { testing } from '#/tools/kit/testing';
import { UPPER_BLEEDING_CARE } from './upperBleedingCare';

const { cases } = testing(UPPER_BLEEDING_CARE);

cases('ugib', [
  ['type=nvugib shock=1', '大剂量 PPI + 24h 内镜', 'high', '优先复苏', /静脉 PPI\n依据/],
  ['type=variceal shock=1 hb=60', NOTICE_THRESHOLDS_HIDDEN, 'high', /药物：疑诊即用血管活性药.*预防性抗生素/],
  ['type=unknown hb=50', NOTICE_THRESHOLDS_HIDDEN, 'warn', '急诊内镜明确病因'],
  ['type=variceal', NOTICE_THRESHOLDS_HIDDEN, 'warn', '静脉曲张特异：控制失败→TIPS'],
  ['shock=1', { error: '请选择出血类型' }],
]);
