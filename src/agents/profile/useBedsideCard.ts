import { useEffect, useSyncExternalStore } from 'react';
import type { AgentDef } from '#/agents/registry/types';
import { tellIfUnsaved } from '#/core/controls';
import { type BedsideCard, bedsideCard } from './bedsideCard';

/** The agent's bedside card; the setter takes a new card or a function of the latest one. */
export function useBedsideCard(agent: AgentDef) {
  const { get, subscribe, load, change } = bedsideCard(agent.id);
  const card = useSyncExternalStore(subscribe, get);
  useEffect(() => void load(), [load]);
  const setCard = (next: BedsideCard | ((card: BedsideCard) => BedsideCard)) => {
    void tellIfUnsaved(change(typeof next === 'function' ? next : () => next));
  };
  return { card, setCard };
}
