/*
 * Builds a card that answers one question, the type of lung tuberculosis treatment, with a
 * headline, a level and advice rows. The topics hold fixed text rather than a calculation, and
 * topicCard turns them into the tool. regimenRows supplies the rows, so the topics share the
 * monitoring and source text and differ in regimen and principle.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSES_HIDDEN,
  NOTICE_DOSING_PAIR,
  NOTICE_TREATMENT_NOT_LISTED,
} from '#/tools/kit/notices';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Both arguments are strings, so swapping them compiles but puts each text in the wrong row. "as
 * const" keeps the rows as pairs instead of widening them to string arrays.
 */
function regimenRows(regimen: string, principle: string) {
  return [
    ['推荐方案', regimen],
    ['原则', `早期、联合、适量、规律、全程；${principle}`],
    [
      '监测',
      '治疗前及治疗中用分子检测筛查耐药；监测肝功能（H、R、Z）、视力与色觉（E）、血尿酸（Z）及痰菌阴转情况；及时处理药物不良反应',
    ],
    ['依据', '中国结核病治疗规范 / WHO 结核病治疗指南'],
  ] as const;
}

/**
 * The topic codes are the values of the category answer, as in category=mdr, so renaming one
 * breaks the inputs that carry it.
 */
const tbTreatment = topicCard({
  key: 'tb_treatment',
  name: '肺结核化疗方案',
  short: '肺结核方案',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '按初治/复治/耐药给出标准化抗结核方案、原则与监测方向。',
  ask: ['category', '治疗类型'],
  missing: '请选择治疗类型',
  primary: '方案',
  topics: [
    {
      code: 'new',
      label: '初治（敏感）',
      headline: '标准一线四联方案，剂量按指南',
      level: 'info',
      rows: regimenRows(
        `${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN}`,
        '每日顿服、规律全程，全程督导（DOT）；2 月末与 5 月末查痰，2 月末仍阳性者做耐药检测',
      ),
    },
    {
      code: 'retreat',
      label: '复治',
      headline: '复治方案（药敏指导）',
      level: 'warn',
      rows: regimenRows('务必结合药敏结果调整', '复治前应做耐药筛查与药敏，避免盲目沿用一线方案'),
    },
    {
      code: 'mdr',
      label: '利福平耐药 / 耐多药（RR/MDR）',
      headline: 'MDR 方案（专科）',
      level: 'high',
      rows: regimenRows(
        '利福平耐药/耐多药（RR/MDR-TB）：不用常规一线方案，按药敏制定个体化长程或短程 MDR 方案，转结核专科',
        '需结核专科与规范化管理（DOT、不良反应监测、社会支持）',
      ),
    },
  ],
  interpret: `利福平耐药或耐多药者不用标准一线方案，应按药敏制定个体化方案并转结核专科；治疗前及治疗中筛查耐药，监测肝功能与不良反应。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN} ${NOTICE_DOSING_PAIR}`,
  note: `依据中国结核病治疗规范与 WHO 结核病治疗指南；用于化疗方案方向，${FOR_PHYSICIANS}`,
});

export const TUBERCULOSIS_TREATMENT: readonly ClinicalTool[] = [tbTreatment];
