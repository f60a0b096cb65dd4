/*
 * Defines eight scores that grade how severe a pneumonia is, or how likely. Six are pointScore
 * declarations, where the answer points are added up and the total picks a band that supplies the
 * level and texts. PSI and smartcop have their own compute, because they take typed numbers and
 * rules that depend on age. Several tools then pass the band's level and the patient's answers to
 * emergencyCautions, so that a dangerous sign shows up even when the total is low. The point
 * tables and caution signs refer to answers by input key, so a renamed key must change in both
 * places.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import {
  GUIDELINE_TOOL,
  items,
  number,
  numberedAnswers,
  PRESENT_ABSENT,
  SEX,
  scoredAnswers,
  select,
  yesNo,
} from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_NO_DISPOSITION, NOTICE_REFERENCE_ONLY, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, isYes, lookUp, num, sumYesPoints } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionLineIf, line, withCautions } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Only the confusion question is a select. The yes/no questions may stay open and then add
 * nothing, so confusion alone gives 1 point and the level warn.
 */
const crb65 = pointScore({
  key: 'crb65',
  name: 'CRB-65 院外肺炎评分',
  short: 'CRB-65',
  icon: '🫁',
  group: '呼吸',
  desc: '无需化验的社区获得性肺炎严重度评分，适合门诊/院前分流。',
  ages: 'from14',
  inputs: [
    select('conf', '意识障碍(新发)', PRESENT_ABSENT),
    yesNo('rr', '呼吸频率 ≥30 次/分'),
    yesNo('bp', 'SBP<90 或 DBP≤60 mmHg'),
    yesNo('age65', '年龄 ≥65 岁'),
  ],
  primary: 'CRB-65',
  value: String,
  unit: '/4',
  bands: [
    { from: 3, level: 'high', text: '3–4 分：高死亡风险组' },
    { from: 1, level: 'warn', text: '1–2 分：中等死亡风险组' },
    { from: -Infinity, level: 'ok', text: '0 分：低死亡风险组' },
  ],
  lines: (_, { text }) => [line('风险层', text)],
  interpret:
    'C 意识障碍、R 呼吸 ≥30 次/分、B 低血压（SBP <90 或 DBP ≤60）、65 年龄 ≥65，各 1 分。治疗场所按现行指南与本机构流程，结合氧合、基础病与社会因素决定。',
  note: 'Lim 2003（PMID 12728155）；Bauer 2006（CRB-65）。',
});

/**
 * The keys must equal the input keys of psi, because sumYesPoints looks up the answers by them.
 * Diseases and examination findings are kept apart from the tests because any one of them rules
 * out class I.
 */
const PSI_COMORBIDITIES = { neo: 30, liver: 20, chf: 10, cva: 10, renal: 10 };
const PSI_EXAMINATION = { ams: 20, rr: 20, sbp: 20, temp: 15, pulse: 10 };
/**
 * Test results raise the total but don't rule out class I. A man of 50 with only a high BUN has 50
 * + 20 = 70 points and stays in class I.
 */
const PSI_TESTS = { ph: 30, bun: 20, na: 20, glu: 10, hct: 10, pao2: 10, effusion: 10 };

const PSI_CLASS_I = { level: 'ok', numeral: 'I', mortality: '0.1%', care: '门诊' } as const;
/**
 * A limit given as "above" is exclusive: 130 points are class IV, 131 are class V. The last row
 * takes totals up to 70 from patients whose age or findings rule out class I.
 */
const PSI_CLASSES = [
  { above: 130, level: 'high', numeral: 'V', mortality: '27–31%', care: '住院（考虑 ICU）' },
  { above: 90, level: 'warn', numeral: 'IV', mortality: '8.2–9.3%', care: '住院' },
  { above: 70, level: 'info', numeral: 'III', mortality: '0.9–2.8%', care: '门诊/短期观察' },
  { from: -Infinity, level: 'ok', numeral: 'II', mortality: '0.6%', care: '门诊' },
] as const;

const psi: ClinicalTool = {
  key: 'psi',
  name: 'PSI / PORT 肺炎严重度指数',
  short: 'PSI/PORT',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '社区获得性肺炎严重度与 30 天死亡风险分层（I–V 级），辅助住院/门诊决策。2019 ATS/IDSA 优先推荐。',
  ages: 'from14',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 65' }),
    SEX,
    yesNo('nursing', '养老院居住'),
    yesNo('neo', '肿瘤（活动期或 1 年内确诊；皮肤基底细胞癌、鳞癌除外）'),
    yesNo('liver', '肝病史'),
    yesNo('chf', '充血性心衰史'),
    yesNo('cva', '脑血管病史'),
    yesNo('renal', '肾病史'),
    yesNo('ams', '意识状态改变'),
    yesNo('rr', '呼吸 ≥30 次/分'),
    yesNo('sbp', '收缩压 <90 mmHg'),
    yesNo('temp', '体温 <35℃ 或 ≥40℃'),
    yesNo('pulse', '脉搏 ≥125 次/分'),
    yesNo('ph', '动脉 pH <7.35'),
    yesNo('bun', 'BUN ≥30mg/dL（尿素 ≥10.7mmol/L）'),
    yesNo('na', '血钠 <130 mmol/L'),
    yesNo('glu', '血糖 ≥250mg/dL（≥13.9mmol/L）'),
    yesNo('hct', '红细胞压积 <30%'),
    yesNo('pao2', 'PaO₂ <60 mmHg 或 SpO₂ <90%'),
    yesNo('effusion', '胸腔积液'),
  ],
  compute(v) {
    const age = num(v.age);
    // Sex has to be known because women get 10 points less. Yes/no questions left open are
    // accepted and count as no.
    if (Number.isNaN(age) || !v.sex) return { error: '请填写年龄与性别' };

    const bedsidePoints = sumYesPoints({ ...PSI_COMORBIDITIES, ...PSI_EXAMINATION }, v);
    // The total is rounded before the class is chosen, so the points shown and the class agree. An
    // age of 70.4 without findings gives 70 and class II; unrounded, it would show 70 points
    // beside class III. A woman of 55 without findings gets 55 − 10 = 45.
    const total = round(
      age - (v.sex === 'F' ? 10 : 0) + bedsidePoints + sumYesPoints({ nursing: 10, ...PSI_TESTS }, v),
    );
    // A patient up to 50 years without a finding at the bedside is in class I, whatever the laboratory tests show.
    const isClassOne = age <= 50 && bedsidePoints === 0;
    // A patient of 50 or younger with a bedside finding goes through the normal bands: 40 years
    // and fast breathing make 60 points, class II.
    const { level, numeral, mortality, care } = isClassOne ? PSI_CLASS_I : bandOf(total, PSI_CLASSES);
    const result: CalcSuccess = {
      primary: { label: 'PSI 危险级别', value: `${numeral} 级`, unit: '' },
      level,
      lines: [line('总分', `${total} 分`), line('30 天死亡(约)', mortality), adviceLine('处置参考', care)],
      interpret:
        'I 级为最低危（年龄≤50、无合并症与体检异常）；II ≤70、III 71–90、IV 91–130、V ≥131。低危（I–III）多可门诊，IV–V 建议住院、V 级考虑 ICU。须结合社会因素、氧合与医生判断。',
    };
    // The classes only predict the risk of death. With one of these signs, a patient needs a bed even in a low class.
    return withCautions(
      result,
      ...emergencyCautions(level, {
        lowPressure: v.sbp,
        confusion: v.ams,
        hypoxia: v.pao2,
        acidosis: v.ph,
        fastBreathing: v.rr,
      }),
      { when: isClassOne && total > 90, text: '化验/影像明显异常（总分 >90），不宜仅凭 I 级门诊治疗' },
    );
  },
  note: '供执业医师参考；分级辅助处置，不替代临床综合判断。',
};

/** For each measure of oxygenation, says if a value is too low. Patients up to 50 years have higher limits. */
const IS_HYPOXAEMIC: Record<string, (value: number, young: boolean) => boolean> = {
  pao2: (value, young) => value < (young ? 70 : 60),
  // SpO₂ includes its limit and the other two measures exclude theirs. At 50 years an SpO₂ of 93
  // is too low, but a P/F of 333 is not.
  spo2: (value, young) => value <= (young ? 93 : 90),
  pf: (value, young) => value < (young ? 333 : 250),
};

/** For each measure of oxygenation, the value below which a patient of any age needs oxygen. */
const HYPOXIC_BELOW: Record<string, number> = { pao2: 60, spo2: 90, pf: 250 };

/**
 * Takes the measured rate and oxygenation and applies the limits for the patient's age itself. The
 * smart_cop tool below asks for the finished yes or no instead, so the two have different input
 * keys and answer codes.
 */
const smartcop: ClinicalTool = {
  key: 'smartcop',
  name: 'SMART-COP（CAP 需强化支持预测）',
  short: 'SMART-COP',
  icon: '🫁',
  group: '呼吸',
  desc: '预测社区获得性肺炎是否需要强化呼吸或升压支持（IRVS），8 项、0–11 分，呼吸与氧合阈值随年龄调整。',
  ages: 'from14',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 60' }),
    yesNo('sbp', '收缩压 <90 mmHg'),
    yesNo('multi', '胸片多叶受累'),
    yesNo('alb', '白蛋白 <35 g/L'),
    number('rr', '呼吸频率', { unit: '次/分', param: 'rr', placeholder: '如 24' }),
    yesNo('hr125', '心率 ≥125 bpm'),
    yesNo('conf', '急性意识混乱'),
    select('oxytype', '氧合指标类型', [
      ['pao2', 'PaO₂(mmHg)'],
      ['spo2', 'SpO₂(%)'],
      ['pf', 'PaO₂/FiO₂'],
    ]),
    number('oxyval', '氧合数值', { placeholder: 'PaO₂如70 / SpO₂如94 / PF如300' }),
    yesNo('ph', '动脉 pH <7.35'),
  ],
  compute(v) {
    const age = num(v.age);
    const rr = num(v.rr);
    const oxygenation = num(v.oxyval);
    // Without a chosen measure there is no function to judge the number, and the check below
    // returns the error. The number alone can't tell: 90 may be a PaO₂ or an SpO₂.
    const isLow = lookUp(IS_HYPOXAEMIC, v.oxytype);
    if (!allNumbers(age, rr, oxygenation) || !isLow) return { error: '请填写年龄、呼吸频率、氧合类型与数值' };

    // The age of 50 itself belongs to the younger group, for the breathing rate as well as for
    // oxygenation.
    const isUpTo50 = age <= 50;
    // The yes/no answers give at most 8 points, fast breathing 1 and low oxygenation 2, which
    // makes the 11 shown in the unit.
    const score =
      sumYesPoints({ sbp: 2, multi: 1, alb: 1, hr125: 1, conf: 1, ph: 2 }, v) +
      (rr >= (isUpTo50 ? 25 : 30) ? 1 : 0) +
      (isLow(oxygenation, isUpTo50) ? 2 : 0);
    // The bands use the score alone. Low pressure with no other point scores 2 and gets the level
    // ok here; the caution added at the end lifts it to warn.
    const { level, text, support } = bandOf(score, [
      { from: 7, level: 'high', text: '极高危', support: '约 2/3 需 IRVS' },
      { from: 5, level: 'high', text: '高危', support: '约 1/3 需 IRVS' },
      { from: 3, level: 'warn', text: '中危', support: '约 1/8 需 IRVS' },
      { from: -Infinity, level: 'ok', text: '低危', support: '需 IRVS 风险低' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'SMART-COP', value: score, unit: '/11' },
      level,
      lines: [
        line('分层', text),
        line('强化支持(IRVS)', support),
        line('呼吸/氧合阈值', isUpTo50 ? '≤50 岁档' : '>50 岁档'),
      ],
      interpret:
        '推导研究中，≥3 分识别出 92% 需要强化呼吸或升压支持（IRVS）的患者（Charles 2008）。呼吸频率阈值（≤50 岁 ≥25、>50 岁 ≥30）与低氧阈值（≤50 岁：PaO₂<70、SpO₂≤93、P/F<333；>50 岁：PaO₂<60、SpO₂≤90、P/F<250）已按年龄调整。',
    };
    // These signs use fixed limits, unlike the score. At 40 years an SpO₂ of 93 scores 2 points
    // without a caution, while 89 scores the same 2 points and adds one. HYPOXIC_BELOW needs the
    // same keys as IS_HYPOXAEMIC: for a key missing there, the limit falls back to 0 and no normal
    // reading would count as hypoxia.
    const signs = {
      lowPressure: v.sbp,
      confusion: v.conf,
      hypoxia: oxygenation < (lookUp(HYPOXIC_BELOW, v.oxytype) ?? 0),
      acidosis: v.ph,
      fastBreathing: rr >= 30,
    };
    // The signs may mix answer codes, such as the pressure answer, with booleans computed here.
    return withCautions(result, ...emergencyCautions(level, signs));
  },
  note: '供执业医师参考；预测强化支持需求，不替代临床判断。',
};

/**
 * Each of the six items gives up to 2 points, so the total runs from 0 to 12. Oxygenation has no
 * middle answer, and its codes are written out because numbering the two answers would give 0 and
 * 1. A total of 6 still counts as the lower band; 7 is the first in the higher one.
 */
const cpis = pointScore({
  key: 'cpis',
  name: 'CPIS 临床肺部感染评分',
  short: 'CPIS',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '辅助评估呼吸机相关/医院获得性肺炎的可能性。',
  inputs: [
    select('temp', '体温', numberedAnswers(['36.5–38.4℃', '38.5–38.9℃', '≥39 或 ≤36℃'])),
    select('wbc', '白细胞(×10⁹/L)', numberedAnswers(['4–11', '<4 或 >11', '<4或>11 且杆状核≥50%'])),
    select('secr', '气道分泌物', numberedAnswers(['少量', '较多(非脓性)', '大量脓性'])),
    select('oxy', '氧合 PaO₂/FiO₂', [
      ['0', '>240 或有 ARDS'],
      ['2', '≤240 且无 ARDS'],
    ]),
    select('cxr', '胸片浸润影', numberedAnswers(['无浸润', '弥漫/斑片', '局限性浸润'])),
    select('cult', '气道吸取物培养', numberedAnswers(['阴性/少量', '中-大量致病菌', '革兰染色与培养一致的致病菌'])),
  ],
  missing: '请完成各项',
  primary: 'CPIS',
  unit: '分',
  bands: [
    { above: 6, level: 'high', text: '>6 提示肺炎可能性较高' },
    { from: -Infinity, level: 'info', text: '≤6 肺炎可能性较低' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret: NOTICE_NO_DISPOSITION,
  note: '供执业医师参考。',
});

/**
 * The answers get the codes 0 and 1 by their position in the list, and these codes are the points.
 * All five items therefore weigh the same.
 */
const adrop = pointScore({
  key: 'adrop',
  name: 'A-DROP 肺炎严重度（JRS）',
  short: 'A-DROP',
  icon: '🫁',
  group: '呼吸',
  desc: '日本呼吸学会对 CURB-65 的改良，用于社区获得性肺炎的严重度分级（0–5 分）。',
  ages: 'from14',
  inputs: [
    ...items(numberedAnswers(['否', '是(+1)']), {
      age: '年龄(男≥70 / 女≥75)',
      dehydration: '脱水(BUN≥21mg/dL 或临床脱水)',
      respiration: '呼吸衰竭(SpO2≤90% 或 PaO2≤60mmHg)',
      orientation: '意识障碍(confusion)',
      pressure: '收缩压 ≤90 mmHg',
    }),
  ],
  primary: 'A-DROP',
  value: String,
  // The grade is part of the unit, so the headline reads for example "3/5 · 重度". This keeps 3 and
  // 4 points apart, which share the level high.
  unit: (_, { text }) => `/5 · ${text}`,
  bands: [
    { from: 4, level: 'high', text: '极重度' },
    { from: 3, level: 'high', text: '重度' },
    { from: 1, level: 'warn', text: '中度' },
    { from: 0, level: 'ok', text: '轻度' },
  ],
  // The note on shock appears when the pressure answer is yes and the total is below 4. From 4
  // points on, the grade is already the highest one and the note would add nothing.
  lines: (score, _band, v) => [
    line(
      '构成',
      '年龄（男 ≥70 / 女 ≥75 岁）、脱水（BUN ≥21 mg/dL）、呼吸（SpO₂ ≤90% 或 PaO₂ ≤60 mmHg）、意识障碍、收缩压 ≤90 mmHg，各 +1。',
    ),
    line('分级', '0 轻度 · 1–2 中度 · 3 重度 · 4–5 极重度。'),
    ...cautionLineIf(isYes(v.pressure) && score < 4, '如已休克，不论总分均按极重度对待。'),
  ],
  interpret:
    'A-DROP 对社区获得性肺炎的严重度分级；治疗场所与方案结合影像、合并症与社会因素，按现行指南与本院流程执行。',
  note: 'Miyashita N et al., Intern Med 2006;45(7):419-28 (PMID 16679695)（A-DROP，日本呼吸学会 CAP 指南）。',
});

/**
 * An answer's code is the number in its label, so changing the points in a label also changes the
 * code that saved answers must match. Current smokers have the code 3b, which still counts as 3
 * points: with both answers worth 4 it makes 4 + 4 + 3 = 11, one short of the high band.
 */
const mulbsta = pointScore({
  key: 'mulbsta',
  name: 'MuLBSTA 病毒性肺炎评分',
  short: 'MuLBSTA',
  icon: '🦠',
  group: '感染',
  desc: 'MuLBSTA（0–20）估计病毒性肺炎死亡风险。',
  ages: 'from14',
  inputs: [
    select('multi', '多叶浸润', scoredAnswers('否（0）', '是（+5）')),
    ...items(scoredAnswers('否（0）', '是（+4）'), { lymph: '淋巴细胞 ≤0.8×10⁹/L', bact: '细菌共感染' }),
    // No answer has the code "3", because older saved results have it for smokers and ex-smokers alike.
    select('smoke', '吸烟史', scoredAnswers('从不吸烟（0）', '已戒烟（+2）', ['3b', '现吸烟（+3）'])),
    ...items(scoredAnswers('否（0）', '是（+2）'), { htn: '高血压', age: '年龄 ≥60 岁' }),
  ],
  missing: '请完成全部 MuLBSTA 项目。',
  primary: 'MuLBSTA',
  value: String,
  unit: '/20',
  bands: [
    { from: 12, level: 'high', text: '≥12 — higher mortality band — consider higher acuity care' },
    { from: 6, level: 'warn', text: '6–11 — intermediate risk — closer monitoring' },
    { from: -Infinity, level: 'ok', text: '0–5 — lower mortality band in derivation' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'MuLBSTA was derived for the mortality of viral pneumonia, from multilobar infiltrates, lymphopenia, bacterial coinfection, smoking history, hypertension and age ≥60. Use it with CURB-65, PSI, SCAP and local viral-pneumonia pathways. It is not a standalone triage rule for COVID-era cohorts without local calibration.',
  note: `MuLBSTA score. ${ONLY_PHYSICIANS}`,
});

/**
 * The minor criteria reach the severe band only together: fast breathing alone gives 9 points and
 * stays below it, while age and the chest film give 5 + 5 = 10.
 */
const scap = pointScore({
  key: 'scap',
  name: 'SCAP 评分（重症社区获得性肺炎）',
  short: 'SCAP',
  icon: '🫁',
  group: '感染',
  desc: 'SCAP：主要标准或次要合计 ≥10 提示重症 CAP。',
  ages: 'from14',
  inputs: [
    select('ph', '动脉血 pH <7.30（主要）', scoredAnswers('否（0）', '是（+13）')),
    select('sbp', '收缩压 <90 mmHg（主要）', scoredAnswers('否（0）', '是（+11）')),
    select('rr', '呼吸频率 >30/分', scoredAnswers('否（0）', '是（+9）')),
    select('o2', 'PaO₂ <54 mmHg 或 PaO₂/FiO₂ <250', scoredAnswers('否（0）', '是（+6）')),
    ...items(scoredAnswers('否（0）', '是（+5）'), {
      bun: 'BUN >30 mg/dL（尿素 >11 mmol/L）',
      ams: '意识改变',
      age: '年龄 ≥80 岁',
      xr: '胸片多叶或双侧浸润',
    }),
  ],
  missing: '请完成全部 SCAP 项目。',
  primary: 'SCAP',
  value: String,
  unit: 'points',
  // A major criterion alone already means a severe pneumonia. It adds more than 10 points, so it reaches this band.
  bands: [
    {
      from: 10,
      level: 'high',
      advice:
        'Severe CAP is defined by a major criterion (pH <7.30 or SBP <90) or a minor sum ≥10. Align disposition with the ATS/IDSA severe-CAP definitions and local ICU criteria. SCAP is one validated European tool beside CURB-65, PSI and SMART-COP.',
    },
    {
      from: -Infinity,
      level: 'ok',
      advice:
        'SCAP not severe. Continue routine CAP severity tools and clinical judgment for ward vs step-down placement.',
    },
  ],
  // Low pressure and low pH aren't passed on here. Either one alone gives 11 or 13 points and so
  // already reaches the level high.
  cautions: (_, { level }, v) => emergencyCautions(level, { confusion: v.ams, hypoxia: v.o2, fastBreathing: v.rr }),
  lines(_, { level }, v) {
    // A major criterion takes precedence in the wording, even if the minor points alone would
    // reach 10. The text is worked out for any total but used only in the high band.
    const severeText = num(v.ph) > 0 || num(v.sbp) > 0 ? 'Severe — major criterion present' : 'Severe — minor sum ≥10';
    return [line('Classification', level === 'high' ? severeText : 'Not severe by SCAP')];
  },
  // The explanation comes from the band, so it changes with the result instead of being one fixed
  // text.
  interpret: (_, { advice }) => advice,
  note: `SCAP score. ${ONLY_PHYSICIANS}`,
});

/**
 * Shared by the two highest bands, which differ in the predicted risk but not in the advice.
 */
const CONSIDER_INTENSIVE_CARE = '高/极高危：考虑 ICU 监护、积极器官支持，警惕需机械通气/升压';

/**
 * There is no age input. The doctor applies the age limits when answering R and O, so both
 * questions state the limits for each age group in their labels.
 */
const smartCop = pointScore({
  key: 'smart_cop',
  name: 'SMART-COP（肺炎 IRVS 预测）',
  short: 'SMART-COP',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'SMART-COP 评分（0–11）预测社区获得性肺炎需强化呼吸或血管活性支持(IRVS)。',
  ages: 'from14',
  inputs: [
    select('s', 'S 收缩压 <90 mmHg', scoredAnswers(['0', '否'], '是（2）')),
    ...items(scoredAnswers(['0', '否'], '是（1）'), {
      m: 'M 多叶受累(胸片)',
      a: 'A 白蛋白 <3.5 g/dL',
      r: 'R 呼吸快（≤50岁≥25 或 >50岁≥30 /min）',
      t: 'T 心动过速 HR≥125',
      c: 'C 急性意识模糊',
    }),
    ...items(scoredAnswers(['0', '否'], '是（2）'), {
      o: 'O 氧合低（≤50岁 PaO₂<70/SpO₂≤93/PF<333；>50岁 PaO₂<60/SpO₂≤90/PF<250）',
      p: 'P 动脉 pH <7.35',
    }),
  ],
  missing: '请完成 8 项',
  primary: 'SMART-COP',
  // The unit is written into the value, so the result is a text such as "2 分" and not a number.
  value: score => `${score} 分`,
  bands: [
    { from: 7, level: 'high', text: '极高危（约 2/3 需 IRVS）', advice: CONSIDER_INTENSIVE_CARE },
    { from: 5, level: 'high', text: '高危（约 1/3 需 IRVS）', advice: CONSIDER_INTENSIVE_CARE },
    { from: 3, level: 'warn', text: '中危（约 1/8 需 IRVS）', advice: '中危：密切监测、必要时升级监护级别' },
    { from: -Infinity, level: 'info', text: '低危（IRVS 风险低）', advice: '低危：常规病房处理，动态评估' },
  ],
  // The answer to R isn't used as a sign of fast breathing: up to 50 years it is yes from 25
  // breaths a minute, while the caution in smartcop starts at 30.
  cautions: (_, { level }, v) =>
    emergencyCautions(level, { lowPressure: v.s, confusion: v.c, hypoxia: v.o, acidosis: v.p }),
  // Only the treatment line is an adviceLine. With low pressure alone, 2 points, the caution lifts
  // the level and the advice for a normal ward disappears, but the risk group stays.
  lines: (score, { text, advice }) => [
    line('分级', `${score} 分（0–11）→ ${text}`),
    adviceLine('处理方向', advice),
    line(
      '说明',
      'IRVS 指强化呼吸支持（机械通气）或血管活性药支持；R 与 O 两项用年龄校正的阈值；≥3 分敏感性高，可识别 PSI 与 CURB-65 漏掉的重症',
    ),
    line('依据', 'SMART-COP 原始研究（Clin Infect Dis 2008）'),
  ],
  interpret: `SBP<90（2）、多叶受累（1）、白蛋白<3.5（1）、呼吸急促（1）、HR≥125（1）、意识模糊（1）、氧合低（2）、pH<7.35（2），总分 0–11，预测是否需强化呼吸或血管活性支持：0–2 低危、3–4 中危、5–6 高危、≥7 极高危。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 SMART-COP（2008）；S2、M1、A1、R1、T1、C1、O2、P2，总分 0–11，IRVS 风险 0–2 低、3–4 中、5–6 高、≥7 极高；R 与 O 的阈值随年龄而异，${FOR_PHYSICIANS}`,
});

export const PNEUMONIA_SEVERITY: readonly ClinicalTool[] = [crb65, psi, smartcop, cpis, adrop, mulbsta, scap, smartCop];
