import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';

export type ThemeMode = 'system' | 'light' | 'dark';

export type Prefs = {
  theme: ThemeMode;
  dept: string;
  acceptedDisclaimer: boolean;
  /** Id of the chosen specialty pack, or empty for none. */
  specialty: string;
  specDept: string;
  specSubs: string[];
  specTitle: string;
  /** The home tab's question for a specialty has been answered or dismissed. */
  specAsked: boolean;
};

/** A content reference as lists show it. Keys are unique only within a kind. */
export type Ref = { kind: string; key: string; title: string };
export type RefEntry = Ref & { at: number };

export type HistoryEntry = {
  id: string;
  at: number;
  /** A tool key, "workbench", or "agent:" followed by an agent id. */
  toolKey: string;
  toolName: string;
  summary: string;
  level?: 'ok' | 'info' | 'warn' | 'high';
  emr: string;
};
export type NewHistoryEntry = Omit<HistoryEntry, 'id' | 'at'>;

export type HandoffItem = { id: string; bed: string; text: string; done: boolean; at: number };

export type StoreState = {
  prefs: Prefs;
  favorites: RefEntry[];
  recents: RefEntry[];
  history: HistoryEntry[];
  handoff: HandoffItem[];
};

export const DEFAULT_PREFS: Prefs = {
  theme: 'system',
  dept: '',
  acceptedDisclaimer: false,
  specialty: '',
  specDept: '',
  specSubs: [],
  specTitle: '',
  specAsked: false,
};

export const DEFAULT_STATE: StoreState = { prefs: DEFAULT_PREFS, favorites: [], recents: [], history: [], handoff: [] };

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const records = <T>(value: unknown): T[] => (Array.isArray(value) ? (value.filter(isRecord) as T[]) : []);

function revivePrefs(stored: unknown): Prefs {
  const given = isRecord(stored) ? stored : {};
  const usable = Object.entries(given).filter(
    ([key, value]) => !(key in DEFAULT_PREFS) || typeof value === typeof DEFAULT_PREFS[key as keyof Prefs],
  );
  const prefs: Prefs = { ...DEFAULT_PREFS, ...Object.fromEntries(usable) };
  return { ...prefs, specSubs: migrateSubs(getPack(prefs.specialty).agentId, prefs.specSubs) };
}

/**
 * The state of a stored record: fields it lacks take their defaults, fields this version doesn't
 * know stay in it. Null when the record is no object.
 */
export function reviveState(stored: unknown): StoreState | null {
  if (!isRecord(stored)) return null;
  return {
    ...stored,
    prefs: revivePrefs(stored.prefs),
    favorites: records(stored.favorites),
    recents: records(stored.recents),
    history: records(stored.history),
    handoff: records(stored.handoff),
  };
}

export const refersTo = (kind: string, key: string) => (ref: Ref) => ref.kind === kind && ref.key === key;

export const isFavorite = (state: StoreState, kind: string, key: string) => state.favorites.some(refersTo(kind, key));
