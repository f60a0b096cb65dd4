import { select, yesAdds } from '#/tools/kit/fields';
import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

const heart = pointScore({
  key: 'heart',
  name: 'HEART 评分（胸痛）',
  short: 'HEART',
  icon: '❤️',
  group: '胸痛与冠脉评估',
  desc: '急诊胸痛患者主要心血管不良事件(MACE)风险分层。',
  inputs: [
    select('h', '病史可疑程度', [
      ['0', '0 轻度可疑'],
      ['1', '1 中度可疑'],
      ['2', '2 高度可疑'],
    ]),
    select('e', '心电图', [
      ['0', '0 正常'],
      ['1', '1 非特异性复极异常'],
      ['2', '2 显著 ST 段偏移（压低或抬高）'],
    ]),
    select('a', '年龄', [
      ['0', '0 <45 岁'],
      ['1', '1 45–64 岁'],
      ['2', '2 ≥65 岁'],
    ]),
    select('rf', '危险因素', [
      ['0', '0 无'],
      ['1', '1 有 1–2 个'],
      ['2', '2 ≥3 个或已知动脉粥样硬化'],
    ]),
    select('t', '肌钙蛋白', [
      ['0', '0 正常'],
      ['1', '1 1–3 倍正常上限'],
      ['2', '2 >3 倍正常上限'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'HEART 评分',
  bands: [
    { from: 7, level: 'high', text: '高危（7–10；研究显示 72.7%）' },
    { from: 4, level: 'warn', text: '中危（4–6；研究显示 20.3%）' },
    { from: -Infinity, level: 'ok', text: '低危（0–3；研究显示 6 周 MACE 2.5%）' },
  ],
  lines: (_, { text }) => [line('风险分层', text)],
  interpret: `研究显示 6 周 MACE：0–3 分 2.5%、4–6 分 20.3%、≥7 分 72.7%（Six 2008，PMID 18665203，120 例）。0–3 分处理建议【待更新】；4–6 分中危需观察/进一步检查；7–10 分高危。应结合系列肌钙蛋白与临床动态评估。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '供执业医师参考；不替代系列检测与动态评估。',
});

const timi = pointScore({
  key: 'timi',
  name: 'TIMI 评分（UA/NSTEMI）',
  short: 'TIMI',
  icon: '🫀',
  group: '指南决策',
  guideline: true,
  desc: '不稳定心绞痛/非 ST 抬高心梗的 14 天不良事件风险。',
  inputs: [
    select('age', '年龄 ≥ 65 岁', yesAdds(1)),
    select('rf', '≥3 个冠心病危险因素', yesAdds(1)),
    select('cad', '已知冠脉狭窄 ≥50%', yesAdds(1)),
    select('asa', '近 7 天用过阿司匹林', yesAdds(1)),
    select('angina', '近 24h ≥2 次心绞痛', yesAdds(1)),
    select('st', 'ST 段偏移 ≥0.5mm', yesAdds(1)),
    select('marker', '心肌标志物升高', yesAdds(1)),
  ],
  missing: '请完成全部 7 项',
  primary: 'TIMI 评分',
  bands: [
    { from: 5, level: 'high', text: '高危（5–7）' },
    { from: 3, level: 'warn', text: '中危（3–4）' },
    { from: -Infinity, level: 'ok', text: '低危（0–2）' },
  ],
  lines: (_, { text }) => [line('风险分层', text)],
  interpret: `评分越高，14 天内死亡/心梗/需血运重建的复合风险越高。用于 UA/NSTEMI 危险分层，需结合临床综合判断。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '供执业医师参考；治疗策略依指南与个体情况。',
});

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
  interpret: `Killip 分级越高、急性心梗院内死亡率越高（III/IV 级显著升高）。用于早期危险分层，需结合再灌注治疗与血流动力学支持综合处理。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '供执业医师参考；处理需结合再灌注与支持治疗。',
});

export const ACUTE_CORONARY_SYNDROMES: readonly ClinicalTool[] = [heart, timi, killip];
