/*
 * Gives the psychiatry agent's names, departments and directions as one static object, with a
 * sample question beside each direction.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'sleep' and 'cl' occur in deptsOpt and again in subs with different labels, so a key can't be
 * turned into a label without knowing which list it came from.
 */
export const psych: RoleSpec = {
  id: 'psych',
  name: '精神心理科',
  group: '神经与精神',
  depts: '精神科 · 心理科 · 睡眠医学',
  audience: '精神心理科医生',
  icon: 'happy-outline',
  tagline: '心境障碍、精神病性障碍、焦虑、成瘾、睡眠与会诊，带着量表和用药问评估和换药',
  host: 'neuro',
  bedside: false,
  deptsOpt: [
    ['psych', '精神科'],
    ['psychology', '心理科'],
    ['sleep', '睡眠医学'],
    ['cl', '会诊联络'],
  ],
  subs: [
    ['mood', '心境障碍', '锂盐血浓度 1.4 mmol/L 伴手抖，要不要减量？'],
    ['psychosis', '精神分裂症与精神病性障碍', '两种抗精神病药无效，氯氮平怎么起始和监测白细胞？'],
    ['anx', '焦虑、强迫与应激相关障碍', 'GAD-7 15 分，SSRI 起效前能短期用苯二氮䓬吗？'],
    ['addiction', '物质与行为成瘾', '戒酒第 2 天 CIWA-Ar 18 分，地西泮怎么给？'],
    ['sleep', '睡眠障碍', '慢性失眠 ISI 20 分，先做 CBT-I 还是先用药？'],
    ['child_psych', '儿童青少年精神', '8 岁 ADHD 用哌甲酯后体重下降，怎么调整？'],
    ['geri_psych', '老年精神', '痴呆患者夜间攻击行为，抗精神病药能用多久？'],
    ['cl', '会诊联络精神医学', '术后谵妄躁动、QTc 510 ms，还能用氟哌啶醇吗？'],
  ],
  placeholder: '例如：PHQ-9 21 分，有自杀想法，舍曲林已用 4 周，下一步怎么办？',
};
