import { useState } from 'react';
import type { Take } from '#/agents/ask/context/whoseValues';
import { useAttach } from '#/agents/profile/useAttach';
import type { AgentDef } from '#/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';

export type Asking = ReturnType<typeof useAsking>;

/** What the doctor has tapped; it holds for the question as long as that begins the same. */
export type Choice = { take?: Take; untold?: boolean };

const BEGINNING = 6;

/** The question being typed and what is chosen to go with it; the screen holds them, so they outlast a change of tab. */
export function useAsking(agent: AgentDef) {
  const [draft] = useState(() => liveValue(''));
  const [attach, setAttach] = useAttach(agent);
  const [{ start, ...choice }, setChoice] = useState<Choice & { start: string }>({ start: '' });
  const chosen = (question: string): Choice => (question.startsWith(start) ? choice : {});
  return {
    draft,
    attach,
    setAttach,
    chosen,
    choose(change: Choice) {
      const question = draft.get();
      setChoice({ ...chosen(question), ...change, start: question.slice(0, BEGINNING) });
    },
    onSent: () => setChoice({ start: '' }),
  };
}
