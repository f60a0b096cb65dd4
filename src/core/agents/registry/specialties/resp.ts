/*
 * Provides the respiratory agent's data, which specialtyAgent passes on to the question box, the
 * profile choices and the example cases. Its "score" mode asks for values along with the history,
 * which suits the blood gas and ventilation keys in its vitals.
 */
import type { SpecialtySpec } from '#/core/agents/registry/types';

/**
 * The key pvd also occurs in cardio with another meaning, which causes no clash because each agent
 * has its own question map. Keys in extraVitals are different: SPECIALTY_PARAM merges them across
 * agents, so fev1 must not be reused elsewhere with another unit. The pneumonia case is built to
 * be scored: age 74, respiratory rate 32 and urea 9.2 mmol/L give 1 point each, while clear
 * consciousness and 112/66 give none, so CURB-65 is 3.
 */
export const resp: SpecialtySpec = {
  id: 'resp',
  slug: 'huxi',
  name: '呼吸',
  depts: '呼吸内科 · 呼吸 ICU',
  audience: '呼吸科医生',
  tagline: '慢阻肺、哮喘、呼吸道感染、肺栓塞、间质病与肺结节，带着血气和影像问分层',
  icon: 'cloud-outline',
  mode: 'score',
  feats: [
    { icon: 'medkit-outline', title: '肺炎去向', sub: '结合 CURB-65 与重症标准讨论去向' },
    { icon: 'git-network-outline', title: '肺栓塞诊断路径', sub: '先概率分层，再接 D-二聚体或 CTPA' },
    { icon: 'fitness-outline', title: '无创通气指征', sub: '按血气与呼吸状况讨论是否无创通气' },
    { icon: 'images-outline', title: '对接影像知识', sub: '胸片或 CT 疑问可跳影像智能体核对' },
  ],
  deptsOpt: [
    { key: 'resp', label: '呼吸内科', hint: '病房、门诊、呼吸重症' },
    { key: 'ricu', label: '呼吸 ICU', hint: '无创、有创通气' },
  ],
  caps: [
    { key: 'ctpa', label: '急诊 CTPA' },
    { key: 'niv', label: '无创通气' },
    { key: 'bronch', label: '床旁支气管镜' },
  ],
  subs: [
    { key: 'copd', label: '慢阻肺' },
    { key: 'asthma', label: '哮喘' },
    { key: 'infection', label: '呼吸道感染' },
    { key: 'pvd', label: '肺栓塞与肺血管病' },
    { key: 'ild', label: '间质性肺疾病' },
    { key: 'tumor', label: '肺结节与肺癌' },
    { key: 'sleep', label: '睡眠呼吸障碍' },
    { key: 'rcc', label: '呼吸危重症与机械通气' },
  ],
  vitals: ['age', 'sex', 'hr', 'sbp', 'dbp', 'rr', 'spo2', 'temp', 'ph', 'pao2', 'paco2', 'fio2', 'urea'],
  extraVitals: [{ key: 'fev1', label: 'FEV1', unit: '%' }],
  questions: {
    copd: ['慢阻肺急性加重，pH 7.30、PaCO₂ 62，要不要上无创？', '慢阻肺血嗜酸性粒细胞 350/µL，吸入药怎么升级？'],
    asthma: ['哮喘急性发作说话断续、SpO₂ 90%，第一个小时怎么用药？', '每周用沙丁胺醇 4 次，控制药怎么加？'],
    infection: ['肺炎 CURB-65 2 分，住院还是门诊，抗生素怎么选？', '重症肺炎怎么评估 MRSA 和铜绿假单胞菌风险？'],
    pvd: ['疑似肺栓塞 Wells 5 分，还要先查 D-二聚体吗？', '肺栓塞血压正常但右室扩大、肌钙蛋白高，要溶栓吗？'],
    ild: ['高分辨 CT 呈典型 UIP，还需要肺活检吗？', '间质性肺病急性加重，激素怎么用？'],
    tumor: ['实性肺结节 7 mm、有吸烟史，多久复查 CT？', '8 mm 纯磨玻璃结节随访 1 年没变化，还要查多久？'],
    sleep: ['STOP-Bang 5 分，做便携监测还是整夜多导睡眠？', '肥胖伴白天 PaCO₂ 52，用 CPAP 还是双水平？'],
    rcc: ['ARDS 氧合指数 110，俯卧位什么时候开始、做多久？', '平台压 33 cmH₂O，潮气量和 PEEP 怎么调？'],
  },
  fallbackQuestions: [
    '慢阻肺急性加重，pH 7.30、PaCO₂ 62，要不要上无创？',
    '哮喘急性发作说话断续、SpO₂ 90%，第一个小时怎么用药？',
    '肺炎 CURB-65 2 分，住院还是门诊，抗生素怎么选？',
    '疑似肺栓塞 Wells 5 分，还要先查 D-二聚体吗？',
  ],
  cases: [
    {
      label: '肺炎去向',
      text: '女 74 岁，发热咳嗽 4 天，意识清楚，T 38.8℃，HR 104，BP 112/66，RR 32，SpO₂ 91%，尿素 9.2 mmol/L，胸片右下肺实变。CURB-65 几分，门诊、病房还是 ICU？',
    },
    {
      label: '疑似肺栓塞',
      text: '男 62 岁，膝关节置换术后 10 天，突发胸痛气促 2 小时，HR 112，BP 118/72，RR 24，SpO₂ 92%，左小腿肿胀，肌酐 82 µmol/L。Wells 几分，查 D-二聚体还是直接 CTPA？',
    },
    {
      label: '慢阻肺酸中毒',
      text: '男 70 岁，慢阻肺急性加重 2 天，HR 108，BP 146/82，RR 28，FiO₂ 28%，pH 7.28，PaCO₂ 68 mmHg，PaO₂ 58 mmHg。现在上无创通气吗，参数怎么起？',
    },
  ],
  placeholder: '如：社区获得性肺炎，74 岁，RR 32，尿素 9.2，门诊还是住院？',
  equipmentPlaceholder: '如：夜间不能做 CTPA；无创通气在普通病房可用',
};
