import { cellsOf, withoutEmphasis } from '../markdown';
import { PER_KG } from './amounts';
import { withoutGroups } from './groups';
import { BULLET, DOSE_ROW, LIMIT_ROW, NUMBER_MARK } from './sentences';

const HAS_DOSE = new RegExp(`\\d ?[^\\d|]{1,4}${PER_KG}`);

const MARK = '[*†‡¹²³ᵃᵇᶜ]|\\^\\w\\^';
const FOOTNOTE = new RegExp(`^[ >]*(${MARK})[：: ]*(\\S.*)$`);
const MARKED = new RegExp(`[^\\s*](${MARK}) ?(?=$|[|，。；）])`, 'g');
const ITALICS = /(?<![^ |，。；（])\*[^\s*|][^*|]*\*/g;

/** All that a note on every dose above it may say beside whom it is about: "以上剂量仅适用于成人". */
const ON_ALL = /以上|剂量|[均都]?为|仅|适用于|减[半量]|酌减|注|[者的]/g;

function isOnAll(note: string): boolean {
  const said = withoutGroups(note);
  return said !== note && /以上|适用|减/.test(said) && !/[一-龥\d]/.test(said.replace(ON_ALL, ''));
}

const isItem = (line: string) => BULLET.test(line) || NUMBER_MARK.test(line) || line.startsWith('|');

/** The doses of the list or the table that ends above a line. */
function dosesAbove(lines: string[], end: number): number[] {
  const depth = lines[end]!.search(/\S/);
  const isAround = (line: string) => line.trim() !== '' && (!isItem(line.trim()) || line.search(/\S/) < depth);
  const from = Math.max(0, lines.slice(0, end).findLastIndex(isAround));
  return lines.slice(from, end).flatMap((line, at) => (isItem(line.trim()) && HAS_DOSE.test(line) ? from + at : []));
}

/** Puts each limit of "| 单次最大 | 400 mg | 1 g |" behind its column's dose in the row "剂量" above. */
function putLimitsInPlace(lines: string[]): void {
  let place = -1;
  for (const [at, line] of lines.entries()) {
    const [name = '', ...limits] = cellsOf(line.trim());
    if (!line.includes('|')) place = -1;
    else if (DOSE_ROW.test(name)) place = at;
    else if (place >= 0 && LIMIT_ROW.test(name)) {
      const [head, ...doses] = cellsOf(lines[place]!.trim());
      const capped = doses.map((dose, column) =>
        /\d/.test(limits[column] ?? '') ? `${dose}，${name} ${limits[column]}` : dose,
      );
      lines[place] = `| ${[head, ...capped].join(' | ')} |`;
      lines[at] = '';
    }
  }
}

/** Puts "新生儿减半" behind every dose of the list or the table above it, and "¹新生儿减半" behind those that are marked. */
export function withNotesInPlace(answer: string): string {
  const lines = answer.split('\n');
  putLimitsInPlace(lines);
  const marked = new Map<string, number[]>();
  for (const [at, line] of lines.entries()) {
    for (const [, mark] of withoutEmphasis(line).replace(ITALICS, '').matchAll(MARKED))
      marked.set(mark!, [...(marked.get(mark!) ?? []), at]);
  }
  for (const [at, line] of lines.entries()) {
    const note = withoutEmphasis(line);
    const [, mark = '', footnote = note] = FOOTNOTE.exec(note) ?? [];
    const places = marked.get(mark) ?? (isOnAll(note) ? dosesAbove(lines, at) : []);
    for (const place of places) lines[place] = `${lines[place]!.replace(/\|\s*$/, '')}（${footnote}）`;
    if (places.length > 0) lines[at] = '';
  }
  return lines.join('\n');
}
