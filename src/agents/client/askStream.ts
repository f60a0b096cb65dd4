import { normalizeProfile } from '#/agents/profile/agentProfile';
import { getAgent } from '#/agents/registry/registry';
import type { AgentDef } from '#/agents/registry/types';
import { scrub } from '#/core/text/scrubber';
import { ndjsonPost, type RunningStream, StreamError } from './ndjsonPost';
import type { AnswerSource, AskRequest, ToolRun } from './records';
import { rolePrefix } from './rolePrefix';

/** One line of an answer stream; an "error" line becomes the stream's failure and is not handed on. */
export type StreamEvent =
  | {
      type: 'meta';
      sources?: readonly AnswerSource[];
      mode?: string;
      tools?: ToolRun | null;
      subs?: readonly string[];
    }
  | { type: 'delta'; text: string }
  | { type: 'notice'; text: string; truncated?: boolean }
  | { type: 'dose'; notes: unknown };

/** Asks the agent and hands on the events of its answer while it is written. */
export function askStream(agent: AgentDef, request: AskRequest, onEvent: (event: StreamEvent) => void): RunningStream {
  return ndjsonPost(`${agent.api}/ask`, askBody(agent, request), line => {
    if (typeof line !== 'object' || line === null) return;
    const { type, error, resumable } = line as { type?: unknown; error?: unknown; resumable?: unknown };
    if (type === 'error') return new StreamError(String(error || '回答失败'), 'server', Boolean(resumable));
    // An event of a type that the app doesn't know is ignored by whoever gets it.
    onEvent(line as StreamEvent);
  });
}

function askBody(agent: AgentDef, request: AskRequest) {
  const { q, profile, history, safety, continueFrom } = request;
  const host = getAgent(agent.role?.host);
  return {
    ...request,
    q: scrub(host ? rolePrefix(agent, profile) + q : q),
    history: history.map(turn => ({ q: scrub(turn.q), a: scrub(turn.a) })),
    ...(continueFrom ? { continueFrom: scrub(continueFrom) } : {}),
    ...(safety ? { safety: { ...safety, allergies: safety.allergies.map(scrub) } } : {}),
    ...(host ? hostPart(agent, host, request) : {}),
  };
}

/** A role agent's host gets a profile of its own kind, and beside it whom it speaks for. */
function hostPart({ id, name }: AgentDef, host: AgentDef, { profile }: AskRequest) {
  const { title, answerStyle, guidelinePref, equipment, dept, subs } = profile;
  return {
    profile: normalizeProfile(host, { ...host.defaults, title, answerStyle, guidelinePref, equipment }),
    role: { id, name, dept, subs },
  };
}
