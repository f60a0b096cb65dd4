import { AMOUNT, type Amount, amountOf } from './amounts';
import type { Dose } from './doses';
import { type Groups, groupsIn, withoutGroups } from './groups';
import { withoutPeriods } from './periods';
import { routesIn } from './routes';
import { NUMBER_MARK, type Sentence } from './sentences';
import { isWayOfGiving } from './wayOfGiving';
import type { Limit } from './whoseLimit';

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

export type Statement = Sentence & {
  doses: Dose[];
  pieces: Piece[];
  /** Those with a limit below its table, or below the lines with doses that it is among. */
  remarks?: Statement[];
};

const PIECE_END = /[，|（(）)]/g;
/** The piece between a dose and its bracket: "每日 2 mg/kg（最大 60 mg）". */
export const OPENING = /^ ?[（(]$/;
const FIXED_AMOUNT = new RegExp(AMOUNT);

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
  if (!pieces.some(({ dose, rest }) => dose || FIXED_AMOUNT.test(rest))) return false;
  if (NUMBER_MARK.test(text)) return true;
  for (const { dose, groups, rest, limit } of pieces) {
    const amount = FIXED_AMOUNT.exec(rest);
    // "；新生儿减量" and "；新生儿 12 mg/kg" speak of the same drug, "；特布他林：儿童 12 mg/kg" doesn't.
    if (groups.length > 0 && !amount && !dose) break;
    if (!isWayOfGiving(rest.slice(0, amount?.index))) return true;
    if (amount || dose || limit) break;
  }
  return false;
}

/** So many sentences behind a dose may still speak of it. */
export const MAX_BEHIND = 4;

/** The cells of a row; any other sentence is one. */
function cellsOf(pieces: Piece[]): Piece[][] {
  const ends = pieces.flatMap(({ text }, place) => (text.endsWith('|') ? place + 1 : []));
  return [...ends, pieces.length].map((end, cell) => pieces.slice(ends[cell - 1] ?? 0, end));
}

const givesAmount = ({ dose, rest, isWay }: Piece) => dose !== undefined || (!isWay && FIXED_AMOUNT.test(rest));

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

/** "**注意：**" and "**每日最大 2 g**", but not "注射用药" */
const TITLE_OF_REMARKS = /^[^一-龥]*(?:备?注(?!射)|说明|.{0,4}(?:最大|不超过))/;

/** What stands from a place up to the next dose or subject and has a limit. */
function remarksFrom(statements: Statement[], start: number): Statement[] {
  const behind = statements.slice(start, start + MAX_BEHIND);
  const next = behind.findIndex(
    ({ line: { kind }, text, pieces }) =>
      kind === 'row' || (kind === 'title' && !TITLE_OF_REMARKS.test(text)) || givesDose(pieces),
  );
  return behind.slice(0, next < 0 ? MAX_BEHIND : next).filter(({ pieces }) => pieces.some(({ limit }) => limit));
}

export function withRemarks<T extends Statement>(statements: T[]): T[] {
  let end = 0;
  return statements.map((statement, index) => {
    const { heads } = statement.line;
    const goesOn = ({ line, doses, opensLine }: Statement) =>
      line.heads === heads && (heads !== undefined || doses.length > 0 || !opensLine);
    if (index >= end) end = index + 1;
    while (end < statements.length && goesOn(statements[end]!)) end++;
    return { ...statement, remarks: remarksFrom(statements, end) };
  });
}

/** Parts what stands below a table from its rows, as if it were a cell of theirs. */
export const CELL_END: Piece = { start: Infinity, text: '|', groups: [], rest: '', isWay: true };

/** The caps below a table, which are each row's, and those below a list that name the dose's drug. */
const capsBelow = ({ drug, route }: Dose, { line, remarks = [] }: Statement, drugs: ReadonlySet<string>): Piece[] =>
  remarks.flatMap(({ text, pieces }) => {
    // "口服单次最大 800 mg"
    const routes = routesIn(text);
    if (route && routes && !routes.includes(route)) return [];
    const own = pieces.findIndex(({ limit }) => drug && limit?.drug === drug);
    if (own >= 0) {
      // "肝功能不全者，甲药最大 2 g", "OTC 甲药最大 2 g"
      const isForSome =
        pieces.slice(0, own).some(({ rest }) => /[者时若如]/.test(rest)) ||
        !isWayOfGiving(pieces[own]!.rest.replaceAll(drug, ''));
      return isForSome ? [] : [CELL_END, ...pieces.slice(own)];
    }
    const end = pieces.findIndex(({ isWay, limit }) => !isWay || limit?.says === 'unreadable');
    // "最大 50 mg（甲药）"
    const named = pieces[end]?.rest.replace(/[）)]$/, '') ?? '';
    const isTheirs = line.kind === 'row' && (named === drug || !drugs.has(named));
    return isTheirs ? [CELL_END, ...pieces.slice(0, end < 0 ? undefined : end)] : [];
  });

const STAGES = /负荷|维持/g;

/** The amount that a remark has for just what the dose is for: 4 g of "最大 2 g（脑膜炎 4 g）". */
function exceptionFor(label: string, remarks: Statement[], drugs: ReadonlySet<string>): Amount | undefined {
  for (const { line, pieces } of remarks) {
    if (line.kind === 'row' || !pieces.some(({ limit }) => limit)) continue;
    for (const { rest, isWay, limit } of pieces) {
      const what = isWay ? undefined : /[一-龥]{2,}/.exec(withoutPeriods(rest))?.[0];
      if (!what || !label.includes(what) || [...drugs].some(drug => drug.includes(what))) continue;
      const [, low, high, unit] = FIXED_AMOUNT.exec(rest) ?? [];
      if (low) return amountOf(low, high, unit!);
      if (limit?.says === 'cap') return { numbers: limit.cap.numbers, unit: limit.cap.unit };
    }
  }
  return undefined;
}

/** Whether a cap is for something that isn't named beside the dose: "每日最大：哮喘 40 mg". */
function isForOther({ text, start, limit }: Piece, label: string): boolean {
  const [, what = ''] = /：([^\d不]+)\d/.exec(text.slice((limit?.start ?? Infinity) - start)) ?? [];
  return !isWayOfGiving(withoutGroups(what)) && !label.includes(what.trim());
}

const UP_TO_AMOUNT = new RegExp(`[^|]*${AMOUNT}`, 'g');

/** What stands behind a dose and may still speak of it, by cells: the rest of its own, then the others. */
export function cellsBehind(dose: Dose, statements: Statement[], index: number, drugs: ReadonlySet<string>): Piece[][] {
  const own = statements[index]!;
  const remarks = [...(own.remarks ?? [])];
  const ofRow = cellsOf(own.pieces.filter(({ start }) => start >= dose.end));
  const behind = [...ofRow, capsBelow(dose, own, drugs)];
  for (const statement of statements.slice(index + 1, index + 1 + MAX_BEHIND)) {
    const { kind } = statement.line;
    if (kind === 'title' || (kind === 'row' && statement.opensLine) || turnsAway(statement)) break;
    behind.push(...cellsOf(statement.pieces));
    remarks.push(statement);
  }
  const before = own.text.slice(0, dose.start);
  // What stands before other amounts is theirs.
  const label = before.replace(UP_TO_AMOUNT, '');
  const exception = exceptionFor(label, remarks, drugs);
  const stage = before.match(STAGES)?.at(-1);
  // "注：甲药单次最大 90 mg；乙药单次最大 1 g", "负荷量最大 2 g"
  const isOfAnother = (piece: Piece) => {
    const { limit, text } = piece;
    return (
      (limit?.drug !== dose.drug && drugs.has(limit?.drug ?? '')) ||
      (limit && stage && text.search(STAGES) >= 0 && !text.includes(stage)) ||
      (!exception && isForOther(piece, `${dose.drug} ${label}`))
    );
  };
  return behind.map((cell, place) =>
    cell
      .filter(piece => place === 0 || !isOfAnother(piece))
      .map(piece =>
        exception && place >= ofRow.length && piece.limit?.says === 'cap'
          ? { ...piece, limit: { ...piece.limit, cap: { ...piece.limit.cap, ...exception } } }
          : piece,
      ),
  );
}
