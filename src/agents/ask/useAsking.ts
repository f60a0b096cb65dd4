import { useState } from 'react';
import { nextBeginning } from '#/agents/ask/context/situation';
import type { Take } from '#/agents/ask/context/whoseValues';
import { calls, introduces } from '#/agents/ask/question/description';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { useAttach } from '#/core/agents/profile/useAttach';
import type { AgentDef } from '#/core/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';
import { workbench } from '#/workbench/document/workbench';

export type Asking = ReturnType<typeof useAsking>;

/** What the doctor has tapped; it holds for the question as long as that begins the same. */
export type Choice = { take?: Take };

/** `pid` is the ward's current patient when it was made. */
type Tapped = Choice & { start: string; pid?: string };

const BEGINNING = 6;

/**
 * What is tapped over an empty box brings somebody back, though not to a question that describes its own patient, and
 * leaves the ward out, though not of a question that calls one of its patients.
 */
export function heldBy(question: string, { start, pid, ...choice }: Tapped): Choice {
  if (!question.startsWith(start)) return {};
  const { take } = choice;
  const { patients, activeId } = workbench.document.get();
  // Said of the patient before, whose values aren't at hand any more: the next one's don't take their place.
  if (pid && pid !== activeId && (!take || take === 'patient')) return take && start ? { take: 'new' } : {};
  if (start || !question || !take || take === 'new') return choice;
  const { who } = readQuestion(question, patients);
  const isOver = take === 'nobodys' ? calls(who, activeId) : who.begins || introduces(who) || who.age?.length;
  return isOver ? { ...choice, take: undefined } : choice;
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
      if (isGone(get(), text)) begunAt = text ? nextBeginning(agent) : undefined;
      set(text);
    },
  };
}

/** The question being typed and what is chosen to go with it; the screen holds them, so they outlast a change of tab. */
export function useAsking(agent: AgentDef) {
  const [draft] = useState(() => newDraft(agent));
  const [attach, setAttach] = useAttach(agent);
  const [choice, setChoice] = useState<Tapped>({ start: '' });
  const held = (question: string) => heldBy(question, choice);
  return {
    draft,
    attach,
    setAttach,
    chosen: (question: string) => ({
      ...held(question),
      begunAt: question === draft.get() ? draft.begunAt() : undefined,
    }),
    choose(change: Choice, question = draft.get()) {
      const pid = workbench.document.get().activeId;
      setChoice({ ...held(question), ...change, start: question.slice(0, BEGINNING), pid });
    },
    onSent: () => setChoice({ start: '' }),
  };
}
