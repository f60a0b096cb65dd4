/*
 * Checks how a web page's unchecked topic becomes the parameters of an agent's screen. The agent
 * comes from the real registry, and only the router is replaced, so the tests read the result from
 * its `push` calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { router } from '#/core/navigation/router';
import { openAgentTopic } from './agentTopic';

vi.mock('#/core/navigation/router', () => ({ router: { push: vi.fn() } }));
beforeEach(() => void vi.clearAllMocks());

const agent = getAgent('cardio')!;
/**
 * Takes the second kind, so a lookup that simply returned the first one would fail.
 */
const [kind, kindLabel] = [...agent.tax.kinds][1]!;
const [first, second] = agent.tax.subs;

// The page sends labels and the route needs keys. Unknown labels and the number drop out, and the
// page's order stays.
test('if the doctor opens an agent from a web page, the agent gets the topic of the page', () => {
  openAgentTopic('xinnei', {
    q: '问',
    title: '房颤抗凝',
    kind: kindLabel,
    subs: [second!.label, '别处', 7, first!.label],
  });
  expect(router.push).toHaveBeenCalledExactlyOnceWith({
    pathname: '/agent/[id]',
    params: { id: 'cardio', topic: '房颤抗凝', kind, subs: `${second!.key},${first!.key}` },
  });
});

// The heart takes two UTF-16 units, so the title has 121. A plain cut at 120 would leave half of
// it.
test.each([
  ['no usable topic', { q: 1, title: {}, kind: null, subs: 'x' }, { id: 'cardio' }],
  ['a question in place of a topic', { q: '「」怎么用？' }, { id: 'cardio', q: '「」怎么用？', alone: '1' }],
  [
    'a long topic, not cut inside a character',
    { title: `${'长'.repeat(119)}🫀` },
    { id: 'cardio', topic: '长'.repeat(119) },
  ],
])(
  'the doctor can open an AI agent from a web page, even if the topic of the page is missing or very long: %s',
  (_, info, params) => {
    openAgentTopic('xinnei', info);
    expect(router.push).toHaveBeenCalledExactlyOnceWith({ pathname: '/agent/[id]', params });
  },
);

// Every plain object inherits `constructor`, so a careless lookup by name would find something.
test('a link to an unknown agent opens nothing', () => {
  openAgentTopic('constructor', { title: '房颤' });
  expect(router.push).not.toHaveBeenCalled();
});
