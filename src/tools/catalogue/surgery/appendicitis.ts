import { graded, items, presentAdds, select, yesAdds } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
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
    ...items(graded(['否', '是 (+1)']), {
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

/** The same score under the key that the paediatric workflow opens. */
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

export const APPENDICITIS: readonly ClinicalTool[] = [alvarado, pasAppendicitis, pas];
