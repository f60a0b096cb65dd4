import { type AgentTurn, FIELDS_IN_ARCHIVE, phaseOf } from '#/agents/ask/turns';
import { readDoseNotes } from '#/core/agents/client/readRecords';
import type { AnswerSource, DoseNote } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import {
  asNumber,
  asText,
  asTexts,
  listOf,
  maybe,
  maybeFlag,
  maybeText,
  type Reader,
  recordOf,
} from '#/core/state/json';

/** One question with its answer, kept so that the doctor can search and reread the answers of all agents. */
export type ArchiveRecord = Pick<AgentTurn, keyof typeof FIELDS_IN_ARCHIVE> & {
  /** The agent's id and the time of the question: "cardio:1767225600000". */
  id: string;
  agentId: string;
  agentName: string;
  turnId: number;
  /** When the question was sent, in milliseconds. The archive is sorted by this time. */
  at: number;
  unfinished?: boolean;
  /** Empty if the person had no patient record. Older versions of the app did not store it. */
  pid?: string;
  prefix?: string;
  sources: readonly Pick<AnswerSource, 'id' | 'title' | 'sourceName'>[];
  doseNotes?: readonly DoseNote[];
  /** Computed scores, each a text with name, value and unit. */
  scores?: readonly string[];
};

export const readRecord: Reader<ArchiveRecord | undefined> = recordOf(
  {
    ...FIELDS_IN_ARCHIVE,
    id: asText,
    agentId: asText,
    agentName: asText,
    turnId: asNumber,
    at: asNumber,
    unfinished: maybeFlag,
    prefix: maybeText,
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
