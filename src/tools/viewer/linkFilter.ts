import { router } from 'expo-router';
import { openOrbisca } from '#/core/navigation/homeMode';
import { openTab } from '#/core/navigation/openTab';
import { browser } from '#/platform/browser';
import { openAgentTopic } from './agentTopic';
import { AGENT_WORDS, isOnSite, isSecurelyOnSite, isWebAddress, parseAddress } from './siteAddresses';

type Open = (segment: string, url: URL) => void;

/** The site's sections that the app has screens for, by the path's form. */
const SCREENS: readonly (readonly [RegExp, Open])[] = [
  [/^\/linchuang\/([^/]+)$/, key => router.push({ pathname: '/tool/[key]', params: { key } })],
  [/^\/lujing\/([^/]+)$/, key => router.push({ pathname: '/pathway/[key]', params: { key } })],
  [/^\/changjing\/([^/]+)$/, key => router.push({ pathname: '/scene/[key]', params: { key } })],
  [/^\/square\/([^/]+)$/, slug => router.push({ pathname: '/post/[slug]', params: { slug } })],
  [/^\/banci$/, () => openTab('/')],
  [/^\/banci\/([^/]+)$/, id => router.push({ pathname: '/pack/[id]', params: { id } })],
  [/^\/square$/, () => openTab('/square')],
  [/^\/zhinengti$/, () => openTab('/agents')],
  [/^\/orbisca$/, openOrbisca],
  [/^\/orbisca\/(\d+)$/, id => router.push({ pathname: '/orbisca/[id]', params: { id } })],
  [
    new RegExp(`^/zhinengti/(${AGENT_WORDS.join('|')})$`),
    (word, url) => openAgentTopic(word, { q: url.searchParams.get('q') }),
  ],
];

/** Schemes of what a page shows or does itself; the system has an app for others, as a telephone number. */
const PAGE_SCHEMES = ['about:', 'blob:', 'data:', 'javascript:'];

/** Opens the app's screen for an address of the site; false when the app has none. */
function openScreen(url: URL): boolean {
  if (!isSecurelyOnSite(url)) return false;
  for (const [form, open] of SCREENS) {
    const match = form.exec(url.pathname);
    if (!match) continue;
    let segment: string;
    try {
      segment = decodeURIComponent(match[1] ?? '');
    } catch {
      return false;
    }
    open(segment, url);
    return true;
  }
  return false;
}

/** Decides where each address goes that a page in the viewer leads to. */
export function createLinkFilter() {
  let opening = true;
  return {
    /** The viewer itself loads a page: where the site then redirects to is shown, whatever it is. */
    loadStarts() {
      opening = true;
    },
    loadEnds() {
      opening = false;
    },
    /** True when the web view shall load the address; else it was opened elsewhere and the page stays. */
    onShouldStart(request: { url: string }): boolean {
      if (opening) {
        opening = false;
        return true;
      }
      const url = parseAddress(request.url);
      if (!url || PAGE_SCHEMES.includes(url.protocol)) return true;
      if (openScreen(url)) return false;
      if (isWebAddress(url) && isOnSite(url)) return true;
      browser.open(request.url).catch(() => {});
      return false;
    },
  };
}
