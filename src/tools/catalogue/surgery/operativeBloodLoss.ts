/*
 * Estimates blood volume in two ways, derives the allowable loss during an operation, and scores
 * the operation itself. The `ebv` and `mabl` cards both multiply weight by a factor in mL/kg that
 * is also the code of the chosen answer; `mabl` then scales that volume by the permitted fall in
 * haematocrit. The Nadler card uses sex, height and weight instead. These three check their inputs
 * before calculating, while the surgical Apgar card leaves that to pointScore.
 */
import { GUIDELINE_TOOL, number, numberedAnswers, SEX_LOWER_CASE, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, num } from '#/tools/kit/read';
import { cautionLineIf, cautionsAbove, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The codes are the factors themselves: `compute` multiplies by the code, so a new group needs its
 * mL/kg value as its code.
 */
const BLOOD_PER_KG = select('cat', '人群', [
  ['75', '成年男性 (75 mL/kg)'],
  ['65', '成年女性 (65 mL/kg)'],
  ['70', '儿童 (70 mL/kg)'],
  ['80', '婴儿 (80 mL/kg)'],
  ['85', '新生儿 (85 mL/kg)'],
]);

const ebv: ClinicalTool = {
  key: 'ebv',
  name: '估算血容量 (EBV)',
  short: '血容量',
  icon: '🩸',
  group: '补液与剂量',
  desc: '按体重与人群系数估算总血容量，用于失血/输血与允许失血量计算。',
  ages: 'all',
  inputs: [number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 60' }), BLOOD_PER_KG],
  compute(v) {
    const weight = num(v.wt);
    // The comparison is negated so that a NaN weight is rejected along with zero and negative
    // ones.
    if (!(weight > 0) || !chosen(BLOOD_PER_KG, v)) return { error: '请填写体重并选择人群' };

    const perKg = num(v.cat);

    return {
      primary: { label: '估算血容量', value: round(weight * perKg), unit: 'mL' },
      level: 'info',
      lines: [line('系数', `${perKg} mL/kg`)],
      interpret:
        'EBV = 体重×系数。常用系数：成年男 75、成年女 65、儿童 70、婴儿 80、新生儿 85（早产儿可达 90–100）mL/kg。用于估算最大允许失血量、输血量与失血百分比。',
    };
  },
  note: '供执业医师参考；为估算值，肥胖/水肿患者偏差较大。',
};

/**
 * Shares the key `cat` with the list above but has no newborn entry. The number in brackets
 * becomes the code, so '(75)' supplies the factor 75 for the volume.
 */
const BLOOD_PER_KG_AFTER_BIRTH = select(
  'cat',
  '人群',
  scoredAnswers('成年男性 (75)', '成年女性 (65)', '儿童 (70)', '婴儿 (80)'),
);

const mabl: ClinicalTool = {
  key: 'mabl',
  name: '最大允许失血量 (MABL)',
  short: '允许失血',
  icon: '🩸',
  group: '麻醉与围术期',
  desc: '在不低于可接受最低血细胞比容前提下，估算术中最大允许失血量。',
  ages: 'all',
  inputs: [
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 60' }),
    BLOOD_PER_KG_AFTER_BIRTH,
    number('hcti', '初始血细胞比容 Hct', { unit: '%', placeholder: '如 42' }),
    number('hctf', '可接受最低 Hct', { unit: '%', placeholder: '如 30' }),
  ],
  // Works in two steps, first the total volume and then the share that may be lost. For 60 kg at
  // 75 mL/kg, with haematocrit falling from 42 to 30, that is 4500 × 12 / 42 ≈ 1286 mL.
  compute(v) {
    const weight = num(v.wt);
    const initial = num(v.hcti);
    const lowest = num(v.hctf);
    if (!(weight > 0 && lowest >= 0) || Number.isNaN(initial) || !chosen(BLOOD_PER_KG_AFTER_BIRTH, v))
      return { error: '请填写体重、人群、初始与最低 Hct' };
    // Must follow the check that the lowest value is at least 0. Together they leave the initial
    // value above 0, so the division below can't be by zero, and the loss comes out positive.
    // Equal values are refused too, as they would allow no loss.
    if (lowest >= initial) return { error: '最低 Hct 应低于初始 Hct' };

    const volume = weight * num(v.cat);
    // Uses the unrounded volume. A lowest value of 0 is accepted and yields the entire blood
    // volume.
    const loss = (volume * (initial - lowest)) / initial;

    return {
      primary: { label: '最大允许失血量(约)', value: round(loss), unit: 'mL' },
      level: 'info',
      lines: [
        ...cautionLineIf(weight > 100, '肥胖者按实际体重会明显高估'),
        line('估算血容量', `${round(volume)} mL`),
        line('公式', 'EBV×(Hct初−Hct低)/Hct初'),
      ],
      interpret:
        'MABL = EBV×(初始Hct−最低可接受Hct)/初始Hct。本式为常用近似，部分文献分母用平均 Hct，结果略有差异。输血决策须结合出血速度、合并症与本机构输血指征。',
    };
  },
  note: '供执业医师参考；为术前估算。',
};

/**
 * numberedAnswers gives the answers codes from 0 upwards in list order, and those codes are the
 * points, so reordering a list changes the score. Heart rate needs a second answer worth 0 for
 * pathological slow rhythms; the code '0b' keeps it distinct from '>85' and still counts as 0. The
 * maximum is 3 + 3 + 4 = 10.
 */
const surgicalApgar = pointScore({
  key: 'surgical_apgar',
  name: '外科 Apgar 评分',
  short: '外科Apgar',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: '依术中失血、最低血压与心率预测术后并发症风险。',
  inputs: [
    select('ebl', '术中估计失血量', numberedAnswers(['>1000 mL', '601–1000 mL', '101–600 mL', '≤100 mL'])),
    select('map', '术中最低平均动脉压', numberedAnswers(['<40 mmHg', '40–54', '55–69', '≥70'])),
    select('hr', '术中最低心率', [
      ...numberedAnswers(['>85', '76–85', '66–75', '56–65', '≤55']),
      ['0b', '病理性缓慢心律（窦性停搏、房室传导阻滞或分离、交界性或室性逸搏、心搏停止）'],
    ]),
  ],
  missing: '请完成 3 项',
  primary: '外科 Apgar',
  unit: '分(0–10)',
  bands: [
    { from: 7, level: 'ok', text: '并发症风险较低' },
    { from: 5, level: 'warn', text: '中等风险' },
    { from: -Infinity, level: 'high', text: '高风险(≤4 主要并发症/死亡风险明显升高)' },
  ],
  // Code '0' is the worst answer to either question. A good total can hide it: loss 3, pressure 0
  // and rate 4 make 7, an ok band, which this raises to warn. A level that is already high stays
  // high.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.ebl === '0' || v.map === '0',
      text: '失血 >1000 mL 或平均动脉压曾 <40 mmHg：不论总分均加强术后监护',
    }),
  lines: (_, { text }) => [line('风险', text)],
  interpret:
    '分数越低术后 30 天主要并发症与死亡风险越高(≤4 高危，需加强监护)。最低心率 ≤55 得 4 分，但病理性缓慢心律得 0 分。源于普外/血管手术，其他术种外推需谨慎。',
  note: '供执业医师参考；为术后风险参考，需结合术种与个体。',
});

const nadlerVolume: ClinicalTool = {
  key: 'blood_volume',
  name: '估计血容量（Nadler）',
  short: 'EBV',
  icon: '🩸',
  group: '血液',
  desc: 'Nadler 公式：按性别、身高、体重估计血容量。',
  ages: 'from14',
  inputs: [
    SEX_LOWER_CASE,
    number('ht', '身高', { unit: 'cm', placeholder: 'e.g. 170' }),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
  ],
  // Height is entered in centimetres but the formula cubes metres, so the division by 100 has to
  // come first. For a man of 170 cm and 70 kg: 0.3669 × 4.913 + 0.03219 × 70 + 0.6041 ≈ 4.66 L.
  compute(v) {
    const metres = num(v.ht) / 100;
    const weight = num(v.wt);
    if (!(v.sex && metres > 0 && weight > 0)) return { error: '请输入性别、身高（cm）与体重（kg）。' };
    const litres =
      v.sex === 'm'
        ? 0.3669 * metres ** 3 + 0.03219 * weight + 0.6041
        : 0.3561 * metres ** 3 + 0.03308 * weight + 0.1833;
    // Taken from the unrounded litres, so the row can be finer than the headline: 3.46 L is shown
    // beside 3461 mL.
    const millilitres = litres * 1000;
    return {
      primary: { label: 'EBV', value: fixed(litres, 2), unit: 'L' },
      level: 'info',
      lines: [line('≈ mL', `${fixed(millilitres, 0)} mL`), line('≈ mL/kg', fixed(millilitres / weight, 1))],
      interpret:
        'Nadler, in liters (H in m, W in kg): men 0.3669×H³ + 0.03219×W + 0.6041; women 0.3561×H³ + 0.03308×W + 0.1833. The formulas are for adults and overestimate in small children. The estimate serves transfusion and allowable-blood-loss planning; it does not replace a measured volume or a hemodynamic assessment.',
    };
  },
  note: `Blood volume. ${ONLY_PHYSICIANS}`,
};

export const OPERATIVE_BLOOD_LOSS: readonly ClinicalTool[] = [ebv, mabl, surgicalApgar, nadlerVolume];
