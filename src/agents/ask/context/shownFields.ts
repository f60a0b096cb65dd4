import { deskAlerted, deskParams, deskTimes, withoutParams } from '#/agents/desk/deskModel';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { type BedsideCard, cardToPatient } from '#/core/agents/profile/bedsideCard';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientRecord } from '#/workbench/patients/patientParams';
import { inRecord, without } from './known';
import { newestValues, type Place } from './newestValues';
import type { Known } from './person';
import type { Places } from './situation';

/** What was typed and isn't what counts any more: the record has had another value since, or none. */
function replacedIn(patient: WardPatient, { params, at }: Place): string[] {
  const typed = { params: without(params, inRecord(patient, at)), at };
  const counting = { ...patient.spec, ...newestValues({ record: patientRecord(patient), typed }).params };
  return Object.keys(params).filter(param => String(counting[param]) !== String(params[param]));
}

type ShownFields = { values: DeskValues; cardShown: (card: BedsideCard) => BedsideCard };

/**
 * What was typed at an agent, as its fields show it: of a ward patient without what the record has replaced or lost since.
 * The record's own values stay out of them, where they would count as typed.
 */
export function shownFields({ wardPatient, desk, profile }: Omit<Places, 'card'>, known: Known): ShownFields {
  const { deskForm, values } = desk;
  if (!wardPatient || !known.desk) return { values, cardShown: card => card };
  const atDesk = { ...deskParams(deskForm, values), ...deskAlerted(deskForm, values) } as Place['params'];
  return {
    values: {
      ...withoutParams(deskForm, values, replacedIn(wardPatient, { params: atDesk, at: deskTimes(deskForm, values) })),
      scores: known.desk.values.scores,
    },
    cardShown(card) {
      const { params } = cardToPatient(card, profile.glucoseUnit);
      const emptied = replacedIn(wardPatient, { params, at: card.at }).map(param => [param, '']);
      return { ...card, params: { ...card.params, ...Object.fromEntries(emptied) } };
    },
  };
}
