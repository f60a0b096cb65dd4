/*
 * Holds two independent bedside calculators for shock. The first compares the mean arterial
 * pressure with a target and picks the next step from the drugs already running. The second judges
 * from one percentage whether the patient is likely to respond to fluid, with a threshold that
 * depends on the method. In both, `compute` first returns an error for missing input, then builds
 * a result of level, lines and explanation. They share no state, and a result depends on the
 * current answers alone.
 */
import { GUIDELINE_TOOL, number, onBranch, select, WORDED_ABSENT_PRESENT } from '#/tools/kit/fields';
import {
  NOTICE_DOSES_HIDDEN,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_REFERENCE_ONLY,
  NOTICE_REGIMENS_UNVERIFIED,
} from '#/tools/kit/notices';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/** By the drugs that are running, the next rung of the ladder. */
const NEXT_VASOPRESSOR = {
  none: '去甲肾上腺素一线，滴定至 MAP≥65 mmHg',
  ne: '加用血管加压素（约 0.03 U/min，通常在去甲肾上腺素达约 0.25–0.5 µg/kg/min 时加用），而非单纯上调去甲肾上腺素',
  ne_vaso: '加用肾上腺素',
  ne_vaso_epi:
    '难治性休克：复核容量反应性与心功能，再次查找感染源并控制感染源，加用氢化可的松；亚甲蓝、血管紧张素 II 证据不足，个体化决定',
};

/**
 * The keys of `NEXT_VASOPRESSOR` must match the options of `current`. An option without an entry
 * there would be answered with the error for a missing choice.
 */
const vasopressor: ClinicalTool = {
  key: 'vasopressor',
  name: '脓毒性休克血管活性药与 MAP 目标',
  short: '血管活性药/MAP',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: '按 SSC 2026 给出脓毒性休克 MAP 目标与血管活性药/正性肌力药/激素的升阶方向。',
  inputs: [
    number('map', '当前 MAP（充分液体复苏后）', { unit: 'mmHg', placeholder: '如 60' }),
    select('current', '当前血管活性药', [
      ['none', '未用'],
      ['ne', '去甲肾上腺素'],
      ['ne_vaso', '去甲 + 血管加压素'],
      ['ne_vaso_epi', '去甲 + 加压素 + 肾上腺素'],
    ]),
    select('cardiac', '合并心功能不全伴持续低灌注', WORDED_ABSENT_PRESENT),
  ],
  compute(v) {
    const map = num(v.map);
    if (!allNumbers(map)) return { error: '请填写当前 MAP' };
    // The advice text serves as the check too: with no drug option chosen there is no text, and
    // the error follows.
    const nextRung = lookUp(NEXT_VASOPRESSOR, v.current);
    if (!nextRung) return { error: '请选择当前血管活性药' };

    // The target includes 65 itself, and the entered number is not rounded first: 64.9 is below
    // target. The same limit applies at any age, as the calculator has no age input; the lower
    // range for older patients appears only as text.
    const atTarget = map >= 65;
    // Separates a pressure held by drugs from one reached without them. At MAP 70 with `ne` the
    // advice is to maintain and wean. At MAP 70 with `none` there is nothing to wean, so the
    // first-line drug text is shown although the level is `ok`.
    const treated = v.current !== 'none';
    // The unit is already inside this text, which is why the primary result below has an empty
    // unit.
    const pressure = `${map} mmHg${atTarget ? '（达标）' : '（未达标）'}`;

    return {
      primary: { label: 'MAP', value: pressure, unit: '' },
      level: atTarget ? 'ok' : 'high',
      lines: [
        line(
          'MAP 目标',
          `初始目标 MAP ≥65 mmHg（SSC 2026 推荐 13；≥65 岁可 60–65 mmHg，弱推荐，低质量证据，推荐 14）。当前 ${pressure}`,
        ),
        line(
          '下一步',
          atTarget && treated
            ? '已达标（MAP≥65）：维持并逐步减至最低有效剂量；动态复评组织灌注（乳酸清除、尿量、毛细血管再充盈、ScvO₂）'
            : nextRung,
        ),
        ...lineIf(
          v.cardiac === 'yes',
          '合并心功能不全',
          '容量与血压已足而仍持续低灌注：在去甲肾上腺素基础上加用多巴酚丁胺，或改用肾上腺素（正性肌力药是加用，不替代升压药）',
        ),
        ...lineIf(
          treated,
          '激素',
          '持续需要升压药（去甲肾上腺素或肾上腺素 ≥0.25 µg/kg/min 达 ≥4 h）：加用氢化可的松 200 mg/d（50 mg 每 6 h 一次或持续输注；SSC 2021）',
        ),
        line(
          '用药提示',
          '快速性心律失常者首选去甲肾上腺素，缓慢性心律失常者可优先肾上腺素；达标后用最低有效剂量，避免长时间大剂量去甲肾上腺素',
        ),
        line('依据', 'SSC 2026（推荐 13、14）；加压素与氢化可的松剂量：SSC 2021'),
      ],
      interpret: `初始 MAP 目标 ≥65 mmHg，≥65 岁可取 60–65 mmHg（SSC 2026 推荐 13、14，后者为弱推荐、低质量证据）。去甲肾上腺素一线，其后加血管加压素 0.03 U/min（SSC 2021；而非继续上调去甲肾上腺素），再加肾上腺素；心功能不全伴持续低灌注者加多巴酚丁胺或改用肾上腺素；持续需药（≥0.25 µg/kg/min 达 ≥4 h）加氢化可的松 200 mg/d（SSC 2021）。${NOTICE_REFERENCE_ONLY} ${NOTICE_GUIDELINE_OUTDATED('SSC 2026, PMID 41870560')} ${NOTICE_REGIMENS_UNVERIFIED}`,
    };
  },
  note: '依据 SSC 2026（推荐 13、14）；加压素与氢化可的松剂量依据 SSC 2021；MAP≥65、去甲一线→加压素→肾上腺素，持续需药加氢化可的松，供执业医师参考。',
};

/**
 * A fixed result, because the entered percentage has no meaning when the conditions for PPV/SVV
 * are not met. The same object is returned each time, so code that receives it must not change it.
 */
const VARIATION_UNRELIABLE: CalcSuccess = {
  primary: { label: 'PPV/SVV', value: '不可靠', unit: '' },
  level: 'info',
  lines: [
    line('判定', 'PPV/SVV 仅在机械通气、窦性心律、无自主触发、无严重右心衰或腹内高压时可靠；当前不满足适用条件'),
    line('建议', '改用被动抬腿（PLR）或容量负荷试验（直接测每搏量或心输出量的变化），二者在自主呼吸或心律失常时仍有效'),
    line('依据', '动态指标优于静态（CVP 预测差）；PPV/SVV 适用条件'),
  ],
  interpret: `PPV/SVV 依赖通气与心律条件；条件不满足时，以被动抬腿或容量负荷试验代替。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
};

/**
 * Expects a chosen method and a real number, both checked by `compute`. Whatever is neither `plr`
 * nor `bolus` is treated as PPV/SVV, so a new method needs its own branch before the last line.
 */
function fluidTest(method: string, percent: number): { responsive: boolean; finding: string } {
  if (method === 'plr')
    return { responsive: percent >= 10, finding: `被动抬腿致每搏量/心输出量增幅 ${percent}%（阈值 ≥10%）` };
  if (method === 'bolus')
    return { responsive: percent >= 10, finding: `容量负荷（250–500mL）后每搏量增幅 ${percent}%（阈值 ≥10%）` };
  // The limit is exclusive here, unlike the two above: 13 is not responsive and 13.1 is, while an
  // increase of exactly 10 already counts.
  return { responsive: percent > 13, finding: `PPV/SVV ${percent}%` };
}

const fluidResponsiveness: ClinicalTool = {
  key: 'fluid_responsiveness',
  name: '容量反应性评估',
  short: '容量反应性',
  icon: '💧',
  ...GUIDELINE_TOOL,
  desc: '用动态指标（被动抬腿/容量负荷试验/PPV·SVV）判断是否有容量反应性，指导补液决策。',
  inputs: [
    select('method', '评估方法', [
      ['plr', '被动抬腿（PLR，测 SV/CO 变化）'],
      ['bolus', '容量负荷试验（250–500mL，测 SV 变化）'],
      ['ppv_svv', 'PPV / SVV（脉压/每搏量变异）'],
    ]),
    number('val', '数值（PLR/负荷为 SV或CO 增幅%；PPV/SVV 为变异%）', { unit: '%', placeholder: '如 12' }),
    select(
      'cond',
      'PPV/SVV 适用条件（机械通气Vt、窦律、无自主呼吸、无右心衰/腹高压）',
      [
        ['yes', '满足（或非 PPV/SVV 法）'],
        ['no', '不满足'],
      ],
      onBranch('method', 'ppv_svv'),
    ),
  ],
  compute(v) {
    const percent = num(v.val);
    // The number is required even where the result will not use it: PPV/SVV with unmet conditions
    // and no value still gives this error.
    if (!allNumbers(percent)) return { error: '请填写数值（%）' };
    if (!v.method) return { error: '请选择评估方法' };
    // This must come before `fluidTest`, which knows nothing of the conditions and would call 20%
    // responsive. The method is tested as well, so an answer of `no` has no effect on leg raising
    // or a fluid bolus. An unanswered condition passes as met.
    if (v.method === 'ppv_svv' && v.cond === 'no') return VARIATION_UNRELIABLE;

    const { responsive, finding } = fluidTest(v.method, percent);

    // The level does not grade severity. A responsive patient gets `info` because there is
    // something to weigh up, and an unresponsive one gets `ok`.
    return {
      primary: { label: '容量反应性', value: responsive ? '有反应性' : '无反应性', unit: '' },
      level: responsive ? 'info' : 'ok',
      lines: [
        line(
          '判定',
          `${finding} → ${responsive ? '有容量反应性（补液可能增加心输出量）' : '无容量反应性（继续补液获益小，谨防容量过负荷）'}`,
        ),
        line(
          '处理方向',
          responsive
            ? '有低灌注证据（乳酸升高、少尿、毛细血管再充盈延长）时谨慎补液并复评；转为无反应或灌注改善即停止扩容'
            : '停止/限制扩容；改用血管活性药维持 MAP、或正性肌力药改善心输出量；查找低灌注其他原因',
        ),
        line(
          '说明',
          '动态指标优于静态指标（CVP 或单次压力值预测差）。PLR 与容量负荷试验直接测 SV/CO 变化，自主呼吸与心律失常时仍有效；PPV/SVV 要求机械通气、窦性心律、无自主呼吸、无右心衰或腹内高压。仅在有低灌注征象时才据此补液',
        ),
        line('依据', '动态容量反应性指标（PLR/PPV/SVV）；SSC 复苏理念'),
      ],
      interpret: `被动抬腿或容量负荷后每搏量/心输出量增加 ≥10%，或满足适用条件时 PPV/SVV 升高，提示有容量反应性，补液可能增加心输出量；否则继续补液获益小且有过负荷风险。动态指标优于静态的 CVP；补液还须有低灌注征象。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
    };
  },
  note: '依据动态容量反应性指标；PLR/负荷 SV≥10% 或 PPV/SVV 为有反应性，须结合低灌注指征，供执业医师参考。',
};

export const CIRCULATORY_SUPPORT: readonly ClinicalTool[] = [vasopressor, fluidResponsiveness];
