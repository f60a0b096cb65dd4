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

type Stored = Readonly<Record<string, unknown>>;

const NO_ONSET = { onset: '', onsetAt: undefined };
const LOADING: DeskState = {
  ready: false,
  unread: false,
  deskForm: null,
  values: EMPTY_SHIFT,
  ...NO_ONSET,
  safety: EMPTY_SAFETY,
};

const ONSET_LIFE_MS = 24 * HOUR;
/** A longer timer would fire at once. */
const MAX_TIMER_MS = 2 ** 31 - 1;

function reviveOnset({ v, at }: Stored): Pick<DeskState, 'onset' | 'onsetAt'> {
  return typeof v === 'string' && asNumber(at) > Date.now() - ONSET_LIFE_MS
    ? { onset: v, onsetAt: asNumber(at) }
    : NO_ONSET;
}

function deadlines({ deskForm, values, onsetAt, safety }: DeskState) {
  const after = (time: number | undefined, life: number) => (time ? time + life : Infinity);
  return {
    values: after(values.savedAt, (deskForm?.clearAfterHours ?? DEFAULT_CLEAR_HOURS) * HOUR),
    onset: after(onsetAt, ONSET_LIFE_MS),
    safety: after(safety.savedAt, SAFETY_LIFE_MS),
  };
}

/** Kept as it was stored: what it means depends on the desk form and on the time. */
const storedRecord = (key: string) =>
  liveDocument<Stored>({ key, initial: {}, read: json => (isRecord(json) ? json : null) });

/** The edit that led from `current`, or what was `shown` of it, to `next`, to be laid on any state of the record. */
function changeTo<T extends { readonly at?: Times }>(next: T, current: T, savedAt: number, shown = current) {
  const changes = changedEntries(current, next, shown);
  return (before: T): T => ({ ...before, ...changes, savedAt, at: withEditTimes(before.at, changes, savedAt) });
}

/** What was typed about one person at one agent: values, onset and safety record, stored at once and given up in time. */
export function createDesk(subject: Subject) {
  const id = subjectId(subject);
  const documents = {
    values: storedRecord(`qv-shift-${id}`),
    onset: storedRecord(`qv-onset-${id}`),
    safety: storedRecord(`qv-safety-${id}`),
    cleared: storedRecord(`qv-cleared-${id}`),
  };
  const { get, set, subscribe } = liveValue(LOADING);
  /** With the values of the patients before. */
  let whole = LOADING;
  let screens = 0;
  let loads = 0;
  let known = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** After the clock was set back, what is typed would else be from before its own patient's beginning. */
  const typingTime = () => Math.max(Date.now(), get().episodeStart ?? 0);

  function show(change: Partial<DeskState>) {
    whole = { ...whole, ...change };
    set(whole.episodeStart ? deskEntriesSince(whole, whole.episodeStart) : whole);
    clearTimeout(timer);
    const next = Math.min(...Object.values(deadlines(whole)));
    if (next < Infinity) timer = setTimeout(wake, Math.min(next - Date.now(), MAX_TIMER_MS));
  }

  /** `edit` is laid on the stored record, which may turn up only now. */
  async function keep(change: Partial<DeskState>, name: keyof typeof documents, edit: Change<Stored>) {
    if (!get().ready) return false;
    show(change);
    const stored = await documents[name].change(edit);
    await readAgain();
    return stored;
  }

  function setValues(next: DeskValues, shown?: DeskValues) {
    const { deskForm, values } = get();
    const change = changeTo(next, values, typingTime(), shown);
    return keep({ values: change(whole.values) }, 'values', stored => change(reviveDesk(stored, deskForm)));
  }

  /** The three expire together, so the desk's time runs from the last change of any: a fresh allergy is not lost. */
  function prolong() {
    const { deskForm, values } = get();
    if (hasPatientData(deskForm, values)) void setValues(values);
  }

  function setOnset(onset: string) {
    const onsetAt = typingTime();
    prolong();
    return keep({ onset, onsetAt }, 'onset', () => ({ v: onset, at: onsetAt }));
  }

  function setSafety(next: SafetyRecord) {
    const { safety } = get();
    const change = changeTo(next, safety, typingTime());
    prolong();
    return keep({ safety: change(whole.safety) }, 'safety', stored => change(reviveSafety(stored)));
  }

  async function clear() {
    const { deskForm, episodeStart: before = 0 } = get();
    const clearedAt = Math.max(Date.now(), before + 1);
    const stored = await Promise.all([
      // First: whoever hears of the rest asks for the desk as of now, which clears expired values.
      keep({ values: emptyDesk(deskForm) }, 'values', () => ({})),
      keep({ episodeStart: clearedAt, previousEpisodeStart: undefined }, 'cleared', () => ({ at: clearedAt })),
      keep(NO_ONSET, 'onset', () => ({})),
      subject.pid ? true : keep({ safety: emptySafety() }, 'safety', () => ({})),
    ]);
    return stored.every(Boolean);
  }

  /** The desk as of now. Timers stand still while the phone sleeps, so whoever sends something asks here. */
  function current(): DeskState {
    const { deskForm, values } = whole;
    const until = deadlines(whole);
    const now = Date.now();
    if (now >= until.values && hasPatientData(deskForm, values)) {
      void clear();
    } else {
      if (now >= until.values) show({ values: emptyDesk(deskForm) });
      if (now >= until.onset) show(NO_ONSET);
      if (now >= until.safety) show({ safety: emptySafety() });
    }
    return get();
  }

  /** From now on the desk is the patient's whose values were typed since then. Those of the one before are kept. */
  function beginAt(clearedAt: number | undefined, lastSince?: number) {
    show({ episodeStart: clearedAt, previousEpisodeStart: lastSince });
    return documents.cleared.change(() => ({ at: clearedAt, last: lastSince }));
  }

  function wake() {
    current();
    show({});
    void readAgain();
  }

  async function read() {
    const found = await Promise.all(Object.values(documents).map(document => document.load()));
    known ||= found.every(Boolean);
  }

  function showStored(deskForm: DeskState['deskForm'], awaitsForm = false) {
    const stored = documents.values.get();
    const values = reviveDesk(stored, deskForm);
    show({
      ready: true,
      awaitsForm,
      unread: !known,
      episodeStart: maybeNumber(documents.cleared.get().at),
      previousEpisodeStart: maybeNumber(documents.cleared.get().last),
      deskForm,
      values,
      ...reviveOnset(documents.onset.get()),
      safety: reviveSafety(documents.safety.get()),
    });
    // A patient whose time ran out while the screen was closed takes the onset and the safety record along.
    if (!hasPatientData(deskForm, values) && hasPatientData(deskForm, reviveDesk(stored, deskForm, 0))) void clear();
    // One who was stored without a time has it from now on.
    else if (!values.savedAt) prolong();
  }

  async function load() {
    const thisLoad = ++loads;
    const [stored] = await Promise.all([storedDeskForm(subject.agent), read()]);
    if (thisLoad !== loads) return;
    const atHand = stored ?? null;
    showStored(atHand, stored === undefined);
    const { values } = whole;
    const deskForm = await loadDeskForm(subject.agent, atHand);
    // The fields don't change under what is being typed: a newer form then serves the next opening.
    if (thisLoad === loads && (get().awaitsForm || whole.values === values)) showStored(deskForm);
  }

  async function readAgain() {
    if (!get().unread) return;
    await read();
    if (known && get().unread) showStored(get().deskForm, get().awaitsForm);
  }

  return {
    get,
    subscribe,

    /** Loads the desk for a screen and keeps it up to date; gives the way to close it. */
    open(): () => void {
      if (screens++ === 0) void load();
      const unsubscribe = foreground.subscribe(presence => presence === 'active' && wake());
      return () => {
        unsubscribe();
        if (--screens > 0) return;
        loads++;
        show(LOADING);
      };
    },

    /** Those that change the desk resolve to whether the change was stored. */
    actions: {
      setValues,
      setOnset,
      setSafety,
      clear,
      current,
      beginEpisode: beginAt,

      /** The desk as it would be if its patient's values began then. */
      deskInEpisode(clearedAt?: number): DeskState {
        current();
        return { ...deskEntriesSince(whole, clearedAt ?? 0), episodeStart: clearedAt };
      },

      /** Called when a question leaves; what it gives puts the answer's scores on the desk, unless the patient has changed. */
      expectScores(): (run: ToolRun | null | undefined) => void {
        const { episodeStart } = get();
        return run => {
          const { deskForm, values } = current();
          const scores = scoresFromTools(run);
          const same = episodeStart === get().episodeStart;
          if (same && hasPatientData(deskForm, values) && scores.length > 0) void setValues({ ...values, scores });
        };
      },
    },
  };
}

/** One for all screens of the agent, so that none of them still shows a patient whom another has cleared. */
export const deskStore = createOncePer(createDesk, subjectId);
