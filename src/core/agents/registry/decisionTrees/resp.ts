/*
 * Holds the respiratory agent's decision trees for community-acquired pneumonia and suspected
 * pulmonary embolism as plain data. Both sort patients by severity or likelihood first, and the
 * score ranges of their steps meet without a gap: 0–1, 2 and 3–5 points in one, ≤4 and >4 in the
 * other.
 */
import type { SpecialtyPaths } from '#/core/agents/registry/types';

/**
 * In the first pattern, an excluded word counts when it stands directly before 肺炎, as in "吸入性肺炎".
 * The letter checks around `PE` keep "PEEP 10" and "PESI" from matching the embolism tree. The age
 * rule there gives a 70-year-old a D-dimer limit of 70 × 10 = 700 µg/L.
 */
export const resp: SpecialtyPaths = {
  id: 'resp',
  tabPath: '呼吸路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'cap',
      title: '社区获得性肺炎：先严重度，再决定去哪',
      source: 'IDSA/ATS 2019；CURB-65（Lim 2003）；中国成人社区获得性肺炎诊断和治疗指南',
      answers:
        /^(?!.*(?:吸入性|院内|医院获得性|过敏性|间质性|孢子菌|抑制剂|放射性|相关性?)肺炎).*(?:肺炎|CURB|肺.*实变)/,
      imaging: '肺炎胸片和 CT 上，怎么和肺水肿、肺栓塞、肿瘤阻塞区分？',
      layers: [
        {
          name: 'CURB-65 0–1',
          rule: '意识障碍、尿素 >7 mmol/L、RR ≥30、收缩压 <90 或舒张压 ≤60 mmHg、年龄 ≥65 岁，每项 1 分，共 0–1 分',
          advice: '原则上门诊治疗；低氧、休克、新发意识障碍、合并症不稳定、不能口服或无人照看的仍要住院',
        },
        {
          name: '2 分',
          rule: '同上，共 2 分',
          advice: '建议住院；无低氧、休克或新发意识障碍的也可在严格随访下院外治疗',
        },
        {
          name: '≥3 分',
          rule: '同上，共 3–5 分；再核对重症标准：有创通气或需升压药的休克，或次要标准 ≥3 条',
          advice: '住院治疗；符合重症标准的进 ICU，留血和痰培养后立即经验性联合抗感染',
        },
      ],
    },
    {
      key: 'pe',
      title: '疑似肺栓塞：先看稳不稳定，再决定查不查 CT',
      source: '2019 ESC 急性肺栓塞指南',
      answers: /肺栓塞|肺动脉栓塞|CTPA|D-?二聚体|(?<![A-Z])PE(?![A-Z])/,
      imaging: 'CTPA 上怎么确认急性肺栓塞，右心负荷看哪些指标？',
      layers: [
        {
          name: '休克或低血压',
          rule: '收缩压 <90 mmHg 或靠升压药维持，或下降 ≥40 mmHg 持续超过 15 分钟，并排除新发心律失常、低血容量和脓毒症',
          advice:
            '立即用普通肝素，床旁超声看右室，能马上做就做 CTPA，做不了但右室负荷重的按高危处理；高危且无禁忌即全身溶栓，有禁忌或失败改取栓',
        },
        {
          name: '稳定 + Wells 不太可能',
          rule: '血压稳定，Wells 两级法 ≤4 分',
          advice: '查 D-二聚体：阴性排除，阳性做 CTPA；50 岁以上可用年龄 ×10 µg/L（FEU）作界值',
        },
        {
          name: '稳定 + Wells 可能',
          rule: '血压稳定，Wells 两级法 >4 分',
          advice: '不查 D-二聚体，直接做 CTPA；无禁忌时边等边抗凝，确诊后按 PESI、右室功能和肌钙蛋白再分层',
        },
      ],
    },
  ],
};
