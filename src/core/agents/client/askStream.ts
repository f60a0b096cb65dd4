import { normalizeProfile } from '#/core/agents/profile/agentProfile';
import { getAgent } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { asRecord, asText, asTexts, fieldsOf, maybe, maybeFlag, maybeText } from '#/core/state/json';
import { scrub } from '#/core/text/scrubber';
import { ndjsonPost, type RunningStream, StreamError } from './ndjsonPost';
import { readSources, readToolRun } from './readRecords';
import type { AnswerSource, AskRequest, ToolRun } from './records';
import { rolePrefix } from './rolePrefix';

/** One line of an answer that arrives as a stream. A line of the type "error" isn't here: it makes the stream fail. */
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

const readMeta = fieldsOf({ sources: maybe(readSources), mode: maybeText, tools: readToolRun, subs: maybe(asTexts) });
const readNotice = fieldsOf({ text: asText, truncated: maybeFlag });

/** Returns undefined if the app doesn't know the line's type. */
function readEvent(line: Record<string, unknown>): StreamEvent | undefined {
  const { type } = line;
  if (type === 'delta') return { type, text: asText(line.text) };
  if (type === 'meta') return { ...readMeta(line), type };
  if (type === 'notice') return { ...readNotice(line), type };
  return type === 'dose' ? { type, notes: line.notes } : undefined;
}

/** Asks the agent and calls `onEvent` for each piece of its answer as it arrives. */
export function askStream(agent: AgentDef, request: AskRequest, onEvent: (event: StreamEvent) => void): RunningStream {
  return ndjsonPost(`${agent.api}/ask`, askBody(agent, request), value => {
    const line = asRecord(value);
    if (line.type === 'error')
      return new StreamError(asText(line.error) || '回答失败', 'server', Boolean(line.resumable));
    const event = readEvent(line);
    if (event) onEvent(event);
  });
}

function askBody(askedAgent: AgentDef, request: AskRequest) {
  const { q, profile, history, safety, continueFrom } = request;
  const substituteAgent = getAgent(askedAgent.role?.host);
  return {
    ...request,
    q: scrub(substituteAgent ? rolePrefix(askedAgent, profile) + q : q),
    history: history.map(turn => ({ q: scrub(turn.q), a: scrub(turn.a) })),
    ...(continueFrom ? { continueFrom: scrub(continueFrom) } : {}),
    ...(safety ? { safety: { ...safety, allergies: safety.allergies.map(scrub) } } : {}),
    ...(substituteAgent ? profileAndRoleFor(substituteAgent, askedAgent, profile) : {}),
  };
}

/** If the asked agent has no service of its own, a substitute answers in the role of the asked agent. */
function profileAndRoleFor(substituteAgent: AgentDef, { id, name }: AgentDef, profile: AgentProfile) {
  const { title, answerStyle, guidelinePref, equipment, dept, subs } = profile;
  const choicesForAnyAgent = { title, answerStyle, guidelinePref, equipment };
  return {
    profile: normalizeProfile(substituteAgent, { ...substituteAgent.defaults, ...choicesForAnyAgent }),
    role: { id, name, dept, subs },
  };
}
