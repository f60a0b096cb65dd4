/*
 * Describes the gastroenterology role as data, with department choices and focus areas that each
 * bring one sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * Endoscopy has two keys, 'endoscopy' as a department and 'endo' as a focus area. 'gi' is this
 * role's id and a department key, and also names focus areas in the surgery, oncology and
 * pathology roles.
 */
export const gi: RoleSpec = {
  id: 'gi',
  name: '消化内科',
  group: '内科',
  depts: '消化内科 · 内镜中心 · 肝病科',
  audience: '消化内科医生',
  icon: 'nutrition-outline',
  tagline: '食管胃与幽门螺杆菌、IBD、肝病、胰胆、出血、内镜与早癌，带着检验值问分层和下一步',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['gi', '消化内科'],
    ['endoscopy', '内镜中心'],
    ['hepato', '肝病科'],
  ],
  subs: [
    ['hp', '食管胃疾病与幽门螺杆菌', 'Hp 根除失败后的补救方案怎么选？'],
    ['ibd', '炎症性肠病', 'UC 患者 Truelove-Witts 重度，激素无效几天考虑挽救治疗？'],
    ['fgid', '胃肠动力与功能性疾病', 'IBS-D 的分层治疗和报警症状'],
    ['liver', '肝病', '肝硬化腹水 SAAG 高、总蛋白低，下一步要排查什么？'],
    ['pancreas', '胰腺与胆道疾病', '急性胰腺炎 BISAP 3 分，补液和营养怎么安排？'],
    ['bleed', '消化道出血', '上消化道出血 GBS 0–1 分可以门诊处理吗？内镜时机怎么定？'],
    ['endo', '消化内镜', '服用 DAPT 的患者做 EMR 前抗血小板怎么停？'],
    ['gi_onc', '消化道肿瘤与早癌', '胃 ESD 术后非治愈性切除，追加手术还是随访？'],
  ],
  placeholder: '例如：肝硬化，呕血 2 次，HR 110，Hb 76，INR 1.8，内镜前怎么准备？',
};
