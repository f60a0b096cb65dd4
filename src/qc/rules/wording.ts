/** The Chinese characters, for use inside the brackets of a pattern. */
export const CJK = '\\u4e00-\\u9fa5';
export const NUM = '\\d+(?:\\.\\d+)?';

/** Builds a regular expression from a template that may contain other patterns: pattern('g')`约${NUM}\s*mm`. */
export function pattern(flags = '') {
  return (source: TemplateStringsArray, ...pieces: readonly string[]) =>
    new RegExp(String.raw(source, ...pieces), flags);
}

export const LENGTH_UNIT = '(?:mm|cm|毫米|厘米)';
export const LENGTH_WITH_UNIT = pattern('i')`(${NUM})\s*(${LENGTH_UNIT})`;

export const countCjk = (text: string) => text.match(/[\u4e00-\u9fa5]/g)?.length ?? 0;

export const withoutWhitespace = (text: string) => text.replace(/\s+/g, '');

export function pieces(text: string, separator: RegExp): string[] {
  return text
    .split(separator)
    .map(piece => piece.trim())
    .filter(Boolean);
}

export const sentences = (text: string) => pieces(text, /[。；;\n]/);

export const clip = (text: string, limit: number) => (text.length > limit ? `${text.slice(0, limit)}…` : text);

export const distinct = <T>(items: readonly T[]): T[] => [...new Set(items)];

export const matches = (text: string, find: RegExp) => [...text.matchAll(find)];

export const textBefore = (text: string, position: number, maxLength: number) =>
  text.slice(Math.max(0, position - maxLength), position);

/** Returns the text between the last of the `marks` and `position`. */
export const textSinceLast = (text: string, position: number, marks: RegExp) =>
  text.slice(0, position).split(marks).at(-1)!;

/** Returns as many spaces as the text has characters, so that the text after it keeps its position. */
export const blankOut = (text: string) => ' '.repeat(text.length);

/** Removes the error of binary fractions: 1.1 × 10 gives 11.000000000000002. */
export const rounded = (value: number, decimals: number) => Number(value.toFixed(decimals));

export const toMm = (value: string, unit = 'mm') => rounded(Number(value) * (/cm|厘米/i.test(unit) ? 10 : 1), 6);

const COUNT_WORDS: Readonly<Record<string, number>> = { 一: 1, 两: 2, 二: 2, 三: 3, 四: 4, 五: 5, 六: 6 };

/** Reads a number that is written as a digit or as a Chinese word: "3" and "三" are both 3. */
export const parseCount = (word: string) => COUNT_WORDS[word] ?? Number(word);

export const otherSide = (side: string) => (side === '左' ? '右' : '左');

/** Returns the lobe of a liver segment, left (左) or right (右). S1, the caudate lobe, belongs to neither. */
export function lobeOfSegment(segment: number): '左' | '右' | null {
  if (segment === 1) return null;
  return segment >= 5 ? '右' : '左';
}
