import type { Person } from '#/bedside/critical/person';
import {
  readDoseNotes,
  readParams,
  readSafetyContext,
  readSources,
  readToolRun,
} from '#/core/agents/client/readRecords';
import type { AnswerSource, DoseNote, PatientValues, SafetyContext, ToolRun } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import {
  asFlag,
  asText,
  asTexts,
  listOf,
  maybe,
  maybeFlag,
  maybeNumber,
  maybeText,
  oneOf,
  type Reader,
  recordOf,
} from '#/core/state/json';
import { type LiveDocument, liveDocument } from '#/core/state/liveDocument';
import { withoutName } from '#/core/text/knownName';
import { HOUR } from '#/core/time/durations';

const MAX_TURNS = 20;

/** What went along with a question, and whom it was about. */
export type TurnContext = {
  /** What the doctor is shown of it. */
  prefix: string;
  /** Critical-value warnings. */
  alerts?: readonly string[];
  /** All of them are by the limits for adults. */
  adultLimits?: boolean;
  safety?: SafetyContext;
  /** By whom limits and scores are chosen on the phone; never sent. */
  person?: Person;
  /** Of her pregnancy, by the record or the desk; 0 after the birth. */
  weeks?: number;
  /** How many pieces of personal data were hidden from the question. */
  phi?: number;
  /** How many characters of the question had no room behind its context, and how these begin and end. */
  unsent?: number;
  omitted?: string;
  /** The ward patient whom the question is about. */
  pid?: string;
  /** That patient's name, which is hidden from whatever leaves the phone. */
  name?: string;
  /** Since when the desk's values were those of the person asked about, which tells one of nobody on the ward from the next. */
  deskClearedAt?: number;
  /** The ward's current patient, where the question was about somebody else or nobody. */
  behind?: string;
  /** The question was about no patient: an article, a tool, a path for others. */
  topic?: boolean;
  /** It tells a weight, an age or a renal function that isn't the record's, or one just before it did: no dose is summed up. */
  otherDose?: boolean;
  /** It was asked before, so that the record's numbers are newer than its own. */
  again?: boolean;
};

/** One question and its answer in an agent's conversation. */
export type AgentTurn = TurnContext & {
  /** When the question was sent, in milliseconds; unique within the conversation, which it orders. */
  id: number;
  /** The question as typed. */
  q: string;
  /** The answer's Markdown so far. */
  a: string;
  sources: readonly AnswerSource[];
  /** Empty until the service says how it answers; "local" for an answer composed on the phone. */
  mode: string;
  notice: string;
  /** The answer has ended, well or not. `phaseOf` reads this and the next three together. */
  done: boolean;
  /** The answer broke off and can be continued. */
  cut?: boolean;
  /** The service cut the answer short. */
  truncated?: boolean;
  /** What went wrong, as the doctor is told it. */
  error?: string;
  tools: ToolRun | null;
  withCard: boolean;
  params?: PatientValues['params'];
  siteDose?: readonly DoseNote[];
  /** The turn was added to the knowledge base, or was there already. */
  kb?: 'ok' | 'dup';
  kbId?: number;
  /** The knowledge item shows the full answer. */
  kbFull?: boolean;
};

/**
 * How far an answer has come. One that is unfinished can be continued; one that has failed may have begun, and one that
 * was stopped has no word.
 */
export type Phase = 'writing' | 'whole' | 'unfinished' | 'failed' | 'stopped';

export function phaseOf({ a, done, cut, truncated, error }: AgentTurn): Phase {
  if (!done) return 'writing';
  if (a && (cut || (truncated && !error))) return 'unfinished';
  if (error) return 'failed';
  return a ? 'whole' : 'stopped';
}

export type KnowledgeMarks = Pick<AgentTurn, 'kb' | 'kbId' | 'kbFull'>;

const readPerson: Reader<Person | undefined> = recordOf({
  age: maybeNumber,
  renal: oneOf(['aki', 'dialysis']),
  rising: maybeFlag,
  maternity: oneOf(['preg', 'post']),
  preterm: maybeFlag,
  birthWeeks: maybeNumber,
});

const readTurn: Reader<AgentTurn | undefined> = recordOf(
  {
    id: maybeNumber,
    q: asText,
    a: asText,
    sources: readSources,
    mode: asText,
    notice: asText,
    truncated: maybeFlag,
    done: asFlag,
    cut: maybeFlag,
    error: maybeText,
    tools: value => readToolRun(value) ?? null,
    prefix: asText,
    withCard: asFlag,
    params: readParams,
    alerts: maybe(asTexts),
    adultLimits: maybeFlag,
    safety: readSafetyContext,
    person: maybe(readPerson),
    weeks: maybeNumber,
    phi: maybeNumber,
    unsent: maybeNumber,
    omitted: maybeText,
    siteDose: maybe(readDoseNotes),
    pid: maybeText,
    name: maybeText,
    deskClearedAt: maybeNumber,
    behind: maybeText,
    topic: maybeFlag,
    again: maybeFlag,
    otherDose: maybeFlag,
    kb: oneOf(['ok', 'dup']),
    kbId: maybeNumber,
    kbFull: maybeFlag,
  },
  ['id'],
);

const lastDone = (turns: readonly AgentTurn[]) => turns.filter(turn => turn.done).slice(-MAX_TURNS);

/** `known` holds the ids of the turns that the app has had in hand. */
type StoredTurns = { document: LiveDocument<AgentTurn[]>; known: Set<number> };

const conversations = new Map<string, StoredTurns>();

function storedTurnsOf({ id }: AgentDef): StoredTurns {
  const conversation = conversations.get(id) ?? {
    document: liveDocument<AgentTurn[]>({
      key: `qv.agent.${id}.chat.v1`,
      initial: [],
      read: json => (Array.isArray(json) ? lastDone(listOf(readTurn)(json)) : null),
    }),
    known: new Set(),
  };
  conversations.set(id, conversation);
  return conversation;
}

/** Those that are stored, as far as they have been read. */
export const storedTurns = (agent: AgentDef): readonly AgentTurn[] => storedTurnsOf(agent).document.get();

export async function loadTurns(agent: AgentDef): Promise<AgentTurn[]> {
  const { document, known } = storedTurnsOf(agent);
  await document.load();
  for (const { id } of document.get()) known.add(id);
  return document.get();
}

/**
 * Stores the finished turns only; see `freezeTurns` for one that is still being answered. Stored turns that the caller
 * never got, because reading them failed, stay. Resolves to whether the turns were stored.
 */
export function saveTurns(agent: AgentDef, turns: readonly AgentTurn[]): Promise<boolean> {
  const { document, known } = storedTurnsOf(agent);
  for (const { id } of turns) known.add(id);
  return document.change(stored => lastDone([...stored.filter(({ id }) => !known.has(id)), ...turns]));
}

/** Whom a turn is about: a ward patient, or the one whose values began then. */
export const subjectKeyOf = ({ pid, deskClearedAt }: Pick<AgentTurn, 'pid' | 'deskClearedAt'>) => pid ?? deskClearedAt;

/** As far as an archived answer keeps them. */
export type TurnValues = Partial<Pick<AgentTurn, 'pid' | 'prefix' | 'withCard' | 'params' | 'alerts' | 'safety'>>;

/** Something of a patient went along, whoever that was. An obstetric desk tells the sex of nobody, too. */
export const hasPatientValues = ({ prefix, withCard, params = {}, alerts, safety }: TurnValues): boolean =>
  Boolean(prefix || withCard || alerts || safety) || Object.keys(params).some(param => param !== 'sex');

/** How long an answer says whom the next question is about. */
const TURN_LIFE_MS = 2 * HOUR;

export const isRecentTurn = ({ id }: Pick<AgentTurn, 'id'>, now: number): boolean => id > now - TURN_LIFE_MS;

/** A turn's words as they may leave the phone; the scrubber can't know its patient's name. */
export const namelessTurn = (turn: AgentTurn): AgentTurn => ({
  ...turn,
  q: withoutName(turn.q, turn.name),
  a: withoutName(turn.a, turn.name),
});
