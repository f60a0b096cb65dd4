import { useEffect, useState } from 'react';
import { profileStore } from '#/core/agents/profile/profileStore';
import { ALL_AGENTS } from '#/core/agents/registry/registry';
import type { Profiles } from './directions';

/** An agent that still has its defaults is one for which the doctor has no profile. */
const ownProfiles = (): Profiles =>
  Object.fromEntries(
    ALL_AGENTS.flatMap(agent => {
      const profile = profileStore(agent).profile.get();
      return profile === agent.defaults ? [] : [[agent.id, profile]];
    }),
  );

/** The doctor's profiles of all agents: the phone's, then those of their account, and every later change. */
export function useMyProfiles(): Profiles {
  const [profiles, setProfiles] = useState(ownProfiles);

  useEffect(() => {
    // Every reading that ends is told, and new profiles have the whole hub ranked again.
    const follow = () =>
      setProfiles(shown => {
        const own = ownProfiles();
        return ALL_AGENTS.every(({ id }) => own[id] === shown[id]) ? shown : own;
      });
    const stores = ALL_AGENTS.map(profileStore);
    const stops = stores.map(({ profile }) => profile.subscribe(follow));
    for (const { load } of stores) void load();
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  return profiles;
}
