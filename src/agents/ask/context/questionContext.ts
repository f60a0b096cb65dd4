import { contradicts } from '#/agents/ask/question/description';
import { isWorkflowQuestion, readQuestion } from '#/agents/ask/question/readQuestion';
import { intendedPatient, isTreeQuestion } from '#/agents/ask/question/treeQuestion';
import { type AgentTurn, subjectKeyOf } from '#/agents/ask/turns';
import { deskStore } from '#/agents/desk/deskStore';
import type { AgentDef } from '#/core/agents/registry/types';
import { nameInAlias, withoutName } from '#/core/text/knownName';
import { workbench } from '#/workbench/document/workbench';
import { currentPatient } from '#/workbench/document/workbenchDoc';
import { buildAskContext } from './askContext';
import { type ContextInputs, episodeStartAfter, lastOffWardEntryAt, readValueSources } from './contextInputs';
import { resolveSubjectFacts } from './resolveSubjectFacts';
import { readStatedFacts } from './statedFacts';
import { describeSubject } from './subjectFacts';
import { type QuestionSubject, type SubjectChoice, subjectOfQuestion } from './subjectOfQuestion';
import { subjectSummary } from './subjectSummary';

export type AskedQuestion = {
  question: string;
  /** The id of the question's turn, if it is asked again. */
  turnId?: number;
  /** True if the doctor wants to send the bedside card. */
  attach: boolean;
  subject?: SubjectChoice | 'nothing';
  /** Set if an archived question is asked again. If it comes from a patient's timeline, `pid` is this patient. */
  again?: { pid?: string };
  /** The time at which the doctor began to type the question. */
  begunAt?: number;
};

/** Returns all that may be sent with a question about this subject. */
function inputsAbout(
  agent: AgentDef,
  { patient, episodeStart }: QuestionSubject,
  turns: readonly AgentTurn[],
  { question, turnId, attach, again }: AskedQuestion,
): ContextInputs {
  const doc = workbench.document.get();
  const subjectKey = patient?.id ?? episodeStart;
  const earlierTurns = turns.filter(turn => !turn.topic && turn.id !== turnId && subjectKeyOf(turn) === subjectKey);
  const { identity = [] } = readQuestion(question, doc.patients).who;
  const mentionsSomebody = identity.length > 0;
  const isNameInQuestion = (name?: string) => withoutName(question, name) !== question;
  const wardNames = mentionsSomebody ? doc.patients.map(({ alias }) => nameInAlias(alias)) : [];
  return {
    ...readValueSources(agent, patient, episodeStart),
    attach,
    stated: readStatedFacts(question, earlierTurns, doc.patients, agent.id === 'peds'),
    again: Boolean(again && patient) || undefined,
    behind: patient ? undefined : currentPatient(doc)?.id,
    name: nameInAlias(patient?.alias ?? '') ?? wardNames.find(isNameInQuestion),
  };
}

/**
 * Returns the inputs of a question about no patient, for example about an article: no values are sent, and no episode
 * begins. `topic` stays empty for a workflow's question, because it is about the examination of a patient.
 */
const inputsWithoutPatient = (agent: AgentDef, question: string): ContextInputs => ({
  ...readValueSources(agent, null),
  desk: { ...deskStore({ agent }).get(), ready: false },
  attach: false,
  behind: currentPatient(workbench.document.get())?.id,
  topic: !isWorkflowQuestion(question) || undefined,
});

/** True if a decision tree doesn't fit the subject: 产后出血 (bleeding after a birth) for an old man. */
function isTreeForOtherPeople(
  agent: AgentDef,
  { patient, episodeStart }: QuestionSubject,
  { question, attach }: AskedQuestion,
): boolean {
  if (!isTreeQuestion(question)) return false;
  const facts = resolveSubjectFacts(agent, { ...readValueSources(agent, patient, episodeStart), attach });
  return contradicts(intendedPatient(question), describeSubject(agent, facts));
}

/**
 * Returns what may be sent with a new question. If the question is about a new off-ward person, this person's episode
 * begins now, so that the scores of the answer belong to this person.
 */
export function beginQuestionContext(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  asked: AskedQuestion,
): ContextInputs {
  const { question, again, begunAt } = asked;
  let subjectChoice = asked.subject;
  const patientOfOldQuestion = again?.pid;
  if (patientOfOldQuestion) {
    const isStillCurrent = currentPatient(workbench.document.get())?.id === patientOfOldQuestion;
    subjectChoice = isStillCurrent ? 'currentPatient' : 'newPerson';
  }
  if (subjectChoice === 'nothing') return inputsWithoutPatient(agent, question);
  const subject = subjectOfQuestion(agent, question, turns, subjectChoice, begunAt);
  if (isTreeForOtherPeople(agent, subject, asked)) return inputsWithoutPatient(agent, question);
  if (!subject.patient) beginEpisode(agent, subject.episodeStart);
  return inputsAbout(agent, subject, turns, asked);
}

/** As the start of a period, it leaves out every value that was typed. */
const AFTER_LAST_ENTRY = Infinity;

/**
 * Returns what may be sent when the doctor retries a question, or null if its subject's values are no longer there.
 * Then the doctor must ask a new question.
 */
export function contextForRetry(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  turn: AgentTurn,
  attach: boolean,
): ContextInputs | null {
  const { q: question, id: turnId, pid, behind, deskClearedAt: episodeStart } = turn;
  const asked = { question, turnId, attach, again: turn.again ? {} : undefined };
  if (pid) {
    const patient = currentPatient(workbench.document.get());
    return patient?.id === pid ? inputsAbout(agent, { patient }, turns, asked) : null;
  }

  const inEpisodeOfTurn = (inputs: ContextInputs) => ({ ...inputs, desk: { ...inputs.desk, episodeStart }, behind });
  const isAboutNoPatient = turn.topic || (isWorkflowQuestion(question) && !turn.prefix);
  if (isAboutNoPatient) return inEpisodeOfTurn(inputsWithoutPatient(agent, question));

  const inputs = inEpisodeOfTurn(inputsAbout(agent, { patient: null, episodeStart }, turns, asked));
  const areValuesStillAtDesk = episodeStart === deskStore({ agent }).get().episodeStart;
  if (areValuesStillAtDesk) return inputs;
  // The next person's values may have replaced those of this turn. So the question can only be asked again if no values
  // were sent with it.
  const emptySources = readValueSources(agent, null, AFTER_LAST_ENTRY);
  const inputsWithoutValues = inEpisodeOfTurn({ ...inputs, ...emptySources });
  const wereNoValuesSent = buildAskContext(agent, question, inputsWithoutValues).prefix === turn.prefix;
  return wereNoValuesSent ? inputsWithoutValues : null;
}

/** Summarizes what the doctor has typed for an off-ward person after the time `since`. */
export const offWardSummarySince = (agent: AgentDef, attach: boolean, since: number | undefined): string =>
  subjectSummary(agent, resolveSubjectFacts(agent, { ...readValueSources(agent, null, since), attach }));

/**
 * Hides all values that were typed before `start`, because they belong to another person. They stay in storage, so that
 * the doctor can bring them back.
 */
function beginEpisode(agent: AgentDef, start: number | undefined) {
  const { get, actions } = deskStore({ agent });
  const { episodeStart, previousEpisodeStart } = get();
  if (start === episodeStart) return;
  const lastStart = episodeStart ?? 0;
  // If nothing was typed in the last episode, the doctor can still bring back the values of the episode before it.
  const isLastEpisodeEmpty = lastOffWardEntryAt(agent) < lastStart;
  const episodeToBringBack = isLastEpisodeEmpty ? previousEpisodeStart : lastStart;
  void actions.beginEpisode(start, episodeToBringBack);
}

/** Begins an episode at the time when the doctor began the question, unless a later episode has already begun. */
export function ensureEpisodeSince(agent: AgentDef, begunAt: number) {
  if ((deskStore({ agent }).get().episodeStart ?? 0) < begunAt) beginEpisode(agent, begunAt);
}

/** Brings back the previous off-ward person's episode, so that the desk shows this person's values again. */
export function resumePreviousEpisode(agent: AgentDef) {
  const { get, actions } = deskStore({ agent });
  void actions.beginEpisode(get().previousEpisodeStart || undefined);
}

/** Ends the episode of a deleted conversation, so that its values are not sent with the next question. */
export function endEpisode(agent: AgentDef, turns: readonly AgentTurn[]) {
  const { episodeStart } = deskStore({ agent }).get();
  const lastTurn = turns.findLast(turn => !turn.topic && subjectKeyOf(turn) === episodeStart);
  if (lastTurn) beginEpisode(agent, episodeStartAfter(agent, lastTurn.id));
}
