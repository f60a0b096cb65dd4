import { type AgeRange, contradicts } from '#/agents/ask/question/description';
import { deskParams, deskTimes, deskWithoutParams, hasPatientData } from '#/agents/desk/deskModel';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { ageYears } from '#/agents/deskForm/genericDesk';
import { PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { EMPTY_SAFETY, NO_ALLERGY } from '#/bedside/safety/safetyRecord';
import type { PatientValues } from '#/core/agents/client/records';
import { cardToPatient } from '#/core/agents/profile/bedsideCard';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import type { Times } from '#/core/values/times';
import { comparisonCreatinine } from '#/workbench/patients/creatinine';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientWithoutParams, timedPatientParams } from '#/workbench/patients/patientParams';
import { patientSafety } from '#/workbench/patients/patientSafety';
import { usableParams } from '#/workbench/patients/valueTimes';
import type { ContextInputs } from './contextInputs';
import { newestValues } from './newestValues';
import { describeAgeAndSex, type SubjectFacts, subjectMaternity } from './subjectFacts';

type Params = PatientValues['params'];

export const omitParams = (params: Params, keys: readonly string[]): Params =>
  Object.fromEntries(Object.entries(params).filter(([key]) => !keys.includes(key)));

const withoutImplausible = (params: Readonly<Record<string, unknown>>): Params =>
  Object.fromEntries(
    Object.entries(params).flatMap(([key, value]) => {
      const plausible = key in PLAUSIBLE ? valueWithin(value, PLAUSIBLE[key as keyof typeof PLAUSIBLE]) : value;
      return plausible === undefined ? [] : [[key, plausible as number | string]];
    }),
  );

const ONE_MONTH_YEARS = 0.08;
/** A month without its last day, because `contradicts` treats children's ages that differ by one day as equal. */
const MONTH_SPAN_YEARS = 29 / 365;

/** Returns the ages that a typed age may stand for: "6 月" (6 months) is any age up to 7 months. All are in years. */
function agesTypedAs(typedYears: number): AgeRange {
  const oldest = typedYears + MONTH_SPAN_YEARS;
  if (typedYears < 1) return [typedYears, oldest];
  // After the first birthday, the doctor may round up: "20 月" (20 months) for a child of 19 months.
  const lastBirthday = Math.floor(typedYears);
  return [Math.max(lastBirthday, typedYears - MONTH_SPAN_YEARS), oldest];
}

/** Gives a child's exact age, because `deskParams` turns "20 月" (20 months) into one year. */
function undoRoundingToFullYears(typedParams: Params, { age: recordedAge }: Params, typedYears = 0): Params {
  const isTypedInMonths = typedYears >= ONE_MONTH_YEARS && !Number.isInteger(typedYears);
  if (recordedAge === undefined || typedParams.age === undefined || !isTypedInMonths) return typedParams;
  const isOtherChild = contradicts(describeAgeAndSex({ age: recordedAge }), { age: [agesTypedAs(typedYears)] });
  return { ...typedParams, age: isOtherChild ? typedYears : recordedAge };
}

/** Removes the scores that came with an agent's answer if a patient's value was typed or deleted after that. */
function withoutStaleScores(values: DeskValues, params: Params, times: Times, deletedAt: number): DeskValues {
  const lastChangeAt = Math.max(deletedAt, ...Object.keys(params).map(key => times[key] ?? 0));
  const areStale = lastChangeAt > (values.at?.scores ?? 0);
  return { ...values, scores: areStale ? [] : values.scores };
}

/**
 * Lists the typed values that the app has since copied into the patient record. From then on, only the record counts:
 * if the doctor deletes a value there, the typed one must not come back.
 */
export const paramsMovedToRecord = (patient: WardPatient | null, typedAt: Times = {}): string[] =>
  Object.entries(patient?.keptAt ?? {}).flatMap(([param, copiedAt = 0]) =>
    (typedAt[param] ?? Infinity) <= copiedAt ? [param] : [],
  );

/** Returns the time of the record's last change if a value that was copied into the record is missing there, else 0. */
function lastDeletionAt(patient: WardPatient | null, recordParams: Params, copiedParams: readonly string[]): number {
  if (!patient) return 0;
  const isOneDeleted = copiedParams.some(param => !(param in recordParams || patient.spec[param]));
  return isOneDeleted ? patient.updatedAt : 0;
}

/** If the doctor has typed different values in different places, decides which one is sent, checked and shown. */
export function resolveSubjectFacts(agent: AgentDef, inputs: ContextInputs): SubjectFacts {
  const { profile, card, attach, wardPatient, stated: statedFacts } = inputs;
  const { deskForm, values, safety } = inputs.desk;
  const record = timedPatientParams(wardPatient);
  const usesCard = attach && hasTab(agent, 'bedside');
  const onCard = usesCard ? cardToPatient(card, profile.glucoseUnit) : { params: {}, flags: [] };
  // For a ward patient, an empty form is ignored, because the empty obstetric form already gives the sex "female".
  const usesDesk = inputs.desk.ready && (!wardPatient || hasPatientData(deskForm, values));
  const typedYears = deskForm ? ageYears(deskForm, values) : undefined;
  const atDesk = usesDesk ? undoRoundingToFullYears(deskParams(deskForm, values), record.params, typedYears) : {};

  const contradictsRecord = [atDesk, onCard.params].some(params =>
    contradicts(describeAgeAndSex(record.params), describeAgeAndSex(params)),
  );
  const desk = inputs.desk.ready && !contradictsRecord ? inputs.desk : null;

  const deskTypedAt = deskTimes(deskForm, values);
  const movedFromDesk = paramsMovedToRecord(wardPatient, deskTypedAt);
  const movedFromCard = paramsMovedToRecord(wardPatient, card.at);
  const newest = newestValues({
    record,
    card: {
      params: contradictsRecord ? {} : omitParams(withoutImplausible(onCard.params), movedFromCard),
      at: card.at,
    },
    desk: { params: desk ? omitParams(atDesk, movedFromDesk) : {}, at: deskTypedAt },
    safety: { params: desk ? withoutImplausible({ weight: safety.weight, cr: safety.cr }) : {}, at: safety.at },
  });
  const typingTimes = { ...record.at, ...newest.at };
  // The sent text must have an age and a sex. So the record's age and sex are removed only if newer ones were typed.
  const replacedInRecord = newest
    .outdatedIn('record')
    .filter(param => (param !== 'age' && param !== 'sex') || param in atDesk);

  const flags = contradictsRecord ? [] : onCard.flags;
  const maternity =
    subjectMaternity(agent, { wardPatient, desk, params: newest.params }) ?? (flags.includes('pregnant') ? 'preg' : '');
  const ownSafety = wardPatient ? patientSafety(wardPatient) : (desk?.safety ?? EMPTY_SAFETY);
  const statesAllergy = Boolean(statedFacts?.allergies.length);
  return {
    wardPatient: wardPatient && patientWithoutParams(wardPatient, replacedInRecord),
    desk: desk && {
      ...desk,
      values: withoutStaleScores(
        deskWithoutParams(deskForm, values, [...newest.outdatedIn('desk'), ...movedFromDesk]),
        newest.params,
        typingTimes,
        lastDeletionAt(wardPatient, record.params, [...movedFromDesk, ...movedFromCard]),
      ),
    },
    flags,
    newestParams: newest.params,
    params: usableParams(newest.params, typingTimes, Date.now()),
    typingTimes,
    statedAge: statedFacts?.age,
    statedMaternity: statedFacts?.maternity,
    safety: {
      ...ownSafety,
      // "No known allergies" is removed if a question states an allergy.
      allergies: statesAllergy ? ownSafety.allergies.filter(label => label !== NO_ALLERGY) : ownSafety.allergies,
      // Empty, because `params` has the weight and the creatinine.
      weight: '',
      cr: '',
      crBefore:
        wardPatient && replacedInRecord.includes('cr')
          ? comparisonCreatinine(newest.params.cr, typingTimes.cr ?? 0, wardPatient)
          : ownSafety.crBefore,
      preg: ownSafety.preg || (maternity === 'preg' ? 'preg' : ''),
    },
    contradictsRecord,
    withCard: !contradictsRecord && Object.keys(onCard.params).length + onCard.flags.length > 0,
  };
}
