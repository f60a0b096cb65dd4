import { GUIDELINE_TOOL, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionLineIf, line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool, ToolValues } from '#/tools/types';

const HIGH_RISK = {
  from: 7,
  level: 'high',
  text: '高危（≥7）',
  treatment: '高危 GTN：首选联合化疗（如 EMA-CO），必要时多学科与挽救方案；脑/肝转移者个体化（放疗/手术/鞘内 MTX）',
} as const;

const LOW_RISK = {
  from: 0,
  level: 'warn',
  text: '低危（≤6）',
  treatment: '低危 GTN：单药化疗（甲氨蝶呤 MTX 或放线菌素 D），耐药时换另一单药或升级联合方案',
} as const;

/** True if there are metastases outside the lung: stage IV, which is a high risk at any score. */
const isStageFour = (v: ToolValues) => v.mets_site !== '0';

const gtnScore = pointScore({
  key: 'gtn_score',
  name: 'GTN WHO/FIGO 预后评分',
  short: 'GTN 预后评分',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '妊娠滋养细胞肿瘤 8 项预后因素求和，≤6 低危（单药化疗）/≥7 高危（联合化疗）。',
  inputs: [
    select('age', '年龄', scoredAnswers('<40 岁（0）', '≥40 岁（1）')),
    select('preg', '前次妊娠', scoredAnswers('葡萄胎（0）', '流产（1）', '足月产（2）')),
    select('interval', '距前次妊娠间隔（月）', scoredAnswers('<4（0）', '4–6（1）', '7–12（2）', '>12（4）')),
    select('hcg', '治疗前血 hCG（IU/L）', scoredAnswers('<10³（0）', '10³–10⁴（1）', '10⁴–10⁵（2）', '>10⁵（4）')),
    select('size', '最大肿瘤（含子宫）', scoredAnswers('<3cm（0）', '3–4cm（1）', '≥5cm（2）')),
    select('mets_site', '转移部位', scoredAnswers('肺（0）', '脾/肾（1）', '胃肠道（2）', '肝/脑（4）')),
    select('mets_num', '转移数目', scoredAnswers('0（0）', '1–4（1）', '5–8（2）', '>8（4）')),
    select('prior_chemo', '既往化疗失败', scoredAnswers('无（0）', '单药（2）', '≥2 药（4）')),
  ],
  missing: '请完成全部 8 项评分',
  primary: 'FIGO 评分',
  value: score => `${score} 分`,
  bands: [HIGH_RISK, LOW_RISK],
  level: (_, band, values) => (isStageFour(values) ? HIGH_RISK : band).level,
  lines: (score, band, values) => [
    line('预后评分', `${score} 分 → ${band.text}`),
    ...cautionLineIf(
      band === LOW_RISK && isStageFour(values),
      '脾、肾、胃肠道、肝或脑转移属 FIGO IV 期：即使评分 ≤6 也按高危治疗',
    ),
    line('治疗方向', (isStageFour(values) ? HIGH_RISK : band).treatment),
    line(
      '说明',
      'FIGO 解剖分期（I 子宫、II 生殖道、III 肺、IV 其他远处）与本评分联合表述（如 III:5）；本评分不适用于胎盘部位滋养细胞肿瘤（PSTT）与上皮样滋养细胞肿瘤（ETT）',
    ),
    line('依据', 'WHO/FIGO 2000 GTN 预后评分（NCCN 采用）'),
  ],
  interpret: `WHO/FIGO 预后评分为 8 项因素之和（年龄、前次妊娠、间隔时间、hCG、肿瘤大小、转移部位、转移数目、既往化疗失败）：≤6 为低危，单药化疗（MTX 或放线菌素 D）；≥7 为高危，联合化疗（EMA-CO）。不适用于 PSTT/ETT。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 WHO/FIGO 2000 GTN 预后评分；≤6 低危/≥7 高危，不适用于 PSTT/ETT，供执业医师参考。',
});

const STAGES = [
  { code: 'I', label: '限于子宫（I）', description: '限于子宫', level: 'warn' },
  {
    code: 'II',
    label: '子宫外、限生殖结构：附件/阴道/阔韧带（II）',
    description: '子宫外、限于生殖结构（附件、阴道、阔韧带）',
    level: 'warn',
  },
  { code: 'III', label: '转移至肺，±生殖道（III）', description: '转移至肺（±生殖道受累）', level: 'high' },
  {
    code: 'IV',
    label: '其他远处：脑/肝/肾/胃肠等（IV）',
    description: '其他所有远处转移（脑、肝、肾、胃肠等）',
    level: 'high',
  },
] as const;

const gtnStage = topicCard({
  key: 'gtn_figo_stage',
  name: 'GTN FIGO 解剖分期',
  short: 'GTN 解剖分期',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '妊娠滋养细胞肿瘤 FIGO 2000 解剖分期（I–IV），与预后评分联合表述（如 III:7）。',
  ask: ['extent', '病变范围'],
  missing: '请选择病变范围',
  primary: 'FIGO 解剖分期',
  topics: STAGES.map(stage => ({
    ...stage,
    headline: `Stage ${stage.code}`,
    rows: [
      ['解剖分期', `Stage ${stage.code}：${stage.description}`],
      [
        '表述方式',
        '解剖分期（罗马数字 I–IV）与 WHO/FIGO 预后评分（阿拉伯数字）联合表述，如「III:7」；评分 ≤6 为低危、≥7 为高危（见 GTN 预后评分工具）',
      ],
      [
        '治疗联系',
        '低危（评分 ≤6）多用单药化疗（MTX 或放线菌素 D）；高危（≥7）或有高危特征者联合化疗（EMA-CO）；脑/肝转移者个体化（放疗/手术/鞘内 MTX）；IV 期不论评分均按高危联合化疗',
      ],
      ['说明', 'GTN 无区域淋巴结分期（淋巴结转移计为 M1b，少见，PSTT/ETT 中约 6%）；I–III 期须结合预后评分决定治疗'],
      ['依据', 'FIGO 2000 GTN 解剖分期'],
    ],
  })),
  interpret: `GTN 解剖分期：${STAGES.map(({ code, description }) => `${code} 期${description}`).join('；')}。与 WHO/FIGO 预后评分联合表述（如 III:7），结合评分（≤6 或 ≥7）共同指导化疗；IV 期不论评分均按高危联合化疗。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 FIGO 2000 GTN 解剖分期；与预后评分联合表述（如 III:7），供执业医师参考。',
});

export const TROPHOBLASTIC_NEOPLASIA: readonly ClinicalTool[] = [gtnScore, gtnStage];
