import type { Href } from 'expo-router';

/**
 * The kinds of content that have a page on the site and a screen in the app. `chineseWord` is part of the addresses of
 * Chinese pages, `foreignWord` of pages in other languages.
 */
const SECTIONS = {
  tool: { chineseWord: 'linchuang', foreignWord: 'tools', screen: '/tool/[key]' },
  pathway: { chineseWord: 'lujing', foreignWord: 'pathways', screen: '/pathway/[key]' },
  scene: { chineseWord: 'changjing', foreignWord: 'scenes', screen: '/scene/[key]' },
  pack: { chineseWord: 'banci', foreignWord: 'banci', screen: '/pack/[id]' },
  post: { chineseWord: 'square', foreignWord: 'square', screen: '/post/[slug]' },
  orbisca: { chineseWord: 'orbisca', foreignWord: 'orbisca', screen: '/orbisca/[id]' },
  /** The cardiology agent has the address "/zhinengti/xinnei" on the site, but "/agent/cardio" in the app. */
  agent: { chineseWord: 'zhinengti', foreignWord: 'zhinengti', screen: '/agent/[id]' },
} as const;

export type SiteKind = keyof typeof SECTIONS;

/** A page of the site. `key` is empty for a list page. `below` is the path after the key, such as "/history". */
export type SitePlace = { kind: SiteKind; key: string; below: string; query: URLSearchParams };

const SITE_KINDS = Object.keys(SECTIONS) as SiteKind[];

/** True for content that the app has itself. Links to it open a screen of the app instead of the site's page. */
export const isCatalogueKind = (kind: string) => kind === 'tool' || kind === 'pathway' || kind === 'scene';

/** Returns the path of an item's page, or of the list page if there is no key. The key must already be encoded. */
export function sitePath(kind: SiteKind, key = '', lang = 'zh'): string {
  const { chineseWord, foreignWord } = SECTIONS[kind];
  const section = lang === 'zh' ? `/${chineseWord}` : `/${lang}/${foreignWord}`;
  return key ? `${section}/${key}` : section;
}

/** Reads a Chinese page's path, such as "/linchuang/KEY". Null if the app has no such screen or KEY is invalid. */
export function parseSitePath(path: string): SitePlace | null {
  const [, word, segment = '', below = '', query] =
    /^\/([^/?#]+)(?:\/([^/?#]+))?([^?#]*)(?:\?([^#]*))?/.exec(path) ?? [];
  const kind = SITE_KINDS.find(name => SECTIONS[name].chineseWord === word);
  if (!kind) return null;
  try {
    return { kind, key: decodeURIComponent(segment), below, query: new URLSearchParams(query) };
  } catch {
    return null;
  }
}

/** Returns the route of an item's screen in the app. */
export function screenRoute(kind: SiteKind, key: string, params: Record<string, string> = {}): Href {
  const pathname = SECTIONS[kind].screen;
  const keyName = pathname.slice(pathname.indexOf('[') + 1, -1);
  return { pathname, params: { ...params, [keyName]: key } } as Href;
}
