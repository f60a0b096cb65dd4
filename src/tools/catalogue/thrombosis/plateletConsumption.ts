/*
 * Offers five scores for conditions that use up platelets: overt DIC, heparin-induced
 * thrombocytopenia, TTP, JAAM DIC and sepsis-induced coagulopathy. The ISTH tool has its own
 * compute because it grades measured platelets and fibrinogen itself. The other four ask for
 * answers that are already graded, and pointScore adds the codes and picks the band. Where a
 * caution depends on the score, its limit repeats a band's floor, so the two must be moved
 * together.
 */
import { items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, num, pointsOf } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The codes are points and skip 1: a moderate rise adds 2 and a marked one 3.
 */
const FIBRIN_MARKER = select('fib_marker', '纤维蛋白相关标志物(D-二聚体/FDP)', [
  ['0', '无升高'],
  ['2', '中度升高'],
  ['3', '明显升高'],
]);
/**
 * Here the position in the list is the score, so the order from shortest to longest must stay.
 */
const PT_PROLONGATION = select('pt', 'PT 延长', numberedAnswers(['<3 秒', '3–6 秒', '>6 秒']));

const isthDic: ClinicalTool = {
  key: 'isth_dic',
  name: 'ISTH 显性 DIC 评分',
  short: 'DIC 评分',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '国际血栓与止血学会显性弥散性血管内凝血评分（≥5 分符合显性 DIC）。',
  inputs: [
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt', placeholder: '如 80' }),
    FIBRIN_MARKER,
    PT_PROLONGATION,
    number('fib', '纤维蛋白原', { unit: 'g/L', placeholder: '如 1.5' }),
  ],
  compute(v) {
    const platelets = num(v.plt);
    const fibrinogen = num(v.fib);
    // Both measurements and both selects have to be present before anything is graded. Otherwise a
    // missing value would fail the comparisons below and still be given points, for instance 1 for
    // an unreadable fibrinogen.
    if (!allNumbers(platelets, fibrinogen) || !allAnswered([FIBRIN_MARKER, PT_PROLONGATION], v))
      return { error: '请完整填写 4 项' };

    // Each part keeps its name beside its points so that the same list feeds both the total and
    // the result lines. Platelets of 50 to 100 inclusive give 1, and fibrinogen of 1 or less gives
    // 1.
    const parts = [
      { name: '血小板', points: platelets < 50 ? 2 : platelets <= 100 ? 1 : 0 },
      { name: '纤维标志物', points: pointsOf(FIBRIN_MARKER, v) },
      { name: 'PT 延长', points: pointsOf(PT_PROLONGATION, v) },
      { name: '纤维蛋白原', points: fibrinogen > 1 ? 0 : 1 },
    ];
    // Platelets 49, marker 3, PT code 2 and fibrinogen 0.5 give 2 + 3 + 2 + 1 = 8, the maximum.
    const score = parts.reduce((sum, { points }) => sum + points, 0);

    // There is no ok level: a total of 0 is still shown as warn, and 5 or more as high. The
    // interpretation switches at the same limit.
    return {
      primary: { label: 'ISTH DIC 评分', value: score, unit: '分' },
      level: score >= 5 ? 'high' : 'warn',
      lines: parts.map(({ name, points }) => line(`${name}得分`, points)),
      interpret:
        score >= 5
          ? '≥5 分：符合显性 DIC（须有可致 DIC 的基础疾病），每日复评。'
          : '<5 分未达显性 DIC，若临床怀疑可 1–2 天后复查（非显性 DIC）。需在已知促 DIC 基础疾病前提下应用。',
    };
  },
  note: '供执业医师参考；应在存在 DIC 相关基础疾病时使用。',
};

/**
 * Codes run from 2 down to 0, and a higher total makes HIT more likely. In t4 that means 2 stands
 * for no other cause. With four questions the total is 0 to 8, and a blank one returns the missing
 * text.
 */
const fourts = pointScore({
  key: 'fourts',
  name: '4Ts 评分（HIT）',
  short: '4Ts',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '肝素诱导血小板减少症(HIT)临床概率评分。',
  inputs: [
    select('t1', '血小板减少程度', [
      ['2', '下降>50% 且最低≥20'],
      ['1', '下降30–50% 或最低10–19'],
      ['0', '下降<30% 或最低<10'],
    ]),
    select('t2', '发生时间', [
      ['2', '用药5–10天，或≤1天(30 天内用过肝素)'],
      ['1', '符合但不明确/>10天，或≤1天(30–100 天前用过肝素)'],
      ['0', '<4天且 100 天内未用过肝素'],
    ]),
    select('t3', '血栓或其他后果', [
      ['2', '新血栓/皮肤坏死/急性全身反应'],
      ['1', '进展/复发或可疑血栓'],
      ['0', '无'],
    ]),
    select('t4', '其他血小板减少原因', [
      ['2', '无其他明显原因'],
      ['1', '可能有其他原因'],
      ['0', '明确有其他原因'],
    ]),
  ],
  missing: '请完成 4 项选择',
  primary: '4Ts 评分',
  unit: '分',
  bands: [
    { from: 6, level: 'high', text: '高概率' },
    { from: 4, level: 'warn', text: '中等概率' },
    { from: -Infinity, level: 'ok', text: '低概率' },
  ],
  // The limit equals the floor of the intermediate band, so the advice on heparin appears for both
  // intermediate and high probability.
  cautions: score => [
    {
      when: score >= 4,
      text: '停所有肝素（含冲管），无活动性出血者换非肝素抗凝药，不等抗体结果；血小板恢复前不用华法林',
    },
  ],
  lines: (_, { text }) => [line('HIT 临床概率', text)],
  interpret:
    '0–3 低、4–5 中、6–8 高。低概率阴性预测值高，多可基本排除 HIT. 低分阴性预测值高；中、高分的阳性预测值因场景而异，确诊依赖抗体与功能试验。',
  note: '供执业医师参考；中/高概率需结合抗体检测确诊。',
});

/**
 * Cancer and transplant are scored in reverse: their absence earns the point, so code 1 means
 * absent. Each of the seven items is worth one point. No missing text is set, and a blank item
 * adds nothing: with the other five at 1 and these two blank, the total is 5, not 7.
 */
const plasmic = pointScore({
  key: 'plasmic',
  name: 'PLASMIC 评分（TTP/严重ADAMTS13缺乏）',
  short: 'PLASMIC',
  icon: '🩸',
  group: '血液',
  desc: '在微血管病性溶血伴血小板减少的患者中，预测严重 ADAMTS13 缺乏（TTP）。',
  inputs: [
    ...items(numberedAnswers(['否', '是(+1)']), {
      plt: '血小板 <30×10⁹/L',
      hemolysis: '溶血(网织>2.5% 或 触珠蛋白测不到 或 间接胆红素>2.0mg/dL)',
    }),
    ...items(scoredAnswers('无(+1)', '有(0)'), {
      cancer: '活动性癌症(近1年因癌治疗)',
      transplant: '实体器官/干细胞移植史',
    }),
    ...items(numberedAnswers(['否', '是(+1)']), {
      mcv: 'MCV <90 fL',
      inr: 'INR <1.5',
      cr: '肌酐 <2.0 mg/dL(176.8µmol/L)',
    }),
  ],
  primary: 'PLASMIC 评分',
  value: String,
  // The band's wording goes into the unit, next to the number, as this tool's lines do not repeat
  // it.
  unit: (_, { text }) => `/7 · ${text}（严重ADAMTS13缺乏）`,
  bands: [
    { from: 6, level: 'high', text: '高危' },
    { from: 5, level: 'warn', text: '中危' },
    { from: 0, level: 'ok', text: '低危' },
  ],
  // Same limit as the high band, so a total of 5 gets no treatment advice.
  cautions: score => [
    {
      when: score >= 6,
      text: '微血管病性溶血者留取 ADAMTS13 标本后立即血浆置换，无致命出血不输血小板',
    },
  ],
  lines: () => [
    line('适用前提', '仅用于疑似血栓性微血管病者：微血管病性溶血伴血小板减少，涂片见破碎红细胞，血小板 <150×10⁹/L。'),
    line('分层', '0–4 低危（严重缺乏的概率很低）；5 中危；6–7 高危（强烈提示 TTP）。'),
    line('依据', 'PLASMIC Score（Bendapudi 2017，Lancet Haematol）'),
  ],
  interpret: 'PLASMIC 预测严重 ADAMTS13 缺乏（推导研究 C 统计量 0.96）；确诊依靠 ADAMTS13 活性检测。',
  note: '依据 PLASMIC（Bendapudi 2017）。',
});

/**
 * The codes for platelets and FDP jump from 1 to 3, so the maximum is 1 + 3 + 1 + 3 = 8. The worst
 * platelet grade alone gives 3 and stays below the limit; one more point from any other item
 * reaches it.
 */
const jaamDic = pointScore({
  key: 'jaam_dic',
  name: 'JAAM DIC 诊断评分',
  short: 'JAAM DIC',
  icon: '🩸',
  category: '血液',
  desc: '日本急救医学会 DIC：SIRS、血小板、PT 比值、FDP — 总分≥4 支持诊断。',
  inputs: [
    select('sirs', 'SIRS criteria ≥3', numberedAnswers(['No → 0', 'Yes → +1'])),
    select('plt', 'Platelet points', [
      ['0', '≥120 ×10⁹/L and no rapid fall → 0'],
      ['1', '≥80 and <120 or ≥30% decrease/24h → +1'],
      ['3', '<80 or ≥50% decrease/24h → +3'],
    ]),
    select('pt', 'PT ratio (patient/control)', numberedAnswers(['<1.2 → 0', '≥1.2 → +1'])),
    select('fdp', 'FDP (μg/mL)', [
      ['0', '<10 → 0'],
      ['1', '≥10 and <25 → +1'],
      ['3', '≥25 → +3'],
    ]),
  ],
  primary: 'JAAM DIC',
  value: String,
  unit: 'points',
  bands: [
    { from: 4, level: 'high', text: 'Meets JAAM DIC diagnostic threshold' },
    { from: -Infinity, level: 'ok', text: 'Below JAAM DIC threshold — still correlate clinically' },
  ],
  lines: (_, { text }) => [line('Threshold', '≥4 suggests DIC by JAAM'), line('Cue', text)],
  interpret:
    'Points: ≥3 SIRS criteria +1; platelets ≥80 and <120 ×10⁹/L or a ≥30% fall in 24 h +1, <80 or a ≥50% fall +3; PT ratio ≥1.2 +1; FDP ≥10 and <25 μg/mL +1, ≥25 +3. A total of ≥4 supports DIC in a fitting clinical setting. The JAAM system differs from the ISTH overt-DIC score: use the one your unit has adopted. Not a transfusion algorithm on its own.',
  note: `JAAM DIC diagnostic criteria. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Three items of 0 to 2 points make a maximum of 6. The SOFA answer is capped: a sum of 2 or more
 * counts as 2. One point in each item gives 3, and raising one of them to 2 reaches the limit of
 * 4.
 */
const sic = pointScore({
  key: 'sic',
  name: '脓毒症诱导凝血病（ISTH SIC）',
  short: 'SIC',
  icon: '🩸',
  category: '重症',
  desc: 'ISTH SIC：血小板 + PT-INR + SOFA 四项之和（呼吸、循环、肝、肾）各 0–2 分；≥4 分支持脓毒症诱导凝血病。',
  inputs: [
    select('plt', 'Platelet count (×10⁹/L)', numberedAnswers(['0 — ≥150', '1 — 100–149', '2 — <100'])),
    select('inr', 'PT-INR', numberedAnswers(['0 — ≤1.2', '1 — >1.2 to ≤1.4', '2 — >1.4'])),
    select(
      'sofa',
      'SOFA 四项之和（呼吸、循环、肝、肾）',
      numberedAnswers(['0 — SOFA = 0', '1 — SOFA = 1', '2 — SOFA ≥2']),
    ),
  ],
  primary: 'SIC',
  value: String,
  unit: '/6',
  bands: [
    { from: 4, level: 'warn', text: '≥4 — meets ISTH SIC threshold in septic context' },
    { from: -Infinity, level: 'ok', text: '<4 — does not meet SIC threshold (does not exclude DIC)' },
  ],
  lines: (_, { text }) => [line('Threshold', '≥4'), line('Cue', text)],
  interpret:
    'Points: platelets ≥150 ×10⁹/L 0, 100–149 1, <100 2; PT-INR ≤1.2 0, >1.2 to ≤1.4 1, >1.4 2; a sum of four SOFA items (respiratory, cardiovascular, hepatic, renal) of 0, 1 or ≥2 gives 0, 1 or 2. A score of ≥4 supports sepsis-induced coagulopathy when infection or sepsis is present; it appears earlier than overt ISTH DIC. Not a stand-alone protocol for transfusion or anticoagulation.',
  note: `ISTH SIC sepsis-induced coagulopathy score (Iba). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * The test helper receives this list and finds each tool by its key.
 */
export const PLATELET_CONSUMPTION: readonly ClinicalTool[] = [isthDic, fourts, plasmic, jaamDic, sic];
