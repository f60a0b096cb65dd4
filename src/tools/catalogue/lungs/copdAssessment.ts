/*
 * Grades COPD by breathlessness, airflow, exacerbations, prognosis and daily burden. Most tools
 * here follow one path: check the answers, derive a number, let bandOf pick its band, and build
 * the result from the band's level and texts. The ABE tool uses a table of groups instead, and CAT
 * leaves the whole path to pointScore. The tools share no results, so a value such as the mMRC
 * grade is entered again wherever it is needed.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { GUIDELINE_TOOL, items, number, numberedAnswers, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, chosen, countYes, isAnyMissing, num, pointsOf } from '#/tools/kit/read';
import { bandOf, line, rng, withCautions } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * The order of the answers sets the points: the first counts 0, so the points equal the grade in
 * the text. Inserting or reordering an answer would shift the grades.
 */
const DYSPNOEA = select(
  'g',
  '呼吸困难程度',
  numberedAnswers([
    '0：仅剧烈活动时气短',
    '1：平地快走或上缓坡时气短',
    '2：因气短平地行走比同龄人慢，或需停下休息',
    '3：平地走约100米或数分钟即需停下喘气',
    '4：明显气短不能出门，或穿脱衣即气短',
  ]),
);

const mmrc: ClinicalTool = {
  key: 'mmrc',
  name: 'mMRC 呼吸困难分级',
  short: 'mMRC',
  icon: '🫁',
  group: '呼吸',
  desc: '改良英国医学研究会呼吸困难量表，常用于慢阻肺评估。',
  inputs: [DYSPNOEA],
  compute(v) {
    // Grade 0 is a valid answer, so a missing answer has to be caught before the points are read
    // and can't be recognised by a falsy grade.
    if (!chosen(DYSPNOEA, v)) return { error: '请选择呼吸困难程度' };

    const grade = pointsOf(DYSPNOEA, v);
    // Runs from the highest limit down, with -Infinity taking the rest, here grades 0 and 1. The
    // limit of 2 is also where the text below changes to a high symptom burden.
    const { level } = bandOf(grade, [
      { from: 4, level: 'high' },
      { from: 3, level: 'warn' },
      { from: 2, level: 'info' },
      { from: -Infinity, level: 'ok' },
    ]);

    return {
      primary: { label: 'mMRC 分级', value: `${grade} 级`, unit: '' },
      level,
      lines: [line('提示', grade >= 2 ? '症状负担较重(GOLD 中 mMRC≥2 属症状多)' : '症状较轻')],
      interpret:
        'mMRC 0–4，是慢阻肺(GOLD)症状评估与 ABE 分组的核心指标之一(mMRC≥2 或 CAT≥10 为症状较多)。也用于其他慢性呼吸/心衰患者的功能性气短描述。需结合肺功能等综合评估。',
    };
  },
  note: '供执业医师参考；为症状量表，需结合肺功能。',
};

const goldGrade: ClinicalTool = {
  key: 'gold_grade',
  name: 'GOLD 气流受限分级（FEV1）',
  short: 'GOLD 1–4',
  icon: '🌬️',
  group: '呼吸',
  desc: '确诊 COPD（支扩后 FEV1/FVC<0.70）后，按支扩后 FEV1 占预计值%分级气流受限严重度。',
  inputs: [number('fev1', '支气管扩张后 FEV1 占预计值%', { unit: '%', placeholder: '如 60' })],
  compute(v) {
    const fev1 = num(v.fev1);
    // Refuses 0 and negative values. Missing input fails as well, since NaN > 0 is false.
    if (!(fev1 > 0)) return { error: '请填写 FEV1 占预计值%' };

    // A high FEV1 is good, so the levels run the other way than in the scores: the top band is ok
    // and the bottom one high. The bands get the unrounded value; rounding first would move 79.6
    // up into grade 1. Each limit belongs to the better grade, so 30 is still grade 3 and 29.9 is
    // grade 4.
    const { level, text } = bandOf(fev1, [
      { from: 80, level: 'ok', text: 'GOLD 1 级（轻度）' },
      { from: 50, level: 'info', text: 'GOLD 2 级（中度）' },
      { from: 30, level: 'warn', text: 'GOLD 3 级（重度）' },
      { from: -Infinity, level: 'high', text: 'GOLD 4 级（极重度）' },
    ]);

    return {
      primary: { label: '气流受限分级', value: text, unit: '' },
      level,
      lines: [line('FEV1%pred', `${round(fev1)}%`)],
      interpret:
        '前提：支扩后 FEV1/FVC<0.70。GOLD 1 ≥80%、2 50–79%、3 30–49%、4 <30%。气流分级与症状/加重的 ABE 分组（见 GOLD ABE 工具）共同指导管理。',
    };
  },
  note: '供执业医师参考；须为支气管扩张试验后的 FEV1，且已确认持续气流受限。',
};

/**
 * The keys are the letters that goldAbe shows, and the const assertion keeps the levels as
 * literals.
 */
const GOLD_GROUPS = {
  A: { level: 'ok', advice: '症状少、加重少。' },
  B: { level: 'warn', advice: '症状多、加重少。重视肺康复与症状管理。' },
  E: { level: 'high', advice: '急性加重高风险。强化戒烟、疫苗、肺康复与加重预防。' },
} as const;

const goldAbe: ClinicalTool = {
  key: 'gold_abe',
  name: 'GOLD ABE 分组（COPD）',
  short: 'GOLD ABE',
  icon: '🌬️',
  ...GUIDELINE_TOOL,
  desc: 'GOLD 2026 稳定期 COPD 评估分组（A/B/E），结合症状与急性加重史指导初始治疗。',
  inputs: [
    select('exac', '过去 1 年急性加重', [
      ['low', '无（0 次中/重度加重）'],
      ['high', '≥1 次中度或重度加重'],
    ]),
    select('symp', '症状负荷', [
      ['low', 'mMRC 0–1（CAT<10）'],
      ['high', 'mMRC ≥2（CAT≥10）'],
    ]),
  ],
  compute(v) {
    if (isAnyMissing(v.exac, v.symp)) return { error: '请选择急性加重史与症状负荷' };

    const hasExacerbations = v.exac === 'high';
    const hasManySymptoms = v.symp === 'high';
    // Exacerbations are tested first because they outweigh symptoms: a patient with an
    // exacerbation is in group E even with few symptoms. Symptoms only separate B from A. The
    // symptom line of the result still reports them for group E.
    const group = hasExacerbations ? 'E' : hasManySymptoms ? 'B' : 'A';
    const { level, advice } = GOLD_GROUPS[group];

    return {
      primary: { label: 'GOLD 分组', value: `${group} 组`, unit: '' },
      level,
      lines: [
        line('加重风险', hasExacerbations ? '高（→E）' : '低'),
        line('症状', hasManySymptoms ? '高(mMRC≥2/CAT≥10)' : '低(mMRC0–1/CAT<10)'),
      ],
      interpret: `${advice}2023 版已将原 C/D 合并为 E。气流受限分级(GOLD 1–4，按 FEV1%)单列，不直接决定字母分组。`,
    };
  },
  note: '分组指导初始治疗，随访按可治疗特征调整。',
};

/**
 * Grades 0 and 1 share the first answer, so the points are one less than the grade: grade 2 gives
 * 1 point and grade 4 gives 3. The value stored here is therefore not the grade that the mMRC tool
 * reports.
 */
const BODE_DYSPNOEA = select('mmrc', 'mMRC 呼吸困难分级', numberedAnswers(['0–1 级', '2 级', '3 级', '4 级']));

const bode: ClinicalTool = {
  key: 'bode',
  name: 'BODE 指数（COPD 预后）',
  short: 'BODE',
  icon: '🌬️',
  ...GUIDELINE_TOOL,
  desc: '综合 BMI、气流阻塞(FEV1%)、呼吸困难(mMRC)、运动能力(6 分钟步行)预测 COPD 患者预后，0–10 分。',
  inputs: [
    number('fev1', 'FEV1 占预计值%', { unit: '%', param: 'fev1', placeholder: '如 55' }),
    number('walk', '6 分钟步行距离', { unit: 'm', placeholder: '如 320' }),
    BODE_DYSPNOEA,
    number('bmi', 'BMI', { unit: 'kg/m²', placeholder: '如 23' }),
  ],
  compute(v) {
    const fev1 = num(v.fev1);
    const walk = num(v.walk);
    const bmi = num(v.bmi);
    // All four parts are required. A missing one would otherwise lower the index and make the
    // prognosis look better than it is.
    if (!allNumbers(fev1, walk, bmi) || !chosen(BODE_DYSPNOEA, v))
      return { error: '请完整填写 FEV1%、步行距离、mMRC、BMI' };

    // Each range includes its lower limit and excludes its upper one: an FEV1 of 36 gives 2
    // points, 35.9 gives 3. The BMI limit is inclusive, so 21 gives the point. An FEV1 of 36, a
    // walk of 150 m, mMRC grade 2 and a BMI of 23 give 2 + 2 + 1 + 0 = 5. The maximum is 3 + 3 + 3
    // + 1 = 10.
    const index =
      rng(fev1, [
        [-Infinity, 36, 3],
        [36, 50, 2],
        [50, 65, 1],
        [65, Infinity, 0],
      ]) +
      rng(walk, [
        [-Infinity, 150, 3],
        [150, 250, 2],
        [250, 350, 1],
        [350, Infinity, 0],
      ]) +
      pointsOf(BODE_DYSPNOEA, v) +
      (bmi <= 21 ? 1 : 0);
    // Quartile and survival sit in the same row as the level, so one lookup keeps the three
    // consistent. An index of 5 gives the third quartile and ≈57%.
    const { level, quartile, survival } = bandOf(index, [
      { from: 7, level: 'high', quartile: '第 4 四分位', survival: '≈18%' },
      { from: 5, level: 'warn', quartile: '第 3 四分位', survival: '≈57%' },
      { from: 3, level: 'info', quartile: '第 2 四分位', survival: '≈67%' },
      { from: -Infinity, level: 'ok', quartile: '第 1 四分位', survival: '≈80%' },
    ]);

    return {
      primary: { label: 'BODE 指数', value: index, unit: '/10' },
      level,
      lines: [line('四分位', quartile), line('约 4 年生存', survival)],
      interpret:
        '指数越高预后越差。四分位 0–2 / 3–4 / 5–6 / 7–10 的 4 年生存率约为 80% / 67% / 57% / 18%（Celli 2004 队列研究）。BODE 对死亡的预测优于单用 FEV1。',
    };
  },
  note: '供执业医师参考；为预后估计，需结合急性加重史与合并症。',
};

/**
 * Gives 0, 1 or 2 points by position. The two forms of grade 5 differ by whether the patient can
 * wash and dress alone.
 */
const EXTENDED_MRC = select(
  'dyspnea',
  '稳定期呼吸困难（eMRCD）',
  numberedAnswers(['< 5 级', '5a（可独立洗漱穿衣）', '5b（洗漱穿衣需协助）']),
);

const decaf: ClinicalTool = {
  key: 'decaf',
  name: 'DECAF 评分（AECOPD 院内死亡）',
  short: 'DECAF',
  icon: '🌬️',
  group: '呼吸',
  desc: 'COPD 急性加重住院患者院内死亡风险，入院即可获得的 5 项指标，0–6 分。',
  inputs: [
    EXTENDED_MRC,
    yesNo('eos', '嗜酸性粒细胞 <0.05×10⁹/L'),
    yesNo('cons', '胸片实变'),
    yesNo('acid', '酸血症 pH <7.30'),
    yesNo('af', '心房颤动（含阵发史）'),
  ],
  compute(v) {
    // Only the dyspnoea grade is required. The four yes/no items count as no when left blank, so a
    // grade of 5a alone already gives a score of 1.
    if (!chosen(EXTENDED_MRC, v)) return { error: '请选择呼吸困难分级' };

    // Up to 2 points for dyspnoea and 1 for each of the four findings, which makes the maximum of
    // 6.
    const score = pointsOf(EXTENDED_MRC, v) + countYes(v.eos, v.cons, v.acid, v.af);
    const { level, text, mortality } = bandOf(score, [
      { from: 3, level: 'high', text: '高危', mortality: '≈15–50%' },
      { from: 2, level: 'warn', text: '中危', mortality: '≈5–10%' },
      { from: -Infinity, level: 'ok', text: '低危', mortality: '≈1–3%' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'DECAF 评分', value: score, unit: '/6' },
      level,
      lines: [line('分层', text), line('院内死亡(约)', mortality)],
      interpret:
        '0–1 低危（无酸中毒者多可早期/常规处理）、2 中危、3–6 高危（院内死亡显著升高，需加强监护、尽早呼吸支持评估与姑息沟通）。eMRCD 5a/5b 指稳定期太气促不能独自出门，5a 可独立洗漱穿衣、5b 需协助。',
    };
    // Acidosis is a warning sign in its own right, whatever the total. As the only finding it
    // gives 1 point and the low-risk band, but the caution raises the level from ok to warn. The
    // score and the mortality estimate stay as computed.
    return withCautions(result, ...emergencyCautions(level, { acidosis: v.acid }));
  },
  note: '供执业医师参考；用于 AECOPD 住院患者风险分层。',
};

/**
 * Points equal the digit shown, so eight items reach at most 40.
 */
const ZERO_TO_FIVE = numberedAnswers(['0', '1', '2', '3', '4', '5']);

const catCopd = pointScore({
  key: 'cat_copd',
  name: 'COPD 评估测试（CAT）',
  short: 'CAT',
  icon: '🫁',
  group: '呼吸',
  desc: 'COPD 症状负担自评，8 项各 0–5 分（共 0–40 分），评价疾病对日常生活的影响。',
  inputs: [
    ...items(ZERO_TO_FIVE, {
      c1: '咳嗽（0 从不 — 5 一直）',
      c2: '咳痰（0 无痰 — 5 满是痰）',
      c3: '胸闷（0 无 — 5 很重）',
      c4: '爬坡/上楼气短（0 不喘 — 5 很喘）',
      c5: '家务活动受限（0 不受限 — 5 严重受限）',
      c6: '离家外出信心（0 有信心 — 5 完全没有）',
      c7: '睡眠（0 睡得好 — 5 睡不好）',
      c8: '精力（0 充沛 — 5 毫无精力）',
    }),
  ],
  primary: 'CAT',
  value: String,
  // Puts the name of the band right behind the maximum, so the headline itself tells the meaning
  // of the score.
  unit: (_, { text }) => `/40 · ${text}`,
  bands: [
    { above: 30, level: 'high', text: '极高影响' },
    { above: 20, level: 'high', text: '高影响' },
    { from: 10, level: 'warn', text: '中等影响' },
    { from: 0, level: 'ok', text: '低影响' },
  ],
  // These limits repeat the bands in words and must change with them. The bands mix two kinds of
  // limit: "above" excludes its number and "from" includes it. So 20 is still medium and 21 high,
  // 30 is high and 31 very high, while 10 already counts as medium.
  lines: () => [
    line('分层', '<10 低影响、10–20 中等、21–30 高、>30 极高。'),
    line(
      '应用',
      '用于评估症状负担及其随访变化。CAT ≥10 为症状多，与 mMRC、急性加重史一起（GOLD ABE 分组）指导治疗；下降 ≥2 分提示改善。',
    ),
    line('依据', 'COPD Assessment Test（Jones 2009；GOLD）'),
  ],
  interpret: `CAT 量化 COPD 的症状负担（0–40）；≥10 为症状多，用于 GOLD 分组与随访。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 CAT（Jones 2009；GOLD）；≥10 为症状多，结合 mMRC 与急性加重史分组。${FOR_PHYSICIANS}`,
});

export const COPD_ASSESSMENT: readonly ClinicalTool[] = [mmrc, goldGrade, goldAbe, bode, decaf, catCopd];
