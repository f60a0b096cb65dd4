/*
 * Gives the initial care for acute upper gastrointestinal bleeding. The bleeding type selects a
 * headline and a set of rows from a table, while shock separately sets the level and the
 * resuscitation line. compute joins the two, with resuscitation ahead of the rows for the chosen
 * type.
 */
import { GUIDELINE_TOOL, number, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { isYes, lookUp } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLine } from '#/tools/types';

/**
 * The keys must match the codes of the type question; as they are typed as plain strings, the
 * compiler would not report a mismatch. The rows are built once when the module loads and shared
 * between results, so they are readonly and spread into a new list each time.
 */
const CARE_BY_SOURCE: Record<string, { headline: string; rows: readonly ResultLine[] }> = {
  unknown: {
    headline: '复苏，稳定后 24h 内急诊内镜',
    rows: [
      line('药物', NOTICE_THRESHOLDS_HIDDEN),
      line('内镜时机', '血流动力学稳定后尽早（24h 内）急诊内镜明确病因并止血'),
    ],
  },
  nvugib: {
    headline: '大剂量 PPI + 24h 内镜',
    rows: [
      line('药物', '大剂量静脉 PPI（抑酸、促进止血与预防再出血）'),
      line('内镜时机', '稳定后 24h 内急诊内镜，按 Forrest 分级行内镜止血；高危溃疡内镜后继续静脉 PPI'),
    ],
  },
  variceal: {
    headline: '复苏 + 血管活性药 + 抗生素，尽早内镜',
    rows: [
      line('药物', '疑诊即用血管活性药（特利加压素、生长抑素或奥曲肽）+ 预防性抗生素；可联合静脉 PPI'),
      line('内镜时机', NOTICE_THRESHOLDS_HIDDEN),
      line('静脉曲张特异', '控制失败→TIPS 或三腔二囊管过渡；恢复后二级预防（非选择性 β 阻滞剂 + 内镜套扎）'),
    ],
  },
};

const ugib: ClinicalTool = {
  key: 'ugib',
  name: '急性上消化道出血处理',
  short: '上消化道出血',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按出血类型（静脉曲张/非静脉曲张/未明）给出复苏、药物、内镜时机与静脉曲张特异处理。',
  inputs: [
    select('type', '出血类型', [
      ['unknown', '病因未明（急诊大出血）'],
      ['nvugib', '非静脉曲张性（疑消化性溃疡等）'],
      ['variceal', '静脉曲张性（肝硬化/门脉高压）'],
    ]),
    yesNo('shock', '血流动力学不稳定/休克'),
    number('hb', '血红蛋白（可选）', { unit: 'g/L', param: 'hb', placeholder: '如 75' }),
  ],
  compute(v) {
    const care = lookUp(CARE_BY_SOURCE, v.type);
    // A blank type finds no entry and ends here, even if shock is answered.
    if (!care) return { error: '请选择出血类型' };
    const shock = isYes(v.shock);
    // The level depends on shock alone: variceal bleeding without shock, or with that answer left
    // blank, is warn.
    return {
      primary: { label: '处置', value: care.headline, unit: '' },
      level: shock ? 'high' : 'warn',
      lines: [
        line('复苏与输血', shock ? '血流动力学不稳定者优先复苏、稳定后再行内镜' : NOTICE_THRESHOLDS_HIDDEN),
        ...care.rows,
        line('依据', '急性上消化道出血急诊诊治流程专家共识2020 / 相关指南'),
      ],
      interpret: `本工具给方向，需结合病因与内镜所见。 ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据《急性上消化道出血急诊诊治流程专家共识2020》与相关指南；用于初始处理方向，${FOR_PHYSICIANS}`,
};

export const UPPER_BLEEDING_CARE: readonly ClinicalTool[] = [ugib];
