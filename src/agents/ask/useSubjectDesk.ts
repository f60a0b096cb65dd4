import { useState, useSyncExternalStore } from 'react';
import { contextSubscriber } from '#/agents/ask/context/contextLine';
import { hideValuesTypedBefore } from '#/agents/ask/context/questionContext';
import { type SubjectChoice, subjectOfQuestion } from '#/agents/ask/context/subjectOfQuestion';
import { deskEntriesSince } from '#/agents/desk/deskEntriesSince';
import { usePatientDesk } from '#/agents/desk/usePatientDesk';
import type { Subject } from '#/core/agents/profile/subject';
import { useBedsideCard } from '#/core/agents/profile/useBedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { memoizeLast } from '#/core/state/memoize';
import type { WardPatient } from '#/workbench/patients/patient';
import { conversationWith } from './conversation';
import { type AgentTurn, storedTurns } from './turns';
import type { QuestionDraft } from './useQuestionDraft';

/**
 * Returns the values typed about one person. For a new person without a patient record, hides all values from before
 * `questionBegunAt`, when the doctor began the question. The first edit also hides them in the store.
 */
function useDeskAndCard(subject: Subject, questionBegunAt = 0) {
  const desk = usePatientDesk(subject);
  const { episodeStart = 0, setValues, setOnset, setSafety } = desk;
  const isNewPerson = questionBegunAt > episodeStart;
  const offWardCardSince = Math.max(questionBegunAt, episodeStart);
  const { cardReady, card, setCard } = useBedsideCard(subject, subject.pid ? undefined : offWardCardSince);
  const ready = desk.ready && cardReady;
  if (!isNewPerson) return { desk, card, setCard, ready };

  const hideOlderValuesAndThen =
    <Values extends unknown[], Result>(edit: (...values: Values) => Result) =>
    (...values: Values) => {
      hideValuesTypedBefore(subject.agent, questionBegunAt);
      return edit(...values);
    };
  const edits = {
    setValues: hideOlderValuesAndThen(setValues),
    setOnset: hideOlderValuesAndThen(setOnset),
    setSafety: hideOlderValuesAndThen(setSafety),
  };
  const entriesOfNewPerson = deskEntriesSince(desk, questionBegunAt);
  return { desk: { ...desk, ...entriesOfNewPerson, ...edits }, card, setCard: hideOlderValuesAndThen(setCard), ready };
}

/** A start time before all others: no more values are hidden than the store already hides. */
const HIDE_NOTHING = 0;

/**
 * Decides whose values are shown while the doctor types a question. Returns null for the current patient's. For a
 * person without a patient record, returns the time before which values are hidden.
 */
function useOffWardValuesSince(
  agent: AgentDef,
  { draft, choiceFor }: QuestionDraft,
  current: WardPatient | null,
): number | null {
  const conversation = conversationWith(agent);
  // The person is decided again only if one of these arguments changes, but not after an edit of the values. Otherwise
  // a half-typed age might look like another patient's, and the field would disappear.
  const [subjectNow] = useState(() =>
    memoizeLast(
      (
        question: string,
        turns: readonly AgentTurn[],
        choice: SubjectChoice | undefined,
        begunAt: number,
        _isAboutCurrent: boolean,
        _currentId?: string,
      ) => subjectOfQuestion(agent, question, turns, choice, begunAt),
    ),
  );
  // Draws each keystroke before deciding whom the question is about, so that typing stays fast.
  const delayedDraft = { subscribe: (listener: () => void) => draft.subscribe(() => void setTimeout(listener)) };
  return useSyncExternalStore(contextSubscriber(agent, undefined, delayedDraft, conversation), () => {
    const question = draft.get();
    const { subject: choice, begunAt = 0 } = choiceFor(question);
    const { loaded, turns } = conversation.get();
    const knownTurns = loaded ? turns : storedTurns(agent);
    const isEmptyQuestionAboutCurrent = subjectOfQuestion(agent, '', knownTurns, choice).patient !== null;
    if (!question) return isEmptyQuestionAboutCurrent ? null : HIDE_NOTHING;
    const { patient, episodeStart = 0 } = subjectNow(
      question,
      knownTurns,
      choice,
      begunAt,
      isEmptyQuestionAboutCurrent,
      current?.id,
    );
    if (patient) return null;
    return choice ? HIDE_NOTHING : Math.min(episodeStart, begunAt);
  });
}

/**
 * Returns the typed values of two persons: `ofSubject` is the person whom the question being typed is about, `offWard`
 * always a person without a patient record.
 */
export function useSubjectDesk(agent: AgentDef, asking: QuestionDraft, current: WardPatient | null) {
  const offWardValuesSince = useOffWardValuesSince(agent, asking, current);
  const isAboutCurrentPatient = offWardValuesSince === null;
  const patient = isAboutCurrentPatient ? current : null;
  const since = offWardValuesSince ?? HIDE_NOTHING;
  // Both are always loaded, so that a question has its values even if it is sent right after a change of the person.
  const offWardDesk = useDeskAndCard({ agent }, since);
  const currentPatientsDesk = useDeskAndCard({ agent, pid: current?.id });
  return {
    patient,
    since,
    offWard: offWardDesk,
    ofSubject: patient ? currentPatientsDesk : offWardDesk,
    ready: offWardDesk.ready && currentPatientsDesk.ready,
  };
}
