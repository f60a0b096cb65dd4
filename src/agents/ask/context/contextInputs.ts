import type { DeskState } from '#/agents/desk/deskModel';
import { deskStore } from '#/agents/desk/deskStore';
import { type BedsideCard, cardEntriesSince, cardOrEmptyIfExpired, cardStore } from '#/core/agents/profile/bedsideCard';
import { profileStore } from '#/core/agents/profile/profileStore';
import { subjectId } from '#/core/agents/profile/subject';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import type { WardPatient } from '#/workbench/patients/patient';
import type { StatedFacts } from './statedFacts';

// A question gets its context in these steps, each made from the one before:
// 1. `AskedQuestion`: the question, and what the doctor has tapped above its box.
// 2. `QuestionSubject`: the person whose values are sent with it.
// 3. `ContextInputs`: this person's record, the fields above the questions (`desk`) and the bedside tab (`card`).
// 4. `SubjectFacts`: the newest and valid ones of these values.
// 5. `AskContext`: what is sent to the service.
// 6. `TurnContext`: the part of `AskContext` that is stored with the question.

/** One person's values: from the patient record, the form above the questions (`desk`) and the bedside tab (`card`). */
export type ValueSources = {
  /** The current patient. Null if the question is about a person without a patient record. */
  wardPatient: WardPatient | null;
  desk: DeskState;
  card: BedsideCard;
  /** The doctor's settings for the agent, such as the unit in which glucose is typed. */
  profile: AgentProfile;
};

/** All that may be sent with a question, read at the moment of asking. */
export type ContextInputs = ValueSources & {
  /** True if the doctor wants to send the values that were typed into the bedside tab. */
  attach: boolean;
  /** Facts that the doctor wrote in this question or in earlier ones about the same person. */
  stated?: StatedFacts;
  /** The id of the current patient, if the question is about another person. */
  uninvolvedCurrentPatientId?: string;
  /** The name of a ward patient whom the question is about or mentions. */
  patientName?: string;
  /** True if the question is about no patient of the doctor, for example about an article. */
  isAboutNoPatient?: boolean;
  /** True if an old question is asked again. The record's values are then newer than those in the question. */
  isOldQuestion?: boolean;
};

/** Reads a person's values at the moment of asking. The values on the screen may have expired while the phone slept. */
export function readValueSources(agent: AgentDef, wardPatient: WardPatient | null, typedSince?: number): ValueSources {
  const subject = { agent, pid: wardPatient?.id };
  const { current: allTypedFields, deskInEpisode: fieldsTypedSince } = deskStore(subject).actions;
  const card = cardOrEmptyIfExpired(cardStore(subjectId(subject)).get());
  const profile = profileStore(agent).profile.get();
  // All people without a patient record share one set of fields. Only the time of typing shows whose values these are.
  const mayHaveValuesOfEarlierPersons = !wardPatient;
  return mayHaveValuesOfEarlierPersons
    ? { wardPatient, desk: fieldsTypedSince(typedSince), card: cardEntriesSince(card, typedSince), profile }
    : { wardPatient, desk: allTypedFields(), card, profile };
}

const latestOf = (times: readonly (number | undefined)[]) => Math.max(0, ...times.map(time => time ?? 0));

/** Returns when the doctor last typed a value. Scores that the app has stored from an agent's answer don't count. */
function lastTypedAt({ savedAt, at = {} }: DeskState['values']): number {
  const { scores: answerStoredScoresAt, ...typingTimes } = at;
  const wasLastSavedByAnswer = savedAt === answerStoredScoresAt;
  return latestOf(wasLastSavedByAnswer ? Object.values(typingTimes) : [savedAt]);
}

/** Returns when the doctor last typed something about a person without a patient record, even if it was deleted. */
export function lastOffWardEntryAt(agent: AgentDef): number {
  const { values, onsetAt, safety } = deskStore({ agent }).get();
  return latestOf([lastTypedAt(values), onsetAt, safety.savedAt, cardStore(agent.id).get().savedAt]);
}

/** Returns the time from which typed values are a new person's. Values up to `moment` are the previous person's. */
export function episodeStartAfter(agent: AgentDef, moment: number): number {
  const lastEntryAt = lastOffWardEntryAt(agent);
  // If the phone's clock was set back, the last typed value may have a time in the future. The next person's values
  // must have an even later time, because only the time shows whose values they are.
  const isInFuture = lastEntryAt > Date.now();
  return Math.max(moment, isInFuture ? lastEntryAt : 0) + 1;
}

/** Returns when a new person's values begin: now or, if the phone's clock was set back, after all earlier values. */
export const timeAfterAllEntries = (agent: AgentDef): number =>
  episodeStartAfter(agent, Math.max(Date.now(), deskStore({ agent }).get().episodeStart ?? 0));
