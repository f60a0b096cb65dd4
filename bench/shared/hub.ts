import { AGENTS } from '#/core/agents/registry/registry';
import { slim } from '#/square/hub/hubItem';
import { allItems } from '../../service/knowledge/knowledgeBase';

const samples = allItems();

export const HUB_ITEMS = Array.from({ length: 5000 }, (_, n) =>
  slim({ ...samples[n % samples.length]!, id: 10_000 + n }, AGENTS[n % AGENTS.length]!.id),
);

/** The data that a phone has stored after it has loaded all knowledge articles. */
export const HUB_CACHES = Object.fromEntries(
  AGENTS.map(({ id }) => {
    const items = HUB_ITEMS.filter(({ agents }) => agents[0] === id);
    return [`qv:kbhub:v2:${id}`, { at: Date.now(), fullAt: Date.now(), total: items.length, subsV: 2, items }];
  }),
);
