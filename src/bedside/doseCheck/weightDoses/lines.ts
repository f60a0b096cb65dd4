import type { Cell, Row } from '#/bedside/doseCheck/markdown';
import { cellsOf, EMPTY_CELL, rowOf, TABLE_RULE, textWithHead, withoutEmphasis } from '#/bedside/doseCheck/markdown';
import { AMOUNT } from './amounts';
import { isSameDrug } from './drugNames';
import { isDrugName } from './phrases';
import { addPerKilogramFromHead, addUnitFrom, moveUnitToCell, wordsPerKilogramToUnit } from './units';

export type Line = {
  text: string;
  /** The line to which this line belongs: its title, the paragraph before its list, or the item around its sublist. */
  parent?: Line;
  /** The level in the answer's outline, from 0 on. The parent is the nearest line above with a smaller rank. */
  rank: number;
  isTitle: boolean;
  isDrugName?: boolean;
  row?: Row;
};

// The levels of lines in the outline of an answer, from the outermost to the innermost. 1 to 6 are headings. "成人："
// (adults) is a plain title, "丙泊酚（诱导）" (to start the anaesthesia) a step of the treatment.
export const ANSWER_TITLE_RANK = 0;
const BOLD_RANK = 7;
const BOLD_DRUG_RANK = 8;
const PLAIN_TITLE_RANK = 9;
const DRUG_OR_STEP_RANK = 10;
export const PARAGRAPH_RANK = 11;
const ITEM_RANK = 12;
// Tables are cut to these sizes. Larger ones take too long, because each cell is read with its column head and row.
const MOST_LETTERS_OF_HEAD = 100;
const MOST_COLUMNS = 300;

/** The ">" before a quoted line. "> 10 kg" is excluded, because it is a weight. */
const MARKDOWN_QUOTE_SIGN = /^(?: *>)+ ?(?! ?\d)/gm;
/** A title in italics: "*成人*" (adults). Its first star looks like the bullet of a list's item. */
const ITALIC_TITLE_LIKE_BULLET = /^\*([^*\s][^*\n]*)\*(?=[：:]?$)/gm;
const AS_BOLD_TITLE = '**$1**';
/** Words that are crossed out: "~~10 mg/kg~~". "5~~10 mg/kg" is excluded, because it is a range. */
const CROSSED_OUT = /(?<!\d ?)~~(?! )[^~|\n]{1,99}~~/g;
const HEADING = /^#{1,6}(?=\s)/;
const ITEM = /^(?:[-+•·①-⑳]|\*(?!\*)|\d+[.、)）](?!\d)|[（(]\d+[）)])/;
/** The marks before a heading or an item. The "0." of "0. 2 mg/kg" is excluded, because it belongs to a number. */
const LEADING_MARKS = new RegExp(`^(?:#+\\s|(?:${ITEM.source.slice(1)})(?!(?<=\\d\\.)\\s?[\\d.]+\\s?m?g/)\\s?)+`);
const WHOLLY_BOLD = /^[^*]*\*\*[^*]+\*\*[：:]?$/;
/** A bold title with a remark in brackets: "**扩容**（有失血时）" (if the patient bleeds). */
const BOLD_WITH_REMARK = /^[^*]*\*\*[^*]+\*\*\s?[（(][^（()）]*[）)][：:]?$/;
/** A line that announces the lines below it: "用法：", "二、地塞米松", "【儿童用药】", "以下为成人剂量" (doses for adults follow). */
const ANNOUNCES =
  /[：:]$|^[一二三四五六七八九十]+、[^，。；]*$|^【[^】]*】$|^[^，；]*以下[^，；]*(?:剂量|用量|用法)[^，；]*$/;
/** A short line that only says whom the doses are for: "成人用量" (doses for adults). */
const NAMES_ONLY_PEOPLE =
  /^[^，。；：:]{0,20}(?:儿|婴|成[人年]|老[年人]|\d\s?(?:周?岁|个?月|天|周|日龄|kg|公斤))[^，。；：:]{0,20}$/;
/** A note on the doses above it: "注：" (note), "以上" (above). Notes with 以下 (below) announce other lines. */
const IS_NOTE = /^(?!.*(?:以下|下[表列述]|如下))(?:注(?!意)|备注|说明|[以如]上|上[述表]|表[中内])/;
/** The head of a column for some people: children, adults, old people or patients with weak kidneys. */
const HEAD_NAMES_PEOPLE = /(?:CrCl|GFR|清除率)[^（(]*\d|功能[不减]|透析|孕|哺乳|儿|成人|老年/;
export const HAS_AMOUNT = new RegExp(`${AMOUNT}(?!\\s?/\\s?min)`);

/** Returns how far an item is indented. Items with "-" count as a little deeper than items with numbers. */
const depthOf = (written: string) => 2 * written.search(/\S/) + Number(!/^\s*[（(]?\d/.test(written));

type LineLook = { markdown: string; text: string; isFirst: boolean; isItem: boolean; isDrugName: boolean };
function rankOfTitle({ markdown, text, isFirst, isItem, isDrugName }: LineLook): number | undefined {
  const [heading] = HEADING.exec(markdown) ?? [];
  if (heading) return heading.length;
  const hasAmount = HAS_AMOUNT.test(text);
  const isTopicOfAnswer = isFirst && !hasAmount && !/[。；，]$/.test(text);
  if (isTopicOfAnswer) return ANSWER_TITLE_RANK;
  // The title "**布洛芬**" (ibuprofen) ranks below "**成人**" (adults) above it, so that its dose is for adults only.
  if (WHOLLY_BOLD.test(markdown) && !hasAmount) return isDrugName ? BOLD_DRUG_RANK : BOLD_RANK;
  if (NAMES_ONLY_PEOPLE.test(text) && !hasAmount) return PLAIN_TITLE_RANK;
  const isStepOfTreatment = BOLD_WITH_REMARK.test(markdown) && !hasAmount;
  if ((isDrugName && !isItem) || isStepOfTreatment) return DRUG_OR_STEP_RANK;
  return ANNOUNCES.test(text) ? PLAIN_TITLE_RANK : undefined;
}

/** True for "1. 儿童" (children) if the next line has no list mark. Otherwise "1. 儿童" is an item of a list. */
function isNumberedTitle(markdown: string, text: string, nextLine: string): boolean {
  const isNextLinePlain = /^[一-龥A-Za-z\d]/.test(nextLine) && !ITEM.test(nextLine);
  const namesOnlyPeople = NAMES_ONLY_PEOPLE.test(text) && !HAS_AMOUNT.test(text);
  return /^\d/.test(markdown) && isNextLinePlain && (namesOnlyPeople || isDrugName(text));
}

function lineOf(writtenLines: readonly string[], index: number, isWithinList: boolean): Line {
  const [written = '', nextLine = ''] = writtenLines.slice(index);
  const markdown = written.replace(/\s+/g, ' ').trim();
  const text = withoutEmphasis(markdown).replace(LEADING_MARKS, '').trim();
  const isFirst = index === 0;
  const isItem = ITEM.test(markdown) && !isNumberedTitle(markdown, text, nextLine);
  const isItemWithBullet = ITEM.test(markdown) && !/^\d/.test(markdown);
  const isDrug = !isItemWithBullet && isDrugName(text);
  const titleRank = rankOfTitle({ markdown, text, isFirst, isItem, isDrugName: isDrug });
  const line = { text, rank: titleRank ?? PARAGRAPH_RANK, isTitle: titleRank !== undefined, isDrugName: isDrug };
  if (HEADING.test(markdown)) return line;
  const continuesItem = written.startsWith(' ') && isWithinList;
  if (isItem || continuesItem) return { ...line, rank: ITEM_RANK + depthOf(written) };
  // If the first line is "新生儿低血糖：10% 葡萄糖 2 mL/kg" (newborns), the whole answer is about newborns.
  const isAnswerForPeople = isFirst && NAMES_ONLY_PEOPLE.test(text.split(/[：，。]/)[0]!);
  return isAnswerForPeople ? { ...line, rank: ANSWER_TITLE_RANK } : line;
}

const LIMIT_WORDS = '最[大高小低]|极量|上限';
/** A property of a dose: "最大剂量" (largest dose), "频次" (frequency), "途径" (route). */
const PROPERTY_HEAD = new RegExp(`^.{0,4}(?:${LIMIT_WORDS}|频[次率]|间隔|途径|次数|规格|剂型)`);
/** The first cell of a row with doses. It may have their unit: "剂量（mg/kg） | 10" (dose). */
const DOSES_LABEL = new RegExp(`^.{0,4}(?:[剂用]量|${LIMIT_WORDS})`);
/** The head of a column with doses: "剂量" (dose), "儿童" (children). */
const DOSES_HEAD = /[剂用]量|儿|婴|成人|老年/;
const REMARK_HEAD = /备注|说明|注意|调整(?!后)|特殊|[禁慎]|不[宜用推适]|限制/;
/** The head of a column with weights or ages: "<2000 g" below "出生体重" (birth weight) is no dose. */
const SIZE_HEAD = /^\D*(?:体重|龄)\D*$/;
/** The head of a column with limits or with the strength of the drug: "上限" (limit), "规格" (strength). */
const LIMIT_HEAD = new RegExp(`${LIMIT_WORDS}|规格|剂型|浓度`);
const DRUG_HEAD = /^(?:药[物品名]?|.{0,3}名称?|.{1,3}药(?<![给用]药)|抗生素|液体)$/;
const transposed = (rows: readonly string[][]) => rows[0]!.map((_, column) => rows.map(row => row[column] ?? ''));

/** Adds the unit to the numbers of a row. The unit stands in the column's head, in the first cell or in the title. */
function withUnits(row: Row, title: string): Row {
  const first = row[0]!;
  const withUnitFromElsewhere = (head: string, text: string) => {
    const isRowOfDoses = DOSES_LABEL.test(first.text);
    if (isRowOfDoses) return addUnitFrom(first.text, text);
    const isColumnOfDoses = DOSES_HEAD.test(head);
    return isColumnOfDoses ? addUnitFrom(title, addUnitFrom(first.head, text)) : text;
  };
  return row.map((cell, column) => {
    const [head, text] = moveUnitToCell(cell.head, addPerKilogramFromHead(cell.head, cell.text));
    return { head, text: column === 0 ? text : withUnitFromElsewhere(head, text) };
  });
}

/** Copies the drug or the group of patients from the row above if the cell is empty or says 同上 (the same as above). */
function withCellsFromAbove(row: Row, rowAbove: Row = []): Row {
  const firstDose = row.findIndex(({ text }) => HAS_AMOUNT.test(text));
  const isSameAsAbove = ({ text }: Cell, column: number) => text === '同上' || (!text && column < firstDose);
  return row.map((cell, column) =>
    isSameAsAbove(cell, column) ? { ...cell, text: rowAbove[column]?.text ?? '' } : cell,
  );
}

/** Completes column heads: "加肾上腺素" (with adrenaline) after "最大剂量" (largest dose) becomes "最大剂量加肾上腺素". */
const withWholeHeads = (heads: readonly string[]) =>
  heads.map((head, column) => {
    const continuesHeadBefore = /^[加含]肾上腺素/.test(head);
    const wholeHead = continuesHeadBefore ? `${heads[column - 1] ?? ''}${head}` : head;
    return wholeHead.slice(0, MOST_LETTERS_OF_HEAD);
  });

function rowsOf(lines: readonly string[], title = ''): Row[] {
  const table = lines.filter(line => !TABLE_RULE.test(line.trim())).map(line => cellsOf(withoutEmphasis(line).trim()));
  // If rows begin with words like "频次" (frequency), each drug has its own column. Then rows and columns are exchanged.
  const isRowOfProperty = ([firstCell = '']: string[]) => PROPERTY_HEAD.test(firstCell) && !HAS_AMOUNT.test(firstCell);
  const hasDrugsInColumns = table.slice(1).some(isRowOfProperty);
  const [writtenHeads = [], ...writtenRows] = hasDrugsInColumns ? transposed(table) : table;
  const heads = withWholeHeads(writtenHeads);
  const rows: Row[] = [];
  for (const cells of writtenRows) {
    const row = withUnits(rowOf(cells.slice(0, MOST_COLUMNS), heads), title);
    rows.push(withCellsFromAbove(row, rows.at(-1)));
  }
  return rows;
}

/** Writes "mg/(kg·d)" and "mg·kg⁻¹·d⁻¹" as "mg/kg/d". */
const withPlainUnits = (text: string) =>
  text
    .replace(/\/ ?[（(] ?(kg|公斤|千克) ?[·•・∙⋅.*×/] ?([^ ，。（()）]{1,5}) ?[）)]/g, '/$1/$2')
    .replace(/ ?[·•・∙⋅] ?(kg|[dm]?L|min|24h|h|d|day|dose|[次天日]) ?(?:⁻¹|\^?[-−–]1(?!\d))/g, '/$1');

/** Too many digits for one number. The phone's JavaScript engine fails on patterns that match so many digits. */
const NUMBER_THAT_BREAKS_PATTERNS = /\d[\d.–~～-]{20,99}/g;

function writtenLinesOf(answer: string): string[] {
  const withoutQuoteSigns = withPlainUnits(answer).replace(MARKDOWN_QUOTE_SIGN, '');
  const withoutCrossedOutWords = withoutQuoteSigns.replace(CROSSED_OUT, '');
  const withoutItalicTitles = withoutCrossedOutWords.replace(ITALIC_TITLE_LIKE_BULLET, AS_BOLD_TITLE);
  const withoutLongNumbers = withoutItalicTitles.replace(NUMBER_THAT_BREAKS_PATTERNS, '…');
  const withUnitsPerKg = wordsPerKilogramToUnit(withoutLongNumbers);
  return withUnitsPerKg.split('\n').filter(line => line.trim());
}

function beginsNewTopic(line: Line, title: Line): boolean {
  // The name of another drug begins a new topic: the title "茶碱" (theophylline) isn't part of "布洛芬" (ibuprofen) above.
  const isNextDrug = line.isDrugName && title.isDrugName && line.rank < ITEM_RANK && !isSameDrug(line.text, title.text);
  if (isNextDrug) return true;
  const namesPeople = NAMES_ONLY_PEOPLE.test(title.text.replace(/[：:]$/, ''));
  const isDrugBelowPeople = line.rank === BOLD_DRUG_RANK && title.rank === PLAIN_TITLE_RANK && namesPeople;
  return line.rank <= title.rank && !isDrugBelowPeople;
}

function linesOfTable(writtenRows: readonly string[], outline: readonly Line[]): Line[] {
  // A table belongs to the item before it only if that item has no dose of its own.
  const parent = outline.findLast(({ rank, text }) => rank < ITEM_RANK || !HAS_AMOUNT.test(text));
  return rowsOf(writtenRows, parent?.text).map(row => {
    const text = row.map(textWithHead).join(' | ');
    return { text, parent, rank: Infinity, isTitle: false, row };
  });
}

/** Returns how many lines the table has that begins at `index`, or 0 if no table begins there. */
function tableLengthAt(index: number, writtenLines: readonly string[]): number {
  if (!TABLE_RULE.test(writtenLines[index + 1]?.trim() ?? '')) return 0;
  const lineAfterTable = writtenLines.findIndex((line, other) => other > index && !line.includes('|'));
  return (lineAfterTable < 0 ? writtenLines.length : lineAfterTable) - index;
}

/** Splits an answer into lines and rows of tables. Each gets its `parent`, the line above to which it belongs. */
export function linesOf(answer: string): Line[] {
  const writtenLines = writtenLinesOf(answer);
  const lines: Line[] = [];
  // The lines to which the next line may belong: a heading, a title below the heading, an item below the title.
  let outline: readonly Line[] = [];
  let index = 0;
  while (index < writtenLines.length) {
    const tableLength = tableLengthAt(index, writtenLines);
    if (tableLength > 0) {
      const writtenRows = writtenLines.slice(index, index + tableLength);
      for (const row of linesOfTable(writtenRows, outline)) lines.push(row);
      index += tableLength;
      continue;
    }
    const isWithinList = outline.some(({ rank }) => rank >= ITEM_RANK);
    const lineWithoutParent = lineOf(writtenLines, index, isWithinList);
    const possibleParents = withoutEndedTopics(outline, lineWithoutParent);
    const previous = lines.at(-1);
    const line = withParent(lineWithoutParent, possibleParents.at(-1), previous);
    outline = isNoteOnDosesAbove(line, previous) ? possibleParents : [...possibleParents, line];
    lines.push(line);
    index++;
  }
  return lines;
}

/** Removes the lines to which the next line can't belong: a title ends the topic of the title before it. */
function withoutEndedTopics(outline: readonly Line[], line: Line): readonly Line[] {
  const firstEnded = outline.findIndex(title => beginsNewTopic(line, title));
  return firstEnded < 0 ? outline : outline.slice(0, firstEnded);
}

const isNoteOnDosesAbove = ({ isTitle, text }: Line, previous: Line | undefined) =>
  !isTitle && IS_NOTE.test(text) && HAS_AMOUNT.test(previous?.text ?? '');

/** Adds the parent of a line. The title "以下剂量单位均为 mg/kg：" (all doses below are in mg/kg) gives "布洛芬 10" its unit. */
function withParent(line: Line, nearestTitle: Line | undefined, previous: Line | undefined): Line {
  const parent = parentOf(line, nearestTitle, previous);
  const text = parent?.isTitle ? addUnitFrom(parent.text, line.text) : line.text;
  return { ...line, text, parent };
}

/** Finds a line's title. "老年人酌减" (less for the old) after a drug's doses skips the drug's title: it's for all drugs. */
function parentOf(line: Line, nearestTitle: Line | undefined, previous: Line | undefined): Line | undefined {
  const isRemark = line.rank === PARAGRAPH_RANK && !HAS_AMOUNT.test(line.text);
  const isAfterDosesOfDrug = nearestTitle?.rank === DRUG_OR_STEP_RANK && nearestTitle !== previous;
  return isRemark && isAfterDosesOfDrug ? nearestTitle.parent : nearestTitle;
}

/** Returns the parent of a line, the parent's parent and so on. The nearest one comes last. */
export const linesAbove = ({ parent }: Line): Line[] => (parent ? [...linesAbove(parent), parent] : []);

const isLimit = ({ head }: Cell) => LIMIT_HEAD.test(head);
const isDrug = ({ head }: Cell) => DRUG_HEAD.test(head);

/** True for a cell below "特殊人群" (special groups) that may say whom a dose is for, and doesn't forbid or reduce it. */
const mayNamePeople = ({ head, text }: Cell) =>
  REMARK_HEAD.test(head) && /特殊|调整/.test(head) && !/[禁慎忌避减延]|不[宜用推]/.test(text);
const isRemark = (cell: Cell) => REMARK_HEAD.test(cell.head) && !mayNamePeople(cell);

/** Sorts the cells of a row as in a sentence: the drug, the people, the dose, its limit and the remarks. */
function inOrderOfSentence(row: Row): Cell[] {
  const remarks = row.filter(isRemark);
  const otherCells = row.filter(cell => !isRemark(cell));
  const isDose = (cell: Cell) => HAS_AMOUNT.test(cell.text) && !isLimit(cell) && !mayNamePeople(cell);
  const indexOfDose = otherCells.findIndex(isDose);
  if (indexOfDose < 0) return [...otherCells, ...remarks];
  const cellsBeforeDose = otherCells.slice(0, indexOfDose);
  const doseAndCellsAfter = otherCells.slice(indexOfDose);
  const misplacedLimits = cellsBeforeDose.filter(isLimit);
  const misplacedDrugs = doseAndCellsAfter.filter(isDrug);
  return [
    ...misplacedDrugs,
    ...cellsBeforeDose.filter(cell => !isLimit(cell)),
    ...doseAndCellsAfter.filter(cell => !isDrug(cell)),
    ...misplacedLimits,
    ...remarks,
  ];
}

function isDoseCell({ head, text }: Cell, column: number): boolean {
  const isOtherColumn = PROPERTY_HEAD.test(head) || SIZE_HEAD.test(head);
  // In the column of drugs, "布洛芬（最大 400 mg）" (at most) is a name with a limit, and no dose.
  const isNameWithLimit = DRUG_HEAD.test(head) && LIMIT_HEAD.test(text);
  if (isOtherColumn || isNameWithLimit) return false;
  // Below the head "新生儿" (newborns) a cell like "减量" (less) counts as a dose, too.
  const isColumnForPeople = column > 0 && HEAD_NAMES_PEOPLE.test(head);
  return HAS_AMOUNT.test(text) || isColumnForPeople;
}

/** Returns the text of a line. A table row becomes one text for each dose, and each text repeats the other cells. */
export function passagesOf({ text, row }: Line): string[] {
  if (!row) return [text];
  const cells = inOrderOfSentence(row);
  const doses = cells.filter(isDoseCell);
  const otherTextsOf = (someCells: readonly Cell[]) =>
    someCells.filter(cell => !doses.includes(cell) && !EMPTY_CELL.test(cell.text)).map(textWithHead);
  const firstDose = cells.findIndex(isDoseCell);
  if (firstDose < 0) return [otherTextsOf(cells).join('，')];
  const textsBefore = otherTextsOf(cells.slice(0, firstDose));
  const textsAfter = otherTextsOf(cells.slice(firstDose));
  return doses.map(({ head, text }) => [...textsBefore, `${head}：${text || '—'}`, ...textsAfter].join('，'));
}

const hasRemark = ({ head, text }: Cell) => REMARK_HEAD.test(head) && !EMPTY_CELL.test(text);
export const remarksOf = ({ row = [] }: Line) => row.filter(hasRemark).map(textWithHead);
