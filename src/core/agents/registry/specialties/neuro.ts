/*
 * Describes the neurology agent for specialtyAgent, as constant data. The subspecialty keys tie
 * the choices to their example questions, while the agent id ties the whole description to its
 * display name and decision trees.
 */
import type { SpecialtySpec } from '#/core/agents/registry/types';

/**
 * Mode "tree" selects the title that asks for a description of the patient before the next step.
 * NIHSS stands in extraVitals because it needs its own label and unit; the `vitals` list holds
 * bare keys. The fallback questions repeat the first question of the first four subspecialties, so
 * edit both copies together. In the wake-up case, sleep at 23:00 and waking at 6:30 leave 7.5
 * hours since the patient was last known well, which is why it asks about imaging; changing either
 * time changes the question's point.
 */
export const neuro: SpecialtySpec = {
  id: 'neuro',
  slug: 'shenjing',
  name: '神经',
  depts: '神经内科 · 卒中中心',
  audience: '神经科医生',
  tagline: '脑血管病、癫痫、运动障碍、认知、神经免疫与头痛眩晕，卒中先卡时间窗和影像',
  icon: 'flash-outline',
  mode: 'tree',
  feats: [
    { icon: 'time-outline', title: '溶栓和取栓时间窗', sub: '先卡发病时间与影像，再谈溶栓取栓' },
    { icon: 'stats-chart-outline', title: 'TIA 不是只看 ABCD2', sub: '低分也不能单靠评分决定当天回家' },
    { icon: 'pulse-outline', title: '脑出血降压', sub: '按血压目标与时机讨论急性期降压要点' },
    { icon: 'images-outline', title: '对接头颅影像', sub: '颅脑影像疑问可跳影像智能体核对' },
  ],
  deptsOpt: [
    { key: 'stroke', label: '卒中中心', hint: '急诊溶栓、病房' },
    { key: 'neuro', label: '神经内科', hint: '病房、门诊' },
  ],
  caps: [
    { key: 'ivt', label: '静脉溶栓' },
    { key: 'evt', label: '取栓' },
    { key: 'ncu', label: '神经 ICU' },
  ],
  subs: [
    { key: 'cvd', label: '脑血管病' },
    { key: 'epilepsy', label: '癫痫' },
    { key: 'movement', label: '帕金森病与运动障碍' },
    { key: 'cognition', label: '认知障碍与痴呆' },
    { key: 'neuroimmune', label: '神经免疫' },
    { key: 'nmd', label: '神经肌肉病' },
    { key: 'headache', label: '头痛与眩晕' },
    { key: 'neurocrit', label: '神经重症与神经感染' },
  ],
  vitals: ['age', 'hr', 'sbp', 'dbp', 'glu', 'gcs'],
  extraVitals: [{ key: 'nihss', label: 'NIHSS', unit: '分' }],
  questions: {
    cvd: ['发病 3 小时 NIHSS 9 分、血压 190/105，溶栓前怎么降压？', '小卒中 NIHSS 2 分，双抗用多久？'],
    epilepsy: ['地西泮 10 mg 后仍抽搐，二线药和剂量怎么选？', '育龄女性新诊断癫痫，丙戊酸能不能用？'],
    movement: ['帕金森病剂末现象明显，加 MAO-B 还是 COMT 抑制剂？', '用甲氧氯普胺后斜颈，怎么处理？'],
    cognition: ['MoCA 21 分，先查哪些可逆病因？', '阿尔茨海默病用多奈哌齐后心率 46，怎么办？'],
    neuroimmune: ['MOG 抗体阳性视神经炎，急性期后还要长期用药吗？', '多发性硬化复发，甲泼尼龙冲击几天？'],
    nmd: ['吉兰-巴雷综合征肺活量降到 18 mL/kg，要不要插管？', '重症肌无力感染后气促，哪些抗生素要避开？'],
    headache: ['突发最剧烈头痛 8 小时，CT 阴性还要腰穿吗？', '急性持续眩晕，HINTS 怎么分中枢和外周？'],
    neurocrit: ['脑脊液白细胞 1200、糖低，经验性抗感染怎么上？', '大面积脑梗 GCS 下降，去骨瓣减压什么时候做？'],
  },
  fallbackQuestions: [
    '发病 3 小时 NIHSS 9 分、血压 190/105，溶栓前怎么降压？',
    '地西泮 10 mg 后仍抽搐，二线药和剂量怎么选？',
    '帕金森病剂末现象明显，加 MAO-B 还是 COMT 抑制剂？',
    'MoCA 21 分，先查哪些可逆病因？',
  ],
  cases: [
    {
      label: '发病 2 小时',
      text: '男 68 岁，右侧无力伴失语 2 小时，NIHSS 8 分，GCS 14，HR 84，BP 168/96，血糖 7.2 mmol/L，CT 未见出血，未用抗凝药。能不能静脉溶栓，要不要查大血管？',
    },
    {
      label: '醒后卒中',
      text: '女 72 岁，昨晚 23:00 入睡时正常，今晨 6:30 醒来左侧无力，NIHSS 12 分，HR 90，房颤，BP 158/92，血糖 8.1 mmol/L，CT 未见出血。还能溶栓或取栓吗，先做哪种影像？',
    },
    {
      label: '脑出血血压',
      text: '男 59 岁，左侧无力 1.5 小时，GCS 13，NIHSS 11 分，HR 88，BP 196/108，血糖 8.4 mmol/L，CT 示右侧基底节出血约 20 mL。血压降到多少、多快，用什么药？',
    },
  ],
  placeholder: '如：右侧无力 2 小时，NIHSS 8，BP 168/96，CT 未见出血。能不能溶栓？',
  equipmentPlaceholder: '如：本院可静脉溶栓，取栓需转运；夜间有 CT 无 MRI',
};
