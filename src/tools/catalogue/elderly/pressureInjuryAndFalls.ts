/*
 * Defines two pressure-injury scales and three tools for falls and mobility, exported as one list.
 * Braden, Morse and Norton are sums of chosen answers built by `pointScore`; Berg is a typed-in
 * total checked by `enteredTotal`; the timed walk has its own `compute`, because it bands a
 * measured time and not a sum of points. Watch the direction when editing bands: low totals mean
 * more risk for Braden, Norton and Berg, high values for Morse and the timed walk.
 */
import { number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, isYes, num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { enteredTotal } from './enteredTotal';

/**
 * Five items run 1–4 and friction 1–3, which gives 6–23. Threes throughout with friction at 1 make
 * 16, still warn; friction at 2 makes 17, which `above: 16` lets into info.
 */
const braden = pointScore({
  key: 'braden',
  name: 'Braden 压疮风险量表',
  short: 'Braden',
  icon: '🩹',
  group: '一般评估',
  desc: '评估住院/卧床患者压力性损伤（压疮）风险，6 个维度，6–23 分，分越低风险越高。',
  inputs: [
    select('sensory', '感觉感知', scoredAnswers('完全受限(1)', '非常受限(2)', '轻度受限(3)', '无损害(4)')),
    select('moisture', '潮湿程度', scoredAnswers('持续潮湿(1)', '经常潮湿(2)', '偶尔潮湿(3)', '很少潮湿(4)')),
    select('activity', '活动能力', scoredAnswers('卧床(1)', '坐位(2)', '偶尔行走(3)', '经常行走(4)')),
    select('mobility', '移动能力', scoredAnswers('完全不能(1)', '严重受限(2)', '轻度受限(3)', '不受限(4)')),
    select('nutrition', '营养摄取', scoredAnswers('极差(1)', '可能不足(2)', '充足(3)', '良好(4)')),
    select('friction', '摩擦力与剪切力', scoredAnswers('有问题(1)', '潜在问题(2)', '无明显问题(3)')),
  ],
  missing: '请完成 6 个维度评分',
  primary: 'Braden 总分',
  unit: '/23',
  bands: [
    { above: 16, level: 'info', text: '>16：高于' },
    { from: -Infinity, level: 'warn', text: '≤16：达到' },
  ],
  // Band texts are sentence openings completed here, as in `≤16：达到 Bergstrom 1987 风险切点`, so a full
  // sentence in a band would read wrongly.
  lines: (_, { text }) => [line('原始研究切点', `${text} Bergstrom 1987 风险切点`)],
  interpret:
    '六个分量表总分 6–23，分越低风险越高。Bergstrom 1987 原始研究以 16 分为风险切点；其他分层与切点因人群和机构规范而异。需随病情变化复评。',
  note: 'Bergstrom 1987（Nurs Res）。',
});

/**
 * Items carry unequal weights, and their maxima add up to 125. A fall history alone gives 25, the
 * first warn total; a secondary diagnosis, a walking aid and overestimated ability at 15 each give
 * 45, the first high one.
 */
const morse = pointScore({
  key: 'morse',
  name: 'Morse 跌倒风险量表',
  short: 'Morse',
  icon: '🚶',
  group: '一般评估',
  desc: '评估住院患者跌倒风险的常用量表，6 项、0–125 分。',
  inputs: [
    select('history', '近 3 月跌倒史', scoredAnswers('无(0)', '有(25)')),
    select('secondary', '>1 个医疗诊断（多重诊断）', scoredAnswers('否(0)', '是(15)')),
    select('aid', '行走辅助', scoredAnswers('无/卧床/护士帮助(0)', '拐杖/手杖/助行器(15)', '扶家具行走(30)')),
    select('iv', '静脉输液/肝素锁', scoredAnswers('无(0)', '有(20)')),
    select('gait', '步态', scoredAnswers('正常/卧床/轮椅(0)', '虚弱(10)', '受损(20)')),
    select('mental', '认知状态', scoredAnswers('了解自身能力(0)', '高估能力/忘记限制(15)')),
  ],
  missing: '请完成 6 项评估',
  primary: 'Morse 评分',
  unit: '分',
  bands: [
    { from: 45, level: 'high', text: '高风险' },
    { from: 25, level: 'warn', text: '中风险' },
    { from: -Infinity, level: 'ok', text: '低风险' },
  ],
  lines: (_, { text }) => [line('风险分层', text)],
  interpret:
    '0–24 低风险（基础预防）、25–44 中风险（标准预防措施）、≥45 高风险（高风险防跌倒方案：警示标识、陪护、床栏、近护士站、如厕协助）。切点各机构略有差异。',
  note: '供医护参考；切点可按本机构方案调整。',
});

/**
 * Answers are listed best first, so the points fall from 4 to 1 and the total lies in 5–20. Threes
 * throughout make 15, which is warn; one item down to 2 makes 14, which is high. The lowest two
 * bands are both high and differ in their text, with 11 already in the very high one.
 */
const norton = pointScore({
  key: 'norton',
  name: 'Norton 压疮风险量表',
  short: 'Norton',
  icon: '🛏️',
  group: '老年',
  desc: '经典 Norton 量表（5–20）；分越低压疮风险越高。',
  inputs: [
    select('phys', '身体状况', scoredAnswers('好（4）', '一般（3）', '差（2）', '极差（1）')),
    select('ment', '精神状态', scoredAnswers('清醒（4）', '淡漠（3）', '混乱（2）', '木僵（1）')),
    select('act', '活动能力', scoredAnswers('可步行（4）', '需帮助步行（3）', '坐椅（2）', '卧床（1）')),
    select('mob', '移动能力', scoredAnswers('充分（4）', '轻度受限（3）', '重度受限（2）', '不能移动（1）')),
    select('inc', '失禁', scoredAnswers('无（4）', '偶发（3）', '通常尿失禁（2）', '大小便失禁（1）')),
  ],
  missing: '请完成全部 Norton 条目。',
  primary: 'Norton',
  value: String,
  unit: '/20',
  bands: [
    { from: 19, level: 'ok', text: '>18 low risk band' },
    { from: 15, level: 'warn', text: '15–18 medium risk — preventive skin care' },
    { from: 12, level: 'high', text: '12–14 high risk — intensify offloading/nutrition' },
    { from: -Infinity, level: 'high', text: '≤11 very high risk — maximal prevention bundle' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Norton sums five 1–4 domains (max 20). Lower = higher pressure-injury risk. Many wards still use ≤14 as at-risk; pair with Braden and local skin-care bundles. Reassess after status change.',
  note: `Norton D et al., pressure ulcer risk scale. ${ONLY_PHYSICIANS}`,
});

/**
 * A time of 25 s meets all three thresholds and must come out as high, so keep them in descending
 * order. `-Infinity` closes the list so that each accepted time has a band. Times may be
 * fractional: 19.5 is below 20 and so is warn.
 */
const TUG_BANDS: readonly Band[] = [
  { from: 20, level: 'high', text: '>=20 s — high impairment band; comprehensive fall assessment' },
  { from: 12, level: 'warn', text: '12–19 s — elevated fall-risk / slower mobility; therapy review' },
  { from: -Infinity, level: 'ok', text: '<12 s — generally lower community fall-risk band (cutoffs vary)' },
];

/**
 * The aid answer is required but does not change the level; it gets its own line so that the time
 * can be read with it in mind.
 */
const tug: ClinicalTool = {
  key: 'tug',
  name: '计时起立行走试验（TUG）',
  short: 'TUG',
  icon: '🚶',
  group: '老年',
  desc: '起立–行走–坐下计时（秒），筛查活动能力与跌倒风险。',
  inputs: [
    number('sec', 'TUG 时间', { unit: 's', placeholder: 'e.g. 12' }),
    select('aid', '是否使用助行器', numberedAnswers(['无', '手杖/助行器/其他'])),
  ],
  compute(v) {
    const seconds = num(v.sec);
    // Written as a negated `>=` so that NaN is rejected too: a comparison with NaN is false,
    // whereas a test for `seconds < 0` would let it pass. Zero is accepted and there is no upper
    // limit.
    if (!(seconds >= 0 && allAnswered(tug.inputs, v)))
      return { error: 'Enter TUG 时间 (seconds) and whether an aid was used.' };
    // The band is chosen from the seconds as entered, before they are formatted to one decimal for
    // display: 11.9 is ok, and 12 is warn and shown as 12.0.
    const { level, text } = bandOf(seconds, TUG_BANDS);
    return {
      primary: { label: 'TUG', value: fixed(seconds, 1), unit: 's' },
      level,
      lines: [line('Aid', isYes(v.aid) ? 'Used' : '无'), line('Cue', text)],
      interpret:
        'The patient rises from a chair, walks 3 m, turns, walks back and sits down. Common fall-risk cutoffs are about 12–13.5 s in older people living in the community, and depend on the population. Document any aid used. The time is not a sole discharge criterion: read it with strength, vision, medicines and home hazards.',
    };
  },
  note: `Podsiadlo D, Richardson S, Timed Up & Go. ${ONLY_PHYSICIANS}`,
};

/**
 * Two bands share the warn level so that their texts can differ: 44 gets the fall-risk caution,
 * while 40 is described as walking with assistance. 45 is the first ok total and 20 the last high
 * one.
 */
const bergBalance = enteredTotal({
  key: 'berg_balance',
  name: 'Berg 平衡量表',
  short: 'Berg',
  icon: '⚖️',
  group: '老年',
  desc: 'Berg 平衡量表（0–56）评估站立平衡与跌倒风险分层。',
  field: { label: 'Berg 总分（0–56）', placeholder: 'e.g. 42' },
  highest: 56,
  invalid: '请输入 Berg 总分（整数 0–56）。',
  primary: 'Berg',
  bands: [
    { from: 45, level: 'ok', text: '45–56 — lower fall-risk band on classic cutoffs' },
    { from: 41, level: 'warn', text: '41–44 — independent walking band but fall-risk caution (<45 often cited)' },
    { from: 21, level: 'warn', text: '21–40 — walking with assistance band; elevated fall risk' },
    { from: -Infinity, level: 'high', text: '0–20 — high fall-risk / wheelchair-level band (classic)' },
  ],
  interpret:
    'Fourteen tasks are scored 0–4 each (maximum 56). Classic functional bands: 0–20 wheelchair level, 21–40 walking with assistance, 41–56 independent. Many fall-risk pathways use a score <45 as a caution threshold. Follow the standardized administration; the score is not a sole discharge criterion.',
  note: `Berg K et al., Berg Balance Scale. ${ONLY_PHYSICIANS}`,
});

export const PRESSURE_INJURY_AND_FALLS: readonly ClinicalTool[] = [braden, morse, norton, tug, bergBalance];
