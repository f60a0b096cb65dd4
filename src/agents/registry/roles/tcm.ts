/*
 * Provides the static entry of the traditional and integrative medicine agent, with its
 * departments, directions and sample questions.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'acupuncture' has the same label, 针灸推拿, in deptsOpt and in subs, yet these are two separate
 * choices: a department and a direction.
 */
export const tcm: RoleSpec = {
  id: 'tcm',
  name: '中医与中西医结合',
  group: '全科与公卫',
  depts: '中医科 · 中西医结合科 · 针灸',
  audience: '中医与中西医结合医生',
  icon: 'leaf-outline',
  tagline: '中医内科、妇科、儿科、针灸、骨伤、康复与中药安全，带着证候和化验问方药与禁忌',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['tcm', '中医科'],
    ['integrative', '中西医结合科'],
    ['acupuncture', '针灸推拿'],
  ],
  subs: [
    ['internal', '中医内科', '慢性心衰气虚血瘀证，中成药怎么和利尿剂合用？'],
    ['gyn_tcm', '中医妇科', '原发性痛经寒凝血瘀证，经前几天开始用药？'],
    ['peds_tcm', '中医儿科', '5 岁反复呼吸道感染、肺脾气虚，怎么调理？'],
    ['acupuncture', '针灸推拿', '服用华法林、INR 2.8，能不能针刺和拔罐？'],
    ['ortho_tcm', '中医骨伤', '桡骨远端骨折手法复位后，夹板固定几天复查一次？'],
    ['rehab_tcm', '中医康复', '周围性面瘫第 3 天，现在能不能上电针？'],
    ['herb', '中药与中成药合理使用', '附子每日 15 g，先煎多久，和哪些药不能同用？'],
  ],
  placeholder: '例如：失眠 3 个月，舌红少苔，ALT 90，含何首乌的方子能用吗？',
};
