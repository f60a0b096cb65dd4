/*
 * Holds the fixed guides and turns them into what pages need: localized guides, summaries, a
 * drawer catalogue, a suggestion by hour, and links. A guide itself has only keys; its title,
 * blurb and labels come from the copy map, joined by guide id and by "kind:key". Every function
 * that takes a language passes it through the same resolver, so texts and links agree on the
 * language. Nothing here changes shared state, and the functions can be called in any order.
 */
import { sitePath } from '#/core/site/sitePaths';
import { SHIFT_GUIDE_COPY } from './copy';
import { SHIFT_GUIDE_UI, type ShiftGuideUi } from './uiTexts';

export { SHIFT_GUIDE_COPY, SHIFT_GUIDE_UI };

export type ShiftGuideItem = { kind: 'tool' | 'scene' | 'pathway'; key: string };
export type ShiftGuide = { id: string; icon: string; items: readonly ShiftGuideItem[] };

/**
 * The label is display text in the chosen language; kind and key stay the same in all languages.
 */
export type LocalizedShiftGuideItem = ShiftGuideItem & { label: string };
export type LocalizedShiftGuide = {
  id: string;
  icon: string;
  title: string;
  blurb: string;
  items: LocalizedShiftGuideItem[];
};
export type ShiftGuideSummary = { id: string; title: string; blurb: string; icon: string; count: number };

const tool = (key: string): ShiftGuideItem => ({ kind: 'tool', key });
const scene = (key: string): ShiftGuideItem => ({ kind: 'scene', key });
const pathway = (key: string): ShiftGuideItem => ({ kind: 'pathway', key });

/**
 * The order of guides and items is the order in which they are returned. An item may be in several
 * guides, as "nihss" is, but an id must be unique, because the lookup by id stops at the first
 * match.
 */
export const SHIFT_GUIDES: readonly ShiftGuide[] = [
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
 * Turns any input into a language that has copy. "EN" becomes "en", while undefined, an empty
 * string and "zh-CN" all end as "zh", since regional codes are not shortened.
 */
function resolveLanguage(lang: string | undefined): string {
  const code = (lang || 'zh').toLowerCase();
  return SHIFT_GUIDE_COPY.has(code) ? code : 'zh';
}

function localizeGuide(guide: ShiftGuide, lang?: string): LocalizedShiftGuide {
  // The fallback to Chinese is for the whole guide, not for single labels. If the copy exists but
  // lacks a label, the item shows its bare key.
  const copy = SHIFT_GUIDE_COPY.get(resolveLanguage(lang))?.get(guide.id) ?? SHIFT_GUIDE_COPY.get('zh')?.get(guide.id);
  return {
    ...guide,
    title: copy?.title ?? guide.id,
    blurb: copy?.blurb ?? '',
    items: guide.items.map(item => ({ ...item, label: copy?.labels[`${item.kind}:${item.key}`] ?? item.key })),
  };
}

export function getShiftGuide(id: string, lang = 'zh'): LocalizedShiftGuide | null {
  const guide = SHIFT_GUIDES.find(candidate => candidate.id === id);
  return guide ? localizeGuide(guide, lang) : null;
}

export function listShiftGuides(lang = 'zh'): ShiftGuideSummary[] {
  // Localizes the whole guide, though only the number of its items is kept.
  return SHIFT_GUIDES.map(guide => {
    const { id, title, blurb, icon, items } = localizeGuide(guide, lang);
    return { id, title, blurb, icon, count: items.length };
  });
}

/** Returns the guide that fits the hour of the day. Hours outside 0 to 23 are accepted, too: 30 means 6. */
export function suggestShiftGuideId(hour: number): string {
  // NaN and the infinities would pass through the remainder as NaN, so they are answered first.
  if (!Number.isFinite(hour)) return 'xiongtong';
  // The remainder of a negative number is negative in JavaScript, hence the added 24: -1 gives -1,
  // then 23, then 23. For 30 the steps are 6, 30 and 6.
  const hourOfDay = ((Math.floor(hour) % 24) + 24) % 24;
  // The night crosses midnight, so its two ends are joined by "or".
  if (hourOfDay >= 18 || hourOfDay < 6) return 'yeban';
  return hourOfDay < 12 ? 'chafang' : 'xiongtong';
}

function getShiftGuideUi(lang = 'zh'): ShiftGuideUi {
  // The cast holds only as long as the UI map has an entry for "zh".
  return SHIFT_GUIDE_UI.get(resolveLanguage(lang)) ?? (SHIFT_GUIDE_UI.get('zh') as ShiftGuideUi);
}

export function getShiftGuideSpotlightCopy(
  lang = 'zh',
): Pick<ShiftGuideUi, 'nowBadge' | 'nowRecommend' | 'suitableNow' | 'bannerPrefix'> {
  const { nowBadge, nowRecommend, suitableNow, bannerPrefix } = getShiftGuideUi(lang);
  return { nowBadge, nowRecommend, suitableNow, bannerPrefix };
}

export function buildShiftDrawerCatalog(lang = 'zh'): Record<string, { label: string; icon: string }> {
  return Object.fromEntries(
    SHIFT_GUIDES.map(guide => [guide.id, { label: localizeGuide(guide, lang).title, icon: guide.icon || '📦' }]),
  );
}

export function guideItemHref(item: Partial<ShiftGuideItem> | null | undefined, lang = 'zh'): string {
  // A missing item, a missing key and an empty key all give a link that leads to no other page.
  if (!item?.key) return '#';
  // A kind that is missing or unknown counts as a tool.
  const kind = item.kind === 'pathway' || item.kind === 'scene' ? item.kind : 'tool';
  return sitePath(kind, item.key, resolveLanguage(lang));
}

export function homeHref(lang = 'zh'): string {
  const code = resolveLanguage(lang);
  // Chinese is the site's default language and has no prefix: "EN" gives "/en", "xx" gives "/".
  return code === 'zh' ? '/' : `/${code}`;
}

function banciIndexHref(lang = 'zh'): string {
  return sitePath('pack', '', resolveLanguage(lang));
}

/**
 * The id is appended as it is, without a check that such a guide exists. "yeban" with the unknown
 * language "xx" gives "/banci/yeban".
 */
export function banciDetailHref(id: string, lang = 'zh'): string {
  return `${banciIndexHref(lang)}/${id}`;
}
