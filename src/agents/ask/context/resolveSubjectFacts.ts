import { contradicts } from '#/agents/ask/question/description';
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

const FIRST_MONTH_YEARS = 0.08;
/** One day less than a month. Ages one day apart agree, so a whole month would also agree with the next one. */
const MONTH_SPAN_YEARS = 29 / 365;

/**
 * Makes a child's age exact, because a desk counts "20 月" (20 months) as one year. If the recorded age lies in the
 * typed month, it counts, because it says more. Otherwise it is another child. Newborns' days and whole years stay.
 */
function withExactAge(typed: Params, { age: recordedAge }: Params, typedYears = 0): Params {
  const isTypedInMonths = typedYears >= FIRST_MONTH_YEARS && !Number.isInteger(typedYears);
  if (recordedAge === undefined || typed.age === undefined || !isTypedInMonths) return typed;
  // After the first birthday, the record may be up to a month behind: it still says 19 months shortly before the 20th.
  const earliestYears = typedYears < 1 ? typedYears : Math.max(Math.floor(typedYears), typedYears - MONTH_SPAN_YEARS);
  const typedMonth = { age: [[earliestYears, typedYears + MONTH_SPAN_YEARS] as const] };
  const isOtherChild = contradicts(describeAgeAndSex({ age: recordedAge }), typedMonth);
  return { ...typed, age: isOtherChild ? typedYears : recordedAge };
}

/** Removes the desk's scores if a value was typed or deleted after they were calculated. */
function withoutStaleScores(values: DeskValues, params: Params, times: Times, deletedAt: number): DeskValues {
  const lastChangeAt = Math.max(deletedAt, ...Object.keys(params).map(key => times[key] ?? 0));
  const areStale = lastChangeAt > (values.at?.scores ?? 0);
  return { ...values, scores: areStale ? [] : values.scores };
}

/**
 * Returns the params that were copied from the desk or the card into the patient record, and not typed again since.
 * Only the record counts for them. Otherwise a value that the doctor deletes there would come back.
 */
export const paramsMovedToRecord = (patient: WardPatient | null, typedAt: Times = {}): string[] =>
  Object.entries(patient?.keptAt ?? {}).flatMap(([param, copiedAt = 0]) =>
    (typedAt[param] ?? Infinity) <= copiedAt ? [param] : [],
  );

/** Returns when the record last changed if a param that was copied into it has been deleted there, else 0. */
function lastDeletionAt(patient: WardPatient | null, recordParams: Params, copiedParams: readonly string[]): number {
  if (!patient) return 0;
  const isOneDeleted = copiedParams.some(param => !(param in recordParams || patient.spec[param]));
  return isOneDeleted ? patient.updatedAt : 0;
}

/** Decides which of several values counts. The question, the dose check and the agent's screen all ask here. */
export function resolveSubjectFacts(agent: AgentDef, inputs: ContextInputs): SubjectFacts {
  const { profile, card, attach, wardPatient, stated } = inputs;
  const { deskForm, values, safety } = inputs.desk;
  const record = timedPatientParams(wardPatient);
  const usesCard = attach && hasTab(agent, 'bedside');
  const onCard = usesCard ? cardToPatient(card, profile.glucoseUnit) : { params: {}, flags: [] };
  // An obstetric desk knows the sex even while it is empty, which says nothing about a ward patient.
  const usesDesk = inputs.desk.ready && (!wardPatient || hasPatientData(deskForm, values));
  const typedYears = deskForm ? ageYears(deskForm, values) : undefined;
  const atDesk = usesDesk ? withExactAge(deskParams(deskForm, values), record.params, typedYears) : {};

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
  const at = { ...record.at, ...newest.at };
  // Age and sex leave the record's text only if the desk's text gives them. The bedside card has no text.
  const replacedInRecord = newest
    .outdatedIn('record')
    .filter(param => (param !== 'age' && param !== 'sex') || param in atDesk);

  const flags = contradictsRecord ? [] : onCard.flags;
  const maternity =
    subjectMaternity(agent, { wardPatient, desk, params: newest.params }) ?? (flags.includes('pregnant') ? 'preg' : '');
  const ownSafety = wardPatient ? patientSafety(wardPatient) : (desk?.safety ?? EMPTY_SAFETY);
  const statesAllergy = Boolean(stated?.allergies.length);
  return {
    wardPatient: wardPatient && patientWithoutParams(wardPatient, replacedInRecord),
    desk: desk && {
      ...desk,
      values: withoutStaleScores(
        deskWithoutParams(deskForm, values, [...newest.outdatedIn('desk'), ...movedFromDesk]),
        newest.params,
        at,
        lastDeletionAt(wardPatient, record.params, [...movedFromDesk, ...movedFromCard]),
      ),
    },
    flags,
    newestParams: newest.params,
    params: usableParams(newest.params, at, Date.now()),
    at,
    statedAge: stated?.age,
    statedMaternity: stated?.maternity,
    safety: {
      ...ownSafety,
      // "No known allergies" is wrong as soon as a question states one.
      allergies: statesAllergy ? ownSafety.allergies.filter(label => label !== NO_ALLERGY) : ownSafety.allergies,
      // Both are in `params`.
      weight: '',
      cr: '',
      crBefore:
        wardPatient && replacedInRecord.includes('cr')
          ? comparisonCreatinine(newest.params.cr, at.cr ?? 0, wardPatient)
          : ownSafety.crBefore,
      preg: ownSafety.preg || (maternity === 'preg' ? 'preg' : ''),
    },
    contradictsRecord,
    withCard: !contradictsRecord && Object.keys(onCard.params).length + onCard.flags.length > 0,
  };
}
