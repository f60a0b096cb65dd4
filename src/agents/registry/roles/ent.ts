/*
 * Describes the ear, nose and throat role as data, with department pairs and focus area triples.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'airway' is labelled 咽喉与嗓音 here but 气道管理 in the anaesthesia role, so a lookup by sub key alone
 * would mix the two.
 */
export const ent: RoleSpec = {
  id: 'ent',
  name: '耳鼻咽喉科',
  group: '五官与皮肤',
  depts: '耳鼻咽喉头颈外科',
  audience: '耳鼻咽喉头颈外科医生',
  icon: 'ear-outline',
  tagline: '耳聋眩晕、鼻科、咽喉嗓音、睡眠呼吸、头颈肿瘤与小儿，带着听力和内镜所见问处理',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['ent', '耳鼻咽喉科'],
    ['hn', '头颈外科'],
  ],
  subs: [
    ['otology', '耳科与耳神经', '突发性聋 5 天，口服激素还是鼓室注射？'],
    ['rhino', '鼻科', '鼻出血填塞后仍渗血、INR 3.8，下一步怎么处理？'],
    ['airway', '咽喉与嗓音', '急性会厌炎伴喉鸣，什么时候要插管或气切？'],
    ['osa', '睡眠呼吸障碍', 'AHI 35 次/小时，CPAP 不耐受还有哪些选择？'],
    ['hn_tumor', '头颈外科', '喉癌 T3N0，保喉放化疗还是全喉切除？'],
    ['peds_ent', '小儿耳鼻咽喉', '儿童腺样体肥大打鼾，AHI 多少考虑手术？'],
  ],
  placeholder: '例如：左耳突聋 2 天，纯音听阈 70 dB，有糖尿病，激素怎么用？',
};
