import type { PatientBlock } from '#/agents/client/records';
import { asRecord, asTexts, isRecord, maybeText, tableOf } from '#/core/state/json';
import { type LiveDocument, liveDocument } from '#/core/state/liveDocument';
import { onePer } from '#/core/state/onePer';

/** The values and flags of the patient at hand, as typed into an agent's bedside tab. */
export type BedsideCard = { params: Readonly<Record<string, string>>; flags: readonly string[] };

export const EMPTY_CARD: BedsideCard = { params: {}, flags: [] };

const MGDL_PER_MMOL = 18;

function readCard(json: unknown): BedsideCard | null {
  const { params, flags } = asRecord(json);
  return isRecord(params) ? { params: tableOf(maybeText)(params), flags: asTexts(flags) } : null;
}

/** The agent's card, one for all screens that show it. */
export const bedsideCard = onePer(
  (agentId: string): LiveDocument<BedsideCard> =>
    liveDocument({ key: `qv.agent.${agentId}.card.v1`, initial: EMPTY_CARD, read: readCard }),
  agentId => agentId,
);

export const isMgdl = (glucoseUnit: string | undefined) => glucoseUnit === 'mgdl';

export const toMgdl = (mmol: number) => Math.round(mmol * MGDL_PER_MMOL);

const toMmol = (mgdl: number) => Math.round((mgdl / MGDL_PER_MMOL) * 10) / 10;

/** The card with its glucose written in the other unit; the unit of the card is that of the doctor's profile. */
export function convertGlucose(card: BedsideCard, inMgdl: boolean): BedsideCard {
  const { glu } = card.params;
  const value = Number(glu);
  if (!glu?.trim() || !Number.isFinite(value)) return card;
  return {
    ...card,
    params: { ...card.params, glu: String(inMgdl ? toMgdl(value) : toMmol(value)) },
  };
}

export function cardCount({ params, flags }: BedsideCard): number {
  return Object.values(params).filter(value => value != null && value !== '').length + flags.length;
}

/** What the service gets of a card: numbers, with glucose in mmol/L whatever the doctor's unit. */
export function cardToPatient({ params, flags }: BedsideCard, glucoseUnit?: string): PatientBlock {
  const entries = Object.entries(params).flatMap(([key, value]): [string, number | string][] => {
    if (!String(value ?? '').trim()) return [];
    if (key === 'sex') return [[key, value]];
    const number = Number(value);
    if (!Number.isFinite(number)) return [];
    return [[key, key === 'glu' && isMgdl(glucoseUnit) ? toMmol(number) : number]];
  });
  return { params: Object.fromEntries(entries), flags };
}
