/*
 * Defines three point scores for acute abdominal conditions as data: appendicitis, upper
 * gastrointestinal bleeding and pancreatitis. Each lists its questions, whose option values are
 * the points as strings, and the bands that turn the total into a level. pointScore makes a tool
 * of each definition, and the lines callback words the result from the total or from the band
 * reached.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The value is what counts towards the total and the label only shows it, so the "+1" has to be
 * changed together with the value.
 */
const PRESENT = [
  ['0', '无'],
  ['1', '有 +1'],
] as const;

const NO_YES = [
  ['0', '否'],
  ['1', '是 +1'],
] as const;

/**
 * Six items give 1 point and two give 2, hence the maximum of 10. The bands run from the highest
 * threshold down, each including its own: 7 is high, 5 and 6 warn, and 4 falls to the last band,
 * whose -Infinity takes whatever is left.
 */
const alvarado = pointScore({
  key: 'alvarado',
  name: 'Alvarado 评分（阑尾炎）',
  short: 'Alvarado',
  icon: '🩹',
  group: '急重症评分',
  desc: '急性阑尾炎临床可能性评分（MANTRELS，总分 0–10）。',
  inputs: [
    select('mig', '转移性右下腹痛', PRESENT),
    select('ano', '厌食', PRESENT),
    select('nau', '恶心/呕吐', PRESENT),
    select('rlq', '右下腹压痛', [
      ['0', '无'],
      ['2', '有 +2'],
    ]),
    select('reb', '反跳痛', PRESENT),
    select('fev', '体温 ≥37.3℃', PRESENT),
    select('leu', '白细胞 >10×10⁹/L', [
      ['0', '否'],
      ['2', '是 +2'],
    ]),
    select('shift', '中性粒细胞左移 >75%', NO_YES),
  ],
  missing: '请完成全部 8 项',
  primary: 'Alvarado 评分',
  bands: [
    { from: 7, level: 'high', likelihood: '很可能（7–10）' },
    { from: 5, level: 'warn', likelihood: '可疑（5–6），建议观察/影像' },
    { from: -Infinity, level: 'ok', likelihood: '可能性低（≤4）' },
  ],
  // The wording travels with the band, so the text and the level can't disagree about a threshold.
  lines: (_, { likelihood }) => [line('判读', likelihood)],
  interpret:
    '≤4 阑尾炎可能性低；5–6 可疑，建议观察或影像（超声/CT）；7–10 可能性高、考虑外科评估。评分为辅助，需结合查体动态变化与影像，育龄女性注意鉴别妇科急症。',
  note: '供执业医师参考；需结合影像与动态查体。',
});

/**
 * The highest answers add up to 2 + 2 + 3 = 7. Comorbidity has no option for 1 point, so its
 * values go from 0 to 2 and 3.
 */
const rockall = pointScore({
  key: 'rockall',
  name: 'Rockall 评分（术前/临床）',
  short: 'Rockall',
  icon: '🩸',
  group: '指南决策',
  guideline: true,
  desc: '上消化道出血再出血与死亡风险（内镜前临床部分，0–7）。',
  inputs: [
    select('age', '年龄', [
      ['0', '0 <60 岁'],
      ['1', '1 60–79 岁'],
      ['2', '2 ≥80 岁'],
    ]),
    select('shock', '休克', [
      ['0', '0 无(SBP≥100,HR<100)'],
      ['1', '1 心动过速(SBP≥100,HR≥100)'],
      ['2', '2 低血压(SBP<100)'],
    ]),
    select('comorbid', '合并症', [
      ['0', '0 无重大合并症'],
      ['2', '2 心衰/缺血性心脏病等'],
      ['3', '3 肾衰/肝衰/转移癌'],
    ]),
  ],
  missing: '请完成全部 3 项',
  primary: '术前 Rockall 评分',
  bands: [
    { from: 5, level: 'high' },
    { from: 3, level: 'warn' },
    { from: -Infinity, level: 'ok' },
  ],
  // The text depends on the score and not on the band, because 0 is worded differently from 1 and
  // 2, which share its level.
  lines: score => [line('提示', score === 0 ? '0 分：低危' : '分越高再出血/死亡风险越高')],
  interpret:
    '此为内镜前（临床）Rockall，范围 0–7；完整 Rockall 还需加内镜诊断与出血征象（满分 11）。低分预后好，可辅助分流；高分需积极处理与监护。',
  note: '供执业医师参考；完整评分需内镜结果。',
});

/**
 * Eight items of 1 point each and a single cut: 2 is still ok, 3 is already high, with no warning
 * level between.
 */
const imrie = pointScore({
  key: 'imrie',
  name: 'Glasgow-Imrie 评分（胰腺炎）',
  short: 'Imrie',
  icon: '🔬',
  group: '急重症评分',
  desc: '急性胰腺炎 48h 严重度评分（PANCREAS，8 项，≥3 为重症）。',
  inputs: [
    select('po2', 'PaO₂ < 60 mmHg(8kPa)', NO_YES),
    select('age', '年龄 > 55 岁', NO_YES),
    select('wbc', '白细胞 > 15×10⁹/L', NO_YES),
    select('ca', '血钙 < 2 mmol/L', NO_YES),
    select('urea', '尿素 > 16 mmol/L', NO_YES),
    select('ldh', 'LDH > 600 U/L', NO_YES),
    select('alb', '白蛋白 < 32 g/L', NO_YES),
    select('glu', '血糖 > 10 mmol/L', NO_YES),
  ],
  missing: '请完成全部 8 项',
  primary: 'Glasgow-Imrie 评分',
  bands: [
    { from: 3, level: 'high', hint: '≥3：重症急性胰腺炎，加强监护' },
    { from: -Infinity, level: 'ok', hint: '0–2：相对较轻' },
  ],
  lines: (_, { hint }) => [line('提示', hint)],
  interpret:
    'PANCREAS 记忆法 8 项，发病 48h 内评估。≥3 项阳性提示重症急性胰腺炎、并发症与死亡风险升高。需结合影像（CT 严重指数）与器官衰竭动态评估。',
  note: '供执业医师参考；严重度需动态综合评估。',
});

/**
 * New scores belong at the end, since the tests take these by position.
 */
export const ABDOMINAL_EMERGENCIES: readonly ClinicalTool[] = [alvarado, rockall, imrie];
