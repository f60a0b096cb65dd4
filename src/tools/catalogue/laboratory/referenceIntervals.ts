/*
 * Builds one reference card of common adult lab ranges from plain data. `referenceCard` gets a
 * single question and a list of topics, and each topic pairs a short code with the headline and
 * rows to show for it. Rows are label and text pairs, so the ranges in them are only displayed and
 * nothing here compares them with a patient's value. The potassium limits in the critical-values
 * topic come from the shared `CRITICAL_POTASSIUM` instead of being typed in; the low limit is
 * exclusive (`<`) and the high one inclusive (`≥`). That topic is also the only one that sets a
 * level, `warn`.
 */
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { CRITICAL_POTASSIUM } from '#/tools/kit/potassium';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/** Sources: WS/T 405—2012 for the blood count, WS/T 404.1–404.6 (2012 to 2018) for the chemistry. */
const labReference = referenceCard({
  key: 'lab_reference',
  name: '常用检验参考区间/危急值速查',
  short: '参考区间',
  icon: '📋',
  group: '检验解读',
  desc: '成人常用检验参考区间(血常规/生化/肾/肝/凝血)与常见危急值;各实验室不同、以本院为准。',
  ask: ['panel', '项目'],
  missing: '请选择项目',
  primary: '参考',
  topics: [
    {
      code: 'cbc',
      label: '血常规',
      headline: '血常规（成人静脉血）',
      rows: [
        ['白细胞', '3.5–9.5 ×10⁹/L；中性粒细胞 1.8–6.3，淋巴细胞 1.1–3.2 ×10⁹/L'],
        ['血红蛋白', '男 130–175，女 115–150 g/L'],
        ['MCV', '82–100 fL'],
        ['血小板', '125–350 ×10⁹/L'],
      ],
    },
    {
      code: 'chem',
      label: '电解质/基础生化',
      headline: '电解质与基础生化（成人）',
      rows: [
        ['钠/钾', 'Na⁺ 137–147，K⁺ 3.5–5.3 mmol/L'],
        ['氯/碳酸氢根', 'Cl⁻ 99–110，HCO₃⁻ 22–26 mmol/L（动脉血气）'],
        ['钙/磷/镁', '总钙 2.11–2.52，磷 0.85–1.51，镁 0.75–1.02 mmol/L'],
        ['空腹血糖', '3.9–6.1 mmol/L'],
      ],
    },
    {
      code: 'renal',
      label: '肾功能',
      headline: '肾功能（成人）',
      rows: [
        ['肌酐', '20–59 岁：男 57–97，女 41–73 μmol/L；60–79 岁：男 57–111，女 41–81 μmol/L'],
        ['尿素', '20–59 岁：男 3.1–8.0，女 2.6–7.5 mmol/L；60–79 岁：男 3.6–9.5，女 3.1–8.8 mmol/L'],
        ['尿酸', '约 男 208–428，女 155–357 μmol/L'],
        ['eGFR', '≥90 mL/min/1.73m²；用「eGFR」计算'],
      ],
    },
    {
      code: 'lft',
      label: '肝功能',
      headline: '肝功能（成人）',
      rows: [
        ['ALT/AST', 'ALT 男 9–50，女 7–40 U/L；AST 男 15–40，女 13–35 U/L（试剂不含磷酸吡哆醛）'],
        ['ALP/GGT', 'ALP 男 45–125，女 35–100（50 岁起 50–135）U/L；GGT 男 10–60，女 7–45 U/L'],
        ['总胆红素', '男 ≤26.0，女 ≤21.0 μmol/L'],
        ['白蛋白', '40–55 g/L'],
      ],
    },
    {
      code: 'coag',
      label: '凝血',
      headline: '凝血（未抗凝成人）',
      rows: [
        ['PT/INR', 'PT 约 11–14 s，INR 约 0.8–1.2'],
        ['aPTT', '约 25–37 s，随试剂差别大'],
        ['纤维蛋白原', '2–4 g/L'],
        ['D-二聚体', '<0.5 mg/L FEU（500 μg/L FEU）'],
      ],
    },
    {
      code: 'critical',
      label: '常见危急值',
      headline: '常见危急值（以本院规定为准）',
      level: 'warn',
      rows: [
        ['血钾', `<${CRITICAL_POTASSIUM.low} 或 ≥${CRITICAL_POTASSIUM.high} mmol/L；先排除标本溶血，同时做心电图`],
        ['血钠/总钙', '钠 <120 或 >160 mmol/L；总钙 <1.6 或 >3.5 mmol/L'],
        ['血糖', '<2.5 或 >22.2 mmol/L'],
        ['血红蛋白/血小板', '血红蛋白 <50 g/L；血小板 <30 ×10⁹/L'],
        ['动脉血 pH/PaO₂', 'pH <7.20 或 >7.60；PaO₂ <45 mmHg'],
      ],
    },
  ],
  interpret: `⚠ 参考区间随实验室、方法、人群、年龄与性别而不同；表中为成人常用近似值，一律以本院检验报告为准。危急值界限由各医院自定，接到后按本院流程复核、报告、处置并记录。${NOTICE_REFERENCE_ONLY}`,
  note: '成人常用检验参考区间与常见危急值速查;⚠各实验室/各院不同,务必以本院报告与危急值规定为准,供执业医师参考。',
});

/**
 * A read-only list even for a single tool, which is the shape the other catalogue files export as
 * well. A second card would be added here, next to `labReference`.
 */
export const LAB_REFERENCE_INTERVALS: readonly ClinicalTool[] = [labReference];
