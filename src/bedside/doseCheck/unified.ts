import { CITED_NUMBERS } from '#/core/markdown/citation';
import { LINK_ADDRESS } from '#/core/markdown/link';
import { UNIT } from './weightDoses/amounts';

/** Behind these words "[2, 3]" is a range, and before a unit any number is a figure. */
const MEASURED = 'GFR|CrCl|INR|pH|[率值]|血[钾钠钙镁磷糖压氧]|目标|范围|年龄|体重';
const SOURCES = new RegExp(
  ` ?(?<!(?:${MEASURED}) (?=\\[\\d+[^\\d\\]]+\\d))\\[${CITED_NUMBERS}\\](?! ?(?:${UNIT}|kg|[%％岁月天日周次片]))`,
  'g',
);
const ADDRESSES = new RegExp(`(?<=\\])\\((?=https?:|/)${LINK_ADDRESS}\\)`, 'g');

const BREAK = ' ?<br ?/?> ?';
/** "| 头孢曲松<br>（罗氏芬） |" */
const BREAK_IN_NAME = new RegExp(`(?<=^\\|[^|\\d]{0,60})${BREAK}|${BREAK}(?=（)`, 'gi');
const LINE_BREAK = new RegExp(BREAK, 'gi');
/** Deeper than any list, since it belongs to its item. The row of a table has to stay one line instead. */
const GOES_ON = `\n${' '.repeat(8)}`;

/** Half-width marks, but for those of "1:1000", "50,000" and "mg/(kg·d)". */
const CHINESE_MARKS: readonly (readonly [RegExp, string])[] = [
  [/(?<!\d(?=,\d)), ?/g, '，'],
  [/(?<!\d(?=:\d)): ?/g, '：'],
  [/; ?/g, '；'],
  [/(?<!\/ ?) ?\(/g, '（'],
  [/(?<!\/ ?\([^()]{0,12})\)/g, '）'],
  [/(?<=[一-龥）])\. ?$/, '。'],
];

function unifiedLine(written: string): string {
  if (!/[一-龥]/.test(written)) return written;
  return CHINESE_MARKS.reduce((text, [mark, chinese]) => text.replace(mark, chinese), written)
    .replace(BREAK_IN_NAME, ' ')
    .replace(LINE_BREAK, written.includes('|') ? '。' : GOES_ON);
}

/** An answer in the one look that the whole check reads: the same words come with other marks, blanks and sources. */
export const unified = (answer: string) =>
  answer
    .replace(/[^\S\n]/g, ' ')
    .replace(ADDRESSES, '')
    .replace(SOURCES, '')
    .split('\n')
    .map(unifiedLine)
    .join('\n');
