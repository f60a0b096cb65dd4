/** Words that show what a question asks for. Each key is also the key of the template that asks for the same thing. */
const HABIT_CLASSES: Readonly<Record<string, RegExp>> = {
  grade: /分级|分类|分型|分期|RADS|几类|几级|评级/i,
  ddx: /鉴别|区分|区别|排除/,
  report: /报告|写一|怎么写|模板/,
  dose: /剂量|怎么给|配法|用药|mg|µg|ug/,
  followup: /随访|复查|随诊/,
  pitfall: /漏诊|误诊|陷阱|坑|注意/,
  measure: /测量|正常值|怎么测|多少.*(?:mm|cm)/,
  steps: /流程|顺序|下一步|先做|怎么处理|处置/,
  score: /评分|score/i,
  timing: /指征|时机|什么时候|转运|会诊/,
  signs: /表现|征象|影像上|怎么看|特点/,
  technique: /扫描|参数|序列|方案|技术/,
  paper: /文献|研究|结论|证据/,
};

const COUNTED_QUESTIONS = 30;

/** How many of the last `n` questions asked for a dose, a score and so on, and the average length of a question. */
export type HabitStats = { counts: Readonly<Record<string, number>>; avgLen: number; n: number };

/** Finds out what the doctor often asks for. The oldest question comes first in `turns`. */
export function habitOf(turns: readonly { q: string }[]): HabitStats {
  const questions = turns.flatMap(({ q }) => q || []).slice(-COUNTED_QUESTIONS);
  const counts = Object.entries(HABIT_CLASSES)
    .map(([key, words]) => [key, questions.filter(question => words.test(question)).length] as const)
    .filter(([, count]) => count > 0);
  const n = questions.length;
  return { counts: Object.fromEntries(counts), avgLen: n && questions.join('').length / n, n };
}
