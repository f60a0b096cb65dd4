import { useState } from 'react';
import { timeAfterAllEntries } from '#/agents/ask/context/contextInputs';
import type { SubjectChoice } from '#/agents/ask/context/subjectOfQuestion';
import { identifiesPerson, namesPatient } from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { useSendBedsideCard } from '#/core/agents/profile/useSendBedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';
import { workbench } from '#/workbench/document/workbench';

export type QuestionDraft = ReturnType<typeof useQuestionDraft>;

/** The person whom the doctor has chosen with a tap above the question box. */
export type ContextChoice = { subject?: SubjectChoice };

/** The person chosen with a tap. If the question's beginning or the current patient changes, the choice may end. */
type ChoiceAtTap = ContextChoice & { questionStart: string; patientAtTap?: string };

const NO_CHOICE: ChoiceAtTap = { questionStart: '' };
const START_LENGTH = 6;

/** True if the question may be about another person than the one whom the doctor chose before typing. */
function mayMentionOtherPerson(question: string, chosen: SubjectChoice): boolean {
  if (chosen === 'newPerson') return false;
  const { patients, activeId } = workbench.document.get();
  const { who: mentioned } = readQuestion(question, patients);
  if (chosen === 'offWard') return namesPatient(mentioned, activeId);
  return Boolean(mentioned.isNewPatient || identifiesPerson(mentioned) || mentioned.age?.length);
}

/** Returns the person whom the doctor has chosen with a tap, or {} if the choice doesn't hold for this question. */
export function choiceForQuestion(
  question: string,
  { questionStart, patientAtTap, subject }: ChoiceAtTap,
): ContextChoice {
  const isOtherQuestion = !question.startsWith(questionStart);
  if (!subject || isOtherQuestion) return {};
  const wasChosenBeforeTyping = questionStart === '';
  const hasCurrentPatientChanged = patientAtTap && patientAtTap !== workbench.document.get().activeId;
  if (subject === 'currentPatient' && hasCurrentPatientChanged) {
    // The question was typed before the current patient changed. So the new patient's values must not be sent.
    return wasChosenBeforeTyping ? {} : { subject: 'newPerson' };
  }
  return wasChosenBeforeTyping && mayMentionOtherPerson(question, subject) ? {} : { subject };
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
      if (startsNewQuestion(get(), text)) begunAt = text ? timeAfterAllEntries(agent) : undefined;
      set(text);
    },
  };
}

/** Holds the question being typed and the doctor's choices for it. Both are kept if the doctor opens another tab. */
export function useQuestionDraft(agent: AgentDef) {
  const [draft] = useState(() => newDraft(agent));
  const [attach, setAttach] = useSendBedsideCard(agent);
  const [choiceAtTap, setChoiceAtTap] = useState<ChoiceAtTap>(NO_CHOICE);
  return {
    draft,
    attach,
    setAttach,
    choiceFor: (question: string) => ({
      ...choiceForQuestion(question, choiceAtTap),
      begunAt: question === draft.get() ? draft.begunAt() : undefined,
    }),
    choose(choice: ContextChoice, question = draft.get()) {
      const patientAtTap = workbench.document.get().activeId;
      const questionStart = question.slice(0, START_LENGTH);
      setChoiceAtTap({ ...choice, questionStart, patientAtTap });
    },
    onSent: () => setChoiceAtTap(NO_CHOICE),
  };
}
