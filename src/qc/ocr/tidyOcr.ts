import { CJK, pattern } from '#/qc/rules/wording';

const CHINESE = `[${CJK}，。；：、（）“”！？]`;
const BETWEEN_CHARACTERS = pattern('g')`(?<=${CHINESE})[ \t]+(?=${CHINESE})`;

/** Removes the spaces that the second text recognition, used if the first fails, puts after nearly every character. */
export function tidyOcr(text: string): string {
  return text
    .replace(BETWEEN_CHARACTERS, '')
    .replace(/([\u4e00-\u9fa5])[ \t]*[:：][ \t]*/g, '$1：')
    .replace(/([，。；、])[ \t]+/g, '$1')
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{2,}/g, '\n')
    .trim();
}
