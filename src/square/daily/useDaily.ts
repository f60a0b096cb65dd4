import { useMemo } from 'react';
import type { Specialty } from '#/core/agents/specialty/specialty';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { useLoad } from '#/core/state/useLoad';
import { type DailyItem, dailyRequest, dailyRequestKey } from './dailyItem';
import { loadDaily, peekDaily } from './loadDaily';

export type DailyOptions = {
  /** The agent whose specialty the AI's daily teaching note is for. If absent, the doctor's own specialty counts. */
  agentId?: string;
  subs?: readonly string[];
  /** While this is false, the app doesn't ask the service for the daily teaching note. */
  ready?: boolean;
};

/** "empty" means that the service has no teaching note for doctors today. */
export type Daily =
  | { state: 'loading' | 'empty' | 'withdrawn' }
  | { state: 'failed'; retry: () => void }
  | { state: 'ready'; item: DailyItem };

/** Loads the daily teaching note that an AI writes, whenever a screen with this hook opens. */
export function useDaily({ agentId, subs, ready = true }: DailyOptions = {}): Daily {
  const [agent, subKeys] = agentAndSubspecialties(agentId, subs, useSpecialty());
  const joinedSubs = subKeys.join(',');
  // Makes the request only once, because it contains the date: the daily teaching note must not change at midnight.
  const request = useMemo(() => dailyRequest(agent, joinedSubs.split(',')), [agent, joinedSubs]);
  const key = dailyRequestKey(request);
  const { data, loading, reload } = useLoad(ready ? key : null, () => loadDaily(request));

  const item = loading ? peekDaily(key) : data;
  if (!ready || item === undefined) return { state: 'loading' };
  if (item === null) return { state: 'empty' };
  if (item.status === 'ready') return { state: 'ready', item };
  if (item.status === 'withdrawn') return { state: 'withdrawn' };
  return { state: 'failed', retry: reload };
}

/** Returns the agent and the subspecialties for the daily teaching note. An empty agent id means all specialties. */
function agentAndSubspecialties(
  agentId: string | undefined,
  subspecialties: readonly string[] | undefined,
  { chosen: hasChosenSpecialty, pack: doctorsPack, subs: doctorsSubspecialties }: Specialty,
): [agent: string, subspecialties: readonly string[]] {
  if (agentId) return [agentId, subspecialties ?? []];
  if (!hasChosenSpecialty) return ['', subspecialties ?? []];
  return [doctorsPack.agentId, subspecialties ?? doctorsSubspecialties];
}
