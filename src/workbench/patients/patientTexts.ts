import { PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { safetyContext, safetyLine } from '#/bedside/safety/safetyContext';
import { safetyFilled } from '#/bedside/safety/safetyRecord';
import { bloodGas } from '#/core/specialtyPacks/fields';
import { FORM_FIELDS, PATIENT_PACKS, patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { DOUBTFUL_SUFFIX, fieldText, flagsLine, hasFlag } from '#/core/specialtyPacks/specialtyValues';
import type { SpecValues } from '#/core/specialtyPacks/types';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { daysSince } from '#/core/time/time';
import { round } from '#/tools/kit/round';
import { dueText } from '#/workbench/reminders/due';
import { SEX_WORDS, wrapIfNotEmpty } from '#/workbench/wording';
import { latestCreatinine, NEPHROLOGY_FORM_KEY } from './creatinine';
import type { WardPatient } from './patient';
import { patientParams, patientTimes } from './patientParams';
import { patientSafety } from './patientSafety';
import { COUNTED_FIELDS, specToday } from './specToday';
import { isOfLastDay, olderPressureHalf, staleValuePrefix, timePrefixIfRelative, valueTimePrefix } from './valueTimes';
import { highestPlausible, VITALS, type VitalDef } from './vitals';

/** Returns the diagnosis. The time of typing comes first if the text has words such as "2 小时" (for 2 hours). */
export function diagnosisText({ dxType, dx, vitalsAt }: WardPatient, separator = '，', now = Date.now()): string {
  const typed = dx.trim();
  // The chosen type adds nothing to the typed text if it is 其他 (other), or if the text begins with it.
  const isTypeNeedless = typed !== '' && (dxType === '其他' || typed.startsWith(dxType));
  return joinNonEmpty(separator, [isTypeNeedless ? '' : dxType, timePrefixIfRelative(vitalsAt, 'dx', dx, now) + typed]);
}

export const planText = ({ plan, vitalsAt }: WardPatient, now = Date.now()): string =>
  timePrefixIfRelative(vitalsAt, 'plan', plan, now) + plan.trim();

export const problemText = ({ dxType, dx, plan }: WardPatient): string => `${dxType} ${dx} ${plan}`;

function unitSuffix(unit: string): string {
  if (unit === '' || unit === '分') return '';
  return unit === '%' || unit === '℃' ? unit : ` ${unit}`;
}

/** A value in words, and the time that stands in front of it. The time is empty for a current value. */
type TimedText = { timePrefix: string; text: string };

/** Joins values into one line: first the current ones, then the older ones in groups, with their time in front. */
function joinGroupedByTime(values: readonly TimedText[]): string {
  const textsByTime = new Map<string, string[]>([['', []]]);
  for (const { timePrefix, text } of values)
    textsByTime.set(timePrefix, [...(textsByTime.get(timePrefix) ?? []), text]);
  const groups = [...textsByTime].map(([timePrefix, texts]) => wrapIfNotEmpty(timePrefix, joinNonEmpty('，', texts)));
  return joinNonEmpty('；', groups);
}

/** True if the answer is recalculated for today, so that no time must stand beside it: a baby's age. */
const isRecalculatedForToday = (
  { spec: typedAnswers, vitalsAt: answerTimes }: WardPatient,
  answersToday: SpecValues,
  key: string,
  now: number,
): boolean =>
  answersToday[key] !== typedAnswers[key] || (COUNTED_FIELDS.includes(key) && daysSince(answerTimes[key], now) === 0);

export function specialtyLine(patient: WardPatient, now = Date.now()): string {
  const answersToday = specToday(patient, now);
  const answerTimes = patient.vitalsAt;
  const timePrefixOf = (key: string): string => {
    if (isRecalculatedForToday(patient, answersToday, key, now)) return '';
    return timePrefixIfRelative(answerTimes, key, answersToday[key], now) || staleValuePrefix(answerTimes, key, now);
  };
  const { fields } = patientPack(patient.specId);
  return joinGroupedByTime(
    fields.map(field => ({ timePrefix: timePrefixOf(field.key), text: fieldText(field, answersToday[field.key]) })),
  );
}

const HISTORY_BOXES_OF_ALL_FORMS = new Map(PATIENT_PACKS.flatMap(pack => pack.flags.map(flag => [flag.key, flag])));

/** Values that a text about the patient leaves out after a day, if the present specialty form has no field for them. */
const OUTDATED_AFTER_A_DAY: readonly string[] = [...Object.keys(bloodGas), 'triage', 'arrive', 'dispo'];

/** Returns answers typed before the doctor changed the specialty form, if the present form has no field for them. */
export function answersOnOtherFormsText(patient: WardPatient, now = Date.now()): string {
  const { fields: presentFields, flags: presentHistoryBoxes } = patientPack(patient.specId);
  const otherFields = [...FORM_FIELDS.values()].filter(({ key }) => !presentFields.some(field => field.key === key));
  const otherHistoryBoxes = [...HISTORY_BOXES_OF_ALL_FORMS.values()].filter(
    ({ key }) => !presentHistoryBoxes.some(box => box.key === key),
  );

  const answersToday = specToday(patient, now);
  const answerTimes = patient.vitalsAt;
  const isTooOldToShow = (key: string) => OUTDATED_AFTER_A_DAY.includes(key) && !isOfLastDay(answerTimes[key], now);
  const timePrefixOf = (key: string): string =>
    isRecalculatedForToday(patient, answersToday, key, now) ? '' : valueTimePrefix(answerTimes, key, now);

  const tickedHistory = otherHistoryBoxes.filter(({ key }) => hasFlag(answersToday, key));
  const fieldsToShow = otherFields.filter(({ key }) => answersToday[key] && !isTooOldToShow(key));
  return joinGroupedByTime([
    ...tickedHistory.map(({ label }) => ({ timePrefix: '', text: label })),
    ...fieldsToShow.map(field => ({
      timePrefix: timePrefixOf(field.key),
      text: fieldText(field, answersToday[field.key]),
    })),
  ]);
}

export const historyLine = (patient: WardPatient, now = Date.now()): string =>
  joinNonEmpty('；', [flagsLine(patient.specId, patient.spec), answersOnOtherFormsText(patient, now)]);

export const specialtySummary = (patient: WardPatient, now = Date.now()): string =>
  joinNonEmpty('；', [specialtyLine(patient, now), wrapIfNotEmpty('病史：', flagsLine(patient.specId, patient.spec))]);

/** Returns a value with its name and unit. An implausible value is shown, too, because a colleague should see it. */
function typedVitalText({ label, unit, lo, hi }: Omit<VitalDef, 'key' | 'group'>, typed = ''): string {
  if (!typed.trim()) return '';
  const value = valueWithin(typed, [lo, hi]);
  if (value === undefined) return `${label} ${typed.trim()}${unitSuffix(unit)}${DOUBTFUL_SUFFIX}`;
  return `${label} ${round(value, 2)}${unitSuffix(unit)}`;
}

const [SYSTOLIC, DIASTOLIC, ...OTHERS] = VITALS as [VitalDef, VitalDef, ...VitalDef[]];
const CREATININE = { label: '肌酐', unit: 'µmol/L', lo: PLAUSIBLE.cr[0], hi: PLAUSIBLE.cr[1] };

/** Returns the blood pressure in words. If one of the two numbers is older, its time follows: "BP 70/82（舒张压 08:00）". */
function pressureText({ vitals, vitalsAt }: WardPatient, [bothName, systolicName]: PressureNames, now: number) {
  const olderHalf = olderPressureHalf(vitalsAt);
  // If the two were measured together, the diastolic pressure must be below the systolic one.
  const diastolic = olderHalf ? DIASTOLIC : { ...DIASTOLIC, hi: highestPlausible(DIASTOLIC, vitals) };
  const [sbp, dbp] = [SYSTOLIC, diastolic].map(({ key, lo, hi }) => valueWithin(vitals[key], [lo, hi]));
  if (sbp === undefined || dbp === undefined) {
    const missingOrImplausibleSystolic = typedVitalText(SYSTOLIC, vitals.sbp);
    const systolicText = sbp === undefined ? missingOrImplausibleSystolic : `${systolicName} ${sbp}`;
    return joinNonEmpty('，', [systolicText, typedVitalText(diastolic, vitals.dbp)]);
  }
  const pressure = `${bothName} ${sbp}/${dbp}`;
  if (!olderHalf) return pressure;
  const { label } = olderHalf === 'sbp' ? SYSTOLIC : DIASTOLIC;
  const measuredAt = vitalsAt[olderHalf] ?? now;
  return `${pressure}（${label} ${dueText(measuredAt, now)}）`;
}

/** The name before both pressures ("BP 120/80"), and the name before a systolic pressure alone ("SBP 120"). */
type PressureNames = readonly [bothName: string, systolicName: string];

const CHART_PRESSURE_NAMES: PressureNames = ['BP', 'SBP'];
export const QUESTION_PRESSURE_NAMES: PressureNames = ['血压', '收缩压'];

export function vitalsLine(patient: WardPatient, now = Date.now(), names = CHART_PRESSURE_NAMES): string {
  const { vitals, vitalsAt, safety, o2 } = patient;
  const timedText = (key: string, text: string) => ({ timePrefix: staleValuePrefix(vitalsAt, key, now), text });
  const isCreatinineInSpecialtyLine = latestCreatinine(patient).key === NEPHROLOGY_FORM_KEY;
  return joinGroupedByTime([
    timedText('bp', pressureText(patient, names, now)),
    ...OTHERS.map(vital => timedText(vital.key, typedVitalText(vital, vitals[vital.key]))),
    timedText('o2', o2 === 'o2' ? '吸氧中' : ''),
    timedText('cr', isCreatinineInSpecialtyLine ? '' : typedVitalText(CREATININE, safety.cr)),
  ]);
}

export function patientSafetyLine(patient: WardPatient, now = Date.now()): string {
  if (!safetyFilled(patient.safety)) return '';
  const safety = patientSafety(patient);
  const context = safetyContext({ ...safety, liver: patient.safety.liver }, patientParams(patient));
  // Shows the kidney state that the doctor has chosen, such as acute injury. A dialysis stands in another line already.
  const line = safetyLine({ ...context, renal: patient.safety.renal || context.renal });
  return line.replace('肌酐', `${staleValuePrefix(patientTimes(patient), 'cr', now)}肌酐`);
}

/** Returns the description of the patient that is sent before a question to an agent. The bed is never sent. */
export function patientSentence(patient: WardPatient | null | undefined, now = Date.now()): string {
  if (!patient) return '';
  // A baby's age in years is 0 or missing. The baby's 月龄 (age in months) follows with the values of the specialty form.
  const years = valueWithin(patient.age, PLAUSIBLE.age);
  const items = joinNonEmpty('，', [
    years !== undefined && `${years}岁`,
    SEX_WORDS[patient.sex],
    wrapIfNotEmpty('诊断/主诉：', diagnosisText(patient, '，', now)),
    vitalsLine(patient, now, QUESTION_PRESSURE_NAMES),
  ]);
  const background =
    wrapIfNotEmpty(`${patientPack(patient.specId).name}情况：`, specialtyLine(patient, now), '。') +
    wrapIfNotEmpty('既往/危险因素：', historyLine(patient, now), '。') +
    wrapIfNotEmpty('目前问题/计划：', planText(patient, now), '。');
  return items || background ? `在管患者：${items}。${background}` : '';
}
