import { loadArchive } from '#/agents/archive/archive';
import { type AskContext, buildAskContext } from '#/agents/ask/context/askContext';
import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import { endEpisode } from '#/agents/ask/context/questionContext';
import { describeTurnSubject, isOtherPerson } from '#/agents/ask/context/subjectFacts';
import { saveAnswerCopies } from '#/agents/ask/copies/answerCopies';
import { offlineAnswer } from '#/agents/ask/offline/offlineAnswer';
import { contradictsDoseBasis, namedFigures, omitNamedValues } from '#/agents/ask/question/namedValues';
import { deskStore } from '#/agents/desk/deskStore';
import { askStream } from '#/core/agents/client/askStream';
import { profileStore } from '#/core/agents/profile/profileStore';
import type { AgentDef } from '#/core/agents/registry/types';
import { createOncePer } from '#/core/state/createOncePer';
import { liveValue } from '#/core/state/liveValue';
import { foreground } from '#/platform/foreground';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { storedPatient } from '#/workbench/document/workbench';
import { diagnosisText } from '#/workbench/patients/patientTexts';
import { historyBefore } from './history';
import { valuesAfterTurn, withEarlierQuestions } from './turn/calculatorLinks';
import {
  applyStreamEvent,
  endedTurn,
  freezeTurns,
  interruptedTurn,
  isUnreachable,
  newTurn,
  resumedTurn,
  withOfflineAnswer,
} from './turnSteps';
import { type AgentTurn, type KnowledgeMarks, loadTurns, phaseOf, saveTurns, subjectKeyOf } from './turns';

type ConversationState = {
  turns: readonly AgentTurn[];
  /** True if the stored conversation has been read. */
  loaded: boolean;
  /** True while an answer is being written. There is only one such answer at a time. */
  running: boolean;
};

/** The answer that is being written. `saved` is the text that is already in the archive. */
type RunningAnswer = { id: number; saved: { a: string; isWhole: boolean }; abort: () => void };

const CLOSED: ConversationState = { turns: [], loaded: false, running: false };

/** Answers a question without the service. */
async function composeOnPhone(agent: AgentDef, turn: AgentTurn, turns: readonly AgentTurn[]) {
  // Without the calculators, the phone can still answer with its decision trees and earlier answers.
  const [archive] = await Promise.all([loadArchive(), loadRegistry().catch(() => {})]);
  const patient = storedPatient(turn.pid ?? '');
  // An answer that the phone composes without the service must use the same values as the calculators below it.
  const params = valuesAfterTurn(withEarlierQuestions(turn, turns), patient);
  return offlineAnswer(agent, { ...turn, params }, archive, patient ? diagnosisText(patient) : '');
}

/** False for a ward patient who has been deleted: nothing may be stored about this patient any more. */
const mayStoreScores = (pid: string | undefined) => !pid || storedPatient(pid) !== null;

/** Creates the conversation with an agent. The first screen that shows it loads it, and the last screen closes it. */
export function createConversation(agent: AgentDef) {
  const { get, set, subscribe } = liveValue(CLOSED);
  let openScreens = 0;
  let currentLoad: Promise<AgentTurn[]> | null = null;
  let runningAnswer: RunningAnswer | null = null;

  const show = (change: Partial<ConversationState>) => set({ ...get(), ...change });
  const turnById = (id: number) => get().turns.find(turn => turn.id === id);
  const turnsWith = (changed: AgentTurn) => get().turns.map(turn => (turn.id === changed.id ? changed : turn));

  function store(turns = get().turns) {
    if (get().loaded) void saveTurns(agent, turns);
    else void currentLoad?.then(stored => saveTurns(agent, [...stored, ...turns]));
  }

  async function load() {
    const thisLoad = loadTurns(agent);
    currentLoad = thisLoad;
    // When first loaded, the archive copies all answers without scores. So it is loaded before a new answer is stored.
    void loadArchive();
    const stored = await thisLoad;
    if (currentLoad === thisLoad) show({ turns: [...stored, ...get().turns], loaded: true });
  }

  /** Saves the answer in the archive and on the patient's timeline, if it has changed since it was last saved. */
  function saveIfChanged(savedAnswer: RunningAnswer, turn: AgentTurn) {
    const isWhole = phaseOf(turn) === 'whole';
    // An unchanged answer isn't saved again, because the doctor may have deleted it in the archive.
    if (turn.a === savedAnswer.saved.a && isWhole === savedAnswer.saved.isWhole) return;
    savedAnswer.saved = { a: turn.a, isWhole };
    saveAnswerCopies(agent, turn);
  }

  /** Stores the unfinished answer in case the app is closed now. If the app stays open, the answer goes on. */
  function storeInterrupted() {
    if (!runningAnswer) return;
    const frozen = freezeTurns(get().turns);
    store(frozen);
    const interrupted = frozen.find(({ id }) => id === runningAnswer?.id);
    if (interrupted) saveIfChanged(runningAnswer, interrupted);
  }

  /** Stops the answer. Empties `runningAnswer` first, so that words that still arrive don't change the conversation. */
  function abandonAnswer() {
    const abandoned = runningAnswer;
    runningAnswer = null;
    abandoned?.abort();
  }

  /** Asks the service for an answer, or for the rest of an answer that broke off. */
  async function answer(
    turnToAnswer: AgentTurn,
    { qSend, patient, recorded, withDesk, pid }: AskContext,
    { profile }: ContextInputs,
  ) {
    const { id, q, a, again, safety } = turnToAnswer;
    const isResuming = a !== '';
    const history = historyBefore(turnToAnswer, get().turns);
    // If an old question is asked again, its numbers are ignored, because the record's numbers are newer.
    const named = again ? {} : namedFigures([q, ...history.map(earlier => earlier.q)].join('\n'), safety?.weight);
    const start = { ...turnToAnswer, otherDose: contradictsDoseBasis(named, safety) || undefined };
    const desk = deskStore({ agent, pid });
    // Keeps this patient's typed values loaded until the answer ends, because the answer's scores are stored with them.
    // The doctor may select another patient in the meantime.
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
      if (runningAnswer !== thisAnswer) return;
      show({ turns: turnsWith(applyStreamEvent(latestTurn(), event, isResuming)) });
      if (event.type !== 'meta') return;
      profileStore(agent).learn(event.subs);
      // Doesn't store the scores if an old question is asked again, because they may come from its old numbers.
      const areCurrentScores = !isResuming && !again;
      if (areCurrentScores && withDesk && mayStoreScores(pid)) receiveScores(event.tools);
    });
    const thisAnswer: RunningAnswer = { id, saved: { a, isWhole: false }, abort };
    const latestTurn = () => turnById(id) ?? start;
    runningAnswer = thisAnswer;
    show({ turns: turnById(id) ? turnsWith(start) : [...get().turns, start], running: true });

    const settledTurn = await promise.then(
      () => endedTurn(latestTurn()),
      async failure => {
        const turn = latestTurn();
        const offline =
          isUnreachable(failure) && !turn.a && (await composeOnPhone(agent, turn, get().turns).catch(() => null));
        return offline ? withOfflineAnswer(turn, offline) : interruptedTurn(turn, failure);
      },
    );
    closeDesk?.();
    if (runningAnswer !== thisAnswer) return;
    runningAnswer = null;
    show({ turns: turnsWith(settledTurn), running: false });
    store();
    saveIfChanged(thisAnswer, settledTurn);
  }

  /** Repeats a question or continues its answer. Returns false if the doctor has gone on to another patient since. */
  function askAgain(id: number, inputs: ContextInputs | null, isResuming: boolean): boolean {
    const turn = turnById(id);
    const hasNothingToDo = !turn || runningAnswer || (isResuming && !turn.a);
    if (hasNothingToDo) return true;
    // Without `inputs`, only another person's values could be sent, and the doses would be for the wrong person.
    if (!inputs) return false;
    const context = buildAskContext(agent, turn.q, inputs);
    const repeatedTurn = newTurn(id, turn.q, context);
    if (subjectKeyOf(turn) !== subjectKeyOf(repeatedTurn)) return false;
    // Doesn't continue the answer if the doctor has replaced the patient's values by another person's.
    if (isResuming && isOtherPerson(describeTurnSubject(repeatedTurn), describeTurnSubject(turn))) return false;
    void answer(isResuming ? resumedTurn(turn) : repeatedTurn, context, inputs);
    return true;
  }

  return {
    get,
    subscribe,

    /** Loads the questions and answers for a screen. Returns a function that closes the conversation there. */
    open(): () => void {
      if (openScreens++ === 0) void load();
      const unsubscribe = foreground.subscribe(presence => presence !== 'active' && storeInterrupted());
      return () => {
        unsubscribe();
        if (--openScreens > 0) return;
        storeInterrupted();
        abandonAnswer();
        currentLoad = null;
        set(CLOSED);
      };
    },

    /** Sends a question. Returns false if the text is empty or another answer is still being written. */
    send(text: string, inputs: ContextInputs): boolean {
      const q = text.trim();
      if (!q || runningAnswer) return false;
      // If the phone's clock was set back, the new question must still get a higher id than the older ones.
      const id = Math.max(Date.now(), (get().turns.at(-1)?.id ?? 0) + 1);
      const context = buildAskContext(agent, q, inputs);
      void answer(newTurn(id, q, context), context, inputs);
      return true;
    },

    retry: (id: number, inputs: ContextInputs | null) => askAgain(id, inputs, false),

    resume: (id: number, inputs: ContextInputs | null) => askAgain(id, inputs, true),

    stop: () => runningAnswer?.abort(),

    /** Notes that an answer is in the knowledge base, unless a new answer has replaced it in the meantime. */
    mark({ id, a }: AgentTurn, marks: KnowledgeMarks) {
      const turn = turnById(id);
      if (!turn?.a.startsWith(a)) return;
      show({ turns: turnsWith({ ...turn, ...marks }) });
      if (!runningAnswer) store();
    },

    clear() {
      abandonAnswer();
      endEpisode(agent, get().turns);
      show({ turns: [], running: false });
      store();
    },
  };
}

export type Conversation = ReturnType<typeof createConversation>;

/** Returns the conversation with an agent. There is only one, because two would overwrite each other's stored texts. */
export const conversationWith = createOncePer(createConversation, agent => agent.id);
