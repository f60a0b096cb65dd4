/*
 * Offers three transfusion aids: a haemoglobin threshold for red cells, a card of steps for each
 * type of acute reaction, and the corrected count increment after platelets. The first and last
 * have their own compute, which parses the inputs, returns an error object if they are unusable,
 * and otherwise grades the value against a limit chosen by context or timing. The reaction aid has
 * no arithmetic; it is a list of topics for topicCard, whose rows come from one shared builder. No
 * state passes between the three.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DOSING_PAIR,
  NOTICE_REFERENCE_ONLY,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, lookUp, num } from '#/tools/kit/read';
import { bandOf, line, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcResult, CalcSuccess, ClinicalTool } from '#/tools/types';

const THRESHOLD_BASIS = '2023 AABB 红细胞输注指南';

/** A transfusion of red cells is considered if the haemoglobin is below `hbLimit`, in g/L. */
type Threshold = { hbLimit: number; setting: string };

/**
 * Holds only the settings whose limit differs from the highest one. The `ortho_cvd` option is
 * deliberately looked up without success and gets HIGHEST_THRESHOLD, as would a new option that is
 * added to the select but not here.
 */
const THRESHOLDS: Record<string, Threshold> = {
  stable: { hbLimit: 70, setting: '稳定住院(70)' },
  cardiac: { hbLimit: 75, setting: '心脏手术(75)' },
};
const HIGHEST_THRESHOLD: Threshold = { hbLimit: 80, setting: '骨科/心血管病(80)' };

/**
 * The haemoglobin is printed but never compared, so the advice and the warn level are the same for
 * 60 and for 120 g/L.
 */
function resultWhileBleeding(hb: number): CalcResult {
  return {
    primary: { label: '输注决策', value: '按临床而非单一阈值', unit: '' },
    level: 'warn',
    lines: [
      line('Hb', `${hb} g/L`),
      line('建议', '活动性出血/血流动力学不稳定：按失血速度、灌注与生命体征决定，必要时输注，不单纯依赖 Hb 阈值'),
      line('依据', THRESHOLD_BASIS),
    ],
    interpret: '活动性出血或血流动力学不稳定时不适用限制性阈值；应按失血量、灌注与生命体征判断，及时输血并止血。',
  };
}

const transfusion: ClinicalTool = {
  key: 'transfusion',
  name: '红细胞输注阈值（限制性策略）',
  short: '输血阈值',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按血红蛋白与临床情境，给出限制性输血策略下的红细胞输注阈值建议。',
  ages: 'from14',
  inputs: [
    number('hb', '血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 75' }),
    select('ctx', '临床情境', [
      ['stable', '一般稳定住院患者'],
      ['cardiac', '心脏手术'],
      ['ortho_cvd', '骨科手术 或 合并心血管疾病'],
      ['bleeding', '活动性出血/血流动力学不稳定'],
    ]),
  ],
  compute(v) {
    const hb = num(v.hb);
    // Haemoglobin is required even for bleeding, where it decides nothing, because the result
    // still lists it.
    if (!allNumbers(hb) || isAnyMissing(v.ctx)) return { error: '请填写血红蛋白并选择临床情境' };
    // Bleeding has to leave before the lookup; otherwise it would fall back to the 80 g/L limit
    // and be graded like a stable patient.
    if (v.ctx === 'bleeding') return resultWhileBleeding(hb);

    const { hbLimit, setting } = lookUp(THRESHOLDS, v.ctx) ?? HIGHEST_THRESHOLD;
    // The middle limit depends on the setting and has to stay below 100 for the rows to remain in
    // descending order. A value equal to the limit is not below it: at 70 g/L a stable patient
    // gets the info band, and at 69 g/L transfusion is considered. For `cardiac` the limit is 75,
    // so 74 g/L is already warn.
    const { level, text } = bandOf(hb, [
      { from: 100, level: 'ok', text: '通常不需输血' },
      { from: hbLimit, level: 'info', text: '一般不需输注（个体化）' },
      { from: -Infinity, level: 'warn', text: '可考虑输注红细胞' },
    ]);
    return {
      primary: { label: '输注决策', value: text, unit: '' },
      level,
      lines: [
        line('Hb', `${hb} g/L`),
        line('输注阈值', `Hb < ${hbLimit} g/L`),
        line('情境', setting),
        line('依据', THRESHOLD_BASIS),
      ],
      interpret:
        '限制性输血策略：血流动力学稳定的成人住院患者 Hb <70 g/L 时考虑输注，心脏手术约 75 g/L，骨科手术或合并心血管疾病约 80 g/L；Hb 介于阈值与 100 g/L 之间一般不需输注，按症状与缺血证据个体化。每单位悬浮红细胞约提升 Hb 10 g/L（指 400–450 mL 全血制备的单位；国内 200 mL 全血制备的 1 U 约提升 5 g/L）。在多数人群中，限制性策略不劣于宽松策略。',
    };
  },
  note: `依据 2023 AABB 红细胞输注指南；用于限制性输血阈值参考，${FOR_PHYSICIANS}`,
};

/**
 * Puts the care for one reaction type between the steps common to all types. The general first
 * step stays ahead of it, so each card opens with stopping the transfusion, and an edit to a
 * common row reaches all six topics.
 */
function reactionRows(specificCare: string) {
  return [
    [
      '通用首步',
      '立即停止输血，用生理盐水维持静脉通路；核对患者身份与血袋信息；监测生命体征（ABCDE）；通知输血科/血库与主管医师；留取血样并将剩余血袋送检',
    ],
    ['针对处理', specificCare],
    [
      '鉴别/检验',
      '严重反应的表现常相互重叠（发热、低血压、呼吸困难）；按需查血常规、生化、凝血、溶血指标、DAT、尿常规、胸片与培养，以鉴别溶血、TRALI、TACO 与脓毒症',
    ],
    ['上报与记录', '按输血不良反应流程上报血库并记录，指导后续输血策略与预防'],
    ['依据', '急性输血反应调查与处理指南（AABB / BSH）'],
  ] as const;
}

/**
 * The `code` of a topic is the answer value for the `type` input, and its `headline` is what the
 * result shows as the primary value, so the headline can be worded differently from the option
 * label.
 */
const transfusionReaction = topicCard({
  key: 'transfusion_reaction',
  name: '急性输血反应识别与处理',
  short: '输血反应处理',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按反应类型给出针对性处理，并强调停输、核对、留样上报等通用首步。',
  ask: ['type', '反应类型'],
  missing: '请选择反应类型',
  primary: '反应类型',
  topics: [
    {
      code: 'ahtr',
      label: '急性溶血（ABO 不合）',
      headline: '急性溶血反应',
      level: 'high',
      rows: reactionRows(
        '立即停输；输注生理盐水维持灌注与尿量；警惕并支持治疗低血压、AKI 与 DIC（升压药，监测肾功能与电解质；DIC 出血时输血浆、冷沉淀或血小板）；血样与血袋送血库复核（直接抗球蛋白试验 DAT、重新交叉配血）',
      ),
    },
    {
      code: 'fnhtr',
      label: '发热非溶血',
      headline: '发热非溶血反应',
      level: 'warn',
      rows: reactionRows(
        '体温升高 ≥1℃ 且 >38℃，或出现寒战：停输，先排除溶血与细菌污染；予退热药（对乙酰氨基酚）；确认后按良性反应处理；用去白细胞血制品预防再发（不常规预防性使用抗组胺药或激素）',
      ),
    },
    {
      code: 'allergic',
      label: '过敏 / 过敏性休克',
      headline: '过敏 / 过敏性休克',
      level: 'high',
      rows: reactionRows(
        '轻度荨麻疹：暂停输注，予抗组胺药，症状消退约 20 min 后可谨慎慢速续输同一袋血；严重过敏反应：立即停输，肌注肾上腺素，补液并支持气道；反复发生者改用洗涤红细胞（尤其是 IgA 缺乏者）',
      ),
    },
    {
      code: 'trali',
      label: 'TRALI（急性低氧性肺水肿）',
      headline: 'TRALI（输血相关急性肺损伤）',
      level: 'high',
      rows: reactionRows(
        '输血 6 h 内出现急性低氧性非心源性肺水肿：立即停输，按需吸氧或机械通气，支持治疗；以呼吸支持为主，利尿无效（并非容量超负荷）；上报血库，排查供者抗白细胞抗体',
      ),
    },
    {
      code: 'taco',
      label: 'TACO（循环超负荷）',
      headline: 'TACO（输血相关循环超负荷）',
      level: 'high',
      rows: reactionRows(
        '容量超负荷，表现为心源性肺水肿或高血压：停输或减慢输注，利尿（呋塞米；利尿有效有助于与 TRALI 鉴别），吸氧，半卧位；此后输血应减慢速度、少量分次',
      ),
    },
    {
      code: 'sepsis',
      label: '疑细菌污染 / 脓毒症',
      headline: '疑细菌污染 / 脓毒症',
      level: 'high',
      rows: reactionRows(
        '高热、寒战或休克：立即停输，留取血培养并送血袋培养，经验性广谱抗生素（红细胞制品需覆盖假单胞菌），积极补液与升压支持；上报血库，召回同次献血的其他成分',
      ),
    },
  ],
  interpret: `急性输血反应的通用首步：立即停输、保留静脉通路、核对身份与血袋、监测生命体征、上报血库并留样送检。再按类型处理：溶血予补液、保护肾功能并防治 DIC；严重过敏反应用肾上腺素；TRALI 予呼吸支持，利尿无效；TACO 予利尿并减慢输注，利尿有效；疑细菌污染者留血培养并用广谱抗生素。严重反应的表现相互重叠，需注意鉴别。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
  note: `依据急性输血反应调查与处理指南（AABB/BSH）；用于分型与处理方向，${FOR_PHYSICIANS}`,
});

const cciPlt: ClinicalTool = {
  key: 'cci_plt',
  name: '校正计数增高（血小板 CCI）',
  short: 'CCI',
  icon: '🩸',
  category: '血液',
  desc: '输注后校正血小板增高，评估疗效与无效输注。',
  inputs: [
    number('pre', 'Pre-transfusion platelet count', { unit: '×10⁹/L', placeholder: 'e.g. 8' }),
    number('post', 'Post-transfusion platelet count', { unit: '×10⁹/L', placeholder: 'e.g. 35' }),
    number('bsa', 'Body surface area', { unit: 'm²', placeholder: 'e.g. 1.8' }),
    number('plt_tx', 'Platelets transfused', { unit: '×10¹¹', placeholder: '1 个治疗量填 2.5' }),
    select('timing', 'Post count timing', [
      ['1h', '≈1 hour'],
      ['24h', '≈24 hours'],
    ]),
  ],
  compute(v) {
    // A missing count makes the increment NaN, which carries through to `cci`; this is why the
    // check below tests `cci` and not the two counts.
    const increment = num(v.post) - num(v.pre);
    const surface = num(v.bsa);
    const transfused = num(v.plt_tx);
    // The factor 1000 converts ×10⁹/L to a count per µL, the scale on which the limits 7500 and
    // 4500 are stated. For 10 to 35 with 1.8 m² and 6 ×10¹¹ platelets the result is 25 × 1000 ×
    // 1.8 / 6 = 7500. Floating-point noise is removed first because such a value sits exactly on
    // the inclusive limit.
    const cci = denoise((increment * 1000 * surface) / transfused);
    // A zero divisor is caught here, after the division, which does not throw in JavaScript.
    // Negative increments pass on purpose and are handled at the end.
    if (!(surface > 0 && transfused > 0 && allNumbers(cci)))
      return { error: '请输入输前/输后计数、BSA>0 与输入血小板量>0。' };

    // Anything but `24h`, including no choice, is judged by the stricter one-hour limit.
    const [timing, threshold] = v.timing === '24h' ? ['24h', 4500] : ['1h', 7500];
    const isAdequate = cci >= threshold;
    const result: CalcSuccess = {
      primary: { label: 'CCI', value: round(cci).toLocaleString(), unit: '' },
      level: isAdequate ? 'ok' : 'warn',
      lines: [
        line('时点阈值', `${timing} adequate if CCI ≥ ${threshold.toLocaleString()}`),
        line('Response', isAdequate ? '增高充分' : '低于阈值 — 考虑无效输注排查'),
        line('Δ 血小板', `${fixed(increment, 1)} ×10⁹/L`),
      ],
      interpret:
        'CCI =（输后计数 − 输前计数）× 体表面积（m²）÷ 输入血小板量（×10¹¹）；计数以 ×10⁹/L 表示时再乘 1000。通常以约 1 小时 CCI >7500 或约 24 小时 >4500 为反应充分。CCI 偏低时应排查 ABO 不合、脾大、发热、DIC、药物及 HLA/HPA 同种免疫；不能仅凭 CCI 申请 HLA 配型血小板。',
    };
    // A fall in the count is kept as a result with a negative CCI and a warn level, and the
    // caution asks for the units and timing to be checked.
    return withCautions(result, { when: increment < 0, text: '输后计数低于输前 — 请核对单位与时点。' });
  },
  note: `Platelet corrected count increment (CCI). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const TRANSFUSION_PRACTICE: readonly ClinicalTool[] = [transfusion, transfusionReaction, cciPlt];
