import { number, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, inputPrompt, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { rating, sumOfRatings } from './ratings';

const isJointCount = (count: number) => count >= 0 && count <= 28;
const JOINT_COUNT_ERROR = '关节数应在 0–28';

const das28: ClinicalTool = {
  key: 'das28',
  name: 'DAS28 类风湿疾病活动度',
  short: 'DAS28',
  icon: '🦴',
  group: '风湿免疫',
  desc: '基于 28 关节计数与炎症指标评估类风湿关节炎疾病活动度。',
  inputs: [
    select('mode', '炎症指标', [
      ['esr', 'ESR (血沉)'],
      ['crp', 'CRP'],
    ]),
    number('tjc', '压痛关节数 (0–28)', { unit: '个', placeholder: '如 5' }),
    number('sjc', '肿胀关节数 (0–28)', { unit: '个', placeholder: '如 3' }),
    number('val', 'ESR(mm/h) 或 CRP(mg/L)', { placeholder: '如 30' }),
    number('gh', '患者总体健康 VAS (0–100)', { placeholder: '如 40' }),
  ],
  compute(v) {
    const tender = num(v.tjc);
    const swollen = num(v.sjc);
    const marker = num(v.val);
    const health = num(v.gh);
    if (!allNumbers(tender, swollen, marker, health) || !v.mode) return { error: '请完整填写各项' };
    if (!isJointCount(tender) || !isJointCount(swollen)) return { error: JOINT_COUNT_ERROR };
    if (marker <= 0) return { error: '炎症指标须>0' };

    const byEsr = v.mode === 'esr';
    const inflammation = byEsr ? 0.7 * Math.log(marker) : 0.36 * Math.log(marker + 1) + 0.96;
    const score = 0.56 * Math.sqrt(tender) + 0.28 * Math.sqrt(swollen) + inflammation + 0.014 * health;
    const { level, text } = bandOf(score, [
      { above: 5.1, level: 'high', text: '高疾病活动度' },
      { above: 3.2, level: 'warn', text: '中疾病活动度' },
      { from: 2.6, level: 'info', text: '低疾病活动度' },
      { from: -Infinity, level: 'ok', text: '临床缓解' },
    ]);

    return {
      primary: { label: byEsr ? 'DAS28-ESR' : 'DAS28-CRP', value: round(score, 2), unit: '' },
      level,
      lines: [line('疾病活动度', text)],
      interpret:
        '切点：<2.6 缓解、≤3.2 低、≤5.1 中、>5.1 高。DAS28-CRP 与 DAS28-ESR 数值不完全等同，随访建议固定使用同一种。VAS 为患者对总体健康的 0–100 评分。',
    };
  },
  note: '供执业医师参考；同一患者随访宜固定 ESR 或 CRP 版本。',
};

const cdai: ClinicalTool = {
  key: 'cdai',
  name: 'CDAI 类风湿临床疾病活动指数',
  short: 'CDAI',
  icon: '🦴',
  group: '风湿免疫',
  desc: '无需化验、即时可得的类风湿关节炎活动度指数。',
  inputs: [
    number('tjc', '压痛关节数 (0–28)', { unit: '个', placeholder: '如 5' }),
    number('sjc', '肿胀关节数 (0–28)', { unit: '个', placeholder: '如 3' }),
    number('pga', '患者总体评价 (0–10)', { unit: 'cm', placeholder: '如 4' }),
    number('phga', '医师总体评价 (0–10)', { unit: 'cm', placeholder: '如 3' }),
  ],
  compute(v) {
    const tender = num(v.tjc);
    const swollen = num(v.sjc);
    const score = denoise(tender + swollen + num(v.pga) + num(v.phga));
    if (Number.isNaN(score)) return { error: '请完整填写各项' };
    if (!isJointCount(tender) || !isJointCount(swollen)) return { error: JOINT_COUNT_ERROR };
    if (Number.isNaN(rating(v.pga, 10) + rating(v.phga, 10))) return { error: '总体评价应在 0–10' };

    const { level, text } = bandOf(score, [
      { above: 22, level: 'high', text: '高活动度' },
      { above: 10, level: 'warn', text: '中活动度' },
      { above: 2.8, level: 'info', text: '低活动度' },
      { from: -Infinity, level: 'ok', text: '临床缓解' },
    ]);

    return {
      primary: { label: 'CDAI', value: round(score, 1), unit: '' },
      level,
      lines: [line('疾病活动度', text)],
      interpret:
        'CDAI = 压痛关节数 + 肿胀关节数 + 患者总体(0–10) + 医师总体(0–10)。切点：≤2.8 缓解、≤10 低、≤22 中、>22 高。不含炎症指标，可即时评估，适合随访达标治疗。',
    };
  },
  note: '供执业医师参考；不含实验室指标，可与 DAS28 互补。',
};

const basdai: ClinicalTool = {
  key: 'basdai',
  name: 'BASDAI 强直性脊柱炎活动指数',
  short: 'BASDAI',
  icon: '🦴',
  group: '风湿免疫',
  desc: 'Bath 强直性脊柱炎疾病活动指数，6 项 0–10 评分综合为 0–10，≥4 提示活动期。',
  inputs: [
    number('q1', '①疲劳/乏力程度', { unit: '0–10', placeholder: '0–10' }),
    number('q2', '②颈/背/髋疼痛', { unit: '0–10', placeholder: '0–10' }),
    number('q3', '③外周关节疼痛/肿胀', { unit: '0–10', placeholder: '0–10' }),
    number('q4', '④触压不适（附着点炎）', { unit: '0–10', placeholder: '0–10' }),
    number('q5', '⑤晨僵严重程度', { unit: '0–10', placeholder: '0–10' }),
    number('q6', '⑥晨僵持续时间', { unit: '0–10', placeholder: '0(无)–10(≥2h)' }),
  ],
  compute(v) {
    const complaints = [num(v.q1), num(v.q2), num(v.q3), num(v.q4)];
    const stiffness = num(v.q5);
    const duration = num(v.q6);
    if (![...complaints, stiffness, duration].every(answer => answer >= 0 && answer <= 10))
      return { error: '请填写 6 项 0–10 的评分' };

    const score = denoise((complaints.reduce((sum, answer) => sum + answer) + (stiffness + duration) / 2) / 5);

    return {
      primary: { label: 'BASDAI', value: round(score, 1), unit: '/10' },
      level: score >= 4 ? 'warn' : 'ok',
      lines: [line('判读阈值', '≥4 活动')],
      interpret:
        'BASDAI = (Q1+Q2+Q3+Q4 + (Q5+Q6)/2) / 5。≥4 通常提示疾病活动、可能需要调整治疗（如启动/升级生物制剂前的评估）。晨僵时间项 0=无、10=≥2 小时。常与 ASDAS（含 CRP）联合评估。',
    };
  },
  note: '供执业医师参考；各项为患者自评（过去 1 周），结合 ASDAS/CRP 判断。',
};

const cdaiRa: ClinicalTool = {
  key: 'cdai_ra',
  name: 'CDAI 临床疾病活动指数（类风湿）',
  short: 'CDAI',
  icon: '🦴',
  group: '风湿免疫',
  desc: '无需化验的类风湿关节炎疾病活动度：压痛与肿胀关节数，加患者与医师的总体评估。',
  inputs: [
    number('tjc', '压痛关节数(28 关节)', { unit: '个', placeholder: '0–28' }),
    number('sjc', '肿胀关节数(28 关节)', { unit: '个', placeholder: '0–28' }),
    number('pga', '患者总体评估(0–10)', { unit: 'cm', placeholder: '0–10' }),
    number('ega', '医师总体评估(0–10)', { unit: 'cm', placeholder: '0–10' }),
  ],
  compute(v) {
    const tender = num(v.tjc);
    const swollen = num(v.sjc);
    const patient = num(v.pga);
    const physician = num(v.ega);
    const sum = denoise(tender + swollen + patient + physician);
    if (!(sum >= 0 && sum <= 76))
      return inputPrompt(
        '请输入压痛/肿胀关节数与患者、医师总体评估',
        'CDAI=压痛关节数(0–28)+肿胀关节数(0–28)+患者总体(0–10)+医师总体(0–10)，共 0–76。',
        '请输入 4 项后计算。',
      );

    const shown = round(sum, 1);
    const { level, text } = bandOf(sum, [
      { above: 22, level: 'high', text: '高疾病活动' },
      { above: 10, level: 'warn', text: '中疾病活动' },
      { above: 2.8, level: 'ok', text: '低疾病活动' },
      { from: 0, level: 'ok', text: '临床缓解' },
    ]);

    return {
      primary: { label: 'CDAI', value: String(shown), unit: `/76 · ${text}` },
      level,
      lines: [
        line('计算', `CDAI = 压痛 ${tender} + 肿胀 ${swollen} + 患者 ${patient} + 医师 ${physician} = ${shown}`),
        line('分层', '≤2.8 缓解 · ≤10 低 · ≤22 中 · >22 高疾病活动。'),
        line('特点', '不含急性期反应物（无需 ESR/CRP），床旁即可算出；达标治疗（T2T）常以 CDAI 低活动或缓解为目标。'),
        line('依据', 'CDAI（Aletaha 2005）'),
      ],
      interpret: `CDAI 是无需化验的类风湿关节炎疾病活动指数（0–76），用于 T2T 监测；≤2.8 为缓解，>22 为高活动。${NOTICE_DIRECTION_REFERENCE}`,
    };
  },
  note: `依据 CDAI（Aletaha 2005）；无需化验，用于达标治疗（T2T）监测，≤2.8 为缓解。${FOR_PHYSICIANS}`,
};

/** Warns that a high CRP may be in mg/L, as in reports of mainland China. The formula needs mg/dL. */
const crpInMgDl = (crp: number) => cautionLineIf(crp >= 10, `CRP 按 ${crp} mg/dL 计算；报告为 mg/L 者先 ÷ 10`);

const SDAI_BANDS: readonly Band[] = [
  { above: 26, level: 'high', text: 'High disease activity' },
  { above: 11, level: 'warn', text: 'Moderate disease activity' },
  { above: 3.3, level: 'ok', text: 'Low disease activity' },
  { from: -Infinity, level: 'ok', text: 'Remission' },
];

const sdai: ClinicalTool = {
  key: 'sdai',
  name: 'SDAI 简化疾病活动度指数（RA）',
  short: 'SDAI',
  icon: '🦴',
  group: '风湿免疫',
  desc: 'SDAI：28 关节计数 + 患者/医师总体 + CRP（mg/dL）评估类风湿活动度。',
  inputs: [
    number('tjc', '压痛关节数（0–28）'),
    number('sjc', '肿胀关节数（0–28）'),
    number('ptga', '患者总体评价（0–10）'),
    number('phga', '医师总体评价（0–10）'),
    number('crp', 'CRP（mg/dL）', { placeholder: 'mg/dL（mg/L ÷ 10）' }),
  ],
  compute(v) {
    if (isAnyMissing(v.tjc, v.sjc, v.ptga, v.phga, v.crp)) return { error: '请完成全部 SDAI 项目。' };
    const sum = sumOfRatings({ tjc: 28, sjc: 28, ptga: 10, phga: 10, crp: Infinity }, v);
    if (!allNumbers(sum)) return { error: '请输入有效 SDAI 数值（CRP 为 mg/dL）。' };
    const index = round(sum, 1);
    const { level, text } = bandOf(index, SDAI_BANDS);
    return {
      primary: { label: 'SDAI', value: String(index), unit: '' },
      level,
      lines: [
        ...crpInMgDl(num(v.crp)),
        line('Band', text),
        line('Cutoffs', '≤3.3 remission · ≤11 LDA · ≤26 MDA · >26 HDA'),
      ],
      interpret:
        'Enter CRP in mg/dL (mg/L ÷ 10). SDAI complements CDAI (without CRP) and DAS28. Treat-to-target decisions remain clinical.',
    };
  },
  note: `SDAI. ${ONLY_PHYSICIANS}`,
};

const DAPSA_BANDS: readonly Band[] = [
  { above: 28, level: 'high', text: 'High disease activity' },
  { above: 14, level: 'warn', text: 'Moderate disease activity' },
  { above: 4, level: 'ok', text: 'Low disease activity' },
  { from: -Infinity, level: 'ok', text: 'Remission' },
];

const dapsa: ClinicalTool = {
  key: 'dapsa',
  name: 'DAPSA（银屑病关节炎活动度）',
  short: 'DAPSA',
  icon: '🦴',
  group: '风湿免疫',
  desc: 'DAPSA：66/68 关节计数 + 疼痛/总体 + CRP（mg/dL）评估外周型 PsA。',
  inputs: [
    number('tjc', '压痛关节数（0–68）'),
    number('sjc', '肿胀关节数（0–66）'),
    number('pain', '患者疼痛（0–10）'),
    number('ptga', '患者总体评价（0–10）'),
    number('crp', 'CRP（mg/dL）', { placeholder: 'mg/dL（mg/L ÷ 10）' }),
  ],
  compute(v) {
    if (isAnyMissing(v.tjc, v.sjc, v.pain, v.ptga, v.crp)) return { error: '请完成全部 DAPSA 项目。' };
    const sum = sumOfRatings({ tjc: 68, sjc: 66, pain: 10, ptga: 10, crp: Infinity }, v);
    if (!allNumbers(sum)) return { error: '请输入有效 DAPSA 数值（CRP 为 mg/dL）。' };
    const index = round(sum, 1);
    const { level, text } = bandOf(index, DAPSA_BANDS);
    return {
      primary: { label: 'DAPSA', value: String(index), unit: '' },
      level,
      lines: [
        ...crpInMgDl(num(v.crp)),
        line('Band', text),
        line('Cutoffs', '≤4 remission · ≤14 LDA · ≤28 MDA · >28 HDA'),
      ],
      interpret:
        'DAPSA is an index for peripheral psoriatic arthritis, with CRP in mg/dL. It does not fully capture the skin, axial and entheseal domains, which need psoriasis and SpA measures beside it.',
    };
  },
  note: `DAPSA. ${ONLY_PHYSICIANS}`,
};

export const ARTHRITIS_ACTIVITY: readonly ClinicalTool[] = [das28, cdai, basdai, cdaiRa, sdai, dapsa];
