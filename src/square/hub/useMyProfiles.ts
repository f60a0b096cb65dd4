import { useEffect, useState } from 'react';
import { profileStore } from '#/core/agents/profile/profileStore';
import { ALL_AGENTS } from '#/core/agents/registry/registry';
import type { Profiles } from './directions';

/** Returns the doctor's preferences by agent id. Leaves out the agents where the doctor has changed nothing. */
const changedProfiles = (): Profiles =>
  Object.fromEntries(
    ALL_AGENTS.flatMap(agent => {
      const profile = profileStore(agent).profile.get();
      return profile === agent.defaults ? [] : [[agent.id, profile]];
    }),
  );

/** Returns the doctor's preferences by agent id: first those on the phone, then those of the account. */
export function useMyProfiles(): Profiles {
  const [profiles, setProfiles] = useState(changedProfiles);

  useEffect(() => {
    // Keeps the old object if no preference has changed. A new object would make the app sort all articles again.
    const updateProfiles = () =>
      setProfiles(shown => {
        const latest = changedProfiles();
        return ALL_AGENTS.every(({ id }) => latest[id] === shown[id]) ? shown : latest;
      });
    const stores = ALL_AGENTS.map(profileStore);
    const unsubscribers = stores.map(({ profile }) => profile.subscribe(updateProfiles));
    for (const { load } of stores) void load();
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  }, []);

  return profiles;
}
