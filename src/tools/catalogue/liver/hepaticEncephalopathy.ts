/*
 * Builds a reference card that turns one chosen grade of hepatic encephalopathy into a headline, a
 * warning level and treatment rows. Nothing is calculated: topicCard receives one topic per grade,
 * and encephalopathyGrade supplies the part that the topics have in common.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * Only the first row depends on the grade; the rest is the same for all five, so an edit to the
 * shared rows changes every grade. The result is spread into a topic beside its code and label, so
 * its property names have to match what topicCard expects.
 */
function encephalopathyGrade(headline: string, level: ResultLevel, care: string) {
  return {
    headline,
    level,
    rows: [
      ['分级处理', care],
      [
        '诱因排查',
        '首先查找并纠正诱因：感染（含自发性细菌性腹膜炎）、消化道出血、电解质紊乱（低钾、低钠、碱中毒）、便秘、脱水或过度利尿、TIPS、镇静药、高蛋白负荷、肾功能恶化',
      ],
      [
        '一线治疗',
        '乳果糖【待更新】口服，每 1–2h 一次直至排便，其后调整至每日 2–3 次软便；不能口服者以乳果糖加水（比例【待更新】）保留灌肠',
      ],
      ['二线/联合', '利福昔明口服，每日 2 次（减少复发，通常与乳果糖合用）；难治或反复发作者考虑营养支持、补锌、LOLA'],
      [
        '营养',
        '不常规限制蛋白；蛋白与热量摄入目标【待更新】，热量 35 kcal/kg/d，少量多餐并睡前加餐；酌情选用植物蛋白或支链氨基酸',
      ],
      ['依据', 'AASLD/EASL 肝性脑病实践指南（West-Haven 标准）'],
    ],
  } as const;
}

/**
 * Shared by grades 0 and I, which both have level "info", so the wording must suit both.
 */
const COVERT_CARE = '0–I 级：门诊/普通病房，纠正诱因、教育与随访（隐匿型 MHE 影响驾驶/生活质量，可治疗）';
const INTENSIVE_CARE = 'III–IV 级：气道保护（IV 级常需插管）、ICU 监护、积极降氨与诱因纠正、排查脑水肿/其他病因';

/**
 * The answer is stored under "g" and holds a topic's code, so "3" leads to the grade III card.
 */
const westHaven = topicCard({
  key: 'west_haven',
  name: '肝性脑病分级（West-Haven）',
  short: 'West-Haven 肝性脑病',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: 'West-Haven 标准对肝性脑病(HE)分级 0–IV，指导诱因处理与治疗强度。',
  ask: ['g', '临床表现（取最重一项）'],
  missing: '请选择临床表现',
  primary: 'West-Haven',
  topics: [
    {
      code: '0',
      label: '0 级/隐匿型：无临床可见异常，仅心理测验/神经生理异常',
      ...encephalopathyGrade('0 级（隐匿型 MHE）', 'info', COVERT_CARE),
    },
    {
      code: '1',
      label: 'I 级：轻微意识改变、欣快/焦虑、注意力缩短、加减计算力下降、睡眠节律倒错',
      ...encephalopathyGrade('I 级', 'info', COVERT_CARE),
    },
    {
      code: '2',
      label: 'II 级：嗜睡/淡漠、时间定向障碍、明显人格改变、行为不当、扑翼样震颤',
      ...encephalopathyGrade('II 级', 'warn', 'II 级：住院、强化治疗、密切观察进展'),
    },
    {
      code: '3',
      label: 'III 级：嗜睡至半昏迷但可唤醒、明显意识模糊、严重定向障碍、怪异行为',
      ...encephalopathyGrade('III 级', 'high', INTENSIVE_CARE),
    },
    {
      code: '4',
      label: 'IV 级：昏迷（对言语及疼痛刺激均无反应）',
      ...encephalopathyGrade('IV 级（昏迷）', 'high', INTENSIVE_CARE),
    },
  ],
  interpret: `0–I 级为隐匿至轻度，II 级有定向障碍与扑翼样震颤，III 级半昏迷，IV 级昏迷。治疗以纠正诱因 + 乳果糖 ± 利福昔明为主；III–IV 级需气道保护与 ICU 监护；不再常规限制蛋白。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
  note: '依据 AASLD/EASL；West-Haven 0–IV,纠诱因+乳果糖±利福昔明,III–IV保护气道ICU,不再常规限蛋白,供执业医师参考。',
});

export const HEPATIC_ENCEPHALOPATHY: readonly ClinicalTool[] = [westHaven];
