/*
 * Estimates how many kcal a person needs in a day at rest, by three published equations, and
 * scales the result by an activity factor on request. Each `compute` reads its fields, applies the
 * coefficients for the chosen sex and refuses unusable input. The Harris–Benedict tool makes the
 * scaled total its main value, while the other two keep the resting value there and put the total
 * on a line of its own through `withActivity`. Sex is coded in capitals in the first tool and in
 * lower case in the others, and a comparison in the wrong case would silently pick the other sex's
 * coefficients.
 */
import { number, SEX, SEX_LOWER_CASE, select, sexField } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const harrisBenedict: ClinicalTool = {
  key: 'harris_benedict',
  name: 'Harris-Benedict 基础能量消耗',
  short: 'BEE/BMR',
  icon: '🔥',
  group: '营养与衰弱',
  desc: '按 1984 年修订的 Harris-Benedict 公式（Roza 与 Shizgal）估算基础能量消耗（BEE）；可选活动系数估算总能量。',
  inputs: [
    SEX,
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 70' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 170' }),
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 40' }),
    select(
      'act',
      '活动系数（选填）',
      [
        ['1', '仅 BEE（×1.0）'],
        ['1.2', '卧床/久坐 ×1.2'],
        ['1.375', '轻度活动 ×1.375'],
        ['1.55', '中度活动 ×1.55'],
        ['1.725', '重度活动 ×1.725'],
        ['1.9', '极重度 ×1.9'],
      ],
      { optional: true },
    ),
  ],
  compute(v) {
    const weight = num(v.wt);
    const height = num(v.ht);
    const age = num(v.age);
    // A sex other than `F`, even a missing one, takes the male coefficients here. That does no
    // harm, because the check that follows refuses a missing sex. A man of 70 kg, 170 cm and 40
    // years gets 88.4 + 937.8 + 815.8 − 227.1, or about 1615 kcal.
    const basal =
      v.sex === 'F'
        ? 447.593 + 9.247 * weight + 3.098 * height - 4.33 * age
        : 88.362 + 13.397 * weight + 4.799 * height - 5.677 * age;
    // The sum can drop below 0 although each field is positive, mainly when the height is typed in
    // metres: 1 kg, 1.7 and 90 years give about −401. The last condition turns such a result into
    // an error.
    if (!(v.sex && weight > 0 && height > 0 && age > 0 && basal > 0)) return { error: '请填写性别、体重、身高与年龄' };

    const factor = num(v.act);
    // A factor of 1 means that just the basal value is wanted, and a blank field gives the same
    // result because NaN > 1 is false. The label and the extra lines all follow this flag.
    const active = factor > 1;
    // The product is rounded once, at the end: 1368.19 × 1.2 is shown as 1642.
    const total = round(active ? basal * factor : basal);

    return {
      primary: { label: active ? '估算 TEE' : 'BEE', value: total, unit: 'kcal/日' },
      level: 'info',
      lines: [
        ...lineIf(active, '活动系数', `×${factor}`),
        ...lineIf(active, '估算 TEE', `${total} kcal/日`),
        line('BEE', `${round(basal)} kcal/日`),
      ],
      interpret:
        '1984 年修订式：男 BEE = 88.362 + 13.397×W + 4.799×H − 5.677×A；女 BEE = 447.593 + 9.247×W + 3.098×H − 4.330×A（W 为体重 kg，H 为身高 cm，A 为年龄岁）。乘活动系数只能粗估总能量。危重症、肥胖、水肿、截肢及甲状腺疾病时误差大，宜用间接测热法或 Penn State 等公式。不作为减重处方。',
    };
  },
  note: '供执业医师参考，不替代临床判断；不作体重管理处方。',
};

/** Returns the field for the activity factor. `atRest` is the label of its first answer, which has the factor 1. */
function activityFactor(atRest: string) {
  // The codes are the factors themselves, which `withActivity` reads back as numbers, so a new
  // choice needs its factor as its code.
  return select('af', '活动系数（可选 TEE）', [
    ['1', atRest],
    ['1.2', '久坐 ×1.2'],
    ['1.375', '轻度 ×1.375'],
    ['1.55', '中度 ×1.55'],
    ['1.725', '非常活动 ×1.725'],
  ]);
}

function withActivity(kcal: number, factorCode: string | undefined): string {
  // A blank or unusable factor counts as 1, so the line for the total then repeats the resting
  // value. The caller must pass the unrounded kcal, since rounding happens here after the
  // multiplication.
  const factor = num(factorCode);
  return `${fixed(kcal * (factor > 0 ? factor : 1), 0)} kcal/d`;
}

const mifflin: ClinicalTool = {
  key: 'mifflin',
  name: 'Mifflin–St Jeor 基础代谢 / REE',
  short: 'Mifflin',
  icon: '🔥',
  group: '营养',
  desc: '用体重、身高、年龄、性别估计静息能量消耗（Mifflin–St Jeor）。',
  inputs: [
    sexField('性别', [
      ['m', '男（+5）'],
      ['f', '女（−161）'],
    ]),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
    number('ht', '身高', { unit: 'cm', placeholder: 'e.g. 170' }),
    number('age', '年龄', { unit: 'y', param: 'age', placeholder: 'e.g. 45' }),
    activityFactor('仅 REE（×1）'),
  ],
  compute(v) {
    const weight = num(v.wt);
    const height = num(v.ht);
    const age = num(v.age);
    // The equations for the two sexes differ just in the constant at the end, so a woman gets 166
    // kcal less than a man with the same measurements: 1376.5 against 1542.5 at 70 kg, 170 cm and
    // 45 years.
    const resting = 10 * weight + 6.25 * height - 5 * age + (v.sex === 'm' ? 5 : -161);
    // A missing sex has taken the female constant above and is refused here. The last condition
    // catches sums that are not positive, such as 40 kg, 1.5 and 80 years, where the age term
    // cancels the weight term.
    if (!(v.sex && weight > 0 && height > 0 && age > 0 && resting > 0))
      return { error: '请输入性别、体重（kg）、身高（cm）与年龄。' };
    return {
      primary: { label: 'REE', value: fixed(resting, 0), unit: 'kcal/d' },
      level: 'info',
      lines: [
        line('TEE (if AF applied)', withActivity(resting, v.af)),
        line('Formula', '10·wt + 6.25·ht − 5·age + sex const'),
      ],
      interpret:
        'Mifflin–St Jeor estimates the resting energy expenditure of healthy adults and is often preferred over Harris–Benedict in outpatient nutrition planning. Critically ill patients need ICU-specific equations or indirect calorimetry. Activity multipliers give rough TEE estimates only.',
    };
  },
  note: `St Jeor equation. ${ONLY_PHYSICIANS}`,
};

/** For each sex: the kcal a day for each kg, and a constant that is added. */
const SCHOFIELD_AGES = [
  { code: '18', label: '18–29 岁', male: [15.057, 692.2], female: [14.818, 486.6] },
  { code: '30', label: '30–59 岁', male: [11.472, 873.1], female: [8.126, 845.6] },
  { code: '60', label: '≥60 岁', male: [11.711, 587.7], female: [9.082, 658.5] },
] as const;

const schofield: ClinicalTool = {
  key: 'schofield',
  name: 'Schofield 基础代谢 / REE',
  short: 'Schofield',
  icon: '🔥',
  group: '营养',
  desc: 'Schofield 按性别与年龄段的体重公式估计 BMR（kcal/日）。',
  inputs: [
    SEX_LOWER_CASE,
    select('ageb', '年龄段', SCHOFIELD_AGES),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
    activityFactor('仅 BMR（×1）'),
  ],
  compute(v) {
    const weight = num(v.wt);
    // The table that fills the age field is also searched here, so the choices and the
    // coefficients cannot drift apart. Without an answer `find` gives undefined, which the next
    // check turns into an error.
    const ages = SCHOFIELD_AGES.find(({ code }) => code === v.ageb);
    if (!(v.sex && ages && weight > 0)) return { error: '请输入性别、年龄段与体重（kg）。' };
    // Each pair holds the factor for a kg first and the constant second, and swapping them would
    // still compile.
    const [perKg, constant] = v.sex === 'm' ? ages.male : ages.female;
    // A man of 18–29 years and 70 kg gets 15.057 × 70 + 692.2, or 1746 kcal. The numbers in the
    // table are all positive, so a positive weight gives a positive result and no further check is
    // needed.
    const basal = perKg * weight + constant;
    return {
      primary: { label: 'BMR', value: fixed(basal, 0), unit: 'kcal/d' },
      level: 'info',
      lines: [line('TEE (if AF)', withActivity(basal, v.af))],
      interpret:
        'These are the 1985 Schofield weight-only adult equations by sex and age band, a planning adjunct beside Mifflin–St Jeor. Critically ill patients need ICU-specific equations or calorimetry. Activity multipliers give rough TEE estimates only.',
    };
  },
  note: `BMR equations. ${ONLY_PHYSICIANS}`,
};

export const ENERGY_EXPENDITURE: readonly ClinicalTool[] = [harrisBenedict, mifflin, schofield];
