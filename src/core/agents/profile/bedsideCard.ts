import type { PatientValues } from '#/core/agents/client/records';
import { createOncePer } from '#/core/state/createOncePer';
import { asRecord, asTexts, isRecord, maybeNumber, maybeText, tableOf } from '#/core/state/json';
import { type Change, type LiveDocument, liveDocument } from '#/core/state/liveDocument';
import { HOUR } from '#/core/time/durations';
import { weeksAndDaysIn } from '#/core/values/gestation';
import { changedEntries, readTimes, type Times, withEditTimes } from '#/core/values/times';
import { storage } from '#/platform/storage';

/** One person's values and findings (`flags`), as entered in the tab where an agent computes scores. */
export type BedsideCard = {
  params: Readonly<Record<string, string>>;
  flags: readonly string[];
  /** When each value was typed. The key "flags" has the time of the last change to the findings in `flags`. */
  at?: Times;
  savedAt?: number;
};

export const EMPTY_CARD: BedsideCard = { params: {}, flags: [] };

/** How long the values typed about a patient are kept. Older ones could be sent with the next patient's question. */
const CARD_LIFE_MS = 12 * HOUR;

const MGDL_PER_MMOL = 18;

const readTypedTexts = tableOf(maybeText);

function readBedsideCard(json: unknown): BedsideCard | null {
  const { params: typedValues, flags: findings, at: timeOfEachValue, savedAt: timeOfLastChange } = asRecord(json);
  if (!isRecord(typedValues)) return null;
  return {
    params: readTypedTexts(typedValues),
    flags: asTexts(findings),
    at: readTimes(timeOfEachValue),
    savedAt: maybeNumber(timeOfLastChange),
  };
}

const KEY_START = 'qv.agent.';
const KEY_END = '.card.v1';

/**
 * Returns the stored values that were typed about one person into one agent's bedside tab. `id` is the `subjectId`,
 * such as "cardio@p1". All screens share the same object.
 */
export const cardStore = createOncePer(
  (id: string): LiveDocument<BedsideCard> =>
    liveDocument({ key: KEY_START + id + KEY_END, initial: EMPTY_CARD, read: readBedsideCard }),
  id => id,
);

/**
 * Leaves out the values typed before `episodeStart`, when the doctor began to ask about this person. They are about an
 * earlier person, because all people without a patient record share one `BedsideCard`.
 */
export function cardEntriesSince(card: BedsideCard, episodeStart = 0): BedsideCard {
  if (!episodeStart) return card;
  const { params, flags, at: timeOfEachValue, savedAt: timeOfLastChange = 0 } = card;
  const typedAt = (key: string) => (timeOfEachValue ? timeOfEachValue[key] : timeOfLastChange) ?? 0;
  const isAboutThisPerson = (key: string) => typedAt(key) >= episodeStart;
  const paramsOfThisPerson = Object.entries(params).filter(([key]) => isAboutThisPerson(key));
  return { ...card, params: Object.fromEntries(paramsOfThisPerson), flags: isAboutThisPerson('flags') ? flags : [] };
}

/**
 * Returns a function that makes the doctor's edit in the stored values. `edit` gets only the values on the screen.
 * Values of people whom the doctor asked about before are hidden, but stay stored. Only edited values get a new time.
 */
export function timestampedCardEdit(
  edit: Change<BedsideCard>,
  now = Date.now(),
  episodeStart = 0,
  emptyOutdatedFields: Change<BedsideCard> = card => card,
): Change<BedsideCard> {
  return stored => {
    const ofThisPerson = cardEntriesSince(stored, episodeStart);
    const onScreen = emptyOutdatedFields(ofThisPerson);
    const edited = edit(onScreen);
    const wasCleared = edited === EMPTY_CARD;
    if (wasCleared) return EMPTY_CARD;
    const editedParams = changedEntries(ofThisPerson.params, edited.params, onScreen.params);
    const editedFlags = edited.flags === onScreen.flags ? {} : { flags: edited.flags };
    // Values with a time before `episodeStart` count as an earlier person's. So new values never get such a time, even
    // if the phone's clock was set back.
    const savedAt = Math.max(now, episodeStart);
    return {
      params: { ...stored.params, ...edited.params },
      flags: stored.flags,
      ...editedFlags,
      at: withEditTimes(stored.at, { ...editedParams, ...editedFlags }, savedAt),
      savedAt,
    };
  };
}

/** Removes the typed values 12 hours after the last change. Values without a time get the present time. */
export function cardOrEmptyIfExpired(card: BedsideCard, now = Date.now()): BedsideCard {
  if (cardCount(card) === 0) return card;
  if (!card.savedAt) return { ...card, savedAt: now };
  return now - card.savedAt < CARD_LIFE_MS ? card : EMPTY_CARD;
}

export const isMgdl = (glucoseUnit: string | undefined) => glucoseUnit === 'mgdl';

export const mmolToMgdl = (mmol: number) => Math.round(mmol * MGDL_PER_MMOL);

const mgdlToMmol = (mgdl: number) => Math.round((mgdl / MGDL_PER_MMOL) * 10) / 10;

function convertGlucose(card: BedsideCard, inMgdl: boolean): BedsideCard {
  const { glu } = card.params;
  const value = Number(glu);
  if (!glu?.trim() || !Number.isFinite(value)) return card;
  return { ...card, params: { ...card.params, glu: String(inMgdl ? mmolToMgdl(value) : mgdlToMmol(value)) } };
}

/**
 * Converts all glucose values that were typed into the agent's bedside tab. Each patient with a record has a
 * `BedsideCard`, and all people without a record share one.
 */
export async function convertGlucoseOfCards(agentId: string, inMgdl: boolean): Promise<void> {
  const convert = (id: string) => void cardStore(id).change(card => convertGlucose(card, inMgdl));
  convert(agentId);
  const wardCards = await storage.keys(`${KEY_START}${agentId}@`).catch(() => []);
  for (const key of wardCards) convert(key.slice(KEY_START.length, -KEY_END.length));
}

export function cardCount({ params, flags }: BedsideCard): number {
  return Object.values(params).filter(value => value != null && value !== '').length + flags.length;
}

/** Prepares the typed values for the service: as numbers, and with glucose in mmol/L even if the doctor uses mg/dL. */
export function cardToPatient({ params, flags }: BedsideCard, glucoseUnit?: string): PatientValues {
  const entries = Object.entries(params).flatMap(([key, value]): [string, number | string][] => {
    if (!String(value ?? '').trim()) return [];
    if (key === 'sex') return [[key, value]];
    const gestationWeeks = key === 'ga' ? weeksAndDaysIn(value) : undefined;
    const number = gestationWeeks ?? Number(value);
    if (!Number.isFinite(number)) return [];
    return [[key, key === 'glu' && isMgdl(glucoseUnit) ? mgdlToMmol(number) : number]];
  });
  return { params: Object.fromEntries(entries), flags };
}
