/*
 * Rates how far the clinical picture and the MRI support PRES, and joins that verdict to advice
 * for the chosen trigger. The compute method finds the trigger, counts the yes answers and lets
 * SUPPORT turn the count into a text and a level. The trigger's advice then takes one of two
 * routes: a caution if it is urgent, or else an ordinary result line.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * One table feeds both the select options and the lookup in compute. The codes "htn" and
 * "eclampsia" are also compared by value there, so a renamed code must change in both places.
 */
const TRIGGERS = [
  {
    code: 'htn',
    label: '重度高血压/高血压急症',
    advice:
      '控制血压：高血压急症最初 1 小时降 MAP 不超过 25%（勿骤降致缺血），随后平稳达标；优选可滴定的静脉药，如拉贝洛尔、尼卡地平',
  },
  { code: 'eclampsia', label: '子痫/子痫前期', advice: '产科急症：硫酸镁防治抽搐，控制血压，适时终止妊娠' },
  {
    code: 'drug',
    label: '免疫抑制剂/细胞毒药（他克莫司/环孢素/化疗）',
    advice: '停用或减量致病的免疫抑制剂/细胞毒药，必要时换药',
  },
  { code: 'renal', label: '肾衰/自身免疫病等', advice: '纠正容量与电解质，控制血压，治疗原发病或自身免疫病' },
  { code: 'none', label: '暂不明确', advice: '积极查找并去除诱因（血压、药物、肾功能、自身免疫）' },
];

/**
 * The count can only be 0, 1 or 2, so each count has a band of its own.
 */
const SUPPORT: readonly Band[] = [
  { from: 2, level: 'warn', text: '高度提示 PRES' },
  { from: 1, level: 'info', text: '需进一步评估（建议 MRI 证实）' },
  { from: 0, level: 'info', text: '不支持，考虑其他诊断' },
];

const pres: ClinicalTool = {
  key: 'pres',
  name: '可逆性后部脑病综合征（PRES）',
  short: 'PRES',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: 'PRES 的临床-影像识别与处理（控制血压、去除诱因、控制癫痫）。',
  inputs: [
    select('clin', '临床表现', [
      ['yes', '急性头痛/癫痫/视觉障碍/意识改变中 ≥2 项（常伴血压急升）'],
      ['no', '<2 项'],
    ]),
    select('mri', 'MRI', [
      ['yes', '顶枕为主双侧血管源性水肿（T2/FLAIR 高信号）'],
      ['no', '无典型表现/未查'],
    ]),
    select('trigger', '诱因', TRIGGERS),
  ],
  compute(v) {
    const trigger = TRIGGERS.find(({ code }) => code === v.trigger);
    // An empty or unknown trigger code finds no entry, so this check covers it together with the
    // two unanswered selects.
    if (!trigger || isAnyMissing(v.clin, v.mri)) return { error: '请完成三项' };

    // The MRI answer "no" also stands for a scan not done. A typical clinical picture without MRI
    // therefore gives 1, and that band asks for an MRI.
    const points = [v.clin, v.mri].filter(answer => answer === 'yes').length;
    const { level, text } = bandOf(points, SUPPORT);

    // A high blood pressure is urgent only together with a sign of the syndrome. Otherwise it must not be lowered fast.
    const isTriggerUrgent = trigger.code === 'eclampsia' || (trigger.code === 'htn' && points > 0);

    // The trigger line is left out when the advice is urgent, because the same text is then added
    // as a caution below.
    const result: CalcSuccess = {
      primary: { label: 'PRES', value: text, unit: '' },
      level,
      lines: [
        line('支持点', `${points}/2（临床综合征 + 典型 MRI）`),
        line('核心处理', '去除或治疗诱因、控制血压、控制癫痫；多数在数日至数周内可逆'),
        ...lineIf(!isTriggerUrgent, '诱因处理', trigger.advice),
        line('癫痫', '发作期对症抗癫痫治疗，多为自限性，疗程宜短；监测意识与生命体征'),
        line('鉴别/警惕', '与脑缺血、静脉窦血栓、脑炎鉴别；少数可出血或发生不可逆梗死，应复查影像'),
        line('依据', 'PRES 临床综述与高血压急症血压管理原则'),
      ],
      interpret: `PRES 的诊断依据临床表现（急性头痛、癫痫、视觉障碍、意识改变，常伴血压急升）与双侧顶枕叶血管源性水肿。三项处理：去除诱因、控制血压（最初勿骤降）、控制癫痫；多数可逆。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
    // With "htn" and one point the band alone gives "info", but the caution brings the result to
    // "warn". With no points the level stays "info".
    return withCautions(result, { when: isTriggerUrgent, text: trigger.advice });
  },
  note: 'PRES:临床(头痛/癫痫/视觉/意识≥2)+顶枕双侧血管源性水肿;处理:去诱因+控血压(最初勿骤降)+控癫痫,多数可逆,供执业医师参考。',
};

export const POSTERIOR_ENCEPHALOPATHY: readonly ClinicalTool[] = [pres];
