import { type AgentTurn, phaseOf } from '#/agents/ask/turns';
import { readDoseNotes, readSafetyContext } from '#/core/agents/client/readRecords';
import type { AnswerSource, DoseNote, SafetyContext } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import {
  asNumber,
  asText,
  asTexts,
  listOf,
  maybe,
  maybeFlag,
  maybeNumber,
  maybeText,
  type Reader,
  recordOf,
} from '#/core/state/json';

/** One question that was answered, kept for searching and rereading across all agents. */
export type ArchiveRecord = {
  /** The agent's id, ":" and the turn's id. */
  id: string;
  agentId: string;
  agentName: string;
  turnId: number;
  /** When the question was sent, in milliseconds; orders the archive. */
  at: number;
  q: string;
  a: string;
  /** The answer isn't whole. */
  unfinished?: boolean;
  /** What of the question had no room, as in its turn. */
  unsent?: number;
  omitted?: string;
  /** The ward patient whom it was about, empty for somebody else; older records don't say. */
  pid?: string;
  /** The ward patient's name, which is hidden where the answer is quoted. */
  name?: string;
  prefix?: string;
  alerts?: readonly string[];
  adultLimits?: boolean;
  safety?: SafetyContext;
  sources: readonly Pick<AnswerSource, 'id' | 'title' | 'sourceName'>[];
  doseNotes?: readonly DoseNote[];
  /** Computed scores, each its name, value and unit. */
  scores?: readonly string[];
};

export const readRecord: Reader<ArchiveRecord | undefined> = recordOf(
  {
    id: asText,
    agentId: asText,
    agentName: asText,
    turnId: asNumber,
    at: asNumber,
    q: asText,
    a: asText,
    unfinished: maybeFlag,
    unsent: maybeNumber,
    omitted: maybeText,
    pid: maybeText,
    name: maybeText,
    prefix: maybeText,
    alerts: maybe(asTexts),
    adultLimits: maybeFlag,
    safety: readSafetyContext,
    sources: listOf(recordOf({ id: asNumber, title: asText, sourceName: maybeText })),
    doseNotes: maybe(readDoseNotes),
    scores: maybe(asTexts),
  },
  ['id', 'q'],
);

export type RecordExtra = Pick<ArchiveRecord, 'doseNotes' | 'scores'>;

/** Not a turn that is still running or has failed, nor one that the phone answered itself. */
export const belongsInArchive = (turn: AgentTurn): boolean =>
  Boolean(turn.q) && turn.mode !== 'local' && ['whole', 'unfinished'].includes(phaseOf(turn));

export function toRecord(agent: AgentDef, turn: AgentTurn, extra: RecordExtra = {}): ArchiveRecord {
  const { id, q, a, pid = '', name, prefix, alerts, adultLimits, safety, sources, unsent, omitted } = turn;
  return {
    id: `${agent.id}:${id}`,
    agentId: agent.id,
    agentName: agent.name,
    turnId: id,
    at: id,
    q,
    a,
    ...(phaseOf(turn) === 'whole' ? {} : { unfinished: true }),
    ...(unsent ? { unsent, omitted } : {}),
    pid,
    ...(name ? { name } : {}),
    ...(prefix ? { prefix } : {}),
    ...(alerts ? { alerts, adultLimits } : {}),
    ...(safety ? { safety } : {}),
    sources: (sources ?? []).map(source => ({ id: source.id, title: source.title, sourceName: source.sourceName })),
    ...extra,
  };
}
