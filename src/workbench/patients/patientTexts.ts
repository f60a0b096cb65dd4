import { type Bounds, PLAUSIBLE, within } from '#/bedside/numbers/decimal';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { flagsLine, specLine } from '#/core/specialtyPacks/specialtyValues';
import { joined } from '#/core/text/joined';
import { round } from '#/tools/kit/round';
import { dueText } from '#/workbench/reminders/due';
import { framed, SEX_WORDS } from '#/workbench/wording';
import { specToday } from './age';
import type { WardPatient } from './patient';
import { patientNumbers } from './patientParams';
import { VITALS } from './vitals';

type Numbers = Readonly<Record<string, number | undefined>>;

export const diagnosisText = ({ dxType, dx }: WardPatient, separator = '，'): string =>
  joined(separator, [dxType, dx.trim()]);

/** All that the doctor has written about what is wrong, to be searched for words. */
export const problemText = ({ dxType, dx, plan }: WardPatient): string => `${dxType} ${dx} ${plan}`;

function unitSuffix(unit: string): string {
  if (unit === '' || unit === '分') return '';
  return unit === '%' || unit === '℃' ? unit : ` ${unit}`;
}

/** An implausible value counts for nothing, but platelets of 0 do happen: the colleague is to see them. */
function doubted({ label, unit = '' }: { label: string; unit?: string }, typed = '', bounds: Bounds): string {
  return typed.trim() && within(typed, bounds) === undefined
    ? `${label} ${typed.trim()}${unitSuffix(unit)}（请核对）`
    : '';
}

export function specialtyLine(patient: WardPatient): string {
  const { specId, spec } = patient;
  const numbers = patientPack(specId).fields.filter(field => field.type === 'num');
  return joined('，', [
    specLine(specId, specToday(patient)),
    ...numbers.map(field => doubted(field, spec[field.key], [field.lo, field.hi])),
  ]);
}

export const specialtySummary = (patient: WardPatient): string =>
  joined('；', [specialtyLine(patient), framed('病史：', flagsLine(patient.specId, patient.spec))]);

function pressure({ sbp, dbp }: Numbers, both: string, systolic: string): string {
  if (sbp === undefined) return '';
  return dbp === undefined ? `${systolic} ${sbp}` : `${both} ${sbp}/${dbp}`;
}

/** What follows the blood pressure. */
function otherVitals(numbers: Numbers): string[] {
  return VITALS.flatMap(({ key, label, unit }) => {
    const value = numbers[key];
    return key === 'sbp' || key === 'dbp' || value === undefined
      ? []
      : `${label} ${round(value, 2)}${unitSuffix(unit)}`;
  });
}

const oxygenAndCreatinine = ({ o2 }: WardPatient, cr: number | undefined): string[] => [
  o2 === 'o2' ? '吸氧中' : '',
  cr === undefined ? '' : `肌酐 ${cr} µmol/L`,
];

/** The time that a text covers. */
export type Period = { since: number; now: number };

export const calendarDay = (now: number): Period => ({ since: new Date(now).setHours(0, 0, 0, 0), now });

const PRESSURES = ['sbp', 'dbp'];

/** The vitals that give their time to something else; the two pressures are measured and written as one. */
const TIMED_BY: Readonly<Record<string, readonly string[]>> = {
  sbp: PRESSURES,
  dbp: PRESSURES,
  map: PRESSURES,
  infantFever: ['temp'],
};

/** "[3/2 09:00] " for a vital, or its alert, that was saved before the period; else nothing. */
export function timeMark({ vitalsAt }: WardPatient, key: string, { since, now }: Period): string {
  const at = Math.max(...(TIMED_BY[key] ?? [key]).map(vital => vitalsAt[vital] ?? 0)) || now;
  return at < since ? `[${dueText(at, now)}] ` : '';
}

/** The vitals of the period, then the older ones behind their times. */
export function vitalsLine(patient: WardPatient, period = calendarDay(Date.now())): string {
  const numbers = patientNumbers(patient);
  const markOf = (key: string) => timeMark(patient, key, period);

  function marked(mark: string): string {
    const vitals = VITALS.filter(({ key }) => markOf(key) === mark);
    const own = Object.fromEntries(vitals.map(({ key }) => [key, numbers[key]]));
    const undated = [
      ...oxygenAndCreatinine(patient, numbers.cr),
      doubted({ label: '肌酐', unit: 'µmol/L' }, patient.safety.cr, PLAUSIBLE.cr),
    ];
    const values = [
      pressure(own, 'BP', 'SBP'),
      ...otherVitals(own),
      ...vitals.map(vital => doubted(vital, patient.vitals[vital.key], [vital.lo, vital.hi])),
    ];
    return framed(mark, joined('，', mark ? values : [...values, ...undated]));
  }

  return joined('；', [...new Set(['', ...VITALS.map(({ key }) => markOf(key))])].map(marked));
}

/** What goes before a question to an agent; never the bed. */
export function patientSentence(patient: WardPatient | null | undefined): string {
  if (!patient) return '';
  const { specId, spec } = patient;
  const numbers = patientNumbers(patient);
  // A baby's 月龄 follows with the specialty's fields.
  const years = within(patient.age, PLAUSIBLE.age);
  const items = joined('，', [
    years !== undefined && `${years}岁`,
    SEX_WORDS[patient.sex],
    framed('诊断/主诉：', joined('，', [patient.dxType, patient.dx.trim().slice(0, 80)])),
    pressure(numbers, '血压', '收缩压'),
    ...otherVitals(numbers),
    ...oxygenAndCreatinine(patient, numbers.cr),
  ]);
  const background =
    framed(`${patientPack(specId).name}情况：`, specLine(specId, specToday(patient)), '。') +
    framed('既往/危险因素：', flagsLine(specId, spec), '。') +
    framed('目前问题/计划：', patient.plan.trim().slice(0, 120), '。');
  return items || background ? `在管患者：${items}。${background}` : '';
}
