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

const BEFORE_ALL_VALUES = 0;

/** Returns the values typed about one person. Values from before `hideBefore` are an earlier person's. */
function useTypedValues(subject: Subject, hideBefore = BEFORE_ALL_VALUES) {
  const desk = usePatientDesk(subject);
  const { episodeStart: hiddenOnAllScreensBefore = BEFORE_ALL_VALUES, setValues, setOnset, setSafety } = desk;
  const shownSince = Math.max(hideBefore, hiddenOnAllScreensBefore);
  const { cardReady, card, setCard } = useBedsideCard(subject, subject.pid ? undefined : shownSince);
  const ready = desk.ready && cardReady;
  const areHiddenOnAllScreens = hideBefore <= hiddenOnAllScreensBefore;
  if (areHiddenOnAllScreens) return { desk, card, setCard, ready };

  // The doctor is typing a question about a new person. As soon as a value is typed for this person, all screens hide
  // the values of the person before.
  const hideOnAllScreensAndThen =
    <Values extends unknown[], Result>(edit: (...values: Values) => Result) =>
    (...values: Values) => {
      hideValuesTypedBefore(subject.agent, hideBefore);
      return edit(...values);
    };
  const edits = {
    setValues: hideOnAllScreensAndThen(setValues),
    setOnset: hideOnAllScreensAndThen(setOnset),
    setSafety: hideOnAllScreensAndThen(setSafety),
  };
  const shownEntries = deskEntriesSince(desk, hideBefore);
  return { desk: { ...desk, ...shownEntries, ...edits }, card, setCard: hideOnAllScreensAndThen(setCard), ready };
}

const ABOUT_CURRENT_PATIENT = null;

/** Returns null for a question about the current patient, else a time: values typed earlier are another person's. */
function useSubjectWhileTyping(
  agent: AgentDef,
  { draft, choiceFor }: QuestionDraft,
  current: WardPatient | null,
): number | typeof ABOUT_CURRENT_PATIENT {
  const conversation = conversationWith(agent);
  // Decides again whom the question is about only if one of these arguments changes, not when a value is typed into a
  // field. A half-typed age might look like another patient's, and the age field would disappear.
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
    if (!question) return isEmptyQuestionAboutCurrent ? ABOUT_CURRENT_PATIENT : BEFORE_ALL_VALUES;
    const { patient, episodeStart = 0 } = subjectNow(
      question,
      knownTurns,
      choice,
      begunAt,
      isEmptyQuestionAboutCurrent,
      current?.id,
    );
    if (patient) return ABOUT_CURRENT_PATIENT;
    return choice ? BEFORE_ALL_VALUES : Math.min(episodeStart, begunAt);
  });
}

/**
 * Returns the values that the doctor has typed into an agent's fields:
 * - `ofSubject`: the values of the person whom the question is about.
 * - `offWard`: the values that belong to no patient record. If the question is about a person without a record,
 *   `ofSubject` contains the same values.
 */
export function useSubjectDesk(agent: AgentDef, asking: QuestionDraft, current: WardPatient | null) {
  const subjectWhileTyping = useSubjectWhileTyping(agent, asking, current);
  const isAboutCurrentPatient = subjectWhileTyping === ABOUT_CURRENT_PATIENT;
  const patient = isAboutCurrentPatient ? current : null;
  const hideBefore = isAboutCurrentPatient ? BEFORE_ALL_VALUES : subjectWhileTyping;
  // Both are always loaded, so that a question has its values even if it is sent right after a change of the person.
  const valuesWithoutRecord = useTypedValues({ agent }, hideBefore);
  const currentPatientsValues = useTypedValues({ agent, pid: current?.id });
  return {
    patient,
    since: hideBefore,
    offWard: valuesWithoutRecord,
    ofSubject: patient ? currentPatientsValues : valuesWithoutRecord,
    ready: valuesWithoutRecord.ready && currentPatientsValues.ready,
  };
}
