/*
 * Checks the headline, the level and the extracolonic line, above all how E4 affects the level,
 * and that the colonic category is required.
 */
import { testing } from '#/tools/kit/testing';
import { CT_COLONOGRAPHY } from './ctColonography';

const { cases } = testing(CT_COLONOGRAPHY);

cases('c_rads', [
  ['colonic=C3', '结肠镜', 'high', /结肠 C3：.*\n说明/],
  ['colonic=C2 extracolonic=E12', 'CTC 监测/结肠镜', 'warn', '结肠外 E1/E2：'],
  ['colonic=C1 extracolonic=E4', '常规筛查', 'warn', '结肠外 E4：可能临床重要；处理：沟通'],
  ['colonic=C3 extracolonic=E4', '结肠镜', 'high'],
  ['extracolonic=E4', { error: '请选择结肠分类' }],
]);
