import { useMemo } from 'react';
import type { Specialty } from '#/core/agents/specialty/specialty';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { useLoad } from '#/core/state/useLoad';
import { type DailyItem, dailyRequest, dailyRequestKey } from './dailyItem';
import { loadDaily, peekDaily } from './loadDaily';

export type DailyOptions = {
  /** Whose note it is; absent: the agent of the doctor's specialty. */
  agentId?: string;
  subs?: readonly string[];
  /** Nothing is asked for before it is true. */
  ready?: boolean;
};

/** "empty" means that the service has no note to show; a "failed" one can be asked for again. */
export type Daily =
  | { state: 'loading' | 'empty' | 'withdrawn' }
  | { state: 'failed'; retry: () => void }
  | { state: 'ready'; item: DailyItem };

/** Today's knowledge point, asked for anew whenever a screen opens with it. */
export function useDaily({ agentId, subs, ready = true }: DailyOptions = {}): Daily {
  const [agent, wanted] = subjectOf(agentId, subs, useSpecialty());
  const joined = wanted.join(',');
  // A request keeps the day on which it was made.
  const request = useMemo(() => dailyRequest(agent, joined.split(',')), [agent, joined]);
  const key = dailyRequestKey(request);
  const { data, loading, reload } = useLoad(ready ? key : null, () => loadDaily(request));

  const item = loading ? peekDaily(key) : data;
  if (!ready || item === undefined) return { state: 'loading' };
  if (item === null) return { state: 'empty' };
  if (item.status === 'ready') return { state: 'ready', item };
  if (item.status === 'withdrawn') return { state: 'withdrawn' };
  return { state: 'failed', retry: reload };
}

/** The agent of the note, empty for the general one, and the subspecialties that it may be about. */
function subjectOf(
  agentId: string | undefined,
  subs: readonly string[] | undefined,
  { chosen, pack, subs: ownSubs }: Specialty,
): [agent: string, subs: readonly string[]] {
  if (agentId || !chosen) return [agentId ?? '', subs ?? []];
  return [pack.agentId, subs ?? ownSubs];
}
