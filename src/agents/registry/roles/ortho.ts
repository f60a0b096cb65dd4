/*
 * Describes the orthopaedics role as data, with department choices and a longer list of focus
 * areas, each with a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The four department keys return in subs with the same labels, and subs adds hand and foot,
 * tumour, osteoporosis and paediatric areas. The labels are typed twice, so renaming one has to be
 * done in both lists.
 */
export const ortho: RoleSpec = {
  id: 'ortho',
  name: '骨科',
  group: '外科',
  depts: '骨科 · 创伤 · 脊柱 · 关节 · 运动医学',
  audience: '骨科医生',
  icon: 'fitness-outline',
  tagline: '创伤、脊柱、关节、运动损伤、手足、骨肿瘤与骨松，带着影像分型和查体问处理',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['trauma', '创伤骨科'],
    ['spine', '脊柱外科'],
    ['joint', '关节外科'],
    ['sports', '运动医学'],
  ],
  subs: [
    ['trauma', '创伤骨科', '开放性胫骨骨折 Gustilo IIIA，抗生素怎么用、用多久？'],
    ['spine', '脊柱外科', '腰椎间盘突出伴尿潴留，多少小时内要减压？'],
    ['joint', '关节外科', '人工膝关节术后 3 周渗液、CRP 高，怎么判断感染？'],
    ['sports', '运动医学', '前交叉韧带断裂合并半月板损伤，多久后重建合适？'],
    ['hand', '手外科与足踝外科', '断指热缺血 6 小时，还有再植机会吗？'],
    ['tumor', '骨肿瘤', '股骨转移瘤 Mirels 9 分，要不要预防性内固定？'],
    ['osteo', '骨质疏松与代谢性骨病', '髋部脆性骨折后，唑来膦酸什么时候开始用？'],
    ['peds_ortho', '小儿骨科', '儿童肱骨髁上骨折 Gartland III 型、手发凉，先做什么？'],
  ],
  placeholder: '例如：79 岁，跌倒后髋痛，Garden III 型，在用利伐沙班，多久内手术？',
};
