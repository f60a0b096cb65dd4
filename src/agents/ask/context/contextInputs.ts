import type { DeskState } from '#/agents/desk/deskModel';
import { deskStore } from '#/agents/desk/deskStore';
import { type BedsideCard, cardEntriesSince, cardOrEmptyIfExpired, cardStore } from '#/core/agents/profile/bedsideCard';
import { profileStore } from '#/core/agents/profile/profileStore';
import { subjectId } from '#/core/agents/profile/subject';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import type { WardPatient } from '#/workbench/patients/patient';
import type { StatedFacts } from './statedFacts';

// How a question gets its context, each made of the one before: `AskedQuestion` (the question, with what the doctor has tapped) →
// `QuestionSubject` (the person whose values go along) → `ContextInputs` (all that stands there of them) → `SubjectFacts` (which of it counts) →
// `AskContext` (what the service is sent) → `TurnContext` (what the turn keeps of it).

/** Where the values of one person stand, with the profile that says in which unit. */
export type ValueSources = {
  /** The workbench's current patient, where the question is about them. */
  wardPatient: WardPatient | null;
  desk: DeskState;
  card: BedsideCard;
  profile: AgentProfile;
};

/** All that may go along with a question, as it stands at the moment of asking. */
export type ContextInputs = ValueSources & {
  /** The doctor wants the card to go along. */
  attach: boolean;
  /** What this question and those before it say of the person. */
  stated?: StatedFacts;
  /** The ward's current patient, where the question is about somebody else or nobody. */
  behind?: string;
  /** That of the ward's patient whom the question is about or calls. */
  name?: string;
  /** The question is about no patient: an article, a tool, a path for others. */
  topic?: boolean;
  /** The question was asked before, and only the record tells the patient's numbers of today. */
  again?: boolean;
};

/** Read at the moment of asking: what a screen has drawn may have expired while the phone slept. */
export function readValueSources(agent: AgentDef, wardPatient: WardPatient | null, since?: number): ValueSources {
  const subject = { agent, pid: wardPatient?.id };
  const { current, deskInEpisode } = deskStore(subject).actions;
  const desk = wardPatient ? current() : deskInEpisode(since);
  const card = cardOrEmptyIfExpired(cardStore(subjectId(subject)).get());
  const profile = profileStore(agent).profile.get();
  return { wardPatient, desk, card: wardPatient ? card : cardEntriesSince(card, since), profile };
}

/** When something was last typed for nobody on the ward, also where it has been emptied since. Scores come by themselves. */
export function lastOffWardEntryAt(agent: AgentDef): number {
  const { values, onsetAt, safety } = deskStore({ agent }).get();
  const { scores, ...typed } = values.at ?? {};
  const valuesAt = values.savedAt === scores ? Object.values(typed) : [values.savedAt];
  const times = [...valuesAt, onsetAt, safety.savedAt, cardStore(agent.id).get().savedAt];
  return Math.max(...times.map(time => time ?? 0));
}

/**
 * Since when the desk may be another person's after a moment. Once the clock was set back, what was typed before that
 * seems newer: it is the last one's all the same.
 */
export function episodeStartAfter(agent: AgentDef, moment: number): number {
  const typed = lastOffWardEntryAt(agent);
  return Math.max(moment, typed > Date.now() ? typed : 0) + 1;
}

/** Since when the desk may be that of somebody who is only now asked about. */
export const newEpisodeStart = (agent: AgentDef): number =>
  episodeStartAfter(agent, Math.max(Date.now(), deskStore({ agent }).get().episodeStart ?? 0));
