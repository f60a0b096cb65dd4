/*
 * Checks where a tapped link ends up: on a screen of the app, in the viewer or in the browser.
 * Each case reads two things, the filter's answer, where `false` keeps the viewer from loading the
 * address, and the calls that reached the replaced router or browser.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getHomeMode } from '#/core/navigation/homeMode';
import { router } from '#/core/navigation/router';
import { browser } from '#/platform/browser';
import { createLinkFilter } from './linkFilter';

// Runs before the imports, so the site's address is already set when the imported modules load.
vi.hoisted(() => {
  process.env.EXPO_PUBLIC_SITE = 'https://www.site.test';
});
vi.mock('#/core/navigation/router', () => ({ router: { push: vi.fn(), dismissTo: vi.fn(), canDismiss: () => true } }));
vi.mock('#/platform/browser', () => ({ browser: { open: vi.fn(async () => {}) } }));
beforeEach(() => void vi.clearAllMocks());

/**
 * A new filter takes its first address for the viewer's own load and would open no screen.
 * `expectLinks` makes the address count as a link.
 */
function follow(url: string): boolean {
  const links = createLinkFilter();
  links.expectLinks();
  return links.onShouldStart({ url });
}

// Keys arrive decoded: `100%25%20a` becomes `100% a`, and the plus sign in `INR+8` a space. With
// two quoted terms in a question, the first becomes the topic.
test.each([
  ['https://www.site.test/linchuang/egfr?from=a/b#top', '/tool/[key]', { key: 'egfr' }],
  ['https://site.test/linchuang/100%25%20a', '/tool/[key]', { key: '100% a' }],
  ['https://site.test/lujing/pe', '/pathway/[key]', { key: 'pe' }],
  ['https://site.test/changjing/sepsis', '/scene/[key]', { key: 'sepsis' }],
  ['https://site.test/square/a-post', '/post/[slug]', { slug: 'a-post' }],
  ['https://site.test/banci/night', '/pack/[id]', { id: 'night' }],
  ['https://site.test/orbisca/12', '/orbisca/[id]', { id: '12' }],
  ['https://site.test/zhinengti/xinnei', '/agent/[id]', { id: 'cardio' }],
  ['https://site.test/zhinengti/xinnei?q=INR+8', '/agent/[id]', { id: 'cardio', q: 'INR 8', alone: '1' }],
  ['https://site.test/zhinengti/jizhen?q=「脓毒症」的「液体」', '/agent/[id]', { id: 'emergency', topic: '脓毒症' }],
])("a link to a page of the app's website opens the matching screen of the app: %s", (url, pathname, params) => {
  expect(follow(url)).toBe(false);
  expect(router.push).toHaveBeenCalledExactlyOnceWith({ pathname, params });
});

test.each([
  ['/banci', '/'],
  ['/square', '/square'],
  ['/zhinengti', '/agents'],
  ['/orbisca', '/square'],
])("a link to a section of the app's website opens the matching tab of the app: %s opens %s", (path, tab) => {
  expect(follow(`https://site.test${path}`)).toBe(false);
  expect(router.dismissTo).toHaveBeenCalledExactlyOnceWith(tab);
  expect(router.push).not.toHaveBeenCalled();
  // `/square` opens the same tab, so only the home mode tells the two apart.
  if (path === '/orbisca') expect(getHomeMode()).toBe('orbisca');
});

// The addresses fail for different reasons, such as an extra path segment, a broken percent
// escape, an unknown agent, a key that isn't a number, or `http:` in place of `https:`.
test.each([
  'https://www.site.test/labs/t-test',
  'https://site.test/linchuang/egfr/history',
  'https://site.test/linchuang/%E0%A4%A',
  'https://site.test/zhinengti/xinnei/',
  'https://site.test/zhinengti/poems',
  'https://site.test/orbisca/twelve',
  'http://site.test/linchuang/egfr',
  'about:blank',
])('a link to a page without a matching screen in the app opens the web page: %s', url => {
  expect(follow(url)).toBe(true);
  expect(router.push).not.toHaveBeenCalled();
  expect(browser.open).not.toHaveBeenCalled();
});

test.each([
  'https://elsewhere.test/linchuang/egfr',
  'https://site.test.elsewhere.test/',
  'https://site.test@elsewhere.test/',
  'http://m.site.test/',
  'tel:120',
  'mailto:a@site.test',
])('a link to another website or a phone number opens outside the app: %s', url => {
  expect(follow(url)).toBe(false);
  expect(browser.open).toHaveBeenCalledExactlyOnceWith(url);
});

test.each(['intent://scan#Intent;package=any.app;end', 'file:///data/a', 'nornwick://login', 'http://'])(
  'a link to a file or to another app opens nothing: %s',
  url => {
    expect(follow(url)).toBe(false);
    expect(browser.open).not.toHaveBeenCalled();
  },
);

// Each address uses up the expectation of an own load, so the same address is first a link and
// then, after `expectOwnLoad`, a page to load.
test('reloading a web page inside the app shows the same web page again', () => {
  const links = createLinkFilter();
  expect(links.onShouldStart({ url: 'https://elsewhere.test/' })).toBe(false);

  links.expectOwnLoad();
  links.expectLinks();
  expect(links.onShouldStart({ url: 'https://site.test/linchuang/egfr' })).toBe(false);

  links.expectOwnLoad();
  expect(links.onShouldStart({ url: 'https://site.test/linchuang/egfr' })).toBe(true);
});
