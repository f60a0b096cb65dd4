import { cellsOf, TABLE_RULE, withHeads, withoutEmphasis } from '#/bedside/doseCheck/markdown';
import { AMOUNT } from './amounts';
import { isSameDrug } from './drugNames';
import { isDrugName } from './phrases';
import { addUnitFrom, cellWithSlashKg, moveUnitToCell, withSlashKg } from './units';

export type Line = {
  text: string;
  /** The line to which this line belongs: its title, the paragraph before its list, or the item around its sublist. */
  above?: Line;
  /** A line belongs to the nearest line above it that has a smaller rank. Headings have the ranks 1 to 6. */
  rank: number;
  /** True if the line only announces the lines below it. */
  isTitle: boolean;
  isDrugName?: boolean;
  row?: Row;
};
export type Row = { heads: string[]; cells: string[] };

const BOLD_RANK = 7;
const BOLD_DRUG_RANK = 8;
/** The rank of a title that is neither a heading nor bold: "成人：" (adults). */
const TITLE_RANK = 9;
/** The rank of a drug or of a step of treatment: "丙泊酚（诱导）" (to start the anaesthesia). */
const STEP_RANK = 10;
export const PARAGRAPH_RANK = 11;
const ITEM_RANK = 12;
const MOST_LETTERS_OF_HEAD = 100;
const MOST_COLUMNS = 300;

/** The ">" of a quotation. "> 10 kg" is excluded, because it is a weight. */
const QUOTATION_MARK = /^(?: *>)+ ?(?! ?\d)/gm;
/** A line in italics: "*成人*" (adults) is a title, and no item of a list. */
const WHOLLY_ITALIC = /^\*([^*\s][^*\n]*)\*(?=[：:]?$)/gm;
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
/** A line that names people and nothing else: "成人用量" (doses for adults). */
const NAMES_PEOPLE =
  /^[^，。；：:]{0,20}(?:儿|婴|成[人年]|老[年人]|\d\s?(?:周?岁|个?月|天|周|日龄|kg|公斤))[^，。；：:]{0,20}$/;
/** A note on the doses above it: "注：" (note), "以上" (above). Notes with 以下 (below) announce other lines. */
const IS_NOTE = /^(?!.*(?:以下|下[表列述]|如下))(?:注(?!意)|备注|说明|[以如]上|上[述表]|表[中内])/;
const HEAD_NAMES_PEOPLE = /(?:CrCl|GFR|清除率)[^（(]*\d|功能[不减]|透析|孕|哺乳|儿|成人|老年/;
export const HAS_AMOUNT = new RegExp(`${AMOUNT}(?!\\s?/\\s?min)`);

/** Returns how far an item is indented. Items with "-" count as a little deeper than items with numbers. */
const depthOf = (written: string) => 2 * written.search(/\S/) + Number(!/^\s*[（(]?\d/.test(written));

function lineOf(writtenLines: readonly string[], at: number, lastTitle: Line | undefined): Line {
  const [written = '', nextLine = ''] = writtenLines.slice(at);
  const isFirst = at === 0;
  const withMarks = written.replace(/\s+/g, ' ').trim();
  const text = withoutEmphasis(withMarks).replace(LEADING_MARKS, '').trim();
  const hasAmount = HAS_AMOUNT.test(text);
  const heading = HEADING.exec(withMarks)?.[0];
  const hasItemMark = ITEM.test(withMarks);
  const beginsWithNumber = /^\d/.test(withMarks);
  const namesOnlyPeople = NAMES_PEOPLE.test(text) && !hasAmount;
  const namesOnlyDrug = (!hasItemMark || beginsWithNumber) && isDrugName(text);
  // A numbered line like "1. 儿童" (children) is a title, and no item of a list, if the next line has no list mark.
  const isNextPlain = /^[一-龥A-Za-z\d]/.test(nextLine) && !ITEM.test(nextLine);
  const isNumberedTitle = (namesOnlyPeople || namesOnlyDrug) && beginsWithNumber && isNextPlain;
  const isItem = hasItemMark && !isNumberedTitle;
  const isBold = WHOLLY_BOLD.test(withMarks) && !hasAmount;
  const isTopicOfAnswer = isFirst && !hasAmount && !/[。；，]$/.test(text);
  const isStep = (namesOnlyDrug && !isItem) || (BOLD_WITH_REMARK.test(withMarks) && !hasAmount);
  const isTitle = Boolean(heading) || isBold || namesOnlyPeople || isTopicOfAnswer || isStep || ANNOUNCES.test(text);
  const rankOf = () => {
    if (heading) return heading.length;
    const continuesItem = written.startsWith(' ') && lastTitle && lastTitle.rank >= ITEM_RANK;
    if (isItem || continuesItem) return ITEM_RANK + depthOf(written);
    const beginsWithPeople = isFirst && NAMES_PEOPLE.test(text.split(/[：，。]/)[0]!);
    if (isTopicOfAnswer || beginsWithPeople) return 0;
    // The line "**布洛芬**" belongs to "**成人**" (adults) above it, so that its dose is for adults only.
    if (isBold) return namesOnlyDrug ? BOLD_DRUG_RANK : BOLD_RANK;
    if (isStep && !namesOnlyPeople) return STEP_RANK;
    return isTitle ? TITLE_RANK : PARAGRAPH_RANK;
  };
  return { text, rank: rankOf(), isTitle, isDrugName: namesOnlyDrug };
}

const LIMIT_WORDS = '最[大高小低]|极量|上限';
const PROPERTY_HEAD = new RegExp(`^.{0,4}(?:${LIMIT_WORDS}|频[次率]|间隔|途径|次数|规格|剂型)`);
const DOSES_LABEL = new RegExp(`^.{0,4}(?:[剂用]量|${LIMIT_WORDS})`);
const DOSES_HEAD = /[剂用]量|儿|婴|成人|老年/;
const REMARK_HEAD = /备注|说明|注意|调整(?!后)|特殊|[禁慎]|不[宜用推适]|限制/;
const SPECIAL_PEOPLE_HEAD = /特殊|调整/;
const FORBIDS_OR_REDUCES = /[禁慎忌避减延]|不[宜用推]/;
const SIZE_HEAD = /^\D*(?:体重|龄)\D*$/;
const LIMIT_HEAD = new RegExp(`${LIMIT_WORDS}|规格|剂型|浓度`);
const DRUG_HEAD = /^(?:药[物品名]?|.{0,3}名称?|.{1,3}药(?<![给用]药)|抗生素|液体)$/;
const EMPTY_CELL = /^[-—–/]*$/;
const transposed = (rows: readonly string[][]) => rows[0]!.map((_, column) => rows.map(row => row[column] ?? ''));

/** Adds the unit to the numbers of a row. The unit stands in the column's head, in the first cell or in the title. */
function withUnits({ heads, cells }: Row, title: string): Row {
  const [firstHead = '', firstCell = ''] = [heads[0], cells[0]];
  const columns = cells.map((writtenCell, column) => {
    const writtenHead = heads[column] ?? '';
    const [head, cell] = moveUnitToCell(writtenHead, cellWithSlashKg(writtenHead, writtenCell));
    if (column === 0) return { head, cell };
    const isRowOfDoses = DOSES_LABEL.test(firstCell);
    const isColumnOfDoses = DOSES_HEAD.test(head);
    let cellWithUnit = cell;
    if (isRowOfDoses) cellWithUnit = addUnitFrom(firstCell, cell);
    else if (isColumnOfDoses) cellWithUnit = addUnitFrom(title, addUnitFrom(firstHead, cell));
    return { head, cell: cellWithUnit };
  });
  return { heads: columns.map(({ head }) => head), cells: columns.map(({ cell }) => cell) };
}

function rowsOf(lines: readonly string[], title = ''): Row[] {
  const table = lines.filter(line => !TABLE_RULE.test(line.trim())).map(line => cellsOf(withoutEmphasis(line).trim()));
  // If rows begin with words like "频次" (frequency), each drug has its own column. Then rows and columns are exchanged.
  const isRowOfProperty = ([firstCell = '']: string[]) => PROPERTY_HEAD.test(firstCell) && !HAS_AMOUNT.test(firstCell);
  const hasDrugsInColumns = table.slice(1).some(isRowOfProperty);
  const [writtenHeads = [], ...rows] = hasDrugsInColumns ? transposed(table) : table;
  const heads = writtenHeads.map((head, column) => {
    // The head "加肾上腺素" (with adrenaline) after "最大剂量" (largest dose) means the largest dose with adrenaline.
    const continuesHeadBefore = /^[加含]肾上腺素/.test(head);
    const fullHead = continuesHeadBefore ? `${writtenHeads[column - 1] ?? ''}${head}` : head;
    return fullHead.slice(0, MOST_LETTERS_OF_HEAD);
  });
  let rowAbove: string[] = [];
  return rows.map(writtenRow => {
    const row = withUnits({ heads, cells: writtenRow.slice(0, MOST_COLUMNS) }, title);
    // An empty cell before the dose has the same drug or people as the cell above it.
    const firstDose = row.cells.findIndex(cell => HAS_AMOUNT.test(cell));
    const isSameAsAbove = (cell: string, column: number) => cell === '同上' || (!cell && column < firstDose);
    rowAbove = row.cells.map((cell, column) => (isSameAsAbove(cell, column) ? (rowAbove[column] ?? '') : cell));
    return { heads: row.heads, cells: rowAbove };
  });
}

/** Writes "mg/(kg·d)" and "mg·kg⁻¹·d⁻¹" as "mg/kg/d". */
const withPlainUnits = (text: string) =>
  text
    .replace(/\/ ?[（(] ?(kg|公斤|千克) ?[·•・∙⋅.*×/] ?([^ ，。（()）]{1,5}) ?[）)]/g, '/$1/$2')
    .replace(/ ?[·•・∙⋅] ?(kg|[dm]?L|min|24h|h|d|day|dose|[次天日]) ?(?:⁻¹|\^?[-−–]1(?!\d))/g, '/$1');

/** Too many digits for one number. The phone's JavaScript engine fails on patterns that match so many digits. */
const TOO_LONG_NUMBER = /\d[\d.–~～-]{20,99}/g;

function writtenLinesOf(answer: string): string[] {
  const withoutQuotationMarks = withPlainUnits(answer).replace(QUOTATION_MARK, '');
  const withoutCrossedOut = withoutQuotationMarks.replace(CROSSED_OUT, '');
  const withBoldTitles = withoutCrossedOut.replace(WHOLLY_ITALIC, '**$1**');
  const withoutLongNumbers = withBoldTitles.replace(TOO_LONG_NUMBER, '…');
  const lines = withSlashKg(withoutLongNumbers).split('\n');
  return lines.filter(line => line.trim());
}

/** True if a title doesn't count for a line below it, because the line begins a new topic. */
function endsTitle(line: Line, title: Line): boolean {
  // The name of the next drug ends the title of the last drug. Otherwise all drugs would belong to the first one.
  const isNextDrug = line.isDrugName && title.isDrugName && line.rank < ITEM_RANK && !isSameDrug(line.text, title.text);
  if (isNextDrug) return true;
  const namesPeople = NAMES_PEOPLE.test(title.text.replace(/[：:]$/, ''));
  const isDrugBelowPeople = line.rank === BOLD_DRUG_RANK && title.rank === TITLE_RANK && namesPeople;
  return line.rank <= title.rank && !isDrugBelowPeople;
}

function linesOfTable(writtenRows: readonly string[], titles: readonly Line[]): Line[] {
  // A table belongs to the item before it only if that item has no dose of its own.
  const above = titles.findLast(({ rank, text }) => rank < ITEM_RANK || !HAS_AMOUNT.test(text));
  const toLine = (row: Row) => ({ text: withHeads(row.cells, row.heads), above, rank: Infinity, isTitle: false, row });
  return rowsOf(writtenRows, above?.text).map(toLine);
}

export function linesOf(answer: string): Line[] {
  const written = writtenLinesOf(answer);
  const lines: Line[] = [];
  let titles: Line[] = [];
  for (let index = 0; index < written.length; index++) {
    const isTable = TABLE_RULE.test(written[index + 1]?.trim() ?? '');
    if (isTable) {
      const lineAfterTable = written.findIndex((line, at) => at > index && !line.includes('|'));
      const end = lineAfterTable < 0 ? written.length : lineAfterTable;
      for (const line of linesOfTable(written.slice(index, end), titles)) lines.push(line);
      index = end - 1;
      continue;
    }
    const line = lineOf(written, index, titles.at(-1));
    const firstEndedTitle = titles.findIndex(title => endsTitle(line, title));
    if (firstEndedTitle >= 0) titles = titles.slice(0, firstEndedTitle);
    const previous = lines.at(-1);
    line.above = titleOfLine(line, titles.at(-1), previous);
    // The title "以下剂量单位均为 mg/kg：" (all doses below are in mg/kg) gives "布洛芬 10" its unit.
    if (line.above?.isTitle) line.text = addUnitFrom(line.above.text, line.text);
    const isNoteOnDosesAbove = !line.isTitle && IS_NOTE.test(line.text) && HAS_AMOUNT.test(previous?.text ?? '');
    if (!isNoteOnDosesAbove) titles.push(line);
    lines.push(line);
  }
  return lines;
}

/** Returns the title of a line. "老年人酌减。" (less for old people) after the last drug belongs to the title of all drugs. */
function titleOfLine(line: Line, nearestTitle: Line | undefined, previous: Line | undefined): Line | undefined {
  const isRemark = line.rank === PARAGRAPH_RANK && !HAS_AMOUNT.test(line.text);
  const isAfterDosesOfDrug = nearestTitle?.rank === STEP_RANK && nearestTitle !== previous;
  return isRemark && isAfterDosesOfDrug ? nearestTitle.above : nearestTitle;
}

/** Returns all lines that a line belongs to. The nearest one comes last. */
export const linesAbove = ({ above }: Line): Line[] => (above ? [...linesAbove(above), above] : []);

const ORDER_IN_SENTENCE = ['drug', 'peopleAndDose', 'limit', 'remark'] as const;

/** Sorts the cells of a row as in a sentence: the drug, the people, the dose, its limit and the remarks. */
function inOrderOfSentence({ heads, cells }: Row): Row {
  const hasHead = (column: number, head: RegExp) => head.test(heads[column] ?? '');
  const isLimitOrRemark = (column: number) => hasHead(column, LIMIT_HEAD) || hasHead(column, REMARK_HEAD);
  const doseColumn = cells.findIndex((cell, column) => HAS_AMOUNT.test(cell) && !isLimitOrRemark(column));
  const roleOf = (column: number): (typeof ORDER_IN_SENTENCE)[number] => {
    const mayNamePeople = hasHead(column, SPECIAL_PEOPLE_HEAD) && !FORBIDS_OR_REDUCES.test(cells[column]!);
    if (hasHead(column, REMARK_HEAD) && !mayNamePeople) return 'remark';
    if (hasHead(column, LIMIT_HEAD) && column < doseColumn) return 'limit';
    const isAfterDose = doseColumn >= 0 && column >= doseColumn;
    return hasHead(column, DRUG_HEAD) && isAfterDose ? 'drug' : 'peopleAndDose';
  };
  const columns = ORDER_IN_SENTENCE.flatMap(role => [...cells.keys()].filter(column => roleOf(column) === role));
  return { heads: columns.map(column => heads[column] ?? ''), cells: columns.map(column => cells[column]!) };
}

function isDoseCell(head: string, cell: string, column: number): boolean {
  const isOtherColumn = PROPERTY_HEAD.test(head) || SIZE_HEAD.test(head);
  // In the column of drugs, "布洛芬（最大 400 mg）" (at most) is a name with a limit, and no dose.
  const isNameWithLimit = DRUG_HEAD.test(head) && LIMIT_HEAD.test(cell);
  if (isOtherColumn || isNameWithLimit) return false;
  // Below the head "新生儿" (newborns) a cell like "减量" (less) counts as a dose, too.
  const isColumnForPeople = column > 0 && HEAD_NAMES_PEOPLE.test(head);
  return HAS_AMOUNT.test(cell) || isColumnForPeople;
}

/** Returns the text of a line. A table row becomes one text for each dose, and each text repeats the other cells. */
export function passagesOf({ text, row }: Line): string[] {
  if (!row) return [text];
  const { heads, cells } = inOrderOfSentence(row);
  const columns = [...cells.keys()];
  const doseColumns = columns.filter(column => isDoseCell(heads[column] ?? '', cells[column]!, column));
  const [firstDoseColumn = cells.length] = doseColumns;
  const otherColumns = columns.filter(column => !EMPTY_CELL.test(cells[column]!) && !doseColumns.includes(column));
  const textWithHead = (column: number) => (heads[column] ? `${heads[column]}：${cells[column]}` : cells[column]!);
  const textsBeforeDose = otherColumns.filter(column => column < firstDoseColumn).map(textWithHead);
  const textsAfterDose = otherColumns.filter(column => column > firstDoseColumn).map(textWithHead);
  if (doseColumns.length === 0) return [textsBeforeDose.join('，')];
  const doseWithHead = (column: number) => `${heads[column]}：${cells[column] || '—'}`;
  return doseColumns.map(column => [...textsBeforeDose, doseWithHead(column), ...textsAfterDose].join('，'));
}

/** Returns all remarks of a row, even those with an amount: "CrCl <30 改为 3 mg/kg qd" (change to). */
export const remarksOf = ({ row }: Line): string[] =>
  (row?.heads ?? []).flatMap((head, column) => {
    const cell = row!.cells[column] ?? '';
    return REMARK_HEAD.test(head) && !EMPTY_CELL.test(cell) ? `${head}：${cell}` : [];
  });
