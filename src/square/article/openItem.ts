import type { AgentDef } from '#/core/agents/registry/types';
import { router } from '#/core/navigation/router';

/** Opens an article of the knowledge library. The screen shows `title` until the article has loaded. */
export function openItem({ id, title, via }: { id: number | string; title: string; via?: string }, agent?: string) {
  router.push({
    pathname: '/kb/[id]',
    params: { id: String(id), title, ...(agent && { agent }), ...(via && { via }) },
  });
}

export function editItem(agent: AgentDef, id: number) {
  router.push({ pathname: '/kb-edit/[id]', params: { id: String(id), agent: agent.id } });
}
