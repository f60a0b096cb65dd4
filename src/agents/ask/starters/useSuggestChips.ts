/*
 * Keeps a set of local questions in state and prefers the service's questions once they have
 * loaded. One signature of all inputs decides when both are renewed.
 */
import { useState } from 'react';
import type { AgentDef } from '#/core/agents/registry/types';
import { useLoad } from '#/core/state/useLoad';
import { fetchSuggestChips, type Interests, localStarterQuestions } from './starterQuestions';

/**
 * Sorts the topics, so the order in which they were learned changes nothing, while the order of
 * `subs` does. Example: "imaging|chest,breast|gu:9|1".
 */
function signatureOf(agent: AgentDef, { subs = [], learned = {} }: Interests, useServer: boolean): string {
  const counts = Object.keys(learned)
    .sort()
    .map(key => `${key}:${learned[key]}`);
  return [agent.id, subs.join(), counts.join(), useServer ? 1 : 0].join('|');
}

/** Suggested questions: at first the phone's own and then, with `useServer`, those of the service. */
export function useSuggestChips(agent: AgentDef, profile: Interests, useServer: boolean): readonly string[] {
  const signature = signatureOf(agent, profile, useServer);
  const pickLocally = () => ({ signature, questions: localStarterQuestions(agent, profile) });
  // Held in state because each local pick is random; otherwise the questions would change with
  // every render.
  const [local, setLocal] = useState(pickLocally);
  if (local.signature !== signature) setLocal(pickLocally());
  const { data } = useLoad(useServer ? signature : null, signal => fetchSuggestChips(agent, profile, { signal }));
  return data?.questions ?? local.questions;
}
