import type { Href } from 'expo-router';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { SITE, siteUrl } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { isCatalogueKind, parseSitePath, screenRoute, sitePath } from '#/core/site/sitePaths';

function routeOf(path: string, title: string): Href {
  const page = parseSitePath(path);
  if (!page?.key || page.below || !isCatalogueKind(page.kind)) return viewerRoute(path, title);
  const v = page.kind === 'tool' && page.query.get('v');
  return screenRoute(page.kind, page.key, v ? { v } : {});
}

/**
 * Opens a page of the site. Calculators, pathways and workflows have their own screens, other pages a viewer. Fills in a
 * calculator with the values in its address, so only call it for the app's own results.
 */
export function openSiteHref(path: string, title = '') {
  router.push(routeOf(path, title));
}

/** Splits an address into the host with its port, and the path. "https://" and "www." are left out. */
const hostAndPath = (address: string) => /^https?:\/\/(?:www\.)?([^/?#]*)(.*)$/is.exec(address);

const SITE_DOMAIN = hostAndPath(SITE)?.[1]?.toLowerCase();

/** Removes the values from a calculator's address. In a text, such as an article, they belong to another patient. */
const withoutValues = (path: string) => (path.startsWith(`${sitePath('tool')}/`) ? path.replace(/\?.*/s, '') : path);

/** Opens a link in a text: a page of the site inside the app, any other address outside the app. */
export function openLink(target: string, text: string) {
  const [, host, pathOnHost] = hostAndPath(target) ?? [];
  const isOtherSite = host !== undefined && host.toLowerCase() !== SITE_DOMAIN;
  const path = isOtherSite ? '' : (pathOnHost ?? target);
  if (path.startsWith('/')) openSiteHref(withoutValues(path), text);
  else void openExternal(isOtherSite ? target : siteUrl(path));
}
