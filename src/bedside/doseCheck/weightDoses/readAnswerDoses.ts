import { addPhraseToFacts, advancePastMark, factsForLinesBelow, NO_FACTS } from './doseFacts';
import { type Line, PARAGRAPH_RANK, passagesOf } from './lines';
import {
  type AnswerDoses,
  addOrder,
  type DoseFacts,
  hasDosePerKg,
  type ReadingPosition,
  readAmount,
  readLimit,
} from './orders';
import { phrasesOf } from './phrases';
import { readRemark } from './remarks';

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
  const factsByLine = new Map<Line, DoseFacts>();
  const titles = new Set(lines.map(({ above }) => above));
  const indexes = new Map(lines.map((line, index) => [line, index]));
  for (const [index, line] of lines.entries()) {
    if (answer.orders.length > MAX_ORDERS) break;
    const title = line.above;
    const factsOfTitle = (title && factsByLine.get(title)) ?? NO_FACTS;
    const { certainPeople } = factsOfTitle;
    // A paragraph keeps the people of the paragraph above it, but not the drug.
    const isParagraphBelowParagraph = line.rank <= PARAGRAPH_RANK && !title?.isTitle;
    const inheritedFacts = isParagraphBelowParagraph ? NO_FACTS : factsOfTitle;
    const factsFromTitles = { ...inheritedFacts, certainPeople, peopleBeforeDose: certainPeople };
    const titleIndex = title && indexes.get(title);
    const start = { answer, lineIndex: index, titleIndex, factsFromTitles, hasLinesBelow: titles.has(line) };
    for (const passage of passagesOf(line)) factsByLine.set(line, readPassage({ ...start, passage }, addressToPatient));
    // "用法：分 3 次口服" (in three parts) also divides the dose of the next line, "剂量：40 mg/kg", if the drug is the same.
    const { mayBeDailyDose, drug, lastDose } = factsByLine.get(line)!;
    const dividesNextDose = mayBeDailyDose && !lastDose && drug !== '' && drug === factsOfTitle.drug;
    if (title && dividesNextDose) factsByLine.set(title, { ...factsOfTitle, mayBeDailyDose });
  }
  return answer;
}

/** The largest number of orders that are compared. Real answers have fewer orders, and more would take too long. */
export const MAX_ORDERS = 150;

type PassageStart = Pick<
  ReadingPosition,
  'answer' | 'lineIndex' | 'titleIndex' | 'passage' | 'factsFromTitles' | 'hasLinesBelow'
>;

/** Reads a line, or one dose of a table row, and adds its orders and limits. Returns the scope for the lines below. */
function readPassage(start: PassageStart, addressToPatient: (text: string) => string): DoseFacts {
  const { answer, factsFromTitles, passage } = start;
  const ordersBefore = answer.orders.length;
  const phrases = phrasesOf(addressToPatient(passage), answer.foundPeople);
  const firstPhrase = {
    phrases,
    phraseIndex: 0,
    phrase: phrases[0]!,
    factsSoFar: factsFromTitles,
    ordersBeforeSentence: ordersBefore,
  };
  const noBrackets = { openBrackets: [], isExampleOrSolution: false, wasLastPhraseLimit: false };
  const position: ReadingPosition = { ...start, ...firstPhrase, ...noBrackets };
  for (const [phraseIndex, phrase] of phrases.entries()) {
    Object.assign(position, { phraseIndex, phrase, previousPhrase: phrases[phraseIndex - 1] });
    advancePastMark(position);
    // Words like "按理想体重" (by the ideal weight) are about all doses of the passage.
    if (phrase.has('notByWeight'))
      for (const order of answer.orders.slice(ordersBefore)) order.isUnsafeToCalculate = true;
    readPhrase(position);
  }
  return factsForLinesBelow(position);
}

function readPhrase(position: ReadingPosition): void {
  const { phrase, factsSoFar, openBrackets, isExampleOrSolution } = position;
  const factsWithPhrase = readFacts(position);
  const isLimit = phrase.has('limit', 'limitAmount') || isFurtherLimit(position);
  position.wasLastPhraseLimit = isLimit;
  // People who change to another drug don't get the drug before: "老年人改用胺碘酮 5 mg/kg" (old people; change to 胺碘酮).
  if (phrase.has('otherDrugInstead')) addOrder(position, { ...factsWithPhrase, drug: factsSoFar.drug });

  const isDoseForPeople = hasDosePerKg(phrase) && phrase.people.length > 0;
  const isIgnored = isExampleOrSolution && !isDoseForPeople;
  const onlyExplainsPeople = openBrackets.at(-1)?.isAboutPeople;
  if (isLimit && phrase.amount) readLimit(position, factsWithPhrase);
  else if (isIgnored) return;
  else if (phrase.amount) readAmount(position, factsWithPhrase);
  else if (!onlyExplainsPeople) readRemark(position, factsWithPhrase);
}

/** Adds a phrase to the scope. "除新生儿外均可用布洛芬 10 mg/kg" (except newborns) gives the dose to everybody else. */
function readFacts(position: ReadingPosition): DoseFacts {
  const { phrase, factsSoFar } = position;
  const factsWithPhrase = addPhraseToFacts(position);
  if (!phrase.amount || !phrase.has('allExcept')) return factsWithPhrase;
  // Adds an order without a dose for the people who are excepted.
  addOrder(position, factsWithPhrase);
  const { certainPeople, peopleBeforeDose, possiblePeople } = factsSoFar;
  return { ...factsWithPhrase, certainPeople, peopleBeforeDose, possiblePeople };
}

/** True for a second limit: the 1 g of "最大 3 g/日、1 g/次". In "最大 0.6 g，成人 0.4 g" the 0.4 g is the dose of adults. */
function isFurtherLimit({ openBrackets, wasLastPhraseLimit, phrase }: ReadingPosition): boolean {
  const { amount, people, startsAfter, has } = phrase;
  const isInBrackets = openBrackets.length > 0 && startsAfter !== 'sentenceEnd';
  return wasLastPhraseLimit && amount?.kind === 'amount' && !has('minimum') && (people.length === 0 || isInBrackets);
}
