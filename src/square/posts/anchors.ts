import type { Post } from '#/core/server/records';
import type { Palette, Tone } from '#/core/theme/palette';
import { DEFAULT_TITLES, SOURCE_PREFIXES, type Translations, TYPE_LABELS, TYPE_SHORT_LABELS } from './anchorWords';

/** The topic of a post: an item of the catalogue, such as a calculator, or only a category. */
export type PostAnchor = { anchorType: string; anchorKey: string; anchorTitle?: string };

export const ANCHOR_TYPES: readonly string[] = ['tool', 'pathway', 'guideline', 'scene'];
/** Categories that have no items in the catalogue. */
const FREE_CATEGORIES = ['share', 'vent', 'research'] as const;
export const SQUARE_FILTER_TYPES: readonly string[] = [...ANCHOR_TYPES, ...FREE_CATEGORIES];

/** Stands in place of an item's key if a post is about a whole category, such as all calculators. */
const WHOLE_CATEGORY = 'square';
const DEFAULT_CATEGORY = 'vent';

type FreeCategory = (typeof FREE_CATEGORIES)[number];

export const isFreeCategory = (type: string): type is FreeCategory => FREE_CATEGORIES.some(free => free === type);
export const isValidAnchorType = (value: unknown) => ANCHOR_TYPES.includes(String(value));
export const isValidSquareFilterType = (value: unknown) => SQUARE_FILTER_TYPES.includes(String(value));

const labelFrom =
  (labels: typeof TYPE_LABELS) =>
  (type: string | undefined, lang = 'zh'): string =>
    type ? (labels[type]?.[lang] ?? labels[type]?.en ?? type) : '';

export const typeLabel = labelFrom(TYPE_LABELS);
export const typeShortLabel = labelFrom(TYPE_SHORT_LABELS);

const titleFrom =
  (titles: Translations) =>
  (lang = 'zh') =>
    titles[lang] ?? titles.zh;

export const ventDefaultTitle = titleFrom(DEFAULT_TITLES.vent);
export const shareDefaultTitle = titleFrom(DEFAULT_TITLES.share);
export const researchDefaultTitle = titleFrom(DEFAULT_TITLES.research);

export function fromBadge(source: string, lang = 'zh'): string {
  return source ? (SOURCE_PREFIXES[lang] ?? SOURCE_PREFIXES.en) + source : '';
}

export function toolAnchorType(tool?: { group?: string; guideline?: string } | null) {
  return tool?.group === '指南决策' || tool?.guideline ? 'guideline' : 'tool';
}

const DEFAULT_TITLE_OF = { vent: ventDefaultTitle, share: shareDefaultTitle, research: researchDefaultTitle };

/** Returns the topic (anchor) of a post that is about a whole category. */
export function categoryAnchor(category: string): PostAnchor {
  return isFreeCategory(category)
    ? { anchorType: category, anchorKey: category, anchorTitle: DEFAULT_TITLE_OF[category]() }
    : { anchorType: category, anchorKey: WHOLE_CATEGORY, anchorTitle: typeLabel(category) };
}

/** Returns the text of a post's chip, and the key of the item that a tap on the chip opens, if any. */
export function shownAnchor(post: Pick<Post, 'anchor_type' | 'anchor_key' | 'anchor_title'>) {
  const type = post.anchor_type || DEFAULT_CATEGORY;
  const key = post.anchor_key;
  const isAboutOneItem = isValidAnchorType(type) && key !== WHOLE_CATEGORY;
  return {
    type,
    label: (!isFreeCategory(type) && post.anchor_title) || typeLabel(type),
    itemKey: (isAboutOneItem && key) || undefined,
  };
}

export function anchorTone({ tag }: Palette, type: string | undefined): Tone {
  if (!type) return tag.vent;
  return isFreeCategory(type) ? tag[type] : tag.anchor;
}
