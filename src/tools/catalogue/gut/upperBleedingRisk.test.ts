import { testing } from '#/tools/kit/testing';
import { UPPER_BLEEDING_RISK } from './upperBleedingRisk';

const { cases } = testing(UPPER_BLEEDING_RISK);

cases('aims65', [
  ['alb=1', 1, 'ok', '：约 1%'],
  ['alb=1 ams=1', 2, 'warn', '：约 3%'],
  ['*=1 alb=0 inr=0', 3, 'high', '：约 9%'],
  ['*=1', 5, 'high', '：约 25%'],
]);

cases('forrest', [
  ['type=iia', 'Ⅱa 裸露血管', 'high', '≈43%', '应行内镜止血'],
  ['type=iib', 'Ⅱb 附着血凝块', 'warn', '冲洗暴露基底'],
  ['type=iic', 'Ⅱc 色素斑', 'info', '无需内镜止血'],
]);
