/*
 * Defines the shift packs once, free of language, and derives from them the lists, links and texts
 * that pages show. A request goes from the pack's id to its definition, then through the copy map
 * to a localized object. Unknown languages end in Chinese, while an unknown id gives null, so
 * callers have to handle only the latter. The definitions are read and never changed; localizing
 * makes new objects.
 */
import { sitePath } from '#/core/site/sitePaths';
import { SHIFT_PACK_COPY } from './copy';
import { SHIFT_PACK_UI, type ShiftPackUi } from './uiTexts';

export { SHIFT_PACK_COPY, SHIFT_PACK_UI };

/**
 * Kind and key together identify an item. The key alone is not enough: "chest_pain" is a scene
 * here, and other kinds have key lists of their own.
 */
export type ShiftPackItem = { kind: 'tool' | 'scene' | 'pathway'; key: string };
export type ShiftPack = { id: string; icon: string; items: readonly ShiftPackItem[] };

export type LocalizedShiftPackItem = ShiftPackItem & { label: string };
export type LocalizedShiftPack = {
  id: string;
  icon: string;
  title: string;
  blurb: string;
  items: LocalizedShiftPackItem[];
};
export type ShiftPackSummary = { id: string; title: string; blurb: string; icon: string; count: number };

const tool = (key: string): ShiftPackItem => ({ kind: 'tool', key });
const scene = (key: string): ShiftPackItem => ({ kind: 'scene', key });
const pathway = (key: string): ShiftPackItem => ({ kind: 'pathway', key });

/**
 * A new pack needs copy under the same id, with a label for each "kind:key", or its title and
 * labels fall back to the bare id and keys. The item counts, 8, 7, 6 and 9, are also written in
 * the test.
 */
export const SHIFT_PACKS: readonly ShiftPack[] = [
  {
    id: 'yeban',
    icon: '🌙',
    items: [
      tool('nihss'),
      tool('heart_score'),
      tool('wells_pe'),
      scene('pe'),
      tool('qsofa'),
      scene('sepsis'),
      tool('gcs'),
      scene('chest_pain'),
    ],
  },
  {
    id: 'chafang',
    icon: '☀️',
    items: [tool('egfr'), tool('news2'), tool('mews'), tool('aki_kdigo'), pathway('aki'), tool('curb65'), tool('sofa')],
  },
  {
    id: 'zuzhong',
    icon: '🟢',
    items: [
      scene('stroke_code'),
      tool('nihss'),
      tool('stroke_thrombolysis'),
      pathway('stroke'),
      tool('abcd2'),
      tool('gcs'),
    ],
  },
  {
    id: 'xiongtong',
    icon: '❤️',
    items: [
      scene('chest_pain'),
      tool('heart_score'),
      tool('timi'),
      tool('timi_stemi'),
      tool('grace'),
      tool('killip'),
      pathway('stemi'),
      pathway('nste_acs'),
      tool('acs_antithrombotic'),
    ],
  },
];

/**
 * Asks the copy map and not the UI map, so a language without copy is treated as unknown even if
 * it has UI texts.
 */
function resolveLanguage(lang: string | undefined): string {
  const code = (lang || 'zh').toLowerCase();
  return SHIFT_PACK_COPY.has(code) ? code : 'zh';
}

export function localizePack(pack: ShiftPack, lang?: string): LocalizedShiftPack {
  // The second lookup serves a language that has copy in general but none for this pack.
  const copy = SHIFT_PACK_COPY.get(resolveLanguage(lang))?.get(pack.id) ?? SHIFT_PACK_COPY.get('zh')?.get(pack.id);
  // The spread brings id and icon along; the items after it replace the plain ones with labelled
  // copies, so the shared definition stays untouched.
  return {
    ...pack,
    title: copy?.title ?? pack.id,
    blurb: copy?.blurb ?? '',
    items: pack.items.map(item => ({ ...item, label: copy?.labels[`${item.kind}:${item.key}`] ?? item.key })),
  };
}

export function getShiftPack(id: string, lang = 'zh'): LocalizedShiftPack | null {
  // The comparison is exact: "YEBAN" finds nothing and gives null.
  const pack = SHIFT_PACKS.find(candidate => candidate.id === id);
  return pack ? localizePack(pack, lang) : null;
}

export function listShiftPacks(lang = 'zh'): ShiftPackSummary[] {
  return SHIFT_PACKS.map(pack => {
    const { id, title, blurb, icon, items } = localizePack(pack, lang);
    return { id, title, blurb, icon, count: items.length };
  });
}

/** The pack that suits an hour of the day; hours outside 0 to 23 wrap. */
export function suggestShiftPackId(hour: number): string {
  // An hour that is no finite number gets the same pack as the afternoon.
  if (!Number.isFinite(hour)) return 'xiongtong';
  // Rounds down before wrapping, so -0.5 becomes -1 and then 23, and 6.9 becomes 6.
  const h = ((Math.floor(hour) % 24) + 24) % 24;
  if (h >= 18 || h < 6) return 'yeban';
  // The night is already excluded, so this splits only the hours 6 to 17: 11 gives "chafang", 12
  // gives "xiongtong".
  return h < 12 ? 'chafang' : 'xiongtong';
}

export function getShiftPackUi(lang = 'zh'): ShiftPackUi {
  // The language is resolved against the copy map, so this map could still lack it; then the
  // Chinese texts are used.
  return SHIFT_PACK_UI.get(resolveLanguage(lang)) ?? (SHIFT_PACK_UI.get('zh') as ShiftPackUi);
}

export function getShiftPackSpotlightCopy(
  lang = 'zh',
): Pick<ShiftPackUi, 'nowBadge' | 'nowRecommend' | 'suitableNow' | 'bannerPrefix'> {
  // Picks four texts, so the caller gets plain strings without the two functions in the full set.
  const { nowBadge, nowRecommend, suitableNow, bannerPrefix } = getShiftPackUi(lang);
  return { nowBadge, nowRecommend, suitableNow, bannerPrefix };
}

/**
 * Keyed by pack id for direct lookup. If two packs had the same id, the later one would replace
 * the earlier.
 */
export function buildShiftDrawerCatalog(lang = 'zh'): Record<string, { label: string; icon: string }> {
  return Object.fromEntries(
    SHIFT_PACKS.map(pack => [pack.id, { label: localizePack(pack, lang).title, icon: pack.icon || '📦' }]),
  );
}

export function packItemHref(item: Partial<ShiftPackItem> | null | undefined, lang = 'zh'): string {
  if (!item?.key) return '#';
  // The item may be partial, so its kind is narrowed here to one of the three that sitePath is
  // given for items.
  const kind = item.kind === 'pathway' || item.kind === 'scene' ? item.kind : 'tool';
  return sitePath(kind, item.key, resolveLanguage(lang));
}

export function homeHref(lang = 'zh'): string {
  const code = resolveLanguage(lang);
  return code === 'zh' ? '/' : `/${code}`;
}

/**
 * The empty key asks for the section's own page instead of an item's. The detail link adds a slash
 * and the id to this result.
 */
export function banciIndexHref(lang = 'zh'): string {
  return sitePath('pack', '', resolveLanguage(lang));
}

export function banciDetailHref(id: string, lang = 'zh'): string {
  return `${banciIndexHref(lang)}/${id}`;
}
