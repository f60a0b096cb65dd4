import { either, label } from './patterns';
import { LISTED_NAME, TYPICAL_NAME } from './personName';

/** Cell separators of a Markdown table, a copied spreadsheet and a list. */
const CELL_SEPARATORS = [/\|/g, /\t/g, /[，,]/g, /[ \u3000]+/g];

const NAME_TITLE = new RegExp(`^${either(`(?:患者|病人)?${label(['姓名'])}`, '患者', '病人')}$`);
/** Titles that end the column of names, because another table or a form begins there: "姓名 | 王*", "性别 | 女". */
const OTHER_TITLE = /^(?:性别|年龄|科室|床号|诊断|药[品物名]|.{0,2}项目)/;
const LOOSE_NAME_PATTERN = new RegExp(`^${LISTED_NAME}$`);
const STRICT_NAME_PATTERN = new RegExp(`^${TYPICAL_NAME}$`);

const plainCellText = (cell = '') => cell.replace(/\*/g, '').trim();

/** True if a cell contains a sex or a hidden name. The line is then part of a filled form: "姓名 | 王* | 性别 | 女". */
const containsPatientData = (cells: readonly string[]) => cells.some(cell => /^[男女]$|〔/.test(cell));

/**
 * If one of the line's cells is the column head 姓名 (name) or 患者 (patient), returns the position of this column and a
 * pattern for the names in the lines below.
 */
function findNameColumn(headLine: string) {
  const separator = CELL_SEPARATORS.find(pattern => headLine.match(pattern));
  if (!separator) return undefined;
  const titles = headLine.split(separator).map(plainCellText);
  const index = titles.findIndex(title => NAME_TITLE.test(title));
  if (index < 0 || containsPatientData(titles)) return undefined;
  // Below 姓名 (name), nearly every cell is a name. Below 患者 (patient) or in a list, a cell may be 高龄 (old age).
  const isTitledName = titles[index]!.endsWith('名');
  const isTable = /[|\t]/.test(headLine);
  const holdsOnlyNames = isTitledName && isTable;
  return { separator, index, namePattern: holdsOnlyNames ? LOOSE_NAME_PATTERN : STRICT_NAME_PATTERN };
}

type NameColumn = NonNullable<ReturnType<typeof findNameColumn>>;

/** Masks the patient's name in a line below the column heads. Undefined if the line doesn't belong to the table. */
function maskNameInRow(line: string, column: NameColumn | undefined, mask: () => string): string | undefined {
  if (!column) return undefined;
  const cells = line.split(column.separator);
  const separators = line.match(column.separator);
  const name = plainCellText(cells[column.index]);
  if (!separators || OTHER_TITLE.test(name)) return undefined;
  if (!column.namePattern.test(name)) return line;
  const maskedCells = cells.map((cell, index) => (index === column.index ? cell.replace(name, mask) : cell));
  return maskedCells.map((cell, index) => cell + (separators[index] ?? '')).join('');
}

/** Masks the names in a table's column 姓名 (name) or 患者 (patient). */
export function maskNameColumn(text: string, mask: () => string): string {
  let column: NameColumn | undefined;
  const lines = text.split('\n').map(line => {
    const columnOfNewTable = findNameColumn(line);
    const maskedRow = columnOfNewTable ? undefined : maskNameInRow(line, column, mask);
    const isOutsideTable = maskedRow === undefined;
    if (isOutsideTable) column = columnOfNewTable;
    return maskedRow ?? line;
  });
  return lines.join('\n');
}
