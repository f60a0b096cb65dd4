// This file reads the Markdown of an answer.

const EMPHASIS = /\*\*|__|[`\\]/g;

export const withoutEmphasis = (text: string) => text.replace(EMPHASIS, '');

/** An HTML line break, which answers use within table cells and lines. */
export const HTML_BREAK = ' ?<br ?/?> ?';
export const HTML_BREAKS = new RegExp(HTML_BREAK, 'gi');

/** The line between the head of a table and its rows: "|---|---|". */
export const TABLE_RULE = /^(?=.*\|)(?=.*-)[-|: ]+$/;

export const cellsOf = (row: string) =>
  row
    .replace(/^\||\|$/g, '')
    .split('|')
    .map(cell => cell.trim());

const EMPTY_CELL = /^[-—–/]*$/;

/** Puts the name of its column before each cell, so that a row reads like a sentence: "药物：头孢曲松 | 儿童：50 mg/kg". */
export const withHeads = (cells: string[], heads: string[]) =>
  cells
    .map((cell, column) => (heads[column] && !EMPTY_CELL.test(cell) ? `${heads[column]}：${cell}` : cell))
    .join(' | ');
