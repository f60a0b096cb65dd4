/*
 * Describes the general surgery role as data, with four departments and focus areas that each pair
 * a label with a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The two lists do not map one to one: the department 'breast_thyroid' corresponds to the separate
 * subs 'breast' and 'thyroid', while 'hpb' is a key in both.
 */
export const gensurg: RoleSpec = {
  id: 'gensurg',
  name: '普通外科',
  group: '外科',
  depts: '普外科 · 胃肠 · 肝胆 · 甲乳 · 疝',
  audience: '普外科医生',
  icon: 'cut-outline',
  tagline: '胃肠、肝胆胰、甲乳、疝、急腹症与围术期，带着查体、化验和影像问手术时机',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['gensurg', '普通外科'],
    ['gi_surg', '胃肠外科'],
    ['hpb', '肝胆胰外科'],
    ['breast_thyroid', '甲乳外科'],
  ],
  subs: [
    ['gi', '胃肠外科', '左半结肠癌梗阻 2 天，先放支架还是急诊切除？'],
    ['hpb', '肝胆胰外科', '急性胆囊炎 TG18 中度，早期手术还是先引流？'],
    ['thyroid', '甲状腺与颈部外科', '甲状腺全切后手足麻，血钙 1.8 mmol/L，怎么补钙？'],
    ['breast', '乳腺外科', '前哨淋巴结 1 枚阳性、保乳加放疗，还要清扫腋窝吗？'],
    ['hernia', '疝与腹壁外科', '嵌顿疝 6 小时，能不能手法复位？'],
    ['acute', '急腹症与外科感染', '疑似阑尾炎 Alvarado 6 分，先做超声还是 CT？'],
    ['periop', '围术期管理与 ERAS', 'ERAS 下做结直肠手术，术前几小时可以喝清流质？'],
  ],
  placeholder: '例如：右下腹痛 18 小时，38.1℃，WBC 14，Alvarado 8 分，要手术吗？',
};
