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

/** All places with values of one person: the patient record, the fields above the questions and the bedside tab. */
export type ValueSources = {
  /** The current patient; null for an off-ward person. */
  wardPatient: WardPatient | null;
  desk: DeskState;
  card: BedsideCard;
  /** Says in which unit the glucose on the bedside tab was typed. */
  profile: AgentProfile;
};

/** All that may be sent with a question, read at the moment of asking. */
export type ContextInputs = ValueSources & {
  /** True if the doctor wants to send the bedside card. */
  attach: boolean;
  /** Facts that the doctor wrote in this question or in earlier ones about the same person. */
  stated?: StatedFacts;
  /** The id of the current patient, if the question is about another person. */
  behind?: string;
  /** The name of a ward patient whom the question is about or mentions. */
  name?: string;
  /** True if the question is about no patient of the doctor, for example about an article. */
  topic?: boolean;
  /** True if an old question is asked again. The record's values are then newer than those in the question. */
  again?: boolean;
};

/** Reads a person's values at the moment of asking. The values on the screen may have expired while the phone slept. */
export function readValueSources(agent: AgentDef, wardPatient: WardPatient | null, typedSince?: number): ValueSources {
  const subject = { agent, pid: wardPatient?.id };
  const { current, deskInEpisode } = deskStore(subject).actions;
  const card = cardOrEmptyIfExpired(cardStore(subjectId(subject)).get());
  const profile = profileStore(agent).profile.get();
  if (wardPatient) return { wardPatient, desk: current(), card, profile };
  // Persons without a patient record share one desk and one card. Only the time separates their values.
  return { wardPatient, desk: deskInEpisode(typedSince), card: cardEntriesSince(card, typedSince), profile };
}

/**
 * Returns when the doctor last typed something about an off-ward person, even if the text has been deleted since.
 * Scores are ignored, because they come from answers.
 */
export function lastOffWardEntryAt(agent: AgentDef): number {
  const { values, onsetAt, safety } = deskStore({ agent }).get();
  const { scores: answerScoresSavedAt, ...typingTimes } = values.at ?? {};
  const wasLastSaveByAnswer = values.savedAt === answerScoresSavedAt;
  const valuesTypedAt = wasLastSaveByAnswer ? Object.values(typingTimes) : [values.savedAt];
  const entryTimes = [...valuesTypedAt, onsetAt, safety.savedAt, cardStore(agent.id).get().savedAt];
  return Math.max(...entryTimes.map(time => time ?? 0));
}

/**
 * Returns the time from which typed values may belong to the next person without a patient record: after `moment`, and
 * after all older values, which may have a later time if the phone's clock was set back.
 */
export function episodeStartAfter(agent: AgentDef, moment: number): number {
  const lastEntryAt = lastOffWardEntryAt(agent);
  const isInFuture = lastEntryAt > Date.now();
  return Math.max(moment, isInFuture ? lastEntryAt : 0) + 1;
}

/** Returns the time from which typed values belong to a new person without a patient record. */
export const startTimeForNewPerson = (agent: AgentDef): number =>
  episodeStartAfter(agent, Math.max(Date.now(), deskStore({ agent }).get().episodeStart ?? 0));
