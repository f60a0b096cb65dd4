/*
 * Stores two settings separately for each agent: whether bedside values go with a question, and
 * how knowledge articles are sorted. Storage errors never reach the caller: a failed read gives
 * the default, and a failed write is ignored.
 */
import type { AgentDef, KbSort } from '#/core/agents/registry/types';
import { KB_SORTS } from '#/core/agents/registry/vocabulary';
import { storage } from '#/platform/storage';

const attachKey = (agent: AgentDef) => `qv.agent.${agent.id}.attach.v1`;
const sortKey = (agent: AgentDef) => `qv.agent.${agent.id}.kbsort.v1`;

/** Resolves to true if questions to the agent are sent with the values typed into its bedside tab. */
export async function loadAttach(agent: AgentDef): Promise<boolean> {
  // Only a stored `0` switches this off. A missing value means on.
  return (await storage.get(attachKey(agent)).catch(() => null)) !== '0';
}

export async function saveAttach(agent: AgentDef, on: boolean): Promise<void> {
  await storage.set(attachKey(agent), on ? '1' : '0').catch(() => {});
}

export async function loadKbSort(agent: AgentDef): Promise<KbSort> {
  const stored = await storage.get(sortKey(agent)).catch(() => null);
  // Looking the text up in the list keeps an unknown stored order from being returned.
  return KB_SORTS.find(({ key }) => key === stored)?.key ?? 'new';
}

export async function saveKbSort(agent: AgentDef, sort: KbSort): Promise<void> {
  await storage.set(sortKey(agent), sort).catch(() => {});
}
