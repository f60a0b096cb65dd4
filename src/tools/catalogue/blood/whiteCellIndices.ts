import { number } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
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
  inputs: [
    number('wbc', '白细胞计数 WBC', { unit: '×10⁹/L', placeholder: '如 3.0' }),
    number('neut', '中性粒细胞(分叶)', { unit: '%', placeholder: '如 40' }),
    number('band', '杆状核', { unit: '%', placeholder: '如 5', optional: true }),
  ],
  compute(v) {
    const wbc = num(v.wbc);
    const percent = denoise(num(v.neut) + (num(v.band) || 0));
    if (!(wbc >= 0 && percent >= 0)) return { error: '请填写 WBC 与中性粒百分比' };
    if (percent > 100) return { error: '请填写 WBC 与中性粒百分比：分叶与杆状核合计不应超过 100%' };

    const count = (wbc * percent) / 100;
    const { level, text } = bandOf(count, [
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
    number('plt', '血小板', { unit: '×10⁹/L', placeholder: '如 220' }),
  ],
  compute(v) {
    const neutrophils = num(v.neut);
    const lymphocytes = num(v.lymph);
    const platelets = num(v.plt);
    if (!(neutrophils >= 0 && lymphocytes > 0)) return { error: '请填写中性粒与淋巴细胞（淋巴>0）' };

    const ratio = neutrophils / lymphocytes;
    const { level, text } = bandOf(ratio, [
      { above: 3, level: 'warn', text: '>3.0，属异常' },
      { from: 2.3, level: 'info', text: '2.3–3.0 灰区' },
      { from: 0.7, level: 'ok', text: '未达灰区（成人正常约 1–2）' },
      { from: -Infinity, level: 'warn', text: '<0.7，属异常' },
    ]);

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
    number('plt', '血小板', { unit: '×10⁹/L', placeholder: '如 250' }),
    number('neut', '中性粒细胞', { unit: '×10⁹/L', placeholder: '如 4.0' }),
    number('lymph', '淋巴细胞', { unit: '×10⁹/L', placeholder: '如 1.8' }),
  ],
  compute(v) {
    const platelets = num(v.plt);
    const neutrophils = num(v.neut);
    const lymphocytes = num(v.lymph);
    if (!(platelets >= 0 && neutrophils >= 0 && lymphocytes > 0))
      return { error: '请填写血小板、中性粒、淋巴细胞（淋巴>0）' };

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
    number('wbc', 'WBC', { unit: '×10⁹/L', placeholder: 'e.g. 6.5' }),
    number('lymph', '淋巴细胞', { unit: '%', placeholder: 'e.g. 30' }),
  ],
  compute(v) {
    const whiteCells = num(v.wbc);
    const percent = num(v.lymph);
    if (!(whiteCells > 0 && percent >= 0 && percent <= 100))
      return { error: '请输入 WBC（×10⁹/L）与淋巴细胞%（0–100）。' };
    const count = whiteCells * (percent / 100);
    const { level, text } = bandOf(count, LYMPHOCYTE_BANDS);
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

export const WHITE_CELL_INDICES: readonly ClinicalTool[] = [anc, nlr, sii, alc];
