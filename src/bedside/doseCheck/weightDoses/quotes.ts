import { HAS_AMOUNT, type Line, linesAbove, PARAGRAPH_RANK, remarksOf } from './lines';
import type { DoseOrder } from './orders';
import { isPatientSelf, type People, withSigns } from './people';

type Orders = readonly DoseOrder[];
type QuotedAnswer = { lines: readonly Line[]; ordersWithTotal: Orders; addressToPatient: (text: string) => string };

const MOST_LETTERS = 80;
/** A quote with important words may be longer by this number of letters, and again for each further dose. */
const MORE_LETTERS = 40;
const MOST_QUOTES = 2;

/** Words that may speak against a dose: people, limits, bans. Single characters are used to match many wordings. */
const IMPORTANT_WORDS =
  /[岁龄老幼儿婴孩童孕妊哺肾肝透胖弱者减酌半禁忌慎避勿限封超]|成人|体重|CrCl|GFR|最[大高多]|极量|调整|延长|不[宜用推建给能可应]|分[为成]?\s?[\d一二两三四]|[≤≥<>]|max/i;

/** Heads of columns that a quote leaves out, because the cells are clear without them: the "药物" (drug) of "药物：布洛芬". */
const NEEDLESS_HEADS =
  /(^|，)(?:药[物品]?|药?名称?|人群|对象|适应[证症]|疾病|项目|情况|剂量|用量|用法|用法用量|备注|说明|注意|注意事项)：/g;

const CLAUSES = /(?:（[^（）]{0,60}）|[^，。；])+[，。；]*/g;

function withBoldDoses(passage: string, orders: Orders, addressToPatient: (text: string) => string): string {
  // The position `phraseIndex` of a dose was counted in this text, where one character stands for each mention of people.
  const textWithSigns = withSigns(addressToPatient(passage), []);
  return orders.reduce((text, { phrase }) => {
    const { text: dose, at } = phrase.amount!;
    // The passage may contain the same dose several times.
    const piecesBeforeDose = textWithSigns.slice(0, at).split(dose).length;
    const pieces = text.split(dose);
    if (pieces.length <= piecesBeforeDose) return text;
    const textBefore = pieces.slice(0, piecesBeforeDose).join(dose);
    const textAfter = pieces.slice(piecesBeforeDose).join(dose);
    return `${textBefore}**${dose}**${textAfter}`;
  }, passage);
}

/** Leaves out titles and clauses until the quote is short enough, unimportant ones first. Doses in bold always stay. */
function shortened(titles: readonly string[], clauses: readonly string[], mostLetters: number): string {
  const pieces = [...titles, ...clauses];
  const indexes = pieces.map((_, index) => index);
  const hasDose = (index: number) => pieces[index]!.includes('**');
  const firstDose = indexes.findIndex(hasDose);
  // The clauses beside a dose are important, too: "q6h", or the first cell of a row.
  const isBesideDose = (index: number) => Math.abs(index - firstDose) === 1;
  const isImportant = (index: number) => IMPORTANT_WORDS.test(pieces[index]!) || isBesideDose(index);
  const titleIndexes = indexes.slice(0, titles.length);
  const clausesBeforeDose = indexes.slice(titles.length, firstDose);
  const clausesAfterDose = indexes.slice(firstDose).filter(index => !hasDose(index));
  const farthestClausesFirst = [...clausesBeforeDose, ...clausesAfterDose.reverse()];
  const leastImportantFirst = [
    ...[...titleIndexes, ...farthestClausesFirst].filter(index => !isImportant(index)),
    ...[...farthestClausesFirst, ...titleIndexes].filter(isImportant),
  ];
  let length = pieces.join('').length;
  for (const index of leastImportantFirst) {
    const maxLength = isImportant(index) ? mostLetters + MORE_LETTERS : mostLetters;
    if (length <= maxLength) continue;
    length -= pieces[index]!.length;
    const isTitle = index < titles.length;
    pieces[index] = isTitle ? '' : '…';
  }
  return pieces.join('').replace(/…+/g, '…');
}

/** Returns the titles above a line. A paragraph with a dose of its own is no title. */
const titlesOf = (line: Line) =>
  linesAbove(line).filter(({ text, isTitle, rank }) => isTitle || rank > PARAGRAPH_RANK || !HAS_AMOUNT.test(text));

/** True for a title above the whole answer that names the patient: "该患儿（6 岁，20 kg）急诊常用药" (drugs for this child). */
function isTitleWithPatient({ text, rank }: Line, addressToPatient: (text: string) => string): boolean {
  const foundPeople: People[] = [];
  withSigns(addressToPatient(text), foundPeople);
  return rank === 0 && foundPeople.some(isPatientSelf);
}

const areInSamePassage = (a: DoseOrder, b: DoseOrder) => a.lineIndex === b.lineIndex && a.passage === b.passage;

function quoteOf(order: DoseOrder, { ordersWithTotal, lines, addressToPatient }: QuotedAnswer): string {
  const ordersOfPassage = ordersWithTotal.filter(other => areInSamePassage(order, other));
  const line = lines[order.lineIndex]!;
  const passage = withBoldDoses(order.passage, ordersOfPassage, addressToPatient);
  const otherRemarks = remarksOf(line).filter(remark => !order.passage.includes(remark));
  const text = [passage, ...otherRemarks].join('，').replace(NEEDLESS_HEADS, '$1');
  // Only the first quote of an answer repeats who the patient is.
  const isFirstQuote = order.lineIndex === ordersWithTotal[0]!.lineIndex;
  const titles = titlesOf(line)
    .filter(title => isFirstQuote || !isTitleWithPatient(title, addressToPatient))
    .map(title => `${title.text.replace(/[：:。]$/, '')} › `);
  const mostLetters = MOST_LETTERS + MORE_LETTERS * (ordersOfPassage.length - 1);
  return shortened(titles, text.match(CLAUSES) ?? [], mostLetters).replace(/[，。；]+$/, '');
}

/** Returns the words from which a total was calculated, with their titles. Doses with a total are in bold. */
export function quotesOf(ordersOfTotal: Orders, answer: QuotedAnswer): string {
  const isFirstOfPassage = (order: DoseOrder) => ordersOfTotal.find(other => areInSamePassage(order, other)) === order;
  const quotedOrders = ordersOfTotal.filter(isFirstOfPassage).slice(0, MOST_QUOTES);
  const quotes = quotedOrders.map(order => quoteOf(order, answer));
  return [...new Set(quotes)].join('\n');
}
