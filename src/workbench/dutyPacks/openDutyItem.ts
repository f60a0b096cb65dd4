/*
 * Routes an item by its `kind`: tools and routes navigate directly, while `ask` and `tab` both
 * open the agent, with a question or a tab.
 */
import { router } from 'expo-router';
import { openAgent } from '#/agents/screens/openAgent';
import { goRef } from '#/core/navigation/goRef';
import type { DutyItem } from './types';

export function openDutyItem(item: DutyItem): void {
  if (item.kind === 'tool') goRef('tool', item.key);
  else if (item.kind === 'route') router.push(item.path);
  else openAgent(item.agent, item.kind === 'ask' ? { q: item.q } : { tab: item.tab });
}
