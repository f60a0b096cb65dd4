import { UNIT } from '#/bedside/doseCheck/weightDoses/amounts';
import { cut } from '#/bedside/doseCheck/weightDoses/words';
import { CITED_NUMBERS } from '#/core/markdown/citation';
import { LINK_ADDRESS } from '#/core/markdown/link';

/** Behind these words "[2, 3]" is a range, and before a unit any number is a figure. */
const MEASURED = 'GFR|CrCl|INR|pH|[率值分]|血[钾钠钙镁磷糖压氧]|目标|范围|年龄|体重';
const SOURCES = new RegExp(
  ` ?(?<!(?:${MEASURED}) (?=\\[\\d+[^\\d\\]]+\\d))\\[${CITED_NUMBERS}\\](?! ?(?:${UNIT}|kg|[%％岁月天日周次片]))`,
  'g',
);
const ADDRESSES = new RegExp(`(?<=\\])\\((?=https?:|/)${LINK_ADDRESS}\\)`, 'g');

const BREAK = ' ?<br ?/?> ?';
/** "**头孢曲松**<br>50 mg/kg", "孕妇：<br>禁用" */
const NO_BREAK = new RegExp(`(?<=^\\|?[^|\\d，。；：]{0,60}|：)${BREAK}|${BREAK}(?=（)`, 'gi');
/** "应避免：<br>• 二甲双胍" */
const BREAK_OF_LIST = new RegExp(`${BREAK}(?=[-+•·*①-⑳]|\\d+[.、)）])`, 'gi');
/** "80 mg/kg<br>每日分 2 次<br>最大 2 g" is one thought. Behind the doses of two groups a limit belongs to both. */
const BREAK_IN_DOSE = new RegExp(
  `(?= ?<br)(?<!/ ?kg[^|]*/ ?kg[^|]*)${BREAK}(?=[每单分日快缓静口]|最[大高]|不超|上限|极量)(?![^|<]*/ ?kg)`,
  'gi',
);
const LINE_BREAK = new RegExp(BREAK, 'gi');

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

/** Below "剂量（mg/kg）" a dose is a mere figure. */
const IS_DOSE = /\/ ?kg|^ ?[\d.–~-]+ ?$/;
/** A remark on all doses of its row, however many lines it has. What its words mean stands in `weightDoses/words.ts`. */
const IS_ON_WHOLE_ROW = /^(?!.*\/ ?kg).*(?:[禁慎忌避减仅]|[勿停]用|半量|不[用宜推建])/;

const namesDrug = (line: string) => cut(line).some(({ kind }) => kind === 'drug');
/** "布洛芬<br>混悬液", "头孢曲松<br>Ceftriaxone" */
const isOfOneDrug = ([first = '', ...others]: readonly string[]) => !others.every(namesDrug) && namesDrug(first);

/** No cell lists more drugs, and each row repeats what holds for all. */
const MAX_LISTED = 10;

/** "| 氯胺酮<br>咪达唑仑 | 1 mg/kg<br>0.05 mg/kg |" is two rows. */
function rowsIn(written: string): string[] {
  const cells = written.split('|');
  const lists = cells.map(cell => {
    const lines = IS_ON_WHOLE_ROW.test(cell) ? [] : cell.split(LINE_BREAK);
    return lines.length > MAX_LISTED || isOfOneDrug(lines) ? [] : lines;
  });
  const count = lists.find(lines => lines.length > 1 && lines.every(line => IS_DOSE.test(line)))?.length;
  const isListed = lists.filter(({ length }) => length === count).length > 1;
  if (!count || !isListed) return [written];
  return Array.from({ length: count }, (_, row) =>
    cells.map((cell, column) => (lists[column]!.length === count ? lists[column]![row] : cell)).join('|'),
  );
}

/** An answer in the one look that the whole check reads: the same words come with other marks, blanks and sources. */
export const withPlainMarks = (answer: string) =>
  answer
    .replace(/[^\S\n]/g, ' ')
    .replace(ADDRESSES, '')
    .replace(SOURCES, '')
    .split('\n')
    .flatMap(rowsIn)
    .map(plainLine)
    .join('\n');
