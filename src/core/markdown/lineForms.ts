/** The forms that a line of Markdown can have. Each takes a line without trailing blanks and gives null for another form. */

export const isRule = (line: string) => /^-{3,}$/.test(line.trim());

export function headingOf(line: string): { marks: number; text: string } | null {
  const [, marks, text] = /^(#{1,4})\s+(.+)$/s.exec(line) ?? [];
  return marks && text ? { marks: marks.length, text: text.replace(/\*\*/g, '') } : null;
}

/** The cells of a table row; none for the line that separates a header from the rows. */
export function cellsOf(line: string): string[] | null {
  const row = line.trim();
  if (!row.startsWith('|') || !row.endsWith('|')) return null;
  const inner = row.slice(1, -1);
  return /^[\s:|-]*$/.test(inner) ? [] : inner.split('|').map(cell => cell.trim());
}

/** `bullet` is the marker as it stands in the source. */
export function listItemOf(line: string): { bullet: string; mark: string; nested: boolean; text: string } | null {
  const [, indent, bullet, text] = /^(\s*)([-*+•]|\d+[.)])\s+(.+)$/s.exec(line) ?? [];
  if (indent === undefined || !bullet || !text) return null;
  return { bullet, mark: /\d/.test(bullet) ? bullet : '•', nested: indent.length > 1, text };
}

/** Alone, or before a blank and words or a list's number. In ">8 mm", ">正常上限", "> 65 岁" and "> −2.0" it is a sign. */
export const QUOTE_MARK = />(?:$|[ \t](?:(?=[ \t]*\d+[.)]\s)|(?![ \t]*(?:=|[-+−–±]?\.?\d))))/.source;

const QUOTE = new RegExp(`^${QUOTE_MARK}(.*)`, 's');

export function quoteOf(line: string): string | null {
  return QUOTE.exec(line)?.[1] ?? null;
}
