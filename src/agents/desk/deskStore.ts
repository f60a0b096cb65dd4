import { DEFAULT_CLEAR_HOURS } from '#/agents/deskForm/deskForm';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import {
  EMPTY_SAFETY,
  emptySafety,
  reviveSafety,
  SAFETY_LIFE_MS,
  type SafetyRecord,
} from '#/bedside/safety/safetyRecord';
import type { ToolRun } from '#/core/agents/client/records';
import { type Subject, subjectId } from '#/core/agents/profile/subject';
import { createOncePer } from '#/core/state/createOncePer';
import { asNumber, isRecord, maybeNumber } from '#/core/state/json';
import { type Change, liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { HOUR } from '#/core/time/durations';
import { changedEntries, type Times, withEditTimes } from '#/core/values/times';
import { foreground } from '#/platform/foreground';
import { deskEntriesSince } from './deskEntriesSince';
import { type DeskState, emptyDesk, hasPatientData, reviveDesk } from './deskModel';
import { loadDeskForm, storedDeskForm } from './loadDeskForm';
import { EMPTY_SHIFT } from './minimalDesk';
import { scoresFromTools } from './scoresFromTools';

type StoredRecord = Readonly<Record<string, unknown>>;

const NO_ONSET = { onset: '', onsetAt: undefined };
const LOADING: DeskState = {
  ready: false,
  hasReadingFailed: false,
  deskForm: null,
  values: EMPTY_SHIFT,
  ...NO_ONSET,
  safety: EMPTY_SAFETY,
};

const ONSET_LIFE_MS = 24 * HOUR;
/** A timer with a longer delay would fire at once. */
const MAX_TIMER_MS = 2 ** 31 - 1;

function reviveOnset({ v: onset, at }: StoredRecord): Pick<DeskState, 'onset' | 'onsetAt'> {
  const typedAt = asNumber(at);
  const hasExpired = typedAt <= Date.now() - ONSET_LIFE_MS;
  return typeof onset === 'string' && !hasExpired ? { onset, onsetAt: typedAt } : NO_ONSET;
}

function expiryTimes({ deskForm, values, onsetAt, safety }: DeskState) {
  const expiry = (savedAt: number | undefined, lifeMs: number) => (savedAt ? savedAt + lifeMs : Infinity);
  return {
    values: expiry(values.savedAt, (deskForm?.clearAfterHours ?? DEFAULT_CLEAR_HOURS) * HOUR),
    onset: expiry(onsetAt, ONSET_LIFE_MS),
    safety: expiry(safety.savedAt, SAFETY_LIFE_MS),
  };
}

/** Opens stored values. They are checked later, because some may have expired or be from another form. */
const recordDocument = (key: string) =>
  liveDocument<StoredRecord>({ key, initial: {}, read: json => (isRecord(json) ? json : null) });

/** Finds the doctor's changes in the shown values. Returns a function that makes the same changes in stored values. */
function createEdit<T extends { readonly at?: Times }>(next: T, current: T, savedAt: number, shown = current) {
  const changes = changedEntries(current, next, shown);
  return (before: T): T => ({ ...before, ...changes, savedAt, at: withEditTimes(before.at, changes, savedAt) });
}

/** Creates a store for what is typed about one person in the form above an agent's questions. Old values expire. */
export function createDesk(subject: Subject) {
  const id = subjectId(subject);
  const documents = {
    values: recordDocument(`qv-shift-${id}`),
    onset: recordDocument(`qv-onset-${id}`),
    safety: recordDocument(`qv-safety-${id}`),
    cleared: recordDocument(`qv-cleared-${id}`),
  };
  const { get, set, subscribe } = liveValue(LOADING);
  /** All stored entries, also those about earlier persons. The screens get only the present person's entries. */
  let allEntries = LOADING;
  let openScreens = 0;
  let loadCount = 0;
  let isStorageRead = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  /**
   * Returns the present time for an edit. If the phone's clock was set back, returns the time when the doctor began
   * with this person, because values with an earlier time are hidden as another person's.
   */
  const editTime = () => Math.max(Date.now(), get().episodeStart ?? 0);

  function show(change: Partial<DeskState>) {
    allEntries = { ...allEntries, ...change };
    set(allEntries.episodeStart ? deskEntriesSince(allEntries, allEntries.episodeStart) : allEntries);
    clearTimeout(timer);
    const nextExpiry = Math.min(...Object.values(expiryTimes(allEntries)));
    if (nextExpiry < Infinity) timer = setTimeout(refresh, Math.min(nextExpiry - Date.now(), MAX_TIMER_MS));
  }

  /**
   * Shows the change at once. Then `edit` makes the same change in the storage. The shown values aren't simply stored,
   * because they lack the stored ones if the storage could not be read before.
   */
  async function showAndStore(change: Partial<DeskState>, name: keyof typeof documents, edit: Change<StoredRecord>) {
    if (!get().ready) return false;
    show(change);
    const stored = await documents[name].change(edit);
    await retryReading();
    return stored;
  }

  function setValues(next: DeskValues, valuesOnScreen?: DeskValues) {
    const { deskForm, values } = get();
    const edit = createEdit(next, values, editTime(), valuesOnScreen);
    return showAndStore({ values: edit(allEntries.values) }, 'values', stored => edit(reviveDesk(stored, deskForm)));
  }

  /** Typed values expire after some hours. An edit of the allergies or the onset of symptoms starts this time again. */
  function restartExpiry() {
    const { deskForm, values } = get();
    if (hasPatientData(deskForm, values)) void setValues(values);
  }

  function setOnset(onset: string) {
    const onsetAt = editTime();
    restartExpiry();
    return showAndStore({ onset, onsetAt }, 'onset', () => ({ v: onset, at: onsetAt }));
  }

  function setSafety(next: SafetyRecord) {
    const { safety } = get();
    const edit = createEdit(next, safety, editTime());
    restartExpiry();
    return showAndStore({ safety: edit(allEntries.safety) }, 'safety', stored => edit(reviveSafety(stored)));
  }

  async function clear() {
    const { deskForm, episodeStart: previousStart = 0 } = get();
    const clearedAt = Math.max(Date.now(), previousStart + 1);
    const stored = await Promise.all([
      // The values are emptied first. Otherwise the listeners would find expired values and clear everything again.
      showAndStore({ values: emptyDesk(deskForm) }, 'values', () => ({})),
      showAndStore({ episodeStart: clearedAt, previousEpisodeStart: undefined }, 'cleared', () => ({ at: clearedAt })),
      showAndStore(NO_ONSET, 'onset', () => ({})),
      // A ward patient's allergies and other risks stay: they are in the patient record.
      subject.pid ? true : showAndStore({ safety: emptySafety() }, 'safety', () => ({})),
    ]);
    return stored.every(Boolean);
  }

  /** Removes expired entries and returns the others. Call it before sending: timers stop while the phone sleeps. */
  function current(): DeskState {
    const { deskForm, values } = allEntries;
    const expiry = expiryTimes(allEntries);
    const now = Date.now();
    if (now >= expiry.values && hasPatientData(deskForm, values)) {
      void clear();
    } else {
      if (now >= expiry.values) show({ values: emptyDesk(deskForm) });
      if (now >= expiry.onset) show(NO_ONSET);
      if (now >= expiry.safety) show({ safety: emptySafety() });
    }
    return get();
  }

  function storeScores(valuesAndScores: ToolRun | null | undefined) {
    const { deskForm, values } = current();
    const scores = scoresFromTools(valuesAndScores);
    if (hasPatientData(deskForm, values) && scores.length > 0) void setValues({ ...values, scores });
  }

  /** Hides what was typed before `start`, but keeps it in storage. Without `start`, everything is shown again. */
  function beginEpisode(start: number | undefined, previousStart?: number) {
    show({ episodeStart: start, previousEpisodeStart: previousStart });
    return documents.cleared.change(() => ({ at: start, last: previousStart }));
  }

  function refresh() {
    current();
    show({});
    void retryReading();
  }

  async function readStorage() {
    const wasRead = await Promise.all(Object.values(documents).map(document => document.load()));
    isStorageRead ||= wasRead.every(Boolean);
  }

  function showStored(deskForm: DeskState['deskForm'], awaitsForm = false) {
    const stored = documents.values.get();
    const values = reviveDesk(stored, deskForm);
    show({
      ready: true,
      awaitsForm,
      hasReadingFailed: !isStorageRead,
      episodeStart: maybeNumber(documents.cleared.get().at),
      previousEpisodeStart: maybeNumber(documents.cleared.get().last),
      deskForm,
      values,
      ...reviveOnset(documents.onset.get()),
      safety: reviveSafety(documents.safety.get()),
    });
    const valuesBeforeExpiry = reviveDesk(stored, deskForm, 0);
    const haveValuesExpired = !hasPatientData(deskForm, values) && hasPatientData(deskForm, valuesBeforeExpiry);
    // When the typed values expire, the allergies and the time when the symptoms began are cleared with them.
    if (haveValuesExpired) void clear();
    // If no time is stored with the values, they expire as if they were typed now.
    else if (!values.savedAt) restartExpiry();
  }

  async function load() {
    const thisLoad = ++loadCount;
    const [stored] = await Promise.all([storedDeskForm(subject.agent), readStorage()]);
    if (thisLoad !== loadCount) return;
    const storedForm = stored ?? null;
    showStored(storedForm, stored === undefined);
    const { values } = allEntries;
    const deskForm = await loadDeskForm(subject.agent, storedForm);
    // If the doctor has begun to type, the fields stay as they are. The new form is used the next time.
    if (thisLoad === loadCount && (get().awaitsForm || allEntries.values === values)) showStored(deskForm);
  }

  async function retryReading() {
    if (!get().hasReadingFailed) return;
    await readStorage();
    if (isStorageRead && get().hasReadingFailed) showStored(get().deskForm, get().awaitsForm);
  }

  return {
    get,
    subscribe,

    /** Loads the stored values for a screen. The screen must call the returned function when it closes. */
    open(): () => void {
      if (openScreens++ === 0) void load();
      const unsubscribe = foreground.subscribe(presence => presence === 'active' && refresh());
      return () => {
        unsubscribe();
        if (--openScreens > 0) return;
        loadCount++;
        show(LOADING);
      };
    },

    /** The actions that change typed values resolve to true if the change was stored. */
    actions: {
      setValues,
      setOnset,
      setSafety,
      clear,
      current,
      beginEpisode,
      storeScores,

      /** Returns only what was typed since `start`. This doesn't change what the screens show. */
      deskInEpisode(start?: number): DeskState {
        current();
        return { ...deskEntriesSince(allEntries, start ?? 0), episodeStart: start };
      },

      /** Returns a function that stores an answer's scores, unless the doctor has begun with another person by then. */
      expectScores(): typeof storeScores {
        const { episodeStart } = get();
        return valuesAndScores => {
          const isSamePerson = current().episodeStart === episodeStart;
          if (isSamePerson) storeScores(valuesAndScores);
        };
      },
    },
  };
}

/** All screens share one store for what is typed about a person into an agent's form. So they show the same values. */
export const deskStore = createOncePer(createDesk, subjectId);
