import type { AskContext } from '#/agents/ask/context/askContext';
import type { OfflineAnswerResult } from '#/agents/ask/offline/offlineAnswer';
import { criticalHits, usesAdultLimits } from '#/bedside/critical/criticalHits';
import { siteDoseNotes } from '#/bedside/doseCheck/doseNotes';
import type { StreamEvent } from '#/core/agents/client/askStream';
import { StreamError } from '#/core/agents/client/ndjsonPost';
import type { ToolRun } from '#/core/agents/client/records';
import { failureText } from '#/core/state/failureText';
import { type AgentTurn, phaseOf } from './turns';

// The functions here return a changed copy of a question and its answer after an event, such as an error.

const FAILED_TEXT = '回答失败';
const CUT_TEXT = '连接中断，回答没有收完。可以点「继续回答」接着往下写。';
const STOPPED_TEXT = '回答已停止。可以点「继续回答」接着往下写。';

/** True if the doctor stopped the answer, before its first word or later. */
export const wasStopped = (turn: AgentTurn): boolean => turn.error === STOPPED_TEXT || phaseOf(turn) === 'stopped';

/** Returns a question without an answer. The question may be new or asked again. */
export function newTurn(id: number, q: string, context: AskContext): AgentTurn {
  const { qSend: _sent, recorded: _recorded, withDesk: _desk, patient, ...turnContext } = context;
  const unanswered = { a: '', sources: [], mode: '', notice: '', done: false, tools: null };
  return { id, q, ...unanswered, ...turnContext, params: patient?.params };
}

export const resumedTurn = (turn: AgentTurn): AgentTurn => ({
  ...turn,
  done: false,
  error: undefined,
  cut: false,
  truncated: false,
});

/** Removes the number from an alert: two alerts of a high potassium are one finding, even if their numbers differ. */
const alertWithoutNumber = (alert: string) => alert.replace(/\d+(?:\.\d+)?/, '');

/** Returns the critical values that the service has read in the words of the question, without those known before. */
function newCriticalHits(readByService: ToolRun | null, turn: AgentTurn) {
  const { alerts = [], params: sentValues, person, again } = turn;
  const areNumbersOutdated = again;
  if (areNumbersOutdated) return [];
  // The service also returns the values that the phone has sent. Alerts for these are not new.
  const alertsOfSentValues = criticalHits({ ...sentValues, ...person }).map(({ text }) => text);
  const knownFindings = alerts.map(alertWithoutNumber);
  return criticalHits({ ...person, ...readByService?.params }).filter(
    ({ text }) => !alertsOfSentValues.includes(text) && !knownFindings.includes(alertWithoutNumber(text)),
  );
}

/** Adds alerts for critical values that the service has found in the text of the question. */
function withAlertsForQuestion(readByService: ToolRun | null, turn: AgentTurn): AgentTurn {
  const newHits = newCriticalHits(readByService, turn);
  if (newHits.length === 0) return turn;
  const { alerts = [], adultLimits: areOldAlertsByAdultLimits = true } = turn;
  return {
    ...turn,
    alerts: [...alerts, ...newHits.map(({ text }) => text)],
    adultLimits: areOldAlertsByAdultLimits && usesAdultLimits(newHits),
  };
}

/** Adds what has just arrived. A continued answer keeps the notice, sources and scores of its first part. */
export function applyStreamEvent(turn: AgentTurn, event: StreamEvent, isResuming: boolean): AgentTurn {
  const isFirstPartOfAnswer = !isResuming;
  switch (event.type) {
    case 'delta':
      return { ...turn, a: turn.a + event.text };
    case 'notice': {
      const noticeOfFirstPart = isFirstPartOfAnswer ? event.text : turn.notice;
      return { ...turn, notice: noticeOfFirstPart, truncated: event.truncated === true };
    }
    case 'dose': {
      const doseWarningsFromService = siteDoseNotes(event.notes);
      return { ...turn, siteDose: doseWarningsFromService };
    }
    case 'meta': {
      if (!isFirstPartOfAnswer) return turn;
      const { sources = [], mode = '', tools: valuesAndScores = null } = event;
      return { ...withAlertsForQuestion(valuesAndScores, turn), sources, mode, tools: valuesAndScores };
    }
  }
}

/** Ends an answer. An empty answer is an error: it may come from the sign-in page of a hospital's network. */
export const endedTurn = (turn: AgentTurn): AgentTurn => ({
  ...turn,
  done: true,
  error: turn.a ? undefined : FAILED_TEXT,
});

const isKind = (failure: unknown, ...kinds: StreamError['kind'][]) =>
  failure instanceof StreamError && kinds.includes(failure.kind);

export const isUnreachable = (failure: unknown) => isKind(failure, 'network', 'idle');

export function interruptedTurn(turn: AgentTurn, failure: unknown): AgentTurn {
  const wasStoppedByDoctor = isKind(failure, 'stopped');
  const isResumable = failure instanceof StreamError && failure.resumable;
  const canServiceContinue = wasStoppedByDoctor || isUnreachable(failure) || isResumable;
  const canBeContinued = canServiceContinue && turn.a !== '';
  if (canBeContinued) return { ...turn, done: true, cut: true, error: wasStoppedByDoctor ? STOPPED_TEXT : CUT_TEXT };
  if (wasStoppedByDoctor) return { ...turn, done: true, cut: false, error: undefined };
  return { ...turn, done: true, cut: false, error: failureText(failure, FAILED_TEXT) };
}

/** Adds the phone's own answer to the question. Scores that the service has already sent are kept. */
export const withOfflineAnswer = (turn: AgentTurn, { a, tools }: OfflineAnswerResult): AgentTurn => ({
  ...turn,
  a,
  tools: turn.tools?.results?.length ? turn.tools : tools,
  mode: 'local',
  // The phone has answered the whole question, even if it was too long to be sent to the service in full.
  unsent: undefined,
  notice: '',
  truncated: false,
  done: true,
});

/** Returns a copy for the storage. An unfinished answer is marked as interrupted, because the app may be closed now. */
export function freezeTurns(turns: readonly AgentTurn[]): AgentTurn[] {
  return turns.map(turn => {
    if (turn.done) return turn;
    return turn.a
      ? { ...turn, done: true, cut: true, error: '回答被中断。可以点「继续回答」接着往下写。' }
      : { ...turn, done: true, error: '回答被中断，请点「重新回答」。' };
  });
}
