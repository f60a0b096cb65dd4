/*
 * Calculates how the kidney tubules handle potassium, phosphate, urate, magnesium, chloride and
 * calcium from paired urine and blood values. Six tools pass their two concentrations to
 * excretedPercent, which reads the creatinines itself and signals unusable input with NaN. Each of
 * them must turn that NaN into an error before bandOf picks a level and a text. The TTKG and FEPO₄
 * tools do their own arithmetic. Both potassium tools finish with withCautions, so that a
 * dangerous blood potassium can outrank the reading.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { potassiumCautions } from '#/tools/kit/potassium';
import { allNumbers, num } from '#/tools/kit/read';
import { type Band, bandOf, line, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

/**
 * Blood potassium alone selects the reading: 5 and above counts as high, 3.5 and below as low, and
 * between them no interpretation is offered. The gradient is merely printed, so it arrives already
 * rounded.
 */
function ttkgReading(potassium: number, gradient: number): string {
  if (potassium >= 5)
    return `高钾血症时：TTKG 正常应 >7（醛固酮反应充分）。此处 ${gradient}，<7 提示醛固酮缺乏或作用不足（如低肾素低醛固酮、IV 型肾小管酸中毒、保钾利尿/ACEI 等）。`;
  if (potassium <= 3.5)
    return `低钾血症时：TTKG 正常应 <2–3（肾脏保钾）。此处 ${gradient}，>4 提示肾性失钾（如醛固酮增多、利尿剂、Bartter/Gitelman 等）。`;
  return '血钾在正常范围，TTKG 解读价值有限；通常需在高钾或低钾状态下结合临床判断。';
}

const ttkg: ClinicalTool = {
  key: 'ttkg',
  name: 'TTKG 经肾小管钾梯度',
  short: 'TTKG',
  icon: '💧',
  group: '电解质与酸碱',
  desc: '评估肾脏对钾的处理（醛固酮活性）。需尿渗 > 血浆渗、尿钠 >25mmol/L 时方可解读。',
  inputs: [
    number('uk', '尿钾', { unit: 'mmol/L', placeholder: '如 40' }),
    number('pk', '血钾', { unit: 'mmol/L', placeholder: '如 5.5' }),
    number('uosm', '尿渗透压', { unit: 'mOsm/kg', placeholder: '如 600' }),
    number('posm', '血浆渗透压', { unit: 'mOsm/kg', placeholder: '如 290' }),
  ],
  compute(v) {
    const urinePotassium = num(v.uk);
    const potassium = num(v.pk);
    const urineOsmolality = num(v.uosm);
    const osmolality = num(v.posm);
    // Urine potassium may be 0, but the two blood values are divisors and must be positive. Urine
    // osmolality is tested for NaN alone, because the next check handles low numbers with a more
    // specific message.
    if (!(urinePotassium >= 0 && potassium > 0 && osmolality > 0) || Number.isNaN(urineOsmolality))
      return { error: '请完整填写四项' };
    // Relies on the NaN test above, as a comparison with NaN would be false and let the value
    // pass. Equal osmolalities are refused too, so the concentration factor below is greater than
    // 1.
    if (urineOsmolality <= osmolality) return { error: '尿渗须 > 血浆渗才可解读 TTKG（提示尿液未浓缩）' };

    const potassiumRatio = urinePotassium / potassium;
    const concentration = urineOsmolality / osmolality;
    // Dividing by the concentration factor removes the part of the potassium ratio that comes from
    // water leaving the urine. For 40 and 4 mmol/L with 580 and 290 mOsm/kg this is 10 / 2 = 5.
    const gradient = round(potassiumRatio / concentration, 1);

    // The gradient does not influence the level, which starts as 'info'. Only the cautions added
    // at the end can change it, as with a potassium of 6.2.
    const result: CalcSuccess = {
      primary: { label: 'TTKG', value: gradient, unit: '' },
      level: 'info',
      lines: [line('尿钾/血钾', round(potassiumRatio, 2)), line('尿渗/血浆渗', round(concentration, 2))],
      interpret: `${ttkgReading(potassium, gradient)} 局限：提出该指标的团队于 2011 年指出，其基本假设（皮质集合管下游无明显渗透溶质重吸收）并不成立（Kamel 与 Halperin 2011，PMID 21788894）。上述界值因此仅供参考，不应单凭它判断病因；须结合尿钾绝对排出量、酸碱状态与激素检查。`,
    };
    return withCautions(result, ...potassiumCautions(potassium));
  },
  note: '供执业医师参考；需满足尿渗>血浆渗、尿钠>25，且解读有局限。',
};

const fepo4: ClinicalTool = {
  key: 'fepo4',
  name: '磷排泄分数 FEPO₄ / TRP',
  short: 'FEPO₄',
  icon: '💧',
  group: '肾功能与给药',
  desc: '鉴别低磷血症时是肾性失磷还是肾外原因，并给出肾小管磷重吸收率（TRP）。',
  inputs: [
    number('up', '尿磷', { unit: 'mmol/L', placeholder: '如 15' }),
    number('sp', '血磷', { unit: 'mmol/L', placeholder: '如 0.8' }),
    number('ucr', '尿肌酐', { unit: 'μmol/L', placeholder: '如 8000' }),
    number('scr', '血肌酐', { unit: 'μmol/L', param: 'cr', placeholder: '如 80' }),
  ],
  compute(v) {
    const urinePhosphate = num(v.up);
    const phosphate = num(v.sp);
    const urineCreatinine = num(v.ucr);
    const creatinine = num(v.scr);
    // Blood phosphate and urine creatinine form the divisor and must be above zero. Urine
    // phosphate may be 0, which gives an excretion of 0%.
    if (!(urinePhosphate >= 0 && phosphate > 0 && urineCreatinine > 0 && creatinine >= 0))
      return { error: '请填写有效的尿磷、血磷、尿肌酐、血肌酐' };

    // Phosphate and creatinine units cancel separately, so mmol/L and μmol/L can be mixed here.
    // With 15, 0.8, 8000 and 80 the result is 1200 / 6400 = 18.75%, leaving 81.25% reabsorbed.
    // Exactly 5% still counts as 'ok'.
    const excreted = denoise(((urinePhosphate * creatinine) / (phosphate * urineCreatinine)) * 100);

    return {
      primary: { label: 'FEPO₄', value: round(excreted, 1), unit: '%' },
      level: excreted > 5 ? 'warn' : 'ok',
      lines: [
        line('TRP（肾小管重吸收）', `${round(100 - excreted, 1)}%`),
        line('公式', '(尿磷×血肌酐)/(血磷×尿肌酐)×100'),
      ],
      interpret:
        '低磷血症时，FEPO₄ >5%（或 TRP <80–85%）提示肾性失磷（原发或继发性甲状旁腺功能亢进、肿瘤性骨软化等 FGF23 相关疾病、Fanconi 综合征、利尿剂）；FEPO₄ <5% 提示肾外原因（摄入不足、向细胞内转移、肠道丢失）。正常饮食下 FEPO₄ 约 10–20%，须结合血磷判读。',
    };
  },
  note: '供执业医师参考；尿磷与血磷同单位、尿肌酐与血肌酐同单位即可。',
};

/** Returns the excreted part of the filtered amount in per cent, or NaN if a concentration is missing. */
function excretedPercent(urine: number, plasma: number, v: ToolValues): number {
  // The creatinines are read by fixed keys, so a tool that calls this function must name its
  // fields ucr and pcr. A different key would make the result NaN.
  const urineCreatinine = num(v.ucr);
  const plasmaCreatinine = num(v.pcr);
  // Zero in the urine is valid and gives 0%. Negative values are refused one by one, because two
  // of them would cancel and yield a believable percentage.
  if (!(urine >= 0 && plasma > 0 && urineCreatinine > 0 && plasmaCreatinine > 0)) return Number.NaN;
  // For urine 40, plasma 4 and creatinines 80 and 1 this is 40 / 320, or 12.5%. Any unit will do
  // as long as both members of a pair share it.
  return ((urine * plasmaCreatinine) / (plasma * urineCreatinine)) * 100;
}

/**
 * Spread into the inputs of three tools. The keys must stay as they are, since excretedPercent
 * looks them up.
 */
const MATCHED_CREATININES = [
  number('ucr', '尿肌酐', { unit: 'mg/dL', placeholder: 'e.g. 80', ratioOnly: true }),
  number('pcr', '血肌酐', { unit: 'mg/dL', placeholder: 'e.g. 1.0', ratioOnly: true }),
];

/**
 * In a band, "above" excludes its limit and "from" includes it, so 11.0 is still 'info' while 12.5
 * is 'warn'. Bands run from high to low and end with -Infinity, which leaves no value without a
 * band.
 */
const FEUA_BANDS: readonly Band[] = [
  { above: 11, level: 'warn', text: '>11–12% — favors SIADH / renal urate wasting band in hyponatremia workups' },
  { from: 4, level: 'info', text: 'Intermediate FEUA — integrate volume exam, FeNa, TSH/cortisol' },
  { from: -Infinity, level: 'ok', text: '<4% — favors hypovolemia / low effective volume band' },
];

const feua: ClinicalTool = {
  key: 'feua',
  name: '尿酸排泄分数（FEUA）',
  short: 'FEUA',
  icon: '💧',
  group: '肾脏',
  desc: '由配对尿/血尿酸与肌酐计算 FEUA%，辅助低钠血症容量/SIADH 判断。',
  inputs: [
    number('uua', '尿尿酸', { unit: 'mg/dL', placeholder: 'e.g. 40' }),
    number('pua', '血尿酸', { unit: 'mg/dL', placeholder: 'e.g. 4' }),
    ...MATCHED_CREATININES,
  ],
  compute(v) {
    const percent = excretedPercent(num(v.uua), num(v.pua), v);
    // This refuses NaN and also 0, so a urine urate of 0 produces the error, unlike the tools that
    // test with allNumbers.
    if (!(percent > 0)) return { error: '请输入尿/血尿酸与肌酐（单位一致）。' };
    const { level, text } = bandOf(percent, FEUA_BANDS);
    return {
      primary: { label: 'FEUA', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'FEUA = (urine urate × plasma creatinine) / (plasma urate × urine creatinine) × 100, in matched units. In hyponatremia a FEUA above about 11–12% supports SIADH-type pictures and a low one favors hypovolemia; cutoffs vary by study. Diuretics, chronic kidney disease and uricosurics confound it.',
    };
  },
  note: `FEUA hyponatremia adjunct (published teaching cutoffs). ${ONLY_PHYSICIANS}`,
};

const FEMG_BANDS: readonly Band[] = [
  { above: 4, level: 'high', text: '>4% — favors renal Mg wasting' },
  { from: 2, level: 'warn', text: '2–4% — indeterminate; integrate meds/AKI' },
  { from: -Infinity, level: 'ok', text: '<2% — favors extrarenal / GI loss (if hypomagnesemic)' },
];

const femg: ClinicalTool = {
  key: 'femg',
  name: '镁排泄分数（FEMg）',
  short: 'FEMg',
  icon: '🧲',
  group: '肾脏',
  desc: '用配对尿/血镁与肌酐计算 FEMg%，辅助区分胃肠道与肾脏丢镁。',
  inputs: [
    number('umg', '尿镁', { unit: 'mg/dL', placeholder: 'e.g. 5' }),
    number('pmg', '血镁', { unit: 'mg/dL', placeholder: 'e.g. 1.5' }),
    ...MATCHED_CREATININES,
  ],
  compute(v) {
    // A NaN survives the division below, so the single test on the corrected percentage covers
    // both figures. The correction can change the band: 3, 1.2, 80 and 1 give 3.1% uncorrected,
    // but 4.5% and the level 'high' after it.
    const uncorrected = excretedPercent(num(v.umg), num(v.pmg), v);
    // Only 70 % of the magnesium in the plasma is filtered: the rest is bound to protein.
    const percent = uncorrected / 0.7;
    if (!(percent > 0)) return { error: '请输入尿/血镁与肌酐（单位一致）。' };
    const { level, text } = bandOf(percent, FEMG_BANDS);
    return {
      primary: { label: 'FEMg', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('Cue', text), line('Uncorrected (without 0.7)', `${fixed(uncorrected, 1)}%`)],
      interpret:
        'FEMg = (urine Mg × plasma creatinine) / (0.7 × plasma Mg × urine creatinine) × 100, in matched units. In hypomagnesemia <2% suggests gastrointestinal or other extrarenal loss, and >4% renal wasting (diuretics, CIN, tubular disorders). Chronic kidney disease and magnesium infusions confound it.',
    };
  },
  note: `Standard FEMg teaching formula. ${ONLY_PHYSICIANS}`,
};

/**
 * Holds the same three bands as the mg/dL table that follows, expressed in mmol/L. A change to one
 * limit needs the matching change in the other table. Here the low side is the more serious one
 * and gets 'high'.
 */
const PHOSPHATE_THRESHOLD_MMOL: readonly Band[] = [
  { above: 1.45, level: 'warn', text: '>1.45 mmol/L — high threshold band' },
  { from: 0.8, level: 'ok', text: '≈0.80–1.45 mmol/L — common adult teaching band' },
  { from: -Infinity, level: 'high', text: '<0.80 mmol/L — low threshold band (renal phosphate wasting cue)' },
];

const PHOSPHATE_THRESHOLD_MGDL: readonly Band[] = [
  { above: 4.5, level: 'warn', text: '>4.5 mg/dL — high threshold band' },
  { from: 2.5, level: 'ok', text: '≈2.5–4.5 mg/dL — common adult teaching band' },
  { from: -Infinity, level: 'high', text: '<2.5 mg/dL — low threshold band (renal phosphate wasting cue)' },
];

const tmpGfr: ClinicalTool = {
  key: 'tmp_gfr',
  name: 'TmP/GFR（肾磷阈值）',
  short: 'TmP/GFR',
  icon: '🦴',
  category: '肾脏',
  desc: '由血/尿磷与肌酐估算肾小管最大磷重吸收/GFR（Bijvoet–Kenny）。',
  inputs: [
    select('unit', 'Phosphate units', [
      ['mg', 'mg/dL'],
      ['mmol', 'mmol/L'],
    ]),
    number('pp', 'Plasma phosphate (Pp)', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 2.5' }),
    number('up', 'Urine phosphate (Up)', { unit: 'same as Pp', placeholder: 'e.g. 40' }),
    number('pcr', 'Plasma creatinine', { unit: 'mg/dL', placeholder: 'e.g. 1.0' }),
    number('ucr', 'Urine creatinine', { unit: 'mg/dL', placeholder: '如 100（mmol/L × 11.3）' }),
  ],
  compute(v) {
    const plasma = num(v.pp);
    const excreted = excretedPercent(num(v.up), plasma, v);
    // Testing for NaN and not for a positive number keeps a urine phosphate of 0 valid, which
    // means complete reabsorption.
    if (Number.isNaN(excreted)) return { error: 'Enter Pp, Up, PCr, and UCr.' };

    const reabsorbed = denoise(1 - excreted / 100);
    // If more phosphate is excreted than filtered, one of the values has a wrong unit.
    if (!(reabsorbed >= 0)) return { error: 'TRP not computable.' };

    // Up to and including 0.86 the threshold is proportional to reabsorption: 2.5 mg/dL with 16%
    // excreted gives 0.84 × 2.5 = 2.10. Above that the curved form applies, and full reabsorption
    // gives 0.3 / 0.2 = 1.5 times the plasma value. Reabsorption cannot exceed 1, so the divisor
    // stays at 0.2 or more.
    const threshold = (reabsorbed <= 0.86 ? reabsorbed : (0.3 * reabsorbed) / (1 - 0.8 * reabsorbed)) * plasma;
    // The unit choice selects the band table and the label without converting anything. The
    // threshold simply has the unit in which plasma phosphate was entered.
    const inMmol = v.unit === 'mmol';
    const { level, text } = bandOf(threshold, inMmol ? PHOSPHATE_THRESHOLD_MMOL : PHOSPHATE_THRESHOLD_MGDL);

    return {
      primary: { label: 'TmP/GFR', value: fixed(threshold, 2), unit: inMmol ? 'mmol/L' : 'mg/dL' },
      level,
      lines: [line('TRP', `${fixed(reabsorbed * 100, 1)}%`), line('Cue', text)],
      interpret:
        'TRP = 1 − (Up × PCr) / (Pp × UCr). If TRP ≤0.86, TmP/GFR = TRP × Pp; if TRP >0.86, TmP/GFR = 0.3 × TRP / (1 − 0.8 × TRP) × Pp (Kenny and Glen). A low TmP/GFR with hypophosphatemia suggests renal phosphate wasting (for example FGF23-mediated). Keep phosphate units consistent; fasting morning samples are preferred.',
    };
  },
  note: `Bijvoet–Kenny TmP/GFR. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const fecl: ClinicalTool = {
  key: 'fecl',
  name: '氯排泄分数（FECl）',
  short: 'FECl',
  icon: '🧂',
  category: '肾脏',
  desc: '配对尿/血氯与肌酐计算 FECl%，用于容量 / 代谢性碱中毒辅助。',
  inputs: [
    number('ucl', '尿氯', { unit: 'mEq/L', placeholder: 'e.g. 20' }),
    number('pcl', '血氯', { unit: 'mEq/L', placeholder: 'e.g. 100' }),
    ...MATCHED_CREATININES,
  ],
  compute(v) {
    const excreted = excretedPercent(num(v.ucl), num(v.pcl), v);
    // Rejects the NaN from excretedPercent but accepts 0, so urine without chloride is reported as
    // 0.00% in the lowest band.
    if (!allNumbers(excreted)) return { error: '请输入单位一致的尿/血氯与肌酐。' };

    // Exactly 1% stays 'info' because the top band excludes its limit. For urine 20, plasma 100
    // and creatinines 80 and 1 the result is 0.25%, which is 'ok'.
    const { level, text } = bandOf(excreted, [
      { above: 1, level: 'warn', text: '>1% — higher FECl (chloride-resistant cue / diuretics / ongoing losses)' },
      { from: 0.5, level: 'info', text: '0.5–1% — indeterminate; integrate volume exam & meds' },
      { from: -Infinity, level: 'ok', text: '<0.5% — low FECl (chloride-responsive alkalosis / volume depletion cue)' },
    ]);

    return {
      primary: { label: 'FECl', value: fixed(excreted, 2), unit: '%' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'FECl = (UCl × PCr) / (PCl × UCr) × 100%, with matched units. In metabolic alkalosis a low urine chloride or low FECl favors chloride-responsive states (vomiting, nasogastric suction, earlier diuretics); higher values favor chloride-resistant causes. Always pair it with the urine chloride concentration and the timing of medication.',
    };
  },
  note: `Standard FECl teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const feca: ClinicalTool = {
  key: 'feca',
  name: '钙排泄分数（FECa）',
  short: 'FECa',
  icon: '🦴',
  category: '肾脏',
  desc: 'FECa = (UCa×PCr)/(PCa×UCr)×100%，尿钙处置辅助指标。',
  inputs: [
    number('uca', 'Urine calcium', { unit: 'mg/dL', placeholder: 'e.g. 8' }),
    number('pca', 'Plasma calcium', { unit: 'mg/dL', placeholder: 'e.g. 9.5', ratioOnly: true }),
    number('pcr', 'Plasma creatinine', { unit: 'mg/dL', placeholder: 'e.g. 1.0' }),
    number('ucr', 'Urine creatinine', { unit: 'mg/dL', placeholder: '如 100（mmol/L × 11.3）' }),
  ],
  compute(v) {
    const excreted = excretedPercent(num(v.uca), num(v.pca), v);
    if (!allNumbers(excreted)) return { error: 'Enter UCa, PCa, PCr, and UCr (same Ca units).' };

    // The levels do not simply rise with the percentage: the middle band is 'ok', while a low
    // value is marked 'info' because it is a finding too. Urine 8 and plasma 9.5 with creatinines
    // 100 and 1 give 0.84% and thus 'info'; exactly 2% is still 'ok'.
    const { level, text } = bandOf(excreted, [
      { above: 2, level: 'warn', text: '>2% — higher FECa (renal calcium leak / hypercalciuria cue)' },
      { from: 1, level: 'ok', text: '1–2% — intermediate band' },
      {
        from: -Infinity,
        level: 'info',
        text: '<1% — low FECa (conservation / FHH-leaning cue with hypercalcemia context)',
      },
    ]);

    return {
      primary: { label: 'FECa', value: fixed(excreted, 2), unit: '%' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'FECa = (UCa × PCr) / (PCa × UCr) × 100%. In a work-up of hypercalcemia a very low FECa supports familial hypocalciuric hypercalcemia rather than primary hyperparathyroidism (thresholds vary, often <1% against >2%). Use ionized or albumin-corrected calcium consistently. Thiazides and lithium alter FECa. Not a stand-alone diagnosis.',
    };
  },
  note: `Standard FECa arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Applies when plasma potassium is 3.5 or more. Its text still mentions hypokalemia, but the
 * stricter limits for that state are in the next table.
 */
const FEK_BANDS: readonly Band[] = [
  { above: 20, level: 'high', text: '>20% — higher FEK band (renal K wasting cue in hypokalemia)' },
  { from: 10, level: 'ok', text: '≈10–20% — intermediate FEK teaching band' },
  {
    from: -Infinity,
    level: 'warn',
    text: '<10% — low FEK band (conserving K; consider extrarenal loss / poor intake in hypokalemia)',
  },
];

/**
 * With low plasma potassium the kidney should retain it, so a much smaller excretion already
 * counts as wasting. Urine 28.5, plasma 3 and creatinines 100 and 1 give 9.5%, which is 'high'
 * here but would be in the lowest band of the general table.
 */
const FEK_BANDS_IN_HYPOKALAEMIA: readonly Band[] = [
  { from: 9.5, level: 'high', text: '≥9.5% in hypokalemia — renal K wasting' },
  { from: 6.5, level: 'warn', text: '6.5–9.4% in hypokalemia — indeterminate' },
  { from: -Infinity, level: 'info', text: '<6.5% in hypokalemia — extrarenal loss, low intake or shift into cells' },
];

const fek: ClinicalTool = {
  key: 'fek',
  name: '钾排泄分数（FEK）',
  short: 'FEK',
  icon: '🧪',
  category: '肾脏',
  desc: 'FEK = (UK×PCr)/(PK×UCr)×100% — 配对尿/血钾与肌酐估算钾排泄分数。',
  inputs: [
    number('uk', 'Urine K', { unit: 'mEq/L', placeholder: 'e.g. 40' }),
    number('pk', 'Plasma K', { unit: 'mEq/L', placeholder: 'e.g. 3.0' }),
    number('ucr', 'Urine creatinine', { unit: 'mg/dL', placeholder: '如 80（mmol/L × 11.3）' }),
    number('pcr', 'Plasma creatinine', { unit: 'mg/dL', placeholder: 'e.g. 1.0' }),
  ],
  compute(v) {
    const urine = num(v.uk);
    const plasma = num(v.pk);
    const excreted = excretedPercent(urine, plasma, v);
    if (!allNumbers(excreted)) return { error: 'Enter UK, PK, UCr, and PCr (positive; UK may be 0).' };

    // Plasma potassium decides which table is used, and exactly 3.5 belongs to the general one. An
    // excretion of 14.3% is therefore 'ok' at 3.5 but 'high' just below it.
    const { level, text } = bandOf(excreted, plasma < 3.5 ? FEK_BANDS_IN_HYPOKALAEMIA : FEK_BANDS);

    // The ratio of urine to plasma cannot divide by zero, since excretedPercent has already
    // required a positive plasma value.
    const result: CalcSuccess = {
      primary: { label: 'FEK', value: fixed(excreted, 1), unit: '%' },
      level,
      lines: [line('UK/PK', fixed(urine / plasma, 2)), line('Cue', text)],
      interpret:
        'FEK = (UK × PCr) / (PK × UCr) × 100%. In hypokalemia a low FEK points to extrarenal losses or low intake, and a high FEK to renal potassium wasting (diuretics, RTA, mineralocorticoid excess, magnesium deficiency). It needs simultaneous samples, a stable creatinine and consistent units. Not a stand-alone diagnosis.',
    };
    // The cautions look at plasma potassium, not at the excretion. At 2.7 a result of 3.7% would
    // be 'info' by its band but ends as 'high', while at 2.8 the band's level stands.
    return withCautions(result, ...potassiumCautions(plasma));
  },
  note: `Standard FEK teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The tools are private constants of this module, so a new one can be reached from outside only
 * after it is added to this list.
 */
export const TUBULAR_HANDLING: readonly ClinicalTool[] = [ttkg, fepo4, feua, femg, tmpGfr, fecl, feca, fek];
