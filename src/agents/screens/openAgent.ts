import type { AgentTabKey } from '#/agents/registry/types';
import { router } from '#/core/navigation/router';

/** Opens an agent's screen: on a tab, or with a question that it asks at once. */
export function openAgent(id: string, params: { q?: string; tab?: AgentTabKey } = {}) {
  router.push({ pathname: '/agent/[id]', params: { id, ...params } });
}

/** Asks a question that brings its own case, or is about nobody: no patient, desk or card goes with it. */
export function askAlone(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: '1' } });
}
