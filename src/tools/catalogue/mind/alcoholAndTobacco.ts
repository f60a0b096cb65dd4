/*
 * Turns answers about drinking and smoking into scores with a level and an explanation. AUDIT-C
 * and pack-years have their own compute, since one needs a threshold by sex and the other
 * multiplies two numbers. The other three are sums of points, so they only hand their items, bands
 * and texts to pointScore. Their callbacks get the score and the band it fell into.
 */
import { items, NO_YES, number, scoredAnswers, select, sexField } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  FOR_PHYSICIANS_NOT_JUDGEMENT,
  NOTICE_DIRECTION_REFERENCE,
  ONLY_PHYSICIANS,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, num, sumPoints } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * These three questions stand outside the tool because compute needs them again, without the sex
 * field, for the check and the sum. Each answer carries 0 to 4 points, the number in its brackets.
 */
const DRINKING_DAYS = select(
  'q1',
  '多久喝一次含酒精饮料',
  scoredAnswers('从不(0)', '每月≤1次(1)', '每月2–4次(2)', '每周2–3次(3)', '每周≥4次(4)'),
);
const USUAL_DRINKS = select(
  'q2',
  '典型饮酒日喝多少标准杯',
  scoredAnswers('1–2(0)', '3–4(1)', '5–6(2)', '7–9(3)', '≥10(4)'),
);
const HEAVY_DAYS = select(
  'q3',
  '多久一次单场 ≥6 标准杯',
  scoredAnswers('从不(0)', '少于每月(1)', '每月(2)', '每周(3)', '每日或几乎每日(4)'),
);

const auditc: ClinicalTool = {
  key: 'auditc',
  name: 'AUDIT-C 酒精使用筛查',
  short: 'AUDIT-C',
  icon: '🍺',
  group: '戒断与精神',
  desc: 'WHO AUDIT 前 3 题，快速筛查危险/有害饮酒。男 ≥4、女 ≥3 为阳性。',
  inputs: [
    DRINKING_DAYS,
    USUAL_DRINKS,
    HEAVY_DAYS,
    sexField('性别（判读阈值）', [
      ['M', '男（阳性≥4）'],
      ['F', '女（阳性≥3）'],
    ]),
  ],
  compute(v) {
    const questions = [DRINKING_DAYS, USUAL_DRINKS, HEAVY_DAYS];
    // Sex carries no points and isn't among the questions, so it needs its own check. Without it,
    // a blank sex would fall through to the male threshold, and 3 points would look negative for a
    // woman.
    if (!allAnswered(questions, v) || !v.sex) return { error: '请完成 3 题与性别' };

    const score = sumPoints(questions, v);
    const isFemale = v.sex === 'F';
    const isPositive = score >= (isFemale ? 3 : 4);

    return {
      primary: { label: 'AUDIT-C', value: score, unit: '/12' },
      level: isPositive ? 'warn' : 'ok',
      lines: [line('阳性阈值', isFemale ? '女 ≥3' : '男 ≥4'), line('结果', isPositive ? '筛查阳性' : '阴性')],
      interpret: isPositive
        ? '提示可能存在危险或有害饮酒，阳性需进一步评估（完整 AUDIT、饮酒史、依赖与并发症）。阈值男性 ≥4、女性 ≥3（Bradley 2007）。分数越高、可能性越大。'
        : '未达阳性阈值。筛查为初步评估，结合临床与病史综合判断。',
    };
  },
  note: '供执业医师参考；筛查工具，阳性需进一步评估。',
};

const packYears: ClinicalTool = {
  key: 'pack_years',
  name: '吸烟包年数',
  short: '包年',
  icon: '🚬',
  group: '一般评估',
  desc: '量化累计吸烟暴露（包年），用于肺癌筛查与 COPD 风险评估。',
  inputs: [
    number('cigs', '每日吸烟支数', { unit: '支/日', placeholder: '如 20' }),
    number('years', '吸烟年数', { unit: '年', placeholder: '如 30' }),
  ],
  compute(v) {
    const cigarettes = num(v.cigs);
    const years = num(v.years);
    // The negated condition refuses NaN too: any comparison with NaN is false, whereas a test for
    // < 0 would let it through. Zero is valid, and 0 cigarettes for 10 years gives 0.
    if (!(cigarettes >= 0 && years >= 0)) return { error: '请填写每日支数与年数' };

    // Twenty cigarettes a day for one year make one pack-year, so 15 a day for 27 years give 0.75
    // × 27 = 20.25.
    const exposure = denoise((cigarettes / 20) * years);

    // Only the displayed value is rounded, here to 20.3. The level is chosen from the exposure
    // before rounding, with 20 and 30 themselves already in the higher level.
    return {
      primary: { label: '吸烟包年数', value: round(exposure, 1), unit: '包年' },
      level: exposure >= 30 ? 'high' : exposure >= 20 ? 'warn' : 'ok',
      lines: [line('公式', '(支/日 ÷ 20) × 年数')],
      interpret:
        '1 包年 = 每日 20 支吸 1 年。USPSTF 建议 50–80 岁、≥20 包年的现/既往吸烟者（戒烟<15 年）每年低剂量 CT 肺癌筛查；包年数越高，COPD、心血管病与多种肿瘤风险越高。戒烟任何时候都获益。',
    };
  },
  note: '供参考；累计暴露的粗略量化，需结合戒烟时长综合评估。',
};

/**
 * No text for missing answers is set for this score. A lone eye=1 scores 1, as the other items add
 * nothing.
 */
const cage = pointScore({
  key: 'cage',
  name: 'CAGE 酒精使用初筛',
  short: 'CAGE',
  icon: '🍷',
  group: '戒断与精神',
  desc: '以 4 个是/否问题筛查酒精使用问题；≥2 项阳性需进一步评估。',
  inputs: [
    ...items(NO_YES, {
      cut: 'C 曾觉得应该减少饮酒(Cut down)',
      annoyed: 'A 别人批评你饮酒让你恼火(Annoyed)',
      guilty: 'G 对饮酒感到内疚(Guilty)',
      eye: 'E 晨起需饮酒定神/醒酒(Eye-opener)',
    }),
  ],
  primary: 'CAGE',
  value: String,
  unit: (_, { text }) => `/4 · ${text}`,
  bands: [
    { from: 2, level: 'warn', text: '初筛阳性' },
    { from: 1, level: 'info', text: '需警惕' },
    { from: 0, level: 'ok', text: '初筛阴性' },
  ],
  // The cut-off of 2 is repeated here and must change together with the first band.
  lines: score => [
    line(
      '判读',
      score >= 2
        ? '≥2 项阳性，提示可能存在酒精使用障碍，建议进一步评估（如 AUDIT、饮酒量与依赖程度、戒断风险）。'
        : '<2 项，初筛阴性；但仅晨起饮酒（E）一项阳性也应重视。',
    ),
    line('提示', '为初筛，不是诊断；CAGE 对酒精依赖敏感，对危险饮酒或暴饮不够敏感，可加用 AUDIT-C 了解目前的饮酒量。'),
    line('依据', 'CAGE（Ewing 1984）'),
  ],
  interpret: `CAGE 是四条目的酒精使用筛查；≥2 项提示可能存在酒精使用障碍，需进一步评估。初筛不是诊断，可与 AUDIT 联用。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 CAGE（Ewing 1984）；≥2 项需进一步评估；对危险饮酒的敏感度低，可与 AUDIT 联用。${FOR_PHYSICIANS}`,
});

/**
 * Ten items of one point each, all of which must be answered: missing is the error shown
 * otherwise. The band from -Infinity takes every score below 2.
 */
const smastG = pointScore({
  key: 'smast_g',
  name: 'SMAST-G 老年酒精筛查',
  short: 'SMAST-G',
  icon: '🍷',
  group: '老年',
  desc: '简短密歇根酒精筛查测验的十项老年版；≥2 项回答“是”为筛查阳性。',
  inputs: items(NO_YES, {
    q1: 'When talking with others, do you ever underestimate how much you drink?',
    q2: 'After a few drinks, have you sometimes not eaten or been able to skip a meal?',
    tremor: '喝几杯能否减轻您的手抖？',
    worries: '您是否借酒忘掉烦恼？',
    q5: 'Have you ever had memory loss after drinking?',
    calm: '您是否常靠喝酒放松或镇定？',
    loss: '经历丧亲等重大变故后，您的饮酒量是否增加过？',
    q8: 'Have you made rules to manage your drinking?',
    q9: 'When you feel lonely, does having a drink help?',
    concern: '医生或护士是否对您饮酒表示过担心？',
  }),
  missing: '请回答全部 10 项 SMAST-G。',
  primary: 'SMAST-G',
  value: String,
  unit: '/10',
  bands: [
    { from: 2, level: 'warn', text: 'Positive (≥2) — needs fuller alcohol assessment' },
    { from: -Infinity, level: 'ok', text: 'Negative (<2)' },
  ],
  lines: (_, { text }) => [line('Screen', text)],
  interpret:
    'SMAST-G 老年酒精筛查（Blow 等）。筛查阳性不等于酒精使用障碍的诊断；下一步应评估饮酒量与频率，酌情使用 AUDIT-C 或 AUDIT，并进入简短干预路径。本筛查对老年人的饮酒特点（少报饮酒量、为缓解紧张而饮酒）较敏感。',
  note: `Blow 等，SMAST-G 老年酒精筛查。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * The points stand in the brackets of the answers and don't follow their order: the shortest time
 * to the first cigarette comes first and has the most, 3. The highest sum is 3 + 1 + 1 + 3 + 1 + 1
 * = 10, which the unit relies on.
 */
const fagerstrom = pointScore({
  key: 'fagerstrom',
  name: 'Fagerström 尼古丁依赖检验（FTND）',
  short: 'FTND',
  icon: '🚬',
  group: '呼吸',
  desc: 'FTND / Fagerström（0–10）评估尼古丁生理依赖，指导戒烟强度。',
  inputs: [
    select(
      'first',
      '醒后至吸第一支烟的时间',
      scoredAnswers('≤5 min (+3)', '6–30 min (+2)', '31–60 min (+1)', '>60 min (0)'),
    ),
    select('forbid', '在禁烟场所难以忍住不吸', scoredAnswers('否 (0)', '是 (+1)')),
    select('hate', '最不愿放弃的一支烟', scoredAnswers('晨起第一支（+1）', '其他（0）')),
    select('cpd', '每日吸烟支数', scoredAnswers('≤10 (0)', '11–20 (+1)', '21–30 (+2)', '≥31 (+3)')),
    ...items(scoredAnswers('否 (0)', '是 (+1)'), { am: '晨起后吸烟比其他时段多', ill: '患病卧床时仍吸烟' }),
  ],
  missing: '请完成全部 6 项 FTND。',
  primary: 'FTND',
  value: String,
  unit: '/10',
  bands: [
    { from: 7, level: 'high', text: '7–10 — high dependence; favor intensive pharmacotherapy / counseling' },
    { from: 5, level: 'warn', text: '5–6 — moderate dependence' },
    { from: 3, level: 'info', text: '3–4 — low–moderate dependence' },
    { from: -Infinity, level: 'ok', text: '0–2 — low dependence band' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The FTND sums six items (0–10). Higher scores mean stronger physical dependence and often call for combination nicotine replacement or prescription drugs with behavioral support. The score is not by itself a diagnosis of tobacco use disorder: assess readiness to quit and contraindications to the drugs.',
  note: `Heatherton TF et al., FTND. ${ONLY_PHYSICIANS}`,
});

export const ALCOHOL_AND_TOBACCO: readonly ClinicalTool[] = [auditc, packYears, cage, smastG, fagerstrom];
