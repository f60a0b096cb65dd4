import {
  calls,
  confirms,
  contradicts,
  type Description,
  introduces,
  together,
} from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { type AgentTurn, isCurrent, subjectOf } from '#/agents/ask/turns';
import { patientDesk } from '#/agents/desk/patientDesk';
import { openedForPatient } from '#/core/agents/openedForPatient';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from '#/workbench/patients/patient';
import { knownOf } from './known';
import { descriptionIn, isAnothers, wentAlong } from './person';
import { beginningAfter, nextBeginning, type Places, placesOf } from './situation';

/**
 * Whom the doctor has said a question is about: the ward's current patient, somebody who isn't on the ward, the one whose
 * values stand at the desk, or somebody of whom nothing is known yet: also where only whom the question `called` may go along.
 */
export type Take = 'patient' | 'nobodys' | 'last' | 'new' | 'called';

/** The ward patient whose values go along or, without one, since when what was typed for nobody on the ward is the case's. */
export type Whose = { patient: WardPatient | null; since?: number };

/**
 * The one function that answers whose values go along with a question: for the line above its box, for the desk beside it
 * and for sending. They are the ward's current patient's unless the question contradicts them, or else those of nobody on the
 * ward, which belong to one case. A case is a beginning in time: what was typed at the desk since then is this person's.
 */
export function whoseValues(
  agent: AgentDef,
  question: string,
  turns: readonly AgentTurn[],
  take?: Take,
  /** When the question was begun, where it was typed in the box: else only now. */
  begunAt = nextBeginning(agent),
): Whose {
  const now = Date.now();
  const doc = workbench.document.get();
  const active = activePatient(doc);
  const { who } = readQuestion(question, doc.patients);
  const describe = (places: Places) => descriptionIn(agent, knownOf(agent, { ...places, attach: true }));

  const asked = turns.filter(turn => !turn.topic);
  const openedAt = openedForPatient.get(agent.id) ?? 0;
  const last = asked.findLast(turn => isCurrent(turn, now) && turn.id > openedAt);
  /** Whom the questions about somebody, and the values that went along with them, describe. */
  function saidOf(subject: string | number | undefined): Description {
    const own = asked.filter(turn => subjectOf(turn) === subject);
    return together(own.flatMap(turn => [readQuestion(turn.q, doc.patients).who, wentAlong(turn)]));
  }

  /** Whether the last question was about somebody else while he was the current patient. */
  const isAway = active && (last?.pid === active.id || last?.behind === active.id ? !last.pid : hasTab(agent, 'labs'));

  function goesAlong(patient: WardPatient): boolean {
    if (take && take !== 'called') return take === 'patient';
    const his = describe(placesOf(agent, patient));
    if (who.begins || contradicts(who, his)) return false;
    if (take) return calls(who, patient.id);
    return !isAway || confirms(who, his);
  }
  if (active && goesAlong(active)) return { patient: active };

  const { clearedAt } = patientDesk({ agent }).get();
  const fresh = { patient: null, since: nextBeginning(agent) };
  if (take === 'new' || take === 'called') return fresh;
  if (take === 'last') return { patient: null, since: clearedAt };

  /** Since when the values are of the person asked about. */
  function caseOf(begun: number | undefined): Whose {
    const typedSince = (since = 0) => describe(placesOf(agent, null, since));
    const before = asked.findLast(turn => subjectOf(turn) === begun);
    const same = { patient: null, since: begun };
    // Begun beside this very question, it is still theirs after others were asked meanwhile.
    if (!before || begun === begunAt) return contradicts(who, typedSince(begun)) ? fresh : same;

    // Later than this case's own beginning, also where its question left in the same millisecond.
    const since = beginningAfter(agent, Math.max(before.id, begun ?? 0));
    const typed = typedSince(since);
    const said = saidOf(begun);
    // "他 58 岁" is whoever was asked about before.
    const isIntroduced = introduces(who) && !/^[他她]/.test(question);
    const isAnother =
      who.begins || contradicts(who, said) || isAnothers(typed, said) || (isIntroduced && !confirms(who, said));
    if (!isAnother) return same;
    // The desk was brought back from somebody who began there: it is them, or a third.
    if (asked.some(turn => subjectOf(turn) === since)) return caseOf(since);
    return contradicts(who, typed) ? fresh : { patient: null, since };
  }
  // Else only what was typed beside this question is for whom it describes.
  return caseOf(!active || isAway || take ? clearedAt : Math.max(clearedAt ?? 0, begunAt));
}
