import { GUIDELINE_TOOL, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  FOR_PHYSICIANS_NOT_JUDGEMENT,
  NOTICE_DOSING_PAIR,
  NOTICE_REFERENCE_ONLY,
  NOTICE_REGIMENS_UNVERIFIED,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { isAnyMissing, lookUp } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import type { CalcResult, ClinicalTool } from '#/tools/types';

const CDI_BASIS = 'IDSA/SHEA(2021) 与 ACG(2021) CDI 指南';
const CDI_CLOSING = `${NOTICE_REFERENCE_ONLY} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`;

const CDI_REGIMENS: Record<string, { headline: string; treatment: string }> = {
  initial: {
    headline: '非达霉素或万古（口服）',
    treatment: '初发（非重度或重度）：非达霉素（优先，复发更少）或万古霉素 qid 口服；二者均优于甲硝唑',
  },
  first_recur: {
    headline: '非达霉素/万古递减脉冲',
    treatment:
      '首次复发：初治用万古霉素或甲硝唑者，改用非达霉素或万古霉素递减+脉冲方案；初治用非达霉素者，用万古霉素递减+脉冲方案或再用非达霉素；高危者可加贝洛托单抗减少复发',
  },
};
const REPEATED_RECURRENCE = {
  headline: '万古递减脉冲/FMT',
  treatment: '多次复发：万古霉素递减+脉冲方案、万古序贯利福昔明，或粪菌移植（FMT）；可加贝洛托单抗辅助减少复发',
};

function fulminantColitisResult(): CalcResult {
  return {
    primary: { label: '方案', value: '暴发型：高剂量万古 + 静脉甲硝唑', unit: '' },
    level: 'high',
    lines: [
      line(
        '暴发型治疗',
        '万古霉素 qid 口服/鼻饲 + 静脉甲硝唑（合并肠梗阻时加万古霉素保留灌肠）；非达霉素未研究于暴发型',
      ),
      line(
        '外科',
        '中毒性巨结肠、穿孔、休克，或药物治疗 48–72 h 无改善：请外科会诊，评估次全结肠切除；难治者可考虑粪菌移植（FMT）',
      ),
      cautionLine('液体复苏、纠正电解质、避免抗蠕动药；尽量停用诱发抗生素与质子泵抑制剂', '支持'),
      line('依据', CDI_BASIS),
    ],
    interpret: `暴发型 CDI（重度并伴低血压、休克、肠梗阻或中毒性巨结肠）用高剂量万古霉素口服或鼻饲，联合静脉甲硝唑，肠梗阻时加万古霉素直肠给药；尽早请外科会诊，难治者考虑 FMT。${CDI_CLOSING}`,
  };
}

const cdi: ClinicalTool = {
  key: 'cdi',
  name: '艰难梭菌感染（CDI）治疗',
  short: '艰难梭菌感染',
  icon: '🦠',
  ...GUIDELINE_TOOL,
  desc: '按发作情况与严重度，给出非达霉素/万古霉素/暴发型方案与复发处理方向。',
  inputs: [
    select('episode', '发作情况', [
      ['initial', '初发'],
      ['first_recur', '首次复发'],
      ['multi_recur', '多次复发'],
    ]),
    select('severity', '严重度', [
      ['nonsevere', '非重度（标准【待更新】）'],
      ['severe', '重度（标准【待更新】）'],
      ['fulminant', '暴发型（+低血压/休克/肠梗阻/中毒性巨结肠）'],
    ]),
  ],
  compute(v) {
    if (isAnyMissing(v.severity, v.episode)) return { error: '请选择发作情况与严重度' };
    if (v.severity === 'fulminant') return fulminantColitisResult();

    const isSevere = v.severity === 'severe';
    const { headline, treatment } = lookUp(CDI_REGIMENS, v.episode) ?? REPEATED_RECURRENCE;
    return {
      primary: { label: '方案', value: headline, unit: '' },
      level: isSevere ? 'warn' : 'info',
      lines: [
        line('治疗', treatment),
        line(
          '严重度',
          isSevere
            ? '重度（标准【待更新】）：仍用非达霉素或口服万古，密切观察是否进展为暴发型'
            : '非重度（标准【待更新】）',
        ),
        cautionLine(
          '尽可能停用诱发的抗生素，避免抗蠕动药；甲硝唑仅在一线药物不可及且为非重度时使用；不做治愈性复查',
          '通用',
        ),
        line('依据', CDI_BASIS),
      ],
      interpret: `初发（非重度或重度）用非达霉素或万古霉素 qid 口服，二者均优于甲硝唑；首次复发用非达霉素或万古霉素递减+脉冲；多次复发用万古霉素递减+脉冲、万古霉素序贯利福昔明或 FMT，可加贝洛托单抗；暴发型用高剂量万古霉素 + 静脉甲硝唑，并请外科评估。${CDI_CLOSING}`,
    };
  },
  note: `依据 IDSA/SHEA(2021) 与 ACG(2021) 艰难梭菌感染指南；用于分层与复发处理，${FOR_PHYSICIANS}`,
};

const atlasCdiff = pointScore({
  key: 'atlas_cdiff',
  name: 'ATLAS 艰难梭菌感染评分',
  short: 'ATLAS',
  icon: '🦠',
  group: '急诊',
  desc: 'ATLAS（年龄/并用全身抗生素/白细胞/白蛋白/肌酐）CDI 严重度与治愈风险 0–10。',
  // Codes such as "0a" and "1a" are new, because older stored answers have "0" and "1" with other limits.
  inputs: [
    select('age', '年龄', scoredAnswers('<60 岁 (0)', ['1a', '60–79 岁 (1)'], '≥80 岁 (2)')),
    select('abx', 'Treatment with systemic antibiotics during CDI therapy', numberedAnswers(['否 (0)', '是 (2)'])),
    select('wbc', '白细胞（×10⁹/L）', scoredAnswers(['0a', '<16 (0)'], ['1a', '16–25 (1)'], '>25 (2)')),
    select('alb', '白蛋白（g/L）', scoredAnswers(['0a', '>35 (0)'], ['1a', '26–35 (1)'], '≤25 (2)')),
    select('cr', '血清肌酐（µmol/L）', scoredAnswers(['0a', '≤120 (0)'], ['1a', '121–179 (1)'], '≥180 (2)')),
  ],
  pointsByCode: { abx: { 1: 2 } },
  missing: '请完成全部 ATLAS 项目。',
  primary: 'ATLAS',
  value: String,
  unit: '/10',
  bands: [
    { from: 8, level: 'high', text: 'Higher risk of cure failure / adverse outcome' },
    { from: 4, level: 'warn', text: 'Intermediate risk' },
    { from: -Infinity, level: 'ok', text: 'Lower risk of cure failure in derivation' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'ATLAS（本页按 0–10 计分）：在万古霉素时代的队列中，分数越高治愈率越低。应与 IDSA/SHEA 或本院的严重度标准（白细胞、肌酐升高、低血压、肠梗阻、巨结肠）并用；不能单凭它在非达霉素与万古霉素之间作选择。',
  note: `(ATLAS CDI score). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const CLOSTRIDIOIDES_DIFFICILE: readonly ClinicalTool[] = [cdi, atlasCdiff];
