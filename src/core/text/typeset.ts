const NO_BREAK = '\u00a0';

const BEFORE_UNIT = /(\d%?) (?=[A-Za-zµμ%‰°℃×/]|[岁天日周月年次分秒小个克毫微升厘米单倍项级度袋片支滴])/g;
const AFTER_COMPARISON = /([<>≤≥＜＞]) (?=\d)/g;
/** A step's number opens a clause; one within a clause ("同①", "①②均无效") only refers to a step. */
const BEFORE_STEP = /([。；;：:，,）)] *| +)(?=[①-⑳](?![①-⑳、–~～+和或与及]))/g;

/** A clinical text as it is drawn: no line ends between a number and its unit, and each numbered step begins one. */
export function typeset(text: string): string {
  const joined = text.replace(BEFORE_UNIT, `$1${NO_BREAK}`).replace(AFTER_COMPARISON, `$1${NO_BREAK}`);
  const hasSteps = joined.includes('①') && joined.includes('②');
  return hasSteps ? joined.replace(BEFORE_STEP, end => `${end.trimEnd()}\n`) : joined;
}
