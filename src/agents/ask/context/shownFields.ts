import { type DeskState, deskFetalHeartRates, deskParams, deskTimes, deskWithoutParams } from '#/agents/desk/deskModel';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { type BedsideCard, cardToPatient } from '#/core/agents/profile/bedsideCard';
import type { WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import type { ValueSources } from './contextInputs';
import { newestValues, type TimedParams } from './newestValues';
import { omitParams, paramsMovedToRecord } from './resolveSubjectFacts';
import type { SubjectFacts } from './subjectFacts';

/** Lists the typed values that the doctor has later changed or deleted in the patient record. */
function paramsChangedLaterInRecord(patient: WardPatient, { params, at: typingTimes }: TimedParams): string[] {
  const typed = { params: omitParams(params, paramsMovedToRecord(patient, typingTimes)), at: typingTimes };
  const newest = newestValues({ record: timedPatientParams(patient), typed }).params;
  const current = { ...patient.spec, ...newest };
  return Object.keys(params).filter(param => String(current[param]) !== String(params[param]));
}

/** Returns the values in the fields above the questions. There can be several fetal heart rates, one for each fetus. */
function paramsAtDesk({ deskForm, values }: DeskState): TimedParams {
  const params = { ...deskParams(deskForm, values), ...deskFetalHeartRates(deskForm, values) };
  return { params: params as TimedParams['params'], at: deskTimes(deskForm, values) };
}

type ShownFields = { values: DeskValues; shownCard: (card: BedsideCard) => BedsideCard };

/** Returns the typed values for the fields on the screen. Values that were later changed in the record are left out. */
export function shownFields(
  { wardPatient, desk, profile }: Omit<ValueSources, 'card'>,
  facts: SubjectFacts,
): ShownFields {
  const { deskForm, values } = desk;
  if (!wardPatient || !facts.desk) return { values, shownCard: card => card };
  const { scores: validScores } = facts.desk.values;
  // Outdated fields are emptied. The record's newer value isn't copied into them, because the app would then take the
  // copy for a value that the doctor has just typed.
  const outdatedAtDesk = paramsChangedLaterInRecord(wardPatient, paramsAtDesk(desk));
  return {
    values: { ...deskWithoutParams(deskForm, values, outdatedAtDesk), scores: validScores },
    shownCard(card) {
      const { params } = cardToPatient(card, profile.glucoseUnit);
      const outdatedOnCard = paramsChangedLaterInRecord(wardPatient, { params, at: card.at });
      const emptyFields = Object.fromEntries(outdatedOnCard.map(param => [param, '']));
      return { ...card, params: { ...card.params, ...emptyFields } };
    },
  };
}
