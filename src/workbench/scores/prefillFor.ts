import type { Person } from '#/bedside/critical/person';
import { PLAUSIBLE, valueWithin, withoutUndefined } from '#/bedside/numbers/decimal';
import { hasCreatinineRisen, safetyContext } from '#/bedside/safety/safetyContext';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { asRecord, parseJson } from '#/core/state/json';
import { either } from '#/core/text/patterns';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import { isSuitableFor, kidneyCaveat } from '#/workbench/scores/suitability';
import { type DerivedInputs, derivedInputs } from './derivedInputs';
import { fillableSlots } from './patientFiller';

/** Tables without a field for the creatinine: the record's marks the patient's row, and may be the older one. */
export const KIDNEY_DOSE_TABLES: readonly string[] = ['renal_adjust', 'abx_renal'];

/** What the kidneys' function is estimated from. */
export const CLEARANCE_PARAMS: readonly string[] = ['age', 'sex', 'weight', 'cr'];

/** Whom a question is about, and whether it names another weight, age or renal function than theirs. */
export type AskedPerson = Person & { otherDose?: boolean };

/** The patient with these values alone; those that the record doesn't hold are of now. */
function withValues(patient: WardPatient, params: Params): WardPatient {
  const { params: record } = timedPatientParams(patient);
  const typed = Object.fromEntries(Object.entries(params).map(([param, value]) => [param, String(value ?? '')]));
  const told = Object.keys(params).filter(param => params[param] !== record[param]);
  return {
    ...patient,
    age: typed.age ?? '',
    vitals: typed,
    safety: { ...patient.safety, cr: typed.cr ?? '' },
    spec: told.includes('fio2') ? { ...patient.spec, fio2: typed.fio2 } : patient.spec,
    vitalsAt: { ...patient.vitalsAt, ...Object.fromEntries(told.map(param => [param, Date.now()])) },
  };
}

/** Without a GCS qSOFA leaves only the consciousness open, unless a sign is an older one, of which nothing would tell. */
function qsofaWithoutGcs(patient: WardPatient): DerivedInputs | null {
  const { vitals, vitalsAt } = patient;
  const awake = { ...patient, vitals: { ...vitals, gcs: '15' }, vitalsAt: { ...vitalsAt, gcs: Date.now() } };
  const derived = derivedInputs('qsofa', awake);
  if (!derived || derived.assumed.length > 0) return null;
  const { ms: _open, ...signs } = derived.v;
  return { ...derived, v: signs };
}

/** Who isn't wide awake, in a doctor's words. */
const DROWSY = new RegExp(
  either(
    '嗜睡|昏睡|昏迷(?!评分)|谵妄|淡漠|躁动|烦躁|糊涂|迷糊|萎靡|[叫唤喊][他她都]?不[醒应]|[呼唤]之[不能]应|[没无]反应|[昏晕]过去|不清醒|答非所问|胡言乱语|胡话',
    '反应(?:差(?!异|别|不多)|[迟慢])|confus|drows|unrespons|comatose',
    'GCS ?(?:评分)? ?下降',
    '(?:意识|神志)(?![:： 尚]*(?:[清可好]|正常|无异常))',
  ),
  'i',
);
/** Where the question speaks of it without a number, the record's "no" is no answer to these. */
const IN_WORDS: Readonly<Record<string, RegExp>> = {
  o2: new RegExp(
    either(
      '(?<![未不没无][吸给用予需有]{0,2})(?:[吸给]氧|吸O[2₂]|氧气)|氧疗|氧流量',
      // "O2 5L/min" and "5L/min O2", but not "SpO2 95%".
      '(?<![A-Z])O[2₂][ :：]*\\d+(?:\\.\\d+)? ?[L升]|\\d ?[L升](?:/min)? ?O[2₂]',
      '面罩|鼻导管|鼻塞吸|高流量|HFNC|[CB]i?PAP|NIV(?!O)|无创(?!血压|伤)|呼吸机|通气|插管',
    ),
    'i',
  ),
  con: DROWSY,
  ms: DROWSY,
  c: DROWSY,
  // "昏迷过，GCS 15" tells the number itself.
  gcs: new RegExp(`^(?!.*GCS\\D{0,5}15).*${DROWSY.source}`, 'is'),
};

/**
 * The values with which a tool opens from an answer, out of the parameters that went with its question. A kidney formula
 * that misleads for this person takes none, and opens empty with the reason.
 */
export function prefillFor(
  toolKey: string,
  params: Params | undefined,
  person: Person = {},
  patient: WardPatient | null = null,
  question = '',
): string {
  const { renal, maternity } = person;
  const isTable = KIDNEY_DOSE_TABLES.includes(toolKey);
  const { params: record } = timedPatientParams(patient);
  const rising = person.rising || (isTable && hasCreatinineRisen(params?.cr, record.cr)) || undefined;
  if (kidneyCaveat(isTable ? 'crcl' : toolKey, { renal, rising, maternity })) {
    return JSON.stringify({ renal, rising, maternity });
  }
  if (isTable && patient && params && CLEARANCE_PARAMS.some(param => params[param] !== record[param])) {
    return JSON.stringify({ otherDose: true });
  }
  if (!params || !isSuitableFor(toolKey, { age: valueWithin(params.age, PLAUSIBLE.age), ...person })) return '';
  const asked = withValues(patient ?? newPatient(''), params);
  const derived = derivedInputs(toolKey, asked) ?? (toolKey === 'qsofa' ? qsofaWithoutGcs(asked) : null);
  const { egfr } = kidneyCaveat('egfr', person) ? {} : safetyContext(EMPTY_SAFETY, params);
  const known: Params = { egfr: egfr && Math.floor(egfr), ...params };
  const answers = Object.entries({ ...fillSlots(fillableSlots(toolKey), known), ...derived?.v });
  // Whether somebody without a record breathes oxygen is left open, too.
  const isOpen = (key: string) =>
    derived?.unticked?.includes(key) || (key === 'o2' && !patient) || IN_WORDS[key]?.test(question);
  const isNo = (key: string, answer: string) => answer === (key === 'gcs' ? '15' : '0');
  return prefillText(Object.fromEntries(answers.filter(([key, answer]) => !isNo(key, answer) || !isOpen(key))));
}

/** The values as those of somebody who isn't the ward's current patient. */
export const markAsOtherPerson = (json: string): string =>
  JSON.stringify({ ...asRecord(parseJson(json)), ofAnother: true });

export const isMarkedAsOtherPerson = (json = ''): boolean => asRecord(parseJson(json)).ofAnother === true;

/** What such a link says of the person's kidneys. */
export function kidneysInLink(json = ''): AskedPerson {
  const { renal, rising, maternity, otherDose } = asRecord(parseJson(json));
  return withoutUndefined<AskedPerson>({
    otherDose: otherDose === true || undefined,
    renal: renal === 'aki' || renal === 'dialysis' ? renal : undefined,
    rising: rising === true || undefined,
    maternity: maternity === 'preg' ? maternity : undefined,
  });
}
