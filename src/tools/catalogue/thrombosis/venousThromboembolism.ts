import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { number, presentAdds, select, yesAdds, yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, isYes, num, sumYesPoints } from '#/tools/kit/read';
import { bandOf, line, withCautions } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const wellsDvt = pointScore({
  key: 'wells_dvt',
  name: 'Wells 评分（DVT）',
  short: 'Wells DVT',
  icon: '🦵',
  group: '血栓与凝血',
  desc: '评估下肢深静脉血栓(DVT)的临床可能性。',
  inputs: [
    select('ca', '活动性肿瘤（治疗中或6月内）', presentAdds(1)),
    select('para', '下肢瘫痪/近期石膏固定', presentAdds(1)),
    select('bed', '近期卧床>3天或12周内大手术', presentAdds(1)),
    select('tender', '沿深静脉走行局部压痛', presentAdds(1)),
    select('swell', '整条下肢肿胀', presentAdds(1)),
    select('calf', '患侧小腿较健侧粗>3cm', presentAdds(1)),
    select('edema', '患肢凹陷性水肿', presentAdds(1)),
    select('collateral', '浅静脉侧支（非静脉曲张）', presentAdds(1)),
    select('prev', '既往确诊 DVT', presentAdds(1)),
    select('alt', '其他诊断可能性≥DVT', yesAdds(-2)),
  ],
  missing: '请完成全部 10 项',
  primary: 'Wells（DVT）评分',
  bands: [
    { from: 3, level: 'high', text: '高度可能' },
    { from: 1, level: 'warn', text: '中度可能' },
    { from: -Infinity, level: 'ok', text: '低度可能' },
  ],
  lines: (score, { text }) => [
    line('临床概率', text),
    line('二分法', score >= 2 ? 'DVT 可能（likely）' : 'DVT 不太可能（unlikely）'),
  ],
  interpret:
    '三分法：≥3 高度、1–2 中度、≤0 低度。常配合 D-二聚体与加压超声：低/不太可能且 D-二聚体阴性可基本排除；可能或 D-二聚体阳性者行超声。',
  note: '供执业医师参考；需结合 D-二聚体与影像。',
});

const wellsPe = pointScore({
  key: 'wells_pe',
  name: 'Wells 评分（PE）',
  short: 'Wells PE',
  icon: '🫁',
  group: '血栓与凝血',
  desc: '评估肺栓塞(PE)的临床可能性。',
  inputs: [
    select('dvt', 'DVT 的临床症状/体征', presentAdds(3)),
    select('alt', 'PE 比其他诊断更可能', yesAdds(3)),
    select('hr', '心率 > 100 次/分', yesAdds(1.5)),
    select('immob', '4周内制动/手术', yesAdds(1.5)),
    select('prev', '既往 DVT/PE', presentAdds(1.5)),
    select('hemo', '咯血', presentAdds(1)),
    select('ca', '恶性肿瘤（治疗中/6月内/姑息）', presentAdds(1)),
  ],
  missing: '请完成全部 7 项',
  primary: 'Wells（PE）评分',
  bands: [
    { above: 6, level: 'high', text: '高度可能' },
    { from: 2, level: 'warn', text: '中度可能' },
    { from: -Infinity, level: 'ok', text: '低度可能' },
  ],
  lines: (score, { text }) => [
    line('临床概率', text),
    line('二分法', score > 4 ? 'PE 可能（likely）' : 'PE 不太可能（unlikely）'),
  ],
  interpret:
    '三分法：>6 高度、2–6 中度、<2 低度。不太可能（≤4）且 D-二聚体阴性可排除；可能或 D-二聚体阳性者行 CT 肺动脉造影。可结合 PERC、年龄校正 D-二聚体。',
  note: '供执业医师参考；需结合 D-二聚体与 CTPA。',
});

const MET = [
  ['1', '是'],
  ['0', '否（不满足）'],
] as const;

const PERC_CRITERIA = [
  select('age', '年龄 < 50 岁', MET),
  select('hr', '心率 < 100 次/分', MET),
  select('spo2', 'SpO₂ ≥ 95%（未吸氧）', MET),
  select('leg', '无单侧下肢肿胀', MET),
  select('hemo', '无咯血', MET),
  select('surg', '近 4 周无手术/外伤', MET),
  select('prev', '无 DVT/PE 病史', MET),
  select('horm', '未使用雌激素', MET),
];

const PERC_BANDS = [
  { from: 1, level: 'warn', text: 'PERC 阳性：不能据此排除，按需查 D-二聚体/影像' },
  { from: -Infinity, level: 'ok', text: 'PERC 阴性：低危者可不查 D-二聚体排除 PE' },
] as const;

const perc: ClinicalTool = {
  key: 'perc',
  name: 'PERC 肺栓塞排除标准',
  short: 'PERC',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '低临床概率时，8 项全部满足可不查 D-二聚体而排除 PE。',
  inputs: PERC_CRITERIA,
  compute(v) {
    if (!allAnswered(PERC_CRITERIA, v)) return { error: '请完成全部 8 项' };

    const unmet = PERC_CRITERIA.filter(({ key }) => v[key] === '0').length;
    const { level, text } = bandOf(unmet, PERC_BANDS);

    return {
      primary: { label: '未满足项数', value: unmet, unit: '' },
      level,
      lines: [line('结果', text)],
      interpret:
        'PERC 仅用于临床低概率（如 Wells/Gestalt 低危）患者。8 项全部满足（未满足项=0）方为 PERC 阴性，可避免不必要的 D-二聚体检查。任一不满足即不能用 PERC 排除。',
    };
  },
  note: '供执业医师参考；仅适用于临床低概率人群。',
};

const geneva = pointScore({
  key: 'geneva',
  name: '修订 Geneva 评分（PE）',
  short: 'Geneva',
  icon: '🫁',
  group: '血栓与凝血',
  desc: '肺栓塞临床概率评分（不依赖主观判断，作为 Wells 的替代）。',
  inputs: [
    select('age', '年龄 > 65 岁', yesAdds(1)),
    select('prev', '既往 DVT/PE', presentAdds(3)),
    select('surg', '1 个月内手术或下肢骨折', presentAdds(2)),
    select('ca', '活动性恶性肿瘤', presentAdds(2)),
    select('pain', '单侧下肢疼痛', presentAdds(3)),
    select('hemo', '咯血', presentAdds(2)),
    select('hr', '心率（次/分）', [
      ['0', '<75 (0)'],
      ['3', '75–94 (+3)'],
      ['5', '≥95 (+5)'],
    ]),
    select('palp', '下肢深静脉触痛 + 单侧水肿', presentAdds(4)),
  ],
  missing: '请完成全部 8 项',
  primary: '修订 Geneva 评分',
  bands: [
    { from: 11, level: 'high', text: '高度临床概率（≥11）' },
    { from: 4, level: 'warn', text: '中度临床概率（4–10）' },
    { from: -Infinity, level: 'ok', text: '低度临床概率（0–3）' },
  ],
  lines: (_, { text }) => [line('临床概率', text)],
  interpret:
    '三分法：0–3 低、4–10 中、≥11 高。完全基于客观指标，可替代 Wells。低/中概率配合（年龄校正）D-二聚体决定是否行 CTPA；高概率直接影像。',
  note: '供执业医师参考；需结合 D-二聚体与影像。',
});

const spesi = pointScore({
  key: 'spesi',
  name: '简化 PESI（sPESI）',
  short: 'sPESI',
  icon: '🫁',
  group: '指南决策',
  guideline: true,
  desc: '确诊肺栓塞后 30 天预后/死亡风险简化评分。',
  inputs: [
    select('age', '年龄 > 80 岁', yesAdds(1)),
    select('ca', '恶性肿瘤', presentAdds(1)),
    select('cp', '慢性心肺疾病', presentAdds(1)),
    select('hr', '心率 ≥110 次/分', yesAdds(1)),
    select('sbp', '收缩压 <100 mmHg', yesAdds(1)),
    select('spo2', 'SpO₂ <90%', yesAdds(1)),
  ],
  missing: '请完成全部 6 项',
  primary: 'sPESI 评分',
  bands: [
    { from: 1, level: 'warn', text: '≥1 分：高危，需住院评估' },
    { from: -Infinity, level: 'ok', text: '0 分：低危，30天死亡风险低，可考虑门诊/早期出院' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    '确诊 PE 后用于危险分层。0 分为低危（30 天死亡率低），适合（结合社会因素）考虑门诊治疗或早期出院；≥1 分为高危，需进一步评估右心功能与监护。',
  note: '供执业医师参考；高危需结合右心功能评估。',
});

const PESI_POINTS = {
  male: 10,
  cancer: 30,
  chf: 10,
  lung: 10,
  hr110: 20,
  sbp100: 30,
  rr30: 20,
  temp36: 20,
  ams: 60,
  spo290: 20,
};

const pesi: ClinicalTool = {
  key: 'pesi',
  name: 'PESI 肺栓塞严重度指数（完整版）',
  short: 'PESI',
  icon: '🫁',
  group: '血栓与凝血',
  desc: '急性肺栓塞 30 天死亡风险分层（I–V 级），辅助判断可否门诊/早期出院。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 60' }),
    yesNo('male', '男性'),
    yesNo('cancer', '肿瘤'),
    yesNo('chf', '心力衰竭史'),
    yesNo('lung', '慢性肺病史'),
    yesNo('hr110', '心率 ≥110 bpm'),
    yesNo('sbp100', '收缩压 <100 mmHg'),
    yesNo('rr30', '呼吸 ≥30 次/分'),
    yesNo('temp36', '体温 <36℃'),
    yesNo('ams', '意识状态改变'),
    yesNo('spo290', '动脉血氧饱和度 <90%'),
  ],
  compute(v) {
    const age = num(v.age);
    if (Number.isNaN(age)) return { error: '请填写年龄' };

    const score = round(age + sumYesPoints(PESI_POINTS, v));
    const { level, numeral, mortality } = bandOf(score, [
      { above: 125, level: 'high', numeral: 'V', mortality: '10.0–24.5%' },
      { above: 105, level: 'warn', numeral: 'IV', mortality: '4.0–11.4%' },
      { above: 85, level: 'info', numeral: 'III', mortality: '3.2–7.1%' },
      { above: 65, level: 'ok', numeral: 'II', mortality: '1.7–3.5%' },
      { from: -Infinity, level: 'ok', numeral: 'I', mortality: '0–1.6%' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'PESI 级别', value: `${numeral} 级`, unit: '' },
      level,
      lines: [line('总分', `${score} 分`), line('30 天死亡(约)', mortality)],
      interpret:
        'I 级 ≤65、II 级 66–85、III 级 86–105、IV 级 106–125、V 级 >125。I–II 级为低危，但超声心动图或 CTPA 示右心室功能不全、或心脏标志物升高者，按 2019 ESC 指南归为中危。低危且社会条件允许者可考虑门诊治疗或早期出院；III–V 级不属 PESI 低危，需结合血流动力学、右心室功能与肌钙蛋白进一步分层。可与 sPESI 互补。',
    };
    return withCautions(
      result,
      {
        when: isYes(v.sbp100) || isYes(v.spo290),
        text: '收缩压 <100 mmHg 或血氧饱和度 <90%：不论级别均不按低危处理，不宜门诊治疗',
      },
      ...emergencyCautions(level, { confusion: v.ams, fastBreathing: v.rr30 }),
    );
  },
  note: '供执业医师参考；出院决策需结合右心功能、肌钙蛋白与社会因素。',
};

export const VENOUS_THROMBOEMBOLISM: readonly ClinicalTool[] = [wellsDvt, wellsPe, perc, geneva, spesi, pesi];
