import { useState } from 'react';
import type { Ticks } from '#/agents/ask/context/situation';
import { useAttach } from '#/agents/profile/useAttach';
import type { AgentDef } from '#/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';

export type Asking = ReturnType<typeof useAsking>;

/** The ward patient if ticked, somebody who isn't on the ward, or a case of its own that takes nothing along. */
export type About = 'ticked' | 'nobody' | 'alone';

/** `ticked` outlasts questions about others. */
type Choice = { ticked: boolean; about: About; apart?: number; insisted?: boolean };

/** The question being typed and what is ticked to go with it; the screen holds them, so they outlast a change of tab. */
export function useAsking(agent: AgentDef) {
  const [draft] = useState(() => liveValue(''));
  const [attach, setAttach] = useAttach(agent);
  const [{ ticked, about, apart, insisted }, setChoice] = useState<Choice>({ ticked: true, about: 'ticked' });
  const ticks: Ticks = { attach, withPatient: ticked && about === 'ticked', apart };
  return {
    draft,
    ticks,
    ticked,
    /** The doctor has taken the patient along again, whomever the next question seems to name. */
    insisted,
    setAttach,
    setWithPatient: (on: boolean) => setChoice({ ticked: on, about: 'ticked' }),
    askAbout: (next: About, now = Date.now()) =>
      setChoice(choice => ({ ticked: choice.ticked, about: next, apart: next === 'alone' ? now : undefined })),
    takeAlong: () => setChoice(choice => ({ ticked: choice.ticked, about: 'ticked', insisted: true })),
    onSent: () => setChoice(({ insisted: _done, ...choice }) => choice),
  };
}
