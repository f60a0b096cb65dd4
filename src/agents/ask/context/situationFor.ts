import { contradicts } from '#/agents/ask/question/description';
import { isPath, meantFor } from '#/agents/ask/question/pathQuestion';
import { isWorkflow, readQuestion } from '#/agents/ask/question/readQuestion';
import { type AgentTurn, subjectOf } from '#/agents/ask/turns';
import { patientDesk } from '#/agents/desk/patientDesk';
import type { AgentDef } from '#/core/agents/registry/types';
import { nameInAlias, withoutName } from '#/core/text/knownName';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import { alongText } from './alongText';
import { askContext } from './askContext';
import { knownOf } from './known';
import { descriptionIn } from './person';
import { saidBy } from './said';
import { beginningAfter, lastTyped, placesOf, type Situation } from './situation';
import { type Take, type Whose, whoseValues } from './whoseValues';

export type Asked = {
  question: string;
  /** When it was asked, if that was before. */
  at?: number;
  attach: boolean;
  take?: Take | 'nothing';
  /** It was asked before, and stands on this patient's timeline: then it is about nobody else. */
  again?: { pid?: string };
  /** When the question was begun, while it is being typed. */
  begunAt?: number;
};

/** All that goes along with a question about the person to whom the values belong. */
function situationOf(agent: AgentDef, whose: Whose, turns: readonly AgentTurn[], asked: Asked): Situation {
  const { question, at, attach, again } = asked;
  const doc = workbench.document.get();
  const { patient, since } = whose;
  const subject = patient?.id ?? since;
  const before = turns.filter(turn => !turn.topic && turn.id !== at && subjectOf(turn) === subject);
  const { called = [] } = readQuestion(question, doc.patients).who;
  const behind = activePatient(doc)?.id;
  const isSaid = (name?: string) => withoutName(question, name) !== question;
  return {
    ...placesOf(agent, patient, since),
    attach,
    said: saidBy(question, before, doc.patients, agent.id === 'peds'),
    again: Boolean(again && patient) || undefined,
    behind: patient ? undefined : behind,
    name:
      nameInAlias(patient?.alias ?? '') ??
      (called.length > 0 ? doc.patients.map(({ alias }) => nameInAlias(alias)).find(isSaid) : undefined),
  };
}

/** An article or a tool is asked about for no patient, and a workflow or a path may be: none begins a new case. */
const withNothing = (agent: AgentDef, question: string): Situation => ({
  ...placesOf(agent, null),
  desk: { ...patientDesk({ agent }).get(), ready: false },
  attach: false,
  behind: activePatient(workbench.document.get())?.id,
  topic: !isWorkflow(question) || undefined,
});

/** Whether a path is for somebody else: 产后出血 is asked about for no old man. */
const misfits = (agent: AgentDef, { patient, since }: Whose, { question, attach }: Asked): boolean =>
  isPath(question) &&
  contradicts(meantFor(question), descriptionIn(agent, knownOf(agent, { ...placesOf(agent, patient, since), attach })));

/** What goes along with a question that is sent now. The desk's next case begins with it, before its answer's scores come. */
export function situationFor(agent: AgentDef, turns: readonly AgentTurn[], asked: Asked): Situation {
  const { question, again, begunAt } = asked;
  const isCurrent = activePatient(workbench.document.get())?.id === again?.pid;
  const take = again?.pid ? (isCurrent ? 'patient' : 'new') : asked.take;
  if (take === 'nothing') return withNothing(agent, question);
  const whose = whoseValues(agent, question, turns, take, begunAt);
  if (misfits(agent, whose, asked)) return withNothing(agent, question);
  if (!whose.patient) beginCase(agent, whose.since);
  return situationOf(agent, whose, turns, asked);
}

/** What goes along when a turn is asked again; nothing where its patient's values aren't at hand any more. */
export function situationAgain(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  turn: AgentTurn,
  attach: boolean,
): Situation | null {
  const { q: question, id: at, pid, behind, deskClearedAt: since } = turn;
  const asked = { question, at, attach, again: turn.again ? {} : undefined };
  if (pid) {
    const patient = activePatient(workbench.document.get());
    return patient?.id === pid ? situationOf(agent, { patient }, turns, asked) : null;
  }
  const ofCase = (situation: Situation) => ({
    ...situation,
    desk: { ...situation.desk, clearedAt: since },
    behind,
  });
  if (turn.topic || (isWorkflow(question) && !turn.prefix)) return ofCase(withNothing(agent, question));
  const own = ofCase(situationOf(agent, { patient: null, since }, turns, asked));
  if (since === patientDesk({ agent }).get().clearedAt) return own;
  // Of a case before, the next one's values may have taken the place of some: it is asked again only if none went along.
  const alone = ofCase({ ...own, ...placesOf(agent, null, Infinity) });
  return askContext(agent, question, alone).prefix === turn.prefix ? alone : null;
}

/** What was typed for nobody on the ward since a moment, in a few words. */
export const typedSinceText = (agent: AgentDef, attach: boolean, since: number | undefined): string =>
  alongText(agent, knownOf(agent, { ...placesOf(agent, null, since), attach }));

function beginCase(agent: AgentDef, since: number | undefined) {
  const { get, actions } = patientDesk({ agent });
  const { clearedAt, lastSince } = get();
  if (since === clearedAt) return;
  const begun = clearedAt ?? 0;
  void actions.beginAt(since, lastTyped(agent) < begun ? lastSince : begun);
}

/** What is typed beside a question begins the case of whom it describes, unless one has begun since that question was. */
export function beginBeside(agent: AgentDef, begunAt: number) {
  if ((patientDesk({ agent }).get().clearedAt ?? 0) < begunAt) beginCase(agent, begunAt);
}

/** Gives the desk back to the patient before, for whom more may be typed before the next question. */
export function bringBack(agent: AgentDef) {
  const { get, actions } = patientDesk({ agent });
  void actions.beginAt(get().lastSince || undefined);
}

/** With the conversation the case ends: what went with its questions would else be the next person's. */
export function endCase(agent: AgentDef, turns: readonly AgentTurn[]) {
  const { clearedAt } = patientDesk({ agent }).get();
  const last = turns.findLast(turn => !turn.topic && subjectOf(turn) === clearedAt);
  if (last) beginCase(agent, beginningAfter(agent, last.id));
}
