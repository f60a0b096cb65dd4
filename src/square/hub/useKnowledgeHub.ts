import { useEffect, useState, useSyncExternalStore } from 'react';
import { fetchHubPicks, type HubPick } from './hubRequests';
import { type HubState, hubStore } from './hubStore';
import type { KbStats } from './knowledgeStats';

const { state, activate, loadAgentStats } = hubStore;

/** The recommended articles are requested later, so that the list loads first. */
const PICKS_DELAY_MS = 4000;

export function useKnowledgeHub(): HubState {
  useEffect(() => void activate(), []);
  return useSyncExternalStore(state.subscribe, state.get);
}

/** Returns null for an empty id, and until the agent's statistics have arrived. */
export function useAgentKbStats(agent: string): KbStats | null {
  useEffect(() => {
    if (agent) void loadAgentStats(agent);
  }, [agent]);
  return useSyncExternalStore(state.subscribe, () => state.get().agentStats[agent] ?? null);
}

export function useHubPicks(): readonly HubPick[] {
  const [picks, setPicks] = useState<readonly HubPick[]>([]);
  useEffect(() => {
    const timer = setTimeout(() => void fetchHubPicks().then(setPicks), PICKS_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return picks;
}
