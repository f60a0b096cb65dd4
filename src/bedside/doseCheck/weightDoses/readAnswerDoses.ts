import { type Line, PARAGRAPH_RANK, passagesOf } from './lines';
import { type AnswerDoses, addOrder, isDose, type ReadingPosition, readAmount, readLimit, type Scope } from './orders';
import { type Phrase, phrasesOf } from './phrases';
import { readRemark } from './remarks';
import { advancePastMark, EMPTY_SCOPE, scopeLeftBehind, scopeWithPhrase } from './scope';

/**
 * How an answer is read, by an example:
 *
 *     ### 布洛芬（6 个月以下禁用）
 *     - 每次 10 mg/kg，最大 400 mg；老年人减半
 *
 * 1. Each line has a setting: what is said so far of the drug, the people and so on. Each mark and each amount ends a part.
 * 2. The title has two parts. "布洛芬" goes into the setting. "6 个月以下禁用" becomes an order without a dose for those below
 *    six months, and ends with its bracket: the setting that is left has the drug, and nobody in particular.
 * 3. The item goes on with the setting of its title. "每次 10 mg/kg" becomes an order of 布洛芬 for everybody, "最大 400 mg"
 *    a limit of this order, and "老年人减半" an order without a dose for the old.
 *
 * Only then is chosen whose dose is whose (`choice.ts`): a newborn gets none, since another order is for those below
 * six months.
 *
 * What is said of doses, limits and people without a dose is listed in `words.ts`, the people in `people.ts`, and heads of columns
 * in `lines.ts`.
 */
export function readAnswerDoses(lines: readonly Line[], addressed: (text: string) => string): AnswerDoses {
  const answer: AnswerDoses = { orders: [], limits: [], foundPeople: [] };
  const settings = new Map<Line, Scope>();
  const titles = new Set(lines.map(({ above }) => above));
  const places = new Map(lines.map((line, place) => [line, place]));
  for (const [index, line] of lines.entries()) {
    if (answer.orders.length > MAX_ORDERS) break;
    const left = (line.above && settings.get(line.above)) ?? EMPTY_SCOPE;
    // Of a paragraph above only the people hold for the next one.
    const isNext = line.rank <= PARAGRAPH_RANK && !line.above?.isTitle;
    const above = { ...(isNext ? EMPTY_SCOPE : left), people: left.people, peopleBeforeDose: left.people };
    const at = {
      answer,
      line: index,
      titleLine: line.above && places.get(line.above),
      scopeAbove: above,
      hasLinesBelow: titles.has(line),
    };
    for (const passage of passagesOf(line)) settings.set(line, readPassage({ ...at, passage }, addressed));
    // "头孢克洛" over "用法：分 3 次口服" and "剂量：40 mg/kg"
    const { mayBeDailyDose, drug, lastDose } = settings.get(line)!;
    const isOnTitle = mayBeDailyDose && !lastDose && drug !== '' && drug === left.drug;
    if (isOnTitle && line.above) settings.set(line.above, { ...left, mayBeDailyDose });
  }
  return answer;
}

/** No answer that is read by a doctor has more, and each order is held against all others. */
export const MAX_ORDERS = 150;

type PassageAt = Pick<ReadingPosition, 'answer' | 'line' | 'titleLine' | 'passage' | 'scopeAbove' | 'hasLinesBelow'>;

/** Reads what a passage orders, and gives the setting that it leaves for what stands under it. */
function readPassage(passageAt: PassageAt, addressed: (text: string) => string): Scope {
  const { answer, scopeAbove, passage } = passageAt;
  const first = answer.orders.length;
  const position: ReadingPosition = {
    ...passageAt,
    ...{ scope: scopeAbove, ordersBeforeSentence: first, openBrackets: [], isExampleOrSolution: false, isLimit: false },
  };
  const phrases = phrasesOf(addressed(passage), answer.foundPeople);
  for (const [at, part] of phrases.entries()) {
    const previous = phrases[at - 1];
    advancePastMark(position, part, previous);
    const here = readSetting(position, part, previous);
    if (part.has('doubtful')) for (const order of answer.orders.slice(first)) order.isDoubtful = true;
    position.isLimit = part.has('limit', 'limitAmount') || isFurtherLimit(position, part);
    // "老年人改用胺碘酮 5 mg/kg" says that the drug before isn't theirs.
    if (part.has('replaced')) addOrder(position, { ...here, drug: position.scope.drug }, part);
    if (position.isLimit && part.amount) readLimit(position, here, part, previous);
    else if (position.isExampleOrSolution && !(isDose(part) && part.people.length > 0)) continue;
    else if (part.amount) readAmount(position, here, part);
    else if (!position.openBrackets.at(-1)?.isOnPeople) readRemark(position, here, phrases, at);
  }
  return scopeLeftBehind(position, phrases);
}

/** The setting with what a part adds to it. Of an exception with a dose, that is the others': "除新生儿外均可用布洛芬 10 mg/kg". */
function readSetting(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): Scope {
  const here = scopeWithPhrase(position, phrase, previous);
  if (!phrase.amount || !phrase.has('excepted')) return here;
  addOrder(position, here, phrase);
  const { people, peopleBeforeDose, peopleAtMost } = position.scope;
  return { ...here, people, peopleBeforeDose, peopleAtMost };
}

/** "最大 3 g/日、1 g/次", "最大 2 g（脑膜炎 4 g）", "（最大 0.5 mg，儿童 0.3 mg）", but not "最大 0.6 g，成人 0.4 g" */
function isFurtherLimit({ openBrackets, isLimit }: ReadingPosition, { amount, people, after, has }: Phrase): boolean {
  const isInBracket = openBrackets.length > 0 && after !== 'sentenceEnd';
  return isLimit && amount?.kind === 'amount' && !has('minimum') && (people.length === 0 || isInBracket);
}
