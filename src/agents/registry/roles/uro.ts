/*
 * Describes the urology agent as a typed constant whose directions each carry a sample question
 * with concrete findings.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'andro' is both a department (男科) and a direction (男科与性医学), and 'uro' is both the agent's id and
 * a department key.
 */
export const uro: RoleSpec = {
  id: 'uro',
  name: '泌尿外科',
  group: '外科',
  depts: '泌尿外科 · 男科',
  audience: '泌尿外科医生',
  icon: 'male-female-outline',
  tagline: '结石、前列腺、膀胱与肾肿瘤、排尿障碍、感染与男科，带着 PSA 和影像问处理',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['uro', '泌尿外科'],
    ['andro', '男科'],
  ],
  subs: [
    ['stone', '泌尿系结石', '输尿管下段结石 6 mm，药物排石等多久？'],
    ['pca', '前列腺癌', 'PSA 6.8、PI-RADS 4 分，要不要靶向穿刺？'],
    ['bladder', '膀胱癌与上尿路尿路上皮癌', 'T1 高级别膀胱癌，二次电切和卡介苗怎么安排？'],
    ['kidney', '肾癌与肾肿瘤', '肾肿瘤 3.5 cm，部分切除还是主动监测？'],
    ['bph', '前列腺增生与排尿功能障碍', 'IPSS 22 分、残余尿 180 mL，联合用药还是手术？'],
    ['infection', '泌尿系感染', '留置导尿有菌尿但没有症状，需要用抗生素吗？'],
    ['andro', '男科与性医学', '阴囊突发剧痛 4 小时，怀疑扭转要不要直接探查？'],
    ['peds_uro', '小儿泌尿与泌尿修复', '10 月龄隐睾仍未下降，什么时候做固定术？'],
  ],
  placeholder: '例如：右输尿管结石 7 mm，体温 39℃，肌酐 160，先碎石还是先引流？',
};
