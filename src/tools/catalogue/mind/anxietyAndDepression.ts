/*
 * Scores five short questionnaires on anxiety and depression, each answer giving 0 to 3 points.
 * pointScore adds them up and picks a band, and the callbacks here turn that band into the unit
 * and the lines. PHQ-9 is the exception to a level that follows from the sum alone, since its last
 * item can force it to high. GAD-2 and PHQ-4 share their anxiety items.
 */
import { items, numberedAnswers, scoredAnswers } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { num, sumPoints } from '#/tools/kit/read';
import { line, lineOrCaution } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The points are the places in the list: 0 for the first answer, 3 for the last. Inserting or
 * moving an answer would change the scores of both GAD-7 and PHQ-2.
 */
const HOW_OFTEN = numberedAnswers(['完全不会', '几天', '一半以上天数', '几乎每天']);

const gad7 = pointScore({
  key: 'gad7',
  name: 'GAD-7 广泛性焦虑量表',
  short: 'GAD-7',
  icon: '🫥',
  group: '戒断与精神',
  desc: '对过去 2 周的 7 项症状自评（每项 0–3 分），筛查广泛性焦虑；≥10 分提示可能为 GAD。',
  inputs: [
    ...items(HOW_OFTEN, {
      q1: '感到紧张、焦虑或急切',
      q2: '不能停止或控制担忧',
      q3: '对各种事情担忧过多',
      q4: '很难放松下来',
      q5: '坐立不安、难以安静',
      q6: '变得容易烦恼或易激惹',
      q7: '感到害怕、似乎要发生可怕的事',
    }),
  ],
  primary: 'GAD-7',
  value: String,
  // The band's text is completed to a phrase here, so it must be a bare degree: 9 points read "/21
  // · 轻度焦虑".
  unit: (_, { text }) => `/21 · ${text}焦虑`,
  bands: [
    { from: 15, level: 'high', text: '重度' },
    { from: 10, level: 'warn', text: '中度' },
    { from: 5, level: 'ok', text: '轻度' },
    { from: 0, level: 'ok', text: '无/极轻' },
  ],
  // The cut-offs are written out again in these texts, which don't follow the bands by themselves.
  lines: () => [
    line('分级', '0–4 无/极轻 · 5–9 轻度 · 10–14 中度 · 15–21 重度。'),
    line('界值', '≥10 分提示可能为广泛性焦虑障碍（敏感度约 89%、特异度约 82%），建议进一步诊断评估。'),
    line('提示', '为自评筛查，不是诊断；须结合临床访谈、病程与功能损害，并同时评估抑郁与共病。'),
    line('依据', 'GAD-7（Spitzer 2006）'),
  ],
  interpret: `GAD-7 是广泛性焦虑的标准自评筛查量表；≥10 分提示可能为 GAD，需进一步评估。筛查不是诊断，须结合临床。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 GAD-7（Spitzer 2006）；≥10 分提示可能为 GAD；是筛查而非诊断。${FOR_PHYSICIANS}`,
});

const phq2 = pointScore({
  key: 'phq2',
  name: 'PHQ-2 抑郁初筛',
  short: 'PHQ-2',
  icon: '🫥',
  group: '戒断与精神',
  desc: '针对过去 2 周的 2 项抑郁快速初筛；≥3 分需进一步评估（如 PHQ-9 与临床访谈）。',
  inputs: [...items(HOW_OFTEN, { q1: '做事提不起兴趣或没有乐趣', q2: '情绪低落、沮丧或绝望' })],
  primary: 'PHQ-2',
  value: String,
  // verdict is a field of these bands alone: a short word for the unit, while the full text goes
  // to the lines.
  unit: (_, { verdict }) => `/6 · ${verdict}`,
  bands: [
    {
      from: 3,
      level: 'warn',
      verdict: '初筛阳性',
      text: '≥3 分，初筛阳性：以 PHQ-9 与临床访谈进一步评估，并评估安全性与功能影响。',
    },
    { from: 0, level: 'ok', verdict: '初筛阴性', text: '<3 分，初筛阴性；临床高度怀疑时仍可进一步评估。' },
  ],
  lines: (_, { text }) => [
    line('判读', text),
    line(
      '提示',
      '为初筛，不是诊断；须结合病程、功能损害与共病。评估中发现自伤风险时，应由临床医师立即进行安全评估与处置。',
    ),
    line('依据', 'PHQ-2（Kroenke 2003）'),
  ],
  interpret: `PHQ-2 是两条目的抑郁快速筛查，≥3 分需进一步评估。初筛不是诊断，须结合临床。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 PHQ-2（Kroenke 2003）；≥3 分需进一步评估；是初筛而非诊断。${FOR_PHYSICIANS}`,
});

/**
 * Any answer above "not at all" counts. A blank q9 would not, as NaN > 0 is false, but PHQ-9
 * refuses blanks anyway.
 */
const thinksOfSelfHarm = (v: ToolValues) => num(v.q9) > 0;

const phq9 = pointScore({
  key: 'phq9',
  name: 'PHQ-9 抑郁筛查量表',
  short: 'PHQ-9',
  icon: '🧠',
  group: '精神心理',
  desc: '九项自评量表，评定过去两周抑郁症状的严重程度；量表属公有领域。',
  inputs: items(scoredAnswers('完全不会 (0)', '好几天 (1)', '一半以上天数 (2)', '几乎每天 (3)'), {
    q1: '做事时提不起劲或没有乐趣',
    q2: '感到心情低落、沮丧或绝望',
    q3: '入睡困难、睡不安稳或睡眠过多',
    q4: '感觉疲倦或没有活力',
    q5: '食欲不振或吃太多',
    q6: '觉得自己很糟，或觉得自己很失败',
    q7: '对事物专注有困难',
    q8: '动作或说话速度缓慢，或坐立不安',
    q9: '有不如死掉或用某种方式伤害自己的念头',
  }),
  missing: '请回答全部 9 项。',
  primary: 'PHQ-9',
  value: String,
  unit: '/27',
  bands: [
    { from: 20, level: 'high', text: '重度 (20–27)' },
    { from: 15, level: 'warn', text: '中重度 (15–19)' },
    { from: 10, level: 'warn', text: '中度 (10–14)' },
    { from: 5, level: 'info', text: '轻度 (5–9)' },
    { from: -Infinity, level: 'ok', text: '无–极轻 (0–4)' },
  ],
  // Overrides the level but not the severity text: with 1 point from q9 alone, the result is high
  // and still reads as none to minimal.
  level: (_, { level }, v) => (thinksOfSelfHarm(v) ? 'high' : level),
  lines: (_, { text }, v) => [
    line('严重度', text),
    lineOrCaution(
      thinksOfSelfHarm(v),
      '第9项（自伤意念）',
      thinksOfSelfHarm(v) ? '阳性 — 立即进行安全评估' : '0 — 仍须按临床关注筛查',
    ),
  ],
  interpret:
    'PHQ-9 用于严重度评定与随访，不能单独诊断抑郁症。第 9 项只要阳性，就应立即按本院安全路径评估自杀风险。须结合临床访谈、躯体疾病的鉴别与功能损害解读。',
  note: `Kroenke 等，2001。PHQ-9 属公有领域。${FOR_PHYSICIANS}`,
});

const SCORED_HOW_OFTEN = scoredAnswers('完全没有（0）', '好几天（1）', '一半以上天数（2）', '几乎每天（3）');
/**
 * Used whole by GAD-2 and as one half of PHQ-4. The keys must stay distinct from those of the
 * depression items, since PHQ-4 puts both in one form.
 */
const ANXIETY_ITEMS = items(SCORED_HOW_OFTEN, { nervous: '过去两周：紧张或焦虑', worry: '过去两周：担忧难以控制' });
const DEPRESSION_ITEMS = items(SCORED_HOW_OFTEN, {
  interest: '过去两周：兴趣或乐趣减退',
  down: '过去两周：情绪低落或无望',
});

const gad2 = pointScore({
  key: 'gad2',
  name: 'GAD-2 焦虑筛查',
  short: 'GAD-2',
  icon: '😰',
  group: '急诊',
  desc: '两项 GAD-2 超短焦虑筛查（0–6）。',
  inputs: ANXIETY_ITEMS,
  missing: '请完成两项 GAD-2。',
  primary: 'GAD-2',
  value: String,
  unit: '/6',
  bands: [
    { from: 3, level: 'warn', text: 'Positive screen (≥3) — proceed to GAD-7 / clinical assessment' },
    { from: -Infinity, level: 'ok', text: 'Below common cutoff (<3)' },
  ],
  lines: (_, { text }) => [line('Screen', text)],
  interpret:
    'A score ≥3 is a common positive-screen cutoff, with good sensitivity for anxiety disorders. Confirm a positive screen with the GAD-7 and a clinical interview. The screen is not a diagnosis on its own.',
  note: `Kroenke K et al., Ann Intern Med 2007 (GAD-2). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * The cut-off of 3 is the same as in the bands of PHQ-2 and GAD-2, so a subscale agrees with the
 * separate test.
 */
const subscaleText = (points: number) => `${points} /6${points >= 3 ? ' — positive screen' : ''}`;

const phq4 = pointScore({
  key: 'phq4',
  name: 'PHQ-4 抑郁焦虑筛查',
  short: 'PHQ-4',
  icon: '🧠',
  group: '急诊',
  desc: 'PHQ-2+GAD-2 四项超短筛查（总分 0–12）。',
  inputs: [...DEPRESSION_ITEMS, ...ANXIETY_ITEMS],
  missing: '请完成全部 PHQ-4 条目。',
  primary: 'PHQ-4',
  value: String,
  unit: '/12',
  bands: [
    { from: 9, level: 'high', text: 'Severe' },
    { from: 6, level: 'warn', text: 'Moderate' },
    { from: 3, level: 'info', text: 'Mild' },
    { from: -Infinity, level: 'ok', text: '正常范围' },
  ],
  // Sums each half again, because the total can hide a positive one: depression 3 and anxiety 2
  // make 5, a mild total, though the depression half is positive.
  lines: (_, { text }, v) => [
    line('Depression subscale (PHQ-2)', subscaleText(sumPoints(DEPRESSION_ITEMS, v))),
    line('Anxiety subscale (GAD-2)', subscaleText(sumPoints(ANXIETY_ITEMS, v))),
    line('Total band', text),
  ],
  interpret:
    'A subscale ≥3 suggests further evaluation with the PHQ-9 or GAD-7. Total bands: 0–2 normal, 3–5 mild, 6–8 moderate, 9–12 severe. This is screening only, not a diagnosis. Assess safety and suicidality when depression is endorsed.',
  note: `Kroenke K et al., Psychosomatics 2009 (PHQ-4). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const ANXIETY_AND_DEPRESSION: readonly ClinicalTool[] = [gad7, phq2, phq9, gad2, phq4];
