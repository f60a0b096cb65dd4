/*
 * Checks that half an emoji reaches the library as U+FFFD, both in params and in a route given as
 * text.
 */
import { expect, test, vi } from 'vitest';
import { router } from './router';

/**
 * Vitest moves vi.mock above the imports, so the mock must be hoisted too.
 */
const push = vi.hoisted(() => vi.fn());
vi.mock('expo-router', () => ({ router: { push } }));

test('a screen opens even if its title was cut in the middle of an emoji', () => {
  router.push({ pathname: '/web', params: { path: '/a', title: '胸片\ud83d' } });
  router.push('/asks?q=\ud83d');
  expect(push.mock.calls).toEqual([
    [{ pathname: '/web', params: { path: '/a', title: '胸片\ufffd' } }],
    ['/asks?q=\ufffd'],
  ]);
});
