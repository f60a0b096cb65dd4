import { useState } from 'react';
import type { AgentDef } from '#/core/agents/registry/types';
import { useLoad } from '#/core/state/useLoad';
import { loadAttach, saveAttach } from './agentSettings';

/** Returns whether a patient's values from the bedside tab are sent with questions, and a function to change this. */
export function useSendBedsideCard(agent: AgentDef) {
  const { data: storedChoice = true } = useLoad(agent.id, () => loadAttach(agent));
  const [newChoice, setNewChoice] = useState<{ agent: AgentDef; isSent: boolean }>();
  const isSentWithQuestions = newChoice?.agent === agent ? newChoice.isSent : storedChoice;

  function setSentWithQuestions(isSent: boolean) {
    setNewChoice({ agent, isSent });
    void saveAttach(agent, isSent);
  }

  return [isSentWithQuestions, setSentWithQuestions] as const;
}
