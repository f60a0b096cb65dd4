/*
 * Holds the cardiology agent's data, with no logic of its own. specialtyAgent turns it into an
 * AgentDef, and the id also selects the agent's display name and its decision trees, so it must
 * match in all three places. The extra vitals also feed SPECIALTY_PARAM, which looks up labels and
 * units by key.
 */
import type { SpecialtySpec } from '#/core/agents/registry/types';

/**
 * The keys of `questions` must equal the keys of `subs`, because the agent looks questions up by
 * subspecialty key. The four fallback questions are copies of the first question of cad, hf,
 * arrhythmia and htn, so a changed wording has to be changed twice. The a1c entry also exists in
 * endo, and both must keep the same label and unit. The atrial fibrillation case carries what its
 * score needs: age 76 gives 2, and female sex, hypertension and diabetes give 1 each, so
 * CHA₂DS₂-VASc is 5.
 */
export const cardio: SpecialtySpec = {
  id: 'cardio',
  slug: 'xinnei',
  name: '心内',
  depts: '心血管内科 · CCU · 胸痛中心',
  audience: '心内科医生',
  tagline: '冠心病、心衰与心肌病、心律失常、高血压与结构性心脏病，带着数值问分层和路径',
  icon: 'heart-outline',
  mode: 'score',
  feats: [
    { icon: 'calculator-outline', title: '问一句就算分', sub: '带血压与肌钙蛋白等，自动调用本科评分' },
    { icon: 'git-network-outline', title: '再灌注与抗凝路径', sub: '胸痛与房颤抗凝按指南分层给下一步' },
    { icon: 'business-outline', title: '本院能否 PCI', sub: '结合能否及时 PCI 讨论溶栓或转运' },
    { icon: 'newspaper-outline', title: '每日文献', sub: '心内摘要陆续入库，回答尽量附来源' },
  ],
  deptsOpt: [
    { key: 'ccu', label: '心内科 / CCU', hint: '病房、CCU、心内门诊' },
    { key: 'chest', label: '胸痛中心', hint: '急诊胸痛、导管室' },
  ],
  caps: [
    { key: 'pci', label: '24 小时急诊 PCI' },
    { key: 'cabg', label: '急诊搭桥' },
    { key: 'ep', label: '电生理 / 射频' },
  ],
  subs: [
    { key: 'cad', label: '冠心病' },
    { key: 'hf', label: '心力衰竭与心肌病' },
    { key: 'arrhythmia', label: '心律失常' },
    { key: 'htn', label: '高血压' },
    { key: 'structural', label: '瓣膜病与结构性心脏病' },
    { key: 'prev', label: '血脂与心血管预防' },
    { key: 'pvd', label: '肺血管病与心包/心肌炎' },
  ],
  vitals: ['age', 'sex', 'hr', 'sbp', 'dbp', 'rr', 'spo2', 'cr', 'weight'],
  extraVitals: [
    { key: 'a1c', label: 'HbA1c', unit: '%' },
    { key: 'nyha', label: 'NYHA', unit: '级' },
    { key: 'killip', label: 'Killip', unit: '级' },
    { key: 'ef', label: 'LVEF', unit: '%' },
  ],
  questions: {
    cad: ['胸痛 3 小时，第一次肌钙蛋白阴性，什么时候复查？', 'NSTE-ACS 患者 GRACE 152 分，多久内做造影？'],
    hf: ['LVEF 32%、血压 98/60，四联药先上哪一种？', '急性左心衰 SpO₂ 86%、血压 170/100，先用什么药？'],
    arrhythmia: [
      '房颤 CHA₂DS₂-VASc 3 分、eGFR 40，抗凝药和剂量怎么选？',
      '宽 QRS 心动过速 180 次/分、血压 85/50，先电复律吗？',
    ],
    htn: ['血压 210/125 伴视物模糊，第一个小时降多少？', '用了三种降压药仍 158/96，难治性高血压先查什么？'],
    structural: ['重度主动脉瓣狭窄没有症状，什么时候该换瓣？', '感染性心内膜炎赘生物 12 mm，要不要尽早手术？'],
    prev: ['心梗后 LDL-C 2.1 mmol/L，已用他汀，还要加药吗？', '用他汀后 CK 升到正常上限 5 倍，停药还是换药？'],
    pvd: ['心包积液伴血压下降、颈静脉怒张，什么时候穿刺？', '年轻人上感后胸痛、肌钙蛋白升高，心肌炎怎么确诊？'],
  },
  fallbackQuestions: [
    '胸痛 3 小时，第一次肌钙蛋白阴性，什么时候复查？',
    'LVEF 32%、血压 98/60，四联药先上哪一种？',
    '房颤 CHA₂DS₂-VASc 3 分、eGFR 40，抗凝药和剂量怎么选？',
    '血压 210/125 伴视物模糊，第一个小时降多少？',
  ],
  cases: [
    {
      label: '胸痛分层',
      text: '男 58 岁，胸骨后压榨痛 2 小时，HR 96，BP 148/88，SpO₂ 97%，心电图 V4–V6 导联 ST 段压低 1 mm，hs-cTnT 86 ng/L，肌酐 92 µmol/L。危险分层是多少，什么时候造影？',
    },
    {
      label: '房颤抗凝',
      text: '女 76 岁，非瓣膜性房颤，有高血压和糖尿病，无卒中史，HR 88，BP 142/80，体重 56 kg，肌酐 105 µmol/L。CHA₂DS₂-VASc 几分，抗凝药和剂量怎么选？',
    },
    {
      label: '急性心衰',
      text: '男 69 岁，突发气促 3 小时，端坐呼吸，HR 118，BP 168/96，RR 30，SpO₂ 88%，双肺湿啰音，LVEF 35%，肌酐 130 µmol/L。先用什么药，要不要上无创通气？',
    },
  ],
  placeholder: '如：胸痛 2 小时，HR 96，BP 148/88，肌钙蛋白升高，要不要急诊造影？',
  equipmentPlaceholder: '如：本院不能 24 小时 PCI，夜间需转运；房颤常规用利伐沙班',
};
