/*
 * Defines the preventive medicine and public health agent as a constant, with its workplaces in
 * deptsOpt and its fields of work in subs.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'occ' is labelled 职业健康 among the departments but 职业卫生 among the directions. Keep the two lists
 * apart when searching by key.
 */
export const pubhealth: RoleSpec = {
  id: 'pubhealth',
  name: '预防医学与公共卫生',
  group: '全科与公卫',
  depts: '疾控中心 · 公共卫生科 · 院感 · 职业健康',
  audience: '公共卫生医师',
  icon: 'shield-outline',
  tagline: '疫情报告、免疫规划、慢病筛查、职业与环境卫生、营养和妇幼学校，带着数据问处置',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['cdc', '疾控中心'],
    ['ph_dept', '医院公共卫生科'],
    ['occ', '职业健康'],
  ],
  subs: [
    ['outbreak', '传染病防控与疫情报告', '一所幼儿园一周 6 例手足口病，要不要停课和上报？'],
    ['immunization', '免疫规划', '4 岁儿童漏种第 2 剂麻腮风疫苗，怎么补种？'],
    ['chronic_ph', '慢病防控与筛查', '社区糖尿病筛查，用空腹血糖还是 HbA1c？'],
    ['occ', '职业卫生', '噪声作业工人双耳高频听力下降 40 dB，怎么判定？'],
    ['env', '环境卫生', '末梢水余氯 0.02 mg/L，要采取什么措施？'],
    ['nutrition', '营养与食品安全', '聚餐后 4 小时多人呕吐，怎么判断病因和留样？'],
    ['mch', '妇幼与学校卫生', '学校发现 1 例肺结核，密切接触者怎么筛查？'],
    ['policy', '卫生政策与健康促进', '社区控烟干预做了半年，用什么指标评价效果？'],
  ],
  placeholder: '例如：小学 3 天内 12 人呕吐腹泻，同一食堂，现在怎么报告和采样？',
};
