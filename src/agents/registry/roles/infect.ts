/*
 * Describes the infectious diseases role as data, with department pairs and focus areas from
 * unexplained fever to infection control, each with a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'resp', the id of the respiratory decision trees. The department 'hiv' covers HIV and
 * hepatitis clinics together, whereas in subs 'hiv' and 'hepatitis' are separate entries.
 */
export const infect: RoleSpec = {
  id: 'infect',
  name: '感染科',
  group: '内科',
  depts: '感染性疾病科 · 抗菌药物管理',
  audience: '感染科医生',
  icon: 'bug-outline',
  tagline: '发热待查、细菌真菌、结核、HIV、肝炎与院感防控，带着培养、药敏和指标问方案',
  host: 'resp',
  bedside: false,
  deptsOpt: [
    ['infect', '感染性疾病科'],
    ['ams', '抗菌药物管理'],
    ['hiv', 'HIV / 肝炎门诊'],
  ],
  subs: [
    ['fuo', '发热待查', '发热 3 周查因未明，下一步做 PET/CT 还是活检？'],
    ['bact', '细菌感染', '金葡菌血流感染，疗程多长，要不要做食管超声？'],
    ['abx', '耐药与抗菌药物', '肺炎克雷伯产 KPC 酶，头孢他啶阿维巴坦怎么用？'],
    ['fungal', '真菌感染', '念珠菌血症用棘白菌素，几天后可以降阶梯？'],
    ['tb', '结核与非结核分枝杆菌', '利福平耐药结核，短程全口服方案适合哪些人？'],
    ['hiv', '艾滋病与性传播感染', 'HIV 合并隐球菌脑膜炎、CD4 80，何时开始 ART？'],
    ['hepatitis', '病毒性肝炎', 'HBsAg 阳性要做化疗，什么时候开始预防性抗病毒？'],
    ['ipc', '医院感染防控', '多重耐药菌定植患者转科，接触隔离怎么做？'],
    ['emerging', '新发突发、热带与寄生虫病', '疫区回国后发热 3 天，疟疾涂片阴性还要复查吗？'],
  ],
  placeholder: '例如：血培养 MRSA，体温 39℃，肌酐 150，万古霉素怎么给和监测？',
};
