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

/** Surroundings in which a number is no list number. The line break stands in the place of the number. */
const NOT_A_LIST_NUMBER = [
  /[第约、/~\d-]\.?\n/, // "第2、3肋", "L1/2、L2/3", "2026.1.2."
  /(?<![气血脓])[颈胸腰骶]\n[颈胸腰骶]/, // "胸2、腰1椎体"
  /\b[A-Za-z]\n/, // "L2、L3"
  /RADS[^\dA-Z，。；]{0,6}\n/, // "TI-RADS 2."
  /[（(][^（()）]*\n/, // "（①②TI-RADS 3类）"
  /\n\s*(?:[\d，。；、）)]|$)/, // "2.5cm"
];
/** Two numerals that belong together: "二、三尖瓣" (mitral and tricuspid valve). */
const PAIR_OF_NUMERALS = /二、三|三、四/;

/** Returns the position of the list number `mark` after the head of a line, or -1. `textBelow` is the next line. */
function findMarkWithin(text: string, mark: string, textBelow: string): number {
  const afterHead = 1;
  for (let at = text.indexOf(mark, afterHead); at > 0; at = text.indexOf(mark, at + 1)) {
    const textAfter = text.slice(at + mark.length) + textBelow;
    const textWithBreakForMark = `${text.slice(0, at)}\n${textAfter}`;
    const isOtherNumber = NOT_A_LIST_NUMBER.some(surroundings => surroundings.test(textWithBreakForMark));
    const isPairOfNumerals = PAIR_OF_NUMERALS.test(mark + textAfter[0]);
    if (!isOtherNumber && !isPairOfNumerals) return at;
  }
  return -1;
}

/** Gives each item of a numbered list a line of its own, also if several items stand on one line. */
export function splitListItems(lines: readonly KeptLine[]): KeptLine[] {
  let expectedMark = '';
  return lines.flatMap((line, at) => {
    if (line.mark) expectedMark = markAfter(line.mark);
    else if (line.text.startsWith('一、')) expectedMark = '一、';
    const { mark: markBelow = '', text: textBelow = '' } = lines[at + 1] ?? {};
    const finishedItems: KeptLine[] = [];
    let lastItem = line;
    while (expectedMark) {
      // At the head of a line, only a Chinese numeral is a list number. A digit belongs to the line above: "L4/⏎5".
      const hasDigit = /\d/.test(expectedMark);
      const isAtHead = lastItem === line && line.text.startsWith(expectedMark) && !hasDigit;
      const markAt = isAtHead ? 0 : findMarkWithin(lastItem.text, expectedMark, markBelow + textBelow);
      if (markAt < 0) break;
      const textBeforeMark = lastItem.text.slice(0, markAt).trimEnd();
      const textAfterMark = lastItem.text.slice(markAt + expectedMark.length).trimStart();
      const charactersAfter = withoutWhitespace(expectedMark + textAfterMark).length;
      if (!isAtHead) finishedItems.push({ ...lastItem, text: textBeforeMark, charactersAfter });
      lastItem = { ...lastItem, text: textAfterMark, mark: expectedMark };
      expectedMark = markAfter(expectedMark);
    }
    return [...finishedItems, lastItem];
  });
}
