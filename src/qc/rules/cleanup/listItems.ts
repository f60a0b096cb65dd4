import { withoutWhitespace } from '#/qc/rules/wording';
import type { KeptLine } from './joinLines';
import { MEASUREMENT } from './residue';

/** "2.9m/s，" and "5），" end a clause that began on the line before, and no list has a number 0. */
const LIST_NUMBER = /^(?:[(（]?[1-9]\d?\s*[.、)）](?!(?:\d[\w/]*)?[，。；)）])|[①-⑳])/;

/** The number with which a list's item begins, and its mark: "1.", "（2）", "③"; else empty. */
export function listMark(line: string): string {
  const text = line.trim();
  return (text.search(MEASUREMENT) !== 0 && LIST_NUMBER.exec(text)?.[0]) || '';
}

/** Cuts a line's number or bullet, and nothing that follows it. */
export const stripListMark = (line: string) =>
  (listMark(line) ? line.trim().slice(listMark(line).length) : line).replace(/^(?:[\s•·●■◆*|]|-(?!\d))+/, '');

const NUMERALS = '①②③④⑤⑥⑦⑧⑨⑩一二三四五六七八九十';

/** "（2）" goes on behind "（1）", "②" behind "①". */
const following = (mark: string) =>
  withoutWhitespace(mark).replace(/\d+|[①-⑨一二三四五六七八九]/, number =>
    /\d/.test(number) ? `${Number(number) + 1}` : NUMERALS[NUMERALS.indexOf(number) + 1]!,
  );

/** Where a number is none of the list's. The line break stands for it and its mark. */
const NO_ITEM = [
  /[第约、/~\d-]\.?\n/, // "第2、3肋", "L1/2、L2/3", "2026.1.2."
  /(?<![气血脓])[颈胸腰骶]\n[颈胸腰骶]/, // "胸2、腰1椎体"
  /\b[A-Za-z]\n/, // "L2、L3"
  /RADS[^\dA-Z，。；]{0,6}\n/, // "TI-RADS 2."
  /[（(][^（()）]*\n/, // "（①②TI-RADS 3类）"
  /\n\s*(?:[\d，。；、）)]|$)/, // "2.5cm"
];
/** "二、三尖瓣" */
const TWO_OF_A_KIND = /二、三|三、四/;

function itemAt(text: string, mark: string, below: string): number {
  for (let at = text.indexOf(mark, 1); at > 0; at = text.indexOf(mark, at + 1)) {
    const after = text.slice(at + mark.length) + below;
    const around = `${text.slice(0, at)}\n${after}`;
    if (!NO_ITEM.some(place => place.test(around)) && !TWO_OF_A_KIND.test(mark + after[0])) return at;
  }
  return -1;
}

/** A list that begins with item 1 goes on with the next numbers in the same marks, also within a line. */
export function splitListItems(lines: readonly KeptLine[]): KeptLine[] {
  let next = '';
  return lines.flatMap((line, at) => {
    if (line.mark) next = following(line.mark);
    else if (line.text.startsWith('一、')) next = '一、';
    const { mark = '', text = '' } = lines[at + 1] ?? {};
    const items: KeptLine[] = [];
    let rest = line;
    while (next) {
      // At the head of a line only a numeral is left: a figure there goes on from above, "L4/⏎5、L5/S1".
      const isHead = rest === line && rest.text.startsWith(next) && !/\d/.test(next);
      const place = isHead ? 0 : itemAt(rest.text, next, mark + text);
      if (place < 0) break;
      const later = rest.text.slice(place + next.length).trimStart();
      if (place > 0) {
        items.push({
          ...rest,
          text: rest.text.slice(0, place).trimEnd(),
          behind: withoutWhitespace(next + later).length,
        });
      }
      rest = { ...rest, text: later, mark: next };
      next = following(next);
    }
    return [...items, rest];
  });
}
