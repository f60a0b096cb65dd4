import { type Href, router } from 'expo-router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { SITE, siteUrl } from '#/core/site/addresses';
import { browser } from '#/platform/browser';

const SCREENS = {
  linchuang: '/tool/[key]',
  lujing: '/pathway/[key]',
  changjing: '/scene/[key]',
} as const;

/** Null for a key whose percent escapes don't decode. */
function decoded(text: string): string | null {
  try {
    return decodeURIComponent(text);
  } catch {
    return null;
  }
}

function routeOf(path: string, title: string): Href {
  const [address = ''] = path.split('#', 1);
  const [place = ''] = address.split('?', 1);
  const [, section, segment] = /^\/(linchuang|lujing|changjing)\/([^/]+)$/.exec(place) ?? [];
  const key = segment && decoded(segment);
  if (!key) return viewerRoute(path, title);
  const pathname = SCREENS[section as keyof typeof SCREENS];
  const values = section === 'linchuang' && new URLSearchParams(address.slice(place.length)).get('v');
  return { pathname, params: values ? { key, v: values } : { key } };
}

/** Opens a path of the site: the app's own screen for a calculator, pathway or scene, else the site viewer. */
export function openSiteHref(path: string, title = '') {
  router.push(routeOf(path, title));
}

/** Scheme and "www." aside: the host with its port, and what follows it. */
const partsOf = (address: string) => /^https?:\/\/(?:www\.)?([^/?#]*)(.*)$/is.exec(address);

const SITE_DOMAIN = partsOf(SITE)?.[1]?.toLowerCase();

/** Opens the target of a link inside a text. */
export function openLink(target: string, text: string) {
  const [, host, rest] = partsOf(target) ?? [];
  const foreign = host !== undefined && host.toLowerCase() !== SITE_DOMAIN;
  const path = foreign ? '' : (rest ?? target);
  if (path.startsWith('/')) openSiteHref(path, text);
  else browser.open(foreign ? target : siteUrl(path)).catch(() => {});
}
