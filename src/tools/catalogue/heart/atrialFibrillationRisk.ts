/*
 * Scores stroke and bleeding risk in atrial fibrillation. Most tools only describe their items and
 * bands, and pointScore adds up the answers, finds the band and hands it to the `unit` and `lines`
 * callbacks. That is how extra band fields such as a yearly risk reach the screen. CHA₂DS₂-VASc
 * has its own compute because it derives points from a typed age and from sex, and CHADS-65
 * because it follows a decision path with no total. Higher scores mean more risk, or for
 * SAMe-TT₂R₂ poorer control on warfarin.
 */
import {
  items,
  NO_YES,
  number,
  numberedAnswers,
  PRESENT_ABSENT,
  SEX,
  scoredAnswers,
  select,
  yesNo,
} from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { countYes, isYes, num, sumYesPoints } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/** The yearly risk of a stroke in per cent, by score. The study really found a lower risk for 8 points than for 7. */
const YEARLY_STROKE_RISK = [0.2, 0.6, 2.2, 3.2, 4.8, 7.2, 9.7, 11.2, 10.8, 12.2];

/**
 * Adds age points, one point for female sex and the history items, then uses the sum both to pick
 * the advice and to look up the yearly stroke risk. A man of 75 with no other factor gets 2
 * points, a risk of 2.2% and the level warn.
 */
const cha2ds2vasc: ClinicalTool = {
  key: 'cha2ds2vasc',
  name: 'CHA₂DS₂-VASc 房颤卒中风险',
  short: 'CHA₂DS₂-VASc',
  icon: '🫀',
  group: '循环',
  desc: '非瓣膜性房颤患者卒中/血栓栓塞风险评分，指导抗凝决策。',
  ages: 'adults',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 70' }),
    SEX,
    ...items(PRESENT_ABSENT, {
      chf: '充血性心衰/左室功能不全',
      htn: '高血压',
      dm: '糖尿病',
      stroke: '卒中/TIA/血栓栓塞史',
      vasc: '血管疾病(心梗/外周动脉/主动脉斑块)',
    }),
  ],
  compute(v) {
    const age = num(v.age);
    // Only age and sex are mandatory. Without this check a missing sex would silently score like a
    // man's, and a NaN age would fail both comparisons below and score 0. History items left
    // unanswered count as absent.
    if (Number.isNaN(age) || !v.sex) return { error: '请填写年龄与性别' };

    // The higher threshold must be tested first, or a patient of 75 would stop at 1 point. The age
    // isn't rounded, so 64.9 still scores 0.
    const agePoints = age >= 75 ? 2 : age >= 65 ? 1 : 0;
    // Stroke weighs 2 and the other four items 1, so history adds at most 6. With 2 for age and 1
    // for sex the maximum is 9, the last position in the yearly risk table; a further point would
    // print undefined.
    const score = agePoints + (v.sex === 'F' ? 1 : 0) + sumYesPoints({ chf: 1, htn: 1, dm: 1, stroke: 2, vasc: 1 }, v);
    // The bands ignore sex although the advice depends on it, so each text spells out the
    // difference for women. Being female alone gives 1 point and the level info.
    const { level, text } = bandOf(score, [
      { from: 2, level: 'warn', text: '≥2 分通常建议口服抗凝，女性 2 分应考虑（结合 HAS-BLED 与患者意愿）。' },
      { from: 1, level: 'info', text: '男性 1 分应考虑抗凝；女性仅性别 1 分时多不需。' },
      { from: -Infinity, level: 'ok', text: '卒中风险低。' },
    ]);

    return {
      primary: { label: 'CHA₂DS₂-VASc', value: score, unit: '分' },
      level,
      lines: [
        line('估计年卒中风险', `${YEARLY_STROKE_RISK[score]}%`),
        line(
          '按中国 2023',
          '中国 2023 指南用 CHA₂DS₂-VASc-60：60–64 岁计 1 分、65–74 岁计 2 分，比本页多计 1 分（仅在这两个年龄段）；本页按原版计分。',
        ),
      ],
      interpret: `评分越高卒中/血栓栓塞风险越高（处理方向依据 2012 年瑞典队列研究，Friberg 2012，PMID 22246443）。${text} 女性单纯性别 1 分在无其他危险因素时一般不作为抗凝起点。肥厚型心肌病合并房颤者不论评分均推荐抗凝。`,
    };
  },
  note: '年卒中风险百分比取自 2012 年瑞典队列研究（Friberg 2012，PMID 22246443），而非 Chest 2010 的表（0、1.3、2.2、3.2、4.0）。计分本身依据 Lip 2010。ESC AF / 中国房颤指南指导抗凝阈值。供执业医师参考；适用于非瓣膜性房颤。',
};

/**
 * Nine items of one point each. Kidney and liver disease are asked separately, as are drugs and
 * alcohol, so each can add its own point. The lowest band is info and not ok, because a low score
 * still doesn't rule out bleeding.
 */
const hasbled = pointScore({
  key: 'hasbled',
  name: 'HAS-BLED 抗凝出血风险',
  short: 'HAS-BLED',
  icon: '🩸',
  group: '循环',
  desc: '房颤抗凝患者大出血风险评分，识别并纠正可控危险因素。',
  ages: 'adults',
  inputs: [
    ...items(PRESENT_ABSENT, {
      htn: '未控制高血压(SBP>160)',
      renal: '肾功能异常(透析/移植/Cr>200μmol/L)',
      liver: '肝功能异常(慢性肝病或胆红素>2×/转氨酶>3×)',
      stroke: '卒中史',
      bleed: '出血史或出血倾向',
      inr: 'INR 不稳定(华法林)',
    }),
    yesNo('elderly', '年龄 >65 岁'),
    select('drug', '合用抗血小板/NSAID', PRESENT_ABSENT),
    select('alcohol', '酗酒(≥8 单位/周)', PRESENT_ABSENT),
  ],
  primary: 'HAS-BLED',
  unit: '分',
  bands: [
    { from: 3, level: 'high', text: '高危' },
    { from: 2, level: 'warn', text: '中危' },
    { from: -Infinity, level: 'info', text: '低危' },
  ],
  // The second argument is the band that the score fell into, so this line repeats its text
  // without another lookup.
  lines: (_, { text }) => [line('出血风险', text)],
  interpret:
    '≥3 分提示大出血风险升高，应纠正可控因素（血压、合用药、酗酒、INR 管理）并加强随访——但高分本身不是抗凝禁忌，需与卒中风险（CHA₂DS₂-VASc）权衡。',
  note: 'HAS-BLED 首见于 Pisters 2010（Chest 2010）；ESC AF / 中国房颤指南用于识别并纠正可控出血因素。供执业医师参考；高出血风险不等于禁用抗凝，需权衡获益。',
});

/**
 * One row for each possible score, because the risk changes with every point even where the text
 * and level stay the same. The rows serve as bands and also feed the printed table, so a corrected
 * risk shows up in both. `as const` keeps the levels as literal types.
 */
const CHADS2_RISKS = [
  { from: 0, risk: '1.9', text: '低危', level: 'ok' },
  { from: 1, risk: '2.8', text: '低–中危', level: 'warn' },
  { from: 2, risk: '4.0', text: '中–高危', level: 'high' },
  { from: 3, risk: '5.9', text: '中–高危', level: 'high' },
  { from: 4, risk: '8.5', text: '中–高危', level: 'high' },
  { from: 5, risk: '12.5', text: '中–高危', level: 'high' },
  { from: 6, risk: '18.2', text: '中–高危', level: 'high' },
] as const;

/**
 * Four items add 1 point and stroke adds 2, for a maximum of 6. An earlier stroke alone therefore
 * scores 2, which is already the level high at about 4.0% a year.
 */
const chads2 = pointScore({
  key: 'chads2',
  name: 'CHADS₂ 房颤卒中风险',
  short: 'CHADS₂',
  icon: '💗',
  group: '血栓与凝血',
  desc: '按心衰、高血压、年龄、糖尿病与卒中史估计非瓣膜性房颤的年卒中风险（较早的简版评分）。',
  inputs: [
    ...items(numberedAnswers(['无', '有(+1)']), { chf: '充血性心力衰竭', htn: '高血压' }),
    select('age', '年龄 ≥75 岁', numberedAnswers(['否', '是(+1)'])),
    select('dm', '糖尿病', numberedAnswers(['无', '有(+1)'])),
    select('stroke', '卒中/TIA/血栓栓塞史', scoredAnswers(['0', '无'], '有(+2)')),
  ],
  primary: 'CHADS₂',
  value: String,
  // The band's own `risk` and `text` are placed behind the score, so a total of 2 reads as 2/6
  // with about 4.0% a year.
  unit: (_, { risk, text }) => `/6 · 年卒中风险约 ${risk}%（${text}）`,
  bands: CHADS2_RISKS,
  // The list of risks is generated from the bands, starting 0≈1.9% · 1≈2.8%, whereas the line on
  // the make-up of the score is typed by hand and must follow any change to the items.
  lines: () => [
    line('构成', '充血性心衰 +1、高血压 +1、年龄 ≥75 岁 +1、糖尿病 +1、卒中/TIA/血栓栓塞史 +2。'),
    line('年卒中风险', `${CHADS2_RISKS.map(({ from, risk }) => `${from}≈${risk}%`).join(' · ')}（Gage 2001）`),
    line('年卒中率', '现行指南更推荐分层更细的 CHA₂DS₂-VASc（低分者尤其如此），再以 HAS-BLED 或 ORBIT 权衡出血风险。'),
    line('依据', 'CHADS₂（Gage 2001，JAMA）'),
  ],
  interpret: `CHADS₂ 估计非瓣膜性房颤的年卒中风险，现多用 CHA₂DS₂-VASc 进一步细化。${FOR_PHYSICIANS}`,
  note: `依据 CHADS₂（Gage 2001）；现多用 CHA₂DS₂-VASc 细化。${FOR_PHYSICIANS}`,
});

/**
 * Shared ending for the ORBIT and ATRIA interpretations, so that neither bleeding score is read
 * without the stroke risk.
 */
const WEIGH_WITH_STROKE = `${NOTICE_DIRECTION_REFERENCE} 出血风险分层，需与卒中风险共同评估。`;

/**
 * Low haemoglobin and earlier bleeding weigh 2 points, the other three items 1, for a maximum of
 * 7. The middle band is a single score: 3 is moderate, while 4, reached by the two heavier items
 * alone, is high.
 */
const orbit = pointScore({
  key: 'orbit',
  name: 'ORBIT 出血风险评分（房颤抗凝）',
  short: 'ORBIT',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '按年龄、贫血、出血史、肾功能与抗血小板治疗，估计房颤口服抗凝者的大出血风险（0–7 分）。',
  inputs: [
    select('age', '年龄 ≥75 岁', numberedAnswers(['否', '是(+1)'])),
    ...items(scoredAnswers(['0', '无'], '有(+2)'), {
      hb: '血红蛋白/红细胞比容降低或贫血史(Hb<13男/<12女)',
      bleed: '出血史(消化道/颅内/出血性卒中)',
    }),
    ...items(numberedAnswers(['无', '有(+1)']), { renal: '肾功能不全(eGFR<60)', antiplatelet: '抗血小板治疗' }),
  ],
  primary: 'ORBIT 评分',
  value: String,
  unit: (_, { text, bleeding }) => `/7 · ${text}（大出血 ${bleeding}）`,
  bands: [
    { from: 4, level: 'high', text: '高危', bleeding: '约 8.1/100 人年' },
    { from: 3, level: 'warn', text: '中危', bleeding: '约 4.7/100 人年' },
    { from: 0, level: 'ok', text: '低危', bleeding: '约 2.4/100 人年' },
  ],
  // The rates here are typed out again and not taken from the bands, so changing a `bleeding`
  // value means changing this text as well.
  lines: () => [
    line('构成', '年龄 ≥75 岁 +1、血红蛋白/红细胞比容降低或贫血史 +2、出血史 +2、eGFR<60 +1、抗血小板治疗 +1。'),
    line('分层', '0–2 低危（约 2.4）、3 中危（约 4.7）、≥4 高危（约 8.1），均为每 100 人年的大出血次数。'),
    line('提示', 'ORBIT 校准优于 HAS-BLED/ATRIA.'),
    line('依据', 'ORBIT 出血评分（O’Brien 2015，Eur Heart J）'),
  ],
  interpret: WEIGH_WITH_STROKE,
  note: '依据 ORBIT（O’Brien 2015）。',
});

/**
 * Anaemia and severe kidney disease weigh 3 points, age 2, and bleeding and hypertension 1, for a
 * maximum of 10. Anaemia alone stays low at 3. Kidney disease with age makes 5 and is high, so the
 * moderate band is the single score 4.
 */
const atria = pointScore({
  key: 'atria',
  name: 'ATRIA 出血风险评分（房颤抗凝）',
  short: 'ATRIA',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '按贫血、重度肾病、年龄、既往出血与高血压，估计房颤抗凝者的大出血风险（0–10 分）。',
  inputs: [
    ...items(scoredAnswers(['0', '无'], '有(+3)'), { anemia: '贫血', renal: '重度肾病(eGFR<30 或透析)' }),
    select('age', '年龄 ≥75 岁', scoredAnswers(['0', '否'], '是(+2)')),
    ...items(numberedAnswers(['无', '有(+1)']), { bleed: '既往出血', htn: '高血压' }),
  ],
  primary: 'ATRIA 评分',
  value: String,
  unit: (_, { text, bleeding }) => `/10 · ${text}（大出血 ${bleeding}）`,
  bands: [
    { from: 5, level: 'high', text: '高危', bleeding: '约 5.8%/年' },
    { from: 4, level: 'warn', text: '中危', bleeding: '约 2.6%/年' },
    { from: 0, level: 'ok', text: '低危', bleeding: '<1%/年' },
  ],
  // Repeats the points and rates by hand, so it has to be kept in step with the inputs and bands
  // above.
  lines: () => [
    line('构成', '贫血 +3、重度肾病 +3、年龄 ≥75 岁 +2、既往出血 +1、高血压 +1。'),
    line('分层', '0–3 低危（<1%/年）、4 中危（约 2.6%/年）、5–10 高危（约 5.8%/年）。'),
    line('提示', '贫血与重度肾病权重最高；ORBIT 的校准更好，可一并使用。'),
    line('依据', 'ATRIA 出血评分（Fang 2011，J Am Coll Cardiol）'),
  ],
  interpret: `ATRIA 评估房颤抗凝者的大出血风险，以贫血与重度肾病权重最高。${WEIGH_WITH_STROKE}`,
  note: '依据 ATRIA（Fang 2011）。',
});

/**
 * The three possible outcomes, each with its verdict, level and reasoning. Here high marks the
 * path towards anticoagulation and isn't a measured risk; compute also tests for that level, so
 * changing it would affect when the caution appears.
 */
const CHADS65_PATHS = {
  anticoagulant: {
    verdict: 'OAC 评估路径',
    level: 'high',
    text: '年龄 ≥65 岁或有任一 CHADS₂ 因素：按 CHADS-65 流程进入口服抗凝（OAC）评估路径；药物选择与出血风险按现行指南（CCS/CHRS 2020）和本地实践个体化判断。',
  },
  antiplatelet: {
    verdict: '抗血小板评估路径',
    level: 'warn',
    text: '年龄 <65 岁、CHADS₂=0、合并血管疾病：按 CHADS-65 流程进入抗血小板评估路径；个体化判断。',
  },
  none: {
    verdict: '未纳入抗栓路径',
    level: 'ok',
    text: '年龄 <65 岁、CHADS₂=0、无血管疾病：CHADS-65 流程未将其纳入房颤卒中预防的抗栓路径；危险因素变化时重新评估。',
  },
} as const;

/**
 * Follows a path where the first match wins, and gives a verdict instead of a sum. Hypertension
 * alone leads to the anticoagulant path, vascular disease alone to the antiplatelet one, and
 * neither to no antithrombotic path.
 */
const chads65: ClinicalTool = {
  key: 'chads65',
  name: 'CHADS-65（加拿大 CCS 抗栓算法）',
  short: 'CHADS-65',
  icon: '🫀',
  category: '心血管',
  desc: '加拿大心血管学会 CHADS-65 算法：非瓣膜房颤/扑动抗栓治疗路径。',
  inputs: [
    select('age65', '年龄 ≥65 岁', [
      ['0', '否（<65）'],
      ['1', '是（≥65）'],
    ]),
    ...items(NO_YES, {
      hf: '心力衰竭（CHADS₂）',
      htn: '高血压',
      dm: '糖尿病',
      stroke: '既往卒中 / TIA / 体循环栓塞',
      vasc: 'CAD / PAD / 血管疾病（若 <65 岁且 CHADS₂=0）',
    }),
  ],
  compute(v) {
    const isAged65OrMore = isYes(v.age65);
    // Vascular disease is left out on purpose: it only matters once this count is 0 and the
    // patient is under 65. Stroke counts once here, not twice as in the CHADS₂ score.
    const chads2Factors = countYes(v.hf, v.htn, v.dm, v.stroke);
    const withoutFactors = isYes(v.vasc) ? CHADS65_PATHS.antiplatelet : CHADS65_PATHS.none;
    // Age or a single factor overrides the vascular answer, so a patient of 65 or more with
    // vascular disease still gets the anticoagulant path.
    const { verdict, level, text } = isAged65OrMore || chads2Factors > 0 ? CHADS65_PATHS.anticoagulant : withoutFactors;

    // The caution is added on the two paths that don't lead to anticoagulation, because patients
    // with a mechanical valve, for instance, need it whatever this flow says. On the anticoagulant
    // path it would add nothing.
    return {
      primary: { label: 'CHADS-65 线索', value: verdict, unit: '' },
      level,
      lines: [
        ...cautionLineIf(level !== 'high', '机械瓣、中重度二尖瓣狭窄、肥厚型心肌病或拟复律者仍须抗凝'),
        line('Age ≥65', isAged65OrMore ? 'Yes' : 'No'),
        line('CHADS₂ factors (HF/HTN/DM/stroke)', String(chads2Factors)),
        line('CHADS-65 路径', text),
      ],
      interpret:
        'CCS/CHRS 2020 指南的 CHADS-65 流程：年龄 ≥65 岁，或有任一 CHADS₂ 因素（心力衰竭、高血压、糖尿病、既往卒中/TIA/体循环栓塞），进入口服抗凝路径；年龄 <65 岁且 CHADS₂=0 者，仅在合并动脉血管疾病时进入抗血小板路径。是否治疗由临床决定。国内房颤指南多采用 CHA₂DS₂-VASc，两者不可互换。本流程不适用于中重度二尖瓣狭窄或机械瓣患者。',
    };
  },
  note: `CCS/CHRS 2020 CHADS-65 流程。${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Four items add 1 point, and tobacco and ethnicity add 2, for a maximum of 8. The stored answer
 * is the number of points itself, which is why those two use '2' for yes. Tobacco alone therefore
 * reaches the band for poorer control.
 */
const sameTt2r2 = pointScore({
  key: 'same_tt2r2',
  name: 'SAMe-TT₂R₂ 评分（VKA TTR）',
  short: 'SAMe-TT₂R₂',
  icon: '💊',
  category: '心血管',
  desc: '预测房颤华法林 TTR 不佳可能：性别、年龄<60、合并症 >2 种、相互作用药物、吸烟（2）、非白人（2）。',
  inputs: [
    select('sex', 'Sex (female)', [
      ['0', 'No (male)'],
      ['1', 'Yes (female) +1'],
    ]),
    select('age60', 'Age < 60 years', [
      ['0', 'No'],
      ['1', 'Yes +1'],
    ]),
    select('me', 'Medical history: >2 comorbidities', [
      ['0', 'No'],
      ['1', 'Yes +1'],
    ]),
    select('rx', 'Interacting treatment (e.g. amiodarone)', [
      ['0', 'No'],
      ['1', 'Yes +1'],
    ]),
    select('tobacco', 'Tobacco within 2 years', [
      ['0', 'No'],
      ['2', 'Yes +2'],
    ]),
    select('race', 'Non-white ethnicity', [
      ['0', 'No'],
      ['2', 'Yes +2'],
    ]),
  ],
  primary: 'SAMe-TT₂R₂',
  value: String,
  unit: '/8',
  bands: [
    { from: 2, level: 'warn', text: '≥2 — associated with poorer TTR on VKA' },
    { from: -Infinity, level: 'ok', text: '0–1 — associated with better TTR on VKA' },
  ],
  // The maximum is typed here and in `unit`, so a new or reweighted item needs both changed.
  lines: (_, { text }) => [line('Max', '8'), line('Cue', `${text} (Apostolakis 2013)`)],
  interpret:
    'Apostolakis et al., 2013: female +1, age <60 +1, more than two comorbidities +1, interacting drugs such as amiodarone +1, tobacco within two years +2, non-white ethnicity +2; maximum 8. The score predicts the time in therapeutic range on warfarin (c-index 0.70–0.72). Comorbidities that count: hypertension, diabetes, coronary disease or infarction, peripheral arterial disease, heart failure, earlier stroke, and pulmonary, hepatic or renal disease. The choice of anticoagulant is a clinical decision.',
  note: `SAMe-TT₂R₂ published AF VKA control score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * An answer's value is the number of points in its label, not its position: age=3 means 70–74, and
 * no answer is worth 1 for age. Changing a number in a label therefore means changing the score.
 * The ten items reach at most 20 points. Age 80 or over gives 5 and is still low; diabetes lifts
 * it to 6, moderate. Unlike the other scores in this module, it sets its own `missing` message.
 */
const doacScore = pointScore({
  key: 'doac_score',
  name: 'DOAC Score（房颤 DOAC 出血）',
  short: 'DOAC Score',
  icon: '🩸',
  category: '心血管',
  desc: '房颤患者服用直接口服抗凝药时的大出血风险积分（Aggarwal 等，Circulation 2023）。',
  inputs: [
    select('age', '年龄分段', scoredAnswers('<65 (0)', '65–69 (+2)', '70–74 (+3)', '75–79 (+4)', '≥80 (+5)')),
    select('crcl', 'CrCl / eGFR（mL/min）', scoredAnswers('≥60 (0)', '30–59 (+1)', '≤30 (+2)')),
    ...items(scoredAnswers('否（0）', '是（+1）'), {
      uw: '低体重（BMI <18.5）',
      stroke: '既往卒中 / TIA / 栓塞',
      dm: '糖尿病',
      htn: '高血压',
    }),
    select('ap', '抗血小板用药', scoredAnswers('无（0）', '阿司匹林（+2）', '阿司匹林 + P2Y12（+3）')),
    select('nsaid', 'NSAID 用药', scoredAnswers('否（0）', '是（+1）')),
    select('bleed', '出血史', scoredAnswers('否（0）', 'Yes (+3)')),
    select('liver', '肝病', scoredAnswers('否（0）', 'Yes (+2)')),
  ],
  missing: 'Answer all DOAC Score items.',
  primary: 'DOAC Score',
  value: String,
  unit: 'pts',
  bands: [
    { from: 10, level: 'high', text: 'Very high (≥10)' },
    { from: 8, level: 'warn', text: 'High (8–9)' },
    { from: 6, level: 'warn', text: 'Moderate (6–7)' },
    { from: 4, level: 'ok', text: 'Low (4–5)' },
    { from: -Infinity, level: 'ok', text: 'Very low (0–3)' },
  ],
  // Moderate and high share the level warn, and the two lowest bands share ok, so this text is
  // what tells them apart.
  lines: (_, { text }) => [line('Risk band', text)],
  interpret:
    'The ten items are age, creatinine clearance or eGFR, underweight, prior stroke, TIA or embolism, diabetes, hypertension, antiplatelet use, NSAID use, bleeding history (+3) and liver disease (+2): 0–3 very low, 4–5 low, 6–7 moderate, 8–9 high, ≥10 very high. The score did better than HAS-BLED in cohorts on direct oral anticoagulants. It is still not a sole order to stop or start one.',
  note: `DOAC Score for AF bleeding on DOAC (Aggarwal et al., Circulation 2023). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Collects both the pointScore results and the two handwritten tools under one type, so users of
 * the list needn't know how a tool was built.
 */
export const ATRIAL_FIBRILLATION_RISK: readonly ClinicalTool[] = [
  cha2ds2vasc,
  hasbled,
  chads2,
  orbit,
  atria,
  chads65,
  sameTt2r2,
  doacScore,
];
