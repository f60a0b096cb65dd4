import { type Line, PARAGRAPH_RANK, passagesOf } from './lines';
import { type AnswerDoses, addOrder, isDose, type ReadingPosition, readAmount, readLimit, type Scope } from './orders';
import { phrasesOf } from './phrases';
import { readRemark } from './remarks';
import { advancePastMark, EMPTY_SCOPE, scopeForLinesBelow, scopeWithPhrase } from './scope';

/**
 * Reads the doses of an answer, with the people, limits and bans that belong to them. An example:
 *
 *     ### 布洛芬（6 个月以下禁用）
 *     - 每次 10 mg/kg，最大 400 mg；老年人减半
 *
 * 1. Each line is cut into phrases, which end with a punctuation mark or an amount. A scope holds what the answer has
 *    said so far about the drug, the people and so on.
 * 2. The title has two phrases. "布洛芬" adds the drug to the scope. "6 个月以下禁用" (forbidden below 6 months) becomes
 *    an order without a dose for these babies. After the closing bracket, only the drug is left in the scope.
 * 3. The item begins with the scope of its title. "每次 10 mg/kg" becomes an order of 布洛芬 for everybody, "最大 400 mg"
 *    a limit of this order, and "老年人减半" (half for old people) an order without a dose for old people.
 *
 * Then `patientDoses.ts` chooses the orders for the patient. A newborn gets no total, because the order for babies
 * below 6 months has no dose. The words for doses, limits and bans are in `words.ts`, those for people in `people.ts`.
 */
export function readAnswerDoses(lines: readonly Line[], addressToPatient: (text: string) => string): AnswerDoses {
  const answer: AnswerDoses = { orders: [], limits: [], foundPeople: [] };
  const scopes = new Map<Line, Scope>();
  const titles = new Set(lines.map(({ above }) => above));
  const indexes = new Map(lines.map((line, index) => [line, index]));
  for (const [index, line] of lines.entries()) {
    if (answer.orders.length > MAX_ORDERS) break;
    const title = line.above;
    const scopeOfTitle = (title && scopes.get(title)) ?? EMPTY_SCOPE;
    const { people } = scopeOfTitle;
    // A paragraph keeps the people of the paragraph above it, but not the drug.
    const isParagraphBelowParagraph = line.rank <= PARAGRAPH_RANK && !title?.isTitle;
    const inheritedScope = isParagraphBelowParagraph ? EMPTY_SCOPE : scopeOfTitle;
    const scopeAbove = { ...inheritedScope, people, peopleBeforeDose: people };
    const titleLine = title && indexes.get(title);
    const start = { answer, line: index, titleLine, scopeAbove, hasLinesBelow: titles.has(line) };
    for (const passage of passagesOf(line)) scopes.set(line, readPassage({ ...start, passage }, addressToPatient));
    // "用法：分 3 次口服" (in three parts) also divides the dose of the next line, "剂量：40 mg/kg", if the drug is the same.
    const { mayBeDailyDose, drug, lastDose } = scopes.get(line)!;
    const dividesNextDose = mayBeDailyDose && !lastDose && drug !== '' && drug === scopeOfTitle.drug;
    if (title && dividesNextDose) scopes.set(title, { ...scopeOfTitle, mayBeDailyDose });
  }
  return answer;
}

/** The largest number of orders that are compared. Real answers have fewer orders, and more would take too long. */
export const MAX_ORDERS = 150;

type PassageStart = Pick<ReadingPosition, 'answer' | 'line' | 'titleLine' | 'passage' | 'scopeAbove' | 'hasLinesBelow'>;

/** Reads a line, or one dose of a table row, and adds its orders and limits. Returns the scope for the lines below. */
function readPassage(start: PassageStart, addressToPatient: (text: string) => string): Scope {
  const { answer, scopeAbove, passage } = start;
  const ordersBefore = answer.orders.length;
  const phrases = phrasesOf(addressToPatient(passage), answer.foundPeople);
  const firstPhrase = { phrases, at: 0, phrase: phrases[0]!, scope: scopeAbove, ordersBeforeSentence: ordersBefore };
  const noBrackets = { openBrackets: [], isExampleOrSolution: false, isLimit: false };
  const position: ReadingPosition = { ...start, ...firstPhrase, ...noBrackets };
  for (const [at, phrase] of phrases.entries()) {
    Object.assign(position, { at, phrase, previous: phrases[at - 1] });
    advancePastMark(position);
    // Words like "按理想体重" (by the ideal weight) are about all doses of the passage.
    if (phrase.has('doubtful')) for (const order of answer.orders.slice(ordersBefore)) order.isDoubtful = true;
    readPhrase(position);
  }
  return scopeForLinesBelow(position);
}

function readPhrase(position: ReadingPosition): void {
  const { phrase, scope, openBrackets, isExampleOrSolution } = position;
  const phraseScope = readScope(position);
  const isLimit = phrase.has('limit', 'limitAmount') || isFurtherLimit(position);
  position.isLimit = isLimit;
  // People who change to another drug don't get the drug before: "老年人改用胺碘酮 5 mg/kg" (old people; change to 胺碘酮).
  if (phrase.has('replaced')) addOrder(position, { ...phraseScope, drug: scope.drug });

  const isDoseForPeople = isDose(phrase) && phrase.people.length > 0;
  const isIgnored = isExampleOrSolution && !isDoseForPeople;
  const onlyExplainsPeople = openBrackets.at(-1)?.isAboutPeople;
  if (isLimit && phrase.amount) readLimit(position, phraseScope);
  else if (isIgnored) return;
  else if (phrase.amount) readAmount(position, phraseScope);
  else if (!onlyExplainsPeople) readRemark(position, phraseScope);
}

/** Adds a phrase to the scope. "除新生儿外均可用布洛芬 10 mg/kg" (except newborns) gives the dose to everybody else. */
function readScope(position: ReadingPosition): Scope {
  const { phrase, scope } = position;
  const phraseScope = scopeWithPhrase(position);
  if (!phrase.amount || !phrase.has('excepted')) return phraseScope;
  // Adds an order without a dose for the people who are excepted.
  addOrder(position, phraseScope);
  const { people, peopleBeforeDose, possiblePeople } = scope;
  return { ...phraseScope, people, peopleBeforeDose, possiblePeople };
}

/** True for a second limit: the 1 g of "最大 3 g/日、1 g/次". In "最大 0.6 g，成人 0.4 g" the 0.4 g is the dose of adults. */
function isFurtherLimit({ openBrackets, isLimit, phrase }: ReadingPosition): boolean {
  const { amount, people, after, has } = phrase;
  const isInBrackets = openBrackets.length > 0 && after !== 'sentenceEnd';
  return isLimit && amount?.kind === 'amount' && !has('minimum') && (people.length === 0 || isInBrackets);
}
