/*
 * Helps place a patient with suspected or confirmed pulmonary embolism: Hestia on outpatient
 * treatment, Bova on short-term risk at normal blood pressure, and simplified Geneva on
 * probability before testing. All three are built by pointScore, which passes the total, the
 * chosen band and, where needed, the answers to the callbacks that word the result.
 */
import { items, NO_YES, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * A checklist in the form of a score: each yes adds 1, so the total is the number of positive
 * criteria, 0 to 11. A single one is enough for the high level.
 */
const hestia = pointScore({
  key: 'hestia',
  name: 'Hestia 标准（PE门诊治疗资格）',
  short: 'Hestia',
  icon: '🫀',
  group: '血栓与凝血',
  desc: '急性肺栓塞门诊治疗的 11 项 Hestia 排除标准。',
  inputs: [
    ...items(NO_YES, {
      c1: '血流动力学不稳定',
      c2: '需溶栓或取栓',
      c3: '活动性出血或高出血风险',
      c4: '需吸氧 >24h 维持 SpO2>90%',
      c5: '抗凝治疗期间发生的 PE',
      c6: '需静脉镇痛 >24h',
      c7: '因医学或社会原因需住院 >24h',
      c8: '肌酐清除率 <30 mL/min',
      c9: '严重肝功能损害',
      c10: '妊娠',
      c11: '肝素诱导血小板减少症(HIT)病史',
    }),
  ],
  primary: 'Hestia 阳性标准',
  value: String,
  // The bands carry no text, so the wording here, in the lines and in the interpretation depends
  // on whether the count is 0.
  unit: count => (count === 0 ? ' · 无任一标准' : ' · 不宜门诊治疗，应住院'),
  bands: [
    { from: 1, level: 'high' },
    { from: 0, level: 'ok' },
  ],
  lines: count => [
    line('规则', '任一项为“是”即不宜门诊治疗。'),
    line(
      '本例',
      count === 0
        ? '全部阴性者，在血流动力学稳定、可口服抗凝、随访可及、患者意愿的前提下，可考虑门诊治疗。'
        : `有 ${count} 项阳性：应住院治疗。`,
    ),
    line(
      '提示',
      'Hestia 是排除标准而非分级评分：任一项阳性即不属于原研究的门诊治疗人群。可与 sPESI、右室影像互补；最终按血流动力学、出血风险与社会支持个体化决定。',
    ),
    line('依据', 'Hestia criteria（Zondag 2011，J Thromb Haemost）'),
  ],
  // The recurrence figure is quoted only when no criterion is met, because it describes patients
  // chosen for home treatment.
  interpret: count =>
    `应结合 sPESI、右室评估与社会支持。${count === 0 ? '原研究按此标准选择门诊治疗者 3 个月 VTE 复发 2.0%。' : ''}`,
  note: '依据 Hestia（Zondag 2011）。',
});

/**
 * The first three items carry 2 points as their code and heart rate carries 1, for a maximum of 7.
 */
const bova = pointScore({
  key: 'bova',
  name: 'BOVA 评分（正常血压PE危险分层）',
  short: 'BOVA',
  icon: '🫀',
  group: '血栓与凝血',
  desc: '估计血压正常的急性肺栓塞 30 天并发症或死亡风险（0–7 分，分 I–III 级）。',
  inputs: [
    ...items(scoredAnswers(['0', '否'], '是(+2)'), {
      sbp: '收缩压 90–100 mmHg',
      trop: '心肌肌钙蛋白升高',
      rvd: '右室功能障碍(超声/CT)',
    }),
    select('hr', '心率 ≥110 次/分', numberedAnswers(['否', '是(+1)'])),
  ],
  primary: 'BOVA 评分',
  value: String,
  unit: (_, { text }) => `/7 · ${text}`,
  bands: [
    { from: 5, level: 'high', text: 'Ⅲ级(高危)' },
    { from: 3, level: 'warn', text: 'Ⅱ级(中危)' },
    { from: 0, level: 'ok', text: 'Ⅰ级(低危)' },
  ],
  // Compares with "2" because that is the code of a yes for this item; "1" would never match. Low
  // pressure alone totals 2, which is class I, and the caution lifts it to warn. A raised troponin
  // alone also totals 2 but stays ok.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.sbp === '2', text: '收缩压 ≤100 mmHg：不按低危处理，不宜门诊治疗' }),
  lines: () => [
    line('构成', '收缩压 90–100 mmHg +2、肌钙蛋白升高 +2、右室功能障碍 +2、心率 ≥110 次/分 +1。'),
    line('分级', 'Ⅰ级 0–2 低危；Ⅱ级 3–4 中危；Ⅲ级 >4 高危，30 天 PE 相关并发症或死亡风险较高。'),
    line('提示', '仅用于血压正常、无休克的肺栓塞；不用于低血压或休克的高危 PE。'),
    line('依据', 'BOVA Score（Bova 2014，Eur Respir J）'),
  ],
  interpret: `不适用于伴休克的高危 PE。${NOTICE_DIRECTION_REFERENCE}Ⅰ/Ⅱ/Ⅲ 级的 30 天 PE 相关并发症发生率分别为 4.2%/10.8%/29.2%。`,
  note: '依据 BOVA（Bova 2014）。',
});

/**
 * Seven items give up to 1 point and heart rate up to 2, for a maximum of 9. An open question
 * returns the missing text.
 */
const simplifiedGeneva = pointScore({
  key: 'simplified_geneva',
  name: '简化日内瓦评分（肺栓塞）',
  short: '简化 Geneva',
  icon: '🫁',
  group: '急诊',
  desc: '简化修订版日内瓦 PE 验前评分（0–9）：多数项 1 分，心率≥95 为 2 分。',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（+1）'), {
      age: '年龄 >65 岁',
      prior: '既往 DVT/PE',
      surg: '1 个月内手术或骨折',
      malig: '活动性恶性肿瘤',
      uleg: '单侧下肢痛',
      hemo: '咯血',
    }),
    select('hr', '心率', scoredAnswers('<75（0）', '75–94（+1）', '≥95（+2）')),
    select('palp', '下肢深静脉触痛且单侧水肿', scoredAnswers('否（0）', '是（+1）')),
  ],
  missing: '请完成全部简化日内瓦项目。',
  primary: 'Simplified Geneva',
  value: String,
  unit: '/9',
  bands: [
    { from: 5, level: 'high', text: 'High pretest probability' },
    { from: 2, level: 'warn', text: 'Intermediate pretest probability' },
    { from: -Infinity, level: 'ok', text: 'Low pretest probability' },
  ],
  // The cue switches between 4 and 5, in step with the floor of the high band, so low and
  // intermediate share the D-dimer route. For example, heart rate 2 plus age, haemoptysis and leg
  // tenderness is 5 and goes to imaging.
  lines: (score, { text }) => [
    line('PE pretest', text),
    line(
      'Pathway cue',
      score <= 4
        ? 'Non-high → high-sensitivity D-dimer; if negative, PE unlikely'
        : 'High → proceed to imaging (usually CTPA)',
    ),
  ],
  interpret:
    'The simplified revised Geneva score gives 1 point per item, and 2 for a heart rate ≥95. Pair it with YEARS, PERC or Wells as locally preferred. Do not use it alone when shock or high clinical suspicion calls for immediate imaging.',
  note: `Klok FA et al., simplified revised Geneva score. ${ONLY_PHYSICIANS}`,
});

export const PULMONARY_EMBOLISM_TRIAGE: readonly ClinicalTool[] = [hestia, bova, simplifiedGeneva];
