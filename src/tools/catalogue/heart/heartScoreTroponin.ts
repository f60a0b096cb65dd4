import { num } from '#/tools/kit/read';
import { lineIf } from '#/tools/kit/result';
import type { ResultLevel } from '#/tools/types';

/** HEART's points alone can call an infarction low risk: the HEART Pathway asks for a normal troponin too. */
export function withTroponin(level: ResultLevel, troponin: string | undefined) {
  const overruled = level === 'ok' && num(troponin) > 0;
  return {
    level: overruled ? 'warn' : level,
    lines: lineIf(
      overruled,
      '注意',
      '肌钙蛋白已升高：即使总分 ≤3 也不按低危处理，应复测肌钙蛋白与心电图，排查心肌梗死及其他心肌损伤',
    ),
  };
}
