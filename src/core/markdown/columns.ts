import { joinNonEmpty } from '#/core/text/joinTexts';
import { typeset } from '#/core/text/typeset';
import { sum } from '#/core/values/numbers';
import { withoutMarks } from './inlineRuns';

/** Text that never breaks across two lines, such as a number with its unit. */
const UNBROKEN_TEXT = /(?:\u00a0.|[^ \n–—\u2e80-\uffef])+/g;

/** Returns the width of a character, relative to the size of the text. */
function characterWidth(character: string): number {
  if (/[\s.,/:il]/.test(character)) return 0.35;
  return /[mMW%]/.test(character) ? 0.9 : 0.57;
}

/** Returns the width of the longest number in a table, with its unit, relative to the size of the text. */
export function widthOfLongestNumber(rows: readonly (readonly string[])[]): number {
  const unbrokenTexts = rows.flat().flatMap(cell => typeset(withoutMarks(cell)).match(UNBROKEN_TEXT) ?? []);
  const numbers = unbrokenTexts.filter(text => /\d/.test(text));
  return Math.max(0, ...numbers.map(number => sum([...number].map(characterWidth))));
}

/** The heading of a column of drugs. A drug needs no label, but other cells do: "3–12" could be months or kilograms. */
const DRUG_HEADING = /^药[物品名]?$/;

/** Labels each cell with its heading, for a screen too narrow for columns: "肝素", "首剂：5000 U", "极量：25000 U". */
export function rowsAsLabelledCells(rows: readonly (readonly string[])[]): string[][] {
  // If a table has headings, its second line consists of dashes and has no cells.
  const isSecondLineDashes = rows[1]?.length === 0;
  const [headings, contentRows] = isSecondLineDashes ? [rows[0]!, rows.slice(2)] : [[], rows];
  const [firstHeading = '', ...otherHeadings] = headings;
  const areFirstCellsDrugNames = DRUG_HEADING.test(withoutMarks(firstHeading));
  const labels = [areFirstCellsDrugNames ? '' : firstHeading, ...otherHeadings];
  return contentRows.map(cells =>
    cells.flatMap((cell, column) => (cell ? joinNonEmpty('：', [labels[column], cell]) : [])),
  );
}
