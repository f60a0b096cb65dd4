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
import { createOncePer } from '#/core/state/createOncePer';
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

/** The values sent with a question, and the person whom the question was about. */
export type TurnContext = {
  /** The patient's values that were sent with the question, as a text that is shown to the doctor. */
  prefix: string;
  /** Warnings of critical values. */
  alerts?: readonly string[];
  /** True if all `alerts` were found by the limits for adults. */
  adultLimits?: boolean;
  safety?: SafetyContext;
  /** Facts about the patient that decide which values are critical and which scores apply. Never sent. */
  person?: Person;
  /** Weeks of pregnancy, as the doctor typed them; 0 after the birth. */
  weeks?: number;
  /** How many pieces of personal data were removed from the question before it was sent. */
  phi?: number;
  /** How many characters of the question were not sent, because it was too long. */
  unsent?: number;
  /** The part of the question that was not sent. If this part is long, only its beginning and its end. */
  omitted?: string;
  /** The ward patient whom the question is about. */
  pid?: string;
  /** The patient's name, which is removed from every text that leaves the phone. */
  name?: string;
  /** When the doctor began to ask about a person without a patient record. This time serves as the person's id. */
  deskClearedAt?: number;
  /** The current patient's id, if the question was about somebody else. */
  behind?: string;
  /** True if the question was about no patient of the doctor, for example about an article. */
  topic?: boolean;
  /**
   * True if this question or one just before it gives another weight, age or kidney function than the patient's. Then
   * no total doses are calculated for the answer.
   */
  otherDose?: boolean;
  /** True if an old question was asked again. Its numbers are ignored, because the patient record has newer ones. */
  again?: boolean;
};

/** One question and its answer in an agent's conversation. */
export type AgentTurn = TurnContext & {
  /** The time at which the question was sent, in milliseconds. A later question always has a higher id. */
  id: number;
  /** The question as typed. */
  q: string;
  /** The answer's Markdown so far. */
  a: string;
  sources: readonly AnswerSource[];
  /** How the question is answered, as the service reports it, or "local" if the phone has composed the answer. */
  mode: string;
  notice: string;
  /** True if the answer has ended, successfully or not. `phaseOf` says how. */
  done: boolean;
  /** True if the connection broke off or the doctor stopped the answer. */
  cut?: boolean;
  /** True if the service ended the answer before it was complete. */
  truncated?: boolean;
  error?: string;
  tools: ToolRun | null;
  withCard: boolean;
  params?: PatientValues['params'];
  siteDose?: readonly DoseNote[];
  /** `ok` if the answer was added to the knowledge base, `dup` if it was there already. */
  kb?: 'ok' | 'dup';
  kbId?: number;
  /** True if the knowledge article has the whole answer. The service may first store only a part of it. */
  kbFull?: boolean;
};

/**
 * The state of an answer:
 * - `unfinished`: the answer has text and can be continued.
 * - `failed`: the answer can't be continued, but may have text.
 * - `stopped`: the doctor stopped the answer before its first word.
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

/** The readers of those fields that the archive of all answers stores unchanged. */
export const FIELDS_IN_ARCHIVE = {
  q: asText,
  a: asText,
  alerts: maybe(asTexts),
  adultLimits: maybeFlag,
  safety: readSafetyContext,
  unsent: maybeNumber,
  omitted: maybeText,
  pid: maybeText,
  name: maybeText,
};

const readTurn: Reader<AgentTurn | undefined> = recordOf(
  {
    ...FIELDS_IN_ARCHIVE,
    id: maybeNumber,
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
    person: maybe(readPerson),
    weeks: maybeNumber,
    phi: maybeNumber,
    siteDose: maybe(readDoseNotes),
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

const latestFinishedTurns = (turns: readonly AgentTurn[]) => turns.filter(turn => turn.done).slice(-MAX_TURNS);

/** `idsKnownToApp`: the ids of all questions read or saved. `saveTurns` keeps stored questions that have other ids. */
type StoredTurns = { document: LiveDocument<AgentTurn[]>; idsKnownToApp: Set<number> };

const storedTurnsOf = createOncePer(
  ({ id }: AgentDef): StoredTurns => ({
    document: liveDocument<AgentTurn[]>({
      key: `qv.agent.${id}.chat.v1`,
      initial: [],
      read: json => (Array.isArray(json) ? latestFinishedTurns(listOf(readTurn)(json)) : null),
    }),
    idsKnownToApp: new Set(),
  }),
  agent => agent.id,
);

/** Returns the stored questions and answers; empty until they are loaded. */
export const storedTurns = (agent: AgentDef): readonly AgentTurn[] => storedTurnsOf(agent).document.get();

export async function loadTurns(agent: AgentDef): Promise<AgentTurn[]> {
  const { document, idsKnownToApp } = storedTurnsOf(agent);
  await document.load();
  for (const { id } of document.get()) idsKnownToApp.add(id);
  return document.get();
}

/**
 * Stores a conversation without the answer that is still being written, unless `freezeTurns` has marked this answer as
 * interrupted. Stored questions that the app couldn't read before are kept.
 */
export function saveTurns(agent: AgentDef, turns: readonly AgentTurn[]): Promise<boolean> {
  const { document, idsKnownToApp } = storedTurnsOf(agent);
  for (const { id } of turns) idsKnownToApp.add(id);
  return document.change(stored =>
    latestFinishedTurns([...stored.filter(({ id }) => !idsKnownToApp.has(id)), ...turns]),
  );
}

/** Returns a person's id: that of the patient record or, without one, the time when the doctor began to ask. */
export const subjectKeyOf = ({ pid, deskClearedAt }: Pick<AgentTurn, 'pid' | 'deskClearedAt'>) => pid ?? deskClearedAt;

/** True if a question was about this person. A question about an article has a person's id, too, but doesn't count. */
export const isAboutSubject = (turn: AgentTurn, subjectKey: string | number | undefined): boolean =>
  !turn.topic && subjectKeyOf(turn) === subjectKey;

/** The patient's values that are stored with a question. All are optional: the archive doesn't keep every value. */
export type TurnValues = Partial<Pick<AgentTurn, 'pid' | 'prefix' | 'withCard' | 'params' | 'alerts' | 'safety'>>;

/** True if values of a patient were sent. The sex alone doesn't count: even the empty obstetric form sends it. */
export const hasPatientValues = ({ prefix, withCard, params = {}, alerts, safety }: TurnValues): boolean =>
  Boolean(prefix || withCard || alerts || safety) || Object.keys(params).some(param => param !== 'sex');

/** If a question follows within this time, the app assumes that it is about the same person. */
const TURN_LIFE_MS = 2 * HOUR;

export const isRecentTurn = ({ id }: Pick<AgentTurn, 'id'>, now: number): boolean => id > now - TURN_LIFE_MS;

/** Removes the patient's name from a question and its answer: the filter for personal data doesn't know this name. */
export const namelessTurn = (turn: AgentTurn): AgentTurn => ({
  ...turn,
  q: withoutName(turn.q, turn.name),
  a: withoutName(turn.a, turn.name),
});
