/*
 * Holds the stroke, brain haemorrhage and TIA pathways as ordered layers, each pairing a condition
 * (rule) with the action to take (advice). Nothing is computed here: thresholds and doses are
 * text, so a changed number has to be updated by hand wherever it recurs. The object is reached
 * through SPEC_PATHS, where pathsOf matches its id.
 */
import type { SpecialtyPaths } from '#/agents/registry/types';

/**
 * Two tia layers share the ABCD2 score. Age 70 (1), BP 150/95 (1), speech disturbance only (1) and
 * 30 minutes (1) without diabetes give 4: medium risk in the first layer, yet enough for the ≥4
 * rule of the last. In ais the alteplase dose is capped: 70 kg gives 63 mg, 6.3 mg pushed and 56.7
 * mg over 60 minutes, while from 100 kg up it stays at 90 mg.
 */
export const neuro: SpecialtyPaths = {
  id: 'neuro',
  tabPath: '神经路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'ais',
      title: '疑似卒中：先排除出血，再卡时间窗',
      source: '2019 AHA/ASA 早期管理指南及后续取栓更新；中国急性缺血性卒中诊治指南',
      imaging: '疑似卒中的头颅 CT，ASPECTS 怎么评，大血管闭塞看哪些征象？',
      layers: [
        {
          name: 'CT',
          rule: '所有疑似卒中，到院 20 分钟内做头颅平扫 CT',
          advice: '有出血转脑出血路径；没有出血就核对最后正常时间、NIHSS、血糖、血压和抗凝药，不因等化验耽误',
        },
        {
          name: '≤4.5 小时',
          rule: '距最后正常时间 4.5 小时内，有致残性缺损，血压能控制到 <185/110 mmHg，无溶栓禁忌；醒后或时间不明的，发现 4.5 小时内且 DWI-FLAIR 不匹配也可考虑',
          advice: '阿替普酶 0.9 mg/kg（最多 90 mg），10% 静推、其余 60 分钟滴完；之后 24 小时血压 <180/105 mmHg',
        },
        {
          name: '大血管闭塞',
          rule: '颈内动脉或大脑中动脉 M1 闭塞，NIHSS ≥6、ASPECTS ≥6；6 小时内直接评估取栓，6–24 小时靠灌注或 DWI 筛选',
          advice: '能溶栓的先溶栓，不等疗效就送取栓；基底动脉闭塞或 ASPECTS <6 也请取栓团队评估；本院做不了立即转运',
        },
      ],
    },
    {
      key: 'ich',
      title: '脑出血：降压和逆转抗凝',
      source: '2022 AHA/ASA 自发性脑出血指南',
      imaging: '脑出血 CT 怎么算血肿体积，哪些征象提示血肿会扩大？',
      layers: [
        {
          name: '确诊',
          rule: 'CT 或 MRI 见脑实质出血',
          advice: '进卒中单元或 ICU，记 GCS、NIHSS 和血肿体积，查凝血；小脑出血 ≥15 mL、脑干受压或脑积水立即请神经外科',
        },
        {
          name: '血压 150–220',
          rule: '轻中度脑出血，收缩压 150–220 mmHg',
          advice:
            '尽早（最好发病 2 小时内）开始平稳降压，1 小时内到 140 mmHg，维持 130–150 mmHg，不要低于 130 mmHg；>220 mmHg 或大血肿也静脉降压，目标个体化',
        },
        {
          name: '正在抗凝',
          rule: '在用华法林、直接口服抗凝药或肝素',
          advice:
            '立即停药并逆转：华法林 INR ≥2.0 用四因子凝血酶原复合物加静脉维生素 K；达比加群用依达赛珠单抗；Xa 抑制剂用 andexanet alfa 或四因子凝血酶原复合物；肝素用鱼精蛋白',
        },
      ],
    },
    {
      key: 'tia',
      title: 'TIA：ABCD2 只是初筛',
      source: 'AHA/ASA TIA 科学声明；ABCD2（Johnston 2007）',
      imaging: 'TIA 患者做 DWI 和头颈血管成像，重点看什么？',
      layers: [
        {
          name: 'ABCD2',
          rule: '年龄 ≥60 岁 1 分，血压 ≥140/90 mmHg 1 分，单侧无力 2 分或仅言语障碍 1 分，持续 ≥60 分钟 2 分或 10–59 分钟 1 分，糖尿病 1 分',
          advice: '0–3 分低危，4–5 分中危，6–7 分高危；低分也不能只凭评分放回家，下面的检查照做',
        },
        {
          name: '必须做的',
          rule: '所有疑似 TIA，症状已经完全缓解',
          advice:
            '24 小时内做 MRI（含 DWI），来不及先做 CT；同时做头颈血管成像、心电图和血糖、血脂等化验；排除出血和房颤后当天开始抗血小板',
        },
        {
          name: '高危',
          rule: 'ABCD2 ≥4 分，或 DWI 有梗死灶、症状侧血管狭窄、新发房颤',
          advice:
            '住院或当天专科评估；非心源性且无禁忌，24 小时内开始阿司匹林加氯吡格雷，用 21 天；房颤评估抗凝，颈动脉狭窄评估手术',
        },
      ],
    },
  ],
};
