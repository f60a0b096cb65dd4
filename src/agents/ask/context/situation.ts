import type { DeskState } from '#/agents/desk/deskModel';
import { patientDesk } from '#/agents/desk/patientDesk';
import { type BedsideCard, bedsideCard, cardSince, unexpired } from '#/core/agents/profile/bedsideCard';
import { profileStore } from '#/core/agents/profile/profileStore';
import { subjectId } from '#/core/agents/profile/subject';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import type { WardPatient } from '#/workbench/patients/patient';
import type { Said } from './said';

// How a question gets its context, each made of the one before: `Asked` (the question, with what the doctor has tapped) →
// `Whose` (the person whose values go along) → `Situation` (all that stands there of them) → `Known` (which of it counts) →
// `AskContext` (what the service is sent) → `Along` (what the turn keeps of it).

/** Where the values of one person stand, with the profile that says in which unit. */
export type Places = {
  /** The workbench's current patient, where the question is about them. */
  wardPatient: WardPatient | null;
  desk: DeskState;
  card: BedsideCard;
  profile: AgentProfile;
};

/** All that may go along with a question, as it stands at the moment of asking. */
export type Situation = Places & {
  /** The doctor wants the card to go along. */
  attach: boolean;
  /** What this question and those before it say of the person. */
  said?: Said;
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
export function placesOf(agent: AgentDef, wardPatient: WardPatient | null, since?: number): Places {
  const subject = { agent, pid: wardPatient?.id };
  const { current, asSince } = patientDesk(subject).actions;
  const desk = wardPatient ? current() : asSince(since);
  const card = unexpired(bedsideCard(subjectId(subject)).get());
  const profile = profileStore(agent).profile.get();
  return { wardPatient, desk, card: wardPatient ? card : cardSince(card, since), profile };
}

/** When something was last typed for nobody on the ward, also where it has been emptied since. Scores come by themselves. */
export function lastTyped(agent: AgentDef): number {
  const { values, onsetAt, safety } = patientDesk({ agent }).get();
  const { scores, ...typed } = values.at ?? {};
  const valuesAt = values.savedAt === scores ? Object.values(typed) : [values.savedAt];
  const times = [...valuesAt, onsetAt, safety.savedAt, bedsideCard(agent.id).get().savedAt];
  return Math.max(...times.map(time => time ?? 0));
}

/**
 * Since when the desk may be another person's after a moment. Once the clock was set back, what was typed before that
 * seems newer: it is the last one's all the same.
 */
export function beginningAfter(agent: AgentDef, moment: number): number {
  const typed = lastTyped(agent);
  return Math.max(moment, typed > Date.now() ? typed : 0) + 1;
}

/** Since when the desk may be that of somebody who is only now asked about. */
export const nextBeginning = (agent: AgentDef): number =>
  beginningAfter(agent, Math.max(Date.now(), patientDesk({ agent }).get().clearedAt ?? 0));
