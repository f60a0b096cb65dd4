/*
 * Describes the haematology role as data: texts, department pairs and focus area triples with a
 * sample question in third place.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The label 血栓与止血 appears under two keys, 'thrombo' as a department and 'coag' as a focus area,
 * while 'bmt' is one key with two labels. Match by key and list, not by label.
 */
export const heme: RoleSpec = {
  id: 'heme',
  name: '血液科',
  group: '内科',
  depts: '血液内科 · 造血干细胞移植',
  audience: '血液科医生',
  icon: 'color-fill-outline',
  tagline: '贫血、血栓止血、白血病、淋巴瘤、骨髓瘤与移植，带着血常规和凝血结果问判断',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['heme', '血液内科'],
    ['bmt', '造血干细胞移植'],
    ['thrombo', '血栓与止血'],
  ],
  subs: [
    ['anemia', '贫血与红细胞疾病', 'MCV 72、铁蛋白 8 µg/L，口服还是静脉补铁？'],
    ['coag', '血栓与止血', '肝素用了 6 天血小板降一半，4T 评分怎么算？'],
    ['leuk', '白血病', '疑似 APL、PT 延长，等基因结果前先用维甲酸吗？'],
    ['lymph', '淋巴瘤', '弥漫大 B 细胞淋巴瘤 IPI 3 分，一线方案怎么选？'],
    ['mm', '浆细胞疾病', '血钙 3.1、肌酐 260，疑似骨髓瘤先做哪些检查？'],
    ['mds', 'MDS 与骨髓增殖性肿瘤', 'MDS 按 IPSS-R 属高危，去甲基化药物还是直接移植？'],
    ['bmt', '造血干细胞移植与细胞治疗', '异基因移植后 20 天皮疹伴腹泻，急性 GVHD 怎么分度？'],
  ],
  placeholder: '例如：化疗后第 9 天，体温 38.9℃，ANC 0.3，血压 96/58，先上什么药？',
};
