/** What an answer's Markdown adds to its words. */

const EMPHASIS = /\*\*|__|[`\\]/g;

export const withoutEmphasis = (text: string) => text.replace(EMPHASIS, '');

/** Within a cell or a line; the pattern's source, and the pattern. */
export const BREAK = ' ?<br ?/?> ?';
export const LINE_BREAK = new RegExp(BREAK, 'gi');

/** The line between the head of a table and its rows. */
export const TABLE_RULE = /^(?=.*\|)(?=.*-)[-|: ]+$/;

export const cellsOf = (row: string) =>
  row
    .replace(/^\||\|$/g, '')
    .split('|')
    .map(cell => cell.trim());

const NO_CELL = /^[-—–/]*$/;
/** "药物：头孢曲松 | 儿童：50 mg/kg": a row reads like prose when each cell brings the name of its column. */
export const withHeads = (cells: string[], heads: string[]) =>
  cells.map((cell, column) => (heads[column] && !NO_CELL.test(cell) ? `${heads[column]}：${cell}` : cell)).join(' | ');
