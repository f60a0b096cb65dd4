import type { ToolRun } from '#/agents/client/records';
import type { AgentDef } from '#/agents/registry/types';
import { scoresFromTools } from '#/bedside/answer/scoresFromTools';
import type { DeskValues } from '#/bedside/pack/deskValues';
import type { PatientFieldPack } from '#/bedside/pack/fieldPack';
import {
  EMPTY_SAFETY,
  emptySafety,
  reviveSafety,
  SAFETY_LIFE_MS,
  type SafetyRecord,
} from '#/bedside/safety/safetyRecord';
import { asNumber, asRecord, parseJson } from '#/core/state/json';
import { liveValue } from '#/core/state/liveValue';
import { onePer } from '#/core/state/onePer';
import { HOUR } from '#/core/time/durations';
import { foreground } from '#/platform/foreground';
import { storage } from '#/platform/storage';
import { emptyDesk, holdsPatient, reviveDesk, stamped } from './deskModel';
import { loadPack } from './loadPack';
import { EMPTY_SHIFT } from './minimalDesk';

export type DeskState = {
  ready: boolean;
  pack: PatientFieldPack | null;
  values: DeskValues;
  /** As typed; "HH:MM" when it is complete. */
  onset: string;
  /** When the onset was typed, which tells its day. */
  onsetAt?: number;
  safety: SafetyRecord;
};

const NO_ONSET = { onset: '', onsetAt: undefined };
const LOADING: DeskState = { ready: false, pack: null, values: EMPTY_SHIFT, ...NO_ONSET, safety: EMPTY_SAFETY };

const ONSET_LIFE_MS = 24 * HOUR;
/** A longer timer would fire at once. */
const MAX_TIMER_MS = 2 ** 31 - 1;

function reviveOnset(text: string | undefined): Pick<DeskState, 'onset' | 'onsetAt'> {
  const { v, at } = asRecord(parseJson(text ?? ''));
  return typeof v === 'string' && asNumber(at) > Date.now() - ONSET_LIFE_MS
    ? { onset: v, onsetAt: asNumber(at) }
    : NO_ONSET;
}

function deadlines({ pack, values, onsetAt, safety }: DeskState) {
  const after = (time: number | undefined, life: number) => (time ? time + life : Infinity);
  return {
    values: pack ? after(values.savedAt, pack.clearAfterHours * HOUR) : Infinity,
    onset: after(onsetAt, ONSET_LIFE_MS),
    safety: after(safety.savedAt, SAFETY_LIFE_MS),
  };
}

/** The patient in front of the doctor: values, onset and safety record, stored at once and given up in time. */
function createDesk(agent: AgentDef) {
  const keys = { values: `qv-shift-${agent.id}`, onset: `qv-onset-${agent.id}`, safety: `qv-safety-${agent.id}` };
  const { get, set, subscribe } = liveValue(LOADING);
  let screens = 0;
  let loads = 0;
  let patients = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function show(change: Partial<DeskState>) {
    set({ ...get(), ...change });
    clearTimeout(timer);
    const next = Math.min(...Object.values(deadlines(get())));
    if (next < Infinity) timer = setTimeout(wake, Math.min(next - Date.now(), MAX_TIMER_MS));
  }

  function keep(change: Partial<DeskState>, key: string, record: object) {
    // What is stored is not known yet, and must not be replaced.
    if (!get().ready) return;
    show(change);
    storage.set(key, JSON.stringify(record)).catch(() => {});
  }

  function setValues(next: DeskValues) {
    const values = stamped(get().pack, next, Date.now());
    keep({ values }, keys.values, values);
  }

  /** The three expire together, so the desk's time runs from the last change of any: a fresh allergy is not lost. */
  function prolong() {
    const { pack, values } = get();
    if (pack && holdsPatient(pack, values)) setValues(values);
  }

  function setOnset(onset: string) {
    const onsetAt = Date.now();
    keep({ onset, onsetAt }, keys.onset, { v: onset, at: onsetAt });
    prolong();
  }

  function setSafety(record: SafetyRecord) {
    const safety = { ...record, savedAt: Date.now() };
    keep({ safety }, keys.safety, safety);
    prolong();
  }

  function clear() {
    patients++;
    setValues(emptyDesk(get().pack));
    setOnset('');
    setSafety(emptySafety());
  }

  /** The desk as of now. Timers stand still while the phone sleeps, so whoever sends something asks here. */
  function current(): DeskState {
    const { pack, values } = get();
    const until = deadlines(get());
    const now = Date.now();
    if (now >= until.values && holdsPatient(pack, values)) {
      clear();
    } else {
      if (now >= until.values) show({ values: emptyDesk(pack) });
      if (now >= until.onset) show(NO_ONSET);
      if (now >= until.safety) show({ safety: emptySafety() });
    }
    return get();
  }

  function wake() {
    show(current());
  }

  async function load() {
    const thisLoad = ++loads;
    const [pack, texts] = await Promise.all([
      loadPack(agent),
      storage.getMany(Object.values(keys)).catch(() => new Map<string, string>()),
    ]);
    if (thisLoad !== loads) return;
    const text = texts.get(keys.values);
    const values = reviveDesk(text, pack);
    show({
      ready: true,
      pack,
      values,
      ...reviveOnset(texts.get(keys.onset)),
      safety: reviveSafety(texts.get(keys.safety)),
    });
    // A patient whose time ran out while the screen was closed takes the onset and the safety record along.
    if (!holdsPatient(pack, values) && holdsPatient(pack, reviveDesk(text, pack, 0))) clear();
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

    actions: {
      setValues,
      setOnset,
      setSafety,
      clear,
      current,

      /** Called when a question leaves; what it gives puts the answer's scores on the desk, unless the patient has changed. */
      expectScores(): (run: ToolRun | null | undefined) => void {
        const patient = patients;
        return run => {
          const { pack, values } = current();
          const scores = scoresFromTools(run);
          if (patient === patients && holdsPatient(pack, values) && scores.length > 0) setValues({ ...values, scores });
        };
      },
    },
  };
}

export type PatientDesk = ReturnType<typeof createDesk>;

/** One for all screens of the agent, so that none of them still shows a patient whom another has cleared. */
export const patientDesk = onePer(createDesk, agent => agent.id);
