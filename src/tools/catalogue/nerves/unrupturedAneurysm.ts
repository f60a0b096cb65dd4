/*
 * Estimates the risk that an unruptured aneurysm ruptures or grows. Two of the tools add points
 * and let the total pick a band, which supplies the level and the text beside the number. The
 * third adds no points: it calculates two ratios from measurements, counts high-risk features and
 * turns the counts into a verdict. None of them insists on complete answers, so a blank question
 * adds nothing and the result shows a text for it.
 */
import { ABSENT_PRESENT, GUIDELINE_TOOL, number, numberedAnswers, select } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, isYes, lookUp, num, pointsOf } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/** Returns the text for the points of an answer. A question without an answer gets the text for 0 points. */
const answerText = (code: string | undefined, texts: { 0: string } & Record<number, string>) =>
  lookUp(texts, code) ?? texts[0];

/**
 * No text for missing answers is given, and a partial form is scored: size=6 with site=2 gives 8
 * points, and the rest count as 0. The codes are the points, so they must not be renumbered. No
 * answer subtracts, which is why the lowest band can start at 0.
 */
const phasesAneurysm = pointScore({
  key: 'phases_aneurysm',
  name: 'PHASES 评分（未破裂动脉瘤5年破裂风险）',
  short: 'PHASES',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按人群、高血压、年龄、动脉瘤大小、既往 SAH 与部位，估计未破裂颅内动脉瘤的 5 年破裂风险。',
  inputs: [
    select('population', '人群 Population', [
      ['0', '北美/欧洲(非芬兰)·中国/其他(按基线0)'],
      ['3', '日本'],
      ['5', '芬兰'],
    ]),
    select('htn', '高血压 Hypertension', ABSENT_PRESENT),
    select('age', '年龄 Age', numberedAnswers(['<70 岁', '≥70 岁'])),
    select('size', '动脉瘤最大径 Size', [
      ['0', '<7 mm'],
      ['3', '7–9.9 mm'],
      ['6', '10–19.9 mm'],
      ['10', '≥20 mm'],
    ]),
    select('earlier_sah', '既往SAH（来自另一动脉瘤）Earlier SAH', ABSENT_PRESENT),
    select('site', '部位 Site', [
      ['0', 'ICA 颈内动脉'],
      ['2', 'MCA 大脑中动脉'],
      ['4', 'ACA/Pcom/后循环'],
    ]),
  ],
  primary: 'PHASES 总分',
  value: String,
  // The percentage belongs to the band, so it appears next to the total: 8 points read "8分 ·
  // 5年破裂风险约 3.2%".
  unit: (_, { risk }) => `分 · 5年破裂风险约 ${risk}%`,
  bands: [
    { from: 12, level: 'high', risk: '17.8' },
    { from: 11, level: 'high', risk: '7.2' },
    { from: 10, level: 'high', risk: '5.3' },
    { from: 9, level: 'high', risk: '4.3' },
    { from: 8, level: 'high', risk: '3.2' },
    { from: 7, level: 'warn', risk: '2.4' },
    { from: 6, level: 'warn', risk: '1.7' },
    { from: 5, level: 'warn', risk: '1.3' },
    { from: 4, level: 'ok', risk: '0.9' },
    { from: 3, level: 'ok', risk: '0.7' },
    { from: 0, level: 'ok', risk: '0.4' },
  ],
  // Repeats each answer with its points, so the total can be checked by hand. The keys of the text
  // tables are the codes of the questions above and must change with them; a code without a text
  // would show the one for 0 points.
  lines: (_, { risk }, v) => [
    line('例外', '新发剧烈头痛或动眼神经麻痹者不适用：急请神经外科'),
    line('人群 P', answerText(v.population, { 0: '北美/欧洲(非芬兰) +0', 3: '日本 +3', 5: '芬兰 +5' })),
    line('高血压 H', isYes(v.htn) ? '有 +1' : '无 0'),
    line('年龄 A', isYes(v.age) ? '≥70 +1' : '<70 0'),
    line('大小 S', answerText(v.size, { 0: '<7mm +0', 3: '7–9.9mm +3', 6: '10–19.9mm +6', 10: '≥20mm +10' })),
    line('既往SAH E', isYes(v.earlier_sah) ? '另一动脉瘤既往SAH +1' : '无 0'),
    line('部位 S', answerText(v.site, { 0: 'ICA +0', 2: 'MCA +2', 4: 'ACA/Pcom/后循环 +4' })),
    line('5年破裂风险', `约 ${risk}%（北美/欧洲基线队列估计；芬兰、日本人群已通过人群分计入）`),
    line(
      '中国人群说明',
      'PHASES 未设中国人群项，中国患者通常按北美/欧洲基线（0 分）计；部分国内验证显示其效能中等，应同时权衡中国人群相关因素（形态不规则、高宽比或尺寸比高、CIAP 模型）与管壁成像。',
    ),
    line('依据', 'PHASES（Greving 2014，Lancet Neurol；6 个队列、8382 例）'),
  ],
  interpret: `PHASES 估计 5 年破裂风险，用于权衡观察与干预。其独立预测效能有限（敏感度约 0.5、特异度约 0.81），须结合 ELAPSS（生长）、UIATS（治疗权衡）、高分辨管壁成像（瘤壁强化）、形态（不规则、子囊、高宽比）与患者意愿共同决定。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 PHASES（Greving 2014），源自北美、芬兰与日本队列，无中国人群项；中国患者按基线计分，适用性未经证实。请执业医师结合多模态资料个体化判断。',
});

const ELAPSS_AGE = select('age', '年龄 Age', [
  ['0', '≤60 岁'],
  // The code "1" can't be used here, because older links have it for any age above 60.
  ['1a', '61–65 岁'],
  ['2', '66–70 岁'],
  ['3', '71–75 岁'],
  ['4', '76–80 岁'],
  ['5', '81–85 岁'],
  ['6', '>85 岁'],
]);

/**
 * Builds the line from the option itself, because the code "1a" is not the number of its points.
 * "1a" gives "61–65 岁 +1". The older code "1" finds no option and gives "未选 0", in agreement with
 * the total. The plus sign is left out at 0.
 */
function agePoints(v: ToolValues): string {
  const points = pointsOf(ELAPSS_AGE, v);
  return `${chosen(ELAPSS_AGE, v)?.l ?? '未选'} ${points > 0 ? '+' : ''}${points}`;
}

/**
 * A partial form is scored here too, with 0 for each blank. Totals of 5 and 10 share the level
 * warn but have different texts. The highest answers give 1 + 5 + 6 + 7 + 22 + 4 = 45.
 */
const elapssAneurysm = pointScore({
  key: 'elapss_aneurysm',
  name: 'ELAPSS 评分（未破裂动脉瘤生长风险）',
  short: 'ELAPSS',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按既往 SAH、部位、年龄、人群、大小与形态，估计未破裂颅内动脉瘤的 3 年与 5 年生长风险。',
  inputs: [
    select('earlier_sah', '既往SAH史 Earlier SAH', [
      ['1', '无 SAH 史'],
      ['0', '有 SAH 史'],
    ]),
    select('location', '部位 Location', [
      ['0', 'ICA 颈内动脉/ACA/Acom 前交通'],
      ['3', 'MCA 大脑中动脉'],
      ['5', 'Pcom/后循环'],
    ]),
    ELAPSS_AGE,
    select('population', '人群 Population', [
      ['0', '北美/欧洲·中国/其他(按基线0)'],
      ['1', '日本'],
      ['7', '芬兰'],
    ]),
    select('size', '动脉瘤最大径 Size', [
      ['0', '<3.0 mm'],
      ['4', '3.0–4.9 mm'],
      ['10', '5.0–6.9 mm'],
      ['13', '7.0–9.9 mm'],
      ['22', '≥10 mm'],
    ]),
    select('shape', '形态 Shape', [
      ['0', '规则'],
      ['4', '不规则/分叶'],
    ]),
  ],
  primary: 'ELAPSS 总分',
  value: String,
  unit: (_, { text }) => `分 · ${text}`,
  bands: [
    { from: 20, level: 'high', text: '较高生长风险' },
    { from: 10, level: 'warn', text: '中等生长风险' },
    { from: 5, level: 'warn', text: '5 年生长风险 >10%' },
    { from: 0, level: 'ok', text: '较低生长风险' },
  ],
  // The first question is coded in reverse: "1" stands for no earlier SAH and adds the point.
  // isYes is therefore true for patients without a history, unlike in PHASES, where the same key
  // means the opposite.
  lines: (_score, _band, v) => [
    line('既往SAH E', isYes(v.earlier_sah) ? '无 SAH 史 +1（未核）' : '有 SAH 史 0'),
    line('部位 L', answerText(v.location, { 0: 'ICA/ACA/Acom 0', 3: 'MCA +3', 5: 'Pcom/后循环 +5' })),
    line('年龄 A', agePoints(v)),
    line('人群 P', answerText(v.population, { 0: '北美/欧洲 0', 1: '日本 +1', 7: '芬兰 +7' })),
    line(
      '大小 S',
      answerText(v.size, {
        0: '<3.0mm +0',
        4: '3.0–4.9mm +4',
        10: '5.0–6.9mm +10',
        13: '7.0–9.9mm +13',
        22: '≥10mm +22',
      }),
    ),
    line('形态 S', answerText(v.shape, { 0: '规则 0', 4: '不规则/分叶 +4' })),
    line(
      '生长风险',
      '总分 ≥5 时 5 年生长风险 >10%；随总分升高，3 年生长风险由 <5% 升至 >42%，5 年由 <9% 升至 >60%。确切百分比请查 ELAPSS 原文图表。',
    ),
    line(
      '中国人群说明',
      'ELAPSS 的队列含中国患者，中国与北美、欧洲（芬兰除外）同计 0 分；仍应结合形态与随访影像权衡。',
    ),
    line('依据', 'ELAPSS（Backes 2017，Neurology；预测 3 年与 5 年生长）'),
  ],
  interpret: `ELAPSS 估计 3 年与 5 年生长风险（以生长作为破裂的替代指标），用于确定影像随访间隔、权衡干预；大小权重最高（≥10 mm 计 +22）。应与 PHASES、瘤壁强化及形态一并判断。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 ELAPSS（Backes 2017）；为生长风险估计，须结合随访影像。',
});

/**
 * Returns undefined unless both measurements are above zero, so a blank, unreadable or zero value
 * can't lead to NaN or Infinity in the result. The caller shows undefined as "not provided" and
 * doesn't count it as a feature.
 */
function ratioIfGiven(height: number, width: number): number | undefined {
  // Removes floating-point noise before the ratio meets a threshold. In binary, 4.8 / 3 is
  // 1.5999999999999999, which would miss the limit of 1.6 by a hair.
  return height > 0 && width > 0 ? denoise(height / width) : undefined;
}

/**
 * Lists just the sites that count as a clinical factor. The ICA has no entry, so choosing it adds
 * nothing.
 */
const RISKY_SITES = { mca: 'MCA 部位', acp: 'ACA/Pcom/后循环 部位' };

/**
 * Shape and ratios outrank the clinical factors. Two core features give high and one gives warn,
 * whatever the clinical count is; that count matters only when there is no core feature, and then
 * it can raise ok to warn but not to high.
 */
function smallAneurysmVerdict(coreFeatures: number, clinicalFactors: number): { text: string; level: ResultLevel } {
  if (coreFeatures >= 2) return { text: '破裂风险较高', level: 'high' };
  if (coreFeatures === 1) return { text: '破裂风险中等', level: 'warn' };
  return clinicalFactors > 0
    ? { text: '以临床因素为主、需结合形态', level: 'warn' }
    : { text: '形态学未见高危特征', level: 'ok' };
}

const chineseSmallAneurysm: ClinicalTool = {
  key: 'chinese_small_aneurysm',
  name: '中国小动脉瘤（≤5mm）破裂风险（形态学）',
  short: '小动脉瘤(中国)',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按形态不规则、高宽比（AR）、尺寸比（SR）与临床因素，评估 ≤5 mm 小动脉瘤的破裂风险，作为 PHASES 的补充。',
  inputs: [
    number('height', '动脉瘤高度/深度', { unit: 'mm', placeholder: '如 4.0', needed: true }),
    number('neck', '瘤颈宽度（算 AR）', { unit: 'mm', placeholder: '如 2.5', needed: true }),
    number('vessel', '载瘤动脉平均径（算 SR）', { unit: 'mm', placeholder: '如 2.0', needed: true }),
    select('shape', '形态', numberedAnswers(['规则', '不规则（分叶/子囊/小阜）'])),
    select('htn', '高血压', ABSENT_PRESENT),
    select('location', '部位', [
      ['ica', 'ICA 颈内动脉'],
      ['mca', 'MCA 大脑中动脉'],
      ['acp', 'ACA/Pcom/后循环'],
    ]),
    select('smoking', '吸烟', ABSENT_PRESENT),
  ],
  // Each ratio needs the height and one width, so it can be missing while the other is used. With
  // height 4, neck 2.5 and vessel 2 the ratios are 1.6 and 2; both reach their limits, and two
  // core features give the level high.
  compute(v) {
    const aspect = ratioIfGiven(num(v.height), num(v.neck));
    const size = ratioIfGiven(num(v.height), num(v.vessel));
    // Compares the ratio before it is rounded for display. 1.596 is shown as 1.60 and still isn't
    // high, so the mark in the result depends on this flag and not on the printed number.
    const isAspectHigh = aspect !== undefined && aspect >= 1.6;
    const isSizeHigh = size !== undefined && size >= 2;
    // Conditions that fail leave false in the list, and the filter removes them. The texts that
    // remain are both counted for the verdict and printed, so the number and the names can't
    // disagree.
    const coreFeatures = [
      isYes(v.shape) && '形态不规则(分叶/子囊)',
      isAspectHigh && '高宽比 AR≥1.6',
      isSizeHigh && '尺寸比 SR≥2',
    ].filter(Boolean);
    // The site is looked up instead of tested: a missing answer or the ICA yields no text and is
    // filtered out. High blood pressure, MCA and smoking together count as 3.
    const clinicalFactors = [
      isYes(v.htn) && '高血压',
      lookUp(RISKY_SITES, v.location),
      isYes(v.smoking) && '吸烟',
    ].filter(Boolean);
    const { text, level } = smallAneurysmVerdict(coreFeatures.length, clinicalFactors.length);

    // The main value is the number of core features, from 0 to 3, and not a percentage. Clinical
    // factors aren't included in it: with htn=1 alone it stays 0 while the level is warn.
    return {
      primary: { label: '小动脉瘤破裂风险', value: String(coreFeatures.length), unit: `项核心高危 · ${text}` },
      level,
      lines: [
        line(
          '高宽比 AR',
          aspect === undefined
            ? '未提供（需高度与瘤颈宽）'
            : `${fixed(aspect, 2)}（高度/瘤颈；≥1.6 为高危）${isAspectHigh ? ' ⚠ 高' : ''}`,
        ),
        line(
          '尺寸比 SR',
          size === undefined
            ? '未提供（需高度与载瘤动脉径）'
            : `${fixed(size, 2)}（高度/载瘤动脉径；≥2 为高危）${isSizeHigh ? ' ⚠ 高' : ''}`,
        ),
        line(
          '核心高危特征',
          coreFeatures.length > 0 ? `${coreFeatures.join('、')}（${coreFeatures.length} 项）` : '无',
        ),
        line('附加临床因素', clinicalFactors.join('、') || '无'),
        line(
          '提示',
          '中国 ≤5 mm 动脉瘤研究显示，形态不规则、高 AR、高 SR 与破裂强相关（OR 分别约 31、41、21），不能仅凭直径 <5 mm 判为低危。具高危形态者倾向积极评估/治疗或缩短随访间隔，并结合 PHASES、管壁成像（瘤壁强化）、血流动力学与患者意愿。',
        ),
        line(
          '依据',
          '中国小动脉瘤破裂风险模型（World Neurosurg 2020/2021：形态不规则、AR、SR）；AR/SR 阈值取自经典形态学研究（Dhar 2008 等）',
        ),
      ],
      interpret: `对 ≤5 mm 动脉瘤，以形态不规则、AR、SR 三项强预测因素评估破裂风险，高血压、非 ICA 部位与吸烟为修正因素。源自中国研究，用以补充对小动脉瘤区分度较差的 PHASES；属形态学评估，并非单一经验证的积分。${NOTICE_DIRECTION_REFERENCE}`,
    };
  },
  note: '基于中国≤5mm 小动脉瘤研究（形态不规则·AR·SR）；AR/SR 阈值参经典形态学；为形态学风险评估、非单一验证积分，供执业医师参考。',
};

export const UNRUPTURED_ANEURYSM: readonly ClinicalTool[] = [phasesAneurysm, elapssAneurysm, chineseSmallAneurysm];
