import { label } from './patterns';
import { CLEAR_NAME, LISTED_NAME } from './personName';

/** What parts the cells of a line: in Markdown, or copied from a sheet or a list. */
const MARKS = [/(\|)/, /(\t)/, /([，,])/, /([ \u3000]+)/];

/** Below "患者" words for patients stand as often: "成人", "高龄". */
const COLUMNS = [
  { title: new RegExp(`^(?:患者|病人)?${label(['姓名'])}$`), name: new RegExp(`^${LISTED_NAME}$`) },
  { title: /^(?:患者|病人)$/, name: new RegExp(`^${CLEAR_NAME}$`) },
];

const wordsOf = (cell = '') => cell.replace(/\*/g, '').trim();

/** Where the names stand below this line. One that is filled in, "姓名 | 〔已隐去〕 | 性别 | 男", is no head of a table. */
function columnBelow(line: string) {
  const mark = MARKS.find(one => one.test(line));
  if (!mark || line.includes('〔')) return undefined;
  const cells = line.split(mark).map(wordsOf);
  const columns = COLUMNS.map(({ title, name }) => ({ mark, name, place: cells.findIndex(cell => title.test(cell)) }));
  return columns.find(({ place }) => place >= 0);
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
