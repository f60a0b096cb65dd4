import { GUIDELINE_TOOL, NO_YES, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing, isYes } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

function naloxoneAdvice(v: ToolValues): string {
  if (v.setting !== 'hospital') return '院外/院前：纳洛酮 IM 或鼻喷，每 2–3 min 重复；同时呼叫急救、辅助通气';
  return isYes(v.dependent)
    ? '院内·阿片依赖/慢性使用：【待更新】IV 低剂量起始，每 2–3 min 递增（避免诱发急性戒断），加量上限【待更新】'
    : '院内·非依赖：【待更新】IV 起始，每 2–3 min 重复并递增（上限【待更新】）；气道/缺氧迫在眉睫可立即较大剂量';
}

const opioidOverdose: ClinicalTool = {
  key: 'opioid_overdose',
  name: '阿片类过量逆转（纳洛酮）',
  short: '阿片过量·纳洛酮',
  icon: '💊',
  ...GUIDELINE_TOOL,
  desc: '按场所与是否阿片依赖给出纳洛酮剂量策略，并强调通气支持与复发观察。',
  inputs: [
    select('setting', '场所', [
      ['community', '院外 / 院前'],
      ['hospital', '院内'],
    ]),
    select('dependent', '阿片依赖/慢性使用', [
      ['0', '否或不详'],
      ['1', '是'],
    ]),
  ],
  compute(v) {
    return {
      primary: { label: '处置', value: '纳洛酮 + 通气支持', unit: '' },
      level: 'high',
      lines: [
        line('气道/通气（优先）', '开放气道、球囊面罩通气、给氧；先处理 ABC，纠正缺氧比完全唤醒更重要'),
        line(
          '纳洛酮',
          `${naloxoneAdvice(v)}；目标是恢复足够自主通气与气道保护，而非完全唤醒（过度逆转可致急性戒断、躁动、肺水肿）`,
        ),
        line('无反应', '累计达约【待更新】仍无反应，重新评估是否为非阿片类病因（缺氧性脑病、混合中毒、其他原因）'),
        cautionLine('唤醒后呼吸抑制可复发：须继续监护'),
        line(
          '观察/复发',
          '纳洛酮作用约【待更新】，短于多数阿片类（尤其是美沙酮、缓释制剂、丁丙诺啡等长效药），呼吸抑制可复发；观察至少【待更新】（长效更久）；大量或长效药过量可考虑持续静脉输注，每小时约为初始有效唤醒剂量的 2/3',
        ),
        line('依据', '阿片类过量急救（ACEP / 复苏指南）'),
      ],
      interpret: `阿片类过量（呼吸抑制、针尖样瞳孔、意识下降）先予气道与通气支持并给氧，再用纳洛酮：院外肌注或鼻喷；院内静脉给药，非依赖者逐步递增，依赖者低剂量起始以免急性戒断。目标是恢复足够通气而非完全唤醒；足量后仍无反应应考虑非阿片类病因。纳洛酮作用短于多数阿片类，需观察复发，长效药或大量过量可考虑持续输注。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据阿片类过量急救（ACEP 等）；用于纳洛酮剂量与通气支持方向，${FOR_PHYSICIANS}`,
};

/** This odd text is the code of the answer 存在任一 (any sign). It must not change, because saved forms contain it. */
const HYPERBARIC_INDICATED = '给氧终点、高压氧指征与阈值、羟钴胺用药按现行指南与本院规程执行；本页不列出。';

const coPoisoning: ClinicalTool = {
  key: 'co_poisoning',
  name: '急性一氧化碳中毒处理',
  short: '一氧化碳中毒',
  icon: '💨',
  ...GUIDELINE_TOOL,
  desc: '按是否有高压氧指征与是否妊娠，给出 100% 氧与高压氧的处理方向。',
  inputs: [
    select('severity', '高压氧指征（意识丧失/神经异常/心肌缺血/严重酸中毒）', [
      [HYPERBARIC_INDICATED, '存在任一'],
      ['mild', '无上述、症状轻'],
    ]),
    select('pregnant', '妊娠', NO_YES),
  ],
  compute(v) {
    if (isAnyMissing(v.severity)) return { error: '请选择是否有高压氧指征' };
    const isHyperbaricIndicated = v.severity === HYPERBARIC_INDICATED;
    const needsHyperbaricAssessment = isHyperbaricIndicated || isYes(v.pregnant);
    return {
      primary: {
        label: '处置',
        value: needsHyperbaricAssessment ? '100% 氧；尽早评估高压氧' : '100% 高流量氧 + 监测',
        unit: '',
      },
      level: isHyperbaricIndicated ? 'high' : 'warn',
      lines: [
        line('立即处理（全部）', '脱离暴露；立即给予 100% 高流量氧'),
        line('高压氧指征', '任一项：意识丧失；神经功能缺损或意识改变；COHb >25%；心脏受累；重度代谢性酸中毒'),
        cautionLine('SpO₂ 正常也须继续吸氧'),
        line('监测/评估', '心电图、肌钙蛋白；动脉血 COHb（脉搏血氧仪不能区分 COHb、SpO₂ 不可靠）；评估神经认知'),
        line('妊娠', 'COHb >20% 或胎儿窘迫即有高压氧指征'),
        line('依据', 'Weaver 2009（N Engl J Med）；UHMS 高压氧适应证'),
      ],
      interpret: `脉氧仪不能反映 COHb，需测动脉血 COHb。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `用于处理与转诊方向，${FOR_PHYSICIANS}`,
};

export const POISONING_TREATMENT: readonly ClinicalTool[] = [opioidOverdose, coPoisoning];
