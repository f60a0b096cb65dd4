import { useEffect, useSyncExternalStore } from 'react';
import type { AgentDef } from '#/core/agents/registry/types';
import { useAuth } from '#/core/auth/AuthProvider';
import { profileStore } from './profileStore';

/** The doctor's profile for the agent. It is loaded again when a screen opens or another doctor signs in. */
export function useAgentProfile(agent: AgentDef) {
  const { profile, account: serviceAccount, load, save, learn } = profileStore(agent);
  const current = useSyncExternalStore(profile.subscribe, profile.get);
  const { loaded, loggedIn, name } = useSyncExternalStore(serviceAccount.subscribe, serviceAccount.get);
  const { account: signedInDoctor, accountReady } = useAuth();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another doctor has another profile.
  useEffect(() => {
    if (accountReady) void load();
  }, [load, signedInDoctor, accountReady]);
  return { profile: current, save, learn, loaded, loggedIn, name };
}
