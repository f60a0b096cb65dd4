import { router } from 'expo-router';
import type { AgentDef } from '#/agents/registry/types';

/** Opens an item of the agent's knowledge base; the title stands there until the item has come. */
export function openItem(agent: AgentDef, { id, title, via }: { id: number; title: string; via?: string }) {
  router.push({ pathname: '/kb/[id]', params: { id: String(id), agent: agent.id, title, ...(via && { via }) } });
}

export function editItem(agent: AgentDef, id: number) {
  router.push({ pathname: '/kb-edit/[id]', params: { id: String(id), agent: agent.id } });
}
