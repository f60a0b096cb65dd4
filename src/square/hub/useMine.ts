import { useDocument } from '#/core/state/useDocument';
import { type MineEntry, myKnowledge } from './myKnowledge';

/** Returns the knowledge articles that the doctor has contributed, to one agent or to all. */
export function useMine(agentId?: string): { items: readonly MineEntry[] } {
  const { value } = useDocument(myKnowledge);
  return { items: agentId ? value.filter(({ agent }) => agent === agentId) : value };
}
