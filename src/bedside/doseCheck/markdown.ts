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

/** A cell of a table, with the head of its column. */
export type Cell = { head: string; text: string };
export type Row = readonly Cell[];

export const rowOf = (texts: readonly string[], heads: readonly string[]): Row =>
  texts.map((text, column) => ({ head: heads[column] ?? '', text }));

export const EMPTY_CELL = /^[-—–/]*$/;

/** Puts the head of its column before a cell, so that a row reads like a sentence: "药物：头孢曲松 | 儿童：50 mg/kg". */
export const textWithHead = ({ head, text }: Cell) => (head && !EMPTY_CELL.test(text) ? `${head}：${text}` : text);
