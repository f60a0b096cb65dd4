import { withoutWhitespace } from '#/qc/rules/wording';
import type { KeptLine } from './joinLines';
import { MEASUREMENT } from './residue';

/** A list number at the head of a line. "2.9m/s，" and "5），" are excluded: they end a clause of the line before. */
const LIST_NUMBER = /^(?:[(（]?[1-9]\d?\s*[.、)）](?!(?:\d[\w/]*)?[，。；)）])|[①-⑳])/;

/** Returns the list number at the head of a line, with its punctuation: "1.", "（2）", "③". Otherwise returns "". */
export function listMark(line: string): string {
  const text = line.trim();
  const isMeasurement = text.search(MEASUREMENT) === 0;
  return (!isMeasurement && LIST_NUMBER.exec(text)?.[0]) || '';
}

export const stripListMark = (line: string) =>
  (listMark(line) ? line.trim().slice(listMark(line).length) : line).replace(/^(?:[\s•·●■◆*|]|-(?!\d))+/, '');

const NUMERALS = '①②③④⑤⑥⑦⑧⑨⑩一二三四五六七八九十';

/** Returns the list number that comes next: "（2）" after "（1）", "②" after "①". */
const markAfter = (mark: string) =>
  withoutWhitespace(mark).replace(/\d+|[①-⑨一二三四五六七八九]/, number =>
    /\d/.test(number) ? `${Number(number) + 1}` : NUMERALS[NUMERALS.indexOf(number) + 1]!,
  );

/** Texts around a number that is no list number. In these patterns, a line break takes the place of the number. */
const TEXTS_AROUND_OTHER_NUMBERS = [
  /[第约、/~\d-]\.?\n/, // "第2、3肋", "L1/2、L2/3", "2026.1.2."
  /(?<![气血脓])[颈胸腰骶]\n[颈胸腰骶]/, // "胸2、腰1椎体"
  /\b[A-Za-z]\n/, // "L2、L3"
  /RADS[^\dA-Z，。；]{0,6}\n/, // "TI-RADS 2."
  /[（(][^（()）]*\n/, // "（①②TI-RADS 3类）"
  /\n\s*(?:[\d，。；、）)]|$)/, // "2.5cm"
];
/** Two numerals that belong together: "二、三尖瓣" (mitral and tricuspid valve). */
const PAIR_OF_NUMERALS = /二、三|三、四/;

const isListNumber = (textBefore: string, mark: string, textAfter: string) =>
  !TEXTS_AROUND_OTHER_NUMBERS.some(texts => texts.test(`${textBefore}\n${textAfter}`)) &&
  !PAIR_OF_NUMERALS.test(mark + textAfter[0]);

/** Returns the position of the list number `mark` within a line, or -1. The line's first character doesn't count. */
function findMarkWithin(text: string, mark: string, textBelow: string): number {
  for (let at = text.indexOf(mark, 1); at > 0; at = text.indexOf(mark, at + 1)) {
    const textAfter = text.slice(at + mark.length) + textBelow;
    if (isListNumber(text.slice(0, at), mark, textAfter)) return at;
  }
  return -1;
}

/** Splits an item at the list number `mark`, which becomes the number of the second item. */
function splitAtMark(item: KeptLine, mark: string, markAt: number): [KeptLine, KeptLine] {
  const textAfter = item.text.slice(markAt + mark.length).trimStart();
  const charactersAfter = withoutWhitespace(mark + textAfter).length;
  const before = { ...item, text: item.text.slice(0, markAt).trimEnd(), charactersAfter };
  return [before, { ...item, text: textAfter, mark }];
}

/** Gives each item of a numbered list a line of its own, also if several items stand on one line. */
export function splitListItems(lines: readonly KeptLine[]): KeptLine[] {
  let nextMark = '';
  return lines.flatMap((line, at) => {
    if (line.mark) nextMark = markAfter(line.mark);
    else if (line.text.startsWith('一、')) nextMark = '一、';
    const lineBelow = lines[at + 1];
    const textBelow = lineBelow ? lineBelow.mark + lineBelow.text : '';
    const finishedItems: KeptLine[] = [];
    let item = line;
    // A Chinese numeral may open the line. A digit there belongs to the line above ("L4/⏎5"), or already is the line's mark.
    const isOpenedByNumeral = nextMark !== '' && !/\d/.test(nextMark) && line.text.startsWith(nextMark);
    if (isOpenedByNumeral) {
      [, item] = splitAtMark(line, nextMark, 0);
      nextMark = markAfter(nextMark);
    }
    while (nextMark) {
      const markAt = findMarkWithin(item.text, nextMark, textBelow);
      if (markAt < 0) break;
      const [finishedItem, nextItem] = splitAtMark(item, nextMark, markAt);
      finishedItems.push(finishedItem);
      item = nextItem;
      nextMark = markAfter(nextMark);
    }
    return [...finishedItems, item];
  });
}
