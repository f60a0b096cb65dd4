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
import { latestCreatinine } from './creatinine';
import type { WardPatient } from './patient';
import { patientParams, patientTimes } from './patientParams';
import { patientSafety } from './patientSafety';
import { AGES, specToday } from './specToday';
import { countedTimePrefix, isOfLastDay, olderPressureHalf, staleValuePrefix, valueTimePrefix } from './valueTimes';
import { VITALS, type VitalDef } from './vitals';

/** The diagnosis; what it says of hours and days stands behind the time at which that was typed. */
export const diagnosisText = ({ dxType, dx, vitalsAt }: WardPatient, separator = '，', now = Date.now()): string =>
  joinNonEmpty(separator, [dxType, countedTimePrefix(vitalsAt, 'dx', dx, now) + dx.trim()]);

export const planText = ({ plan, vitalsAt }: WardPatient, now = Date.now()): string =>
  countedTimePrefix(vitalsAt, 'plan', plan, now) + plan.trim();

/** All that the doctor has written about what is wrong, to be searched for words. */
export const problemText = ({ dxType, dx, plan }: WardPatient): string => `${dxType} ${dx} ${plan}`;

function unitSuffix(unit: string): string {
  if (unit === '' || unit === '分') return '';
  return unit === '%' || unit === '℃' ? unit : ` ${unit}`;
}

/** A value behind the mark of its time, which is empty for a current one. */
type Told = { mark: string; text: string };

/** The current values, then the older ones behind their times. */
function inOneLine(values: readonly Told[]): string {
  const underMark = new Map<string, string[]>([['', []]]);
  for (const { mark, text } of values) underMark.set(mark, [...(underMark.get(mark) ?? []), text]);
  return joinNonEmpty(
    '；',
    [...underMark].map(([mark, texts]) => wrapIfNotEmpty(mark, joinNonEmpty('，', texts))),
  );
}

/** An age that has counted on is no longer the one that was typed. */
const isOfToday = ({ spec, vitalsAt }: WardPatient, today: SpecValues, key: string, now: number): boolean =>
  today[key] !== spec[key] || (AGES.includes(key) && daysSince(vitalsAt[key], now) === 0);

export function specialtyLine(patient: WardPatient, now = Date.now()): string {
  const today = specToday(patient, now);
  const times = patient.vitalsAt;
  return inOneLine(
    patientPack(patient.specId).fields.map(field => {
      const value = today[field.key];
      const marked = countedTimePrefix(times, field.key, value, now) || staleValuePrefix(times, field.key, now);
      const mark = isOfToday(patient, today, field.key, now) ? '' : marked;
      return { mark, text: fieldText(field, value) };
    }),
  );
}

const FLAGS = new Map(PATIENT_PACKS.flatMap(pack => pack.flags.map(flag => [flag.key, flag])));

/** Told by the present form alone once a day has passed; the timeline keeps them. */
const OF_THE_DAY: readonly string[] = [...Object.keys(bloodGas), 'triage', 'arrive', 'dispo'];

/** What only earlier forms tell, behind its time: an anticoagulant has no place in an anaesthetist's. */
export function earlierFormsText(patient: WardPatient, now = Date.now()): string {
  const { fields, flags } = patientPack(patient.specId);
  const [today, times] = [specToday(patient, now), patient.vitalsAt];
  const isOver = (key: string) => OF_THE_DAY.includes(key) && !isOfLastDay(times[key], now);
  const unasked = (asked: readonly { key: string }[], key: string) => !asked.some(entry => entry.key === key);
  return inOneLine([
    ...[...FLAGS.values()]
      .filter(({ key }) => unasked(flags, key) && hasFlag(today, key))
      .map(({ label }) => ({ mark: '', text: label })),
    ...[...FORM_FIELDS.values()]
      .filter(({ key }) => today[key] && unasked(fields, key) && !isOver(key))
      .map(field => ({
        mark: isOfToday(patient, today, field.key, now) ? '' : valueTimePrefix(times, field.key, now),
        text: fieldText(field, today[field.key]),
      })),
  ]);
}

/** The history that the form asks for, and what earlier forms have told. */
export const historyLine = (patient: WardPatient, now = Date.now()): string =>
  joinNonEmpty('；', [flagsLine(patient.specId, patient.spec), earlierFormsText(patient, now)]);

export const specialtySummary = (patient: WardPatient, now = Date.now()): string =>
  joinNonEmpty('；', [specialtyLine(patient, now), wrapIfNotEmpty('病史：', flagsLine(patient.specId, patient.spec))]);

/** An implausible value counts for nothing, but the colleague is to see it. */
function vitalText({ label, unit, lo, hi }: Omit<VitalDef, 'key' | 'group'>, typed = ''): string {
  const value = valueWithin(typed, [lo, hi]);
  if (!typed.trim()) return '';
  return `${label} ${value === undefined ? typed.trim() : round(value, 2)}${unitSuffix(unit)}${value === undefined ? DOUBTFUL_SUFFIX : ''}`;
}

const [SYSTOLIC, DIASTOLIC, ...OTHERS] = VITALS as [VitalDef, VitalDef, ...VitalDef[]];
const CREATININE = { label: '肌酐', unit: 'µmol/L', lo: PLAUSIBLE.cr[0], hi: PLAUSIBLE.cr[1] };

/** "BP 70/82（舒张压 08:00）" when the other half was not measured again. */
function pressureText({ vitals, vitalsAt }: WardPatient, [both, systolic]: PressureNames, now: number): string {
  const [sbp, dbp] = [SYSTOLIC, DIASTOLIC].map(({ key, lo, hi }) => valueWithin(vitals[key], [lo, hi]));
  if (sbp === undefined || dbp === undefined)
    return joinNonEmpty('，', [
      sbp === undefined ? vitalText(SYSTOLIC, vitals.sbp) : `${systolic} ${sbp}`,
      vitalText(DIASTOLIC, vitals.dbp),
    ]);
  const older = olderPressureHalf(vitalsAt);
  const half = older === 'sbp' ? SYSTOLIC : DIASTOLIC;
  return `${both} ${sbp}/${dbp}${older ? `（${half.label} ${dueText(vitalsAt[older] ?? now, now)}）` : ''}`;
}

/** How a text calls both pressures together, and the systolic one alone. */
type PressureNames = readonly [both: string, systolic: string];

const IN_CHART: PressureNames = ['BP', 'SBP'];
export const QUESTION_PRESSURE_NAMES: PressureNames = ['血压', '收缩压'];

export function vitalsLine(patient: WardPatient, now = Date.now(), names = IN_CHART): string {
  const { vitals, vitalsAt, safety, o2 } = patient;
  const told = (key: string, text: string) => ({ mark: staleValuePrefix(vitalsAt, key, now), text });
  return inOneLine([
    told('bp', pressureText(patient, names, now)),
    ...OTHERS.map(vital => told(vital.key, vitalText(vital, vitals[vital.key]))),
    told('o2', o2 === 'o2' ? '吸氧中' : ''),
    // An older one would stand against the end of the trend that the specialty's line tells.
    told('cr', latestCreatinine(patient).key === 'cr' ? vitalText(CREATININE, safety.cr) : ''),
  ]);
}

export function patientSafetyLine(patient: WardPatient, now = Date.now()): string {
  if (!safetyFilled(patient.safety)) return '';
  const safety = patientSafety(patient);
  const context = safetyContext({ ...safety, liver: patient.safety.liver }, patientParams(patient));
  // A handoff keeps the acute injury that the doctor has entered; its specialty line names the CRRT.
  const line = safetyLine({ ...context, renal: patient.safety.renal || context.renal });
  return line.replace('肌酐', `${staleValuePrefix(patientTimes(patient), 'cr', now)}肌酐`);
}

/** What goes before a question to an agent; never the bed. */
export function patientSentence(patient: WardPatient | null | undefined, now = Date.now()): string {
  if (!patient) return '';
  // A baby's 月龄 follows with the specialty's fields.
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
