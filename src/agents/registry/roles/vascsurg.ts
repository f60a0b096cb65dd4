/*
 * Holds the vascular surgery agent's names, departments, directions and example texts in one
 * static object.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'vascsurg' serves as the agent's id and as its first department key. The direction keys are
 * separate from both department keys.
 */
export const vascsurg: RoleSpec = {
  id: 'vascsurg',
  name: '血管外科',
  group: '外科',
  depts: '血管外科 · 介入',
  audience: '血管外科医生',
  icon: 'git-branch-outline',
  tagline: '主动脉、外周动脉、颈动脉、静脉血栓、静脉曲张与透析通路，带着管径和影像问干预',
  host: 'cardio',
  bedside: false,
  deptsOpt: [
    ['vascsurg', '血管外科'],
    ['intervention', '血管介入'],
  ],
  subs: [
    ['aorta', '主动脉疾病', '腹主动脉瘤 5.2 cm，随访间隔多久，何时手术？'],
    ['pad', '外周动脉疾病', '静息痛、ABI 0.35，WIfI 分期怎么指导血运重建？'],
    ['carotid', '颈动脉与弓上血管', '症状性颈动脉狭窄 70%，内膜切除还是支架，几天内做？'],
    ['vte', '静脉血栓栓塞', '髂股静脉血栓 5 天，要不要导管溶栓？'],
    ['venous', '慢性静脉疾病', '静脉曲张 CEAP C4，射频消融还是硬化剂？'],
    ['access', '血液透析通路', '内瘘流量降到 400 mL/min，要不要球囊扩张？'],
    ['visceral', '内脏/肾动脉与血管畸形', '肠系膜上动脉栓塞腹痛 6 小时，取栓还是先探查？'],
  ],
  placeholder: '例如：左下肢突发冰冷 5 小时，无脉，感觉减退，Rutherford 几级，先做什么？',
};
