import type { Href } from 'expo-router';

/**
 * What has a page on the site and a screen in the app: the word of its section (`abroad` in the site's other
 * languages), and its screen.
 */
const SECTIONS = {
  tool: { word: 'linchuang', abroad: 'tools', screen: '/tool/[key]' },
  pathway: { word: 'lujing', abroad: 'pathways', screen: '/pathway/[key]' },
  scene: { word: 'changjing', abroad: 'scenes', screen: '/scene/[key]' },
  pack: { word: 'banci', abroad: 'banci', screen: '/pack/[id]' },
  post: { word: 'square', abroad: 'square', screen: '/post/[slug]' },
  orbisca: { word: 'orbisca', abroad: 'orbisca', screen: '/orbisca/[id]' },
  /** The site knows an agent by a word, the app by its id. */
  agent: { word: 'zhinengti', abroad: 'zhinengti', screen: '/agent/[id]' },
} as const;

export type SiteKind = keyof typeof SECTIONS;

/** A place of the site. `key` is empty for a section's own page; `isBelow` is what follows the key, as "/history". */
export type SitePlace = { kind: SiteKind; key: string; below: string; query: URLSearchParams };

const KINDS = Object.keys(SECTIONS) as SiteKind[];

/** The kinds of the catalogue, whose links in texts and search results open the app's own screen. */
export const isCatalogueKind = (kind: string) => kind === 'tool' || kind === 'pathway' || kind === 'scene';

/** The path of an item's page, or without a key of its section's. The key is inserted as it is. */
export function sitePath(kind: SiteKind, key = '', lang = 'zh'): string {
  const { word, abroad } = SECTIONS[kind];
  const section = lang === 'zh' ? `/${word}` : `/${lang}/${abroad}`;
  return key ? `${section}/${key}` : section;
}

/** The place that a path of the Chinese site names; null outside the sections, and for a key that doesn't decode. */
export function parseSitePath(path: string): SitePlace | null {
  const [, word, segment = '', below = '', query] =
    /^\/([^/?#]+)(?:\/([^/?#]+))?([^?#]*)(?:\?([^#]*))?/.exec(path) ?? [];
  const kind = KINDS.find(name => SECTIONS[name].word === word);
  try {
    return kind ? { kind, key: decodeURIComponent(segment), below, query: new URLSearchParams(query) } : null;
  } catch {
    return null;
  }
}

/** The route of an item's screen. */
export function screenRoute(kind: SiteKind, key: string, params: Record<string, string> = {}): Href {
  const pathname = SECTIONS[kind].screen;
  const keyName = pathname.slice(pathname.indexOf('[') + 1, -1);
  return { pathname, params: { ...params, [keyName]: key } } as Href;
}
