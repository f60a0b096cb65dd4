/*
 * Sets out the rehabilitation agent as a single typed object that holds texts and option lists and
 * runs no logic.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * Position alone gives a tuple its meaning: in subs, 'pain' is the key, 疼痛康复 the label and the
 * last text a sample question.
 */
export const rehab: RoleSpec = {
  id: 'rehab',
  name: '康复医学科',
  group: '医技与支持',
  depts: '康复医学科 · 物理治疗 · 作业治疗',
  audience: '康复医学科医生',
  icon: 'walk-outline',
  tagline: '神经、脊髓、骨科运动、心肺、言语吞咽、疼痛与儿童康复，带着量表问训练安排',
  host: 'neuro',
  bedside: false,
  deptsOpt: [
    ['rehab', '康复医学科'],
    ['pt', '物理治疗'],
    ['ot', '作业治疗'],
  ],
  subs: [
    ['neuro_rehab', '神经康复', '卒中后 24 小时内能不能下床，活动量怎么定？'],
    ['sci', '脊髓损伤康复', 'T6 以上脊髓损伤突发高血压、头痛，怎么处理？'],
    ['msk', '骨科与运动康复', '膝关节置换术后 2 周屈曲 75°，训练怎么加？'],
    ['cardiopulm', '心肺康复', '心梗后 2 周、6 分钟步行 320 米，运动强度怎么定？'],
    ['dysphagia', '言语与吞咽障碍', '洼田饮水试验 4 级，什么时候能拔鼻饲管？'],
    ['pain', '疼痛康复', '慢性腰痛 ODI 44%，运动疗法怎么开？'],
    ['peds_rehab', '儿童康复', '脑瘫 GMFCS III 级、下肢痉挛，打肉毒毒素合适吗？'],
  ],
  placeholder: '例如：脑梗后 10 天，右上肢肌力 2 级，MAS 1+，坐不稳，怎么训练？',
};
