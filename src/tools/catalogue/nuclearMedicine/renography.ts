/*
 * Turns typed kidney counts and drainage times into the results of three renal calculators. In
 * each, a compute function reads the text fields as numbers, returns an error object if they
 * cannot be used, and otherwise returns a main value, a level, extra lines and an interpretation.
 * A tool object joins that function to its input fields by key, so a key such as `earlyL` must be
 * the same in both places. The functions share no state, and the array at the end is what other
 * modules import.
 */
import { number, select } from '#/tools/kit/fields';
import { NOT_NUCLEAR_MEDICINE_RULES } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';

function computeNmRenalSplit(v: ToolValues): CalcResult {
  const leftCounts = num(v.leftCounts);
  const rightCounts = num(v.rightCounts);
  // A comparison with NaN is false, so the negated form refuses an unreadable count as well as a
  // negative one. Zero passes, because one kidney may give no counts while the other does.
  if (!(leftCounts >= 0)) return { error: '请填写左肾计数' };
  if (!(rightCounts >= 0)) return { error: '请填写右肾计数' };
  // Two zeros would turn the shares below into 0 / 0, which is NaN.
  if (leftCounts + rightCounts === 0) return { error: '左右计数之和须 > 0' };

  const percentOfBoth = (counts: number) => denoise((counts / (leftCounts + rightCounts)) * 100);
  // This comes from the raw counts, not from the rounded shares: 120000 and 100000 give 20000 /
  // 220000, or 9.1 %. The limit below is inclusive, so 4 and 6 counts, which differ by 20 %,
  // already give `warn`.
  const difference = percentOfBoth(Math.abs(leftCounts - rightCounts));

  return {
    primary: {
      label: 'L% / R%',
      value: `${round(percentOfBoth(leftCounts), 1)} / ${round(percentOfBoth(rightCounts), 1)}`,
      unit: '%',
    },
    level: difference >= 20 ? 'warn' : 'ok',
    lines: [line('|Δ|', `${round(difference, 1)} %`), line('L counts', leftCounts), line('R counts', rightCounts)],
    interpret: 'L%=L/(L+R)×100。未做本底/深度校正；绝对清除率需本院软件。',
  };
}

const nmRenalSplit: ClinicalTool = {
  key: 'nm_renal_split',
  name: '分肾功能（左右 ROI 计数比）',
  short: '分肾比',
  icon: '🩺',
  group: '核医学',
  desc: '由左、右肾 ROI 计数计算分肾功能 L% / R%。',
  inputs: [
    number('leftCounts', '左肾计数', { placeholder: '120000' }),
    number('rightCounts', '右肾计数', { placeholder: '100000' }),
  ],
  compute: computeNmRenalSplit,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

/** Returns the radioactive counts that are left, in per cent, or NaN if a count is missing or impossible. */
const residualPercent = (early: number, late: number) =>
  early > 0 && late >= 0 ? denoise((late / early) * 100) : Number.NaN;

function computeNmRenalRelative(v: ToolValues): CalcResult {
  const hasBothSides = v.mode === 'bi';
  const earlyLeft = num(v.earlyL);
  const earlyRight = num(v.earlyR);
  const leftPercent = residualPercent(earlyLeft, num(v.lateL));
  // In the one-sided mode the right side counts as 0. That is a number, so it passes `allNumbers`,
  // and it is below the 50 % limit, so the level depends on the left side alone.
  const rightPercent = hasBothSides ? residualPercent(earlyRight, num(v.lateR)) : 0;
  // `residualPercent` reports bad input as NaN, so this one check also covers an early count of 0,
  // which could not be divided by.
  if (!allNumbers(leftPercent, rightPercent)) return { error: '请填写有效的早期与晚期计数' };
  // The split uses the early counts: 10000 and 9000 give 52.6 / 47.4. Its text is built even in
  // the one-sided mode, where `earlyRight` may be NaN, but `lineIf` then leaves the line out.
  const percentOfBoth = (counts: number) => round((counts / (earlyLeft + earlyRight)) * 100, 1);

  // One side above 50 % is enough for `warn`, while exactly 50 % is still `ok`.
  return {
    primary: { label: 'residual %', value: round(leftPercent, 1), unit: '%' },
    level: leftPercent > 50 || rightPercent > 50 ? 'warn' : 'ok',
    lines: [
      line('residual L/total', `${round(leftPercent, 1)} %`),
      ...lineIf(hasBothSides, 'residual R', `${round(rightPercent, 1)} %`),
      ...lineIf(hasBothSides, 'early split L/R', `${percentOfBoth(earlyLeft)} / ${percentOfBoth(earlyRight)} %`),
      line('note', 'absolute clearance → institutional software'),
    ],
    interpret: '相对残留率反映滞留趋势，不能替代绝对 GFR/ERPF 测定；绝对定量请用本院工作站。',
  };
}

const nmRenalRelative: ClinicalTool = {
  key: 'nm_renal_relative',
  name: '肾图相对残留率（早/晚期计数）',
  short: '肾相对残留',
  icon: '📉',
  group: '核医学',
  desc: '残留率 % = 晚期计数 / 早期计数 × 100；可选双侧，并给出早期分肾比。绝对清除率需用本院定量软件。',
  inputs: [
    select('mode', '模式', [
      ['uni', '单侧/合计'],
      ['bi', '双侧'],
    ]),
    number('earlyL', '早期左/合计计数', { placeholder: '10000' }),
    number('lateL', '晚期左/合计计数', { placeholder: '3000' }),
    number('earlyR', '早期右肾计数', { placeholder: '9000', optional: true }),
    number('lateR', '晚期右肾计数', { placeholder: '2500', optional: true }),
  ],
  compute: computeNmRenalRelative,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

function computeNmDiureticRenogram(v: ToolValues): CalcResult {
  const halfTime = num(v.tHalfMin);
  if (!(halfTime >= 0)) return { error: '请填写有效的 T½（分钟）' };
  // `above` excludes its limit and `from` includes it, so 20 min is still uncertain and 20.1 min
  // is `high`. The unrounded time is used, which keeps 9.99 min under the limit of 10. The check
  // for negative times lets the last band start at 0.
  const { level, text } = bandOf(halfTime, [
    { above: 20, level: 'high', text: '倾向梗阻型 (>20 min)' },
    { from: 10, level: 'warn', text: '不确定 (10–20 min)' },
    { from: 0, level: 'ok', text: '倾向通畅 (<10 min)' },
  ]);

  return {
    primary: { label: 'band', value: text, unit: '' },
    level,
    lines: [line('T½', `${round(halfTime, 1)} min`), line('bands', '<10 / 10–20 / >20 min')],
    interpret:
      '参照经典曲线分型与 SNMMI 的示教分带：<10 min 倾向通畅，10–20 min 不确定，>20 min 倾向梗阻型曲线。须结合图像、临床与本院标准。',
  };
}

const nmDiureticRenogram: ClinicalTool = {
  key: 'nm_diuretic_renogram',
  name: '利尿肾图 T½ 示教分带',
  short: '利尿肾图T½',
  icon: '⏱️',
  group: '核医学',
  desc: '注射呋塞米后引流半排时间的示教分带：约 <10 / 10–20 / >20 分钟。',
  inputs: [number('tHalfMin', '引流 T½', { unit: 'min', placeholder: '8' })],
  compute: computeNmDiureticRenogram,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

export const RENOGRAPHY: readonly ClinicalTool[] = [nmRenalSplit, nmRenalRelative, nmDiureticRenogram];
