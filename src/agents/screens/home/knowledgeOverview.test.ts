/*
 * Checks how the overview adds up the replies of several agents when one request fails, and what
 * is left when there are no replies.
 */
import { expect, it } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import { knowledgeOverview } from './knowledgeOverview';

const cardio = getAgent('cardio')!;
const overview = () => knowledgeOverview(cardio, cardio.defaults, new AbortController().signal);

it("if one agent's service fails, the app still shows the number of the other agents' knowledge articles", async () => {
  network.answer = ({ url }) =>
    url.endsWith('imaging/brief') ? { status: 500 } : { body: { total: 10, last7: 1, card: { id: 1, title: url } } };
  // Seven agents count: 7 × 10 = 70 and 7 × 1 = 7. The failed brief also discards the total that
  // `imaging` found by search.
  expect(await overview()).toMatchObject({ total: 70, last7: 7, card: { title: expect.stringContaining('cardio') } });
  network.reset();
  // `toEqual` ignores undefined properties, so this means that the sums are missing, not 0.
  expect(await overview()).toEqual({ agentId: 'cardio' });
});
