import { GUIDELINE_TOOL, items, PRESENT_ABSENT } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSES_BY_PROTOCOL,
  NOTICE_DOSES_HIDDEN,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { isYes } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const cvst: ClinicalTool = {
  key: 'cvst',
  name: '脑静脉窦血栓形成（CVST）处理',
  short: '脑静脉窦血栓',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按是否合并出血与是否进行性恶化，给出抗凝、口服维持、血管内/减压与对症方向。',
  inputs: items(PRESENT_ABSENT, { hemorrhage: '合并出血性静脉梗死', severity: '充分抗凝下仍进行性恶化 / 脑疝' }),
  compute(v) {
    const isWorsening = isYes(v.severity);
    const bleeding = isYes(v.hemorrhage)
      ? '即使合并出血性静脉梗死仍应抗凝（CVST 出血源于静脉淤滞，抗凝是基础治疗、随机试验证实安全）'
      : '无出血者同样以抗凝为基础';
    return {
      primary: { label: '处置', value: isWorsening ? '抗凝 + 血管内/减压评估' : '治疗剂量抗凝', unit: '' },
      level: 'high',
      lines: [
        line(
          '抗凝（基石）',
          `急性期治疗剂量抗凝——低分子肝素（优于普通肝素；肾功能不全或可能需紧急逆转/手术者用普通肝素）；${bleeding}`,
        ),
        line(
          '后续口服',
          '疗程——按有无诱因确定（时长待更新），复发或明确易栓症/活动性肿瘤长期；抗磷脂综合征/重度肾损优先华法林；活动性肿瘤用低分子肝素或 DOAC；妊娠期用低分子肝素，不用华法林与 DOAC',
        ),
        ...lineIf(
          isWorsening,
          '进展/脑疝',
          '充分抗凝下仍恶化的重症者可考虑血管内治疗（机械取栓或局部溶栓；TO-ACT 试验未显示常规应用可降低病死率）；脑实质病变伴脑疝者行去骨瓣减压以挽救生命',
        ),
        line(
          '对症',
          '颅内压增高：乙酰唑胺，必要时腰大池引流或分流（单纯颅高压威胁视力者；穿刺前停抗凝）；癫痫：幕上病灶或有临床发作者用抗癫痫药，不预防性使用；不推荐激素，除非合并炎症性疾病',
        ),
        line(
          '病因',
          '查找并治疗病因：感染（鼻窦、乳突、中耳）、口服避孕药或雌激素、妊娠或产褥期、易栓症、肿瘤、脱水等；有 CVST 病史的女性避免使用雌孕激素复方避孕药',
        ),
        line('依据', 'CVST 诊治指南（AHA/ASA、ESO）'),
      ],
      interpret: `抗凝是 CVST 治疗的基础：急性期用低分子肝素（优于普通肝素），即使合并出血性梗死也应抗凝；充分抗凝下仍恶化的重症者考虑血管内治疗，脑疝者行去骨瓣减压；处理颅高压与癫痫，查找并治疗病因。${NOTICE_DIRECTION_REFERENCE}${NOTICE_GUIDELINE_OUTDATED('ESO 2017; AHA 2024')}${NOTICE_DOSES_BY_PROTOCOL}${NOTICE_DOSES_HIDDEN} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据 CVST 诊治指南（AHA/ASA、ESO）；用于抗凝与处理方向，${FOR_PHYSICIANS}`,
};

export const VENOUS_SINUS_THROMBOSIS: readonly ClinicalTool[] = [cvst];
