/*
 * Computes nine white-cell figures: absolute counts from a WBC and a percentage, ratios and an
 * index built from cell counts, and a WBC corrected for nucleated red cells. Each compute parses
 * its inputs with `num`, returns an error object if they are unusable, and otherwise returns a
 * primary value, a level and explanatory lines. Guards are written as negated comparisons, because
 * NaN fails every comparison and is thus refused along with values out of range. The tools do not
 * feed one another, so a count worked out in one must be entered again in the next.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const anc: ClinicalTool = {
  key: 'anc',
  name: '中性粒细胞绝对值 (ANC)',
  short: 'ANC',
  icon: '🧫',
  group: '血液',
  desc: '由白细胞与中性粒细胞百分比计算 ANC，评估中性粒细胞减少与感染风险。',
  ages: 'all',
  inputs: [
    number('wbc', '白细胞计数 WBC', { unit: '×10⁹/L', param: 'wbc', placeholder: '如 3.0' }),
    number('neut', '中性粒细胞(分叶)', { unit: '%', placeholder: '如 40' }),
    number('band', '杆状核', { unit: '%', placeholder: '如 5', optional: true }),
  ],
  compute(v) {
    const wbc = num(v.wbc);
    // Band forms are optional, and `|| 0` keeps a NaN from that field out of the sum, so 40%
    // segmented cells alone count as 40.
    const percent = denoise(num(v.neut) + (num(v.band) || 0));
    // A WBC of 0 is accepted, unlike in alc, amc and aec, and leads to an ANC of 0 in the most
    // severe band.
    if (!(wbc >= 0 && percent >= 0)) return { error: '请填写 WBC 与中性粒百分比' };
    // The limit holds for the sum, so 60% segmented with 45% band forms is refused although each
    // is a possible percentage.
    if (percent > 100) return { error: '请填写 WBC 与中性粒百分比：分叶与杆状核合计不应超过 100%' };

    const count = (wbc * percent) / 100;
    // A count on a limit gets the milder reading: 3 × (45 + 5) / 100 = 1.5 is normal, 1 is a mild
    // reduction and 0.5 a moderate one. A raised count and a mild reduction share the level info,
    // so the text is needed to tell them apart.
    const { level, text } = bandOf(count, [
      { above: 6.3, level: 'info', text: '升高' },
      { from: 1.5, level: 'ok', text: '正常' },
      { from: 1, level: 'info', text: '轻度减少' },
      { from: 0.5, level: 'warn', text: '中度减少' },
      { from: -Infinity, level: 'high', text: '重度粒细胞缺乏' },
    ]);

    return {
      primary: { label: 'ANC', value: round(count, 2), unit: '×10⁹/L' },
      level,
      lines: [line('判读', text)],
      interpret:
        'ANC = WBC ×（中性分叶% + 杆状核%）。<1.5 为中性粒细胞减少，<0.5 为粒细胞缺乏（感染风险高）。粒缺伴发热的处理参见 IDSA 2010 更新版指南（PMID 21258094）。化疗后监测常用。',
    };
  },
  note: '供执业医师参考；需结合临床与动态变化。',
};

const nlr: ClinicalTool = {
  key: 'nlr',
  name: 'NLR / PLR 炎症比值',
  short: 'NLR/PLR',
  icon: '🩸',
  group: '血液',
  desc: '中性粒细胞/淋巴细胞比值（NLR）与血小板/淋巴细胞比值（PLR），常用作炎症与预后的辅助标志。',
  inputs: [
    number('neut', '中性粒细胞绝对值', { unit: '×10⁹/L', placeholder: '如 5.0' }),
    number('lymph', '淋巴细胞绝对值', { unit: '×10⁹/L', placeholder: '如 1.8' }),
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt', placeholder: '如 220' }),
  ],
  compute(v) {
    const neutrophils = num(v.neut);
    const lymphocytes = num(v.lymph);
    const platelets = num(v.plt);
    // Platelets are not checked, since only the extra PLR line needs them. Neutrophils may be 0,
    // which gives a ratio of 0 in the lowest band, but lymphocytes are the divisor and may not.
    if (!(neutrophils >= 0 && lymphocytes > 0)) return { error: '请填写中性粒与淋巴细胞（淋巴>0）' };

    const ratio = neutrophils / lymphocytes;
    // The scale is abnormal at both ends, so warn appears in the first and the last row. The grey
    // zone includes 2.3 and 3 themselves: 5 / 1.8 = 2.78 is info, 3.1 is warn. Ratios from 0.7 up
    // to 2.3 are ok, a wider range than the usual 1–2 quoted in the text.
    const { level, text } = bandOf(ratio, [
      { above: 3, level: 'warn', text: '>3.0，属异常' },
      { from: 2.3, level: 'info', text: '2.3–3.0 灰区' },
      { from: 0.7, level: 'ok', text: '未达灰区（成人正常约 1–2）' },
      { from: -Infinity, level: 'warn', text: '<0.7，属异常' },
    ]);

    // The PLR row depends on a platelet count: NaN >= 0 is false, and the row is then left out.
    // Its value is computed either way, because arguments are evaluated before lineIf runs. With
    // 220 platelets and 1.8 lymphocytes it reads 122.
    return {
      primary: { label: 'NLR', value: round(ratio, 2), unit: '' },
      level,
      lines: [
        line('NLR', round(ratio, 2)),
        line('参考区间', text),
        ...lineIf(platelets >= 0, 'PLR', round(platelets / lymphocytes)),
      ],
      interpret:
        '成人 NLR 正常约 1–2，>3.0 或 <0.7 属异常，2.3–3.0 为灰区（Zahorec 2021）。NLR 不是任何疾病的诊断界值，感染/脓毒症、应激、肿瘤等均可使其升高；PLR 升高见于炎症、血栓及部分肿瘤。两者均为非特异的辅助指标，无统一诊断切点，需结合临床与动态趋势判读。',
    };
  },
  note: '供执业医师参考；非特异指标，无统一切点，结合临床判断。',
};

const sii: ClinicalTool = {
  key: 'sii',
  name: '全身免疫炎症指数 SII',
  short: 'SII',
  icon: '🩸',
  group: '血液',
  desc: '由血小板、中性粒、淋巴细胞综合反映炎症与免疫平衡，常作肿瘤/心血管预后辅助标志。',
  inputs: [
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt', placeholder: '如 250' }),
    number('neut', '中性粒细胞', { unit: '×10⁹/L', placeholder: '如 4.0' }),
    number('lymph', '淋巴细胞', { unit: '×10⁹/L', placeholder: '如 1.8' }),
  ],
  compute(v) {
    const platelets = num(v.plt);
    const neutrophils = num(v.neut);
    const lymphocytes = num(v.lymph);
    // Platelets or neutrophils of 0 are allowed and make the index 0; lymphocytes must exceed 0
    // because they divide.
    if (!(platelets >= 0 && neutrophils >= 0 && lymphocytes > 0))
      return { error: '请填写血小板、中性粒、淋巴细胞（淋巴>0）' };

    // There is no band table here, so the level stays info however large the index is. 250 × 4 /
    // 1.8 = 555.6 is shown as 556.
    return {
      primary: { label: 'SII', value: round((platelets * neutrophils) / lymphocytes), unit: '×10⁹/L' },
      level: 'info',
      lines: [line('公式', '血小板×中性粒 / 淋巴细胞')],
      interpret:
        'SII = 血小板 × 中性粒细胞 / 淋巴细胞（Hu 2014，PMID 25271081）。该研究在肝细胞癌根治性切除术后患者中以 330 为最佳切点；目前无统一诊断切点。属非特异指标，需结合临床与动态趋势判读。',
    };
  },
  note: '供执业医师参考；非特异指标，无统一切点。',
};

/**
 * Both limits belong to the reference band: 4.0 and 1.0 are ok, while 0.99 is low. The Band
 * annotation also checks each `level` and keeps it from widening to a plain string, as it would in
 * an untyped constant.
 */
const LYMPHOCYTE_BANDS: readonly Band[] = [
  { above: 4, level: 'warn', text: '>4.0 — lymphocytosis band (context-dependent)' },
  { from: 1, level: 'ok', text: '~1.0–4.0 — common adult reference-ish band' },
  { from: -Infinity, level: 'warn', text: '<1.0 — lymphopenia band (context-dependent)' },
];

const alc: ClinicalTool = {
  key: 'alc',
  name: '绝对淋巴细胞计数（ALC）',
  short: 'ALC',
  icon: '🩸',
  group: '血液',
  desc: '由 WBC 与淋巴细胞百分比计算 ALC（感染/免疫肿瘤辅助）。',
  inputs: [
    number('wbc', 'WBC', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 6.5' }),
    number('lymph', '淋巴细胞', { unit: '%', placeholder: 'e.g. 30' }),
  ],
  compute(v) {
    const whiteCells = num(v.wbc);
    const percent = num(v.lymph);
    // A percentage of 0 is valid and gives a count of 0 in the low band; a WBC of 0 is refused.
    if (!(whiteCells > 0 && percent >= 0 && percent <= 100))
      return { error: '请输入 WBC（×10⁹/L）与淋巴细胞%（0–100）。' };
    const count = whiteCells * (percent / 100);
    const { level, text } = bandOf(count, LYMPHOCYTE_BANDS);
    // One count is given in two units, with 1000 cells per µL to each ×10⁹/L: 3.3 × 30% = 0.99
    // also reads 990 /µL.
    return {
      primary: { label: 'ALC', value: fixed(count, 2), unit: '×10⁹/L' },
      level,
      lines: [line('Cue', text), line('Also', `${fixed(count * 1000, 0)} /µL`)],
      interpret:
        'ALC = WBC × lymphocyte % / 100. Adult reference bands vary by laboratory (about 1.0–4.0 ×10⁹/L is often cited). It is used for infection risk, in CAR-T and checkpoint-inhibitor contexts and in HIV staging. Prefer the absolute count of the laboratory when one is reported.',
    };
  },
  note: `Standard ALC arithmetic. ${ONLY_PHYSICIANS}`,
};

const plr: ClinicalTool = {
  key: 'plr',
  name: '血小板/淋巴细胞比值（PLR）',
  short: 'PLR',
  icon: '📊',
  category: '血液',
  desc: '由血小板与绝对淋巴细胞（或 WBC×淋巴%）计算 PLR，炎症 / 预后辅助。',
  inputs: [
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt', placeholder: 'e.g. 250' }),
    select('mode', '淋巴细胞输入方式', [
      ['abs', '绝对淋巴细胞（×10⁹/L）'],
      ['pct', 'WBC + 淋巴%'],
    ]),
    number('lymph', '绝对淋巴细胞（若选）', { unit: '×10⁹/L', placeholder: 'e.g. 2.0' }),
    number('wbc', 'WBC（若%模式）', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 7.0' }),
    number('lymph_pct', '淋巴%（若%模式）', { unit: '%', placeholder: 'e.g. 30' }),
  ],
  compute(v) {
    const platelets = num(v.plt);
    const wbc = num(v.wbc);
    const percent = num(v.lymph_pct);
    // The mode has no default, because without it the code cannot tell which lymphocyte fields to
    // read.
    if (!(platelets > 0 && v.mode)) return { error: '请输入血小板并选择淋巴输入方式。' };
    const isAbsoluteCount = v.mode === 'abs';
    // Any mode other than `abs` takes the percentage route: a WBC of 7 with 20% gives 1.4. The
    // result can still be NaN or 0 here, so it must not be used before the two checks that follow.
    // Each looks only at the fields of its own mode, and values left in the other fields have no
    // effect.
    const lymphocytes = isAbsoluteCount ? num(v.lymph) : wbc * (percent / 100);
    if (isAbsoluteCount && !(lymphocytes > 0)) return { error: '请输入绝对淋巴细胞计数（×10⁹/L）。' };
    // 0% is refused here although alc accepts it, because this count becomes the divisor.
    if (!isAbsoluteCount && !(wbc > 0 && percent > 0 && percent <= 100))
      return { error: '请输入 WBC 与淋巴%（0–100）。' };

    const ratio = platelets / lymphocytes;
    // A ratio on a limit goes to the higher band: 150 / 1 = 150 is info, and 300 / 1.4 = 214.3 is
    // warn.
    const { level, text } = bandOf(ratio, [
      { from: 200, level: 'warn', text: '>=200 — higher PLR inflammatory/prognostic band (cutoffs vary by disease)' },
      { from: 150, level: 'info', text: '150–199 — intermediate PLR band' },
      { from: -Infinity, level: 'ok', text: '<150 — lower common research cutoff band' },
    ]);

    // The lymphocyte count is listed so that the divisor can be seen when it was derived from a
    // percentage.
    return {
      primary: { label: 'PLR', value: fixed(ratio, 1), unit: '' },
      level,
      lines: [line('Lymph used', `${fixed(lymphocytes, 2)} ×10⁹/L`), line('Cue', text)],
      interpret:
        'PLR = platelets / absolute lymphocytes, both in ×10⁹/L. Research cut-offs differ between cancer, cardiovascular and infection cohorts; use locally validated thresholds. Steroids, chemotherapy and hypersplenism distort both counts.',
    };
  },
  note: `Standard PLR arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const amc: ClinicalTool = {
  key: 'amc',
  name: '绝对单核细胞计数（AMC）',
  short: 'AMC',
  icon: '🩸',
  category: '血液',
  desc: '由 WBC 与单核%计算 AMC（CMML / 感染 / 恢复期辅助）。',
  inputs: [
    number('wbc', 'WBC', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 8.0' }),
    number('mono', '单核细胞', { unit: '%', placeholder: 'e.g. 8' }),
  ],
  compute(v) {
    const wbc = num(v.wbc);
    const percent = num(v.mono);
    // 0% monocytes is accepted, since the count is the result and divides nothing; it ends in the
    // lowest band.
    if (!(wbc > 0 && percent >= 0 && percent <= 100)) return { error: '请输入 WBC（×10⁹/L）与单核%（0–100）。' };

    const monocytes = wbc * (percent / 100);
    // A high count weighs more than a low one: from 1.0 the level is warn, below 0.2 it is only
    // info. Both limits are inclusive, so 10 × 10% = 1.00 is warn and 4 × 5% = 0.20 is still ok.
    const { level, text } = bandOf(monocytes, [
      {
        from: 1,
        level: 'warn',
        text: '>=1.0 ×10⁹/L — absolute monocytosis band (context: CMML workup cue if persistent)',
      },
      { from: 0.2, level: 'ok', text: '~0.2–0.8/1.0 — common adult reference-ish band' },
      { from: -Infinity, level: 'info', text: '<0.2 — relative monocytopenia band (lab-dependent)' },
    ]);

    return {
      primary: { label: 'AMC', value: fixed(monocytes, 2), unit: '×10⁹/L' },
      level,
      lines: [line('Cue', text), line('Also', `${fixed(monocytes * 1000, 0)} /µL`)],
      interpret:
        "AMC = WBC × (monocyte % / 100). A persistent AMC ≥1.0 ×10⁹/L with compatible dysplasia raises CMML, among reactive causes (infection, recovery, steroids). Prefer the laboratory's absolute differential when reported.",
    };
  },
  note: `Standard AMC arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const aec: ClinicalTool = {
  key: 'aec',
  name: '绝对嗜酸粒细胞计数（AEC）',
  short: 'AEC',
  icon: '🧬',
  category: '血液',
  desc: 'AEC = WBC × (嗜酸% / 100)，嗜酸增多分级辅助。',
  inputs: [
    number('wbc', 'WBC', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 8.0' }),
    number('eos', '嗜酸粒细胞', { unit: '%', placeholder: 'e.g. 6' }),
  ],
  compute(v) {
    const wbc = num(v.wbc);
    const percent = num(v.eos);
    if (!(wbc > 0 && percent >= 0)) return { error: '请输入 WBC（×10⁹/L）与嗜酸%。' };
    // Kept apart from the check above so that an entry such as 100.5 gets a message about the
    // upper limit instead of one that asks for the inputs.
    if (percent > 100) return { error: '嗜酸%应 ≤100。' };

    const eosinophils = wbc * (percent / 100);
    // Each grade starts on its limit. With a WBC of 10, 5% gives 0.5 and is mild, 15% gives 1.5
    // and is moderate, and 50% gives 5 and is severe. There is no band for low counts, so 0 is ok.
    const { level, text } = bandOf(eosinophils, [
      { from: 5, level: 'high', text: '>=5.0 — severe hypereosinophilia' },
      { from: 1.5, level: 'warn', text: '1.5–4.9 — hypereosinophilia (moderate); look for organ damage' },
      { from: 0.5, level: 'info', text: '0.5–1.4 — mild eosinophilia' },
      { from: -Infinity, level: 'ok', text: '<0.5 — nearer usual reference band (lab-specific)' },
    ]);

    return {
      primary: { label: 'AEC', value: fixed(eosinophils, 2), unit: '×10⁹/L' },
      level,
      lines: [line('Cue', text)],
      interpret:
        "AEC = WBC × (eosinophil % / 100). Teaching cut-offs in ×10⁹/L: 0.5 eosinophilia, 1.5 hypereosinophilia, 5 severe. Integrate allergy, parasite, drug and hypereosinophilic work-ups. Prefer the analyzer's absolute count when reported.",
    };
  },
  note: `Standard AEC arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const mlr: ClinicalTool = {
  key: 'mlr',
  name: '单核/淋巴比值（MLR）',
  short: 'MLR',
  icon: '📊',
  category: '血液',
  desc: 'MLR = 绝对单核 / 绝对淋巴，炎症/感染辅助（LMR 的倒数）。',
  inputs: [
    select('mode', '输入方式', [
      ['abs', '绝对计数（×10⁹/L）'],
      ['pct', 'WBC + 单核% + 淋巴%'],
    ]),
    number('mono', '单核细胞（绝对值）', { unit: '×10⁹/L', placeholder: 'e.g. 0.6' }),
    number('lymph', '淋巴细胞（绝对值）', { unit: '×10⁹/L', placeholder: 'e.g. 2.0' }),
    number('wbc', 'WBC（%模式）', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 8.0' }),
    number('mono_pct', '单核%（%模式）', { unit: '%', placeholder: 'e.g. 8' }),
    number('lymph_pct', '淋巴%（%模式）', { unit: '%', placeholder: 'e.g. 25' }),
  ],
  compute(v) {
    const wbc = num(v.wbc);
    const monoPercent = num(v.mono_pct);
    const lymphPercent = num(v.lymph_pct);
    // Only `pct` selects the percentage route; a missing mode means absolute counts, whereas plr
    // returns an error for it.
    const byPercent = v.mode === 'pct';
    // WBC and the percentages are checked only if they are used, so the absolute route ignores
    // whatever those fields hold. Monocytes may be 0%, lymphocytes may not.
    if (byPercent && !(wbc > 0 && monoPercent >= 0 && lymphPercent > 0)) return { error: '请输入 WBC 与单核/淋巴%。' };
    if (byPercent && (monoPercent > 100 || lymphPercent > 100)) return { error: '百分比应 ≤100。' };

    // WBC cancels out of the ratio, as 8% / 25% is 0.32 for any WBC. It is needed for the absolute
    // counts that the result lists, here 0.64 and 2.00 for a WBC of 8.
    const monocytes = byPercent ? (wbc * monoPercent) / 100 : num(v.mono);
    const lymphocytes = byPercent ? (wbc * lymphPercent) / 100 : num(v.lymph);
    // Both routes meet here. For absolute entries this is the only check, and it ensures a divisor
    // above 0.
    if (!(monocytes >= 0 && lymphocytes > 0)) return { error: '请输入绝对单核与绝对淋巴（×10⁹/L）。' };

    const ratio = monocytes / lymphocytes;
    // 0.5 and 0.25 belong to the higher band, so 1 / 2 is warn and 0.32 is info.
    const { level, text } = bandOf(ratio, [
      { from: 0.5, level: 'warn', text: '>=0.5 — higher MLR band (disease-specific cutoffs vary)' },
      { from: 0.25, level: 'info', text: '0.25–0.49 — intermediate MLR band' },
      { from: -Infinity, level: 'ok', text: '<0.25 — lower MLR band' },
    ]);

    // The inverse divides by monocytes, which may be 0, so a dash replaces what would be Infinity.
    // For 0.64 and 2.00 it is 3.13.
    return {
      primary: { label: 'MLR', value: fixed(ratio, 2), unit: '' },
      level,
      lines: [
        line('Mono abs', fixed(monocytes, 2)),
        line('Lymph abs', fixed(lymphocytes, 2)),
        line('LMR (inverse)', monocytes > 0 ? fixed(lymphocytes / monocytes, 2) : '—'),
        line('Cue', text),
      ],
      interpret:
        'MLR = absolute monocytes / absolute lymphocytes. Cut-offs are disease- and assay-specific (infection, tuberculosis screening research, oncology adjuncts); it is not a stand-alone diagnosis. LMR is its reciprocal, so a report should say which ratio the protocol uses.',
    };
  },
  note: `Standard MLR arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const correctedWbc: ClinicalTool = {
  key: 'corrected_wbc',
  name: '有核红校正白细胞',
  short: '校正 WBC',
  icon: '🩸',
  category: '血液',
  desc: '校正 WBC = WBC × 100/(100 + NRBC)，NRBC 按每 100 个 WBC 计。',
  inputs: [
    number('wbc', 'Uncorrected WBC', { unit: '×10⁹/L', placeholder: 'e.g. 18.0' }),
    number('nrbc', 'NRBCs', { unit: 'per 100 WBC', placeholder: 'e.g. 25' }),
  ],
  compute(v) {
    const counted = num(v.wbc);
    const nucleatedRed = num(v.nrbc);
    // An NRBC of 0 is valid and leaves the WBC as it was, since the factor is then 100 / 100.
    if (!(counted > 0 && nucleatedRed >= 0)) return { error: 'Enter WBC (×10⁹/L) and NRBCs per 100 WBC.' };

    // The level grades the size of the correction, not the white count: at 10 NRBC the factor is
    // 100 / 110, a cut of about 9%. A very high or low WBC with few NRBC is therefore still ok.
    const { level, text } = bandOf(nucleatedRed, [
      { from: 10, level: 'warn', text: 'NRBC ≥10/100 WBC — correction materially changes count' },
      { from: -Infinity, level: 'ok', text: 'Low NRBC — correction small' },
    ]);

    // The divisor is at least 100, so it cannot be 0 and the corrected figure never exceeds the
    // measured one. A WBC of 12 with 9.5 NRBC gives 1200 / 109.5 = 10.96.
    return {
      primary: { label: 'Corrected WBC', value: fixed((counted * 100) / (100 + nucleatedRed), 2), unit: '×10⁹/L' },
      level,
      lines: [
        line('Uncorrected', fixed(counted, 2)),
        line('NRBC', `${fixed(nucleatedRed, 0)} /100 WBC`),
        line('Cue', text),
      ],
      interpret:
        'Corrected WBC = WBC × 100 / (100 + NRBC), with NRBC counted per 100 white cells on the differential. Automated analyzers may already correct; check the report. Persistent NRBCs warrant clinical review (marrow stress, hypoxia, infiltration).',
    };
  },
  note: `Standard NRBC correction arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const WHITE_CELL_INDICES: readonly ClinicalTool[] = [anc, nlr, sii, alc, plr, amc, aec, mlr, correctedWbc];
