import { AN_AMOUNT } from './amounts';
import type { Dose } from './doses';
import { areElders, type Groups, groupsIn, withoutGroups } from './groups';
import type { Limit } from './limits';
import { BARS, NUMBER_MARK, type Sentence } from './sentences';
import { isWayOfGiving } from './wayOfGiving';

/** A piece of a sentence, which ends with its dose per kilogram or its limit where it has one. */
export type Piece = {
  start: number;
  text: string;
  groups: Groups;
  dose?: Dose;
  limit?: Limit;
  /** What it says beside its groups, dose and limit. */
  rest: string;
  /** Whether that is only how the drug is given. */
  isWay: boolean;
};

export type Statement = Sentence & { doses: Dose[]; pieces: Piece[] };

/** Whether a clause names people, perhaps with a reason, of whom the next one speaks: "老年患者对其敏感，应减量". */
function opensRemark(clause: string, isFirst: boolean, next: string): boolean {
  const groups = /[（()）|]/.test(clause) || BARS.test(clause) ? [] : groupsIn(clause);
  if (groups.length === 0 || groupsIn(next).length > 0 || /^必要时|减至|者/.test(next)) return false;
  const isOnlyPeople = isWayOfGiving(withoutGroups(clause).replace(/^.*[者及、]/, ''));
  return (isFirst || areElders(groups)) && (isOnlyPeople || !AN_AMOUNT.test(clause + next));
}

const ABOVE_ALL = /(?<=[者人])（(?:尤其|特别)[^（）]*）(?=，)/g;
/** "老年患者，剂量减半" says of them what "老年患者剂量减半" does, but "5 mg/kg，儿童，每日 3 次" whom the dose is for. */
export const withPeopleJoined = (text: string) =>
  text
    .replace(ABOVE_ALL, '')
    .split('，')
    .reduce((before, next) => {
      const start = before.lastIndexOf('，') + 1;
      return before + (opensRemark(before.slice(start), start === 0, next) ? ' ' : '，') + next;
    });

const PIECE_END = /[，|（(）)]/g;
/** The piece between a dose and its bracket: "每日 2 mg/kg（最大 60 mg）". */
export const OPENING = /^ ?[（(]$/;

export function piecesOf(text: string, doses: Dose[], limits: Limit[]): Piece[] {
  const marks = [...text.matchAll(PIECE_END)].map(({ index }) => index + 1);
  const ends = new Set([...marks, ...[...doses, ...limits].map(({ end }) => end), text.length]);
  let start = 0;
  return [...ends]
    .sort((a, b) => a - b)
    .map(end => {
      const piece = text.slice(start, end);
      const dose = doses.find(other => other.end === end);
      const limit = limits.find(other => other.end === end);
      const groups = groupsIn(piece);
      const said = text.slice(start, dose?.start ?? limit?.start ?? end);
      const rest = groups.length > 0 ? withoutGroups(said) : said;
      const read = { start, text: piece, groups, dose, limit, rest, isWay: isWayOfGiving(rest) };
      start = end;
      return read;
    });
}

/** Whether a sentence turns to another drug: it has a number, or names something, before an amount that is no limit. */
function turnsAway({ text, pieces }: Statement): boolean {
  if (!pieces.some(({ dose, rest }) => dose || AN_AMOUNT.test(rest))) return false;
  if (NUMBER_MARK.test(text)) return true;
  for (const { dose, groups, rest, limit } of pieces) {
    const amount = AN_AMOUNT.exec(rest);
    // "；新生儿减量" and "；新生儿 12 mg/kg" speak of the same drug, "；特布他林：儿童 12 mg/kg" doesn't.
    if (groups.length > 0 && !amount && !dose) break;
    // "65 岁以上或体弱者 10 mg"
    const said = rest.slice(0, amount?.index).replace(groups.length > 0 ? /^.*者/ : '', '');
    if (!isWayOfGiving(said)) return true;
    if (amount || dose || limit) break;
  }
  return false;
}

const STRENGTH = /^[^一-龥]*(?:规格|剂型)/;
const WORKED_OUT =
  /^[^一-龥]*(?:(?:本例|换算|例如?|[如以])[：（ ]*(?:体重)?为? ?[\d.]+ ?(?:kg|公斤|千克)(?: ?为例)?|本例)/;

/** "规格：125 mg/袋", "如 15 kg 患儿每次 285 mg", "本例：170 mg": its amount is no other dose than the one before it. */
function isAside({ text, doses }: Statement): boolean {
  const said = withoutGroups(text);
  const isExample = WORKED_OUT.test(said) && isWayOfGiving(said.replace(WORKED_OUT, '').replace(AN_AMOUNT, ''));
  return doses.length === 0 && (isExample || STRENGTH.test(text));
}

/** So many sentences behind a dose may still speak of it. */
export const MAX_BEHIND = 4;

/** The cells of a row; any other sentence is one. */
function cellsOf(pieces: Piece[]): Piece[][] {
  const ends = pieces.flatMap(({ text }, place) => (text.endsWith('|') ? place + 1 : []));
  return [...ends, pieces.length].map((end, cell) => pieces.slice(ends[cell - 1] ?? 0, end));
}

const givesAmount = ({ dose, rest, isWay }: Piece) => dose !== undefined || (!isWay && AN_AMOUNT.test(rest));

/** Whether a cell gives a dose of its own before any limit: "成人：500 mg，最大 2 g", but not "最大量：2 g（成人 4 g）". */
export function givesDose(cell: Piece[]): boolean {
  const first = cell.find(piece => piece.limit || givesAmount(piece));
  return first !== undefined && givesAmount(first);
}

/** A cell without what it says of its own fixed dose: "静脉 250 mg（成人）" bars no child from the dose before. */
export const upToFixedDose = (cell: Piece[], place: number) =>
  place > 0 && givesDose(cell) && !cell.some(({ dose }) => dose)
    ? cell.slice(0, cell.findIndex(givesAmount) + 1)
    : cell;

/** What stands behind a dose and may still speak of it, by cells: the rest of its own, then the others. */
export function cellsBehind(dose: Dose, statements: Statement[], index: number): Piece[][] {
  const behind = cellsOf(statements[index]!.pieces.filter(({ start }) => start >= dose.end));
  for (const statement of statements.slice(index + 1, index + 1 + MAX_BEHIND)) {
    const { kind } = statement.line;
    const aside = isAside(statement);
    if (kind === 'title' || (kind === 'row' && statement.opensLine) || (!aside && turnsAway(statement))) break;
    behind.push(...cellsOf(aside ? statement.pieces.filter(({ limit }) => limit?.says === 'cap') : statement.pieces));
  }
  return behind;
}
