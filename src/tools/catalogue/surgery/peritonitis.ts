/*
 * Holds two scores for abdominal infection, the Mannheim peritonitis index and the Boey score,
 * both built by pointScore. The index weights eight answers, and its band supplies the level, a
 * short grade and the advice shown in the rows; organ failure can raise the level above what the
 * total gives. The Boey score adds three single points and shows the mortality of its band.
 */
import { GUIDELINE_TOOL, items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const mpi = pointScore({
  key: 'mpi',
  name: 'Mannheim 腹膜炎指数（MPI）',
  short: 'MPI 腹膜炎',
  icon: '🦠',
  ...GUIDELINE_TOOL,
  desc: '8 项术中/术前参数预测继发性腹膜炎死亡风险（Mannheim 腹膜炎指数）。',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（5）'), { age: '年龄 >50 岁', female: '女性' }),
    select('organ', '器官衰竭（肾/肺/休克/肠梗阻麻痹）', scoredAnswers('无（0）', '有（7）')),
    select('malignancy', '恶性肿瘤', scoredAnswers('无（0）', '有（4）')),
    select('duration', '术前腹膜炎病程 >24h', scoredAnswers('否（0）', '是（4）')),
    select('origin', '感染源非结肠源', scoredAnswers('结肠源（0）', '非结肠源（4）')),
    select('diffuse', '弥漫性（全腹）腹膜炎', scoredAnswers('局限（0）', '弥漫（6）')),
    select('exudate', '渗出液性质', scoredAnswers('清亮（0）', '浑浊/脓性（6）', '粪性（12）')),
  ],
  missing: '请完成 8 项',
  primary: 'MPI',
  // The unit is part of the value, so the card shows '20 分' as text and not as a number.
  value: score => `${score} 分`,
  bands: [
    {
      above: 29,
      level: 'high',
      text: '高危',
      advice:
        '高危：积极源头控制（急诊手术清创/引流）、重症监护、广谱抗生素与复苏；必要时采用计划性再剖腹或腹腔开放策略',
    },
    { from: 21, level: 'warn', text: '中危', advice: '中危：及时源头控制 + 抗感染 + 器官支持，密切监护' },
    { from: -Infinity, level: 'info', text: '低危', advice: '低危：标准源头控制与抗感染，常规术后管理' },
  ],
  // Organ failure alone gives 7 points, well inside the low band, so the level is set to high
  // here. The comparison is with the answer's code, which comes from '有（7）'; changing the points
  // in that label without this line would switch the caution off.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.organ === '7',
      level: 'high',
      text: '器官衰竭：重症监护并尽快控制感染源，不按低危处理',
    }),
  // The grade and advice come from the band by total alone, so they don't change when the caution
  // raises the level. The range of 47 is the sum of the highest answers: 5 + 5 + 7 + 4 + 4 + 4 + 6
  // + 12. The limits and rates in the text are typed by hand and must follow the bands.
  lines: (score, { text, advice }) => [
    line('分级', `${score} 分（范围 0–47）→ ${text}（<21 低≈0–2.3%、21–29 中≈22%、>29 高≈59% 死亡率）`),
    adviceLine('处理方向', advice),
    line(
      '器官衰竭定义',
      '肾：肌酐 >177 μmol/L 或尿量 <20 mL/h；肺：PO₂ <50 或 PCO₂ >50 mmHg；休克（低动力或高动力）；肠梗阻/肠麻痹 >24h 或完全性机械性梗阻',
    ),
    line(
      '说明',
      '用于术前或术中判断继发性腹膜炎的预后；另一常用界值为 ≥26（死亡率 28% 对 4.3%）；宜结合 APACHE II 与乳酸',
    ),
    line('依据', 'Mannheim 腹膜炎指数推导研究（1987）；验证研究（Br J Surg 2006）'),
  ],
  interpret: `年龄 >50 岁、女性、器官衰竭、恶性肿瘤、病程 >24h、非结肠源、弥漫性腹膜炎、渗出液性质 8 项：<21 低危（死亡率约 2%）、21–29 中危（约 22%）、>29 高危（约 59%）。用于决定源头控制与监护的强度。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 Mannheim 腹膜炎指数（1987）；8 项评分，<21 低、21–29 中、>29 高，指导腹膜炎的源头控制与监护，${FOR_PHYSICIANS}`,
});

/**
 * Has the same key, bands and texts as the card in perforatedUlcer.ts, but builds its answers with
 * numberedAnswers. There 'no' comes first and counts 0, and 'yes' counts 1.
 */
const boey = pointScore({
  key: 'boey',
  name: 'Boey 评分（穿孔性消化性溃疡）',
  short: 'Boey',
  icon: '🩹',
  group: '消化',
  desc: '按术前休克、重大伴随疾病与穿孔超过 24 小时，对穿孔性消化性溃疡作术前风险分级（0–3）。',
  inputs: [
    ...items(numberedAnswers(['无', '有(+1)']), { shock: '术前休克(SBP<90 mmHg)', comorbid: '重大伴随疾病' }),
    select('duration', '穿孔病程 >24 小时', numberedAnswers(['否', '是(+1)'])),
  ],
  primary: 'Boey 评分',
  value: String,
  // The total can't fall below 0, so a last band from 0 is enough to guarantee a match.
  unit: (_, { mortality }) => `/3 · 死亡风险 ${mortality}`,
  bands: [
    { from: 3, level: 'high', mortality: '很高(原始队列近 100%)' },
    { from: 2, level: 'high', mortality: '约 33–45%' },
    { from: 1, level: 'warn', mortality: '约 8–14%' },
    { from: 0, level: 'ok', mortality: '约 0–1.5%' },
  ],
  lines: () => [
    line('构成', '术前休克、重大伴随疾病、穿孔病程 >24 小时，各 +1。'),
    line(
      '死亡风险',
      '随评分陡增：0 分约 0–1.5%，1 分约 8–14%，2 分约 33–45%，3 分很高（原始队列近 100%）；各队列间有差异。',
    ),
    line(
      '提示',
      '用于床旁快速判断溃疡穿孔的危重程度；高分者需更积极的复苏、监护与知情沟通。可结合 qSOFA、肌酐与 ASA 分级，部分研究显示其预测更佳。',
    ),
    line('依据', 'Boey Score（Boey 1987；Lohsiriwat 2009 等验证）'),
  ],
  interpret: `Boey 评分以术前三项床旁因素对穿孔性消化性溃疡的死亡风险分级，分值越高预后越差；各队列间有差异，应结合其他指标。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 Boey（1987）；术前三项床旁指标，死亡率随评分陡增，各队列间有差异。',
});

export const PERITONITIS: readonly ClinicalTool[] = [mpi, boey];
