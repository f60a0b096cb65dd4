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

/** An implausible value counts as not entered. */
const plausible = (params: Readonly<Record<string, unknown>>): Params =>
  Object.fromEntries(
    Object.entries(params).flatMap(([key, value]) => {
      const counts = key in PLAUSIBLE ? valueWithin(value, PLAUSIBLE[key as keyof typeof PLAUSIBLE]) : value;
      return counts === undefined ? [] : [[key, counts as number | string]];
    }),
  );

/** Ages a day apart agree, so that the next month begins right behind it. */
const A_MONTH = 29 / 365;

/**
 * "20 月" at the desk goes along as one completed year. Where the record's own age is in the month that was typed, it says
 * more and takes that place; any other is another child's. A newborn's days and whole years are compared as they stand.
 */
function withOwnAge(typed: Params, { age }: Params, years = 0): Params {
  if (age === undefined || typed.age === undefined || years < 0.08 || Number.isInteger(years)) return typed;
  // A toddler's record may fall short by a month, as "19 月" does shortly before the 20th.
  const from = years < 1 ? years : Math.max(Math.floor(years), years - A_MONTH);
  const isOwn = !contradicts(describeAgeAndSex({ age }), { age: [[from, years + A_MONTH]] });
  return { ...typed, age: isOwn ? age : years };
}

/** Scores that were computed before any of the values, or before one was lost, are no longer this patient's. */
function withScores(values: DeskValues, params: Params, times: Times, lostAt: number): DeskValues {
  const newest = Math.max(lostAt, ...Object.keys(params).map(key => times[key] ?? 0));
  return { ...values, scores: newest > (values.at?.scores ?? 0) ? [] : values.scores };
}

/** What has been laid into the record counts there alone: cleared there, it would come back from here. */
export const paramsMovedToRecord = (patient: WardPatient | null, at: Times = {}): string[] =>
  Object.entries(patient?.keptAt ?? {}).flatMap(([key, time = 0]) => ((at[key] ?? Infinity) <= time ? [key] : []));

/** When the record last changed, if a value that was laid into it has gone from there. */
const lastLoss = (patient: WardPatient | null, record: Params, kept: readonly string[]): number =>
  patient && kept.some(key => !(key in record || patient.spec[key])) ? patient.updatedAt : 0;

/** The one place that decides which of several values counts: for the question, its check and the cards of the desk. */
export function resolveSubjectFacts(agent: AgentDef, inputs: ContextInputs): SubjectFacts {
  const { profile, card, attach, wardPatient, stated } = inputs;
  const { params: record, at: recordedAt } = timedPatientParams(wardPatient);
  const block =
    attach && hasTab(agent, 'bedside') ? cardToPatient(card, profile.glucoseUnit) : { params: {}, flags: [] };
  const { deskForm, values, safety } = inputs.desk;
  // An obstetric desk knows the sex even while it is empty, which says nothing about a ward patient.
  const speaks = inputs.desk.ready && (!wardPatient || hasPatientData(deskForm, values));
  const years = deskForm ? ageYears(deskForm, values) : undefined;
  const typed = speaks ? withOwnAge(deskParams(deskForm, values), record, years) : {};
  const otherPerson = [typed, block.params].some(params =>
    contradicts(describeAgeAndSex(record), describeAgeAndSex(params)),
  );
  const desk = inputs.desk.ready && !otherPerson ? inputs.desk : null;

  const typedAt = deskTimes(deskForm, values);
  const kept = paramsMovedToRecord(wardPatient, typedAt);
  const keptOfCard = paramsMovedToRecord(wardPatient, card.at);

  const {
    params: newest,
    at,
    outdated,
  } = newestValues({
    record: { params: record, at: recordedAt },
    card: { params: otherPerson ? {} : omitParams(plausible(block.params), keptOfCard), at: card.at },
    desk: { params: desk ? omitParams(typed, kept) : {}, at: typedAt },
    safety: { params: desk ? plausible({ weight: safety.weight, cr: safety.cr }) : {}, at: safety.at },
  });
  const times = { ...recordedAt, ...at };
  // The desk names age and sex in its sentence; the card has none, and agrees with the record.
  const replaced = outdated('record').filter(param => (param !== 'age' && param !== 'sex') || param in typed);
  const flags = otherPerson ? [] : block.flags;
  const maternity =
    subjectMaternity(agent, { wardPatient, desk, params: newest }) ?? (flags.includes('pregnant') ? 'preg' : '');
  const states = wardPatient ? patientSafety(wardPatient) : (desk?.safety ?? EMPTY_SAFETY);
  return {
    wardPatient: wardPatient && patientWithoutParams(wardPatient, replaced),
    desk: desk && {
      ...desk,
      values: withScores(
        deskWithoutParams(deskForm, values, [...outdated('desk'), ...kept]),
        newest,
        times,
        lastLoss(wardPatient, record, [...kept, ...keptOfCard]),
      ),
    },
    flags,
    newestParams: newest,
    params: usableParams(newest, times, Date.now()),
    at: times,
    statedAge: stated?.age,
    statedMaternity: stated?.maternity,
    safety: {
      ...states,
      // Nor does it stand beside an allergy that only a question tells.
      allergies: stated?.allergies.length ? states.allergies.filter(label => label !== NO_ALLERGY) : states.allergies,
      weight: '',
      cr: '',
      crBefore:
        wardPatient && replaced.includes('cr')
          ? comparisonCreatinine(newest.cr, times.cr ?? 0, wardPatient)
          : states.crBefore,
      preg: states.preg || (maternity === 'preg' ? 'preg' : ''),
    },
    contradictsRecord: otherPerson,
    withCard: !otherPerson && Object.keys(block.params).length + block.flags.length > 0,
  };
}
