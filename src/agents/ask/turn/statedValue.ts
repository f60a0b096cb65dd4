import { namedFigures } from '#/agents/ask/question/namedValues';
import type { AgentTurn } from '#/agents/ask/turns';
import { remembered } from '#/core/state/remembered';
import { spokenValuesToDigits } from '#/core/text/numerals';
import { either } from '#/core/text/patterns';

type Question = Pick<AgentTurn, 'q' | 'params' | 'safety' | 'tools'>;

/** They only say whom a question is about. Any other value that is repeated may stand beside a newer one. */
const MAY_BE_REPEATED: readonly string[] = ['age', 'sex', 'weight', 'height'];

/**
 * "昨天肌酐 90，今天复查 210" is also asked after the 210 was typed. Nothing tells which of the two is newer, so that the
 * better one doesn't count.
 */
const WORSE_IF_HIGHER: readonly string[] = ['cr', 'k'];

/** They are measured anew each time. A blood value that is told again may be the older one of two. */
const SIGNS: readonly string[] = ['temp', 'hr', 'rr', 'sbp', 'dbp', 'spo2', 'fio2', 'gcs'];
/**
 * Where these words compare, a sign that is the same as before may be the older one, or have no value any more. So do
 * headings ("平时：R 16"), but not "平时体健".
 */
const COMPARES = new RegExp(
  either(
    '昨|早上|入院时|(?<![目当提])前(?![列区])|旧|→|before|baseline|\\d.*(?:现在|now)|[测量]不',
    '(?:平时|平素|平日|上次|基线|目标)[:：,，()（）]',
  ),
  'is',
);
/**
 * The beginning of a sign that stands in a row: its name begins a clause or follows the sign before it. In "昨天 R 12" the
 * figure is another moment's.
 */
const IN_ROW =
  '(?:^|[,.;:。、()\\n\\d%])(?:[次/分度床\\s]|°c|min|bpm|mmhg|现在|目前)*' +
  '(?:体温|脉搏|心率|呼吸|频率|血压|[吸血脉指]氧|氧?饱和度|浓度|[a-z]\\d?)+[\\s:]*(?:\\d+/)?';

/** Behind the figure of a dose, a flow, a time or a bed, but not "70 g/L", "三十二 GCS 15" or "80 升压药". */
const NO_SIGN = either(
  '(?:[mμu]?g(?!/d?l)|m?l|i?u|h|min)(?![a-z])',
  '(?:[毫微]?克(?!/)|毫?升|单位|分钟|小时|[天周年床]|个月)(?![高压不身旁边头])',
);
/** The 2 of "SpO2" or "NEWS2" is none. */
const NUMBER = new RegExp(`(?<!o(?=[23])|news(?=2))\\d+(?:\\.\\d+)?(?!\\.?\\d|\\s*${NO_SIGN})`, 'g');

const figuresIn = remembered(({ q, safety }: Question) => namedFigures(q, safety?.weight));
const plain = remembered(({ q }: Question) => spokenValuesToDigits(q.normalize('NFKC')).toLowerCase());

const valuesIn = (question: Question, param: string) => [
  question.params?.[param],
  question.tools?.params?.[param],
  ...(figuresIn(question)[param] ?? []),
];

function wasKnown(param: string, question: Question, before: readonly Question[]): boolean {
  const read = question.tools?.params?.[param];
  if (read === question.params?.[param]) return true;
  return !MAY_BE_REPEATED.includes(param) && before.some(one => valuesIn(one, param).includes(read));
}

/**
 * Whether a question gives the signs of one moment, some of which may be the same as before: the service has read each of
 * its figures, as what it is named there, and three of them are new.
 */
function tellsSigns(question: Question, before: readonly Question[]): boolean {
  const numbers = (plain(question).match(NUMBER) ?? []).map(Number);
  const read = Object.entries(question.tools?.params ?? {}).filter(([param, value]) =>
    figuresIn(question)[param]?.includes(Number(value)),
  );
  const isWhole = numbers.length <= read.length && numbers.every(number => read.some(([, value]) => value === number));
  const news = read.filter(([param]) => !wasKnown(param, question, before));
  return isWhole && news.length >= 3 && !COMPARES.test(question.q);
}

/**
 * What a question tells of a parameter: the value that the service has read in it, if it is a new one or one of the signs
 * of a moment; `null` where it may tell a newer one ("昨天肌酐 90，今天复查 210", read as 90) or speaks against the known one
 * ("血压测不出"); nothing where it names no figure, or only repeats a weight. What else it says in words, as "吸氧", is left
 * to `IN_WORDS` (`prefillFor.ts`).
 */
export function statedValue(param: string, question: Question, before: readonly Question[]) {
  const known = question.params?.[param];
  const read = question.tools?.params?.[param];
  const figures = figuresIn(question)[param];
  const isNew = read !== undefined && !wasKnown(param, question, before);
  const mayBeOlder =
    WORSE_IF_HIGHER.includes(param) &&
    Number(read) < Number(known) &&
    // The "4" of "血钾 3.4" is no potassium of 4.
    new RegExp(`(?<![\\d.])${known}`).test(question.q);
  if (isNew && !mayBeOlder) return read;
  const isRepeated = MAY_BE_REPEATED.includes(param) && (read === known || figures?.every(figure => figure === known));
  if (!figures || isRepeated) return undefined;
  if (read === undefined || !SIGNS.includes(param)) return null;
  const isInRow = new RegExp(`${IN_ROW}${read}(?!\\.?\\d|多)`).test(plain(question));
  return isInRow && tellsSigns(question, before) ? read : null;
}
