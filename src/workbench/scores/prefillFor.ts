import type { Person } from '#/bedside/critical/person';
import { PLAUSIBLE, valueWithin, withoutUndefined } from '#/bedside/numbers/decimal';
import { hasCreatinineRisen, safetyContext } from '#/bedside/safety/safetyContext';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { asRecord, parseJson } from '#/core/state/json';
import { either } from '#/core/text/patterns';
import { daysSince } from '#/core/time/time';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import { derivedInputs, recentQsofaSigns } from './derivedInputs';
import { fillableSlots } from './patientFiller';
import { isSuitableFor, kidneyCaveat } from './suitability';

/** Dose tables without a field for the creatinine. They use the patient's record, even if a question says otherwise. */
export const KIDNEY_DOSE_TABLES: readonly string[] = ['renal_adjust', 'abx_renal'];

export const CLEARANCE_PARAMS: readonly string[] = ['age', 'sex', 'weight', 'cr'];

/** The person in a question. `hasOtherKidneyValues`: age, sex, weight or creatinine differ from the stored patient. */
export type AskedPerson = Person & { hasOtherKidneyValues?: boolean };

/** Returns the patient with only the values in `params`. A value that differs from the record gets the present time. */
function withOnlyTheseValues(patient: WardPatient, params: Params): WardPatient {
  const { params: recordParams } = timedPatientParams(patient);
  const values = Object.fromEntries(Object.entries(params).map(([param, value]) => [param, String(value ?? '')]));
  const changedParams = Object.keys(params).filter(param => params[param] !== recordParams[param]);
  const timesOfChanged = Object.fromEntries(changedParams.map(param => [param, Date.now()]));
  return {
    ...patient,
    age: values.age ?? '',
    vitals: values,
    safety: { ...patient.safety, cr: values.cr ?? '' },
    spec: { ...patient.spec, fio2: values.fio2 ?? patient.spec.fio2 },
    vitalsAt: { ...patient.vitalsAt, ...timesOfChanged },
  };
}

/** Words for a patient who isn't fully awake. */
const DROWSY = new RegExp(
  either(
    '嗜睡|昏睡|昏迷(?!评分)|谵妄|淡漠|躁动|烦躁|糊涂|迷糊|萎靡|[叫唤喊][他她都]?不[醒应]|[呼唤]之[不能]应|[没无]反应|[昏晕]过去|不清醒|答非所问|胡言乱语|胡话',
    '反应(?:差(?!异|别|不多)|[迟慢])|confus|drows|unrespons|comatose',
    'GCS ?(?:评分)? ?下降',
    '(?:意识|神志)(?![:： 尚]*(?:[清可好]|正常|无异常))',
  ),
  'i',
);

/**
 * Words in a question that forbid the answer "no" in a calculator's field. For example, if the question contains 吸氧
 * (gets oxygen), the field `o2` stays empty instead of saying "no".
 */
const MENTIONED_WITHOUT_NUMBER: Readonly<Record<string, RegExp>> = {
  o2: new RegExp(
    either(
      '(?<![未不没无][吸给用予需有]{0,2})(?:[吸给]氧|吸O[2₂]|氧气)|氧疗|氧流量',
      // An oxygen flow: "O2 5L/min" or "5L/min O2". "SpO2 95%" is excluded, because it is a saturation.
      '(?<![A-Z])O[2₂][ :：]*\\d+(?:\\.\\d+)? ?[L升]|\\d ?[L升](?:/min)? ?O[2₂]',
      '面罩|鼻导管|鼻塞吸|高流量|HFNC|[CB]i?PAP|NIV(?!O)|无创(?!血压|伤)|呼吸机|通气|插管',
    ),
    'i',
  ),
  con: DROWSY,
  ms: DROWSY,
  c: DROWSY,
  // "昏迷过，GCS 15" (was unconscious, GCS 15) is excluded, because GCS 15 means awake.
  gcs: new RegExp(`^(?!.*GCS\\D{0,5}15).*${DROWSY.source}`, 'is'),
};

/** Estimates the eGFR. Undefined if a value is missing or if the formula would mislead for this person. */
function estimatedEgfr(params: Params, person: Person): number | undefined {
  if (kidneyCaveat('egfr', person)) return undefined;
  const { egfr } = safetyContext(EMPTY_SAFETY, params);
  return egfr && Math.floor(egfr);
}

/** Fills a calculator's fields. Leaves out a "no" that the app only assumes or the doctor's question contradicts. */
function sureAnswers(toolKey: string, params: Params, person: Person, patient: WardPatient | null, question: string) {
  const askedPatient = withOnlyTheseValues(patient ?? newPatient(''), params);
  const derived = derivedInputs(toolKey, askedPatient) ?? (toolKey === 'qsofa' ? recentQsofaSigns(askedPatient) : null);
  const knownParams: Params = { egfr: estimatedEgfr(params, person), ...params };
  const answers = Object.entries({ ...fillSlots(fillableSlots(toolKey), knownParams), ...derived?.v });
  const mayHaveProblem = (key: string) => {
    const isOxygenUnknown = key === 'o2' && !patient;
    return (
      isOxygenUnknown || derived?.keysWhoseNoMayBeWrong?.includes(key) || MENTIONED_WITHOUT_NUMBER[key]?.test(question)
    );
  };
  const saysNoProblem = (key: string, answer: string) => answer === (key === 'gcs' ? '15' : '0');
  return Object.fromEntries(answers.filter(([key, answer]) => !(saysNoProblem(key, answer) && mayHaveProblem(key))));
}

/** Returns a calculator's values as JSON, or only the reason if dialysis or pregnancy makes its formula wrong. */
export function prefillFor(
  toolKey: string,
  params: Params | undefined,
  person: Person = {},
  patient: WardPatient | null = null,
  question = '',
): string {
  const { renal, maternity } = person;
  const isDoseTable = KIDNEY_DOSE_TABLES.includes(toolKey);
  const { params: record, at } = timedPatientParams(patient);
  const hasRisen = isDoseTable && hasCreatinineRisen(params?.cr, record.cr, daysSince(at.cr, Date.now()));
  const isRising = person.rising || hasRisen || undefined;
  const kidneys = { renal, rising: isRising, maternity };
  const usedFormula = isDoseTable ? 'crcl' : toolKey;
  const wouldFormulaMislead = kidneyCaveat(usedFormula, kidneys) !== '';
  if (wouldFormulaMislead) return askedPersonToJson(kidneys);
  const hasOtherKidneyValues = params && CLEARANCE_PARAMS.some(param => params[param] !== record[param]);
  if (isDoseTable && patient && hasOtherKidneyValues) return askedPersonToJson({ hasOtherKidneyValues });
  if (!params || !isSuitableFor(toolKey, { age: valueWithin(params.age, PLAUSIBLE.age), ...person })) return '';
  return prefillText(sureAnswers(toolKey, params, person, patient, question));
}

/** Marks prefilled values as those of a person who is not the current patient. */
export const markAsOtherPerson = (json: string): string =>
  JSON.stringify({ ...asRecord(parseJson(json)), ofAnother: true });

export const isMarkedAsOtherPerson = (json = ''): boolean => asRecord(parseJson(json)).ofAnother === true;

/** Writes a person's kidneys and pregnancy as JSON for a link. `hasOtherKidneyValues` is called `otherDose` there. */
const askedPersonToJson = ({ hasOtherKidneyValues: otherDose, ...person }: AskedPerson): string =>
  JSON.stringify({ ...person, otherDose });

/** Reads the state of the person's kidneys and pregnancy from the link that has opened a calculator. */
export function askedPersonInLink(json = ''): AskedPerson {
  const { renal, rising, maternity, otherDose } = asRecord(parseJson(json));
  return withoutUndefined<AskedPerson>({
    hasOtherKidneyValues: otherDose === true || undefined,
    renal: renal === 'aki' || renal === 'dialysis' ? renal : undefined,
    rising: rising === true || undefined,
    maternity: maternity === 'preg' ? maternity : undefined,
  });
}
