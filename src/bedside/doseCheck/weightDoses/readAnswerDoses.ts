import { addPhraseToFacts, factsForLinesBelow, NO_FACTS, peopleOf, readMarkBeforePhrase } from './doseFacts';
import { type Line, PARAGRAPH_RANK, passagesOf } from './lines';
import type { AnswerDoses, DoseFacts, PassagePlace, Position } from './orders';
import { excludePeopleFromUsualDose, readAmount, readLimit } from './orders';
import { hasDosePerKg, phrasesOf } from './phrases';
import { readRemark } from './remarks';

/**
 * Reads the doses of an answer, with the people, limits and bans that belong to them. An example:
 *
 *     ### 布洛芬（6 个月以下禁用）
 *     - 每次 10 mg/kg，最大 400 mg；老年人减半
 *
 * The title names the drug of the doses below. "6 个月以下禁用" (forbidden below 6 months) becomes an order without a dose
 * for these babies, "每次 10 mg/kg" an order for everybody, "最大 400 mg" a limit of this order, and "老年人减半" (half for old
 * people) an order without a dose for old people. Then `patientDoses.ts` chooses the orders for the patient.
 */
export function readAnswerDoses(lines: readonly Line[], addressToPatient: (text: string) => string): AnswerDoses {
  const answer: AnswerDoses = { orders: [], limits: [], foundPeople: [] };
  const factsByLine = new Map<Line, DoseFacts>();
  const linesWithLinesBelow = new Set(lines.map(({ parent }) => parent));
  const indexes = new Map(lines.map((line, index) => [line, index]));
  for (const [lineIndex, line] of lines.entries()) {
    if (answer.orders.length > MAX_ORDERS) break;
    const title = line.parent;
    const titleIndex = title && indexes.get(title);
    const factsOfTitle = (title && factsByLine.get(title)) ?? NO_FACTS;
    const factsFromTitles = inheritedFacts(line, factsOfTitle);
    const start = { answer, lineIndex, titleIndex, factsFromTitles, hasLinesBelow: linesWithLinesBelow.has(line) };
    for (const passage of passagesOf(line)) factsByLine.set(line, readPassage({ ...start, passage }, addressToPatient));
    if (title && dividesDoseOfNextLine(factsByLine.get(line)!, factsOfTitle)) {
      factsByLine.set(title, { ...factsOfTitle, mayBeDailyDose: true });
    }
  }
  return answer;
}

/** True if a line says that the dose in the next line is given in parts: "用法：分 3 次口服" (in 3 parts), "剂量：40 mg/kg". */
const dividesDoseOfNextLine = ({ mayBeDailyDose, drug, lastDose }: DoseFacts, factsOfTitle: DoseFacts) =>
  mayBeDailyDose && !lastDose && drug !== '' && drug === factsOfTitle.drug;

/** A line's doses are for the drug, people and route in its title. From a paragraph above, only the people count. */
function inheritedFacts({ rank, parent }: Line, factsOfTitle: DoseFacts): DoseFacts {
  const { certainPeople } = factsOfTitle;
  const isParagraphBelowParagraph = rank <= PARAGRAPH_RANK && !parent?.isTitle;
  const facts = isParagraphBelowParagraph ? NO_FACTS : factsOfTitle;
  return { ...facts, certainPeople, peopleBeforeDose: certainPeople };
}

/** If an answer has more doses and bans on drugs, no dose is calculated: it takes too long. Real answers have fewer. */
export const MAX_ORDERS = 150;

/** Adds a line's doses, bans and limits to `answer`. Returns what the line says about the doses in lines below it. */
function readPassage(place: PassagePlace, addressToPatient: (text: string) => string): DoseFacts {
  const { answer, factsFromTitles, passage } = place;
  const ordersBefore = answer.orders.length;
  const phrases = phrasesOf(addressToPatient(passage));
  for (const { people } of phrases) answer.foundPeople.push(...people);
  const position: Position = {
    ...place,
    phrases,
    phrase: phrases[0]!,
    factsSoFar: factsFromTitles,
    ordersBeforeSentence: ordersBefore,
    openBrackets: [],
    isExplanation: false,
    wasLastPhraseLimit: false,
  };
  for (const [index, phrase] of phrases.entries()) {
    position.previousPhrase = phrases[index - 1];
    position.phrase = phrase;
    readMarkBeforePhrase(position);
    // Words like "按理想体重" (by the ideal weight) are about all doses of the passage.
    const ordersNotByWeight = phrase.has('notByWeight') ? answer.orders.slice(ordersBefore) : [];
    for (const order of ordersNotByWeight) order.mustNotCalculate = true;
    readPhrase(position);
  }
  return factsForLinesBelow(position);
}

function readPhrase(position: Position): void {
  const { phrase, factsSoFar, openBrackets, isExplanation } = position;
  const factsWithPhrase = addPhraseToFacts(position);
  const isForAllOthers = phrase.amount && phrase.has('allExcept');
  const facts = isForAllOthers ? factsForAllOthers(position, factsWithPhrase) : factsWithPhrase;
  // In "茶碱 5 mg/kg，老年人改用胺碘酮 5 mg/kg" (old people get 胺碘酮 instead), old people don't get 茶碱.
  if (phrase.has('otherDrugInstead')) excludePeopleFromUsualDose(position, { ...facts, drug: factsSoFar.drug });
  const isLimit = phrase.has('limit', 'limitAmount') || isFurtherLimit(position);
  position.wasLastPhraseLimit = isLimit;
  if (isLimit && phrase.amount) {
    readLimit(position, facts);
    return;
  }
  const isDoseForPeople = hasDosePerKg(phrase) && phrase.people.length > 0;
  if (isExplanation && !isDoseForPeople) return;
  const onlyExplainsPeople = openBrackets.at(-1)?.isAboutPeople;
  if (phrase.amount) readAmount(position, facts);
  else if (!onlyExplainsPeople) readRemark(position, facts);
}

/** Excludes the newborns of "除新生儿外均可用布洛芬 10 mg/kg" (all except newborns). Returns what holds for all others. */
function factsForAllOthers(position: Position, factsWithPhrase: DoseFacts): DoseFacts {
  excludePeopleFromUsualDose(position, factsWithPhrase);
  return { ...factsWithPhrase, ...peopleOf(position.factsSoFar) };
}

/** True for a second limit: the 1 g of "最大 3 g/日、1 g/次". In "最大 0.6 g，成人 0.4 g" the 0.4 g is the dose of adults. */
function isFurtherLimit({ openBrackets, wasLastPhraseLimit, phrase }: Position): boolean {
  const { amount, people, startsAfter, has } = phrase;
  const isInBrackets = openBrackets.length > 0 && startsAfter !== 'sentenceEnd';
  return wasLastPhraseLimit && amount?.kind === 'amount' && !has('minimum') && (people.length === 0 || isInBrackets);
}
