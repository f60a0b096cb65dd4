import { UNIT } from '#/bedside/doseCheck/weightDoses/amounts';
import { CITED_NUMBERS } from '#/core/markdown/citation';
import { LINK_ADDRESS } from '#/core/markdown/link';
import { BREAK, LINE_BREAK } from './markdown';
import { splitRow } from './splitRow';

/** Behind these words "[2, 3]" is a range, and before a unit any number is a figure. */
const MEASURED = 'GFR|CrCl|INR|pH|[率值分]|血[钾钠钙镁磷糖压氧]|目标|范围|年龄|体重';
const SOURCES = new RegExp(
  ` ?(?<!(?:${MEASURED}) (?=\\[\\d+[^\\d\\]]+\\d))\\[${CITED_NUMBERS}\\](?! ?(?:${UNIT}|kg|[%％岁月天日周次片]))`,
  'g',
);
const ADDRESSES = new RegExp(`(?<=\\])\\((?=https?:|/)${LINK_ADDRESS}\\)`, 'g');

/** "**头孢曲松**<br>50 mg/kg", "孕妇：<br>禁用" */
const NO_BREAK = new RegExp(`(?<=^\\|?[^|\\d，。；：]{0,60}|：)${BREAK}|${BREAK}(?=（)`, 'gi');
/** "应避免：<br>• 二甲双胍" */
const BREAK_OF_LIST = new RegExp(`${BREAK}(?=[-+•·*①-⑳]|\\d+[.、)）])`, 'gi');
/** "80 mg/kg<br>每日分 2 次<br>最大 2 g" is one thought. Behind the doses of two groups a limit belongs to both. */
const BREAK_IN_DOSE = new RegExp(
  `(?= ?<br)(?<!/ ?kg[^|]*/ ?kg[^|]*)${BREAK}(?=[每单分日快缓静口]|最[大高]|不超|上限|极量)(?![^|<]*/ ?kg)`,
  'gi',
);

/** Half-width marks, but for those of "1:1000", "50,000" and "mg/(kg·d)". */
const CHINESE_MARKS: readonly (readonly [RegExp, string])[] = [
  [/(?<!\d(?=,\d)), ?/g, '，'],
  [/(?<!\d(?=:\d)): ?/g, '：'],
  [/(?<!\/ ?) ?\(/g, '（'],
  [/(?<!\/ ?\([^()]{0,12})\)/g, '）'],
  [/(?<=[一-龥）])\. ?$/, '。'],
];

function plainLine(written: string): string {
  if (!/[一-龥]/.test(written)) return written;
  return CHINESE_MARKS.reduce((text, [mark, chinese]) => text.replace(mark, chinese), written)
    .replace(BREAK_OF_LIST, written.includes('|') ? '；' : `\n${' '.repeat(8)}`)
    .replace(NO_BREAK, ' ')
    .replace(BREAK_IN_DOSE, '，')
    .replace(LINE_BREAK, '；');
}

/** An answer in the one look that the whole check reads: the same words come with other marks, blanks and sources. */
export const withPlainMarks = (answer: string) =>
  answer
    .replace(/[^\S\n]/g, ' ')
    .replace(ADDRESSES, '')
    .replace(SOURCES, '')
    .split('\n')
    .flatMap(splitRow)
    .map(plainLine)
    .join('\n');
