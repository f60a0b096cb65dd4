/*
 * Checks where links lead: to a screen of the app, to the web viewer or to the browser. The router
 * and the browser are mocks, so each test compares the route or address that they receive.
 * `openSiteHref` keeps a calculator's values, whereas `openLink` has to drop them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { router } from '#/core/navigation/router';
import { browser } from '#/platform/browser';
import { openLink, openSiteHref } from './siteLinks';

// Runs before the imports, because `siteLinks` works out the site's domain while it loads.
vi.hoisted(() => {
  process.env.EXPO_PUBLIC_SITE = 'https://www.nornwick.example';
});
vi.mock('#/core/navigation/router', () => ({ router: { push: vi.fn() } }));
// Opening always fails here. `openLink` doesn't wait for the result, so a rejection that nothing
// handles would surface as an error of the test run.
vi.mock('#/platform/browser', () => ({ browser: { open: vi.fn(async () => Promise.reject(new Error('none'))) } }));
beforeEach(() => void vi.clearAllMocks());

const web = (path: string, title = '题') => ({ pathname: '/web', params: { path, title } });

// Only a calculator keeps `v`, already decoded; its other parameters are dropped. A path that
// matches no screen exactly, for example because of a final slash, a broken "%" or a capital
// letter, goes to the viewer unchanged.
test.each([
  ['/linchuang/egfr', { pathname: '/tool/[key]', params: { key: 'egfr' } }],
  [
    '/linchuang/egfr?a=1&v=%7B%22age%22%3A60%7D#top',
    { pathname: '/tool/[key]', params: { key: 'egfr', v: '{"age":60}' } },
  ],
  ['/lujing/%E8%82%BA?v=1', { pathname: '/pathway/[key]', params: { key: '肺' } }],
  ['/changjing/chest_pain', { pathname: '/scene/[key]', params: { key: 'chest_pain' } }],
  ['/linchuang/egfr/', web('/linchuang/egfr/')],
  ['/linchuang/100%', web('/linchuang/100%')],
  ['/banci/night?x=1#y', web('/banci/night?x=1#y')],
  ['/Lujing/pe', web('/Lujing/pe')],
])(
  "a link to the app's website opens the matching screen of the app or, if there is none, the web page: %s",
  (path, route) => {
    openSiteHref(path, '题');
    expect(router.push).toHaveBeenCalledExactlyOnceWith(route);
  },
);

test.each([
  ['HTTPS://Nornwick.example/lujing/pe_dx', { pathname: '/pathway/[key]', params: { key: 'pe_dx' } }],
  ['http://www.nornwick.example/status', web('/status')],
  ['/status', web('/status')],
  ['/linchuang?q=肝素', web('/linchuang?q=肝素')],
])("a link to the app's website opens inside the app: %s", (target, route) => {
  openLink(target, '题');
  expect(router.push).toHaveBeenCalledExactlyOnceWith(route);
  expect(browser.open).not.toHaveBeenCalled();
});

const heparin = (key = 'heparin_ufh') => ({ pathname: '/tool/[key]', params: { key } });

// Everything from the first "?" is cut, so `v` disappears even when it is written as "%76". An
// encoded "%3F" starts no query and becomes part of the key.
test.each([
  ['/linchuang/heparin_ufh?v=%7B%22weight%22%3A95%7D', heparin()],
  ['/linchuang/heparin_ufh?a=1&%76={"weight":95}#top', heparin()],
  ['HTTPS://www.Nornwick.example/linchuang/heparin_ufh?v={"weight":95}', heparin()],
  ['/linchuang/heparin_ufh%3Fv={"weight":95}', heparin('heparin_ufh?v={"weight":95}')],
  ['/linchuang/heparin_ufh/?v={"weight":95}', web('/linchuang/heparin_ufh/')],
])(
  'a link in a text opens a calculator without the values in the link, because they belong to another patient: %s',
  (target, route) => {
    openLink(target, '题');
    expect(router.push).toHaveBeenCalledExactlyOnceWith(route);
  },
);

// The whole host must match, so a longer host that merely begins with the site's domain is another
// site. A target without a host or a leading slash is appended to the site's address, even if it
// looks like a script. The bare domain has an empty path and therefore opens in the browser too.
test.each([
  ['https://other.example/lujing/pe', 'https://other.example/lujing/pe'],
  ['https://nornwick.example.other.example/lujing/pe', 'https://nornwick.example.other.example/lujing/pe'],
  ['https://nornwick.example', 'https://www.nornwick.example/'],
  ['status', 'https://www.nornwick.example/status'],
  ['javascript:alert(1)', 'https://www.nornwick.example/javascript:alert(1)'],
])('a link to another website opens in the browser: %s', (target, address) => {
  openLink(target, '题');
  expect(browser.open).toHaveBeenCalledExactlyOnceWith(address);
  expect(router.push).not.toHaveBeenCalled();
});
