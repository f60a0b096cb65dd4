import { useState } from 'react';
import { newEpisodeStart } from '#/agents/ask/context/contextInputs';
import type { SubjectChoice } from '#/agents/ask/context/subjectOfQuestion';
import { identifiesPerson, namesPatient } from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { useAttach } from '#/core/agents/profile/useAttach';
import type { AgentDef } from '#/core/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';
import { workbench } from '#/workbench/document/workbench';

export type QuestionDraft = ReturnType<typeof useQuestionDraft>;

/** What the doctor has tapped; it holds for the question as long as that begins the same. */
export type ContextChoice = { subject?: SubjectChoice };

/** `pid` is the ward's current patient when it was made. */
type Tapped = ContextChoice & { start: string; pid?: string };

const BEGINNING = 6;

/**
 * What is tapped over an empty box brings somebody back, though not to a question that describes its own patient, and
 * leaves the ward out, though not of a question that calls one of its patients.
 */
export function choiceForQuestion(question: string, { start, pid, ...choice }: Tapped): ContextChoice {
  if (!question.startsWith(start)) return {};
  const { subject } = choice;
  const { patients, activeId } = workbench.document.get();
  // Said of the patient before, whose values aren't at hand any more: the next one's don't take their place.
  if (pid && pid !== activeId && (!subject || subject === 'currentPatient'))
    return subject && start ? { subject: 'newPerson' } : {};
  if (start || !question || !subject || subject === 'newPerson') return choice;
  const { who } = readQuestion(question, patients);
  const isOver =
    subject === 'offWard' ? namesPatient(who, activeId) : who.isNewPatient || identifiesPerson(who) || who.age?.length;
  return isOver ? { ...choice, subject: undefined } : choice;
}

/** A question's text, and since when it is being typed. */
export function newDraft(agent: AgentDef) {
  const { get, set, subscribe } = liveValue('');
  let begunAt: number | undefined;
  /** Also where the next question was typed or pasted over it. */
  const isGone = (before: string, text: string) =>
    text.length < 2 || (text[0] !== before[0] && text.at(-1) !== before.at(-1));
  return {
    get,
    subscribe,
    begunAt: () => begunAt,
    set(text: string) {
      if (isGone(get(), text)) begunAt = text ? newEpisodeStart(agent) : undefined;
      set(text);
    },
  };
}

/** The question being typed and what is chosen to go with it; the screen holds them, so they outlast a change of tab. */
export function useQuestionDraft(agent: AgentDef) {
  const [draft] = useState(() => newDraft(agent));
  const [attach, setAttach] = useAttach(agent);
  const [choice, setChoice] = useState<Tapped>({ start: '' });
  const held = (question: string) => choiceForQuestion(question, choice);
  return {
    draft,
    attach,
    setAttach,
    chosen: (question: string) => ({
      ...held(question),
      begunAt: question === draft.get() ? draft.begunAt() : undefined,
    }),
    choose(change: ContextChoice, question = draft.get()) {
      const pid = workbench.document.get().activeId;
      setChoice({ ...held(question), ...change, start: question.slice(0, BEGINNING), pid });
    },
    onSent: () => setChoice({ start: '' }),
  };
}
