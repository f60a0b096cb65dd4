import { useDocument } from '#/core/state/useDocument';
import { type MineEntry, myKnowledge } from './myKnowledge';

/** Returns the knowledge articles that the doctor has contributed to an agent. */
export function useMine(agentId: string): { items: readonly MineEntry[] } {
  return { items: useDocument(myKnowledge).value.filter(({ agent }) => agent === agentId) };
}
