import { useState } from 'react';
import { useAttach } from '#/agents/profile/useAttach';
import type { AgentDef } from '#/agents/registry/types';
import { liveValue } from '#/core/state/liveValue';
import type { Ticks } from './situation';

export type Asking = ReturnType<typeof useAsking>;

/** The question being typed and what is ticked to go with it; the screen holds them, so they outlast a change of tab. */
export function useAsking(agent: AgentDef) {
  const [draft] = useState(() => liveValue(''));
  const [attach, setAttach] = useAttach(agent);
  const [choice, setChoice] = useState<Omit<Ticks, 'attach'>>({ withPatient: true });
  return {
    draft,
    ticks: { ...choice, attach },
    setAttach,
    setWithPatient: (withPatient: boolean) => setChoice({ withPatient }),
    /** Begins a question that stands alone, or goes back to desk and card; the ward patient stays unticked. */
    setApart: (on: boolean) =>
      setChoice(on ? { withPatient: false, apart: Date.now() } : ({ withPatient }) => ({ withPatient })),
  };
}
