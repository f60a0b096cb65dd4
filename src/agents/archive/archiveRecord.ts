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

/** One question with its answer, kept so that the doctor can search and reread the answers of all agents. */
export type ArchiveRecord = {
  /** The agent's id and the time of the question: "cardio:1767225600000". */
  id: string;
  agentId: string;
  agentName: string;
  turnId: number;
  /** When the question was sent, in milliseconds. The archive is sorted by this time. */
  at: number;
  q: string;
  a: string;
  unfinished?: boolean;
  /** How many characters of the question were not sent, because it was too long. */
  unsent?: number;
  /** The text that was not sent. If it is long, only its beginning and its end. */
  omitted?: string;
  /** The ward patient's id. Empty if the person had no patient record. Older versions of the app did not store it. */
  pid?: string;
  /** The ward patient's name, which is removed when the question is asked again or the answer is quoted. */
  name?: string;
  prefix?: string;
  alerts?: readonly string[];
  adultLimits?: boolean;
  safety?: SafetyContext;
  sources: readonly Pick<AnswerSource, 'id' | 'title' | 'sourceName'>[];
  doseNotes?: readonly DoseNote[];
  /** Computed scores, each a text with name, value and unit. */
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

/** True for an answer from the service, whole or broken off. Answers composed on the phone are not archived. */
export const belongsInArchive = (turn: AgentTurn): boolean =>
  Boolean(turn.q) && turn.mode !== 'local' && ['whole', 'unfinished'].includes(phaseOf(turn));

export function toRecord(agent: AgentDef, turn: AgentTurn, extra: RecordExtra = {}): ArchiveRecord {
  const questionTime = turn.id;
  const { q, a, pid = '', name, prefix, alerts, adultLimits, safety, sources, unsent, omitted } = turn;
  return {
    id: `${agent.id}:${questionTime}`,
    agentId: agent.id,
    agentName: agent.name,
    turnId: questionTime,
    at: questionTime,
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
