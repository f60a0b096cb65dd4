import type { AskContext } from '#/agents/ask/context/askContext';
import type { OfflineAnswerResult } from '#/agents/ask/offline/offlineAnswer';
import { criticalHits, usesAdultLimits } from '#/bedside/critical/criticalHits';
import { siteDoseNotes } from '#/bedside/doseCheck/doseNotes';
import type { StreamEvent } from '#/core/agents/client/askStream';
import { StreamError } from '#/core/agents/client/ndjsonPost';
import type { ToolRun } from '#/core/agents/client/records';
import { failureText } from '#/core/state/failureText';
import { type AgentTurn, phaseOf } from './turns';

/** The steps in the life of a turn, each from one state of it to the next. */

const FAILED_TEXT = '回答失败';
const CUT_TEXT = '连接中断，回答没有收完。可以点「继续回答」接着往下写。';
const STOPPED_TEXT = '回答已停止。可以点「继续回答」接着往下写。';

/** By the doctor, before or in the middle of its answer. */
export const wasStopped = (turn: AgentTurn): boolean => turn.error === STOPPED_TEXT || phaseOf(turn) === 'stopped';

/** A turn that waits for its answer: a new one, or one that is answered anew. */
export function newTurn(id: number, q: string, context: AskContext): AgentTurn {
  const { qSend: _sent, recorded: _recorded, withDesk: _desk, patient, ...kept } = context;
  const along = { ...kept, params: patient?.params };
  return { id, q, a: '', sources: [], mode: '', notice: '', done: false, tools: null, ...along };
}

export const resumedTurn = (turn: AgentTurn): AgentTurn => ({
  ...turn,
  done: false,
  error: undefined,
  cut: false,
  truncated: false,
});

/** A high potassium, whatever its number; an alert with its time is an older one. */
const findingOf = (alert: string) => alert.replace(/\d+(?:\.\d+)?/, '');

/** The service may have read critical values out of the question's own words, also where the record has another one. */
function alertsWith(tools: ToolRun | null, turn: AgentTurn): Pick<AgentTurn, 'alerts' | 'adultLimits'> {
  const { alerts = [], adultLimits = true, params, person, again } = turn;
  // What went along comes back with what was read.
  const sent = criticalHits({ ...params, ...person }).map(({ text }) => text);
  const known = alerts.map(findingOf);
  const read = again ? {} : tools?.params;
  const further = criticalHits({ ...person, ...read }).filter(
    ({ text }) => !sent.includes(text) && !known.includes(findingOf(text)),
  );
  const all = [...alerts, ...further.map(hit => hit.text)];
  return all.length > 0 ? { alerts: all, adultLimits: adultLimits && usesAdultLimits(further) } : {};
}

/** A continued answer keeps the sources that its first half cites, and all else that came with them. */
export function applyStreamEvent(turn: AgentTurn, event: StreamEvent, resuming: boolean): AgentTurn {
  switch (event.type) {
    case 'delta':
      return { ...turn, a: turn.a + event.text };
    case 'notice':
      return { ...turn, notice: resuming ? turn.notice : event.text, truncated: event.truncated === true };
    case 'dose':
      return { ...turn, siteDose: siteDoseNotes(event.notes) };
    case 'meta': {
      const { sources = [], mode = '', tools = null } = event;
      return resuming ? turn : { ...turn, sources, mode, tools, ...alertsWith(tools, turn) };
    }
  }
}

/** A reply without a word is no answer: a hospital network's sign-in page ends so. */
export const ended = (turn: AgentTurn): AgentTurn => ({ ...turn, done: true, error: turn.a ? undefined : FAILED_TEXT });

const isKind = (failure: unknown, ...kinds: StreamError['kind'][]) =>
  failure instanceof StreamError && kinds.includes(failure.kind);

export const isUnreachable = (failure: unknown) => isKind(failure, 'network', 'idle');

export function interruptedTurn(turn: AgentTurn, failure: unknown): AgentTurn {
  const stopped = isKind(failure, 'stopped');
  const resumable = isUnreachable(failure) || (failure instanceof StreamError && failure.resumable);
  if (resumable && turn.a) return { ...turn, done: true, cut: true, error: stopped ? STOPPED_TEXT : CUT_TEXT };
  return { ...turn, done: true, cut: false, error: stopped ? undefined : failureText(failure, FAILED_TEXT) };
}

/** The phone reads the whole question. Scores that the service had sent by then stay, but its mere readings are none. */
export const withOfflineAnswer = (turn: AgentTurn, { a, tools }: OfflineAnswerResult): AgentTurn => ({
  ...turn,
  a,
  tools: turn.tools?.results?.length ? turn.tools : tools,
  mode: 'local',
  unsent: undefined,
  notice: '',
  truncated: false,
  done: true,
});

/** The turns as they stand when the app or the screen goes away in the middle of an answer. */
export function freezeTurns(turns: readonly AgentTurn[]): AgentTurn[] {
  return turns.map(turn => {
    if (turn.done) return turn;
    return turn.a
      ? { ...turn, done: true, cut: true, error: '回答被中断。可以点「继续回答」接着往下写。' }
      : { ...turn, done: true, error: '回答被中断，请点「重新回答」。' };
  });
}
