import {
  contradicts,
  type Description,
  identifiesPerson,
  mergeDescriptions,
  namesPatient,
  suggestsSamePerson,
} from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { type AgentTurn, isRecentTurn, subjectKeyOf } from '#/agents/ask/turns';
import { deskStore } from '#/agents/desk/deskStore';
import { openedForPatient } from '#/core/agents/openedForPatient';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { workbench } from '#/workbench/document/workbench';
import { currentPatient } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from '#/workbench/patients/patient';
import { episodeStartAfter, newEpisodeStart, readValueSources, type ValueSources } from './contextInputs';
import { resolveSubjectFacts } from './resolveSubjectFacts';
import { describeSubject, describeTurnSubject, isOtherPerson } from './subjectFacts';

/**
 * Whom the doctor has said a question is about: the ward's current patient, somebody who isn't on the ward, the one whose
 * values stand at the desk, or somebody of whom nothing is known yet: also where only whom the question `called` may go along.
 */
export type SubjectChoice = 'currentPatient' | 'offWard' | 'atDesk' | 'newPerson' | 'ifNamed';

/** The ward patient whose values go along or, without one, since when what was typed for nobody on the ward is the case's. */
export type QuestionSubject = { patient: WardPatient | null; episodeStart?: number };

/**
 * The one function that answers whose values go along with a question: for the line above its box, for the desk beside it
 * and for sending. They are the ward's current patient's unless the question contradicts them, or else those of nobody on the
 * ward, which belong to one case. A case is a beginning in time: what was typed at the desk since then is this person's.
 */
export function subjectOfQuestion(
  agent: AgentDef,
  question: string,
  turns: readonly AgentTurn[],
  choice?: SubjectChoice,
  /** When the question was begun, where it was typed in the box: else only now. */
  begunAt = newEpisodeStart(agent),
): QuestionSubject {
  const now = Date.now();
  const doc = workbench.document.get();
  const current = currentPatient(doc);
  const { who } = readQuestion(question, doc.patients);
  const describe = (places: ValueSources) =>
    describeSubject(agent, resolveSubjectFacts(agent, { ...places, attach: true }));

  const asked = turns.filter(turn => !turn.topic);
  const openedAt = openedForPatient.get(agent.id) ?? 0;
  const last = asked.findLast(turn => isRecentTurn(turn, now) && turn.id > openedAt);
  /** Whom the questions about somebody, and the values that went along with them, describe. */
  function saidOf(subject: string | number | undefined): Description {
    const own = asked.filter(turn => subjectKeyOf(turn) === subject);
    return mergeDescriptions(own.flatMap(turn => [readQuestion(turn.q, doc.patients).who, describeTurnSubject(turn)]));
  }

  /** Whether the last question was about somebody else while he was the current patient. */
  const isAway =
    current && (last?.pid === current.id || last?.behind === current.id ? !last.pid : hasTab(agent, 'labs'));

  function goesAlong(patient: WardPatient): boolean {
    if (choice && choice !== 'ifNamed') return choice === 'currentPatient';
    const his = describe(readValueSources(agent, patient));
    if (who.isNewPatient || contradicts(who, his)) return false;
    if (choice) return namesPatient(who, patient.id);
    return !isAway || suggestsSamePerson(who, his);
  }
  if (current && goesAlong(current)) return { patient: current };

  const { episodeStart } = deskStore({ agent }).get();
  const fresh = { patient: null, episodeStart: newEpisodeStart(agent) };
  if (choice === 'newPerson' || choice === 'ifNamed') return fresh;
  if (choice === 'atDesk') return { patient: null, episodeStart };

  /** Since when the values are of the person asked about. */
  function caseOf(begun: number | undefined): QuestionSubject {
    const typedSince = (since = 0) => describe(readValueSources(agent, null, since));
    const before = asked.findLast(turn => subjectKeyOf(turn) === begun);
    const same = { patient: null, episodeStart: begun };
    // Begun beside this very question, it is still theirs after others were asked meanwhile.
    if (!before || begun === begunAt) return contradicts(who, typedSince(begun)) ? fresh : same;

    // Later than this case's own beginning, also where its question left in the same millisecond.
    const since = episodeStartAfter(agent, Math.max(before.id, begun ?? 0));
    const typed = typedSince(since);
    const said = saidOf(begun);
    // "他 58 岁" is whoever was asked about before.
    const isIntroduced = identifiesPerson(who) && !/^[他她]/.test(question);
    const isAnother =
      who.isNewPatient ||
      contradicts(who, said) ||
      isOtherPerson(typed, said) ||
      (isIntroduced && !suggestsSamePerson(who, said));
    if (!isAnother) return same;
    // The desk was brought back from somebody who began there: it is them, or a third.
    if (asked.some(turn => subjectKeyOf(turn) === since)) return caseOf(since);
    return contradicts(who, typed) ? fresh : { patient: null, episodeStart: since };
  }
  // Else only what was typed beside this question is for whom it describes.
  return caseOf(!current || isAway || choice ? episodeStart : Math.max(episodeStart ?? 0, begunAt));
}
