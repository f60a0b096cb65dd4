/*
 * A single card turns the chosen Killip class of a heart attack into a headline, a level and the
 * relative risk of death in hospital.
 */
import { topicCard } from '#/tools/kit/topicCard';
import { WITHHELD_ADVICE } from '#/tools/kit/withheldAdvice';
import type { ClinicalTool } from '#/tools/types';

/**
 * The answer to `c` is compared with the `code` of the topics. Classes III and IV share the level
 * `high`, so the risk word in `rows` is what separates them.
 */
const killip = topicCard({
  key: 'killip',
  name: 'Killip 分级（急性心梗）',
  short: 'Killip',
  icon: '🫀',
  group: '指南决策',
  guideline: true,
  desc: '急性心肌梗死时心功能分级，与院内死亡风险相关。',
  ask: ['c', '心功能分级'],
  missing: '请选择心功能分级',
  primary: 'Killip 分级',
  topics: [
    {
      code: '1',
      label: 'I 级：无心衰体征',
      headline: 'I 级',
      level: 'ok',
      rows: [['院内死亡风险（相对）', '较低']],
    },
    {
      code: '2',
      label: 'II 级：肺底湿啰音/S₃/颈静脉压升高',
      headline: 'II 级',
      level: 'warn',
      rows: [['院内死亡风险（相对）', '中等']],
    },
    {
      code: '3',
      label: 'III 级：急性肺水肿',
      headline: 'III 级',
      level: 'high',
      rows: [['院内死亡风险（相对）', '高']],
    },
    {
      code: '4',
      label: 'IV 级：心源性休克',
      headline: 'IV 级',
      level: 'high',
      rows: [['院内死亡风险（相对）', '很高']],
    },
  ],
  interpret: `Killip 分级越高、急性心梗院内死亡率越高（III/IV 级显著升高）。用于早期危险分层，需结合再灌注治疗与血流动力学支持综合处理。 ${WITHHELD_ADVICE}`,
  note: '供执业医师参考；处理需结合再灌注与支持治疗。',
});

/**
 * The test takes the first element as the Killip card, so a new card belongs after it.
 */
export const INFARCTION_SEVERITY: readonly ClinicalTool[] = [killip];
