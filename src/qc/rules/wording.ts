/** Pieces of patterns. None is used with the `u` flag: positions count UTF-16 units, word boundaries are ASCII. */
export const CJK = '\\u4e00-\\u9fa5';
export const NUM = '\\d+(?:\\.\\d+)?';

/** A pattern with other patterns written into it; backslashes stand as in a literal. */
export function pattern(flags = '') {
  return (source: TemplateStringsArray, ...pieces: readonly string[]) =>
    new RegExp(String.raw(source, ...pieces), flags);
}

export const countCjk = (text: string) => text.match(/[\u4e00-\u9fa5]/g)?.length ?? 0;

export const withoutWhitespace = (text: string) => text.replace(/\s+/g, '');

/** The trimmed, non-empty pieces between the cuts. */
export function pieces(text: string, cut: RegExp): string[] {
  return text
    .split(cut)
    .map(piece => piece.trim())
    .filter(Boolean);
}

/** The text, or its beginning and "…". */
export const clip = (text: string, length: number) => (text.length > length ? `${text.slice(0, length)}…` : text);

export const distinct = <T>(items: readonly T[]): T[] => [...new Set(items)];

export const matches = (text: string, find: RegExp) => [...text.matchAll(find)];

/** At most `length` characters before a place. */
export const before = (text: string, at: number, length: number) => text.slice(Math.max(0, at - length), at);

/** What stands before a place, back to the last of the marks. */
export const textSinceLast = (text: string, at: number, marks: RegExp) => text.slice(0, at).split(marks).at(-1)!;

/** Blanks of the same length, so that what follows keeps its position. */
export const blankOut = (text: string) => ' '.repeat(text.length);

/** Without the dust of binary fractions: 1.1 × 10 is 11. */
export const rounded = (value: number, decimals: number) => Number(value.toFixed(decimals));

export const toMm = (value: string, unit = 'mm') => rounded(Number(value) * (/cm|厘米/i.test(unit) ? 10 : 1), 6);

const COUNT_WORDS: Readonly<Record<string, number>> = { 一: 1, 两: 2, 二: 2, 三: 3, 四: 4, 五: 5, 六: 6 };

/** The number that a digit or a counting word stands for. */
export const countOf = (word: string) => COUNT_WORDS[word] ?? Number(word);

export const otherSide = (side: string) => (side === '左' ? '右' : '左');

/** The lobe of a liver segment; the caudate lobe, S1, belongs to neither side. */
export function lobeOfSegment(segment: number): '左' | '右' | null {
  if (segment === 1) return null;
  return segment >= 5 ? '右' : '左';
}
