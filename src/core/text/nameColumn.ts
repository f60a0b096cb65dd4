import { either, label } from './patterns';
import { CLEAR_NAME, LISTED_NAME } from './personName';

/** What parts the cells of a line: in Markdown, or copied from a sheet or a list. */
const MARKS = [/(\|)/, /(\t)/, /([，,])/, /([ \u3000]+)/];

const TITLE = new RegExp(`^${either(`(?:患者|病人)?${label(['姓名'])}`, '患者', '病人')}$`);
/** In the place of a name these begin the next table, or the lines are a form: "姓名 | 王*", "性别 | 女". */
const OTHER_TITLE = /^(?:性别|年龄|科室|床号|诊断|药[品物名]|.{0,2}项目)/;
const LISTED = new RegExp(`^${LISTED_NAME}$`);
const CLEAR = new RegExp(`^${CLEAR_NAME}$`);

const wordsOf = (cell = '') => cell.replace(/\*/g, '').trim();

/** A line that tells a sex or has a mask is filled in, and no head of a table: "姓名 | 王* | 性别 | 女". */
const isFilledIn = (cells: readonly string[]) => cells.some(cell => /^[男女]$|〔/.test(cell));

/** Where the names stand below this line. */
function columnBelow(line: string) {
  const mark = MARKS.find(one => one.test(line));
  const titles = mark ? line.split(mark).map(wordsOf) : [];
  const place = titles.findIndex(title => TITLE.test(title));
  if (!mark || place < 0 || isFilledIn(titles)) return undefined;
  // Below "患者" also stands "高龄", and below a list "明天 复查".
  const isSure = titles[place]!.endsWith('名') && /[|\t]/.test(line);
  return { mark, place, name: isSure ? LISTED : CLEAR };
}

/** Masks the names in a table's column "姓名" or "患者". */
export function maskNameColumn(text: string, mask: () => string): string {
  let column: ReturnType<typeof columnBelow>;
  const lines = text.split('\n').map(line => {
    const next = columnBelow(line);
    if (next || !column?.mark.test(line)) {
      column = next;
      return line;
    }
    const cells = line.split(column.mark);
    const words = wordsOf(cells[column.place]);
    if (OTHER_TITLE.test(words)) column = undefined;
    if (!column?.name.test(words)) return line;
    cells[column.place] = cells[column.place]!.replace(words, mask);
    return cells.join('');
  });
  return lines.join('\n');
}
