/*
 * Opens the page that belongs to an item's `kind`. The last branch takes whatever remains as
 * `tab`, so a new kind needs its own branch before it.
 */
import { askWithoutPatient, openAgent } from '#/core/agents/openAgent';
import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import type { DutyItem } from './types';

export function openDutyItem(item: DutyItem): void {
  if (item.kind === 'tool') goRef('tool', item.key);
  else if (item.kind === 'route') router.push(item.path);
  else if (item.kind === 'ask') askWithoutPatient(item.agent, item.q);
  else openAgent(item.agent, { tab: item.tab });
}
