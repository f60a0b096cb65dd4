import { withSuperscripts } from '#/core/text/withSuperscripts';
import { type ArticleChild, type ArticleNode, classTest } from './htmlTree';

const DROPPED_TAGS = new Set(['button', 'nav', 'form', 'header', 'footer', 'input', 'select', 'textarea']);
const DROPPED_CLASSES = 'agd-sum agd-en agd-src agd-act agd-note agd-crumb agd-meta agd-side agd-btn agd-full-n';
const hasDroppedClass = classTest(...DROPPED_CLASSES.split(' '));

/** True for buttons and menus of the page, and for texts that the screen already shows above the article. */
export const isDropped = (node: ArticleNode) => DROPPED_TAGS.has(node.tag) || hasDroppedClass(node);

const BLOCK_TAG_NAMES =
  'p div section article aside blockquote pre hr h1 h2 h3 h4 h5 h6 ul ol li dl dt dd table caption tr td th figure figcaption';
const BLOCK_TAGS = new Set(BLOCK_TAG_NAMES.split(' '));

/** Marks where a block begins or ends. `cleanLineBreaks` turns several marks in a row into one line break. */
const BLOCK_EDGE = '\u2029';

/** Wraps the words of a text in Markdown. A line break before or after the words stays outside the Markdown. */
function wrapWords(text: string, wrap: (words: string) => string): string {
  const words = text.trim();
  const lineBreakIn = (space: string) => (/[\n\u2029]/.test(space) ? BLOCK_EDGE : '');
  if (!words) return lineBreakIn(text);
  const start = text.indexOf(words);
  return lineBreakIn(text.slice(0, start)) + wrap(words) + lineBreakIn(text.slice(start + words.length));
}

/** Escapes round brackets, because in Markdown they would end the address of the link. */
const escapeBrackets = (href: string) => href.replaceAll('(', '%28').replaceAll(')', '%29');

/** Returns the text of an element, with Markdown for its bold parts and links. */
export function inlineMarkdown(child: ArticleChild, keepSpace = false): string {
  if (typeof child === 'string') return keepSpace ? child : child.replace(/\s+/g, ' ');
  if (isDropped(child)) return '';
  if (child.tag === 'details') return BLOCK_EDGE;
  if (child.tag === 'br') return '\n';
  const text = child.kids.map(kid => inlineMarkdown(kid, keepSpace)).join('');
  const href = child.attrs.get('href');
  if (BLOCK_TAGS.has(child.tag)) return BLOCK_EDGE + text + BLOCK_EDGE;
  if (child.tag === 'strong' || child.tag === 'b') return wrapWords(text, words => `**${words}**`);
  if (child.tag === 'a' && href && text.trim())
    return wrapWords(text, words => `[${words.replace(/[[\]]/g, '')}](${escapeBrackets(href)})`);
  return child.tag === 'sup' ? withSuperscripts(text) : text;
}

export const cleanLineBreaks = (text: string) =>
  text
    .split(BLOCK_EDGE)
    .map(lines => lines.trim())
    .filter(Boolean)
    .join('\n')
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n');

export const textOf = (child: ArticleChild | undefined, keepSpace = false) =>
  child ? cleanLineBreaks(inlineMarkdown(child, keepSpace)) : '';
