/*
 * Describes the dermatology role as data, from its labels to department choices and focus areas
 * with sample questions.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'std' is both a department and a focus area, with different labels. The sub key 'infect' means
 * skin infection here and is also the id of the infectious diseases role, so compare keys only
 * within one list.
 */
export const derm: RoleSpec = {
  id: 'derm',
  name: '皮肤科',
  group: '五官与皮肤',
  depts: '皮肤科 · 性病科 · 皮肤外科',
  audience: '皮肤科医生',
  icon: 'hand-left-outline',
  tagline: '银屑病、湿疹荨麻疹、大疱病、重症药疹、感染与肿瘤，带着皮损和用药史问处理',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['derm', '皮肤科'],
    ['std', '性病科'],
    ['dermsurg', '皮肤外科'],
  ],
  subs: [
    ['psoriasis', '银屑病与炎症性皮肤病', '银屑病 PASI 14 分，用生物制剂前要筛查什么？'],
    ['eczema', '湿疹皮炎与荨麻疹', '慢性荨麻疹抗组胺药加到 4 倍仍无效，下一步用什么？'],
    ['bullous', '自身免疫性与大疱性皮肤病', '大疱性类天疱疮，外用强效激素还是口服泼尼松？'],
    ['scar', '药疹与重症皮肤不良反应', '中毒性表皮坏死松解症 SCORTEN 3 分，停药后怎么治？'],
    ['infect', '皮肤感染', '小腿丹毒一年发作 3 次，预防性青霉素怎么用？'],
    ['std', '性传播疾病', '梅毒 RPR 1:32，青霉素过敏怎么治？'],
    ['tumor', '皮肤肿瘤', '黑色素瘤 Breslow 厚度 1.2 mm，切缘要多宽？'],
    ['hair', '毛发、甲与色素性疾病', '斑秃 SALT 60 分，什么时候用 JAK 抑制剂？'],
  ],
  placeholder: '例如：用卡马西平 3 周后红斑起疱，占体表 12%，口腔糜烂，先做什么？',
};
