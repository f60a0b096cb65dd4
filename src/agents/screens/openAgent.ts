import { router } from 'expo-router';
import type { AgentTabKey } from '#/agents/registry/types';

/** Opens an agent's screen: on a tab, or with a question that it asks at once. */
export function openAgent(id: string, params: { q?: string; tab?: AgentTabKey } = {}) {
  router.push({ pathname: '/agent/[id]', params: { id, ...params } });
}
