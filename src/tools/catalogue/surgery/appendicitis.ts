import { items, numberedAnswers, presentAdds, scoredAnswers, select, yesAdds } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS_NOT_JUDGEMENT,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
  ONLY_PHYSICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const alvarado = pointScore({
  key: 'alvarado',
  name: 'Alvarado 评分（阑尾炎）',
  short: 'Alvarado',
  icon: '🩹',
  group: '急重症评分',
  desc: '急性阑尾炎临床可能性评分（MANTRELS，总分 0–10）。',
  inputs: [
    select('mig', '转移性右下腹痛', presentAdds(1)),
    select('ano', '厌食', presentAdds(1)),
    select('nau', '恶心/呕吐', presentAdds(1)),
    select('rlq', '右下腹压痛', presentAdds(2)),
    select('reb', '反跳痛', presentAdds(1)),
    select('fev', '体温 ≥37.3℃', presentAdds(1)),
    select('leu', '白细胞 >10×10⁹/L', yesAdds(2)),
    select('shift', '中性粒细胞左移 >75%', yesAdds(1)),
  ],
  missing: '请完成全部 8 项',
  primary: 'Alvarado 评分',
  bands: [
    { from: 7, level: 'high', text: '很可能（7–10）' },
    { from: 5, level: 'warn', text: '可疑（5–6），建议观察/影像' },
    { from: -Infinity, level: 'ok', text: '可能性低（≤4）' },
  ],
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.reb === '1', text: '有反跳痛：请外科评估，不因低分离院' }),
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '≤4 阑尾炎可能性低；5–6 可疑，建议观察或影像（超声/CT）；7–10 可能性高、考虑外科评估。评分为辅助，需结合查体动态变化与影像，育龄女性注意鉴别妇科急症。',
  note: '供执业医师参考；需结合影像与动态查体。',
});

const pasAppendicitis = pointScore({
  key: 'pas_appendicitis',
  name: '小儿阑尾炎评分（PAS）',
  short: 'PAS',
  icon: '🧒',
  group: '儿科',
  desc: '儿童阑尾炎评分（Samuel 2002），共 8 项，最高 10 分。',
  inputs: [
    select('cough', '咳嗽/叩击/跳跃时右下腹痛', [
      ['0', '否'],
      ['2', '是 (+2)'],
    ]),
    select('rlq', '右下腹压痛', [
      ['0', '否'],
      ['2', '是 (+2)'],
    ]),
    ...items(numberedAnswers(['否', '是 (+1)']), {
      anorexia: '厌食',
      fever: '发热 ≥38 ℃',
      nv: '恶心/呕吐',
      migr: '疼痛转移至右下腹',
      wbc: '白细胞 >10×10⁹/L',
      pmn: '中性粒细胞 >7.5×10⁹/L',
    }),
  ],
  primary: 'PAS',
  value: String,
  unit: '/10',
  bands: [{ from: -Infinity, level: 'info' }],
  lines: () => [line('计分', '咳嗽/叩击/跳跃痛、右下腹压痛各 2 分，其余各 1 分')],
  interpret:
    'Samuel 2002（PMID 12037754）：8 个变量，最高 10 分，原研究敏感度 1、特异度 0.92。评分反映阑尾炎的可能性，须结合连续查体与影像，不能单独决定处置。',
  note: 'Samuel 2002 评分。仅供专业临床人员；不能替代临床判断。',
});

/** The Samuel score again, under the key with which the workflow for children opens it. */
const pas: ClinicalTool = {
  key: 'pas',
  name: '儿童阑尾炎评分（PAS）',
  short: 'PAS',
  icon: '🧒',
  group: '儿科',
  desc: '儿童阑尾炎评分（2002 年推导研究），共 8 项，最高 10 分。',
  inputs: pasAppendicitis.inputs,
  compute: pasAppendicitis.compute,
  note: `Samuel 2002。${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const airScore = pointScore({
  key: 'air_score',
  name: '阑尾炎炎症反应评分（AIR）',
  short: 'AIR',
  icon: '🩺',
  group: '普外',
  desc: '阑尾炎炎症反应评分（0–12）：综合症状、腹膜炎体征与炎症指标，估计阑尾炎的可能性。',
  inputs: [
    ...items(scoredAnswers('否 (0)', '是 (1)'), { vomit: 'Vomiting', rif: 'Pain in right iliac fossa' }),
    select(
      'rebound',
      'Rebound tenderness / muscular defense',
      scoredAnswers('None (0)', 'Light (1)', 'Medium (2)', 'Strong (3)'),
    ),
    select('temp', 'Body temperature ≥ 38.5 °C', scoredAnswers('否 (0)', '是 (1)')),
    select('wbc', 'WBC ×10⁹/L', scoredAnswers('< 10 (0)', '10.0–14.9 (1)', '≥ 15.0 (2)')),
    select('pmn', 'Polymorphonuclear leukocytes', scoredAnswers('< 70% (0)', '70–84% (1)', '≥ 85% (2)')),
    select('crp', 'CRP mg/L', scoredAnswers('< 10 (0)', '10–49 (1)', '≥ 50 (2)')),
  ],
  missing: '请完成全部 AIR 项目。',
  primary: 'AIR',
  value: String,
  unit: '/12',
  bands: [
    { from: 9, level: 'warn', text: 'High probability — surgical pathway often indicated' },
    { from: 5, level: 'info', text: 'Indeterminate — imaging/serial exam commonly needed' },
    { from: -Infinity, level: 'ok', text: 'Low probability — observation / alternative Dx often appropriate' },
  ],
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.rebound === '3', text: '明显腹膜刺激征：急请外科会诊，不按低危观察' }),
  lines: (_, { text }) => [adviceLine('Band', text)],
  interpret:
    '低分档（≤4）用于排除、高分档（≥9）用于确认阑尾炎的效能较好；中间分数需结合影像与临床判断。本评分的设计侧重于识别进展期阑尾炎。',
  note: `AIR 评分，World J Surg 2008。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

const ripasa = pointScore({
  key: 'ripasa',
  name: 'RIPASA 阑尾炎评分',
  short: 'RIPASA',
  icon: '🩺',
  group: '外科',
  desc: 'RIPASA 急性阑尾炎临床评分（满分 15），亚洲队列验证较多。',
  inputs: [
    select('sex', '性别', [
      ['1', '男（1.0）'],
      ['0.5', '女（0.5）'],
    ]),
    select('age', '年龄', [
      ['1', '<40 岁（1.0）'],
      ['0.5', '≥40 岁（0.5）'],
    ]),
    ...items(scoredAnswers('否（0）', '是（0.5）'), { rif_pain: '右下腹痛', migration: '疼痛转移至右下腹' }),
    ...items(numberedAnswers(['否（0）', '是（1.0）']), { anorexia: '厌食', nv: '恶心呕吐' }),
    select('duration', '症状持续时间', [
      ['1', '<48 小时（1.0）'],
      ['0.5', '≥48 小时（0.5）'],
    ]),
    select('rif_tend', '右下腹压痛', numberedAnswers(['否（0）', '是（1.0）'])),
    select('guard', '肌卫', [
      ['0', '否（0）'],
      ['2', '是（2.0）'],
    ]),
    select('rebound', '反跳痛', numberedAnswers(['否（0）', '是（1.0）'])),
    select('rovsing', 'Rovsing 征', [
      ['0', '否（0）'],
      ['2', '是（2.0）'],
    ]),
    ...items(numberedAnswers(['否（0）', '是（1.0）']), { fever: '发热 >37°C / ≥37.5°C', wbc: '白细胞升高' }),
    select('ua', '尿检阴性', numberedAnswers(['否 / 尿检阳性（0）', '是 — 尿检阴性（1.0）'])),
  ],
  missing: '请完成全部 RIPASA 条目。',
  primary: 'RIPASA',
  value: String,
  unit: '/15',
  bands: [
    { above: 11.5, level: 'high', text: 'Very high / definite range — urgent surgical pathway' },
    { above: 7, level: 'high', text: 'High probability — surgical review' },
    { from: 5, level: 'warn', text: 'Intermediate — further evaluation / imaging' },
    { from: -Infinity, level: 'ok', text: 'Low probability — consider other diagnoses / observation' },
  ],
  lines: (_, { text }) => [
    line('Band', text),
    line('Classic cutoffs', '<5 low · 5–7 intermediate · ≥7.5 high · ≥12 very high'),
  ],
  interpret:
    'RIPASA 评分用于疑似阑尾炎，尤其是亚洲人群；分数越高，阑尾炎的可能性越大。仍须结合影像与外科判断。可与 Alvarado、AIR 评分互补，不能作为不必要手术的理由。',
  note: `RIPASA score (Brunei / Asian appendicitis cohorts). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const APPENDICITIS: readonly ClinicalTool[] = [alvarado, pasAppendicitis, pas, airScore, ripasa];
