import { confirms, contradicts, type Description, together } from '#/agents/ask/question/description';
import { isOfSeveral, readQuestion } from '#/agents/ask/question/readQuestion';
import { type AgentTurn, isCurrent, subjectOf } from '#/agents/ask/turns';
import { hasTab } from '#/agents/registry/registry';
import type { AgentDef } from '#/agents/registry/types';
import { patientDesk } from '#/bedside/desk/patientDesk';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from '#/workbench/patients/patient';
import { knownOf } from './known';
import { describedBy, descriptionIn, isAnothers, wentAlong } from './person';
import { beginningAfter, nextBeginning, type Places, placesOf } from './situation';

/**
 * Whom the doctor has said a question is about: the ward's current patient, somebody who isn't on the ward, the one whose
 * values stand at the desk, or somebody of whom nothing is known yet.
 */
export type Take = 'patient' | 'nobodys' | 'last' | 'new';

/** The ward patient whose values go along or, without one, since when what was typed for nobody on the ward is the case's. */
export type Whose = { patient: WardPatient | null; since?: number };

/** Of several who came, "上一位" may be any, and "急诊那个" only the one who came there. */
const THAT_ONE = /上一?[位个]|([急门]诊|[病产]房|[诊救护]室|ICU|楼[上下]|隔壁)[里的]?那/;

/** Whom a turn's own words describe: "3床" is he who lay there then. */
function askedIn(turn: AgentTurn, ward: readonly WardPatient[], agentId: string): Description {
  const { who } = readQuestion(turn.q, ward, agentId);
  return { ...who, called: turn.called ?? who.called };
}

/** The same with the values that went along. */
function saidIn(turn: AgentTurn, ward: readonly WardPatient[], agentId: string): Description {
  const who = askedIn(turn, ward, agentId);
  if (isOfSeveral(who)) return {};
  return together([who, describedBy(turn.params ?? {}, turn.safety?.allergies)]);
}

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
  const { who } = readQuestion(question, doc.patients, agent.id);
  const describe = (places: Places) => descriptionIn(agent, knownOf(agent, { ...places, attach: true }));

  const asked = turns.filter(turn => !turn.topic);
  const last = asked.findLast(turn => isCurrent(turn, now));
  const isOfLast = (turn: AgentTurn) => last !== undefined && subjectOf(turn) === subjectOf(last);
  const lastSaid = () => together(asked.filter(isOfLast).map(turn => saidIn(turn, doc.patients, agent.id)));

  /** Whether the last question was about somebody else while he was the current patient. */
  const isAway = active && (last?.pid === active.id || last?.behind === active.id ? !last.pid : hasTab(agent, 'labs'));

  function goesAlong(patient: WardPatient): boolean {
    if (take) return take === 'patient';
    if (isOfSeveral(who)) return false;
    const his = describe(placesOf(agent, patient));
    if (contradicts(who, his)) return false;
    if (!isAway) return true;
    const other = lastSaid();
    // Many weigh about as much as he does, and a weight may be told anew.
    const { weight: _, ...said } = who;
    return !confirms(who, other) && (who.introduces ? confirms(said, his) : contradicts(said, other));
  }
  if (active && goesAlong(active)) return { patient: active };

  const { clearedAt } = patientDesk({ agent }).get();
  const isShown = !active || isAway || take;
  // Else only what was typed beside this question is for whom it describes.
  const shownSince = isShown ? clearedAt : Math.max(clearedAt ?? 0, begunAt);
  const fresh = { patient: null, since: nextBeginning(agent) };
  const onlyTyped = (since: number) => describe(placesOf(agent, null, since));

  /** Since when the values are of the person asked about. */
  function caseOf(begun = shownSince): Whose {
    const own = asked.filter(turn => subjectOf(turn) === begun);
    const before = own.at(-1);
    if (isOfSeveral(who) || (before && isOfSeveral(askedIn(before, doc.patients, agent.id)))) return fresh;
    const same = { patient: null, since: begun };
    // Begun beside this very question, it is still theirs after others were asked meanwhile.
    if (!before || begun === begunAt) return contradicts(who, onlyTyped(begun ?? 0)) ? fresh : same;

    // Later than this case's own beginning, also where its question left in the same millisecond.
    const since = beginningAfter(agent, Math.max(before.id, begun ?? 0));
    const typed = onlyTyped(since);
    const said = together(own.map(turn => saidIn(turn, doc.patients, agent.id)));
    const isOneOfSeveral = asked.some(turn => isCurrent(turn, now) && !turn.pid && !own.includes(turn));
    const [pointed, place] = (isOneOfSeveral && who.called?.length && THAT_ONE.exec(question)) || [];
    const isAnother =
      who.begins ||
      (pointed && !own.some(({ q }) => place && q.includes(place))) ||
      contradicts(who, said) ||
      isAnothers(typed, together([said, ...own.map(wentAlong)])) ||
      (who.introduces && !confirms(who, said));
    if (!isAnother) return same;
    // The desk was brought back from somebody who began there: it is them, or a third.
    if (asked.some(turn => subjectOf(turn) === since)) return caseOf(since);
    return contradicts(who, typed) ? fresh : { patient: null, since };
  }
  if (take === 'new') return fresh;
  return take === 'last' ? { patient: null, since: clearedAt } : caseOf();
}
