import type { PatientBlock } from '#/agents/client/records';
import { type Bounds, within } from '#/bedside/numbers/decimal';
import { type DeskValues, textAt } from '#/bedside/pack/deskValues';
import { isGenericPack, type PatientFieldPack } from '#/bedside/pack/fieldPack';
import { genericEmpty, genericRevive, genericStamp } from '#/bedside/pack/genericDesk';
import {
  fetuses,
  OBSTETRIC_VERSION,
  obstetricEmpty,
  obstetricRevive,
  obstetricVisible,
} from '#/bedside/pack/obstetricDesk';
import { packParams, packRemembers, packSentence } from '#/bedside/pack/packDesk';
import { asRecord } from '#/core/state/json';
import { readTimes, type Times } from '#/core/values/times';
import { EMPTY_SHIFT, SHIFT_KEYS, shiftParams, shiftRevive, shiftSentence } from './minimalDesk';

/** A desk's values under the agent's pack or, without one, as the minimal desk. */

type Pack = PatientFieldPack | null;

export function emptyDesk(pack: Pack): DeskValues {
  if (!pack) return { ...EMPTY_SHIFT };
  return isGenericPack(pack) ? genericEmpty(pack) : obstetricEmpty(pack);
}

export function stamped(pack: Pack, values: DeskValues, savedAt: number): DeskValues {
  if (!pack) return { ...values, savedAt };
  return { ...values, ...(isGenericPack(pack) ? genericStamp(pack) : { v: OBSTETRIC_VERSION }), savedAt };
}

function revived(stored: unknown, pack: Pack, now: number): DeskValues {
  if (!pack) return shiftRevive(stored, now);
  return isGenericPack(pack) ? genericRevive(stored, pack, now) : obstetricRevive(stored, pack, now);
}

export const reviveDesk = (stored: unknown, pack: Pack, now = Date.now()): DeskValues => ({
  ...revived(stored, pack, now),
  at: readTimes(asRecord(stored).at),
});

export const holdsPatient = (pack: Pack, values: DeskValues): boolean =>
  pack ? packRemembers(pack, values) : SHIFT_KEYS.some(key => textAt(values, key));

export const deskSentence = (pack: Pack, values: DeskValues): string =>
  pack ? packSentence(pack, values) : shiftSentence(values);

export const deskParams = (pack: Pack, values: DeskValues): PatientBlock['params'] =>
  pack ? packParams(pack, values) : shiftParams(values);

/** Below it somebody has left out a digit. */
const FETAL_PULSE: Bounds = [30, 240];

/** What the desk tells only in its sentence, and has critical limits all the same. */
export function deskAlerted(pack: Pack, values: DeskValues): { fhr?: readonly string[] } {
  if (!pack || isGenericPack(pack) || !obstetricVisible(pack, values).includes('fetus')) return {};
  const fhr = fetuses(pack, values).rates.filter(rate => within(rate, FETAL_PULSE));
  return fhr.length > 0 ? { fhr } : {};
}

/** The key under which the desk holds a parameter. */
const keyOf = (pack: Pack, param: string) => pack?.paramSpecs.find(({ name }) => name === param)?.from ?? param;

/** When the desk's parameters were typed. */
export const deskTimes = (pack: Pack, values: DeskValues): Times =>
  Object.fromEntries(Object.keys(deskParams(pack, values)).map(param => [param, values.at?.[keyOf(pack, param)]]));

/** The desk as if some of its parameters had not been typed. */
export const withoutParams = (pack: Pack, values: DeskValues, params: readonly string[]): DeskValues => ({
  ...values,
  ...Object.fromEntries(params.map(param => [keyOf(pack, param), ''])),
});
