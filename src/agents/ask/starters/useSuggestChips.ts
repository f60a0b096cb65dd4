import { useState } from 'react';
import type { AgentDef } from '#/core/agents/registry/types';
import { useLoad } from '#/core/state/useLoad';
import { fetchSuggestChips, type Interests, localStarterQuestions } from './starterQuestions';

function signatureOf(agent: AgentDef, { subs = [], learned = {} }: Interests, useServer: boolean): string {
  const counts = Object.keys(learned)
    .sort()
    .map(key => `${key}:${learned[key]}`);
  return [agent.id, subs.join(), counts.join(), useServer ? 1 : 0].join('|');
}

/** Starter questions: the phone's own at once, then the service's. */
export function useSuggestChips(agent: AgentDef, profile: Interests, useServer: boolean): readonly string[] {
  const signature = signatureOf(agent, profile, useServer);
  const pick = () => ({ signature, questions: localStarterQuestions(agent, profile) });
  const [local, setLocal] = useState(pick);
  if (local.signature !== signature) setLocal(pick());
  const { data } = useLoad(useServer ? signature : null, signal => fetchSuggestChips(agent, profile, { signal }));
  return data?.questions ?? local.questions;
}
