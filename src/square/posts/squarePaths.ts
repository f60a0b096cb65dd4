/*
 * Builds link strings for the post pages, the pages behind a post's anchor, and the doctor's login
 * and registration.
 */
import { isCatalogueKind, sitePath } from '#/core/site/sitePaths';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { isCategoryWithoutItems } from './anchors';

/** Addresses of the community's pages on the service's site. */

type Filters = { type?: string; key?: string; title?: string };

export function squareHomeHref(lang = 'zh', { type, key, title }: Filters = {}): string {
  const query = new URLSearchParams();
  // Skips empty filters; if none is left, the address gets no question mark.
  for (const [name, value] of Object.entries({ type, key, title })) if (value) query.set(name, value);
  return [sitePath('post', '', lang), query.toString()].filter(Boolean).join('?');
}

export const squareHref = (slug: string, lang = 'zh') => sitePath('post', slug, lang);

export function anchorHref(type: string, key: string, lang = 'zh'): string {
  if (isCategoryWithoutItems(type)) return squareHomeHref(lang, { type });
  // Guidelines open under the tool address. Without a key or a catalogue kind, the link falls back
  // to the home page.
  const kind = type === 'guideline' ? 'tool' : type;
  return key && isCatalogueKind(kind) ? sitePath(kind, key, lang) : squareHomeHref(lang);
}

/**
 * Chinese has no language prefix, 'en' gives /en/doctor/…, and a missing next leads to '/'.
 */
const doctorPage = (page: string) => (lang?: string, next?: string) =>
  `${lang && lang !== 'zh' ? `/${lang}` : ''}/doctor/${page}?next=${encodeUrlPart(next || '/')}`;

export const doctorLoginHref = doctorPage('login');
export const doctorRegisterHref = doctorPage('register');
