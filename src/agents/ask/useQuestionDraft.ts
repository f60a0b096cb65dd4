import { useState } from 'react';
import { startTimeForNewPerson } from '#/agents/ask/context/contextInputs';
import type { SubjectChoice } from '#/agents/ask/context/subjectOfQuestion';
import { identifiesPerson, namesPatient } from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { useAttachCard } from '#/core/agents/profile/useAttachCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';
import { workbench } from '#/workbench/document/workbench';

export type QuestionDraft = ReturnType<typeof useQuestionDraft>;

/** The person whom the doctor has chosen with a tap above the question box. */
export type ContextChoice = { subject?: SubjectChoice };

/** The chosen person, with the beginning of the question and the id of the current patient at the time of the tap. */
type MadeChoice = ContextChoice & { questionStart: string; patientAtTap?: string };

const START_LENGTH = 6;

/**
 * Returns which person the doctor has chosen above the question box, or {} if the question now begins with other words.
 * A person who was chosen before typing is kept, unless the question then names another person.
 */
export function choiceForQuestion(
  question: string,
  { questionStart, patientAtTap, ...choice }: MadeChoice,
): ContextChoice {
  if (!question.startsWith(questionStart)) return {};
  const { subject } = choice;
  const wasChosenBeforeTyping = questionStart === '';
  const { patients, activeId } = workbench.document.get();
  const hasCurrentPatientChanged = patientAtTap && patientAtTap !== activeId;
  const wasForFormerPatient = hasCurrentPatientChanged && (!subject || subject === 'currentPatient');
  // Another patient has become the current one. This patient's values must not replace those of the chosen patient.
  if (wasForFormerPatient) return subject && !wasChosenBeforeTyping ? { subject: 'newPerson' } : {};
  const mayQuestionContradictChoice = wasChosenBeforeTyping && question && subject && subject !== 'newPerson';
  if (!mayQuestionContradictChoice) return choice;

  const { who: mentioned } = readQuestion(question, patients);
  const mentionsCurrentPatient = namesPatient(mentioned, activeId);
  const mentionsAnyPerson = mentioned.isNewPatient || identifiesPerson(mentioned) || mentioned.age?.length;
  const isChoiceContradicted = subject === 'offWard' ? mentionsCurrentPatient : mentionsAnyPerson;
  return isChoiceContradicted ? { ...choice, subject: undefined } : choice;
}

/** True if the text is a new question: the box was emptied, or another question was typed over the old one. */
const startsNewQuestion = (before: string, text: string) =>
  text.length < 2 || (text[0] !== before[0] && text.at(-1) !== before.at(-1));

/** Holds the text of a question that is being typed, and the time at which the doctor began it. */
export function newDraft(agent: AgentDef) {
  const { get, set, subscribe } = liveValue('');
  let begunAt: number | undefined;
  return {
    get,
    subscribe,
    begunAt: () => begunAt,
    set(text: string) {
      if (startsNewQuestion(get(), text)) begunAt = text ? startTimeForNewPerson(agent) : undefined;
      set(text);
    },
  };
}

/** Holds the question being typed and the doctor's choices for it. Both are kept if the doctor opens another tab. */
export function useQuestionDraft(agent: AgentDef) {
  const [draft] = useState(() => newDraft(agent));
  const [attach, setAttach] = useAttachCard(agent);
  const [madeChoice, setMadeChoice] = useState<MadeChoice>({ questionStart: '' });
  const validChoice = (question: string) => choiceForQuestion(question, madeChoice);
  return {
    draft,
    attach,
    setAttach,
    choiceFor: (question: string) => ({
      ...validChoice(question),
      begunAt: question === draft.get() ? draft.begunAt() : undefined,
    }),
    choose(change: ContextChoice, question = draft.get()) {
      const patientAtTap = workbench.document.get().activeId;
      const questionStart = question.slice(0, START_LENGTH);
      setMadeChoice({ ...validChoice(question), ...change, questionStart, patientAtTap });
    },
    onSent: () => setMadeChoice({ questionStart: '' }),
  };
}
