import { useState } from 'react';
import type { AgentDef } from '#/core/agents/registry/types';
import { useLoad } from '#/core/state/useLoad';
import { loadAttach, saveAttach } from './agentSettings';

/** Returns whether a patient's values from the bedside tab are sent with questions, and a function to change this. */
export function useAttachCard(agent: AgentDef) {
  const { data: stored = true } = useLoad(agent.id, () => loadAttach(agent));
  const [choice, setChoice] = useState<{ agent: AgentDef; on: boolean }>();

  function choose(on: boolean) {
    setChoice({ agent, on });
    void saveAttach(agent, on);
  }

  return [choice?.agent === agent ? choice.on : stored, choose] as const;
}
