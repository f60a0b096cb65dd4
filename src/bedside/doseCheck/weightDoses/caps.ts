import { kindOf, sizeOf } from './amounts';
import type { Dose } from './doses';
import { isSurelyIn, isSurelyOutside } from './groups';
import type { Cap, Limit } from './limits';
import type { Patient } from './patient';
import { isTime } from './periods';
import type { Piece } from './pieces';
import { isWayOfGiving } from './wayOfGiving';

/** "不超过 50 mg/min" limits the speed of a single dose, not its size. */
const isSpeed = ({ period }: Cap, dose: Dose) => (period === '分钟' || period === '小时') && period !== dose.period;

/** Whether a limit may be the dose's cap, readable or not. Further on, "CrCl ≤60 mL/min" is about something else. */
function mayCap(limit: Limit | undefined, dose: Dose, isNear: boolean): boolean {
  if (limit?.says !== 'cap') return limit?.says === 'unreadable';
  return !isSpeed(limit.cap, dose) && (isNear || kindOf(limit.cap) === kindOf(dose));
}

/** "单次最大 90 mg，按 0.9 mg/kg 给药": a limit ahead of the first dose may be this dose's or another drug's. */
export const followsALimit = (dose: Dose, pieces: Piece[], patient: Patient) =>
  pieces
    .slice(0, pieces.findIndex(piece => piece.dose) + 1)
    .some(
      piece => piece.start < dose.start && mayCap(piece.limit, dose, false) && !isSurelyOutside(piece.groups, patient),
    );

/** "每日 2 mg/kg（最大 60 mg）" */
const OPENING = /^ ?[（(]$/;

/** The dose's caps for the patient; undefined where there may be one that can't be told. */
export function capsOf(dose: Dose, behind: Piece[], patient: Patient): Cap[] | undefined {
  let caps: Cap[] = [];
  let isNear = true;
  for (const [index, piece] of behind.entries()) {
    const { groups, limit, rest, isWay } = piece;
    if (isSurelyOutside(groups, patient)) continue;
    const isTheirs = isSurelyIn(groups, patient);
    isNear &&= isWay || (dose.drug !== '' && isWayOfGiving(rest.replaceAll(dose.drug, '')));
    if (mayCap(limit, dose, isNear)) {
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
  return caps;
}

/** Whether a dose's total can be held against a cap. A bare cap behind a divided day's dose may be meant for either. */
export function isComparable(cap: Cap, dose: Dose, divided: boolean): boolean {
  if (kindOf(cap) !== kindOf(dose)) return false;
  return !isTime(dose.period) || cap.period === dose.period || (dose.period === '日' && !cap.period && !divided);
}
