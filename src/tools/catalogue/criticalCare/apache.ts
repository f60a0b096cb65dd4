/*
 * Turns one set of bedside and laboratory values into an APACHE II total, a risk level and an
 * approximate hospital mortality. `compute` reads the inputs, refuses incomplete ones, then adds
 * three parts: physiology, age and chronic health. Points come from rows of lower bound, upper
 * bound and points, where `rng` counts the lower bound as inside the row and the upper bound as
 * outside. The rows of a table must therefore join without a gap or overlap. The keys of
 * `PHYSIOLOGY` must equal the input keys, because `compute` reads the answers through them.
 */
import { GUIDELINE_TOOL, number, select, yesNo } from '#/tools/kit/fields';
import { UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { allNumbers, isYes, num, pointsOf } from '#/tools/kit/read';
import { bandOf, line, rng } from '#/tools/kit/result';
import { denoise } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** The points of each measurement, by input key. Measurements that need a calculation first are not in this table. */
const PHYSIOLOGY = {
  temp: [
    [-Infinity, 30, 4],
    [30, 32, 3],
    [32, 34, 2],
    [34, 36, 1],
    [36, 38.5, 0],
    [38.5, 39, 1],
    [39, 41, 3],
    [41, Infinity, 4],
  ],
  map: [
    [-Infinity, 50, 4],
    [50, 70, 2],
    [70, 110, 0],
    [110, 130, 2],
    [130, 160, 3],
    [160, Infinity, 4],
  ],
  hr: [
    [-Infinity, 40, 4],
    [40, 55, 3],
    [55, 70, 2],
    [70, 110, 0],
    [110, 140, 2],
    [140, 180, 3],
    [180, Infinity, 4],
  ],
  rr: [
    [-Infinity, 6, 4],
    [6, 10, 2],
    [10, 12, 1],
    [12, 25, 0],
    [25, 35, 1],
    [35, 50, 3],
    [50, Infinity, 4],
  ],
  ph: [
    [-Infinity, 7.15, 4],
    [7.15, 7.25, 3],
    [7.25, 7.33, 2],
    [7.33, 7.5, 0],
    [7.5, 7.6, 1],
    [7.6, 7.7, 3],
    [7.7, Infinity, 4],
  ],
  na: [
    [-Infinity, 111, 4],
    [111, 120, 3],
    [120, 130, 2],
    [130, 150, 0],
    [150, 155, 1],
    [155, 160, 2],
    [160, 180, 3],
    [180, Infinity, 4],
  ],
  k: [
    [-Infinity, 2.5, 4],
    [2.5, 3, 2],
    [3, 3.5, 1],
    [3.5, 5.5, 0],
    [5.5, 6, 1],
    [6, 7, 3],
    [7, Infinity, 4],
  ],
  hct: [
    [-Infinity, 20, 4],
    [20, 30, 2],
    [30, 46, 0],
    [46, 50, 1],
    [50, 60, 2],
    [60, Infinity, 4],
  ],
  wbc: [
    [-Infinity, 1, 4],
    [1, 3, 2],
    [3, 15, 0],
    [15, 20, 1],
    [20, 40, 2],
    [40, Infinity, 4],
  ],
} as const;

/**
 * Used in place of `PAO2_POINTS` when `fio2` is `hi`. Here a higher number is worse, while in the
 * PaO₂ table a lower one is, so the two must not be swapped: 350 gives 3 points here and 0 there.
 */
const GRADIENT_POINTS = [
  [-Infinity, 200, 0],
  [200, 350, 2],
  [350, 500, 3],
  [500, Infinity, 4],
] as const;

/**
 * The odd bound 70.0001 keeps exactly 70 in the 1-point row, since an upper bound is outside its
 * row. So 70 gives 1 point and 71 gives 0.
 */
const PAO2_POINTS = [
  [-Infinity, 55, 4],
  [55, 61, 3],
  [61, 70.0001, 1],
  [70.0001, Infinity, 0],
] as const;

/** Points for a creatinine in mg/dL. */
const CREATININE_POINTS = [
  [-Infinity, 0.6, 2],
  [0.6, 1.5, 0],
  [1.5, 2, 2],
  [2, 3.5, 3],
  [3.5, Infinity, 4],
] as const;

const AGE_POINTS = [
  [-Infinity, 45, 0],
  [45, 55, 2],
  [55, 65, 3],
  [65, 75, 5],
  [75, Infinity, 6],
] as const;

/**
 * `above` leaves its own number out and `from` includes it. A total of 34 is thus still ~75%, and
 * 35 is the first whole total with ~85%. The last row catches whatever is left.
 */
const MORTALITY = [
  { above: 34, level: 'high', text: '~85%' },
  { from: 30, level: 'high', text: '~75%' },
  { from: 25, level: 'high', text: '~55%' },
  { from: 20, level: 'high', text: '~40%' },
  { from: 15, level: 'warn', text: '~25%' },
  { from: 10, level: 'warn', text: '~15%' },
  { from: 5, level: 'info', text: '~8%' },
  { from: -Infinity, level: 'ok', text: '~4%' },
] as const;

/**
 * Kept as a constant because `compute` also needs it, to turn the chosen answer into points.
 */
const CHRONIC_HEALTH = select('chronic', '慢性健康（脏器衰竭/免疫抑制）', [
  ['0', '无'],
  ['5', '有·非手术或急诊术后(+5)'],
  ['2', '有·择期术后(+2)'],
]);

const apache2: ClinicalTool = {
  key: 'apache2',
  name: 'APACHE II 危重病评分',
  short: 'APACHE II',
  icon: '🏥',
  ...GUIDELINE_TOOL,
  desc: 'ICU 危重患者疾病严重度与院内死亡风险评估。急性生理评分（12 项取 24h 内最差值）+ 年龄分 + 慢性健康分，0–71。',
  inputs: [
    number('temp', '体温（核心）', { unit: '℃', param: 'temp', placeholder: '如 37' }),
    number('map', '平均动脉压 MAP', { unit: 'mmHg', param: 'map', placeholder: '如 90' }),
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 90' }),
    number('rr', '呼吸频率', { unit: '次/分', param: 'rr', placeholder: '如 18' }),
    select('fio2', 'FiO₂', [
      ['lo', '<0.5（填 PaO₂）'],
      ['hi', '≥0.5（填 A-aDO₂）'],
    ]),
    number('oxy', '氧合：PaO₂ 或 A-aDO₂', { unit: 'mmHg', placeholder: 'PaO₂如80 / A-aDO₂如100' }),
    number('ph', '动脉 pH', { param: 'ph', placeholder: '如 7.40' }),
    number('na', '血钠', { unit: 'mmol/L', param: 'na', placeholder: '如 140' }),
    number('k', '血钾', { unit: 'mmol/L', param: 'k', placeholder: '如 4.0' }),
    number('scr', '血肌酐 Scr', { unit: 'μmol/L', param: 'cr', placeholder: '如 80' }),
    yesNo('arf', '急性肾衰（肌酐分双倍）'),
    number('hct', '红细胞压积 Hct', { unit: '%', param: 'hct', placeholder: '如 40' }),
    number('wbc', '白细胞', { unit: '×10⁹/L', param: 'wbc', placeholder: '如 10' }),
    number('gcs', 'GCS', { param: 'gcs', placeholder: '3–15' }),
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 60' }),
    CHRONIC_HEALTH,
  ],
  compute(v) {
    // Each value stays paired with its own rows, so the check for missing numbers and the sum
    // below both work from this one list.
    const measured = Object.entries(PHYSIOLOGY).map(([key, rows]) => ({ value: num(v[key]), rows }));
    const oxygenation = num(v.oxy);
    const creatinine = num(v.scr);
    const gcs = num(v.gcs);
    const age = num(v.age);
    // This check runs before the one for `fio2`, so a nearly empty form asks for the numbers
    // first.
    if (!allNumbers(oxygenation, creatinine, gcs, age, ...measured.map(({ value }) => value)))
      return { error: '请完整填写所有生理与年龄项' };
    // Without this stop, an unanswered `fio2` would count as `lo` below, and the oxygen value
    // would be scored as a PaO₂.
    if (!v.fio2) return { error: '请选择 FiO₂ 档' };

    // Creatinine is entered in μmol/L but its table is in mg/dL, hence the division. Only the
    // creatinine points are doubled for acute renal failure: 400 μmol/L gives 4, then 8. GCS adds
    // its distance from 15, so 3 gives 12, and `Math.max` stops an entry of 16 from lowering the
    // sum. Table points are whole numbers, so a fraction can come only from a decimal GCS.
    const physiology = denoise(
      measured.reduce((sum, { value, rows }) => sum + rng(value, rows), 0) +
        rng(oxygenation, v.fio2 === 'hi' ? GRADIENT_POINTS : PAO2_POINTS) +
        rng(creatinine / UMOL_PER_MGDL, CREATININE_POINTS) * (isYes(v.arf) ? 2 : 1) +
        Math.max(0, 15 - gcs),
    );
    const agePoints = rng(age, AGE_POINTS);
    const chronicPoints = pointsOf(CHRONIC_HEALTH, v);
    const total = denoise(physiology + agePoints + chronicPoints);
    const { level, text } = bandOf(total, MORTALITY);

    return {
      primary: { label: 'APACHE II', value: total, unit: '分' },
      level,
      lines: [
        line('急性生理分(APS)', physiology),
        line('年龄分', agePoints),
        line('慢性健康分', chronicPoints),
        line('院内死亡(约)', text),
      ],
      interpret:
        '总分 = 急性生理分(APS) + 年龄分 + 慢性健康分（0–71）。各分段院内死亡率：0–4 约 4%、5–9 约 8%、10–14 约 15%、15–19 约 25%、20–24 约 40%、25–29 约 55%、30–34 约 75%、>34 约 85%。各项取 24 h 内最差值；死亡率为群体估计，需结合诊断与个体情况。',
    };
  },
  note: '供执业医师参考；为群体风险估计，不预测个体结局。',
};

export const APACHE: readonly ClinicalTool[] = [apache2];
