/*
 * Reports the findings of a CT colonography separately for the colon and for the organs outside
 * it, by C-RADS. The colonic category is required and supplies the headline and the basic level.
 * The extracolonic one is optional and adds a line of its own; it never changes the headline, and
 * only E4 can raise the level.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { line, lineOrCaution, worstLevel } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * `headline` is the short form of `management` for the main result, so change the two together.
 * Number and size both decide the category: two lesions of 6–9 mm are C2, a third makes it C3, and
 * so does a single one of 10 mm.
 */
const COLONIC = [
  {
    code: 'C0',
    label: 'C0 — 不充分/非诊断性',
    description: '不充分/非诊断性（准备或充气不足、或待与既往片对比）',
    management: '复查或补充评估后再判定',
    level: 'info',
    headline: '复查/补充',
  },
  {
    code: 'C1',
    label: 'C1 — 正常或良性',
    description: '正常或良性（无≥6 mm 病灶）',
    management: '常规筛查（一般 5–10 年）',
    level: 'ok',
    headline: '常规筛查',
  },
  {
    code: 'C2',
    label: 'C2 — 1–2 个 6–9mm（含 C2b 憩室狭窄）',
    description: '1–2 个 6–9 mm 病灶（中间型）；含 C2b 憩室相关肿块样狭窄（可能良性）',
    management: 'CTC 监测（约 3 年）或结肠镜/息肉切除（结合患者意愿与风险）',
    level: 'warn',
    headline: 'CTC 监测/结肠镜',
  },
  {
    code: 'C3',
    label: 'C3 — ≥10mm 或 ≥3 个 6–9mm',
    description: '≥1 个 ≥10 mm 息肉，或 ≥3 个 6–9 mm 病灶',
    management: '结肠镜（含息肉切除）',
    level: 'high',
    headline: '结肠镜',
  },
  {
    code: 'C4',
    label: 'C4 — 疑恶性肿块',
    description: '疑恶性肿块（管腔狭窄/侵犯）',
    management: '外科/肿瘤多学科会诊',
    level: 'high',
    headline: '外科/肿瘤会诊',
  },
] as const;

/**
 * E1 and E2 share one entry because they lead to the same advice. That is why `name` exists beside
 * `code`: the form value is 'E12', but the report shows 'E1/E2'. There is no level here, because
 * only E4 has an effect on it.
 */
const EXTRACOLONIC = [
  {
    code: 'E0',
    label: 'E0 — 评估受限/不全',
    name: 'E0',
    description: '结肠外评估受限/不全',
    management: '必要时补充影像',
  },
  {
    code: 'E12',
    label: 'E1/E2 — 正常或临床不重要',
    name: 'E1/E2',
    description: '正常或临床不重要/稳定已知（如单纯肾肝囊肿、胆结石）',
    management: '无需进一步检查',
  },
  {
    code: 'E3',
    label: 'E3 — 未完全定性',
    name: 'E3',
    description: '可能不重要但未完全定性',
    management: '可能需进一步检查（依临床情景决定）',
  },
  {
    code: 'E4',
    label: 'E4 — 可能临床重要',
    name: 'E4',
    description: '可能临床重要',
    management: '沟通并进一步检查/处理',
  },
];

const cRads: ClinicalTool = {
  key: 'c_rads',
  name: 'CT 结肠成像 C-RADS 分类',
  short: 'C-RADS',
  icon: '🧫',
  ...GUIDELINE_TOOL,
  desc: '按 C-RADS v2023 给出结肠（C0–C4）与结肠外（E0–E4）分类及处理建议。',
  inputs: [
    select('colonic', '结肠分类（C）', COLONIC),
    select('extracolonic', '结肠外分类（E，可选）', [['', '不评估/未选'], ...EXTRACOLONIC]),
  ],
  // Gives an error only for a missing colonic category, even if an extracolonic one was chosen.
  compute(v) {
    const colon = COLONIC.find(({ code }) => code === v.colonic);
    if (!colon) return { error: '请选择结肠分类' };
    // Undefined if nothing was chosen; the report then has no extracolonic line.
    const outside = EXTRACOLONIC.find(({ code }) => code === v.extracolonic);
    // E4 turns its line into a caution and lifts the level to at least 'warn'. C1 with E4 rises
    // from 'ok' to 'warn', while C3 with E4 stays 'high', because the worse of the two levels
    // counts.
    const isSignificant = outside?.code === 'E4';
    return {
      primary: { label: '结肠处理', value: colon.headline, unit: '' },
      level: isSignificant ? worstLevel(colon.level, 'warn') : colon.level,
      lines: [
        line(`结肠 ${colon.code}`, `${colon.description}；处理：${colon.management}`),
        ...(outside
          ? [
              lineOrCaution(
                isSignificant,
                `结肠外 ${outside.name}`,
                `${outside.description}；处理：${outside.management}`,
              ),
            ]
          : []),
        line(
          '说明',
          'C-RADS v2023 分别报告结肠 C0–C4（新增 C2b 憩室相关肿块样狭窄）与结肠外 E0–E4（E1 与 E2 合并，【待更新】可选择是否报告）；类别按最高级别的病灶确定',
        ),
        line('依据', 'C-RADS CT 结肠成像报告与数据系统 v2023'),
      ],
      interpret: `C-RADS v2023 将结肠与结肠外所见分开报告：C1 正常 → 常规筛查（5–10 年）；C2（1–2 个 6–9 mm 病灶）→ 约 3 年 CTC 监测或结肠镜；C3（≥10 mm 或 ≥3 个 6–9 mm 病灶）→ 结肠镜；C4 疑恶性 → 外科/肿瘤会诊。结肠外 E1/E2 无需随访，E3 酌情检查，E4 需进一步处理。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 C-RADS v2023（CT 结肠成像报告与数据系统）；用于结肠与结肠外分类及处理，供执业医师参考。',
};

export const CT_COLONOGRAPHY: readonly ClinicalTool[] = [cRads];
