import { type AskContext, isWorkflow } from '#/agents/ask/context/askContext';
import { personNamed } from '#/agents/ask/context/namedPatient';
import { type Described, describeTwo } from '#/agents/ask/context/samePatient';
import type { OfflineAnswerResult } from '#/agents/ask/offline/offlineAnswer';
import type { StreamEvent } from '#/agents/client/askStream';
import { StreamError } from '#/agents/client/ndjsonPost';
import type { AskRequest, ToolRun } from '#/agents/client/records';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { siteDoseNotes } from '#/bedside/doseCheck/doseNotes';
import { present } from '#/bedside/numbers/decimal';
import { failureText } from '#/core/state/failureText';
import { HOUR } from '#/core/time/durations';
import { type AgentTurn, namelessTurn, subjectOf } from './turns';

/** The steps in the life of a turn, each from one state of it to the next. */

const HISTORY_TURNS = 3;
const HISTORY_ANSWER = 1500;
/** Without a ward patient nothing tells later whom an answer was about. */
export const HISTORY_LIFE_MS = 2 * HOUR;

const FAILED_TEXT = '回答失败';
const CUT_TEXT = '连接中断，回答没有收完。可以点「继续回答」接着往下写。';
const STOPPED_TEXT = '回答已停止。可以点「继续回答」接着往下写。';

/** A turn that waits for its answer: a new one, or one that is answered anew. */
export function asked(id: number, q: string, context: AskContext): AgentTurn {
  const { qSend: _sent, withDesk: _desk, patient, ...kept } = context;
  const along = { ...kept, withCard: Boolean(patient), params: patient?.params };
  return { id, q, a: '', sources: [], mode: '', notice: '', done: false, tools: null, ...along };
}

export const resumed = (turn: AgentTurn): AgentTurn => ({
  ...turn,
  done: false,
  error: undefined,
  cut: false,
  truncated: false,
});

/** The service may have read critical values out of the question's own words. */
function alertsWith(tools: ToolRun | null, { alerts = [], params, person }: AgentTurn) {
  const known = criticalHits({ ...params, ...person }).map(hit => hit.key);
  const further = criticalHits({ ...person, ...tools?.params }).filter(hit => !known.includes(hit.key));
  const all = [...alerts, ...further.map(hit => hit.text)];
  return all.length > 0 ? all : undefined;
}

/** A continued answer keeps the sources that its first half cites, and all else that came with them. */
export function withEvent(turn: AgentTurn, event: StreamEvent, resuming: boolean): AgentTurn {
  switch (event.type) {
    case 'delta':
      return { ...turn, a: turn.a + event.text };
    case 'notice':
      return { ...turn, notice: resuming ? turn.notice : event.text, truncated: event.truncated === true };
    case 'dose':
      return { ...turn, siteDose: siteDoseNotes(event.notes) };
    case 'meta': {
      const { sources = [], mode = '', tools = null } = event;
      return resuming ? turn : { ...turn, sources, mode, tools, alerts: alertsWith(tools, turn) };
    }
  }
}

/** A reply without a word is no answer: a hospital network's sign-in page ends so. */
export const ended = (turn: AgentTurn): AgentTurn => ({ ...turn, done: true, error: turn.a ? undefined : FAILED_TEXT });

const isKind = (failure: unknown, ...kinds: StreamError['kind'][]) =>
  failure instanceof StreamError && kinds.includes(failure.kind);

export const isUnreachable = (failure: unknown) => isKind(failure, 'network', 'idle');

export function brokenOff(turn: AgentTurn, failure: unknown): AgentTurn {
  const stopped = isKind(failure, 'stopped');
  const resumable = isUnreachable(failure) || (failure instanceof StreamError && failure.resumable);
  if (resumable && turn.a) return { ...turn, done: true, cut: true, error: stopped ? STOPPED_TEXT : CUT_TEXT };
  return { ...turn, done: true, cut: false, error: stopped ? undefined : failureText(failure, FAILED_TEXT) };
}

export const answeredOnPhone = (turn: AgentTurn, { a, tools }: OfflineAnswerResult): AgentTurn => ({
  ...turn,
  a,
  tools: turn.tools ?? tools,
  mode: 'local',
  notice: '',
  truncated: false,
  done: true,
});

/** Whom a turn speaks of, by what went along with it or else by its own words. */
function describedIn({ q, params: { age, sex, weight } = {} }: AgentTurn): Described {
  return { ...personNamed(q), ...present({ age, sex, weight }) };
}

/** The first of some turns since which nobody else is spoken of; one that describes nobody goes on about the last person. */
function startOfCase(turns: readonly AgentTurn[]): number {
  let person: Described = {};
  let start = 0;
  turns.forEach((turn, index) => {
    const described = describedIn(turn);
    const another = describeTwo(person, described);
    person = another ? described : { ...person, ...described };
    if (another) start = index;
  });
  return start;
}

/** What the service is reminded of: the last answers of its own before a turn that went well, about the same examination. */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[]): AskRequest['history'] {
  const since = next.pid ? 0 : next.id - HISTORY_LIFE_MS;
  const earlier = turns.filter(turn => turn.id < next.id && turn.id >= since && subjectOf(turn) === subjectOf(next));
  const examination = [...earlier, next].map(({ q }) => isWorkflow(q)).lastIndexOf(true);
  // Where nobody of the ward is meant, only their words tell one patient from the next.
  const start = next.pid ? 0 : startOfCase([...earlier, next]);
  return earlier
    .slice(Math.max(examination, start))
    .filter(({ a, error, mode }) => a && !error && mode !== 'local')
    .slice(-HISTORY_TURNS)
    .map(namelessTurn)
    .map(({ q, a }) => ({ q, a: a.slice(0, HISTORY_ANSWER) }));
}
