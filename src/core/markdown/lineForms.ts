/** Functions that recognise the kinds of Markdown lines. They take a line without blanks at its end. */

export const isRule = (line: string) => /^-{3,}$/.test(line.trim());

export function headingOf(line: string): { marks: number; text: string } | null {
  const [, marks, text] = /^(#{1,4})\s+(.+)$/s.exec(line) ?? [];
  return marks && text ? { marks: marks.length, text: text.replace(/\*\*/g, '') } : null;
}

/** Returns the cells of a table row. The line of dashes below the headings has none. */
export function cellsOf(line: string): string[] | null {
  const row = line.trim();
  if (!row.startsWith('|') || !row.endsWith('|')) return null;
  const inner = row.slice(1, -1);
  return /^[\s:|-]*$/.test(inner) ? [] : inner.split('|').map(cell => cell.trim());
}

/** `bullet` is the mark in the Markdown text, such as "-". `mark` is what the app shows instead, such as "•". */
export function listItemOf(line: string): { bullet: string; mark: string; nested: boolean; text: string } | null {
  const [, indent, bullet, text] = /^(\s*)([-*+•]|\d+[.)])\s+(.+)$/s.exec(line) ?? [];
  if (indent === undefined || !bullet || !text) return null;
  return { bullet, mark: /\d/.test(bullet) ? bullet : '•', nested: indent.length > 1, text };
}

/** Matches the ">" of a quotation. In "> 65 岁", it means "more than" and is excluded. In "> 1. ", a list is quoted. */
export const QUOTE_MARK = />(?:$|[ \t](?:(?=[ \t]*\d+[.)]\s)|(?![ \t]*(?:=|[-+−–±]?\.?\d))))/.source;

const QUOTE = new RegExp(`^${QUOTE_MARK}(.*)`, 's');

export function quoteOf(line: string): string | null {
  return QUOTE.exec(line)?.[1] ?? null;
}
