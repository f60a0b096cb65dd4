import { ADRENALINE_ADDED, adultLimitsOf } from './adultLimits';
import { kindOf, sizeOf } from './amounts';
import type { Dose } from './doses';
import { isSurelyIn, isSurelyOutside, type Patient } from './groups';
import type { Cap, Limit } from './limits';
import { isSpeed, isTime, ONCE } from './periods';
import { givesDose, OPENING, type Piece } from './pieces';
import type { Remark } from './remarks';
import { isWayOfGiving } from './wayOfGiving';

/** "不超过 50 mg/min" limits the speed of a single dose, not its size. */
const isOnSpeed = (cap: Cap, dose: Dose) => isSpeed(cap) && cap.period !== dose.period;

/** Whether a limit may be the dose's cap, readable or not. */
const mayCap = (limit: Limit | undefined, dose: Dose) =>
  limit?.says === 'cap' ? !isOnSpeed(limit.cap, dose) : limit?.says === 'unreadable';

/** "单次最大 90 mg，按 0.9 mg/kg 给药": a limit ahead of the first dose may be this dose's or another drug's. */
const followsALimit = (dose: Dose, pieces: Piece[], patient: Patient) =>
  pieces
    .slice(0, pieces.findIndex(piece => piece.dose) + 1)
    .some(
      ({ limit, groups }) =>
        (mayCap(limit, dose) || (limit?.says === 'other' && limit.perKg)) && !isSurelyOutside(groups, patient),
    );

/** "利多卡因（加肾上腺素）7 mg/kg" and "利多卡因 7 mg/kg（加肾上腺素）" */
function fixedCaps(dose: Dose, sentence: Piece[], behind: Piece[]): Cap[] {
  const own = sentence.findIndex(piece => piece.dose === dose);
  const last = sentence.findLastIndex((piece, index) => index < own && piece.dose);
  const remark = OPENING.test(behind[0]?.text ?? '') && !behind[1]?.dose ? behind[1]?.text : '';
  const around = [...sentence.slice(last + 1, own + 1).map(({ text }) => text), remark].join('');
  return adultLimitsOf(dose.drug, around).map(limit => ({ ...limit, isFixed: true }));
}

/** What a cell with another dose says of this one's caps. Doses by weight are held against each other's later. */
function capsBeside(cell: Piece[], patient: Patient): Piece[] {
  const isOthers = cell.some(({ groups }) => isSurelyOutside(groups, patient));
  // "成人 0.5 mg，儿童最大 0.3 mg"
  if (isOthers) return cell.filter(({ limit, groups }) => limit && groups.length > 0);
  return cell.some(({ dose }) => dose) ? [] : cell;
}

/** The dose's caps for the patient; undefined where there may be one that can't be told. */
export function capsOf(
  dose: Dose,
  sentence: Piece[],
  cells: Piece[][],
  remarks: Remark[],
  patient: Patient,
): Cap[] | undefined {
  if (followsALimit(dose, sentence, patient)) return undefined;
  const behind = cells.flatMap((cell, place) => (place > 0 && givesDose(cell) ? capsBeside(cell, patient) : cell));
  let caps: Cap[] = [];
  let isNear = true;
  for (const [index, piece] of behind.entries()) {
    const { groups, limit, rest, isWay } = piece;
    if (isSurelyOutside(groups, patient)) continue;
    const isTheirs = isSurelyIn(groups, patient);
    // A cell of its own is the row's, whatever the one before says.
    isNear ||= behind[index - 1]?.text.endsWith('|') ?? false;
    isNear &&= isWay || isWayOfGiving(rest.replaceAll(dose.drug, '').replace(ADRENALINE_ADDED, ''));
    if (mayCap(limit, dose)) {
      if (limit?.says !== 'cap' || !isNear || !isTheirs) return caps.length > 0 && isTheirs ? caps : undefined;
      const isBeside = index === 1 && OPENING.test(behind[0]!.text) && isTime(dose.period);
      const cap = { ...limit.cap, period: limit.cap.period ?? (isBeside ? dose.period : undefined) };
      const rival = caps.find(({ period }) => period === cap.period);
      // "最大 40 mg/d（≥12 岁最大 60 mg/d）" names whose the second is, "口服最大 50 mg，静脉最大 25 mg" doesn't.
      if (rival && groups.length === 0 && sizeOf(rival) !== sizeOf(cap)) return undefined;
      caps = [...caps.filter(other => other !== rival), cap];
    }
    // The cap behind "1 mg/kg 静注（或 4 mg/kg 肌注）" is both doses'.
    if (piece.dose && (caps.length > 0 || !isNear)) break;
  }
  for (const { cap, purpose } of remarks) {
    const rivals = caps.filter(({ period = ONCE }) => period === (cap.period ?? ONCE));
    // The dose's own cap counts more, unless the remark is on just what the dose is for.
    const isTheirs = rivals.length === 0 || purpose !== '';
    if (isTheirs && !isOnSpeed(cap, dose)) caps = [...caps.filter(other => !rivals.includes(other)), cap];
  }
  const isNew = (limit: Cap) => !caps.some(({ period }) => period === limit.period);
  return [...caps, ...fixedCaps(dose, sentence, behind).filter(isNew)];
}

/** Whether a dose's total can be held against a cap. A bare cap behind a divided day's dose may be meant for either. */
export function isComparable(cap: Cap, dose: Dose, divided: boolean): boolean {
  if (kindOf(cap) !== kindOf(dose)) return false;
  return !isTime(dose.period) || cap.period === dose.period || (dose.period === '日' && !cap.period && !divided);
}
