import {
  contradicts,
  type Description,
  identifiesPerson,
  mergeDescriptions,
  namesPatient,
  suggestsSamePerson,
} from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { type AgentTurn, isAboutSubject, isRecentTurn } from '#/agents/ask/turns';
import { deskStore } from '#/agents/desk/deskStore';
import { openedForPatient } from '#/core/agents/openedForPatient';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { workbench } from '#/workbench/document/workbench';
import { currentPatient } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from '#/workbench/patients/patient';
import { episodeStartAfter, readValueSources, timeAfterAllEntries, type ValueSources } from './contextInputs';
import { resolveSubjectFacts } from './resolveSubjectFacts';
import { describeSubject, describeTurnSubject, isOtherPerson } from './subjectFacts';

/**
 * The person whom the doctor has chosen for a question:
 * - `currentPatient`: the ward's current patient.
 * - `atDesk`: the person without a patient record whose values are in the fields above the questions.
 * - `newPerson`: a new person without a patient record. Values that were typed before are not sent.
 * - `offWard`: either `atDesk` or `newPerson`. The words of the question decide.
 * - `ifNamed`: the current patient if the question names this patient, else `newPerson`.
 */
export type SubjectChoice = 'currentPatient' | 'offWard' | 'atDesk' | 'newPerson' | 'ifNamed';

/** A ward patient. If `patient` is null, a person without a record, whose values were typed since `episodeStart`. */
export type QuestionSubject = { patient: WardPatient | null; episodeStart?: number };

/** Decides whose values are shown and sent with a question: the current patient's, unless it is about somebody else. */
export function subjectOfQuestion(
  agent: AgentDef,
  question: string,
  turns: readonly AgentTurn[],
  choice?: SubjectChoice,
  /** When the doctor began to type the question. */
  begunAt = timeAfterAllEntries(agent),
): QuestionSubject {
  const now = Date.now();
  const doc = workbench.document.get();
  const current = currentPatient(doc);
  const { who: mentioned } = readQuestion(question, doc.patients);
  const describe = (sources: ValueSources) =>
    describeSubject(agent, resolveSubjectFacts(agent, { ...sources, attach: true }));

  const openedAt = openedForPatient.get(agent.id) ?? 0;
  const lastTurn = turns.findLast(turn => !turn.topic && isRecentTurn(turn, now) && turn.id > openedAt);

  /** Describes a person by the earlier questions about this person and the values that were sent with them. */
  function describeFromTurns(subjectKey: string | number | undefined): Description {
    const ownTurns = turns.filter(turn => isAboutSubject(turn, subjectKey));
    return mergeDescriptions(
      ownTurns.flatMap(turn => [readQuestion(turn.q, doc.patients).who, describeTurnSubject(turn)]),
    );
  }

  /** True if the conversation is about other people. Then a question without a name isn't about the current patient. */
  function isConversationAboutOthers(patient: WardPatient): boolean {
    const { pid: lastPatientId, behind: uninvolvedCurrentPatientId } = lastTurn ?? {};
    const wasCurrentThen = lastPatientId === patient.id || uninvolvedCurrentPatientId === patient.id;
    // Agents with research tools mostly get general questions. So a question is about the current patient only if it
    // describes this patient, for example by name.
    if (!wasCurrentThen) return hasTab(agent, 'labs');
    return !lastPatientId;
  }
  const isAboutOthers = current !== null && isConversationAboutOthers(current);

  function isAboutCurrent(patient: WardPatient): boolean {
    if (choice && choice !== 'ifNamed') return choice === 'currentPatient';
    const patientDescription = describe(readValueSources(agent, patient));
    if (mentioned.isNewPatient || contradicts(mentioned, patientDescription)) return false;
    if (choice === 'ifNamed') return namesPatient(mentioned, patient.id);
    return !isAboutOthers || suggestsSamePerson(mentioned, patientDescription);
  }
  if (current && isAboutCurrent(current)) return { patient: current };

  const { episodeStart } = deskStore({ agent }).get();
  const newPerson: QuestionSubject = { patient: null, episodeStart: timeAfterAllEntries(agent) };
  if (choice === 'newPerson' || choice === 'ifNamed') return newPerson;
  if (choice === 'atDesk') return { patient: null, episodeStart };

  const describeDeskSince = (since = 0) => describe(readValueSources(agent, null, since));

  /**
   * Returns the person about whom the doctor has typed values and asked questions since the time `start`. If this
   * question must be about somebody else, returns the person whose values were typed next, or a new person.
   */
  function subjectFromEpisode(start: number | undefined): QuestionSubject {
    const samePerson: QuestionSubject = { patient: null, episodeStart: start };
    const lastOwnTurn = turns.findLast(turn => isAboutSubject(turn, start));
    // True for the first question about this person. If `start` equals `begunAt`, this question introduces the person.
    const isOwnEpisode = !lastOwnTurn || start === begunAt;
    if (isOwnEpisode) return contradicts(mentioned, describeDeskSince(start)) ? newPerson : samePerson;

    // Values typed after the last question about this person may describe the next person. This is checked here.
    const nextStart = episodeStartAfter(agent, Math.max(lastOwnTurn.id, start ?? 0));
    const typedSinceLastTurn = describeDeskSince(nextStart);
    const earlierDescription = describeFromTurns(start);
    // "他 58 岁" (he is 58) is about the person of the last question, because it begins with 他 (he).
    const introducesPerson = identifiesPerson(mentioned) && !/^[他她]/.test(question);
    const isAnother =
      mentioned.isNewPatient ||
      contradicts(mentioned, earlierDescription) ||
      isOtherPerson(typedSinceLastTurn, earlierDescription) ||
      (introducesPerson && !suggestsSamePerson(mentioned, earlierDescription));
    if (!isAnother) return samePerson;

    // If the person after this one was already asked about, the question may be about that person or a later one.
    const hasLaterPerson = turns.some(turn => isAboutSubject(turn, nextStart));
    if (hasLaterPerson) return subjectFromEpisode(nextStart);
    return contradicts(mentioned, typedSinceLastTurn) ? newPerson : { patient: null, episodeStart: nextStart };
  }

  // If the last questions were about the current patient, a question about somebody else introduces a new person.
  // Values typed earlier for people without a patient record are then left out.
  const continuesAtDesk = !current || isAboutOthers || choice === 'offWard';
  return subjectFromEpisode(continuesAtDesk ? episodeStart : Math.max(episodeStart ?? 0, begunAt));
}
