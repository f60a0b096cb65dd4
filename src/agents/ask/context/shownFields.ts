import { deskFetalHeartRates, deskParams, deskTimes, deskWithoutParams } from '#/agents/desk/deskModel';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { type BedsideCard, cardToPatient } from '#/core/agents/profile/bedsideCard';
import type { WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import type { ValueSources } from './contextInputs';
import { newestValues, type TimedParams } from './newestValues';
import { omitParams, paramsMovedToRecord } from './resolveSubjectFacts';
import type { SubjectFacts } from './subjectFacts';

/** What was typed and isn't what counts any more: the record has had another value since, or none. */
function replacedIn(patient: WardPatient, { params, at }: TimedParams): string[] {
  const typed = { params: omitParams(params, paramsMovedToRecord(patient, at)), at };
  const counting = { ...patient.spec, ...newestValues({ record: timedPatientParams(patient), typed }).params };
  return Object.keys(params).filter(param => String(counting[param]) !== String(params[param]));
}

type ShownFields = { values: DeskValues; cardShown: (card: BedsideCard) => BedsideCard };

/**
 * What was typed at an agent, as its fields show it: of a ward patient without what the record has replaced or lost since.
 * The record's own values stay out of them, where they would count as typed.
 */
export function shownFields(
  { wardPatient, desk, profile }: Omit<ValueSources, 'card'>,
  facts: SubjectFacts,
): ShownFields {
  const { deskForm, values } = desk;
  if (!wardPatient || !facts.desk) return { values, cardShown: card => card };
  const atDesk = { ...deskParams(deskForm, values), ...deskFetalHeartRates(deskForm, values) } as TimedParams['params'];
  return {
    values: {
      ...deskWithoutParams(
        deskForm,
        values,
        replacedIn(wardPatient, { params: atDesk, at: deskTimes(deskForm, values) }),
      ),
      scores: facts.desk.values.scores,
    },
    cardShown(card) {
      const { params } = cardToPatient(card, profile.glucoseUnit);
      const emptied = replacedIn(wardPatient, { params, at: card.at }).map(param => [param, '']);
      return { ...card, params: { ...card.params, ...Object.fromEntries(emptied) } };
    },
  };
}
