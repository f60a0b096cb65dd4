import { DEFAULT_CLEAR_HOURS } from '#/agents/deskForm/deskForm';
import { type DeskValues, isExpired, readScores } from '#/agents/deskForm/deskValues';
import { OBSTETRIC_VERSION } from '#/agents/deskForm/obstetricDesk';
import { scoreSentence } from '#/agents/deskForm/templates';
import { PLAUSIBLE, valueWithin, withoutUndefined } from '#/bedside/numbers/decimal';
import type { PatientValues } from '#/core/agents/client/records';
import { asText, isRecord, maybeNumber } from '#/core/state/json';

/** The standard form: five patient values, for agents that get no form of their own from the service. */

export const MINIMAL_DESK_KEYS = ['age', 'sex', 'cr', 'sbp', 'dbp'];

export const EMPTY_SHIFT: DeskValues = { age: '', sex: '', cr: '', sbp: '', dbp: '', scores: [] };

export const SEX_LABEL = { M: '男', F: '女' };

/** Reads a stored sex: forms from the service store it as 男 or 女, the standard form as M or F. */
export const sexOf = (value: unknown) => (['M', 'F'] as const).find(sex => value === sex || value === SEX_LABEL[sex]);

/** Returns the values of "本班患者", the patient of this work shift. Leaves out values that can't be right. */
export function shiftParams(patientOfWorkShift: Readonly<Record<string, unknown>>): PatientValues['params'] {
  const { age, sex, cr, sbp, dbp } = patientOfWorkShift;
  return withoutUndefined({
    age: valueWithin(age, PLAUSIBLE.age),
    sex: sexOf(sex),
    cr: valueWithin(cr, PLAUSIBLE.cr),
    sbp: valueWithin(sbp, PLAUSIBLE.sbp),
    dbp: valueWithin(dbp, PLAUSIBLE.dbp),
  }) as PatientValues['params'];
}

export function shiftSentence(patientOfWorkShift: DeskValues): string {
  const { age, cr, sbp, dbp } = shiftParams(patientOfWorkShift);
  const sex = sexOf(patientOfWorkShift.sex);
  const parts = [
    age !== undefined && `${age}岁`,
    sex && SEX_LABEL[sex],
    cr && `肌酐 ${cr}`,
    sbp && (dbp ? `血压 ${sbp}/${dbp}` : `收缩压 ${sbp}`),
  ].filter(Boolean);
  return (parts.length > 0 ? `本班患者：${parts.join('，')}。` : '') + scoreSentence(patientOfWorkShift.scores);
}

const AGE_UNITS_BELOW_A_YEAR: readonly unknown[] = ['月', '周', '天'];

/** Reads stored values, even if they were typed when the agent still had a form with other fields. */
export function reviveMinimalDesk(stored: unknown, now: number): DeskValues {
  if (!isRecord(stored)) return { ...EMPTY_SHIFT };
  const savedAt = maybeNumber(stored.savedAt);
  const hasExpired = savedAt !== undefined && isExpired(savedAt, DEFAULT_CLEAR_HOURS, now);
  const isFromObstetricForm = stored.v === OBSTETRIC_VERSION;
  if (hasExpired || isFromObstetricForm) return { ...EMPTY_SHIFT };
  // An age in months is left out, because the standard form has only years: 6 months would become 6 years.
  const isAgeInYears = !Object.values(stored).some(value => AGE_UNITS_BELOW_A_YEAR.includes(value));
  return {
    age: isAgeInYears ? asText(stored.age) : '',
    sex: sexOf(stored.sex) ?? '',
    cr: asText(stored.cr),
    sbp: asText(stored.sbp),
    dbp: asText(stored.dbp),
    scores: readScores(stored.scores),
    savedAt,
  };
}
