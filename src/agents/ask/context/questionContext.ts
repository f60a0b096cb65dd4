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
  /** When it was asked, if that was before. */
  at?: number;
  attach: boolean;
  subject?: SubjectChoice | 'nothing';
  /** It was asked before, and stands on this patient's timeline: then it is about nobody else. */
  again?: { pid?: string };
  /** When the question was begun, while it is being typed. */
  begunAt?: number;
};

/** All that goes along with a question about the person to whom the values belong. */
function situationOf(
  agent: AgentDef,
  whose: QuestionSubject,
  turns: readonly AgentTurn[],
  asked: AskedQuestion,
): ContextInputs {
  const { question, at, attach, again } = asked;
  const doc = workbench.document.get();
  const { patient, episodeStart } = whose;
  const subject = patient?.id ?? episodeStart;
  const before = turns.filter(turn => !turn.topic && turn.id !== at && subjectKeyOf(turn) === subject);
  const { identity: called = [] } = readQuestion(question, doc.patients).who;
  const behind = currentPatient(doc)?.id;
  const isSaid = (name?: string) => withoutName(question, name) !== question;
  return {
    ...readValueSources(agent, patient, episodeStart),
    attach,
    stated: readStatedFacts(question, before, doc.patients, agent.id === 'peds'),
    again: Boolean(again && patient) || undefined,
    behind: patient ? undefined : behind,
    name:
      nameInAlias(patient?.alias ?? '') ??
      (called.length > 0 ? doc.patients.map(({ alias }) => nameInAlias(alias)).find(isSaid) : undefined),
  };
}

/** An article or a tool is asked about for no patient, and a workflow or a path may be: none begins a new case. */
const withNothing = (agent: AgentDef, question: string): ContextInputs => ({
  ...readValueSources(agent, null),
  desk: { ...deskStore({ agent }).get(), ready: false },
  attach: false,
  behind: currentPatient(workbench.document.get())?.id,
  topic: !isWorkflowQuestion(question) || undefined,
});

/** Whether a path is for somebody else: 产后出血 is asked about for no old man. */
const misfits = (
  agent: AgentDef,
  { patient, episodeStart }: QuestionSubject,
  { question, attach }: AskedQuestion,
): boolean =>
  isTreeQuestion(question) &&
  contradicts(
    intendedPatient(question),
    describeSubject(agent, resolveSubjectFacts(agent, { ...readValueSources(agent, patient, episodeStart), attach })),
  );

/** What goes along with a question that is sent now. The desk's next case begins with it, before its answer's scores come. */
export function beginQuestionContext(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  asked: AskedQuestion,
): ContextInputs {
  const { question, again, begunAt } = asked;
  const isCurrent = currentPatient(workbench.document.get())?.id === again?.pid;
  const take = again?.pid ? (isCurrent ? 'currentPatient' : 'newPerson') : asked.subject;
  if (take === 'nothing') return withNothing(agent, question);
  const subject = subjectOfQuestion(agent, question, turns, take, begunAt);
  if (misfits(agent, subject, asked)) return withNothing(agent, question);
  if (!subject.patient) beginCase(agent, subject.episodeStart);
  return situationOf(agent, subject, turns, asked);
}

/** What goes along when a turn is asked again; nothing where its patient's values aren't at hand any more. */
export function contextForRetry(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  turn: AgentTurn,
  attach: boolean,
): ContextInputs | null {
  const { q: question, id: at, pid, behind, deskClearedAt: since } = turn;
  const asked = { question, at, attach, again: turn.again ? {} : undefined };
  if (pid) {
    const patient = currentPatient(workbench.document.get());
    return patient?.id === pid ? situationOf(agent, { patient }, turns, asked) : null;
  }
  const ofCase = (inputs: ContextInputs) => ({
    ...inputs,
    desk: { ...inputs.desk, episodeStart: since },
    behind,
  });
  if (turn.topic || (isWorkflowQuestion(question) && !turn.prefix)) return ofCase(withNothing(agent, question));
  const own = ofCase(situationOf(agent, { patient: null, episodeStart: since }, turns, asked));
  if (since === deskStore({ agent }).get().episodeStart) return own;
  // Of a case before, the next one's values may have taken the place of some: it is asked again only if none went along.
  const alone = ofCase({ ...own, ...readValueSources(agent, null, Infinity) });
  return buildAskContext(agent, question, alone).prefix === turn.prefix ? alone : null;
}

/** What was typed for nobody on the ward since a moment, in a few words. */
export const offWardSummarySince = (agent: AgentDef, attach: boolean, since: number | undefined): string =>
  subjectSummary(agent, resolveSubjectFacts(agent, { ...readValueSources(agent, null, since), attach }));

function beginCase(agent: AgentDef, since: number | undefined) {
  const { get, actions } = deskStore({ agent });
  const { episodeStart, previousEpisodeStart } = get();
  if (since === episodeStart) return;
  const begun = episodeStart ?? 0;
  void actions.beginEpisode(since, lastOffWardEntryAt(agent) < begun ? previousEpisodeStart : begun);
}

/** What is typed beside a question begins the case of whom it describes, unless one has begun since that question was. */
export function ensureEpisodeSince(agent: AgentDef, begunAt: number) {
  if ((deskStore({ agent }).get().episodeStart ?? 0) < begunAt) beginCase(agent, begunAt);
}

/** Gives the desk back to the patient before, for whom more may be typed before the next question. */
export function resumePreviousEpisode(agent: AgentDef) {
  const { get, actions } = deskStore({ agent });
  void actions.beginEpisode(get().previousEpisodeStart || undefined);
}

/** With the conversation the case ends: what went with its questions would else be the next person's. */
export function endEpisode(agent: AgentDef, turns: readonly AgentTurn[]) {
  const { episodeStart } = deskStore({ agent }).get();
  const last = turns.findLast(turn => !turn.topic && subjectKeyOf(turn) === episodeStart);
  if (last) beginCase(agent, episodeStartAfter(agent, last.id));
}
