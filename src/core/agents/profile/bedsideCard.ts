import type { PatientValues } from '#/core/agents/client/records';
import { createOncePer } from '#/core/state/createOncePer';
import { asRecord, asTexts, isRecord, maybeNumber, maybeText, tableOf } from '#/core/state/json';
import { type Change, type LiveDocument, liveDocument } from '#/core/state/liveDocument';
import { HOUR } from '#/core/time/durations';
import { weeksAndDaysIn } from '#/core/values/gestation';
import { changedEntries, readTimes, type Times, withEditTimes } from '#/core/values/times';
import { storage } from '#/platform/storage';

/** The values and flags of one person, as typed into an agent's bedside tab. */
export type BedsideCard = {
  params: Readonly<Record<string, string>>;
  flags: readonly string[];
  at?: Times;
  /** The time of the last change. */
  savedAt?: number;
};

export const EMPTY_CARD: BedsideCard = { params: {}, flags: [] };

/** As long as the desk beside it: a card that is forgotten must not go along with the next patient's question. */
const CARD_LIFE_MS = 12 * HOUR;

const MGDL_PER_MMOL = 18;

function readCard(json: unknown): BedsideCard | null {
  const { params, flags, at, savedAt } = asRecord(json);
  if (!isRecord(params)) return null;
  return {
    params: tableOf(maybeText)(params),
    flags: asTexts(flags),
    at: readTimes(at),
    savedAt: maybeNumber(savedAt),
  };
}

const KEY_START = 'qv.agent.';
const KEY_END = '.card.v1';

/** The card of a subject, by its id: one for all screens that show it. */
export const cardStore = createOncePer(
  (id: string): LiveDocument<BedsideCard> =>
    liveDocument({ key: KEY_START + id + KEY_END, initial: EMPTY_CARD, read: readCard }),
  id => id,
);

/** The card with what was typed from a moment on: what stood there before is another patient's. */
export function cardEntriesSince(card: BedsideCard, since = 0): BedsideCard {
  const { params, flags, at, savedAt = 0 } = card;
  const isNew = (key: string) => ((at ? at[key] : savedAt) ?? 0) >= since;
  const kept = Object.entries(params).filter(([key]) => isNew(key));
  return since ? { ...card, params: Object.fromEntries(kept), flags: isNew('flags') ? flags : [] } : card;
}

/** The doctor's edit of the card as it is shown, which gives what it changes its time. The flags have one for all. */
export function timestampedCardEdit(
  edit: Change<BedsideCard>,
  now = Date.now(),
  since = 0,
  cardShown: Change<BedsideCard> = card => card,
): Change<BedsideCard> {
  return card => {
    const own = cardEntriesSince(card, since);
    const shown = cardShown(own);
    const next = edit(shown);
    if (next === EMPTY_CARD) return next;
    const params = changedEntries(own.params, next.params, shown.params);
    const changes = { ...params, ...(next.flags !== own.flags && { flags: next.flags }) };
    // The clock may have been set back since this person's beginning.
    const savedAt = Math.max(now, since);
    return {
      params: { ...card.params, ...(params as BedsideCard['params']) },
      flags: 'flags' in changes ? next.flags : card.flags,
      at: withEditTimes(card.at, changes, savedAt),
      savedAt,
    };
  };
}

/** The card as of now. One that was stored without a time has it from its first reading on. */
export function cardOrEmptyIfExpired(card: BedsideCard, now = Date.now()): BedsideCard {
  if (cardCount(card) === 0) return card;
  if (!card.savedAt) return { ...card, savedAt: now };
  return now - card.savedAt < CARD_LIFE_MS ? card : EMPTY_CARD;
}

export const isMgdl = (glucoseUnit: string | undefined) => glucoseUnit === 'mgdl';

export const toMgdl = (mmol: number) => Math.round(mmol * MGDL_PER_MMOL);

const toMmol = (mgdl: number) => Math.round((mgdl / MGDL_PER_MMOL) * 10) / 10;

/** The card with its glucose written in the other unit; the unit of the card is that of the doctor's profile. */
function convertGlucose(card: BedsideCard, inMgdl: boolean): BedsideCard {
  const { glu } = card.params;
  const value = Number(glu);
  if (!glu?.trim() || !Number.isFinite(value)) return card;
  return {
    ...card,
    params: { ...card.params, glu: String(inMgdl ? toMgdl(value) : toMmol(value)) },
  };
}

/** Has the glucose of all the agent's cards written in the other unit. */
export async function convertCards(agentId: string, inMgdl: boolean): Promise<void> {
  const convert = (id: string) => void cardStore(id).change(card => convertGlucose(card, inMgdl));
  convert(agentId);
  const wardCards = await storage.keys(`${KEY_START}${agentId}@`).catch(() => []);
  for (const key of wardCards) convert(key.slice(KEY_START.length, -KEY_END.length));
}

export function cardCount({ params, flags }: BedsideCard): number {
  return Object.values(params).filter(value => value != null && value !== '').length + flags.length;
}

/** What the service gets of a card: numbers, with glucose in mmol/L whatever the doctor's unit. */
export function cardToPatient({ params, flags }: BedsideCard, glucoseUnit?: string): PatientValues {
  const entries = Object.entries(params).flatMap(([key, value]): [string, number | string][] => {
    if (!String(value ?? '').trim()) return [];
    if (key === 'sex') return [[key, value]];
    const number = (key === 'ga' ? weeksAndDaysIn(value) : undefined) ?? Number(value);
    if (!Number.isFinite(number)) return [];
    return [[key, key === 'glu' && isMgdl(glucoseUnit) ? toMmol(number) : number]];
  });
  return { params: Object.fromEntries(entries), flags };
}
