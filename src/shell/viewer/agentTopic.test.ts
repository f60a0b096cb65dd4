import { beforeEach, expect, test, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { router } from '#/core/navigation/router';
import { openAgentTopic } from './agentTopic';

vi.mock('#/core/navigation/router', () => ({ router: { push: vi.fn() } }));
beforeEach(() => void vi.clearAllMocks());

const agent = getAgent('cardio')!;
const [kind, kindLabel] = [...agent.tax.kinds][1]!;
const [first, second] = agent.tax.subs;

test('a topic takes the labels that the agent knows along, and leaves the question', () => {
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

test.each([
  ['nothing usable', { q: 1, title: {}, kind: null, subs: 'x' }, { id: 'cardio' }],
  ['empty brackets', { q: '「」怎么用？' }, { id: 'cardio', q: '「」怎么用？', alone: '1' }],
  ['a cut inside a character', { title: `${'长'.repeat(119)}🫀` }, { id: 'cardio', topic: '长'.repeat(119) }],
])('%s', (_, info, params) => {
  openAgentTopic('xinnei', info);
  expect(router.push).toHaveBeenCalledExactlyOnceWith({ pathname: '/agent/[id]', params });
});

test('an unknown word opens nothing', () => {
  openAgentTopic('constructor', { title: '房颤' });
  expect(router.push).not.toHaveBeenCalled();
});
