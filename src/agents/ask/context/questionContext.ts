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

const mentionsName = (question: string, name?: string) => withoutName(question, name) !== question;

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
  const wardNames = doc.patients.map(({ alias }) => nameInAlias(alias));
  const mentionedName = mentionsSomebody ? wardNames.find(name => mentionsName(question, name)) : undefined;
  return {
    ...readValueSources(agent, patient, episodeStart),
    attach,
    stated: readStatedFacts(question, earlierTurns, doc.patients, agent.id === 'peds'),
    again: Boolean(again && patient) || undefined,
    behind: patient ? undefined : currentPatient(doc)?.id,
    name: nameInAlias(patient?.alias ?? '') ?? mentionedName,
  };
}

/**
 * Returns the inputs for a question that is sent without values, for example about an article. `topic` marks a question
 * about no patient. An imaging workflow's question isn't marked, because it is about an examined patient.
 */
const inputsWithoutPatient = (agent: AgentDef, question: string): ContextInputs => ({
  ...readValueSources(agent, null),
  desk: { ...deskStore({ agent }).get(), ready: false },
  attach: false,
  behind: currentPatient(workbench.document.get())?.id,
  topic: !isWorkflowQuestion(question) || undefined,
});

/** True if a question's decision tree can't be for this person: 产后出血 (bleeding after a birth) for an old man. */
function isDecisionTreeForOthers(
  agent: AgentDef,
  { patient, episodeStart }: QuestionSubject,
  { question, attach }: AskedQuestion,
): boolean {
  if (!isTreeQuestion(question)) return false;
  const facts = resolveSubjectFacts(agent, { ...readValueSources(agent, patient, episodeStart), attach });
  const patientOfTree = intendedPatient(question);
  return contradicts(patientOfTree, describeSubject(agent, facts));
}

/**
 * Returns what may be sent with a new question. If the question is about a new person without a patient record, first
 * hides the previous person's values. Otherwise the answer's scores would be stored among them.
 */
export function beginQuestionContext(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  asked: AskedQuestion,
): ContextInputs {
  const { question, again: archivedQuestion, begunAt } = asked;
  let subjectChoice = asked.subject;
  if (archivedQuestion?.pid) {
    const isStillCurrent = currentPatient(workbench.document.get())?.id === archivedQuestion.pid;
    subjectChoice = isStillCurrent ? 'currentPatient' : 'newPerson';
  }
  if (subjectChoice === 'nothing') return inputsWithoutPatient(agent, question);
  const subject = subjectOfQuestion(agent, question, turns, subjectChoice, begunAt);
  if (isDecisionTreeForOthers(agent, subject, asked)) return inputsWithoutPatient(agent, question);
  if (!subject.patient) showOnlyValuesSince(agent, subject.episodeStart);
  return inputsAbout(agent, subject, turns, asked);
}

/** Values are read from a start time on. With this start time, none are read. */
const AFTER_LAST_ENTRY = Infinity;

/** Returns what may be sent when the doctor repeats a question, or null if the patient's values are gone. */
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
  // If the fields now hold another person's values, only a question that was sent without values can be repeated.
  const emptySources = readValueSources(agent, null, AFTER_LAST_ENTRY);
  const inputsWithoutValues = inEpisodeOfTurn({ ...inputs, ...emptySources });
  const prefixWithoutValues = buildAskContext(agent, question, inputsWithoutValues).prefix;
  const wereNoValuesSent = turn.prefix === prefixWithoutValues;
  return wereNoValuesSent ? inputsWithoutValues : null;
}

/** Summarizes what the doctor has typed for an off-ward person after the time `since`. */
export const offWardSummarySince = (agent: AgentDef, attach: boolean, since: number | undefined): string =>
  subjectSummary(agent, resolveSubjectFacts(agent, { ...readValueSources(agent, null, since), attach }));

/** Hides all values typed before `start`, which belong to another person. The doctor can bring them back. */
function showOnlyValuesSince(agent: AgentDef, start: number | undefined) {
  const { get, actions } = deskStore({ agent });
  const { episodeStart: lastPersonSince = 0, previousEpisodeStart: personBeforeSince } = get();
  if (start === get().episodeStart) return;
  const hasValuesOfLastPerson = lastOffWardEntryAt(agent) >= lastPersonSince;
  const canBringBackSince = hasValuesOfLastPerson ? lastPersonSince : personBeforeSince;
  void actions.beginEpisode(start, canBringBackSince);
}

/** Hides the values typed before the doctor began this question, because the question is about another person. */
export function hideValuesTypedBefore(agent: AgentDef, begunAt: number) {
  if ((deskStore({ agent }).get().episodeStart ?? 0) < begunAt) showOnlyValuesSince(agent, begunAt);
}

/** Brings back the values that were typed for the previous person without a patient record. */
export function resumePreviousEpisode(agent: AgentDef) {
  const { get, actions } = deskStore({ agent });
  void actions.beginEpisode(get().previousEpisodeStart || undefined);
}

/** After a conversation was deleted, hides the values typed for its patient, so that they aren't sent any more. */
export function endEpisode(agent: AgentDef, turns: readonly AgentTurn[]) {
  const { episodeStart } = deskStore({ agent }).get();
  const lastTurn = turns.findLast(turn => !turn.topic && subjectKeyOf(turn) === episodeStart);
  if (lastTurn) showOnlyValuesSince(agent, episodeStartAfter(agent, lastTurn.id));
}
