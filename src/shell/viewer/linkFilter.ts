import { openOrbisca } from '#/core/navigation/homeMode';
import { openTab } from '#/core/navigation/openTab';
import { router } from '#/core/navigation/router';
import { isOnSite, isSecurelyOnSite, parseAddress } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { parseSitePath, type SiteKind, screenRoute } from '#/core/site/sitePaths';
import { openAgentTopic } from './agentTopic';
import { AGENT_SLUGS } from './siteAddresses';

/** A link to one of the site's overview pages, such as the list of agents, opens the matching tab of the app. */
const TAB_OPENERS: Partial<Record<SiteKind, () => void>> = {
  pack: () => openTab('/'),
  post: () => openTab('/square'),
  agent: () => openTab('/agents'),
  orbisca: openOrbisca,
};

/** Addresses with these schemes aren't links: a page uses them for its own content. */
const PAGE_SCHEMES = ['about:', 'blob:', 'data:', 'javascript:'];

/** Returns a function that opens the app's screen for an address of the site. Undefined if there is no such screen. */
function screenOpener(url: URL): (() => void) | undefined {
  const sitePath = isSecurelyOnSite(url) ? parseSitePath(url.pathname + url.search) : null;
  if (!sitePath) return undefined;
  const { kind, key, query, below: restOfPath } = sitePath;
  if (restOfPath) return undefined;
  if (!key) return TAB_OPENERS[kind];
  if (kind === 'agent') return AGENT_SLUGS.includes(key) ? () => openAgentTopic(key, { q: query.get('q') }) : undefined;
  const isNewsWithoutNumber = kind === 'orbisca' && !/^\d+$/.test(key);
  return isNewsWithoutNumber ? undefined : () => router.push(screenRoute(kind, key));
}

/** Decides where a link opens: in the viewer, on a screen of the app, or in the browser. */
export function createLinkFilter() {
  /** True if the next address in `onShouldStart` is a page that the viewer itself opens, and not a link on a page. */
  let isOwnLoadExpected = true;
  return {
    /** Call this when the viewer itself loads a page. The next address isn't a link, so it stays in the viewer. */
    expectOwnLoad() {
      isOwnLoadExpected = true;
    },
    /**
     * Call this when a page has loaded: the next address is then a link that the doctor has tapped. `onShouldStart`
     * can't always notice this by itself, because Android loads some pages without calling it.
     */
    expectLinks() {
      isOwnLoadExpected = false;
    },
    /** Returns true if the viewer should load the address. Otherwise opens it elsewhere, if that is allowed. */
    onShouldStart(request: { url: string }): boolean {
      const isLink = !isOwnLoadExpected;
      isOwnLoadExpected = false;
      const url = parseAddress(request.url);
      if (!url) return false;
      if (PAGE_SCHEMES.includes(url.protocol)) return true;
      if (!isOnSite(url)) {
        void openExternal(request.url);
        return false;
      }
      const openScreen = isLink ? screenOpener(url) : undefined;
      openScreen?.();
      return !openScreen;
    },
  };
}
