/** Parts of regular expressions, as source text. */

export const IDEOGRAPH = '[\\u4e00-\\u9fa5]';

/** White space within a line. */
export const BLANK = '[ \\t\\u00a0\\u3000]';

export const escapeRegExp = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

export const either = (...choices: readonly string[]) => `(?:${choices.join('|')})`;

/**
 * Matches any of these words, like `either`, but rejects most texts at their first character. The phone needs this for
 * long lists, because it tries the words one after the other.
 */
export function anyWord(words: readonly string[]): string {
  const firstCharacters = [...new Set(words.map(word => word.charAt(0)))].join('');
  return `(?:(?=[${firstCharacters}])${either(...words)})`;
}

/** Matches any of these labels. Forms often put blanks between a label's characters: "姓　名". */
export const label = (words: readonly string[]) => anyWord(words.map(word => [...word].join(`${BLANK}*`)));

/** The colon after a label, which may be set in bold: "**姓名：** ". */
export const COLON = '\\s*(?:\\*+\\s*)?[:：]\\s*(?:\\*{1,2}\\s*)?';
