import { router } from 'expo-router';
import { goRef } from '#/core/navigation/goRef';
import type { DutyItem } from './types';

export function openDutyItem(item: DutyItem): void {
  if (item.kind === 'tool') goRef('tool', item.key);
  else if (item.kind === 'route') router.push(item.path);
  else {
    const wish = item.kind === 'ask' ? { q: item.q } : { tab: item.tab };
    router.push({ pathname: '/agent/[id]', params: { id: item.agent, ...wish } });
  }
}
