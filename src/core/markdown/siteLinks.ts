import type { Href } from 'expo-router';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { SITE, siteUrl } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { isCatalogueKind, parseSitePath, screenRoute } from '#/core/site/sitePaths';

function routeOf(path: string, title: string): Href {
  const place = parseSitePath(path);
  if (!place?.key || place.below || !isCatalogueKind(place.kind)) return viewerRoute(path, title);
  const v = place.kind === 'tool' && place.query.get('v');
  return screenRoute(place.kind, place.key, v ? { v } : {});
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
  else void openExternal(foreign ? target : siteUrl(path));
}
