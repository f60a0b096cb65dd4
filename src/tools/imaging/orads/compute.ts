/*
 * Turns the answers of the O-RADS form into a category, its risk of malignancy, the recommended
 * management and a sentence for the report. `oradsCompute` picks the ultrasound or the MRI system,
 * lets its scorer find the category, and then looks up risk, level and advice by that category.
 * The two systems are objects of the same shape, so the steps after the choice are mostly shared.
 * Texts stay in pairs until the picker `t` chooses the language.
 */
import {
  forPhysicians,
  REPORT_SENTENCE,
  type TextPair,
  type TextPicker,
  type Wording,
} from '#/tools/imaging/bilingual';
import { DASH } from '#/tools/imaging/numbers';
import { lookUp } from '#/tools/kit/read';
import { line, lineIf, reportLine } from '#/tools/kit/result';
import type { CalcResult, ResultLevel, ResultLine, ToolValues } from '#/tools/types';
import { describe } from './describe';
import type { Category, Scored } from './score';
import { scoreMri } from './scoreMri';
import { scoreUs } from './scoreUs';

/**
 * Category 0 means that the evaluation is incomplete, so it is shown as information and not as a
 * normal result.
 */
const LEVELS: Record<Category, ResultLevel> = { 0: 'info', 1: 'ok', 2: 'ok', 3: 'info', 4: 'warn', 5: 'high' };

/**
 * The number stands in brackets at the end of the text. `oradsCompute` relies on this when it
 * rewrites the risk for the report.
 */
const US_RISK: Record<Category, TextPair> = {
  0: ['评估不完整', 'Incomplete evaluation'],
  1: ['正常（0%）', 'Normal (0%)'],
  2: ['几乎确定良性（<1%）', 'Almost certainly benign (<1%)'],
  3: ['低风险（1–<10%）', 'Low risk (1–<10%)'],
  4: ['中风险（10–<50%）', 'Intermediate risk (10–<50%)'],
  5: ['高风险（≥50%）', 'High risk (≥50%)'],
};

const MR_RISK: Record<Category, TextPair> = {
  0: US_RISK[0],
  1: ['正常卵巢', 'Normal ovaries'],
  2: ['几乎确定良性（PPV <0.5%）', 'Almost certainly benign (PPV <0.5%)'],
  3: ['低风险（PPV 约 5%）', 'Low risk (PPV about 5%)'],
  4: ['中风险（PPV 约 50%）', 'Intermediate risk (PPV about 50%)'],
  5: ['高风险（PPV 约 90%）', 'High risk (PPV about 90%)'],
};

/** Categories 0 to 2 have no general advice on imaging, because each of their rules has its own advice. */
const US_MANAGEMENT: Record<Category, { imaging: Wording; clinical: Wording }> = {
  0: { imaging: DASH, clinical: DASH },
  1: { imaging: DASH, clinical: DASH },
  2: { imaging: DASH, clinical: ['妇科按需处理临床问题。', 'Gynecologist as needed for clinical issues.'] },
  3: {
    imaging: [
      '若不手术，6 个月内超声随访（之后 12 与 24 个月）。',
      'If not excised, ultrasound within 6 months (then at 12 and 24 months).',
    ],
    clinical: ['妇科医生。', 'Gynecologist.'],
  },
  4: {
    imaging: [
      '超声专家复查，或 MRI（O-RADS MRI），或按妇科肿瘤方案。',
      'Ultrasound specialist, or MRI (O-RADS MRI), or per the gynecologic oncology protocol.',
    ],
    clinical: [
      '妇科医生 + 妇科肿瘤会诊，或直接由妇科肿瘤医生处理。',
      'Gynecologist with a gynecologic oncology consultation, or a gynecologic oncologist alone.',
    ],
  },
  5: {
    imaging: [
      '按妇科肿瘤方案（如分期 CT / MRI）。',
      'Per the gynecologic oncology protocol (such as staging CT / MRI).',
    ],
    clinical: ['妇科肿瘤医生。', 'Gynecologic oncologist.'],
  },
};

/**
 * Replaces the usual imaging advice of category 3 for solid lesions, unless the scoring rule
 * brings its own advice.
 */
const LOW_RISK_SOLID: TextPair = [
  '若不手术，6 个月内超声随访（之后 12 与 24 个月）；实性病灶可选超声专家或 MRI（O-RADS MRI，特异性更高）。',
  'If not excised, ultrasound within 6 months (then at 12 and 24 months); for a solid lesion, an ultrasound specialist or MRI (O-RADS MRI, more specific) is an option.',
];

/**
 * Unlike the ultrasound table, this one has advice for every category, because the MRI management
 * doesn't use any advice from the scoring rule.
 */
const MRI_MANAGEMENT: Record<Category, TextPair> = {
  0: [
    '补充或复查 MRI（按 ACR 最低序列要求：T2、T1 同反相 / Dixon、DWI b 1000、DCE ≤15 s）。',
    'Complete or repeat the MRI (ACR minimum protocol: T2, T1 in- and opposed-phase / Dixon, DWI b 1000, DCE ≤15 s).',
  ],
  1: ['无需进一步影像。', 'No further imaging.'],
  2: ['一般无需影像随访；妇科按需处理。', 'Usually no imaging follow-up; gynecologist as needed.'],
  3: [
    '妇科处理；可考虑影像随访或择期手术，结合年龄、症状与生育需求。',
    'Gynecologist; consider imaging follow-up or elective surgery, by age, symptoms and fertility wishes.',
  ],
  4: [
    '妇科 + 妇科肿瘤会诊，或转妇科肿瘤专科。',
    'Gynecologist with a gynecologic oncology consultation, or referral to gynecologic oncology.',
  ],
  5: ['转妇科肿瘤专科处理（分期影像按其方案）。', 'Refer to gynecologic oncology (staging imaging per its protocol).'],
};

const TWO_LESIONS: TextPair = [
  '双侧附件区均见病变，评分最高者',
  'Lesions in both adnexa, the one of the highest score',
];

/**
 * The keys are the values of the form's side question.
 */
const SIDES: Record<string, TextPair> = {
  r: ['右侧附件区', 'Right adnexa'],
  l: ['左侧附件区', 'Left adnexa'],
  b: ['双侧附件区', 'Both adnexa'],
};

/** The lines that recommend the next steps. `advice` is also repeated in the report. */
type Management = { advice: string; lines: ResultLine[] };

function usManagement({ category, imaging }: Scored, t: TextPicker, { ut = '' }: ToolValues): Management {
  const usual = US_MANAGEMENT[category];
  const isLowRisk = category === 3;
  const isSolid = ['solid', 'uni_s', 'bm_s'].includes(ut);
  // The advice of the scoring rule comes first, then the text for solid lesions of category 3,
  // then the usual one. In categories 0 to 2 a rule without its own advice leaves a dash, which
  // then also ends up in the report.
  const advice = t(imaging ?? (isLowRisk && isSolid ? LOW_RISK_SOLID : usual.imaging));
  return {
    advice,
    lines: [
      line(t('影像处理', 'Imaging management'), advice),
      line(t('临床处理', 'Clinical management'), t(usual.clinical)),
      ...lineIf(
        isLowRisk,
        t('随访', 'Follow-up'),
        t(
          '若随访：距首次 12 与 24 个月复查超声，之后按临床。',
          'If followed: ultrasound 12 and 24 months after the first scan, then as clinically indicated.',
        ),
      ),
    ],
  };
}

/**
 * The form values, which `oradsCompute` passes to both management functions, aren't needed here,
 * as the category alone decides.
 */
function mriManagement({ category }: Scored, t: TextPicker): Management {
  const advice = t(MRI_MANAGEMENT[category]);
  return { advice, lines: [line(t('处理提示', 'Management cue'), advice)] };
}

/**
 * Must keep the same fields as `MRI`, since `oradsCompute` uses either of them without asking
 * which one it has. The unit is shown in Chinese only.
 */
const ULTRASOUND = {
  label: 'O-RADS US',
  unit: '类',
  score: scoreUs,
  risks: US_RISK,
  management: usManagement,
  interpret: forPhysicians(
    '按 ACR O-RADS US v2022：多发或双侧病灶分别评分，按最高分管理；征象拿不准（光滑 / 不规则、CS 等）时取较高风险项。管理建议适用于一般风险、无急性症状者，高危（BRCA 等）、症状与临床因素可调整。',
    'Per ACR O-RADS US v2022: score multiple or bilateral lesions separately and manage by the highest; when a feature is in doubt (smooth / irregular, CS etc.), take the one of higher risk. The management applies to patients at average risk without acute symptoms; high risk (BRCA etc.), symptoms and clinical factors may change it.',
  ),
};

const MRI = {
  label: 'O-RADS MRI',
  unit: '分',
  score: scoreMri,
  risks: MR_RISK,
  management: mriManagement,
  interpret: forPhysicians(
    '按 ACR O-RADS MRI：实性组织必须有强化且呈乳头状突起、壁结节、不规则分隔 / 壁或实性部分；无强化的血块、碎屑不算。ACR 未给出正式 MRI 管理推荐，以上为常用做法，由临床医生结合病情决定。',
    'Per ACR O-RADS MRI: solid tissue must enhance and be a papillary projection, a mural nodule, an irregular septation / wall or a solid portion; non-enhancing clot and debris do not count. The ACR gives no formal management for MRI; the above is common practice, for the clinician to decide on.',
  ),
};

/**
 * Needs the modality first, because it decides which scorer and which fields are read. After that,
 * any answer other than "us" is treated as MRI.
 */
export function oradsCompute(v: ToolValues, t: TextPicker): CalcResult {
  if (!v.mod) return { error: t('请先选择检查方式（超声 / MRI）', 'Select the modality first (ultrasound / MRI)') };
  const system = v.mod === 'us' ? ULTRASOUND : MRI;
  const scored = system.score(v, t);
  // A scorer returns either an error or a category. The error is still a pair of texts and is
  // translated here, and nothing below runs without a category.
  if ('error' in scored) return { error: t(scored.error) };

  const { category, why, notes = [] } = scored;
  const risk = t(system.risks[category]);
  const { advice, lines } = system.management(scored, t, v);
  // Each modality has its own question for the type of finding. Reading the other one could pick
  // up an answer left over from before the modality was changed.
  const type = system === ULTRASOUND ? v.ut : v.mt;
  // With both sides chosen and a lesion present, the category describes only the lesion with the
  // highest score, and the report has to say so.
  const hasTwoLesions = v.side === 'b' && type !== 'normal' && type !== 'incomplete';
  // Without a lesion, the report is about both ovaries, even if the doctor chose one side.
  const chosenSide = lookUp(SIDES, v.side && type === 'normal' ? 'b' : v.side);
  // Two lesions take precedence over the chosen side. For normal ovaries, "r" becomes "Both
  // adnexa", and if no side was chosen, the text is just "Adnexa".
  const side = t(hasTwoLesions ? TWO_LESIONS : (chosenSide ?? ['附件区', 'Adnexa']));
  const findings = describe(v, t, system === ULTRASOUND);
  // Replaces the closing brackets by a comma, so that the sentence reads smoothly: "Low risk
  // (1–<10%)" becomes "Low risk, 1–<10%". A risk without brackets, as in category 0, stays
  // unchanged.
  const riskInSentence = risk.replace(/(?:（| \()(.*)[）)]$/, t('，$1', ', $1'));
  // The inserted parts are already in the chosen language, so only the template that matches them
  // makes sense, and `t` picks exactly that one.
  const report = t(
    `${side}：${findings}。${system.label} ${category} 类，${riskInSentence}。建议：${advice}`,
    `${side}: ${findings}. ${system.label} ${category}, ${riskInSentence}. Recommendation: ${advice}`,
  );
  // The lines run from the reason to the risk, the management, the notes of the scorer and finally
  // the report, which repeats the advice in one sentence.
  return {
    primary: { label: system.label, value: String(category), unit: t(system.unit, '') },
    level: LEVELS[category],
    lines: [
      line(t('分级依据', 'Basis'), t(why)),
      line(t('恶性风险', 'Risk of malignancy'), risk),
      ...lines,
      ...notes.map(note => line(t('提示', 'Note'), t(note))),
      reportLine(t(REPORT_SENTENCE), report),
    ],
    interpret: t(system.interpret),
  };
}

export function oradsMriCompute(values: ToolValues, t: TextPicker): CalcResult {
  // `mod` comes after the spread, so it overrides a modality in the values. The MRI form can
  // therefore do without that question and never gets the error about it.
  return oradsCompute({ ...values, mod: 'mri' }, t);
}
