import { ANSWER_TITLE_RANK, HAS_AMOUNT, type Line, linesAbove, PARAGRAPH_RANK, remarksOf } from './lines';
import type { DoseOrder } from './orders';
import { isPatientSelf, peopleIn, replacePeopleBySigns } from './people';

type Orders = readonly DoseOrder[];
type QuotedAnswer = { lines: readonly Line[]; ordersWithTotal: Orders; addressToPatient: (text: string) => string };

const MOST_LETTERS = 80;
/** A quote may exceed `MOST_LETTERS` by this much for words like 最大 (at most), and for each dose after the first. */
const MORE_LETTERS = 40;
const MOST_QUOTES = 2;

/** Words that may speak against a dose: people, limits, bans. Single characters are used to match many wordings. */
const IMPORTANT_WORDS =
  /[岁龄老幼儿婴孩童孕妊哺肾肝透胖弱者减酌半禁忌慎避勿限封超]|成人|体重|CrCl|GFR|最[大高多]|极量|调整|延长|不[宜用推建给能可应]|分[为成]?\s?[\d一二两三四]|[≤≥<>]|max/i;

/** Column heads that a quoted table row leaves out, because the cells are clear alone: "药物" (drug) in "药物：布洛芬". */
const NEEDLESS_HEADS =
  /(?<=^|，)(?:药[物品]?|药?名称?|人群|对象|适应[证症]|疾病|项目|情况|剂量|用量|用法|用法用量|备注|说明|注意|注意事项)：/g;

const CLAUSES = /(?:（[^（）]{0,60}）|[^，。；])+[，。；]*/g;

function withBoldDoses(passage: string, orders: Orders, addressToPatient: (text: string) => string): string {
  // A dose's position `at` only fits this text, where one character replaces each word for people, such as 儿童 (child).
  const { textWithSigns } = replacePeopleBySigns(addressToPatient(passage));
  return orders.reduce((text, { phrase }) => {
    const { text: dose, at } = phrase.amount!;
    let sameDosesBefore = textWithSigns.slice(0, at).split(dose).length - 1;
    return text.replaceAll(dose, () => (sameDosesBefore-- === 0 ? `**${dose}**` : dose));
  }, passage);
}

/** Leaves out titles and clauses until the quote is short enough, unimportant ones first. Doses in bold always stay. */
function shortened(titles: readonly string[], clauses: readonly string[], mostLetters: number): string {
  const texts = [...titles, ...clauses];
  const firstDose = texts.findIndex(text => text.includes('**'));
  const pieces = texts.map((text, index) => {
    const isBesideDose = Math.abs(index - firstDose) === 1;
    return { text, isTitle: index < titles.length, isImportant: isBesideDose || IMPORTANT_WORDS.test(text) };
  });
  const titlePieces = pieces.slice(0, titles.length);
  const clausesBeforeDose = pieces.slice(titles.length, firstDose);
  const clausesAfterDose = pieces.slice(firstDose).filter(({ text }) => !text.includes('**'));
  const farthestClausesFirst = [...clausesBeforeDose, ...clausesAfterDose.reverse()];
  let length = texts.join('').length;
  const leaveOut = (removablePieces: typeof pieces, maxLength: number) => {
    for (const piece of removablePieces) {
      if (length <= maxLength) return;
      length -= piece.text.length;
      piece.text = piece.isTitle ? '' : '…';
    }
  };
  const unimportantPieces = [...titlePieces, ...farthestClausesFirst].filter(piece => !piece.isImportant);
  const importantPieces = [...farthestClausesFirst, ...titlePieces].filter(piece => piece.isImportant);
  leaveOut(unimportantPieces, mostLetters);
  leaveOut(importantPieces, mostLetters + MORE_LETTERS);
  const shortText = pieces.map(({ text }) => text).join('');
  return shortText.replace(/…+/g, '…');
}

/** True for a title above the whole answer that names the patient: "该患儿（6 岁，20 kg）急诊常用药" (drugs for this child). */
const isTitleWithPatient = ({ text, rank }: Line, addressToPatient: (text: string) => string) =>
  rank === ANSWER_TITLE_RANK && peopleIn(addressToPatient(text)).some(isPatientSelf);

const areInSamePassage = (a: DoseOrder, b: DoseOrder) => a.lineIndex === b.lineIndex && a.passage === b.passage;

function titlesOfQuote(order: DoseOrder, { ordersWithTotal, lines, addressToPatient }: QuotedAnswer): string[] {
  const isFirstQuote = order.lineIndex === ordersWithTotal[0]!.lineIndex;
  const isParagraphWithDose = ({ text, isTitle, rank }: Line) =>
    !isTitle && rank <= PARAGRAPH_RANK && HAS_AMOUNT.test(text);
  const titles = linesAbove(lines[order.lineIndex]!).filter(line => !isParagraphWithDose(line));
  const neededTitles = titles.filter(title => isFirstQuote || !isTitleWithPatient(title, addressToPatient));
  return neededTitles.map(({ text }) => `${text.replace(/[：:。]$/, '')} › `);
}

function quoteOf(order: DoseOrder, answer: QuotedAnswer): string {
  const dosesInBold = answer.ordersWithTotal.filter(other => areInSamePassage(order, other));
  const passage = withBoldDoses(order.passage, dosesInBold, answer.addressToPatient);
  const otherRemarks = remarksOf(answer.lines[order.lineIndex]!).filter(remark => !order.passage.includes(remark));
  const text = [passage, ...otherRemarks].join('，').replace(NEEDLESS_HEADS, '');
  const mostLetters = MOST_LETTERS + MORE_LETTERS * (dosesInBold.length - 1);
  return shortened(titlesOfQuote(order, answer), text.match(CLAUSES) ?? [], mostLetters).replace(/[，。；]+$/, '');
}

/** Quotes the words of the answer that give a dose, after the titles above them. Each calculated dose is in bold. */
export function quotesOf(ordersOfNote: Orders, answer: QuotedAnswer): string {
  const isFirstOfPassage = (order: DoseOrder) => ordersOfNote.find(other => areInSamePassage(order, other)) === order;
  const quotedOrders = ordersOfNote.filter(isFirstOfPassage).slice(0, MOST_QUOTES);
  const quotes = quotedOrders.map(order => quoteOf(order, answer));
  return [...new Set(quotes)].join('\n');
}
