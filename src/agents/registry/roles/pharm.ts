/*
 * Holds the clinical pharmacy agent's entry as one constant object: its departments, its
 * directions and a sample question for each direction.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The key 'tdm' appears in both deptsOpt and subs, so a key is unique only within its own list.
 */
export const pharm: RoleSpec = {
  id: 'pharm',
  name: '临床药学',
  group: '医技与支持',
  depts: '临床药学 · 药剂科 · TDM',
  audience: '临床药师',
  icon: 'flask-outline',
  tagline: '肝肾剂量、特殊人群、相互作用、TDM、抗菌与抗栓、不良反应，带着化验和体重问剂量',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['clinpharm', '临床药学'],
    ['pharmacy', '药剂科'],
    ['tdm', 'TDM 实验室'],
  ],
  subs: [
    ['renal', '肝肾功能剂量调整', 'CrCl 28 mL/min，左氧氟沙星怎么调剂量？'],
    ['special', '特殊人群用药', '妊娠 10 周尿路感染，哪些抗生素可以用？'],
    ['ddi', '药物相互作用', '他克莫司加用伏立康唑，剂量先减多少？'],
    ['tdm', '治疗药物监测与药物基因组学', '万古霉素 AUC 720，下一剂怎么调？'],
    ['antimicrobial', '抗菌药物管理', '哌拉西林他唑巴坦延长输注，一次输几小时？'],
    ['anticoag', '抗栓抗凝管理', '华法林 INR 9.2 但没有出血，维生素 K 给多少？'],
    ['adr', '药物不良反应与药物警戒', '用别嘌醇 3 周后发热皮疹、ALT 升高，怎么评价关联性？'],
  ],
  placeholder: '例如：72 岁，58 kg，肌酐 168，美罗培南治重症肺炎，剂量怎么调？',
};
