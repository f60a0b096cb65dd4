import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const findrisc = pointScore({
  key: 'findrisc',
  name: 'FINDRISC 糖尿病风险（10年）',
  short: 'FINDRISC',
  icon: '🍬',
  group: '内分泌与代谢',
  desc: '以 8 项无需化验的指标估计 10 年内发生 2 型糖尿病的风险（0–26 分）。',
  inputs: [
    select('age', '年龄', scoredAnswers(['0', '<45 岁'], '45–54(+2)', '55–64(+3)', '>64(+4)')),
    select('bmi', 'BMI', scoredAnswers(['0', '<25'], '25–30(+1)', '>30(+3)')),
    select('waist', '腰围', scoredAnswers(['0', '男<94 / 女<80 cm'], '男94–102 / 女80–88(+3)', '男>102 / 女>88(+4)')),
    select('activity', '每日 ≥30 min 体力活动', scoredAnswers(['0', '是'], '否(+2)')),
    select('veg', '每日吃蔬菜/水果/浆果', numberedAnswers(['每天', '非每天(+1)'])),
    select('bp_med', '曾服降压药', scoredAnswers(['0', '无'], '有(+2)')),
    select('glucose', '曾查出血糖偏高(体检/患病/孕期)', scoredAnswers(['0', '无'], '有(+5)')),
    select(
      'family',
      '糖尿病家族史',
      scoredAnswers(['0', '无'], '二级亲属(祖父母/姑姨叔舅/表堂)(+3)', '一级亲属(父母/兄弟姐妹/子女)(+5)'),
    ),
  ],
  primary: 'FINDRISC',
  value: String,
  unit: (_, { text, risk }) => `/26 · ${text}（10年T2DM ${risk}）`,
  bands: [
    { from: 21, level: 'high', text: '极高风险', risk: '约 50%' },
    { from: 15, level: 'high', text: '高风险', risk: '约 33%' },
    { from: 12, level: 'warn', text: '中等', risk: '约 17%' },
    { from: 7, level: 'ok', text: '略升高', risk: '约 4%' },
    { from: 0, level: 'ok', text: '低风险', risk: '约 1%' },
  ],
  lines: score => [
    line('分层', '<7 低(~1%)、7–11 略升高(~4%)、12–14 中(~17%)、15–20 高(~33%)、21–26 极高(~50%)。'),
    line(
      '处置',
      score >= 12
        ? '≥12 分为中等及以上风险：查空腹血糖/HbA1c 或行 OGTT 确认，并强化生活方式干预。'
        : '<12 分为低风险或略升高：保持健康生活方式，定期复评。',
    ),
    line('提示', '为无需抽血的初筛，不是诊断；高分者须查血糖确认。亚洲人群的腰围切点可适当下调。'),
    line('依据', 'FINDRISC（Lindström & Tuomilehto 2003）'),
  ],
  interpret: `FINDRISC 以 8 项非化验指标估计 2 型糖尿病的 10 年风险，适用于社区与门诊筛查；≥12 分应查血糖确认并干预。初筛不是诊断。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 FINDRISC（2003）；为无需化验的初筛，≥12 分须查血糖确认。${FOR_PHYSICIANS}`,
});

const ausdrisk = pointScore({
  key: 'ausdrisk',
  name: 'AUSDRISK（2 型糖尿病风险）',
  short: 'AUSDRISK',
  icon: '🍬',
  category: '内分泌',
  desc: '澳大利亚成人无已知糖尿病者的 5 年 2 型糖尿病风险问卷。',
  inputs: [
    select('age', 'Age', scoredAnswers('<35 (0)', '35–44 (+2)', '45–54 (+4)', '55–64 (+6)', '≥65 (+8)')),
    select('sex', 'Sex', scoredAnswers('Female (0)', 'Male (+3)')),
    select(
      'eth',
      'Ethnicity / birthplace risk',
      scoredAnswers(
        'Neither category (0)',
        'ATSI / Pacific / Māori OR Asia / Middle East / N. Africa / S. Europe (+2)',
      ),
    ),
    select('hgl', 'History of high blood glucose / gestational diabetes', scoredAnswers('No (0)', 'Yes (+6)')),
    ...items(scoredAnswers('No (0)', 'Yes (+2)'), {
      htn: 'Taking medication for hypertension',
      smoke: 'Currently smokes',
    }),
    select('fruit', 'Eats vegetables or fruit every day', scoredAnswers('No (+1)', 'Yes (0)')),
    select('pa', 'Physical activity ≥2.5 h/week', scoredAnswers('No (+2)', 'Yes (0)')),
    select(
      'waist',
      'Waist circumference',
      scoredAnswers(
        ['0a', '亚裔 男 <90 / 女 <80 cm（0）'],
        ['4a', '亚裔 男 90–100 / 女 80–90（+4）'],
        ['7a', '亚裔 男 >100 / 女 >90（+7）'],
        '非亚裔 男 <102 / 女 <88 cm（0）',
        '非亚裔 男 102–109 / 女 88–99（+4）',
        '非亚裔 男 ≥110 / 女 ≥100（+7）',
      ),
    ),
    select('fh', 'Parent or sibling with diabetes', scoredAnswers('No (0)', 'Yes (+3)')),
  ],
  missing: 'Answer all AUSDRISK items.',
  primary: 'AUSDRISK',
  value: String,
  unit: 'pts',
  bands: [
    { from: 12, level: 'high', text: '≥12 — high; consider fasting glucose/HbA1c' },
    { from: 6, level: 'warn', text: '6–11 — intermediate; lifestyle counseling' },
    { from: -Infinity, level: 'ok', text: '≤5 — low 5-year risk' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'The items are age, sex, ethnicity or birthplace, earlier high blood glucose, antihypertensive drugs, smoking, fruit and vegetables, physical activity, waist and family history: ≤5 low, 6–11 intermediate, ≥12 high 5-year risk of diabetes. A screening aid, not a diagnosis of diabetes.',
  note: `AUSDRISK type 2 diabetes risk tool. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const DIABETES_RISK: readonly ClinicalTool[] = [findrisc, ausdrisk];
