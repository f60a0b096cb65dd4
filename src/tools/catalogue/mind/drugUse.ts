/*
 * Defines three substance-use questionnaires and exports them as one list of clinical tools. Each
 * answer is stored as its point value, so scoring comes down to adding up the chosen options and
 * finding the band that holds the total. CRAFFT has its own compute because its first three
 * questions decide which of the other items count. DAST-10 and COWS are plain sums, so they hand
 * their questions, bands and wording to pointScore. No state is shared between the tools.
 */
import { ENGLISH_NO_YES, items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, sumPoints } from '#/tools/kit/read';
import { bandOf, line, yesOrNo } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * These three questions only open the gate. Their points are tested for being above zero and never
 * join the reported score, which is why they are kept apart from the scored items.
 */
const CRAFFT_USE = items(ENGLISH_NO_YES, {
  alcohol: 'Part A: Drank any alcohol in past 12 months?',
  marijuana: 'Part A: Smoked marijuana/hashish in past 12 months?',
  other: 'Part A: Used anything else to get high in past 12 months?',
});

/**
 * The keys are the names used in the answers; compute reads car by name, so renaming that key
 * means changing compute as well.
 */
const CRAFFT_ITEMS = items(scoredAnswers('No (0)', 'Yes (+1)'), {
  car: 'C — Ridden in a CAR driven by someone (including you) high/using?',
  relax: 'R — Use to RELAX, feel better, or fit in?',
  alone: 'A — Use while ALONE?',
  forget: 'F — FORGET things you did while using?',
  friends: 'F — FAMILY/FRIENDS tell you to cut down?',
  trouble: 'T — Gotten into TROUBLE while using?',
});

const crafft: ClinicalTool = {
  key: 'crafft',
  name: 'CRAFFT 2.1（青少年物质使用筛查）',
  short: 'CRAFFT',
  icon: '🚗',
  category: '儿科',
  desc: '青少年酒精/药物筛查：A 部分使用问题 + 六个 CAR/RELAX/ALONE/FORGET/FRIENDS/TROUBLE 条目。',
  inputs: [...CRAFFT_USE, ...CRAFFT_ITEMS],
  // All nine answers are needed before anything is scored, even when Part A is all No and five of
  // the items will not count. A blank trouble with zeros elsewhere therefore returns the error and
  // not a score of 0.
  compute(v) {
    if (!(allAnswered(CRAFFT_USE, v) && allAnswered(CRAFFT_ITEMS, v)))
      return { error: 'Answer Part A and all six CRAFFT items (enter No if not applicable).' };

    // One Yes among the three is enough, and more than one changes nothing further.
    const uses = sumPoints(CRAFFT_USE, v) > 0;
    // With use, the six items are summed to 0–6. Without use only car counts, so the score is 0 or
    // 1 and the ≥2 band cannot be reached: six Yes answers with Part A all No give 1. The
    // -Infinity band below catches 0.
    const score = uses ? sumPoints(CRAFFT_ITEMS, v) : countYes(v.car);
    const { level, text } = bandOf(score, [
      { from: 2, level: 'high', text: '≥2 — positive screen; brief intervention + possible referral' },
      { from: 1, level: 'warn', text: '1 — discuss safety (esp. CAR); reinforce non-use' },
      { from: -Infinity, level: 'ok', text: '0 — negative screen; brief positive reinforcement' },
    ]);
    // The gate result is shown as its own line, because a score of 1 can come from car alone
    // without use or from any one item with use.
    return {
      primary: { label: 'CRAFFT', value: String(score), unit: '/6' },
      level,
      lines: [line('Part A any use', yesOrNo(uses)), line('Cue', text)],
      interpret:
        'Part A is the gate: with no use in the past 12 months the score rests on the CAR item; with any use each of the six items scores 1. A score ≥2 is a positive screen and calls for brief intervention and possible referral. A Yes to CAR calls for counselling on driving safety. The screen does not diagnose a substance-use disorder.',
    };
  },
  note: `CRAFFT 2.1 adolescent substance-use screen (Knight et al. / Center for Adolescent Behavioral Health Research). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The third question is built separately since its scoring runs the other way: "Yes" is worth 0
 * and "No" 1. It sits between two items groups to keep the printed order. Any total from 1 to 10
 * gets the same warn band, so this tool never reports high. Passing String as value makes the
 * result text, such as '1', where COWS yields a number.
 */
const dast10 = pointScore({
  key: 'dast10',
  name: 'DAST-10 药物滥用筛查',
  short: 'DAST-10',
  icon: '💊',
  category: '精神',
  desc: '十项是否题，筛查既往一年药物使用相关后果（不含酒精/烟草）。',
  inputs: [
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      q1: '1. Used drugs other than those required for medical reasons?',
      q2: '2. Used more than one drug at a time?',
    }),
    select(
      'q3',
      '3. Able to stop using drugs when you want? (No = +1)',
      scoredAnswers('Yes, can stop (0)', 'No, cannot stop (+1)'),
    ),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      q4: '4. Had blackouts or flashbacks as a result of drug use?',
      q5: '5. Felt bad or guilty about your drug use?',
      q6: '6. Family complained about your involvement with drugs?',
      q7: '7. Stayed away from family because of drug use?',
      q8: '8. Engaged in illegal activities to obtain drugs?',
      q9: '9. Experienced withdrawal symptoms?',
      q10: '10. Had medical problems from drug use (memory, hepatitis, etc.)?',
    }),
  ],
  missing: '请完成全部 10 项 DAST-10。',
  primary: 'DAST-10',
  value: String,
  unit: '/10',
  bands: [
    { from: 1, level: 'warn', text: '得分越高，药物使用相关问题越多' },
    { from: -Infinity, level: 'ok', text: '0：未报告相关问题' },
  ],
  // The band chosen for the total supplies the text; the first argument is not needed.
  lines: (_, { text }) => [line('区带', text)],
  interpret:
    'DAST-10 是 28 项完整量表的简版，询问过去一年药物使用带来的后果（不含酒精与烟草）。第 3 题反向计分（答“否”计 1 分）。各研究采用的分界不一，故本工具不分档。仅用于筛查，不能诊断物质使用障碍。',
  note: `DAST-10 Drug Abuse Screening Test (Skinner). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Option values are the points themselves and skip numbers on purpose of the scale: pulse goes 0,
 * 1, 2, 4 and goose 0, 3, 5. Seven questions reach 4 and four reach 5, so the top total is 28 + 20
 * = 48. Each band starts at its from value: 4 is no withdrawal, 5 mild, 36 still moderate to
 * severe and 37 severe. The top two bands share the level high, so only their text tells them
 * apart.
 */
const cows = pointScore({
  key: 'cows',
  name: 'COWS 阿片戒断评分',
  short: 'COWS',
  icon: '🧠',
  group: '戒断与精神',
  desc: '临床阿片戒断量表，量化戒断严重度、指导处理。',
  inputs: [
    select('pulse', '静息脉搏', [
      ['0', '≤80'],
      ['1', '81–100'],
      ['2', '101–120'],
      ['4', '>120'],
    ]),
    select('sweat', '出汗', numberedAnswers(['无', '主诉发冷/潮热', '面部潮红/潮湿', '额头汗珠', '大汗淋漓'])),
    select('restless', '坐立不安', [
      ['0', '能安静'],
      ['1', '诉难安静'],
      ['3', '频繁活动腿/臂'],
      ['5', '无法静坐数秒'],
    ]),
    select('pupil', '瞳孔', [
      ['0', '正常'],
      ['1', '稍大'],
      ['2', '中度散大'],
      ['5', '极度散大(仅见边缘)'],
    ]),
    select('ache', '骨/关节痛', [
      ['0', '无'],
      ['1', '轻度'],
      ['2', '明显'],
      ['4', '坐立不安因疼痛'],
    ]),
    select('nose', '流涕/流泪', [
      ['0', '无'],
      ['1', '鼻塞/眼湿'],
      ['2', '流涕/流泪'],
      ['4', '持续流涕/泪流满面'],
    ]),
    select('gi', '胃肠道症状', [
      ['0', '无'],
      ['1', '胃痉挛'],
      ['2', '恶心/稀便'],
      ['3', '呕吐/腹泻'],
      ['5', '多次呕吐/腹泻'],
    ]),
    select('tremor', '震颤', [
      ['0', '无'],
      ['1', '可触及'],
      ['2', '可见轻微'],
      ['4', '明显震颤'],
    ]),
    select('yawn', '哈欠', [
      ['0', '无'],
      ['1', '1–2次'],
      ['2', '≥3次'],
      ['4', '频繁'],
    ]),
    select('anxiety', '焦虑/易激惹', [
      ['0', '无'],
      ['1', '轻度'],
      ['2', '明显'],
      ['4', '极度/无法参与交流'],
    ]),
    select('goose', '鸡皮疙瘩', [
      ['0', '无'],
      ['3', '可触及/汗毛竖起'],
      ['5', '显著鸡皮疙瘩'],
    ]),
  ],
  missing: '请完成全部 11 项',
  primary: 'COWS',
  unit: '分',
  bands: [
    { from: 37, level: 'high', text: '重度' },
    { from: 25, level: 'high', text: '中重度' },
    { from: 13, level: 'warn', text: '中度' },
    { from: 5, level: 'info', text: '轻度' },
    { from: -Infinity, level: 'ok', text: '无明显戒断' },
  ],
  // This line carries the difference between 28 and 48 points, which both show as high.
  lines: (_, { text }) => [line('戒断程度', text)],
  interpret:
    '5–12 轻度、13–24 中度、25–36 中重度、>36 重度。常用于指导阿片戒断治疗(如丁丙诺啡诱导通常在出现客观戒断、COWS 多≥8–12 时开始)。需结合临床与用药史。',
  note: '供执业医师参考；戒断治疗需结合用药史与临床。',
});

/**
 * The tests find each tool here by its key.
 */
export const DRUG_USE: readonly ClinicalTool[] = [crafft, dast10, cows];
