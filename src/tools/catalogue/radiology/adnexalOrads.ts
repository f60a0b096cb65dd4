/*
 * Declares two O-RADS tools for adnexal masses, one that starts with a choice of ultrasound or MRI
 * and one for MRI alone. The questions and the scoring are imported; what is set here is the
 * identity and wording of each tool. `imagingTool` turns such a two-language specification into a
 * `ClinicalTool`.
 */
import { forPhysicians } from '#/tools/imaging/bilingual';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { oradsCompute, oradsMriCompute } from '#/tools/imaging/orads/compute';
import { oradsInputs, oradsMriInputs } from '#/tools/imaging/orads/inputs';
import type { ClinicalTool } from '#/tools/types';

/**
 * Text pairs hold Chinese first and English second, and that order must be kept. `inputs` and
 * `compute` belong together: the keys the questions store are the ones the scoring reads.
 */
const oRads: ImagingToolSpec = {
  key: 'o_rads',
  icon: '🩻',
  name: ['O-RADS 卵巢-附件分级（超声 / MRI 征象判定）', 'O-RADS Ovarian-Adnexal Category (Ultrasound / MRI Features)'],
  short: ['O-RADS', 'O-RADS'],
  desc: [
    '先选超声或 MRI，再点选病灶类型、内壁 / 分隔、乳头状突起、彩色评分、声影或 MRI 液体信号、T2/DWI、DCE 曲线、腹膜病变，按 ACR 词典自动得出 O-RADS 分级、恶性风险、影像与临床处理，并生成报告句。',
    'Choose ultrasound or MRI, then pick the lesion type, inner wall / septations, papillary projections, color score and shadowing, or the MRI fluid signal, T2/DWI, DCE curve and peritoneal disease. The ACR lexicon gives the O-RADS category, the risk of malignancy, imaging and clinical management and a report sentence.',
  ],
  inputs: oradsInputs,
  compute: oradsCompute,
  note: forPhysicians(
    '依据 ACR O-RADS US v2022（风险分层与管理、经典良性病变表）与 ACR O-RADS MRI 风险评分（Thomassin-Naggara 等，JAMA Netw Open 2020；Sadowski 等，Radiology 2022）。',
    'Based on ACR O-RADS US v2022 (risk stratification and management, classic benign lesions) and the ACR O-RADS MRI risk score (Thomassin-Naggara et al., JAMA Netw Open 2020; Sadowski et al., Radiology 2022).',
  ),
};

/**
 * Builds the tool anew on each call, in the language asked for; with no argument the texts are
 * Chinese.
 */
export function oradsToolDef(lang = 'zh'): ClinicalTool {
  return imagingTool(oRads, lang);
}

/**
 * Uses its own question set and scoring, not the MRI branch of the specification above, so answers
 * start directly at the lesion. It is exported as a specification, leaving the language to whoever
 * builds it.
 */
export const oRadsMri: ImagingToolSpec = {
  key: 'o_rads_mri',
  icon: '🩻',
  name: ['卵巢-附件 O-RADS MRI 风险评分', 'O-RADS MRI Risk Score (Adnexal Lesions)'],
  short: ['O-RADS MRI', 'O-RADS MRI'],
  desc: [
    '按 ACR O-RADS MRI 词典点选：病灶类型、液体性质、壁强化、实性组织 T2/DWI 信号、DCE 时间-信号曲线（或非 DCE 30–40 s 与子宫肌层比较）、腹膜病变，得出 1–5 分与恶性风险。',
    'Pick by the ACR O-RADS MRI lexicon: lesion type, fluid, wall enhancement, T2/DWI signal of solid tissue, DCE time-intensity curve (or enhancement against the myometrium at 30–40 s without DCE) and peritoneal disease, for a score of 1–5 and the risk of malignancy.',
  ],
  inputs: oradsMriInputs,
  compute: oradsMriCompute,
  note: [
    'ACR O-RADS MRI Risk Stratification System；验证研究（JAMA Netw Open 2020）；ACR 2022 词典。',
    'ACR O-RADS MRI Risk Stratification System; validation study (JAMA Netw Open 2020); ACR 2022 lexicon.',
  ],
};

/**
 * The combined form comes first.
 */
export const ADNEXAL_ORADS: readonly ClinicalTool[] = [oradsToolDef(), imagingTool(oRadsMri)];
