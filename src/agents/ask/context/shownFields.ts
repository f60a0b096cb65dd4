import { deskFetalHeartRates, deskParams, deskTimes, deskWithoutParams } from '#/agents/desk/deskModel';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { type BedsideCard, cardToPatient } from '#/core/agents/profile/bedsideCard';
import type { WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import type { ValueSources } from './contextInputs';
import { newestValues, type TimedParams } from './newestValues';
import { omitParams, paramsMovedToRecord } from './resolveSubjectFacts';
import type { SubjectFacts } from './subjectFacts';

/** Returns typed params that are out of date: the record has a newer value, or the doctor deleted the value there. */
function paramsOutdatedByRecord(patient: WardPatient, { params, at }: TimedParams): string[] {
  const typed = { params: omitParams(params, paramsMovedToRecord(patient, at)), at };
  const newest = newestValues({ record: timedPatientParams(patient), typed }).params;
  const current = { ...patient.spec, ...newest };
  return Object.keys(params).filter(param => String(current[param]) !== String(params[param]));
}

type ShownFields = { values: DeskValues; shownCard: (card: BedsideCard) => BedsideCard };

/**
 * Returns what the fields for a patient's values show. If a ward patient's record has a newer value, the field is
 * empty. The newer value is not put into the field, because the app would then take it for a typed one.
 */
export function shownFields(
  { wardPatient, desk, profile }: Omit<ValueSources, 'card'>,
  facts: SubjectFacts,
): ShownFields {
  const { deskForm, values } = desk;
  if (!wardPatient || !facts.desk) return { values, shownCard: card => card };
  const typedAtDesk = {
    ...deskParams(deskForm, values),
    ...deskFetalHeartRates(deskForm, values),
  } as TimedParams['params'];
  const outdatedAtDesk = paramsOutdatedByRecord(wardPatient, { params: typedAtDesk, at: deskTimes(deskForm, values) });
  return {
    values: { ...deskWithoutParams(deskForm, values, outdatedAtDesk), scores: facts.desk.values.scores },
    shownCard(card) {
      const { params } = cardToPatient(card, profile.glucoseUnit);
      const outdatedOnCard = paramsOutdatedByRecord(wardPatient, { params, at: card.at });
      const emptyFields = Object.fromEntries(outdatedOnCard.map(param => [param, '']));
      return { ...card, params: { ...card.params, ...emptyFields } };
    },
  };
}
