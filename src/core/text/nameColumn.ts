import { either, label } from './patterns';
import { CLEAR_NAME, LISTED_NAME } from './personName';

/** What parts the cells of a line: in Markdown, or copied from a sheet or a list. */
const MARKS = [/(\|)/, /(\t)/, /([，,])/, /([ \u3000]+)/];

const TITLE = new RegExp(`^${either(`(?:患者|病人)?${label(['姓名'])}`, '患者', '病人')}$`);
const LISTED = new RegExp(`^${LISTED_NAME}$`);
const CLEAR = new RegExp(`^${CLEAR_NAME}$`);

const wordsOf = (cell = '') => cell.replace(/\*/g, '').trim();

/** Where the names stand below this line. One that is filled in, "姓名 | 〔已隐去〕 | 性别 | 男", is no head of a table. */
function columnBelow(line: string) {
  const mark = MARKS.find(one => one.test(line));
  if (!mark || line.includes('〔')) return undefined;
  const titles = line.split(mark).map(wordsOf);
  const place = titles.findIndex(title => TITLE.test(title));
  if (place < 0) return undefined;
  // Below "患者" also stands "高龄", and below a list "明天 复查".
  const isSure = titles[place]!.endsWith('名') && /[|\t]/.test(line);
  return { mark, place, name: isSure ? LISTED : CLEAR };
}

/** Masks the names in a table's column "姓名" or "患者". */
export function maskNameColumn(text: string, mask: () => string): string {
  let column: ReturnType<typeof columnBelow>;
  const lines = text.split('\n').map(line => {
    const next = columnBelow(line);
    column = next ?? (column?.mark.test(line) ? column : undefined);
    if (next || !column) return line;
    const cells = line.split(column.mark);
    const words = wordsOf(cells[column.place]);
    if (!column.name.test(words)) return line;
    cells[column.place] = cells[column.place]!.replace(words, mask);
    return cells.join('');
  });
  return lines.join('\n');
}
