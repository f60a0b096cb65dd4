/*
 * Estimates a 10-year coronary risk from point tables that differ by sex. Once all questions are
 * answered, diabetes ends the calculation early with a fixed message. Otherwise compute picks the
 * table for the sex, pointTotal adds the points, and the total is looked up in the risk list to
 * get a percentage, which sets the level. The option values of the questions double as keys of the
 * tables, so both must be changed together.
 */
import { items, NO_YES, numberedAnswers, select, sexField } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, isYes, lookUp, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * A key is the option value of a question, usually the lower end of its range. The first range has
 * no lower end and uses its upper one, so the next range needs a suffix: '160' means below 160 and
 * '160b' means 160–199.
 */
type Points = Readonly<Record<string, number>>;

type PointTables = {
  age: Points;
  /** The points for each range of cholesterol, in the age groups 20–39, 40–49, 50–59, 60–69 and 70–79. */
  cholesterol: Readonly<Record<string, readonly number[]>>;
  /**
   * One entry for each age group, in the same order as the cholesterol rows, because both are read
   * with the same index.
   */
  smoking: readonly number[];
  untreatedPressure: Points;
  /**
   * The same pressure scores at least as high here as in the untreated table. For a woman at
   * 130–139 it is 4 points instead of 2.
   */
  treatedPressure: Points;
  /** The lowest total for each 10-year risk, highest risk first. A total below all of them means a risk below 1 %. */
  risks: readonly (readonly [from: number, percent: number])[];
};

/**
 * For a man of 55 with cholesterol 240, HDL 40 and untreated pressure 140 who smokes, the points
 * are 8 + 4 + 1 + 1 + 3 = 17, which reaches the first risk entry, 30%.
 */
const MEN: PointTables = {
  age: { 20: -9, 35: -4, 40: 0, 45: 3, 50: 6, 55: 8, 60: 10, 65: 11, 70: 12, 75: 13 },
  cholesterol: {
    160: [0, 0, 0, 0, 0],
    '160b': [4, 3, 2, 1, 0],
    200: [7, 5, 3, 1, 0],
    240: [9, 6, 4, 2, 1],
    280: [11, 8, 5, 3, 1],
  },
  smoking: [8, 5, 3, 1, 1],
  untreatedPressure: { 120: 0, '120b': 0, 130: 1, 140: 1, 160: 2 },
  treatedPressure: { 120: 0, '120b': 1, 130: 2, 140: 2, 160: 3 },
  risks: [
    [17, 30],
    [16, 25],
    [15, 20],
    [14, 16],
    [13, 12],
    [12, 10],
    [11, 8],
    [10, 6],
    [9, 5],
    [8, 4],
    [7, 3],
    [5, 2],
    [0, 1],
  ],
};

/**
 * Totals cannot be compared between the sexes: 17 points mean 5% here and 30% for men.
 */
const WOMEN: PointTables = {
  age: { 20: -7, 35: -3, 40: 0, 45: 3, 50: 6, 55: 8, 60: 10, 65: 12, 70: 14, 75: 16 },
  cholesterol: {
    160: [0, 0, 0, 0, 0],
    '160b': [4, 3, 2, 1, 1],
    200: [8, 6, 4, 2, 1],
    240: [11, 8, 5, 3, 2],
    280: [13, 10, 7, 4, 2],
  },
  smoking: [9, 7, 4, 2, 1],
  untreatedPressure: { 120: 0, '120b': 1, 130: 2, 140: 3, 160: 4 },
  treatedPressure: { 120: 0, '120b': 3, 130: 4, 140: 5, 160: 6 },
  risks: [
    [25, 30],
    [24, 27],
    [23, 22],
    [22, 17],
    [21, 14],
    [20, 11],
    [19, 8],
    [18, 6],
    [17, 5],
    [16, 4],
    [15, 3],
    [13, 2],
    [9, 1],
  ],
};

/**
 * The only table shared by both sexes. High HDL lowers the total by one point.
 */
const HDL_POINTS: Points = { 60: -1, 50: 0, 40: 1, lt40: 2 };

/**
 * Adds the points for age, cholesterol, HDL, pressure and smoking. The total can be negative: a
 * man in the youngest band with the best values gets −9 + 0 − 1 + 0 + 0 = −10. It expects answered
 * questions, which compute checks first.
 */
function pointTotal(tables: PointTables, v: ToolValues): number {
  // The first age group, 20–39, covers two decades. Each further group covers one decade.
  const decadesSinceAge30 = Math.floor((num(v.age) - 30) / 10);
  // Age 20 gives −1 and is raised to 0, age 35 gives 0, age 40 gives 1 and age 75 gives 4, the
  // last index of the tables.
  const ageGroup = Math.max(decadesSinceAge30, 0);
  // The default of 0 in reduce replaces an undefined entry. An option value without a matching
  // table key can therefore drop out of the total without an error.
  return [
    lookUp(tables.age, v.age),
    lookUp(tables.cholesterol, v.tc)?.[ageGroup],
    lookUp(HDL_POINTS, v.hdl),
    lookUp(isYes(v.rx) ? tables.treatedPressure : tables.untreatedPressure, v.sbp),
    isYes(v.smoke) ? tables.smoking[ageGroup] : 0,
  ].reduce((sum: number, points = 0) => sum + points, 0);
}

/**
 * This list defines the form and also the check for completeness, so a question added here becomes
 * mandatory.
 */
const FRAMINGHAM_INPUTS = [
  sexField('Sex', [
    ['m', '男'],
    ['f', '女'],
  ]),
  select('age', 'Age band', [
    ['20', '20–34'],
    ['35', '35–39'],
    ['40', '40–44'],
    ['45', '45–49'],
    ['50', '50–54'],
    ['55', '55–59'],
    ['60', '60–64'],
    ['65', '65–69'],
    ['70', '70–74'],
    ['75', '75–79'],
  ]),
  select('tc', 'Total cholesterol (mg/dL)', [
    ['160', '< 160'],
    ['160b', '160–199'],
    ['200', '200–239'],
    ['240', '240–279'],
    ['280', '≥ 280'],
  ]),
  select('hdl', 'HDL-C (mg/dL)', [
    ['60', '≥ 60'],
    ['50', '50–59'],
    ['40', '40–49'],
    ['lt40', '< 40'],
  ]),
  select('sbp', 'SBP (mmHg)', [
    ['120', '< 120'],
    ['120b', '120–129'],
    ['130', '130–139'],
    ['140', '140–159'],
    ['160', '≥ 160'],
  ]),
  ...items(NO_YES, { rx: 'On antihypertensive treatment', smoke: 'Current smoker' }),
  select(
    'dm',
    'Diabetes mellitus',
    numberedAnswers(['否', 'Yes (ATP III CHD risk equivalent — interpret cautiously)']),
  ),
];

const framinghamCvd: ClinicalTool = {
  key: 'framingham_cvd',
  name: 'Framingham 硬终点 CHD 十年风险（ATP III 计分）',
  short: 'Framingham CHD',
  icon: '❤️',
  group: '心血管',
  desc: '按 ATP III 分性别计分表估计硬终点冠心病（心肌梗死或冠心病死亡）的 10 年风险；与 ASCVD 风险评估相比有其局限。',
  inputs: FRAMINGHAM_INPUTS,
  compute(v) {
    // This comes before the test for diabetes, so even that fixed message needs the whole form to
    // be answered.
    if (!allAnswered(FRAMINGHAM_INPUTS, v)) return { error: '请完成全部 Framingham ATP III 项目。' };
    // Diabetes counts as equivalent to coronary disease here, so no percentage is calculated that
    // might look reassuringly low.
    if (isYes(v.dm))
      return {
        primary: { label: 'Framingham hard CHD', value: 'Diabetes = CHD risk equivalent', unit: '' },
        level: 'warn',
        lines: [
          line(
            'ATP III note',
            'Diabetes managed as CHD risk equivalent; point score alone understates absolute risk framing',
          ),
          line('Prefer', 'Also consider ACC/AHA pooled-cohort ASCVD (includes stroke) for modern primary prevention'),
        ],
        interpret:
          'ATP III 将糖尿病视为冠心病等危症，不可单凭计分表得出的低估计值作判断。治疗阈值应依据现行 ASCVD 风险方程与血脂指南。',
      };

    // The values are the lower-case ones from sexField above. Anything but 'm' selects the table
    // for women, which is acceptable only because a blank answer was rejected earlier.
    const tables = v.sex === 'm' ? MEN : WOMEN;
    const total = pointTotal(tables, v);
    // find stops at the first threshold reached, so the highest risk must stay first in the list.
    // A man with 6 points skips the entry for 7 and gets 2% from the one for 5. A total below the
    // last threshold finds nothing and becomes 0.
    const percent = tables.risks.find(([from]) => total >= from)?.[1] ?? 0;
    // The level depends on the percentage and not on the points, so the same limits of 10% and 20%
    // serve both sexes.
    const { level, text } = bandOf(percent, [
      { from: 20, level: 'warn', text: 'Higher' },
      { from: 10, level: 'info', text: 'Intermediate' },
      { from: -Infinity, level: 'ok', text: 'Lower 10-y hard CHD risk band' },
    ]);

    // The table is open at both ends, so the number is not shown as exact there: 0 becomes "<1"
    // and 30 becomes "≥30".
    return {
      primary: {
        label: '10-y hard CHD',
        value: percent < 1 ? '<1' : percent >= 30 ? '≥30' : String(percent),
        unit: '%',
      },
      level,
      lines: [
        line('Point total', String(total)),
        line('Band', text),
        line('Endpoint', 'Hard CHD = MI or CHD death (not stroke/HF)'),
      ],
      interpret:
        'ATP III Framingham 硬终点冠心病计分表（NHLBI；Wilson）。与 ACC/AHA 汇总队列 ASCVD 方程相比：硬终点冠心病不含卒中；计分表来自年代较早、以白人为主的 Framingham 队列，用于其他族群可能估计不准。确定现行的他汀与降压治疗阈值宜用 ASCVD 计算器。详见 Framingham 心脏研究的文献。',
    };
  },
  note: `Wilson PW 等，Circulation 1998；ATP III Framingham 硬终点冠心病计分表（NHLBI）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const FRAMINGHAM: readonly ClinicalTool[] = [framinghamCvd];
