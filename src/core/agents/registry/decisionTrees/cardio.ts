/*
 * Holds the cardiology agent's decision trees for acute chest pain and atrial fibrillation as
 * plain data. `answers` is the pattern that a question must match to fit a tree, and `layers` are
 * its steps in order: `rule` says when a step applies, `advice` what to do then.
 */
import type { SpecialtyPaths } from '#/core/agents/registry/types';

/**
 * The lookahead that opens each `answers` pattern rejects a question whatever else it mentions:
 * "胸痛，怀疑夹层" fails despite 胸痛, and "房颤快室率" fails despite 房颤. "心梗史" alone does not match, but
 * "心梗史，胸痛 1 小时" does, through 胸痛. In the stroke step, a woman's 3 points fall to 2 once sex is not
 * counted, so both scores recommend treatment for the same women.
 */
export const cardio: SpecialtyPaths = {
  id: 'cardio',
  tabPath: '心内路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'acs',
      title: '急性胸痛：先分层，再决定再灌注',
      source: '2023 ESC ACS 指南；中国胸痛中心建设与 STEMI 诊疗规范',
      answers:
        /^(?!.*(?:夹层|肺栓塞|心包|心肌炎)).*(?:急性胸痛|胸痛|压榨|心梗(?!史|后)|心肌梗死(?!史|后)|冠脉综合征|心绞痛|N?STEMI|NSTE|ACS|ST\s?段|GRACE)/,
      imaging: '急性胸痛做 CT，怎么鉴别主动脉夹层、肺栓塞和冠脉病变？',
      layers: [
        {
          name: '心电图',
          rule: '首次医疗接触后 10 分钟内做 12 导联心电图；ST 段持续抬高或等同改变按 STEMI 处理',
          advice:
            '确诊后 120 分钟内能开通就直接 PCI；做不到、发病 12 小时内且无禁忌就先溶栓（ESC 目标 10 分钟内开始）再立即转运，不能溶栓的直接转运',
        },
        {
          name: '不稳定',
          rule: '没有 ST 段抬高，但有休克、药物控制不住的胸痛、恶性心律失常、机械并发症、急性心衰或反复动态 ST-T 改变',
          advice: '按极高危处理，2 小时内造影；本院做不了立即联系转运',
        },
        {
          name: '稳定的 NSTE-ACS',
          rule: '没有以上极高危表现；按 0/1 小时或 0/2 小时方案复查高敏肌钙蛋白，并算 GRACE',
          advice: '确诊 NSTEMI、动态 ST-T 改变或 GRACE >140 分，考虑 24 小时内造影；其余住院期间造影或先做无创检查',
        },
      ],
    },
    {
      key: 'af',
      title: '非瓣膜性房颤：先算卒中风险，再看出血',
      source: '中国心房颤动诊疗指南；对照 ESC 2024（CHA₂DS₂-VA，去掉性别）',
      answers:
        /^(?!.*(?:快室率|心室率|转复|复律|消融|封堵|预激|休克|低血压)).*(?:房颤|心房颤动|房扑|CHA₂?2?DS|HAS-?BLED)/,
      imaging: '',
      layers: [
        {
          name: '先排除瓣膜性',
          rule: '有中重度二尖瓣狭窄或机械瓣',
          advice: '用华法林，不用 NOAC；二尖瓣狭窄 INR 目标 2.0–3.0，机械瓣按瓣膜类型和位置定',
        },
        {
          name: '卒中',
          rule: '算 CHA₂DS₂-VASc；国内新版（CHA₂DS₂-VASc-60）改为 60–64 岁 1 分、≥65 岁 2 分；ESC 2024 用 CHA₂DS₂-VA，不计性别',
          advice:
            '男 ≥2 分、女 ≥3 分推荐抗凝，男 1 分、女 2 分考虑抗凝；按 CHA₂DS₂-VA 则 ≥2 分推荐、1 分考虑；肥厚型心肌病不论评分均推荐抗凝；优先 NOAC，剂量核对肾功能；妊娠者用低分子肝素，不用口服抗凝药',
        },
        {
          name: '出血',
          rule: '算 HAS-BLED，≥3 分为出血高危',
          advice: '高分不是不抗凝的理由；先纠正血压、酗酒、合用抗血小板药或 NSAID、INR 不稳等可改因素，再加密随访',
        },
      ],
    },
  ],
};
