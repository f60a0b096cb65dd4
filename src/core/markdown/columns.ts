import { joinNonEmpty } from '#/core/text/joinTexts';
import { typeset } from '#/core/text/typeset';
import { withoutMarks } from './inlineRuns';

/** What stays on one line, such as a figure with its unit. */
const WHOLE = /(?:\u00a0.|[^ \n–—\u2e80-\uffef])+/g;

const NARROW = /[\s.,/:il]/;
const WIDE = /[mMW%]/;
const widthOf = (sign: string) => (NARROW.test(sign) ? 0.35 : WIDE.test(sign) ? 0.9 : 0.57);

/** How wide the longest figure of a table is with its unit, measured by the size of the letters. */
export function longestFigure(rows: readonly (readonly string[])[]): number {
  const parts = rows.flat().flatMap(cell => typeset(withoutMarks(cell)).match(WHOLE) ?? []);
  const figures = parts.filter(part => /\d/.test(part));
  return Math.max(0, ...figures.map(figure => [...figure].reduce((width, sign) => width + widthOf(sign), 0)));
}

/** The heading that a row's first cell can do without: "3–12" may be months, years or kilograms. */
const DRUG = /^药[物品名]?$/;

/** The rows of a table without room for its columns: "肝素", "首剂：5000 U", "极量：25000 U". */
export function rowsAsLabelledCells(rows: readonly (readonly string[])[]): string[][] {
  const isHeaded = rows[1]?.length === 0;
  const [first = '', ...others] = isHeaded ? rows[0]! : [];
  const headings = [!DRUG.test(withoutMarks(first)) && first, ...others];
  return rows
    .slice(isHeaded ? 2 : 0)
    .map(cells => cells.flatMap((cell, column) => (cell ? joinNonEmpty('：', [headings[column], cell]) : [])));
}
