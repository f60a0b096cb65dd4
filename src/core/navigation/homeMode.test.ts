/*
 * Checks that opening the news changes the mode, tells the current subscribers and shows the tab.
 */
import { expect, test, vi } from 'vitest';
import { router } from '#/core/navigation/router';
import { getHomeMode, openOrbisca, subscribeHomeMode } from './homeMode';

// With nothing to dismiss, openTab takes its `navigate` branch, which the last expectation relies
// on.
vi.mock('#/core/navigation/router', () => ({ router: { navigate: vi.fn(), canDismiss: () => false } }));

test('the app shows the daily industry and research news in the tab "Square"', () => {
  const [stays, leaves] = [vi.fn(), vi.fn()];
  subscribeHomeMode(stays);
  subscribeHomeMode(leaves)();
  openOrbisca();
  expect(getHomeMode()).toBe('orbisca');
  expect(stays).toHaveBeenCalledExactlyOnceWith('orbisca');
  expect(leaves).not.toHaveBeenCalled();
  expect(router.navigate).toHaveBeenCalledWith('/square');
});
