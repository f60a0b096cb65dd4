import { either, label } from './patterns';
import { LISTED_NAME, TYPICAL_NAME } from './personName';

/** Cell separators of a Markdown table, a copied spreadsheet and a list. Captured, so that `split` keeps them. */
const CAPTURED_SEPARATORS = [/(\|)/, /(\t)/, /([，,])/, /([ \u3000]+)/];

const NAME_TITLE = new RegExp(`^${either(`(?:患者|病人)?${label(['姓名'])}`, '患者', '病人')}$`);
/** Titles that end the column of names, because another table or a form begins there: "姓名 | 王*", "性别 | 女". */
const OTHER_TITLE = /^(?:性别|年龄|科室|床号|诊断|药[品物名]|.{0,2}项目)/;
const LISTED_NAME_ONLY = new RegExp(`^${LISTED_NAME}$`);
const TYPICAL_NAME_ONLY = new RegExp(`^${TYPICAL_NAME}$`);

const plainCellText = (cell = '') => cell.replace(/\*/g, '').trim();

/** True if a cell contains a sex or a hidden name. The line is then part of a filled form: "姓名 | 王* | 性别 | 女". */
const isFilledFormLine = (cells: readonly string[]) => cells.some(cell => /^[男女]$|〔/.test(cell));

/** If the line is the head of a table with a column of names, returns where the names are in the lines below. */
function findNameColumn(headLine: string) {
  const separator = CAPTURED_SEPARATORS.find(pattern => pattern.test(headLine));
  if (!separator) return undefined;
  const titles = headLine.split(separator).map(plainCellText);
  const index = titles.findIndex(title => NAME_TITLE.test(title));
  if (index < 0 || isFilledFormLine(titles)) return undefined;
  // Below 姓名 (name), nearly every cell is a name. Below 患者 (patient) or in a list, a cell may be 高龄 (old age).
  const isTitledName = titles[index]!.endsWith('名');
  const isTable = /[|\t]/.test(headLine);
  const holdsOnlyNames = isTitledName && isTable;
  return { separator, index, namePattern: holdsOnlyNames ? LISTED_NAME_ONLY : TYPICAL_NAME_ONLY };
}

/** Masks the names in a table's column 姓名 (name) or 患者 (patient). */
export function maskNameColumn(text: string, mask: () => string): string {
  let nameColumn: ReturnType<typeof findNameColumn>;
  const lines = text.split('\n').map(line => {
    const newNameColumn = findNameColumn(line);
    const isStillInTable = nameColumn?.separator.test(line);
    if (newNameColumn || !nameColumn || !isStillInTable) {
      nameColumn = newNameColumn;
      return line;
    }
    const { separator, index, namePattern } = nameColumn;
    const cellsAndSeparators = line.split(separator);
    const cellText = plainCellText(cellsAndSeparators[index]);
    const beginsOtherTable = OTHER_TITLE.test(cellText);
    if (beginsOtherTable) {
      nameColumn = undefined;
      return line;
    }
    if (!namePattern.test(cellText)) return line;
    cellsAndSeparators[index] = cellsAndSeparators[index]!.replace(cellText, mask);
    return cellsAndSeparators.join('');
  });
  return lines.join('\n');
}
