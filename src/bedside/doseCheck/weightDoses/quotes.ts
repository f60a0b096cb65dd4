import { HAS_AMOUNT, type Line, linesAbove, PARAGRAPH_RANK, remarksOf } from './lines';
import type { DoseOrder } from './orders';
import { isPatientSelf, type People, withSigns } from './people';

const MAX_QUOTE = 80;
/** So much longer may words on people and limits make it, and each further dose. */
const MORE = 40;
const MAX_PLACES = 2;

/** What names people, limits or lessens a dose, by the roots of its words, since wordings have no end. */
const TELLS =
  /[岁龄老幼儿婴孩童孕妊哺肾肝透胖弱者减酌半禁忌慎避勿限封超]|成人|体重|CrCl|GFR|最[大高多]|极量|调整|延长|不[宜用推建给能可应]|分[为成]?\s?[\d一二两三四]|[≤≥<>]|max/i;

/** Heads of columns whose cells say for themselves what they are. */
const PLAIN_HEADS =
  /(^|，)(?:药[物品]?|药?名称?|人群|对象|适应[证症]|疾病|项目|情况|剂量|用量|用法|用法用量|备注|说明|注意|注意事项)：/g;

const CLAUSES = /(?:（[^（）]{0,60}）|[^，。；])+[，。；]*/g;

/** Marks doses in their passage. The reader knows their places behind signs for people, but has left all doses as they were. */
function withBold(passage: string, orders: readonly DoseOrder[], addressed: (text: string) => string): string {
  const read = withSigns(addressed(passage), []);
  return orders.reduce((text, { phrase }) => {
    const { text: dose, at } = phrase.amount!;
    const count = read.slice(0, at).split(dose).length;
    const pieces = text.split(dose);
    if (pieces.length <= count) return text;
    return `${pieces.slice(0, count).join(dose)}**${dose}**${pieces.slice(count).join(dose)}`;
  }, passage);
}

/**
 * Leaves out what tells least until the rest is short enough: first a far title, of what tells something a title last, and
 * never a dose in bold.
 */
function shortened(titles: readonly string[], clauses: readonly string[], most: number): string {
  const pieces = [...titles, ...clauses];
  const places = pieces.map((_, at) => at);
  const isOwn = (at: number) => pieces[at]!.includes('**');
  const first = places.findIndex(isOwn);
  // "q6h" and the first cell of a row stand right beside the dose.
  const tells = (at: number) => TELLS.test(pieces[at]!) || Math.abs(at - first) === 1;
  const above = places.slice(0, titles.length);
  const around = [...places.slice(titles.length, first), ...places.slice(first).reverse()].filter(at => !isOwn(at));
  const leastFirst = [...[...above, ...around].filter(at => !tells(at)), ...[...around, ...above].filter(tells)];

  let length = pieces.join('').length;
  for (const at of leastFirst) {
    if (length <= (tells(at) ? most + MORE : most)) continue;
    length -= pieces[at]!.length;
    pieces[at] = at < titles.length ? '' : '…';
  }
  return pieces.join('').replace(/…+/g, '…');
}

/** What a line stands under; a paragraph with a dose of its own is no title of what follows it. */
const titlesOf = (line: Line) =>
  linesAbove(line).filter(({ text, isTitle, rank }) => isTitle || rank > PARAGRAPH_RANK || !HAS_AMOUNT.test(text));

/** "该患儿（6 岁，20 kg）急诊常用药" over a whole answer, which names the patient. */
function isOnAll({ text, rank }: Line, addressed: (text: string) => string): boolean {
  const found: People[] = [];
  withSigns(addressed(text), found);
  return rank === 0 && found.some(isPatientSelf);
}

/**
 * The answer's own words for a sum: each line that gives it, behind its titles. All doses of that line that were worked out
 * are bold, so that their sums can share the words.
 */
export function quotesOf(
  places: readonly DoseOrder[],
  orders: readonly DoseOrder[],
  lines: readonly Line[],
  addressed: (text: string) => string,
): string {
  const isBeside = (order: DoseOrder) => (other: DoseOrder) =>
    other.line === order.line && other.passage === order.passage;
  const quotes = places
    .filter((place, at) => places.findIndex(isBeside(place)) === at)
    .slice(0, MAX_PLACES)
    .map(place => {
      const together = orders.filter(isBeside(place));
      const line = lines[place.line]!;
      const remarks = remarksOf(line).filter(remark => !place.passage.includes(remark));
      const said = [withBold(place.passage, together, addressed), ...remarks].join('，').replace(PLAIN_HEADS, '$1');
      const most = MAX_QUOTE + MORE * (together.length - 1);
      const isFirst = place.line === orders[0]!.line;
      const titles = titlesOf(line)
        .filter(title => isFirst || !isOnAll(title, addressed))
        .map(({ text }) => `${text.replace(/[：:。]$/, '')} › `);
      return shortened(titles, said.match(CLAUSES) ?? [], most).replace(/[，。；]+$/, '');
    });
  return [...new Set(quotes)].join('\n');
}
