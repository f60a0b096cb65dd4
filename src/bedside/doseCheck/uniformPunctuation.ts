import { UNIT } from '#/bedside/doseCheck/weightDoses/amounts';
import { CITED_NUMBERS } from '#/core/markdown/citation';
import { LINK_ADDRESS } from '#/core/markdown/link';
import { FORBID_PATTERN } from './forbidden';
import { HTML_BREAK, HTML_BREAKS } from './markdown';
import { splitRowByDrug } from './splitRow';

/** Names of values. After such a name, "[2, 3]" is a range of values. Elsewhere it is a list of sources. */
const VALUE_NAME = 'GFR|CrCl|INR|pH|[率值分]|血[钾钠钙镁磷糖压氧]|目标|范围|年龄|体重';
/** The numbers of cited sources: "[1, 3]". A range of values is excluded, and so is any number with a unit after it. */
const SOURCE_NUMBERS = new RegExp(
  ` ?(?<!(?:${VALUE_NAME}) (?=\\[\\d+[^\\d\\]]+\\d))\\[${CITED_NUMBERS}\\](?! ?(?:${UNIT}|kg|[%％岁月天日周次片]))`,
  'g',
);
/** The address of a cited source: "[1](https://…)". */
const SOURCE_ADDRESSES = new RegExp(`(?<=\\])\\((?=https?:|/)${LINK_ADDRESS}\\)`, 'g');

/** Line breaks after a name at the head of a line ("头孢曲松<br>50 mg/kg"), after a colon ("孕妇：<br>禁用") or before "（". */
const BREAKS_AFTER_LABEL = new RegExp(
  `(?:(?<=^\\|?[^|\\d，。；：]{0,60})|(?<=：))${HTML_BREAK}|${HTML_BREAK}(?=（)`,
  'gi',
);
/** A forbidden drug at the head of a line, up to the line break: "不用布洛芬<br>首选头孢曲松" (no ibuprofen, but ceftriaxone). */
const BAN_BEFORE_BREAK = new RegExp(
  `^([^|\\d，。；：]*(?:${FORBID_PATTERN})(?!(?:使用|药物?|[ *])*<)[^|\\d，。；：<]+)${HTML_BREAK}(?!$)`,
  'i',
);
/** Line breaks before the items of a list: "应避免：<br>• 二甲双胍" (avoid: metformin). */
const BREAKS_BEFORE_LIST_ITEM = new RegExp(`${HTML_BREAK}(?=[-+•·*①-⑳]|\\d+[.、)）])`, 'gi');
/**
 * Line breaks between a dose and its frequency or limit, which become commas: "80 mg/kg<br>最大 2 g" (at most). A break
 * after two doses, such as one for children and one for adults, is excluded, because the limit is for both doses.
 */
const BREAKS_BEFORE_FREQUENCY_OR_LIMIT = new RegExp(
  `(?= ?<br)(?<!/ ?kg[^|]*/ ?kg[^|]*)${HTML_BREAK}(?=[每单分日快缓静口]|最[大高]|不超|上限|极量)(?![^|<]*/ ?kg)`,
  'gi',
);

/** Western punctuation with its Chinese form. The marks in "1:1000", "50,000" and "mg/(kg·d)" are excluded. */
const CHINESE_MARKS: readonly (readonly [RegExp, string])[] = [
  [/(?<!\d(?=,\d)), ?/g, '，'],
  [/(?<!\d(?=:\d)): ?/g, '：'],
  [/(?<!\/ ?) ?\(/g, '（'],
  [/(?<!\/ ?\([^()]{0,12})\)/g, '）'],
  [/(?<=[一-龥）])\. ?$/, '。'],
];

/** Begins an indented line, so that the items become a sublist of the line above. */
const NEW_INDENTED_LINE = `\n${' '.repeat(8)}`;

function withChinesePunctuation(line: string): string {
  if (!/[一-龥]/.test(line)) return line;
  // Keeps the list items of a table cell on one line, because a table row must stay in one line.
  const isTableRow = line.includes('|');
  return CHINESE_MARKS.reduce((text, [mark, chinese]) => text.replace(mark, chinese), line)
    .replace(BREAKS_BEFORE_LIST_ITEM, isTableRow ? '；' : NEW_INDENTED_LINE)
    .replace(BAN_BEFORE_BREAK, '$1，')
    .replace(BREAKS_AFTER_LABEL, ' ')
    .replace(BREAKS_BEFORE_FREQUENCY_OR_LIMIT, '，')
    .replace(HTML_BREAKS, '；');
}

/** Writes an answer with Chinese punctuation and without source numbers, because later patterns expect this form. */
export const withUniformPunctuation = (answer: string) =>
  answer
    .replace(/[^\S\n]/g, ' ')
    .replace(SOURCE_ADDRESSES, '')
    .replace(SOURCE_NUMBERS, '')
    .split('\n')
    .flatMap(splitRowByDrug)
    .map(withChinesePunctuation)
    .join('\n');
