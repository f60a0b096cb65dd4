import { loadArchive } from '#/agents/archive/archive';
import { type AskContext, buildAskContext } from '#/agents/ask/context/askContext';
import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import { endEpisode } from '#/agents/ask/context/questionContext';
import { describeTurnSubject, isOtherPerson } from '#/agents/ask/context/subjectFacts';
import { saveAnswerCopies } from '#/agents/ask/copies/keepAnswer';
import { offlineAnswer } from '#/agents/ask/offline/offlineAnswer';
import { contradictsDoseBasis, namedFigures, omitNamedValues } from '#/agents/ask/question/namedValues';
import { deskStore } from '#/agents/desk/deskStore';
import { askStream } from '#/core/agents/client/askStream';
import { profileStore } from '#/core/agents/profile/profileStore';
import type { AgentDef } from '#/core/agents/registry/types';
import { createOncePer } from '#/core/state/createOncePer';
import { liveValue } from '#/core/state/liveValue';
import { foreground } from '#/platform/foreground';
import { workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { diagnosisText } from '#/workbench/patients/patientTexts';
import { historyBefore } from './history';
import { valuesAfterTurn, withEarlierQuestions } from './turn/calculatorLinks';
import {
  applyStreamEvent,
  ended,
  freezeTurns,
  interruptedTurn,
  isUnreachable,
  newTurn,
  resumedTurn,
  withOfflineAnswer,
} from './turnSteps';
import { type AgentTurn, type KnowledgeMarks, loadTurns, phaseOf, saveTurns, subjectKeyOf } from './turns';

export type ConversationState = {
  turns: readonly AgentTurn[];
  /** The stored turns have been read. */
  loaded: boolean;
  /** An answer is under way; there is one at a time. */
  running: boolean;
};

/** `kept` is the answer as the archive has been given it. */
type Run = { id: number; kept: { a: string; whole: boolean }; abort: () => void };

const CLOSED: ConversationState = { turns: [], loaded: false, running: false };

async function composeOnPhone(agent: AgentDef, turn: AgentTurn, turns: readonly AgentTurn[]) {
  // Imported here, so that the browser doesn't fetch the calculators with the screen.
  const [archive, registry] = await Promise.all([
    loadArchive(),
    import('#/tools/catalogue/registry').catch(() => null),
  ]);
  const patient = byId(workbench.document.get().patients, turn.pid ?? '');
  const findTool = (key: string) => registry?.getClinicalTool(key) ?? null;
  // It computes with what the calculators below its answer open with.
  const params = valuesAfterTurn(withEarlierQuestions(turn, turns), patient);
  return offlineAnswer(agent, { ...turn, params }, archive, findTool, patient ? diagnosisText(patient) : '');
}

/** A patient who has been removed leaves nothing behind. */
const inRecords = (pid: string | undefined) => !pid || byId(workbench.document.get().patients, pid) !== null;

/** An agent's turns and the answer that is being written, for as long as a screen shows them. */
export function createConversation(agent: AgentDef) {
  const { get, set, subscribe } = liveValue(CLOSED);
  let screens = 0;
  let reading: Promise<AgentTurn[]> | null = null;
  let run: Run | null = null;

  const show = (change: Partial<ConversationState>) => set({ ...get(), ...change });
  const turnOf = (id: number) => get().turns.find(turn => turn.id === id);
  const withTurn = (changed: AgentTurn) => get().turns.map(turn => (turn.id === changed.id ? changed : turn));

  function store(turns = get().turns) {
    if (get().loaded) void saveTurns(agent, turns);
    else void reading?.then(stored => saveTurns(agent, [...stored, ...turns]));
  }

  async function load() {
    const own = loadTurns(agent);
    reading = own;
    // Its very first reading takes over the stored turns, bare: a new answer must not be among them by then.
    void loadArchive();
    const stored = await own;
    if (reading === own) show({ turns: [...stored, ...get().turns], loaded: true });
  }

  /** Only what is new is offered to the archive and the timeline: what the doctor has deleted there stays deleted. */
  function keep(own: Run, turn: AgentTurn) {
    const whole = phaseOf(turn) === 'whole';
    if (turn.a === own.kept.a && whole === own.kept.whole) return;
    own.kept = { a: turn.a, whole };
    saveAnswerCopies(agent, turn);
  }

  /** Stores the answer so far as an interrupted one, in case the app doesn't come back. The stream goes on. */
  function freeze() {
    if (!run) return;
    const frozen = freezeTurns(get().turns);
    store(frozen);
    const interrupted = frozen.find(({ id }) => id === run?.id);
    if (interrupted) keep(run, interrupted);
  }

  /** Ends the stream so that nothing more of it counts, its own "stopped" least of all. */
  function abandon() {
    const abandoned = run;
    run = null;
    abandoned?.abort();
  }

  async function answer(
    begun: AgentTurn,
    { qSend, patient, recorded, withDesk, pid }: AskContext,
    { profile }: ContextInputs,
  ) {
    const { id, a, safety } = begun;
    const resuming = a !== '';
    const history = historyBefore(begun, get().turns);
    // An old question that is asked again tells old values: the record's numbers are newer.
    const named = begun.again ? {} : namedFigures([begun.q, ...history.map(({ q }) => q)].join('\n'), safety?.weight);
    const start = { ...begun, otherDose: contradictsDoseBasis(named, safety) || undefined };
    const desk = deskStore({ agent, pid });
    // The scores are this patient's, also when the doctor has gone on to the next one by then.
    const closeDesk = withDesk ? desk.open() : undefined;
    const receiveScores = desk.actions.expectScores();
    const request = {
      q: qSend,
      profile,
      history,
      patient: patient && { ...patient, params: omitNamedValues(patient.params, named) },
      safety: recorded && omitNamedValues(recorded, named),
      continueFrom: a || undefined,
    };

    const { promise, abort } = askStream(agent, request, event => {
      if (run !== own) return;
      show({ turns: withTurn(applyStreamEvent(latest(), event, resuming)) });
      if (event.type !== 'meta') return;
      profileStore(agent).learn(event.subs);
      // An old question's numbers may be in them.
      if (!resuming && withDesk && !start.again && inRecords(pid)) receiveScores(event.tools);
    });
    const own: Run = { id, kept: { a, whole: false }, abort };
    const latest = () => turnOf(id) ?? start;
    run = own;
    show({ turns: turnOf(id) ? withTurn(start) : [...get().turns, start], running: true });

    const settled = await promise.then(
      () => ended(latest()),
      async failure => {
        const turn = latest();
        const fromPhone =
          isUnreachable(failure) && !turn.a && (await composeOnPhone(agent, turn, get().turns).catch(() => null));
        return fromPhone ? withOfflineAnswer(turn, fromPhone) : interruptedTurn(turn, failure);
      },
    );
    closeDesk?.();
    if (run !== own) return;
    run = null;
    show({ turns: withTurn(settled), running: false });
    store();
    keep(own, settled);
  }

  /** False when somebody else would go along by now, whose doses would stand under the first one's name. */
  function askAgain(id: number, inputs: ContextInputs | null, resuming: boolean): boolean {
    const turn = turnOf(id);
    if (!turn || run || (resuming && !turn.a)) return true;
    if (!inputs) return false;
    const context = buildAskContext(agent, turn.q, inputs);
    const anew = newTurn(id, turn.q, context);
    // The desk of nobody on the ward may have been filled in anew without being cleared.
    const another = resuming && isOtherPerson(describeTurnSubject(anew), describeTurnSubject(turn));
    if (another || subjectKeyOf(turn) !== subjectKeyOf(anew)) return false;
    void answer(resuming ? resumedTurn(turn) : anew, context, inputs);
    return true;
  }

  return {
    get,
    subscribe,

    /** Loads the turns for a screen; gives the way to close it. */
    open(): () => void {
      if (screens++ === 0) void load();
      const unsubscribe = foreground.subscribe(presence => presence !== 'active' && freeze());
      return () => {
        unsubscribe();
        if (--screens > 0) return;
        freeze();
        abandon();
        reading = null;
        set(CLOSED);
      };
    },

    /** False when there is nothing to ask, or an answer is under way. */
    send(text: string, inputs: ContextInputs): boolean {
      const q = text.trim();
      if (!q || run) return false;
      // A clock that was set back must not put the turn before older ones.
      const id = Math.max(Date.now(), (get().turns.at(-1)?.id ?? 0) + 1);
      const context = buildAskContext(agent, q, inputs);
      void answer(newTurn(id, q, context), context, inputs);
      return true;
    },

    retry: (id: number, inputs: ContextInputs | null) => askAgain(id, inputs, false),

    resume: (id: number, inputs: ContextInputs | null) => askAgain(id, inputs, true),

    stop: () => run?.abort(),

    /** Notes how an answer stands in the knowledge base, unless another has taken its place meanwhile. */
    mark({ id, a }: AgentTurn, marks: KnowledgeMarks) {
      const turn = turnOf(id);
      if (!turn?.a.startsWith(a)) return;
      show({ turns: withTurn({ ...turn, ...marks }) });
      if (!run) store();
    },

    clear() {
      abandon();
      endEpisode(agent, get().turns);
      show({ turns: [], running: false });
      store();
    },
  };
}

export type Conversation = ReturnType<typeof createConversation>;

/** One for all screens of the agent: with a list of its own, each would store away the other's turns. */
export const conversationWith = createOncePer(createConversation, agent => agent.id);
