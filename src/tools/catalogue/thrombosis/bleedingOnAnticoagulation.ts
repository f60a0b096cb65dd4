/*
 * Defines two additive bleeding scores, one for stable anticoagulation after VTE and one for the
 * early phase of acute PE. Each is a pointScore definition whose answer labels hold the points in
 * brackets. The total selects a band, and the band supplies the level and the wording of the
 * result.
 */
import { items, scored, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The limit of 2 is inclusive: a single 1.5-point item stays in the low band, cancer alone enters
 * the upper one, and 1.5 plus 1 for hypertension gives 2.5 and enters it too. The lower band
 * starts at -Infinity, so it takes every remaining total.
 */
const vteBleed = pointScore({
  key: 'vte_bleed',
  name: 'VTE-BLEED 评分',
  short: 'VTE-BLEED',
  icon: '🩸',
  group: '血液',
  desc: 'VTE-BLEED 预测 VTE 稳定抗凝期大出血（≥2 高危）。',
  inputs: [
    select('cancer', '活动性肿瘤', scored('否（0）', '是（+2）')),
    select('mhtn', '男性且未控制高血压（SBP ≥140）', scored('否（0）', '是（+1）')),
    ...items(scored('否（0）', '是（+1.5）'), {
      anemia: '贫血（男 Hb <13 或女 <12 g/dL）',
      bleed: '出血史',
      age: '年龄 ≥60 岁',
      renal: '肾功能不全（CrCl/eGFR <60）',
    }),
  ],
  missing: '请完成全部 VTE-BLEED 项目。',
  primary: 'VTE-BLEED',
  value: String,
  bands: [
    {
      from: 2,
      level: 'warn',
      text: '≥2 — high bleeding-risk band; intensify monitoring / address modifiable factors',
      advice:
        'VTE-BLEED ≥2 flags higher major-bleeding risk on continued anticoagulation. <2 分出血 2.8%，≥2 分 12.6%（原研究）。',
    },
    {
      from: -Infinity,
      level: 'ok',
      text: '<2 — low bleeding-risk band on stable AC',
      advice:
        'VTE-BLEED <2 is the low major-bleeding band during stable anticoagulation after VTE. The choice of DOAC or VKA, falls, interacting drugs and patient preference still call for individual judgment. The score is not for predicting bleeding in the acute phase alone. <2 分出血 2.8%，≥2 分 12.6%（原研究）。',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  // Takes the text from the selected band, so a new band needs its own advice as well as a text.
  interpret: (_, { advice }) => advice,
  note: `Klok FA et al., VTE-BLEED. ${ONLY_PHYSICIANS}`,
});

/**
 * The high band needs more than 2.5. Syncope 1.5 plus renal 1 equals 2.5 and is intermediate;
 * anemia 2.5 plus renal 1 equals 3.5 and is high. All three items together give the 5 shown in the
 * unit.
 */
const peSard = pointScore({
  key: 'pe_sard',
  name: 'PE-SARD 出血评分',
  short: 'PE-SARD',
  icon: '🫁',
  group: '急诊',
  desc: '急性 PE 早期院内大出血风险：晕厥、贫血、肾功能不全。',
  inputs: [
    select('syncope', '晕厥', scored('否（0）', '是（+1.5）')),
    select('anemia', '贫血（Hb <12 g/dL）', scored('否（0）', '是（+2.5）')),
    select('renal', '肾功能不全（eGFR <60）', scored('否（0）', '是（+1）')),
  ],
  missing: '请完成全部 PE-SARD 项目。',
  primary: 'PE-SARD',
  value: String,
  unit: '/5',
  bands: [
    { above: 2.5, level: 'high', text: '>2.5 — high early major-bleed band' },
    { above: 0, level: 'warn', text: '1–2.5 — intermediate' },
    { from: -Infinity, level: 'ok', text: '0 — low early major-bleed band in derivation' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'PE-SARD estimates major bleeding early in acute PE (up to discharge); external validation in older cohorts was weaker. Use it with VTE-BLEED or RIETE, the question of thrombolysis and the modifiable bleeding factors. It does not replace anticoagulation when PE is confirmed and the bleeding risk is manageable.',
  note: `Chopard R et al., PE-SARD. ${ONLY_PHYSICIANS}`,
});

export const BLEEDING_ON_ANTICOAGULATION: readonly ClinicalTool[] = [vteBleed, peSard];
