/*
 * Scores inpatients for their risk of venous thrombosis or of major bleeding and exports the tools
 * as one list. Five tools have their own compute, which turns the answers into points, picks a
 * band and builds the result; improvedd and padua hand their inputs and bands to pointScore
 * instead. Weights live in one of two places: in a table keyed by input, as for vtePadua,
 * vteCaprini and improveBleed, or in the answer codes themselves, as for improveVte, improvedd and
 * padua. Check which applies before changing a weight, since the labels often print the points as
 * well.
 */
import {
  englishYesAdds,
  GUIDELINE_TOOL,
  items,
  number,
  numberedAnswers,
  PRESENT_ABSENT,
  presentAdds,
  scoredAnswers,
  select,
  sexField,
  YES_NO,
  yesAdds,
  yesNo,
} from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_THRESHOLDS_HIDDEN, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import {
  chosen,
  countYes,
  entireNumber,
  leadingInteger,
  lookUp,
  num,
  pointsOf,
  sumPoints,
  sumYesPoints,
} from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, cautionsAbove, line, withCautions } from '#/tools/kit/result';
import { denoise } from '#/tools/kit/round';
import type { CalcResult, CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The keys must equal the input keys of vtePadua, because the answers say only present or absent
 * and the weight is found by key. Together the weights come to 20.
 */
const PADUA_POINTS = {
  cancer: 3,
  prior_vte: 3,
  immob: 3,
  thrombophilia: 3,
  trauma_surg: 2,
  age70: 1,
  cardioresp: 1,
  mi_stroke: 1,
  infection: 1,
  obese: 1,
  hormone: 1,
};

const vtePadua: ClinicalTool = {
  key: 'vte_padua',
  name: '内科住院 VTE 风险分层（Padua 评分）',
  short: 'VTE 预防(内科)',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: 'Padua 评分（2010 年推导研究）对内科住院患者静脉血栓栓塞风险分层；是否预防及方式按现行指南与本机构流程决定。',
  inputs: [
    ...items(PRESENT_ABSENT, {
      cancer: '活动性恶性肿瘤',
      prior_vte: '既往 VTE（除浅静脉血栓）',
      immob: '制动（卧床≥3天）',
      thrombophilia: '已知易栓症',
      trauma_surg: '近1月创伤或手术',
    }),
    yesNo('age70', '年龄 ≥70 岁'),
    ...items(PRESENT_ABSENT, {
      cardioresp: '心和/或呼吸衰竭',
      mi_stroke: '急性心梗或缺血性卒中',
      infection: '急性感染和/或风湿性疾病',
    }),
    ...items(YES_NO, { obese: '肥胖（BMI≥30）', hormone: '正在激素治疗' }),
  ],
  // No answer is demanded here, unlike in the padua tool further down, which returns an error
  // until its 11 questions are answered.
  compute(v) {
    const score = sumYesPoints(PADUA_POINTS, v);
    // One flag drives both the level and the wording, so the two cannot disagree. Cancer alone
    // gives 3 and stays low; cancer with obesity gives 3 + 1 = 4 and is high.
    const isHighRisk = score >= 4;
    return {
      level: isHighRisk ? 'warn' : 'ok',
      lines: [
        line('Padua 评分', `${score} 分`),
        line('风险分层', isHighRisk ? '≥4 分：VTE 高危' : '<4 分：VTE 低危'),
        line('依据', 'Padua 评分推导研究（J Thromb Haemost 2010）；ASH 2018'),
      ],
      interpret:
        'Padua 评分（2010 年推导研究）≥4 分为内科住院患者 VTE 高危，<4 分为低危。是否预防及预防方式按 ASH 2018 等现行指南与本机构流程决定，并同时评估出血风险（如 IMPROVE 出血评分）；病情变化时应重新评估。',
    };
  },
  note: `Padua 评分（2010 年推导研究）；预防决策按 ASH 2018 等现行指南与本机构流程，并评估出血风险。${FOR_PHYSICIANS}`,
};

/**
 * Weights of the yes/no factors, again matched to the inputs by key. Age and surgery are left out
 * because their option codes are already points. The table sums to 73; the oldest age band and
 * major surgery add 3 + 2, for a maximum of 78.
 */
const CAPRINI_POINTS = {
  bmi25: 1,
  leg_swell: 1,
  varicose: 1,
  pregnancy: 1,
  abortion_hx: 1,
  ocp_hrt: 1,
  sepsis: 1,
  lung_disease: 1,
  copd: 1,
  acute_mi: 1,
  chf: 1,
  ibd: 1,
  bedrest_med: 1,
  malignancy: 2,
  bed72: 2,
  cast: 2,
  cvc: 2,
  vte_hx: 3,
  vte_family: 3,
  factor_v: 3,
  prothrombin: 3,
  lupus_ac: 3,
  anticardiolipin: 3,
  homocysteine: 3,
  hit: 3,
  thrombophilia_other: 3,
  stroke: 5,
  arthroplasty: 5,
  fracture: 5,
  spinal_cord: 5,
  multi_trauma: 5,
};

/**
 * Each floor belongs to its own band: 2 is still low, 3 is intermediate, 5 is high. The same
 * limits are written out by hand in the result lines and the interpretation of vteCaprini, so
 * change them together.
 */
const CAPRINI_BANDS: readonly Band[] = [
  { from: 5, level: 'high', text: '高危' },
  { from: 3, level: 'warn', text: '中危' },
  { from: 1, level: 'info', text: '低危' },
  { from: 0, level: 'ok', text: '极低危' },
];

const vteCaprini: ClinicalTool = {
  key: 'vte_caprini',
  name: '外科住院 VTE 风险分层（Caprini 评分）',
  short: 'VTE 预防(外科)',
  icon: '🧷',
  ...GUIDELINE_TOOL,
  desc: 'Caprini 风险评估模型对外科住院患者 VTE 风险分层；是否预防及方式按现行指南与本机构流程决定。',
  inputs: [
    select('age_band', '年龄', [
      ['0', '≤40 岁'],
      ['1', '41–60 岁'],
      ['2', '61–74 岁'],
      ['3', '≥75 岁'],
    ]),
    select('surgery', '手术', [
      ['0', '无'],
      ['1', '小手术（麻醉<45min）'],
      ['2', '大手术>45min（含腹腔镜/关节镜）'],
    ]),
    yesNo('bmi25', 'BMI >25（肥胖）'),
    ...items(PRESENT_ABSENT, { leg_swell: '下肢肿胀（现有）', varicose: '静脉曲张' }),
    yesNo('pregnancy', '妊娠或产后（<1月）'),
    select('abortion_hx', '复发性流产/不明原因死胎史', PRESENT_ABSENT),
    yesNo('ocp_hrt', '口服避孕药或激素替代治疗'),
    ...items(PRESENT_ABSENT, {
      sepsis: '脓毒症（<1月）',
      lung_disease: '严重肺病/肺炎（<1月）',
      copd: '肺功能异常（COPD）',
      acute_mi: '急性心肌梗死',
      chf: '充血性心力衰竭（<1月）',
      ibd: '炎症性肠病史',
    }),
    yesNo('bedrest_med', '卧床的内科患者'),
    select('malignancy', '恶性肿瘤（既往或现患）', PRESENT_ABSENT),
    yesNo('bed72', '卧床 >72 小时'),
    ...items(PRESENT_ABSENT, {
      cast: '石膏固定（<1月）',
      cvc: '中心静脉置管',
      vte_hx: 'VTE 病史',
      vte_family: 'VTE 家族史',
      factor_v: '凝血因子 V Leiden 突变',
      prothrombin: '凝血酶原 G20210A 突变',
    }),
    select('lupus_ac', '狼疮抗凝物', [
      ['1', '阳性'],
      ['0', '阴性'],
    ]),
    select('anticardiolipin', '抗心磷脂抗体', [
      ['1', '阳性'],
      ['0', '阴性'],
    ]),
    yesNo('homocysteine', '血清同型半胱氨酸升高'),
    ...items(PRESENT_ABSENT, {
      hit: '肝素诱导血小板减少症（HIT）',
      thrombophilia_other: '其他先天/获得性易栓症',
      stroke: '脑卒中（<1月）',
      arthroplasty: '择期下肢关节置换术',
      fracture: '髋、骨盆或下肢骨折（<1月）',
      spinal_cord: '急性脊髓损伤（<1月）',
      multi_trauma: '多发性创伤（<1月）',
    }),
  ],
  compute(v) {
    // A blank or unreadable select would parse to NaN and spoil the whole sum, hence the fallback
    // to 0. For example, age_band 1 with a central line and no surgery gives 1 + 0 + 2 = 3.
    const score =
      (leadingInteger(v.age_band) || 0) + (leadingInteger(v.surgery) || 0) + sumYesPoints(CAPRINI_POINTS, v);
    // The band supplies the wording shown as the primary value; the number itself appears only in
    // the lines.
    const { level, text } = bandOf(score, CAPRINI_BANDS);
    return {
      primary: { label: 'VTE 风险', value: text, unit: '' },
      level,
      lines: [
        line('Caprini 评分', `${score} 分`),
        line('风险等级', `${text}（极低危 0 / 低危 1–2 / 中危 3–4 / 高危 ≥5，ACCP 2012）`),
        line('依据', 'Caprini RAM；ACCP 2012；ASH 2019'),
      ],
      interpret:
        'Caprini 评分用于外科住院患者 VTE 风险分层（ACCP 2012：0 分极低危、1–2 分低危、3–4 分中危、≥5 分高危）。是否预防及预防方式按 ACCP 2012、ASH 2019 等现行指南与本机构流程决定，并同时评估出血风险；不同版本的分层界值略有差异。',
    };
  },
  note: `Caprini 风险评估模型；分层界值按 ACCP 2012。预防决策按现行指南与本机构流程，并评估出血风险。${FOR_PHYSICIANS}`,
};

const IMPROVE_VTE_SOURCE = 'Spyropoulos AC et al., Chest 2011;140:706–714（PMID 21436241）';
const PROPHYLAXIS_BY_GUIDELINE = '是否及如何预防按现行指南与本院流程执行，并同时评估出血风险。';

/**
 * The code of each answer is the number of points it adds, so prev_vte is 3 when present, not 1.
 * The list is a constant because compute sums over the same fields that the form shows.
 */
const IMPROVE_VTE_ITEMS = [
  select('prev_vte', '既往 VTE', scoredAnswers(['0', '无'], '有(+3)')),
  ...items(scoredAnswers(['0', '无'], '有(+2)'), {
    thrombophilia: '已知血栓倾向',
    paralysis: '下肢瘫痪/轻瘫',
    cancer: '活动性恶性肿瘤',
  }),
  ...items(numberedAnswers(['否', '是(+1)']), { immobile: '制动 ≥7 天', icu: 'ICU/CCU 住院', age: '年龄 >60 岁' }),
];

const improveVte: ClinicalTool = {
  key: 'improve_vte',
  name: 'IMPROVE-VTE 风险（住院内科）',
  short: 'IMPROVE-VTE',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '内科住院患者的 VTE 风险评估（7 项因素，0–12 分）。',
  inputs: IMPROVE_VTE_ITEMS,
  compute(v) {
    // A caller other than this form may use shorter keys for three of the factors.
    const byShortKeys = [v.prior, v.thrombo, v.immob].reduce((sum, code) => sum + (leadingInteger(code) || 0), 0);
    // The two sums are simply added, so a caller must send a factor under one key only: prev_vte 3
    // together with prior 3 would count 6. Paralysis, cancer, icu and age have no second key.
    const score = sumPoints(IMPROVE_VTE_ITEMS, v) + byShortKeys;
    // The form's own answers reach at most 3 + 3 × 2 + 3 × 1 = 12. Previous VTE alone gives 3,
    // intermediate; an ICU stay on top gives 4, high.
    const { level, text } = bandOf(score, [
      { from: 4, level: 'high', text: '高危' },
      { from: 2, level: 'warn', text: '中危' },
      { from: 0, level: 'ok', text: '低危' },
    ]);

    return {
      primary: { label: 'IMPROVE-VTE', value: String(score), unit: `/12 · ${text}` },
      level,
      lines: [
        line('分层', '0–1 低危、2–3 中危、≥4 高危。'),
        line('说明', '推导研究（PMID 21436241）中，住院期间评分 2–3 者入院后 3 个月内 VTE 风险为 1.5%，≥4 者为 5.7%。'),
        line('依据', IMPROVE_VTE_SOURCE),
      ],
      interpret: `IMPROVE-VTE 对内科住院患者的 VTE 风险分层；${PROPHYLAXIS_BY_GUIDELINE}`,
    };
  },
  note: `${IMPROVE_VTE_SOURCE}。${PROPHYLAXIS_BY_GUIDELINE}`,
};

const IMPROVE_BLEED_SOURCE = 'Decousus H et al., Chest 2011;139:69–79（PMID 20453069）';
/**
 * Keys match the yes/no inputs of improveBleed. The weights are whole or half numbers, which
 * floating point holds exactly, so a total can be compared with 7 without rounding.
 */
const IMPROVE_BLEED_WEIGHTS = {
  ulcer: 4.5,
  bleed3mo: 4,
  plt50: 4,
  hepatic: 2.5,
  icu: 2.5,
  cvc: 2,
  rheum: 2,
  cancer: 2,
};

/** Returns the bleeding score's points for a GFR: a measured value, or the code of a range, such as "lt30". */
function gfrPoints(codeOrValue: string): number {
  // Range codes are tried first, in both the underscore and the hyphen spelling; only other text
  // is read as a measured value.
  const pointsOfCode = lookUp({ lt30: 2.5, '<30': 2.5, '30_59': 1, '30-59': 1 }, codeOrValue);
  if (pointsOfCode !== undefined) return pointsOfCode;
  const gfr = denoise(entireNumber(codeOrValue));
  // The condition is negated so that NaN also ends here. That is how "ge60", which has no entry in
  // the table, scores 0. As measured values, 29.5 gives 2.5, 45 gives 1 and 60 gives 0.
  if (!(gfr >= 0 && gfr < 60)) return 0;
  return gfr < 30 ? 2.5 : 1;
}

/**
 * Adds age, sex, GFR and the weighted factors, then judges the patient twice: by the total, and by
 * three factors that count as high risk whatever the total is.
 */
function computeImproveBleed(v: ToolValues): CalcResult {
  const age = num(v.age);
  // Written as a negation so that an age that is not a number fails too; 0 is accepted and -1 is
  // not. Only age, sex and GFR are required, so the remaining factors may be left out.
  if (!(age >= 0 && v.sex && v.gfr)) return { error: '请填写年龄、性别与 GFR 分层' };

  // The older limit has to be tested first, since 85 also satisfies the second test. An age of
  // 39.9 adds 0, 40 adds 1.5 and 85 adds 3.5.
  const agePoints = age >= 85 ? 3.5 : age >= 40 ? 1.5 : 0;
  // Anything other than these three spellings adds no point for sex.
  const isMale = ['M', 'male', '男'].includes(v.sex);
  const score = agePoints + (isMale ? 1 : 0) + gfrPoints(v.gfr) + sumYesPoints(IMPROVE_BLEED_WEIGHTS, v);
  const isHighRisk = score >= 7;
  // An ulcer, a recent bleed or a low platelet count is enough on its own, even where the total
  // stays below 7.
  const isProneToBleed = countYes(v.ulcer, v.bleed3mo, v.plt50) > 0;
  // The reassuring wording is withheld from such a patient. A woman of 50 with an ulcer has 1.5 +
  // 4.5 = 6 points, which would otherwise read as lower bleeding risk.
  const verdictAtLowScore = isProneToBleed ? '' : ' · 较低出血风险';
  const verdict = isHighRisk ? ' · 较高大出血风险' : verdictAtLowScore;
  const level = isHighRisk ? 'high' : 'ok';

  const result: CalcSuccess = {
    primary: { label: 'IMPROVE', value: String(score), unit: `分${verdict}` },
    level,
    lines: [
      adviceLine('分层', '<7 较低出血风险；≥7 较高大出血风险。'),
      line('GFR', '≥60 → 0; 30–59 → +1; <30 → +2.5.'),
      line('依据', IMPROVE_BLEED_SOURCE),
    ],
    interpret: `IMPROVE 出血评分对住院内科患者的大出血风险分层。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  };
  // The caution carries its own high level and lifts the result above what the total gave: the
  // same 6-point patient ends as high, not ok.
  return withCautions(
    result,
    ...cautionsAbove(level, {
      when: isProneToBleed,
      level: 'high',
      text: '活动性胃十二指肠溃疡、入院前 3 个月内出血或血小板 <50×10⁹/L：任一项即按高出血风险',
    }),
  );
}

const improveBleed: ClinicalTool = {
  key: 'improve_bleed',
  name: 'IMPROVE 出血风险评分',
  short: 'IMPROVE出血',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '内科住院患者的大出血风险评估（IMPROVE bleeding）。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 70' }),
    sexField('性别', [
      ['M', '男(+1)'],
      ['F', '女'],
    ]),
    select('gfr', 'GFR (mL/min/1.73m²)', [
      ['ge60', '≥60'],
      ['30_59', '30–59 (+1)'],
      ['lt30', '<30 (+2.5)'],
    ]),
    select('ulcer', '活动性胃十二指肠溃疡', numberedAnswers(['无', '有(+4.5)'])),
    ...items(numberedAnswers(['无', '有(+4)']), { bleed3mo: '入院前 3 个月内出血', plt50: '血小板 <50×10⁹/L' }),
    select('hepatic', '肝功能衰竭(INR >1.5)', numberedAnswers(['无', '有(+2.5)'])),
    select('icu', 'ICU/CCU 住院', numberedAnswers(['否', '是(+2.5)'])),
    ...items(numberedAnswers(['无', '有(+2)']), {
      cvc: '中心静脉导管',
      rheum: '风湿性疾病',
      cancer: '活动性肿瘤/现患癌',
    }),
  ],
  compute: computeImproveBleed,
  note: `IMPROVE bleeding — ${IMPROVE_BLEED_SOURCE}。GFR 30–59 +1、<30 +2.5.`,
};

/**
 * Held apart from the other inputs because the result lines need its points again to separate them
 * from the core score.
 */
const RAISED_D_DIMER = select('ddimer', 'D-dimer ≥2× ULN', scoredAnswers(['0', 'No / unknown'], 'Yes (+2)'));

/**
 * No message for missing answers is set, so a partly filled form still gets a score. The high band
 * starts at 2, which a raised D-dimer reaches alone; the floor of -Infinity takes whatever lies
 * below.
 */
const improvedd = pointScore({
  key: 'improvedd',
  name: 'IMPROVEDD 静脉血栓风险评分',
  short: 'IMPROVEDD',
  icon: '🦵',
  category: '血液',
  desc: 'IMPROVE VTE 分值 + D-二聚体≥2×ULN 时 +2 — 内科住院 VTE 风险（含 D-二聚体）。',
  inputs: [
    select('prior', 'Previous VTE', englishYesAdds(3)),
    ...items(englishYesAdds(2), {
      thrombo: 'Known thrombophilia',
      paralysis: 'Lower-limb paralysis',
      cancer: 'Current cancer',
    }),
    ...items(englishYesAdds(1), { immob: 'Immobilised ≥7 days', icu: 'ICU/CCU stay', age: 'Age >60' }),
    RAISED_D_DIMER,
  ],
  primary: 'IMPROVEDD',
  value: String,
  bands: [
    {
      from: 2,
      level: 'high',
      text: 'IMPROVEDD ≥2 — higher symptomatic VTE risk through 77 days in the APEX derivation (HR 2.73)',
    },
    { from: -Infinity, level: 'ok', text: 'IMPROVEDD 0–1 — lower VTE risk in the derivation' },
  ],
  lines(score, { text }, v) {
    // Subtracting the add-on recovers the core score without a second sum: a full total of 14 less
    // 2 leaves 12. With no raised D-dimer the add-on is 0 and both figures agree.
    const addOn = pointsOf(RAISED_D_DIMER, v);
    return [
      line('IMPROVE core', String(score - addOn)),
      line('D-dimer add-on', addOn ? '+2 (≥2× ULN)' : '0'),
      line('Cue', text),
    ];
  },
  interpret:
    'IMPROVEDD is the IMPROVE VTE score plus 2 for a D-dimer of at least twice the upper limit of normal. It was derived in the APEX medical inpatients (Gibson et al., 2017), all of whom received thromboprophylaxis. Bleeding risk must be assessed separately. It is not a diagnostic rule for pulmonary embolism.',
  note: `IMPROVEDD (IMPROVE + D-dimer ≥2× ULN). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Uses the same weights and limit as vtePadua, but under other keys and with the points held in
 * the answer codes: ca is 3 when present. Answers are therefore not interchangeable between the
 * two tools. The missing text is returned as the error while a question is open.
 */
const padua = pointScore({
  key: 'padua',
  name: 'Padua VTE 风险评分',
  short: 'Padua',
  icon: '🦵',
  group: '血栓与凝血',
  desc: '内科住院患者 VTE 风险分层（Barbar 2010）。',
  inputs: [
    select('ca', '活动性肿瘤', presentAdds(3)),
    select('vte', '既往 VTE', presentAdds(3)),
    select('immob', '卧床制动 ≥3 天', yesAdds(3)),
    select('thromb', '已知血栓形成倾向', presentAdds(3)),
    select('trauma', '近 1 月创伤/手术', presentAdds(2)),
    select('age', '年龄 ≥70 岁', yesAdds(1)),
    select('hf', '心力衰竭和/或呼吸衰竭', presentAdds(1)),
    select('mi', '急性心梗或缺血性卒中', presentAdds(1)),
    select('inf', '急性感染和/或风湿性疾病', presentAdds(1)),
    select('obe', '肥胖（BMI≥30）', yesAdds(1)),
    select('horm', '正在激素治疗', yesAdds(1)),
  ],
  missing: '请完成全部 11 项',
  primary: 'Padua',
  value: String,
  bands: [
    { from: 4, level: 'warn', text: '≥4：高危' },
    { from: -Infinity, level: 'ok', text: '<4：低危' },
  ],
  lines: (_, { text }) => [
    line('风险分层', text),
    line('原始研究数据', 'Barbar 2010：高危未预防者 VTE 11.0%、预防者 2.2%；低危 0.3%。'),
  ],
  interpret: '适用于内科住院患者。是否预防及方式按 ASH 2018 等现行指南，并同时评估出血风险。',
  note: 'Padua 评分（Barbar 2010）；需同时评估出血风险。',
});

/**
 * Codes follow the position in the list, 0 to 3, and serve directly as the age points, so
 * reordering the labels would change the score.
 */
const CAPRINI_AGE = select('age', '年龄', numberedAnswers(['<41 岁', '41–60', '61–74', '≥75']));

/**
 * Asks how many factors of each weight apply instead of listing them, so the person filling in the
 * form does the sorting by weight.
 */
const caprini: ClinicalTool = {
  key: 'caprini',
  name: 'Caprini 静脉血栓风险(外科)',
  short: 'Caprini',
  icon: '🦵',
  group: '血栓与凝血',
  desc: '外科住院患者静脉血栓栓塞风险分层(2005 版)。',
  inputs: [
    CAPRINI_AGE,
    number(
      'n1',
      '1 分项个数：小手术、BMI>25、下肢水肿、静脉曲张、近期脓毒症/严重肺病、口服避孕/激素替代、妊娠或产褥期、卧床的内科患者、炎症性肠病史、急性心梗/心衰<1月等',
      { unit: '个', placeholder: '无则填 0', needed: true },
    ),
    number('n2', '2 分项个数：大手术>45min、腹腔镜>45min、关节镜手术、恶性肿瘤、卧床>72小时、石膏固定、中心静脉置管', {
      unit: '个',
      placeholder: '无则填 0',
      needed: true,
    }),
    number(
      'n3',
      '3 分项个数：VTE 既往史、VTE 家族史、Ⅴ因子Leiden/凝血酶原20210A、狼疮抗凝物、抗心磷脂抗体、高同型半胱氨酸、HIT、其他易栓症',
      { unit: '个', placeholder: '无则填 0', needed: true },
    ),
    number('n5', '5 分项个数：脑卒中<1月、择期关节置换、髋/盆/下肢骨折、急性脊髓损伤<1月、多发性创伤<1月', {
      unit: '个',
      placeholder: '无则填 0',
      needed: true,
    }),
  ],
  compute(v) {
    // Only the age band is enforced here. Leaving out a count is read as 0, whereas a missing age
    // has no such neutral reading.
    if (!chosen(CAPRINI_AGE, v)) return { error: '请选择年龄段' };

    // Drops fractions and stops a bad entry from lowering the total: 2.7 becomes 2, while -1,
    // blank or unreadable text becomes 0.
    const countOf = (text: string | undefined) => Math.max(0, leadingInteger(text) || 0);
    // Each count is multiplied by the weight of its group. Age code 2 with one 3-point factor
    // gives 2 + 3 = 5, already high.
    const score = pointsOf(CAPRINI_AGE, v) + countOf(v.n1) + 2 * countOf(v.n2) + 3 * countOf(v.n3) + 5 * countOf(v.n5);
    // The floors agree with CAPRINI_BANDS, but the texts here add the approximate event rates, so
    // a change of limits has to be made in both.
    const { level, text } = bandOf(score, [
      { from: 5, level: 'high', text: '高危（约 6.0%）' },
      { from: 3, level: 'warn', text: '中危（约 3.0%）' },
      { from: 1, level: 'info', text: '低危（约 1.5%）' },
      { from: -Infinity, level: 'ok', text: '极低危（约 <0.5%）' },
    ]);

    return {
      primary: { label: 'Caprini 评分', value: score, unit: '分' },
      level,
      lines: [line('风险分层', text), line('依据', 'ACCP 2012（Gould 2012，PMID 22315263）')],
      interpret:
        'ACCP 第 9 版指南对普通外科与腹盆腔手术的分层：0 分极低危（VTE 约 <0.5%）、1–2 分低危（约 1.5%）、3–4 分中危（约 3.0%）、≥5 分高危（约 6.0%）。预防方式需结合出血风险与本机构流程决定。本评分只评估 VTE 风险，不评估出血风险，药物预防前须先评估出血。年龄为单选，其余因素按所在分值档的个数计分；各专科的阈值可能不同。',
    };
  },
  note: '供执业医师参考；只评 VTE 风险，用药前须评估出血风险。',
};

/**
 * The tests pick tools from this list by key, and padua and vte_padua, like caprini and
 * vte_caprini, are separate entries.
 */
export const INPATIENT_THROMBOSIS_RISK: readonly ClinicalTool[] = [
  vtePadua,
  vteCaprini,
  improveVte,
  improveBleed,
  improvedd,
  padua,
  caprini,
];
