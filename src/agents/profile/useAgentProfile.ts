import { useEffect, useSyncExternalStore } from 'react';
import type { AgentDef } from '#/agents/registry/types';
import { profileStore } from './profileStore';

/** The doctor's profile for the agent, read anew whenever a screen opens with it. */
export function useAgentProfile(agent: AgentDef) {
  const { profile, account, load, save, learn } = profileStore(agent);
  const current = useSyncExternalStore(profile.subscribe, profile.get);
  const { loaded, loggedIn, name } = useSyncExternalStore(account.subscribe, account.get);
  useEffect(() => void load(), [load]);
  return { profile: current, save, learn, loaded, loggedIn, name };
}
