/*
 * Describes the medical oncology role as data, with focus areas mostly split by tumour site and
 * one for supportive care, each with a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The sub keys 'lung', 'breast' and 'gi' also occur in the pathology role, with their own labels
 * and questions. They are unique only inside this list, so a new area needs a key not yet used
 * here.
 */
export const onc: RoleSpec = {
  id: 'onc',
  name: '肿瘤内科',
  group: '内科',
  depts: '肿瘤内科 · 日间化疗',
  audience: '肿瘤内科医生',
  icon: 'ribbon-outline',
  tagline: '胸部、乳腺、消化、泌尿、妇科等实体瘤与支持治疗，带着分期、病理和化验问方案',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['onc', '肿瘤内科'],
    ['daycare', '日间化疗'],
    ['palliative', '姑息与安宁疗护'],
  ],
  subs: [
    ['lung', '胸部肿瘤', 'EGFR 19 外显子缺失的晚期肺腺癌，一线靶向药怎么选？'],
    ['breast', '乳腺癌', 'HER2 阳性乳腺癌 T2N1，新辅助用什么方案？'],
    ['gi', '消化系统肿瘤', '晚期结直肠癌 RAS 野生型，左半和右半用药有何不同？'],
    ['gu', '泌尿男性生殖肿瘤', '转移性激素敏感前列腺癌，高瘤负荷怎么联合用药？'],
    ['gyn_onc', '妇科肿瘤', '卵巢癌 BRCA 突变，化疗后 PARP 抑制剂怎么维持？'],
    ['hn_cns', '头颈与中枢神经肿瘤', '局部晚期鼻咽癌，诱导化疗用 GP 还是 TPF？'],
    ['sarcoma', '骨软组织肉瘤与黑色素瘤', '晚期黑色素瘤 BRAF V600E 阳性，先免疫还是先靶向？'],
    ['support', '支持与姑息治疗', '化疗后 ANC 0.4、体温 38.5℃，MASCC 评分怎么用？'],
  ],
  placeholder: '例如：PD-1 抗体 2 周期后腹泻每天 7 次，体温正常，激素怎么用？',
};
