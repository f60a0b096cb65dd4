import { bodyMassIndex } from '#/tools/kit/bodyMassIndex';
import { items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, countYes, isYes, leadingInteger, num, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const WEIGHT_LOSS = select('loss', '近 3–6 月非计划体重下降', numberedAnswers(['<5%', '5–10%', '>10%']));
const ACUTE_ILLNESS = select('acute', '急性病，且已经或预计 >5 天无法进食', [
  ['2', '是'],
  ['0', '否'],
]);

const must: ClinicalTool = {
  key: 'must',
  name: 'MUST 营养不良筛查',
  short: 'MUST',
  icon: '🥄',
  group: '营养与衰弱',
  desc: '通过 BMI、近期体重下降与急性疾病影响筛查成人营养不良风险。',
  ages: 'from14',
  inputs: [
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 60' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 165' }),
    WEIGHT_LOSS,
    ACUTE_ILLNESS,
  ],
  compute(v) {
    const history = [WEIGHT_LOSS, ACUTE_ILLNESS];
    const weight = num(v.wt);
    const height = num(v.ht);
    if (!(weight > 0 && height > 0) || !allAnswered(history, v)) return { error: '请完整填写各项' };

    const bmi = denoise(bodyMassIndex(weight, height));
    const bmiPoints = bmi > 20 ? 0 : bmi >= 18.5 ? 1 : 2;
    const score = bmiPoints + sumPoints(history, v);
    const { level, text } = bandOf(score, [
      { from: 2, level: 'high', text: '高风险' },
      { from: 1, level: 'warn', text: '中风险' },
      { from: -Infinity, level: 'ok', text: '低风险' },
    ]);

    return {
      primary: { label: 'MUST 评分', value: score, unit: '分' },
      level,
      lines: [line('BMI', `${round(bmi, 1)}（计 ${bmiPoints} 分）`), line('营养风险', text)],
      interpret:
        '0 低风险（常规复查）、1 中风险（观察、记录摄入）、≥2 高风险（营养科介入、制定营养支持计划）。BMI:>20=0、18.5–20=1、<18.5=2。住院与社区均适用。',
    };
  },
  note: '供执业医师参考；高风险建议营养专业介入。',
};

const nrs2002 = pointScore({
  key: 'nrs2002',
  name: 'NRS-2002 营养风险筛查',
  short: 'NRS-2002',
  icon: '🍲',
  group: '营养与衰弱',
  desc: 'ESPEN NRS-2002 住院营养风险（0–7）；≥3 为有风险。',
  ages: 'from14',
  inputs: [
    select(
      'nutr',
      '营养状态受损',
      scoredAnswers(
        '正常（0）',
        '轻：3 个月内体重下降 >5%，或近 1 周进食为需要量的 50–75%（1）',
        '中：2 个月内体重下降 >5%，或 BMI 18.5–20.5 伴一般情况差，或近 1 周进食 25–50%（2）',
        '重：1 个月内体重下降 >5%（3 个月 >15%），或 BMI <18.5 伴一般情况差，或近 1 周进食 <25%（3）',
      ),
    ),
    select(
      'sev',
      '疾病严重度（应激代谢）',
      scoredAnswers(
        '正常需要（0）',
        '轻：髋部骨折、慢性病伴急性并发症（肝硬化、COPD）、长期血液透析、糖尿病、肿瘤（1）',
        '中：腹部大手术、脑卒中、重症肺炎、血液系统恶性肿瘤（2）',
        '重：颅脑损伤、骨髓移植、APACHE >10 的 ICU 患者（3）',
      ),
    ),
    select('age70', '年龄 ≥70 岁', scoredAnswers('否（0）', '是（+1）')),
  ],
  missing: '请完成全部 NRS-2002 项目。',
  primary: 'NRS-2002',
  value: String,
  unit: '/7',
  bands: [
    {
      from: 3,
      level: 'high',
      text: '≥3 — nutritionally at risk',
      advice:
        'NRS-2002 ≥3 flags nutritional risk in hospital (impaired status + disease severity + 1 point for age ≥70). A score <3 is rescreened weekly during the stay.',
    },
    {
      from: -Infinity,
      level: 'ok',
      text: '<3 — not currently at risk by NRS-2002; rescreen weekly in hospital',
      advice:
        'Below the nutritional-risk threshold now. Repeat the screen after surgery, an ICU stay or a fall in intake. Use MUST or GLIM where a detailed diagnosis of malnutrition is needed.',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret: (_, { advice }) => `${advice} ≥3 为有营养风险（NRS-2002）。`,
  note: `NRS-2002 / ESPEN. ${ONLY_PHYSICIANS}`,
});

const NRI_BANDS: readonly Band[] = [
  { from: 100, level: 'ok', text: '>=100 — no malnutrition by NRI band' },
  { from: 97.5, level: 'warn', text: '97.5–99.9 — mild malnutrition risk' },
  { from: 83.5, level: 'warn', text: '83.5–97.4 — moderate malnutrition risk' },
  { from: -Infinity, level: 'high', text: '<83.5 — severe malnutrition risk band' },
];

const nri: ClinicalTool = {
  key: 'nri',
  name: '营养风险指数（NRI）',
  short: 'NRI',
  icon: '🥗',
  group: '营养',
  desc: 'NRI：白蛋白与当前/平时体重比评估营养不良风险。',
  inputs: [
    number('alb', '血清白蛋白', { unit: 'g/dL', placeholder: '如 3.5' }),
    number('cw', '当前体重', { unit: 'kg', placeholder: '如 60' }),
    number('uw', '平时体重', { unit: 'kg', placeholder: '如 70' }),
  ],
  compute(v) {
    const albumin = num(v.alb);
    const current = num(v.cw);
    const usual = num(v.uw);
    if (!(albumin > 0 && current > 0 && usual > 0)) return { error: '请输入白蛋白（g/dL）、当前体重与平时体重。' };
    const index = 1.519 * (albumin * 10) + 41.7 * (current / usual);
    const { level, text } = bandOf(index, NRI_BANDS);
    return {
      primary: { label: 'NRI', value: fixed(index, 1), unit: '' },
      level,
      lines: [line('Band', text), line('体重 ratio', fixed(current / usual, 3))],
      interpret: 'NRI = 1.519×albumin(g/L) + 41.7×(current/usual weight). Classic surgical nutrition risk index.',
    };
  },
  note: `N Engl J Med 1991。${ONLY_PHYSICIANS}`,
};

const pons: ClinicalTool = {
  key: 'pons',
  name: 'PONS（围手术期营养筛查）',
  short: 'PONS',
  icon: '🥗',
  category: '外科',
  desc: 'ASER/POQI 围手术期营养风险筛查（0–4）：低 BMI、体重下降、摄入不足、低白蛋白。',
  ages: 'from14',
  inputs: [
    select('age65', 'Age >65 years (BMI threshold)', numberedAnswers(['≤65 (BMI cut <18.5)', '>65 (BMI cut <20)'])),
    number('bmi', 'BMI', { unit: 'kg/m²', placeholder: 'e.g. 22' }),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      wl: 'Unintentional weight loss >10% in 6 months',
      intake: 'Eating <50% of normal diet in past week',
    }),
    select('alb', 'Serum albumin <3.0 g/dL', scoredAnswers('No / unknown (0)', 'Yes (+1)')),
  ],
  compute(v) {
    const bmi = num(v.bmi);
    if (!allNumbers(bmi, ...[v.age65, v.wl, v.intake, v.alb].map(leadingInteger)))
      return { error: 'Enter age band, BMI, weight-loss, intake, and albumin flags.' };
    if (!(bmi > 5 && bmi < 100)) return { error: 'Enter a plausible BMI.' };

    const bmiLimit = isYes(v.age65) ? 20 : 18.5;
    const isThin = bmi < bmiLimit;
    const total = Number(isThin) + countYes(v.wl, v.intake, v.alb);
    const { level, text } = bandOf(total, [
      { from: 1, level: 'high', text: '≥1 — nutrition risk; refer for assessment / optimization' },
      { from: -Infinity, level: 'ok', text: '0 — screen negative; continue standard perioperative nutrition' },
    ]);
    return {
      primary: { label: 'PONS', value: String(total), unit: '/4' },
      level,
      lines: [line('BMI points', isThin ? `1 (BMI <${bmiLimit})` : '0'), line('Cue', text)],
      interpret:
        'One point each for a BMI below the age-specific cut (<18.5 at 65 or younger, <20 above 65), unintentional loss of >10% of weight in 6 months, intake <50% of usual for a week, and albumin <3.0 g/dL. Any score ≥1 flags perioperative nutrition risk and should start the dietitian or optimisation pathway. Albumin marks surgical risk rather than diagnosing malnutrition. The screen alone does not cancel a case.',
    };
  },
  note: `PONS perioperative nutrition screen (ASER/POQI). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const MALNUTRITION_SCREENING: readonly ClinicalTool[] = [must, nrs2002, nri, pons];
