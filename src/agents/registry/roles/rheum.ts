/*
 * Describes the rheumatology and immunology agent as one constant: display texts, two departments
 * and the disease groups it covers.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * Each sample question belongs to the direction in its own tuple, so a reordered list must move
 * whole tuples, not single texts.
 */
export const rheum: RoleSpec = {
  id: 'rheum',
  name: '风湿免疫科',
  group: '内科',
  depts: '风湿免疫科 · 变态反应科',
  audience: '风湿免疫科医生',
  icon: 'body-outline',
  tagline: '类风湿、脊柱关节炎、狼疮、血管炎、痛风与自身炎症，带着抗体和活动度评分问用药',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['rheum', '风湿免疫科'],
    ['allergy', '变态反应科'],
  ],
  subs: [
    ['ra', '类风湿关节炎', '甲氨蝶呤用 3 个月 DAS28 仍 4.8，下一步加什么？'],
    ['spa', '脊柱关节炎', 'HLA-B27 阳性、两种 NSAID 无效，何时用生物制剂？'],
    ['sle', '系统性红斑狼疮', '狼疮肾炎 IV 型，诱导用吗替麦考酚酯还是环磷酰胺？'],
    ['ctd', '其他结缔组织病', '抗 MDA5 阳性皮肌炎伴干咳，间质性肺病怎么早期干预？'],
    ['vasc', '血管炎', '疑似巨细胞动脉炎伴视物模糊，活检前先用激素吗？'],
    ['gout', '痛风与晶体性关节病', '血尿酸 560 µmol/L，痛风发作期能开始降尿酸吗？'],
    ['autoinfl', '自身炎症与 IgG4 相关病', '血清 IgG4 升高伴胰腺肿大，怎么和胰腺癌鉴别？'],
  ],
  placeholder: '例如：SLE，尿蛋白 3.2 g/24 h，C3 低，肌酐 130，激素怎么上？',
};
