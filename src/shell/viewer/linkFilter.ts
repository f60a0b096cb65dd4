import { openOrbisca } from '#/core/navigation/homeMode';
import { openTab } from '#/core/navigation/openTab';
import { router } from '#/core/navigation/router';
import { isOnSite, isSecurelyOnSite, parseAddress } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { parseSitePath, type SiteKind, screenRoute } from '#/core/site/sitePaths';
import { openAgentTopic } from './agentTopic';
import { AGENT_WORDS } from './siteAddresses';

/** The sections whose own page is a tab of the app. */
const TABS: Partial<Record<SiteKind, () => void>> = {
  pack: () => openTab('/'),
  post: () => openTab('/square'),
  agent: () => openTab('/agents'),
  orbisca: openOrbisca,
};

/** Schemes of what a page shows or does itself. */
const PAGE_SCHEMES = ['about:', 'blob:', 'data:', 'javascript:'];

/** The way to open the app's screen for an address of the site; none when the app has no such screen. */
function screenOpener(url: URL): (() => void) | undefined {
  const place = isSecurelyOnSite(url) ? parseSitePath(url.pathname + url.search) : null;
  if (!place || place.below) return undefined;
  const { kind, key, query } = place;
  if (!key) return TABS[kind];
  if (kind === 'agent') return AGENT_WORDS.includes(key) ? () => openAgentTopic(key, { q: query.get('q') }) : undefined;
  if (kind === 'orbisca' && !/^\d+$/.test(key)) return undefined;
  return () => router.push(screenRoute(kind, key));
}

/** Decides where each address goes that a page in the viewer leads to. Only the site is ever shown in it. */
export function createLinkFilter() {
  let opening = true;
  return {
    /** The viewer itself loads a page: a page of the site that it redirects to is shown, even one that has a screen. */
    loadStarts() {
      opening = true;
    },
    loadEnds() {
      opening = false;
    },
    /** True when the web view shall load the address; else it was opened elsewhere, or nowhere, and the page stays. */
    onShouldStart(request: { url: string }): boolean {
      const first = opening;
      opening = false;
      const url = parseAddress(request.url);
      if (!url) return false;
      if (PAGE_SCHEMES.includes(url.protocol)) return true;
      if (!isOnSite(url)) {
        void openExternal(request.url);
        return false;
      }
      const open = first ? undefined : screenOpener(url);
      open?.();
      return !open;
    },
  };
}
