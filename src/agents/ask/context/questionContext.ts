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
  /** If the question is asked again, the id of the turn in which it was asked first. */
  turnId?: number;
  /** True if the doctor wants to send the bedside card. */
  attach: boolean;
  subject?: SubjectChoice | 'nothing';
  /** Set if an archived question is asked again. `pid` is the patient whose timeline contains the question. */
  again?: { pid?: string };
  /** The time at which the doctor began to type the question. */
  begunAt?: number;
};

/** Returns all that may be sent with a question about this person. */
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
 * Returns the inputs for a question about no patient, for example about an article: no values are sent. `topic` isn't
 * set for the question of an imaging workflow, because an examination always has a patient.
 */
const inputsWithoutPatient = (agent: AgentDef, question: string): ContextInputs => ({
  ...readValueSources(agent, null),
  desk: { ...deskStore({ agent }).get(), ready: false },
  attach: false,
  behind: currentPatient(workbench.document.get())?.id,
  topic: !isWorkflowQuestion(question) || undefined,
});

/** True if a question's decision tree can't be for this person: 产后出血 (bleeding after a birth) for an old man. */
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
 * Returns what may be sent with a new question. If the question is about a new off-ward person, the desk first hides
 * the previous person's values, so that the answer's scores are stored for the right person.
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

/** Values are read from a start time on. With this start time, none are read. */
const AFTER_LAST_ENTRY = Infinity;

/**
 * Returns what may be sent when the doctor repeats a question. Returns null if the values of the question's person are
 * no longer there: then the doctor must ask a new question.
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
  // The desk may already hold the next person's values. So this question can only be repeated if it was sent without
  // any values.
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
  // If nothing was typed about the last person, the doctor can still bring back the values of the person before.
  const isLastEpisodeEmpty = lastOffWardEntryAt(agent) < lastStart;
  const episodeToBringBack = isLastEpisodeEmpty ? previousEpisodeStart : lastStart;
  void actions.beginEpisode(start, episodeToBringBack);
}

/** Hides what was typed at the desk before the doctor began the question, because it is about another person. */
export function ensureEpisodeSince(agent: AgentDef, begunAt: number) {
  if ((deskStore({ agent }).get().episodeStart ?? 0) < begunAt) beginEpisode(agent, begunAt);
}

/** Shows the previous off-ward person's values at the desk again. */
export function resumePreviousEpisode(agent: AgentDef) {
  const { get, actions } = deskStore({ agent });
  void actions.beginEpisode(get().previousEpisodeStart || undefined);
}

/** After a conversation was deleted, hides its person's values at the desk, so that they are not sent any more. */
export function endEpisode(agent: AgentDef, turns: readonly AgentTurn[]) {
  const { episodeStart } = deskStore({ agent }).get();
  const lastTurn = turns.findLast(turn => !turn.topic && subjectKeyOf(turn) === episodeStart);
  if (lastTurn) beginEpisode(agent, episodeStartAfter(agent, lastTurn.id));
}
