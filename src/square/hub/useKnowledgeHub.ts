import { useEffect, useState, useSyncExternalStore } from 'react';
import { fetchHubPicks, type HubPick } from './hubRequests';
import { type HubState, hubStore } from './hubStore';
import type { KbStats } from './knowledgeStats';

const { state, activate, loadAgentStats } = hubStore;

/** The list goes first. */
const PICKS_DELAY = 4000;

export function useKnowledgeHub(): HubState {
  useEffect(() => void activate(), []);
  return useSyncExternalStore(state.subscribe, state.get);
}

/** Null for the empty id, and until there are any. */
export function useAgentKbStats(agent: string): KbStats | null {
  useEffect(() => {
    if (agent) void loadAgentStats(agent);
  }, [agent]);
  return useSyncExternalStore(state.subscribe, () => state.get().agentStats[agent] ?? null);
}

export function useHubPicks(): readonly HubPick[] {
  const [picks, setPicks] = useState<readonly HubPick[]>([]);
  useEffect(() => {
    const timer = setTimeout(() => void fetchHubPicks().then(setPicks), PICKS_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return picks;
}
