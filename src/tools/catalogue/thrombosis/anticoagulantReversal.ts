/*
 * Builds a lookup card that turns one answer, the anticoagulant class, into a reversal headline
 * with supporting rows. No score is computed: topicCard receives four topics, and each calls
 * reversalRows with its own drug text. The general measures, the restart advice and the source are
 * the same for all of them.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSING_PAIR,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_REGIMENS_UNVERIFIED,
} from '#/tools/kit/notices';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Only the first row depends on the drug, so an edit to the other three changes all four topics.
 * Without as const the label and text pairs would widen to plain string arrays.
 */
function reversalRows(specificReversal: string) {
  return [
    ['特异/优先逆转', specificReversal],
    [
      '通用措施',
      '立即停用抗凝药；机械压迫、内镜、手术或介入止血；输血与容量支持，纠正其他凝血异常（血小板、纤维蛋白原）；近期口服者可用活性炭',
    ],
    ['出血控制后', '权衡血栓栓塞风险与重启抗凝的时机：机械瓣或近期高危 VTE 宜尽早重启，低危者可推迟或不再重启'],
    ['依据', 'ACC 抗凝相关出血处理专家共识 / ISTH'],
  ] as const;
}

/**
 * Each code is an answer value of the agent question, as in agent=xa. The interpret text is shared
 * by the four topics and repeats every reversal plan, so a change to a drug's rows usually has to
 * be made there too. In the heparin row, 1 mg for about 100 U means that the 50 mg single-dose
 * limit corresponds to about 5000 U.
 */
const anticoagReversal = topicCard({
  key: 'anticoag_reversal',
  name: '抗凝相关大出血逆转',
  short: '抗凝逆转',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按抗凝药物种类给出特异性逆转/拮抗剂与通用止血支持方向。',
  ask: ['agent', '抗凝药物种类'],
  missing: '请选择抗凝药物种类',
  primary: '拮抗/逆转',
  topics: [
    {
      code: 'vka',
      label: '华法林 / 维生素K拮抗剂',
      headline: '维生素K + 4F-PCC',
      level: 'high',
      rows: reversalRows('静脉维生素 K + 4 因子凝血酶原复合物（4F-PCC，按 INR/体重）；无 PCC 时用新鲜冰冻血浆（FFP）'),
    },
    {
      code: 'dabigatran',
      label: '达比加群（直接凝血酶抑制剂）',
      headline: '伊达赛珠单抗',
      level: 'high',
      rows: reversalRows(
        '伊达赛珠单抗（idarucizumab） IV（特异性拮抗，首选）；不可及时用 PCC/aPCC；近期口服可活性炭，达比加群可经血液透析清除',
      ),
    },
    {
      code: 'xa',
      label: 'Xa 抑制剂（利伐沙班/阿哌沙班/艾多沙班）',
      headline: 'andexanet 或 4F-PCC',
      level: 'high',
      rows: reversalRows(
        '特异性拮抗剂 andexanet alfa（部分国家可用；美国 2025 年底已撤市），不可及时用 4F-PCC（凝血酶原复合物）；近期口服可活性炭',
      ),
    },
    {
      code: 'heparin',
      label: '肝素 / 低分子肝素',
      headline: '鱼精蛋白',
      level: 'high',
      rows: reversalRows(
        '普通肝素：鱼精蛋白完全中和（1 mg 拮抗约 100 U 肝素）；低分子肝素：鱼精蛋白部分中和；普通肝素只计近 2–3 h 的用量，鱼精蛋白单次 ≤50 mg',
      ),
    },
  ],
  interpret: `抗凝相关大出血或危及生命的出血：先停药并予通用止血支持，再按药物特异性逆转（VKA：维生素 K + 4F-PCC，无 PCC 时用 FFP；达比加群：伊达赛珠单抗，不可及时用 PCC，亦可经透析清除；Xa 抑制剂：andexanet alfa，不可及时用 4F-PCC；肝素：鱼精蛋白）。出血控制后按血栓风险决定何时重启抗凝。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_GUIDELINE_OUTDATED('ACC 2020 ECDP, PMID 32680646')} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
  note: `依据 ACC 抗凝相关出血处理专家共识与 ISTH；用于大出血逆转方向，${FOR_PHYSICIANS}`,
});

export const ANTICOAGULANT_REVERSAL: readonly ClinicalTool[] = [anticoagReversal];
