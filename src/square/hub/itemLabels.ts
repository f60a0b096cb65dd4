/*
 * Looks up an agent's name, falling back to its id.
 */
import { getAgent } from '#/core/agents/registry/registry';

export const agentName = (id: string) => getAgent(id)?.name ?? id;
