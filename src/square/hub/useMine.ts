import { useDocument } from '#/core/state/useDocument';
import { type MineEntry, myKnowledge } from './myKnowledge';

/** The doctor's own contributions, to one agent or to all; follows every change. */
export function useMine(agentId?: string): { items: readonly MineEntry[] } {
  const { value } = useDocument(myKnowledge);
  return { items: agentId ? value.filter(({ agent }) => agent === agentId) : value };
}
