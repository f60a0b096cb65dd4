import type { Post } from '#/core/server/records';
import type { Palette, Tone } from '#/core/theme/palette';
import { DEFAULT_TITLES, SOURCE_PREFIXES, type Translations, TYPE_LABELS, TYPE_SHORT_LABELS } from './anchorWords';

/** The topic of a post: an item of the catalogue, such as a calculator, or only a category. */
export type PostAnchor = { anchorType: string; anchorKey: string; anchorTitle?: string };

export const ANCHOR_TYPES: readonly string[] = ['tool', 'pathway', 'guideline', 'scene'];
const CATEGORIES_WITHOUT_ITEMS = ['share', 'vent', 'research'] as const;
export const SQUARE_FILTER_TYPES: readonly string[] = [...ANCHOR_TYPES, ...CATEGORIES_WITHOUT_ITEMS];

/** Stands in place of an item's key if a post is about a whole category, such as all calculators. */
const WHOLE_CATEGORY = 'square';
const DEFAULT_CATEGORY = 'vent';

type CategoryWithoutItems = (typeof CATEGORIES_WITHOUT_ITEMS)[number];

export const isCategoryWithoutItems = (type: string): type is CategoryWithoutItems =>
  CATEGORIES_WITHOUT_ITEMS.some(free => free === type);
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
  return isCategoryWithoutItems(category)
    ? { anchorType: category, anchorKey: category, anchorTitle: DEFAULT_TITLE_OF[category]() }
    : { anchorType: category, anchorKey: WHOLE_CATEGORY, anchorTitle: typeLabel(category) };
}

/** Returns the text of the label with a post's topic, and the key of the page that a tap on the label opens, if any. */
export function shownAnchor(post: Pick<Post, 'anchor_type' | 'anchor_key' | 'anchor_title'>) {
  const type = post.anchor_type || DEFAULT_CATEGORY;
  const isAboutOneItem = isValidAnchorType(type) && post.anchor_key !== WHOLE_CATEGORY;
  const titleOfItem = isCategoryWithoutItems(type) ? undefined : post.anchor_title;
  return {
    type,
    label: titleOfItem || typeLabel(type),
    itemKey: (isAboutOneItem && post.anchor_key) || undefined,
  };
}

export function anchorTone({ tag }: Palette, type: string | undefined): Tone {
  if (!type) return tag.vent;
  return isCategoryWithoutItems(type) ? tag[type] : tag.anchor;
}
