import type { Href } from 'expo-router';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { SITE, siteUrl } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { isCatalogueKind, parseSitePath, screenRoute } from '#/core/site/sitePaths';

function routeOf(path: string, title: string): Href {
  const page = parseSitePath(path);
  if (!page?.key || page.below || !isCatalogueKind(page.kind)) return viewerRoute(path, title);
  const v = page.kind === 'tool' && page.query.get('v');
  return screenRoute(page.kind, page.key, v ? { v } : {});
}

/** Opens a page of the site. Calculators, pathways and workflows have their own screens, other pages a viewer. */
export function openSiteHref(path: string, title = '') {
  router.push(routeOf(path, title));
}

/** Splits an address into the host with its port, and the path. "https://" and "www." are left out. */
const hostAndPath = (address: string) => /^https?:\/\/(?:www\.)?([^/?#]*)(.*)$/is.exec(address);

const SITE_DOMAIN = hostAndPath(SITE)?.[1]?.toLowerCase();

/** Opens a link in a text: a page of the site inside the app, any other address outside the app. */
export function openLink(target: string, text: string) {
  const [, host, pathOnHost] = hostAndPath(target) ?? [];
  const isOtherSite = host !== undefined && host.toLowerCase() !== SITE_DOMAIN;
  const path = isOtherSite ? '' : (pathOnHost ?? target);
  if (path.startsWith('/')) openSiteHref(path, text);
  else void openExternal(isOtherSite ? target : siteUrl(path));
}
