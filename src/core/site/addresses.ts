import { encodeUrlPart } from '#/core/text/wellFormed';

/**
 * Where the service is. `EXPO_PUBLIC_SITE` names it when the app is built; without it a web build speaks to the
 * address it was served from, and a phone build has no service: every call then fails as without a network.
 */
export const SITE = (process.env.EXPO_PUBLIC_SITE || globalThis.location?.origin || '').replace(/\/+$/, '');

/** Origin to which every API path is appended. */
export const API_BASE = SITE;

/** The site's host name for texts; the app's own name when no site is set. */
export const SITE_HOST = /^https?:\/\/([^/:]+)/i.exec(SITE)?.[1] ?? 'Nornwick';

export const APP_VERSION = '1.9.86';

export function siteUrl(path: string): string {
  if (/^https?:\/\//i.test(path)) return path;
  return `${SITE}${path.startsWith('/') ? '' : '/'}${path}`;
}

export function mediaUrl(key?: string | null, fallback?: string | null): string {
  return key ? `${API_BASE}/api/square/media?key=${encodeUrlPart(key)}` : (fallback ?? '');
}

export function parseAddress(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

const site = parseAddress(SITE);

/** The site answers under its host name with and without a leading "www.". */
export const SITE_HOSTS: readonly string[] = site ? [site.host, site.host.replace(/^www\./, '')] : [];

function isWebAddress({ protocol }: URL): boolean {
  return protocol === 'https:' || protocol === 'http:';
}

export function isOnSite(url: URL | null): boolean {
  return url !== null && isWebAddress(url) && SITE_HOSTS.includes(url.host);
}

/** On the site, and as secure as the site itself: plain http only where the whole site has nothing else. */
export function isSecurelyOnSite(url: URL): boolean {
  return isOnSite(url) && (url.protocol === 'https:' || url.protocol === site?.protocol);
}
