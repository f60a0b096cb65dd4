import type { RoleSpec } from '../types';

export const infect: RoleSpec = {
  id: 'infect',
  name: '感染科',
  group: '内科',
  depts: '感染性疾病科 · 抗菌药物管理',
  audience: '感染科医生',
  icon: 'bug-outline',
  tagline: '',
  host: 'resp',
  bedside: false,
  deptsOpt: [
    ['infect', '感染性疾病科'],
    ['ams', '抗菌药物管理'],
    ['hiv', 'HIV / 肝炎门诊'],
  ],
  subs: [
    ['fuo', '发热待查', ''],
    ['bact', '细菌感染', ''],
    ['abx', '耐药与抗菌药物', ''],
    ['fungal', '真菌感染', ''],
    ['tb', '结核与非结核分枝杆菌', ''],
    ['hiv', '艾滋病与性传播感染', ''],
    ['hepatitis', '病毒性肝炎', ''],
    ['ipc', '医院感染防控', ''],
    ['emerging', '新发突发、热带与寄生虫病', ''],
  ],
  placeholder: '',
};
