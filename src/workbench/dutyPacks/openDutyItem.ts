import { router } from 'expo-router';
import { goRef } from '#/core/navigation/goRef';
import { openAgent } from '#/workbench/openRecord';
import type { DutyItem } from './types';

export function openDutyItem(item: DutyItem): void {
  if (item.kind === 'tool') goRef('tool', item.key);
  else if (item.kind === 'route') router.push(item.path);
  else openAgent(item.agent, item.kind === 'ask' ? { q: item.q } : { tab: item.tab });
}
