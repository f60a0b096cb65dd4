import { withSuperscripts } from '#/core/text/withSuperscripts';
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

const BLOCK_TAGS = new Set(
  'p div section article aside blockquote pre hr h1 h2 h3 h4 h5 h6 ul ol li dl dt dd table caption tr td th figure figcaption'.split(
    ' ',
  ),
);

/** Where a block begins or ends. However many of them meet, `clean` makes one line break of them. */
const BLOCK_EDGE = '\u2029';

/** Marks the words of a text, and leaves a line break at either end outside the marks. */
function marked(text: string, mark: (words: string) => string): string {
  const words = text.trim();
  const edge = (space: string) => (/[\n\u2029]/.test(space) ? BLOCK_EDGE : '');
  if (!words) return edge(text);
  const start = text.indexOf(words);
  return edge(text.slice(0, start)) + mark(words) + edge(text.slice(start + words.length));
}

/** A round bracket would end the address in Markdown. */
const escaped = (href: string) => href.replaceAll('(', '%28').replaceAll(')', '%29');

/** The text of an element, with bold parts and links as Markdown marks. */
export function inline(child: ArticleChild, keepSpace = false): string {
  if (typeof child === 'string') return keepSpace ? child : child.replace(/\s+/g, ' ');
  if (isDropped(child)) return '';
  if (child.tag === 'details') return BLOCK_EDGE;
  if (child.tag === 'br') return '\n';
  const text = child.kids.map(kid => inline(kid, keepSpace)).join('');
  const href = child.attrs.get('href');
  if (BLOCK_TAGS.has(child.tag)) return BLOCK_EDGE + text + BLOCK_EDGE;
  if (child.tag === 'strong' || child.tag === 'b') return marked(text, words => `**${words}**`);
  if (child.tag === 'a' && href && text.trim())
    return marked(text, words => `[${words.replace(/[[\]]/g, '')}](${escaped(href)})`);
  return child.tag === 'sup' ? withSuperscripts(text) : text;
}

export const clean = (text: string) =>
  text
    .split(BLOCK_EDGE)
    .map(lines => lines.trim())
    .filter(Boolean)
    .join('\n')
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n');

export const textOf = (child: ArticleChild | undefined, keepSpace = false) =>
  child ? clean(inline(child, keepSpace)) : '';
