/*
 * Shows a fixed card for one chosen BI-RADS category: the likelihood of malignancy, the next step
 * and the limits of the tool. Nothing is calculated; each entry of `CATEGORIES` is mapped to a
 * topic, and `topicCard` builds the tool from these.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Shared by 4B, 4C and 5. Category 4A has its own shorter text, without the check that imaging and
 * pathology agree.
 */
const BIOPSY_AND_COMPARE = '建议组织活检，并核对影像-病理一致性。';

/**
 * The codes are lower case ('4a'), unlike those of the multimodality tool ('4A'), so values can't
 * be passed between the two unchanged.
 */
const CATEGORIES = [
  { code: '0', label: '0 评估未完成', malignancy: '—', triage: '需补充影像或与旧片对比后再定级。', level: 'info' },
  { code: '1', label: '1 阴性', malignancy: '≈0%', triage: '常规筛查。', level: 'ok' },
  { code: '2', label: '2 良性', malignancy: '≈0%', triage: '常规筛查，无需活检。', level: 'ok' },
  { code: '3', label: '3 良性可能大', malignancy: '≤2%', triage: '短期影像随访。', level: 'info' },
  { code: '4a', label: '4A 低度可疑', malignancy: '>2–≤10%', triage: '建议组织活检。', level: 'warn' },
  { code: '4b', label: '4B 中度可疑', malignancy: '>10–≤50%', triage: BIOPSY_AND_COMPARE, level: 'high' },
  { code: '4c', label: '4C 高度可疑', malignancy: '>50–<95%', triage: BIOPSY_AND_COMPARE, level: 'high' },
  { code: '5', label: '5 高度提示恶性', malignancy: '≥95%', triage: BIOPSY_AND_COMPARE, level: 'high' },
  { code: '6', label: '6 已证实恶性', malignancy: '—', triage: '已病理确诊，转乳腺专科评估。', level: 'high' },
] as const;

/**
 * The label serves twice, as the menu entry and, after 'BI-RADS', as the headline: code 4a becomes
 * 'BI-RADS 4A 低度可疑'. A change of a label therefore changes both.
 */
const breastNoduleManager = topicCard({
  key: 'breast_nodule_manager',
  name: '乳腺结节管家·BI-RADS 评估与随访',
  short: '乳腺结节管家',
  icon: '🎀',
  ...GUIDELINE_TOOL,
  desc: '按 BI-RADS 类别给出恶性概率与随访/活检分流；不提供手术或全身治疗方案。',
  ask: ['birads', 'BI-RADS 类别（超声/钼靶）'],
  missing: '请选择 BI-RADS 类别',
  primary: 'BI-RADS',
  topics: CATEGORIES.map(({ code, label, malignancy, triage, level }) => ({
    code,
    label,
    level,
    headline: `BI-RADS ${label}`,
    rows: [
      ['恶性概率（ACR BI-RADS 图谱第 5 版，2013）', malignancy],
      ['处理分流', triage],
      ['范围', '本工具只做 BI-RADS 评估与随访分流；确诊后的手术与全身治疗由乳腺专科团队按现行指南决定。'],
    ] as const,
  })),
  interpret: 'BI-RADS 为影像恶性概率，不是确诊；活检病理为金标准。',
  note: '恶性概率依据 ACR BI-RADS 图谱第 5 版（2013）。',
});

export const BREAST_NODULES: readonly ClinicalTool[] = [breastNoduleManager];
