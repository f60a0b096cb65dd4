import { contradicts } from '#/agents/ask/question/description';
import { isWorkflowQuestion, readQuestion } from '#/agents/ask/question/readQuestion';
import { intendedPatient, isTreeQuestion } from '#/agents/ask/question/treeQuestion';
import { type AgentTurn, isAboutSubject } from '#/agents/ask/turns';
import { deskStore } from '#/agents/desk/deskStore';
import type { AgentDef } from '#/core/agents/registry/types';
import { nameInAlias, withoutName } from '#/core/text/knownName';
import { workbench } from '#/workbench/document/workbench';
import { currentPatient } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from '#/workbench/patients/patient';
import { buildAskContext } from './askContext';
import { type ContextInputs, episodeStartAfter, lastOffWardEntryAt, readValueSources } from './contextInputs';
import { resolveSubjectFacts } from './resolveSubjectFacts';
import { readStatedFacts } from './statedFacts';
import { describeSubject } from './subjectFacts';
import { type QuestionSubject, type SubjectChoice, subjectOfQuestion } from './subjectOfQuestion';
import { subjectSummary } from './subjectSummary';

export type AskedQuestion = {
  question: string;
  /** If the question is asked again, the id that it got when it was asked first. */
  turnId?: number;
  /** True if the doctor wants to send the values that were typed into the bedside tab. */
  attach: boolean;
  subject?: SubjectChoice | 'nothing';
  /** Set if an archived question is asked again. `pid` is the patient whose timeline contains the question. */
  again?: { pid?: string };
  /** The time at which the doctor began to type the question. */
  begunAt?: number;
};

/** Returns the name of a ward patient whom the question mentions. */
function wardPatientNameIn(question: string, ward: readonly WardPatient[]): string | undefined {
  const mentionsSomebody = Boolean(readQuestion(question, ward).who.identity?.length);
  if (!mentionsSomebody) return undefined;
  const isMentioned = (name?: string) => withoutName(question, name) !== question;
  return ward.map(({ alias }) => nameInAlias(alias)).find(isMentioned);
}

/** Returns all that may be sent with a question about this person. */
function inputsAbout(
  agent: AgentDef,
  { patient, episodeStart }: QuestionSubject,
  turns: readonly AgentTurn[],
  { question, turnId, attach, isOldQuestion }: Omit<AskedQuestion, 'again'> & { isOldQuestion?: boolean },
): ContextInputs {
  const doc = workbench.document.get();
  const subjectKey = patient?.id ?? episodeStart;
  const turnsAboutPerson = turns.filter(turn => isAboutSubject(turn, subjectKey));
  const otherTurnsAboutPerson = turnsAboutPerson.filter(turn => turn.id !== turnId);
  return {
    ...readValueSources(agent, patient, episodeStart),
    attach,
    stated: readStatedFacts(question, otherTurnsAboutPerson, doc.patients, agent.id === 'peds'),
    isOldQuestion: (isOldQuestion && patient !== null) || undefined,
    uninvolvedCurrentPatientId: patient ? undefined : currentPatient(doc)?.id,
    patientName: nameInAlias(patient?.alias ?? '') ?? wardPatientNameIn(question, doc.patients),
  };
}

/** Returns the inputs for a question that is sent without values, for example about an article. */
const inputsWithoutPatient = (agent: AgentDef, question: string): ContextInputs => ({
  ...readValueSources(agent, null),
  desk: { ...deskStore({ agent }).get(), ready: false },
  attach: false,
  uninvolvedCurrentPatientId: currentPatient(workbench.document.get())?.id,
  // The question of an imaging workflow is always about a patient, even if no values are sent with it.
  isAboutNoPatient: !isWorkflowQuestion(question) || undefined,
});

/** True if a question's decision tree can't be for this person: 产后出血 (bleeding after a birth) for an old man. */
function isTreeForOtherKindOfPatient(
  agent: AgentDef,
  { patient, episodeStart }: QuestionSubject,
  { question, attach }: AskedQuestion,
): boolean {
  if (!isTreeQuestion(question)) return false;
  const facts = resolveSubjectFacts(agent, { ...readValueSources(agent, patient, episodeStart), attach });
  const patientOfTree = intendedPatient(question);
  return contradicts(patientOfTree, describeSubject(agent, facts));
}

/** If the doctor repeats an old question about a ward patient, the record is sent only if this patient is current. */
const choiceForArchived = (patientId: string): SubjectChoice =>
  currentPatient(workbench.document.get())?.id === patientId ? 'currentPatient' : 'newPerson';

/** Returns what may be sent with a new question. If it is about a new person, hides the previous person's values. */
export function beginQuestionContext(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  asked: AskedQuestion,
): ContextInputs {
  const { question, begunAt } = asked;
  const archivedPatientId = asked.again?.pid;
  const subjectChoice = archivedPatientId ? choiceForArchived(archivedPatientId) : asked.subject;
  if (subjectChoice === 'nothing') return inputsWithoutPatient(agent, question);
  const subject = subjectOfQuestion(agent, question, turns, subjectChoice, begunAt);
  if (isTreeForOtherKindOfPatient(agent, subject, asked)) return inputsWithoutPatient(agent, question);
  const { patient, episodeStart } = subject;
  if (!patient) hideValuesOfEarlierPersons(agent, episodeStart);
  return inputsAbout(agent, subject, turns, { ...asked, isOldQuestion: asked.again !== undefined });
}

/** For repeating a question that had no values. Returns none, because nothing was typed after the time `Infinity`. */
const readEmptySources = (agent: AgentDef) => readValueSources(agent, null, Infinity);

/** Returns what may be sent when the doctor repeats a question about a person without a patient record. */
function contextForOffWardRetry(agent: AgentDef, turns: readonly AgentTurn[], turn: AgentTurn, attach: boolean) {
  const { q: question, id: turnId, deskClearedAt: episodeStart } = turn;
  const forSamePersonAsBefore = (inputs: ContextInputs): ContextInputs => ({
    ...inputs,
    desk: { ...inputs.desk, episodeStart },
    uninvolvedCurrentPatientId: turn.behind,
  });
  const wasAboutNoPerson = turn.topic || (isWorkflowQuestion(question) && !turn.prefix);
  if (wasAboutNoPerson) return forSamePersonAsBefore(inputsWithoutPatient(agent, question));

  const asked = { question, turnId, attach };
  const inputs = forSamePersonAsBefore(inputsAbout(agent, { patient: null, episodeStart }, turns, asked));
  const doFieldsShowSamePerson = episodeStart === deskStore({ agent }).get().episodeStart;
  if (doFieldsShowSamePerson) return inputs;
  // If the fields now show another person's values, only a question that was sent without values can be repeated.
  const inputsWithoutValues = forSamePersonAsBefore({ ...inputs, ...readEmptySources(agent) });
  const textWithoutValues = buildAskContext(agent, question, inputsWithoutValues).prefix;
  const wasSentWithoutValues = turn.prefix === textWithoutValues;
  return wasSentWithoutValues ? inputsWithoutValues : null;
}

/** Returns what may be sent when a question is repeated, or null if the app now shows another person's values. */
export function contextForRetry(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  turn: AgentTurn,
  attach: boolean,
): ContextInputs | null {
  const { q: question, id: turnId, pid: patientId, again: isOldQuestion } = turn;
  if (!patientId) return contextForOffWardRetry(agent, turns, turn, attach);
  const patient = currentPatient(workbench.document.get());
  const isStillCurrent = patient?.id === patientId;
  return isStillCurrent ? inputsAbout(agent, { patient }, turns, { question, turnId, attach, isOldQuestion }) : null;
}

/** Summarizes what the doctor has typed about a person without a patient record after the time `since`. */
export const offWardSummarySince = (agent: AgentDef, attach: boolean, since: number | undefined): string =>
  subjectSummary(agent, resolveSubjectFacts(agent, { ...readValueSources(agent, null, since), attach }));

/** Hides the values typed before `newStart`, because they are an earlier person's. The doctor can bring them back. */
function hideValuesOfEarlierPersons(agent: AgentDef, newStart: number | undefined) {
  const { get, actions } = deskStore({ agent });
  const { episodeStart: shownStart, previousEpisodeStart: startToBringBack } = get();
  if (newStart === shownStart) return;
  const isAnyValueShown = lastOffWardEntryAt(agent) >= (shownStart ?? 0);
  void actions.beginEpisode(newStart, isAnyValueShown ? (shownStart ?? 0) : startToBringBack);
}

/** Hides the values typed before the doctor began this question, because the question is about another person. */
export function hideValuesTypedBefore(agent: AgentDef, begunAt: number) {
  if ((deskStore({ agent }).get().episodeStart ?? 0) < begunAt) hideValuesOfEarlierPersons(agent, begunAt);
}

/** Brings back the values that were typed for the previous person without a patient record. */
export function resumePreviousEpisode(agent: AgentDef) {
  const { get, actions } = deskStore({ agent });
  void actions.beginEpisode(get().previousEpisodeStart || undefined);
}

/** After a conversation was deleted, hides the values typed for its patient, so that they aren't sent any more. */
export function endEpisode(agent: AgentDef, turns: readonly AgentTurn[]) {
  const { episodeStart } = deskStore({ agent }).get();
  const lastTurn = turns.findLast(turn => isAboutSubject(turn, episodeStart));
  if (lastTurn) hideValuesOfEarlierPersons(agent, episodeStartAfter(agent, lastTurn.id));
}
