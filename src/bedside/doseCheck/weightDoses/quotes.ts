import { HAS_AMOUNT, type Line, linesAbove, PARAGRAPH_RANK, remarksOf } from './lines';
import type { DoseOrder } from './orders';
import { isPatientSelf, type People, withSigns } from './people';

const MOST_LETTERS = 80;
/** A quote may be so much longer if it has important words, and again for each further dose. */
const MORE_LETTERS = 40;
const MOST_QUOTES = 2;

/** Words that may speak against a dose: people, limits, bans. Most are single characters, to match many wordings. */
const IMPORTANT_WORDS =
  /[岁龄老幼儿婴孩童孕妊哺肾肝透胖弱者减酌半禁忌慎避勿限封超]|成人|体重|CrCl|GFR|最[大高多]|极量|调整|延长|不[宜用推建给能可应]|分[为成]?\s?[\d一二两三四]|[≤≥<>]|max/i;

/** Column heads that a quote leaves out, because the cells are clear without them: the "药物" of "药物：布洛芬". */
const NEEDLESS_HEADS =
  /(^|，)(?:药[物品]?|药?名称?|人群|对象|适应[证症]|疾病|项目|情况|剂量|用量|用法|用法用量|备注|说明|注意|注意事项)：/g;

const CLAUSES = /(?:（[^（）]{0,60}）|[^，。；])+[，。；]*/g;

/** Writes the doses of a passage in bold. */
function withBoldDoses(
  passage: string,
  orders: readonly DoseOrder[],
  addressToPatient: (text: string) => string,
): string {
  // The places of the doses are those in this text, in which signs stand for people. It has the same doses.
  const readText = withSigns(addressToPatient(passage), []);
  return orders.reduce((text, { phrase }) => {
    const { text: dose, at } = phrase.amount!;
    // The same dose may stand in the passage several times.
    const occurrence = readText.slice(0, at).split(dose).length;
    const pieces = text.split(dose);
    if (pieces.length <= occurrence) return text;
    return `${pieces.slice(0, occurrence).join(dose)}**${dose}**${pieces.slice(occurrence).join(dose)}`;
  }, passage);
}

/** Leaves out titles and clauses until the quote is short enough, unimportant ones first. Doses in bold always stay. */
function shortened(titles: readonly string[], clauses: readonly string[], mostLetters: number): string {
  const pieces = [...titles, ...clauses];
  const places = pieces.map((_, at) => at);
  const hasDose = (at: number) => pieces[at]!.includes('**');
  const firstDose = places.findIndex(hasDose);
  // The clauses beside the dose are important, too: "q6h", or the first cell of a row.
  const isImportant = (at: number) => IMPORTANT_WORDS.test(pieces[at]!) || Math.abs(at - firstDose) === 1;
  const titlePlaces = places.slice(0, titles.length);
  const farthestFirst = [...places.slice(titles.length, firstDose), ...places.slice(firstDose).reverse()];
  const clausePlaces = farthestFirst.filter(at => !hasDose(at));
  const leastImportantFirst = [
    ...[...titlePlaces, ...clausePlaces].filter(at => !isImportant(at)),
    ...[...clausePlaces, ...titlePlaces].filter(isImportant),
  ];

  let length = pieces.join('').length;
  for (const at of leastImportantFirst) {
    if (length <= (isImportant(at) ? mostLetters + MORE_LETTERS : mostLetters)) continue;
    length -= pieces[at]!.length;
    pieces[at] = at < titles.length ? '' : '…';
  }
  return pieces.join('').replace(/…+/g, '…');
}

/** Returns the titles of a line. A paragraph with a dose of its own is excluded. */
const titlesOf = (line: Line) =>
  linesAbove(line).filter(({ text, isTitle, rank }) => isTitle || rank > PARAGRAPH_RANK || !HAS_AMOUNT.test(text));

/** True for a title over the whole answer that names the patient: "该患儿（6 岁，20 kg）急诊常用药". */
function isTitleWithPatient({ text, rank }: Line, addressToPatient: (text: string) => string): boolean {
  const foundPeople: People[] = [];
  withSigns(addressToPatient(text), foundPeople);
  return rank === 0 && foundPeople.some(isPatientSelf);
}

/** Returns the answer's own words for a total, with the titles above them. Doses that have a total are in bold. */
export function quotesOf(
  ordersOfTotal: readonly DoseOrder[],
  allOrders: readonly DoseOrder[],
  lines: readonly Line[],
  addressToPatient: (text: string) => string,
): string {
  const isInPassageOf = (order: DoseOrder) => (other: DoseOrder) =>
    other.line === order.line && other.passage === order.passage;
  const firstOfEachPassage = ordersOfTotal.filter((order, at) => ordersOfTotal.findIndex(isInPassageOf(order)) === at);
  const quotes = firstOfEachPassage.slice(0, MOST_QUOTES).map(order => {
    const ordersOfPassage = allOrders.filter(isInPassageOf(order));
    const line = lines[order.line]!;
    const otherRemarks = remarksOf(line).filter(remark => !order.passage.includes(remark));
    const passage = withBoldDoses(order.passage, ordersOfPassage, addressToPatient);
    const text = [passage, ...otherRemarks].join('，').replace(NEEDLESS_HEADS, '$1');
    const mostLetters = MOST_LETTERS + MORE_LETTERS * (ordersOfPassage.length - 1);
    // Only the first quote of an answer repeats who the patient is.
    const isFirstLine = order.line === allOrders[0]!.line;
    const titles = titlesOf(line)
      .filter(title => isFirstLine || !isTitleWithPatient(title, addressToPatient))
      .map(title => `${title.text.replace(/[：:。]$/, '')} › `);
    return shortened(titles, text.match(CLAUSES) ?? [], mostLetters).replace(/[，。；]+$/, '');
  });
  return [...new Set(quotes)].join('\n');
}
