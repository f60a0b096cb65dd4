/*
 * Estimates liver fibrosis from routine blood values with two indices, FIB-4 and APRI. Each tool
 * checks its inputs, forms the index with a single division, and passes it unrounded to its band
 * function, which returns level and reading as a pair. Rounding to two decimals happens only for
 * display.
 */
import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * Both borders belong to the middle band, so 1.45 and 3.25 are 'warn'. NaN would fail both
 * comparisons and come out as 'high', so callers must refuse unusable input first.
 */
function fib4Band(index: number): [level: ResultLevel, reading: string] {
  if (index < 1.45) return ['ok', '低（<1.45）：进展期纤维化可能性低'];
  if (index <= 3.25) return ['warn', '中间（1.45–3.25）：需进一步评估'];
  return ['high', '高（>3.25）：进展期纤维化可能'];
}

const fib4: ClinicalTool = {
  key: 'fib4',
  name: 'FIB-4 肝纤维化指数',
  short: 'FIB-4',
  icon: '🩺',
  group: '肝病评估',
  desc: '无创评估肝纤维化程度（年龄、AST、ALT、血小板）。',
  inputs: [
    number('age', '年龄', { unit: '岁' }),
    number('ast', 'AST', { unit: 'U/L' }),
    number('alt', 'ALT', { unit: 'U/L' }),
    number('plt', '血小板', { unit: '×10⁹/L' }),
  ],
  compute(v) {
    const age = num(v.age);
    const ast = num(v.ast);
    const alt = num(v.alt);
    const platelets = num(v.plt);
    if (!(age > 0 && ast > 0 && alt > 0 && platelets > 0)) return { error: '请填写年龄、AST、ALT、血小板' };

    // With age 58, AST 25, platelets 100 and ALT 100 this is 1450 / 1000, which equals the literal
    // 1.45 exactly and so lands in the middle band.
    const index = (age * ast) / (platelets * Math.sqrt(alt));
    const [level, reading] = fib4Band(index);

    // The displayed value can look like a border while the level says otherwise: 1.4475 shows as
    // 1.45 with level 'ok'.
    return {
      primary: { label: 'FIB-4', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', reading)],
      interpret:
        'FIB-4 = (年龄×AST)/(血小板×√ALT)。<1.45 阴性预测值高、可基本排除进展期纤维化；>3.25 提示进展期纤维化（F3–F4）可能。中间区需弹性成像或活检等进一步评估。年龄<35 或急性肝炎时表现可能不准。',
    };
  },
  note: '供执业医师参考；确诊需弹性成像/活检等。',
};

/**
 * Here too both borders count as intermediate: exactly 0.5 and exactly 1.5 are 'warn'.
 */
function apriBand(index: number): [level: ResultLevel, reading: string] {
  if (index < 0.5) return ['ok', '低（<0.5）：显著纤维化可能性低'];
  if (index <= 1.5) return ['warn', '中间（0.5–1.5）：需进一步评估'];
  return ['high', '高（>1.5）：进展期纤维化/肝硬化可能'];
}

const apri: ClinicalTool = {
  key: 'apri',
  name: 'APRI 肝纤维化评分',
  short: 'APRI',
  icon: '🧬',
  group: '肝病评估',
  desc: 'AST/血小板比值指数，无创筛查显著肝纤维化/肝硬化。',
  inputs: [
    number('ast', 'AST', { unit: 'U/L' }),
    number('uln', 'AST 正常上限', { unit: 'U/L', placeholder: '默认 40', optional: true }),
    number('plt', '血小板', { unit: '×10⁹/L' }),
  ],
  compute(v) {
    const ast = num(v.ast);
    const platelets = num(v.plt);
    // The limit is optional, so anything not above 0 falls back to 40 instead of causing an error.
    // This also keeps zero out of the divisor below.
    const upperLimit = num(v.uln) > 0 ? num(v.uln) : 40;
    if (!(ast > 0 && platelets > 0)) return { error: '请填写 AST 与血小板' };

    // One division, so that a ratio of exactly 0.5 or 1.5 stays exact.
    const index = (100 * ast) / (upperLimit * platelets);
    // Takes the unrounded index: AST 66.1 with platelets 110 gives 1.502, which is 'high' although
    // 1.5 is shown.
    const [level, reading] = apriBand(index);

    return {
      primary: { label: 'APRI', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', reading)],
      interpret:
        'APRI = (AST/AST正常上限)/血小板(×10⁹/L)×100。<0.5 可基本排除显著纤维化，>1.5 提示进展期纤维化或肝硬化（WHO 评估乙肝肝硬化常用 >2）。AST 正常上限按本院标准（默认 40）。',
    };
  },
  note: '供执业医师参考；阈值随病因/指南不同。',
};

export const LIVER_FIBROSIS: readonly ClinicalTool[] = [fib4, apri];
