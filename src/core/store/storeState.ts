import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asFlag, asNumber, asText, asTexts, fieldsOf, listOf, oneOf, type Reader, recordOf } from '#/core/state/json';

export type ThemeMode = 'system' | 'light' | 'dark';

export type Prefs = {
  theme: ThemeMode;
  dept: string;
  acceptedDisclaimer: boolean;
  /** Id of the specialty that the doctor has chosen, or empty for none. */
  specialty: string;
  specDept: string;
  specSubs: string[];
  specTitle: string;
  /** True after the doctor has answered or dismissed the home tab's question about the doctor's own specialty. */
  specAsked: boolean;
};

/** A reference to a calculator, a pathway or other content. Two kinds of content may use the same key. */
export type ContentRef = { kind: string; key: string; title: string };
export type RefEntry = ContentRef & { at: number };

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

const readPrefs = fieldsOf({
  theme: oneOf(['system', 'light', 'dark'], DEFAULT_PREFS.theme),
  dept: asText,
  acceptedDisclaimer: asFlag,
  specialty: asText,
  specDept: asText,
  specSubs: asTexts,
  specTitle: asText,
  specAsked: asFlag,
});

function revivePrefs(stored: unknown): Prefs {
  const prefs = readPrefs(stored);
  return { ...prefs, specSubs: migrateSubs(getPack(prefs.specialty).agentId, prefs.specSubs) };
}

const readRefs = listOf(recordOf({ kind: asText, key: asText, title: asText, at: asNumber }, ['kind', 'key']));

/** Missing fields get their defaults. Unknown fields stay, because a newer version of the app may need them. */
export const reviveState: Reader<StoreState | undefined> = recordOf({
  prefs: revivePrefs,
  favorites: readRefs,
  recents: readRefs,
  history: listOf(
    recordOf({
      id: asText,
      at: asNumber,
      toolKey: asText,
      toolName: asText,
      summary: asText,
      level: oneOf(['ok', 'info', 'warn', 'high']),
      emr: asText,
    }),
  ),
  handoff: listOf(recordOf({ id: asText, bed: asText, text: asText, done: asFlag, at: asNumber })),
});

export const refersTo = (kind: string, key: string) => (ref: ContentRef) => ref.kind === kind && ref.key === key;

export const isFavorite = (state: StoreState, kind: string, key: string) => state.favorites.some(refersTo(kind, key));
