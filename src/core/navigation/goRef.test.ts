/*
 * Checks which route goRef pushes for each kind of link, with the app's router mocked so that the
 * calls can be compared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { router } from '#/core/navigation/router';
import { goRef } from './goRef';

vi.mock('#/core/navigation/router', () => ({ router: { push: vi.fn() } }));
// Without this, pushes from earlier rows would add up and break the check for exactly one call.
beforeEach(() => void vi.clearAllMocks());

// An "agent:" key outranks the kind, so 'tool' with 'agent:imaging' opens the agent 'imaging'. An
// empty title leaves no title param.
test.each([
  ['tool', 'agent:imaging', '影像', '/agent/[id]', { id: 'imaging' }],
  ['tool', 'egfr', 'eGFR', '/tool/[key]', { key: 'egfr', title: 'eGFR' }],
  ['guideline', 'egfr', '', '/tool/[key]', { key: 'egfr' }],
  ['pathway', 'pe', undefined, '/pathway/[key]', { key: 'pe' }],
  ['scene', 'sepsis', '脓毒症', '/scene/[key]', { key: 'sepsis', title: '脓毒症' }],
  ['pack', 'night', '夜班', '/pack/[id]', { id: 'night' }],
  ['labs', '/labs/t-test', 't 检验', '/web', { path: '/labs/t-test' }],
])('a tap on a link inside the app opens the right screen: kind %s, key %s', (kind, key, title, pathname, params) => {
  goRef(kind, key, title);
  expect(router.push).toHaveBeenCalledExactlyOnceWith({ pathname, params });
});

test('if the doctor taps a link to an unknown kind of content, the app opens no screen', () => {
  goRef('poem', 'a');
  expect(router.push).not.toHaveBeenCalled();
});
