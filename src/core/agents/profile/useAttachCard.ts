import { useEffect, useState } from 'react';
import type { AgentDef } from '#/core/agents/registry/types';
import { loadAttach, saveAttach } from './agentSettings';

/** Returns whether questions are sent with the agent's bedside card, and a function that switches this on or off. */
export function useAttachCard(agent: AgentDef) {
  const [attach, setAttach] = useState<boolean>();
  useEffect(() => void loadAttach(agent).then(stored => setAttach(chosen => chosen ?? stored)), [agent]);

  function change(on: boolean) {
    setAttach(on);
    void saveAttach(agent, on);
  }

  return [attach ?? true, change] as const;
}
