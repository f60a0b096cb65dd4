import { raised } from '#/core/text/raised';
import { type ArticleChild, type ArticleNode, classTest } from './htmlTree';

const DROPPED_TAGS = new Set(['button', 'nav', 'form', 'header', 'footer', 'input', 'select', 'textarea']);
const hasDroppedClass = classTest(
  'agd-sum',
  'agd-en',
  'agd-src',
  'agd-act',
  'agd-note',
  'agd-crumb',
  'agd-meta',
  'agd-side',
  'agd-btn',
  'agd-full-n',
);

/** The page's controls, and what the item screen shows from the item's own data. */
export const isDropped = (node: ArticleNode) => DROPPED_TAGS.has(node.tag) || hasDroppedClass(node);

const BLOCKS_OF_THEIR_OWN = new Set(['ul', 'ol', 'details']);

/** The text of an element, with bold parts and links as Markdown marks. */
export function inline(child: ArticleChild, keepSpace = false): string {
  if (typeof child === 'string') return keepSpace ? child : child.replace(/\s+/g, ' ');
  if (isDropped(child) || BLOCKS_OF_THEIR_OWN.has(child.tag)) return '';
  if (child.tag === 'br') return '\n';
  const text = child.kids.map(kid => inline(kid, keepSpace)).join('');
  const words = text.trim();
  const href = child.attrs.get('href');
  if (child.tag === 'strong' || child.tag === 'b') return words && `**${words}**`;
  if (child.tag === 'a' && href && words) return `[${words.replace(/[[\]]/g, '')}](${href})`;
  return child.tag === 'sup' ? raised(text) : text;
}

export const clean = (text: string) =>
  text
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();

export const textOf = (child: ArticleChild | undefined, keepSpace = false) =>
  child ? clean(inline(child, keepSpace)) : '';
