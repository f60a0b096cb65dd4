import { cellsOf, withoutEmphasis } from '../markdown';
import { PER_KG } from './amounts';
import { withoutGroups } from './groups';
import { saysDivided } from './periods';
import { BULLET, DOSE_ROW, LIMIT_ROW, NUMBER_MARK } from './sentences';
import { isWayOfGiving } from './wayOfGiving';

const HAS_DOSE = new RegExp(`\\d ?[^\\d|]{1,4}${PER_KG}`);

const MARK = '[*†‡¹²³ᵃᵇᶜ]|\\^\\w\\^';
const FOOTNOTE = new RegExp(`^(${MARK})[：: ]*((?:(?!${MARK}).)+)$`);
const MARKED = new RegExp(`[^\\s*](?<!m)(${MARK}) ?(?=$|[|，。；）])`, 'g');
const isMarked = (line: string, mark: string) => [...line.matchAll(MARKED)].some(([, found]) => found === mark);

/** All that a note on every dose above it may say beside whom it is about: "以上剂量仅适用于成人". */
const ON_ALL = /以上|剂量|[均都]?为|仅|适用于|减[半量]|酌减|注|说明|[者的]/g;

function isOnAll(lines: string[], at: number): boolean {
  const note = lines[at]!;
  const said = withoutGroups(note);
  if (said === note || !/以上|减/.test(said) || /[一-龥\d]/.test(said.replace(ON_ALL, ''))) return false;
  // "老年人减量" may also be the title of what stands below it, or a row.
  const below = lines.slice(at + 1).find(Boolean) ?? '';
  return said.includes('以上') || !(/^#|[：|]$/.test(note) || HAS_DOSE.test(below));
}

export const isItem = (line: string) => BULLET.test(line) || NUMBER_MARK.test(line) || line.startsWith('|');

/** The doses of the list or the table that ends above a line. */
function dosesAbove(lines: string[], end: number): number[] {
  const depth = lines[end]!.search(/\S/);
  const isAround = (line: string) => line.trim() !== '' && (!isItem(line.trim()) || line.search(/\S/) < depth);
  const from = Math.max(0, lines.slice(0, end).findLastIndex(isAround));
  return lines.slice(from, end).flatMap((line, at) => (isItem(line.trim()) && HAS_DOSE.test(line) ? from + at : []));
}

/** Puts each cell of "| 单次最大 | 400 mg | 1 g |" or "| 频次 | 分 3 次 | qd |" behind its column's dose in the row "剂量" above. */
function putRowsInPlace(lines: string[]): void {
  let place = -1;
  for (const [at, line] of lines.entries()) {
    const [name = '', ...cells] = cellsOf(line.trim());
    if (!line.includes('|')) place = -1;
    else if (DOSE_ROW.test(name) && HAS_DOSE.test(line)) place = at;
    else if (
      place >= 0 &&
      (LIMIT_ROW.test(name) ? !/负荷|维持/.test(name) : saysDivided(line) && isWayOfGiving(name))
    ) {
      const [head, ...doses] = cellsOf(lines[place]!.trim());
      const capped = doses.map((dose, column) =>
        /[\d一-龥]/.test(cells[column] ?? '') ? `${dose}，${name} ${cells[column]}` : dose,
      );
      lines[place] = `| ${[head, ...capped].join(' | ')} |`;
      lines[at] = '';
    }
  }
}

/** Puts "新生儿减半" behind every dose of the list or the table above it, and "¹新生儿减半" behind those that are marked. */
export function withNotesInPlace(answer: string): string {
  const lines = answer.split('\n');
  putRowsInPlace(lines);
  const plain = lines.map(line => withoutEmphasis(line).trim());
  for (const [at, line] of plain.entries()) {
    const [, mark = '', note = line] = FOOTNOTE.exec(line) ?? [];
    const opens = (other: string) => other.startsWith(mark);
    // Stars also open items, and two tables may each have a note of the same mark.
    const isOnly = mark && plain.findIndex(opens) === at && plain.findLastIndex(opens) === at;
    const marked = isOnly
      ? plain.flatMap((other, place) => (HAS_DOSE.test(other) && isMarked(other, mark) ? place : []))
      : [];
    const places = marked.length > 0 || !isOnAll(plain, at) ? marked : dosesAbove(lines, at);
    for (const place of places)
      lines[place] = `${lines[place]!.replace(mark.length > 1 ? mark : '', '').replace(/\|\s*$/, '')}（${note}）`;
    if (places.length > 0) lines[at] = '';
  }
  return lines.join('\n');
}
