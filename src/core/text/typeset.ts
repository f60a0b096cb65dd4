const NO_BREAK = '\u00a0';

const BEFORE_UNIT = /(\d%?) (?=[A-Za-zµμ%‰°℃×/]|[岁天日周月年次分秒小个克毫微升厘米单倍项级度袋片支滴])/g;
const AFTER_COMPARISON = /([<>≤≥＜＞]) (?=\d)/g;
/** The end of a clause, if the number of a step follows. In "同①" (same as ①), ① is not the number of a step. */
const BEFORE_STEP = /([。；;：:，,）)] *| +)(?=[①-⑳](?![①-⑳、–~～+和或与及]))/g;

/** Prepares a clinical text for the screen: numbers stay on one line with their units, and each step gets a line. */
export function typeset(text: string): string {
  const withoutUnitBreaks = text.replace(BEFORE_UNIT, `$1${NO_BREAK}`).replace(AFTER_COMPARISON, `$1${NO_BREAK}`);
  const hasSteps = withoutUnitBreaks.includes('①') && withoutUnitBreaks.includes('②');
  if (!hasSteps) return withoutUnitBreaks;
  return withoutUnitBreaks.replace(BEFORE_STEP, clauseEnd => `${clauseEnd.trimEnd()}\n`);
}
