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

/** Texts in which a number isn't the number of a list item. In these patterns, `\n` stands for the number. */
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
  for (let position = text.indexOf(mark, 1); position > 0; position = text.indexOf(mark, position + 1)) {
    const textAfter = text.slice(position + mark.length) + textBelow;
    if (isListNumber(text.slice(0, position), mark, textAfter)) return position;
  }
  return -1;
}

/** Splits a line at each list number that follows `lastMark`: at "2." and "3." after "1.". */
function splitAtMarks(line: KeptLine, lastMark: string, textBelow: string): KeptLine[] {
  const mark = markAfter(lastMark);
  const markAt = lastMark ? findMarkWithin(line.text, mark, textBelow) : -1;
  if (markAt < 0) return [line];
  const textAfter = line.text.slice(markAt + mark.length).trimStart();
  const charactersAfter = withoutWhitespace(mark + textAfter).length;
  const firstItem = { ...line, text: line.text.slice(0, markAt).trimEnd(), charactersAfter };
  return [firstItem, ...splitAtMarks({ ...line, text: textAfter, mark }, mark, textBelow)];
}

/** Moves a Chinese list number from a line's text to `mark`, if it is "一、" or comes next after `lastMark`. */
function withNumeralAsMark(line: KeptLine, lastMark: string): KeptLine {
  const opensList = !line.mark && line.text.startsWith('一、');
  const numeral = opensList ? '一、' : markAfter(line.mark || lastMark);
  // Only Chinese numerals count as list numbers here, because a digit may belong to the line above: "L4/⏎5".
  const isNumeral = numeral !== '' && !/\d/.test(numeral);
  if (!isNumeral || !line.text.startsWith(numeral)) return line;
  return { ...line, mark: numeral, text: line.text.slice(numeral.length).trimStart() };
}

/** Gives each item of a numbered list a line of its own, also if several items stand on one line. */
export function splitListItems(lines: readonly KeptLine[]): KeptLine[] {
  let lastMark = '';
  return lines.flatMap((line, index) => {
    const { mark: markBelow = '', text: textBelow = '' } = lines[index + 1] ?? {};
    const markedLine = withNumeralAsMark(line, lastMark);
    const items = splitAtMarks(markedLine, markedLine.mark || lastMark, markBelow + textBelow);
    lastMark = items.at(-1)!.mark || lastMark;
    return items;
  });
}
