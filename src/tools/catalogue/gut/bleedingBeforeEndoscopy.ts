/*
 * Computes the Glasgow-Blatchford score from data known before endoscopy and turns the total into
 * a risk band. compute reads sex and four measurements, scores the items into a list of names and
 * points, sums that list and looks the total up in the bands. The same list feeds the breakdown
 * line, so the items shown add up to the total.
 */
import { GUIDELINE_TOOL, items, number, scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { type Band, bandOf, line, rng } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Ordered from the highest limit down, with inclusive lower limits: 12 is in the first band and 11
 * in the second. The two lowest bands share a level but differ in text, which keeps 0 and 1 apart.
 */
const BLATCHFORD_BANDS: readonly Band[] = [
  { from: 12, level: 'high', text: '极高危（【待更新】强烈提示需干预，24h 内急诊内镜）' },
  { from: 6, level: 'high', text: '高危（【待更新】需输血/内镜/手术干预风险高，急诊内镜）' },
  { from: 2, level: 'warn', text: '中危（建议住院评估）' },
  { from: 1, level: 'info', text: '低危（BSG 共识 0–1 可门诊，需结合临床/抗凝/社会因素）' },
  { from: -Infinity, level: 'info', text: '极低危（可考虑门诊处理+门诊内镜）' },
];

/**
 * Men score points up to 129 g/L, women only up to 119: a value of 119 gives a man 3 and a woman
 * 1, and 125 gives a man 1 and a woman 0. The limits are tested upward, so each test relies on
 * lower values having returned already.
 */
function haemoglobinPoints(gramsPerLitre: number, male: boolean): number {
  if (gramsPerLitre < 100) return 6;
  if (gramsPerLitre < 120) return male ? 3 : 1;
  return male && gramsPerLitre < 130 ? 1 : 0;
}

const glasgowBlatchford: ClinicalTool = {
  key: 'glasgow_blatchford',
  name: 'Glasgow-Blatchford 上消化道出血评分',
  short: 'Glasgow-Blatchford',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: 'GBS 仅用内镜前数据预测上消化道出血是否需干预；0 分可门诊处理。',
  inputs: [
    select('sex', '性别', [
      ['m', '男'],
      ['f', '女'],
    ]),
    number('urea', '血尿素', { unit: 'mmol/L', placeholder: '如 6.0' }),
    number('hb', '血红蛋白', { unit: 'g/L', placeholder: '如 130' }),
    number('sbp', '收缩压', { unit: 'mmHg', placeholder: '如 120' }),
    number('hr', '心率', { unit: 'bpm', placeholder: '如 80' }),
    select('melena', '黑便', scored(['0', '否'], '是（1）')),
    ...items(scored(['0', '否'], '是（2）'), { syncope: '晕厥', hep: '肝病', card: '心力衰竭' }),
  ],
  compute(v) {
    const urea = num(v.urea);
    const haemoglobin = num(v.hb);
    const systolic = num(v.sbp);
    const rate = num(v.hr);
    // Sex is required because it decides the haemoglobin points. The history answers are not
    // checked, as a blank counts as 0 below.
    if (!v.sex || !allNumbers(urea, haemoglobin, systolic, rate)) return { error: '请填写性别与尿素、Hb、SBP、心率' };

    // Ranges include their lower limit and exclude the upper one, so urea 8 scores 3 and SBP 100
    // scores 1. A value outside the rows, such as urea 6.4 or SBP 110, scores 0. For the history
    // items the answer code is the number of points, and the fallback to 0 keeps a blank from
    // turning the total into NaN.
    const points = [
      [
        '尿素',
        rng(urea, [
          [6.5, 8, 2],
          [8, 10, 3],
          [10, 25, 4],
          [25, Infinity, 6],
        ]),
      ],
      ['Hb', haemoglobinPoints(haemoglobin, v.sex === 'm')],
      [
        'SBP',
        rng(systolic, [
          [-Infinity, 90, 3],
          [90, 100, 2],
          [100, 110, 1],
        ]),
      ],
      ['心率', rate >= 100 ? 1 : 0],
      ['黑便', num(v.melena) || 0],
      ['晕厥', num(v.syncope) || 0],
      ['肝病', num(v.hep) || 0],
      ['心衰', num(v.card) || 0],
    ] as const;
    // Urea 10, Hb 99 and syncope give 4 + 6 + 2 = 12, the start of the top band.
    const total = points.reduce((sum, [, item]) => sum + item, 0);
    const { level, text } = bandOf(total, BLATCHFORD_BANDS);

    return {
      primary: { label: 'GBS', value: `${total} 分`, unit: '' },
      level,
      lines: [
        line('分级', `${total} 分（0–23）→ ${text}`),
        line('分项', points.map(([name, item]) => `${name} ${item}`).join(' + ')),
        line('用途', '仅需内镜前的临床与化验资料，用于识别可门诊处理的低危患者；GBS = 0 者需干预或死亡的风险 <1%'),
        line(
          '注意',
          '以复苏前最差的生命体征评分（补液后 SBP 回升会使评分假性偏低）；抗凝/抗血小板药不计分，但明显增加再出血风险，须个体化判断',
        ),
        line('依据', 'Glasgow-Blatchford 评分原始研究（Lancet 2000）；NICE/BSG 上消化道出血管理'),
      ],
      interpret: `由尿素、按性别校正的 Hb、SBP、心率≥100、黑便、晕厥、肝病与心衰组成，0–23 分，预测上消化道出血是否需干预；0 分可门诊处理，分值越高越需干预。应使用复苏前的数据。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据 Glasgow-Blatchford 评分（2000）；用内镜前数据，0–23 分，0 分可门诊处理，干预阈值【待更新】、急诊内镜阈值【待更新】，取复苏前最差的生命体征，${FOR_PHYSICIANS}`,
};

export const BLEEDING_BEFORE_ENDOSCOPY: readonly ClinicalTool[] = [glasgowBlatchford];
