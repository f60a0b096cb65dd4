import { getAgent } from '#/agents/registry/registry';
import { SOURCE_TYPES } from '#/agents/registry/vocabulary';

export const agentName = (id: string) => getAgent(id)?.name ?? id;

/** The kind of source, its name where that says more, and whatever else is given. */
export function sourceLine({ sourceType, sourceName }: { sourceType: string; sourceName: string }, ...more: string[]) {
  const label = SOURCE_TYPES.get(sourceType) ?? sourceType;
  return [label, sourceName !== label && sourceName, ...more].filter(Boolean).join(' · ');
}
