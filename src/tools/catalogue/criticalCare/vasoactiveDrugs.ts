import { GUIDELINE_TOOL, number, select, WORDED_ABSENT_PRESENT } from '#/tools/kit/fields';
import {
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_REFERENCE_ONLY,
  NOTICE_REGIMENS_UNVERIFIED,
  ONLY_PHYSICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { allNumbers, entireNumber, isAnyMissing, lookUp, num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/** The next step of treatment, by the drugs that the patient already gets. */
const NEXT_VASOPRESSOR = {
  none: '去甲肾上腺素一线，滴定至 MAP≥65 mmHg',
  ne: '加用血管加压素（约 0.03 U/min，通常在去甲肾上腺素达约 0.25–0.5 µg/kg/min 时加用），而非单纯上调去甲肾上腺素',
  ne_vaso: '加用肾上腺素',
  ne_vaso_epi:
    '难治性休克：复核容量反应性与心功能，再次查找感染源并控制感染源，加用氢化可的松；亚甲蓝、血管紧张素 II 证据不足，个体化决定',
};

const vasopressor: ClinicalTool = {
  key: 'vasopressor',
  name: '脓毒性休克血管活性药与 MAP 目标',
  short: '血管活性药/MAP',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: '按 SSC 2026 给出脓毒性休克 MAP 目标与血管活性药/正性肌力药/激素的升阶方向。',
  ages: 'from14',
  inputs: [
    number('map', '当前 MAP（充分液体复苏后）', { unit: 'mmHg', param: 'map', placeholder: '如 60' }),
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
    const nextRung = lookUp(NEXT_VASOPRESSOR, v.current);
    if (!nextRung) return { error: '请选择当前血管活性药' };

    const isAtTarget = map >= 65;
    const hasVasopressor = v.current !== 'none';
    const ifAtTarget = hasVasopressor
      ? '已达标（MAP≥65）：维持并逐步减至最低有效剂量；动态复评组织灌注（乳酸清除、尿量、毛细血管再充盈、ScvO₂）'
      : '已达标，暂不需升压药；复评灌注，MAP <65 mmHg 时首选去甲肾上腺素';
    const pressure = `${map} mmHg${isAtTarget ? '（达标）' : '（未达标）'}`;

    const result: CalcSuccess = {
      primary: { label: 'MAP', value: pressure, unit: '' },
      level: isAtTarget ? 'ok' : 'high',
      lines: [
        line(
          'MAP 目标',
          `初始目标 MAP ≥65 mmHg（SSC 2026 推荐 13；≥65 岁可 60–65 mmHg，弱推荐，低质量证据，推荐 14）。当前 ${pressure}`,
        ),
        line('下一步', isAtTarget ? ifAtTarget : nextRung),
        ...lineIf(
          v.cardiac === 'yes',
          '合并心功能不全',
          '容量与血压已足而仍持续低灌注：在去甲肾上腺素基础上加用多巴酚丁胺，或改用肾上腺素（正性肌力药是加用，不替代升压药）',
        ),
        ...lineIf(
          hasVasopressor,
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
    return withCautions(result, {
      when: isAtTarget && v.cardiac === 'yes',
      text: '血压达标而仍有低灌注：不算稳定，评估加用正性肌力药',
    });
  },
  note: '依据 SSC 2026（推荐 13、14）；加压素与氢化可的松剂量依据 SSC 2021；MAP≥65、去甲一线→加压素→肾上腺素，持续需药加氢化可的松，供执业医师参考。',
};

/** The points for each µg/kg/min of a drug. For vasopressin (`vaso`), the points for each U/kg/min. */
const VIS_WEIGHTS = { dopa: 1, dobu: 1, epi: 100, mil: 10, vaso: 10000, norepi: 100 };

const VIS_BANDS: readonly Band[] = [
  { from: 20, level: 'high', text: 'High support — escalate shock workup / support strategy' },
  { from: 10, level: 'warn', text: 'Moderate support' },
  { from: -Infinity, level: 'ok', text: 'Lower support band (context-dependent)' },
];

const vis: ClinicalTool = {
  key: 'vis',
  name: '血管活性-正性肌力评分（VIS）',
  short: 'VIS',
  icon: '💉',
  group: '重症医学科',
  desc: 'VIS：多巴胺+多巴酚丁胺+加权肾上腺素/去甲/米力农/加压素，量化循环支持强度。',
  inputs: [
    number('dopa', '多巴胺（µg/kg/min）', { placeholder: '0 if none' }),
    number('dobu', '多巴酚丁胺（µg/kg/min）', { placeholder: '0 if none' }),
    number('epi', '肾上腺素（µg/kg/min）', { placeholder: '0 if none' }),
    number('mil', '米力农（µg/kg/min）', { placeholder: '0 if none' }),
    number('vaso', '加压素（U/kg/min）', { placeholder: 'e.g. 0.0003' }),
    number('norepi', '去甲肾上腺素（µg/kg/min）', { placeholder: '0 if none' }),
  ],
  compute(v) {
    if (vis.inputs.some(({ key }) => isAnyMissing(v[key]))) return { error: '请填写全部 VIS 输注速率（未用填 0）。' };
    const terms = Object.entries(VIS_WEIGHTS).map(([key, weight]) => weight * entireNumber(v[key]));
    if (!terms.every(term => term >= 0)) return { error: '请输入有效的非负输注速率。' };
    const score = round(denoise(terms.reduce((sum, term) => sum + term)), 2);
    const { level, text } = bandOf(score, VIS_BANDS);
    return {
      primary: { label: 'VIS', value: String(score), unit: '' },
      level,
      lines: [line('Formula', 'DA+DB+100×Epi+10×Mil+10000×VP+100×NE'), line('Band cue', text)],
      interpret:
        'Rates are in µg/kg/min for the catecholamines and milrinone, and in U/kg/min for vasopressin. A higher VIS goes with worse outcomes in pediatric and cardiac ICU cohorts; thresholds are cohort-specific. It does not replace lactate, SCAI stage or perfusion assessment. Phenylephrine and the agents of extended versions are not part of the classic VIS.',
    };
  },
  note: `Pediatr Crit Care Med 2010 (VIS). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const VASOACTIVE_DRUGS: readonly ClinicalTool[] = [vasopressor, vis];
