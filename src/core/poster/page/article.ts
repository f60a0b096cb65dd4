import { CITED_NUMBERS } from '#/core/markdown/citation';
import { headingLevels } from '#/core/poster/headingLevels';
import type { PosterBlock } from '#/core/poster/payload';
import { withSuperscripts } from '#/core/text/withSuperscripts';

export const ARTICLE = 'main.agd';
const SECTION = '.agd-sec';

const SKIPPED =
  'script,style,button,details,nav,svg,noscript,form,input,select,textarea,hr,' +
  '.agd-tools,.agd-full,.agd-act,.agd-ocr,.agd-meta';
const INNER_BLOCKS = 'p,div,ul,ol,table,figure,img,h2,h3,h4,h5,blockquote,section';
/** Blocks of their own, which an inline text leaves out. A table's cell holds no blocks, so a list in it is its lines. */
const APART = ':is(ul,ol):not(td *,th *),table,figure,img';

const MAX_ROWS = 60;

const CITATION = new RegExp(`^\\s*\\[?\\s*${CITED_NUMBERS}\\s*\\]?\\s*$`);
const SUPERSCRIPTS: Readonly<Record<string, string>> = {
  '0': '⁰',
  '1': '¹',
  '2': '²',
  '3': '³',
  '4': '⁴',
  '5': '⁵',
  '6': '⁶',
  '7': '⁷',
  '8': '⁸',
  '9': '⁹',
  '+': '⁺',
  '-': '⁻',
  '−': '⁻',
  '–': '⁻',
  n: 'ⁿ',
};

function isSkipped(element: Element): boolean {
  if (element.matches(SKIPPED)) return true;
  const { display, visibility } = getComputedStyle(element);
  return display === 'none' || visibility === 'hidden';
}

/** Also true inside of something skipped. */
function isLeftOut(element: Element): boolean {
  for (let at: Element | null = element; at && !at.matches(ARTICLE); at = at.parentElement)
    if (isSkipped(at)) return true;
  return false;
}

export function visibleText(element: Element | null): string {
  // biome-ignore lint/performance/useDomNodeTextContent: hidden parts must stay out.
  return element instanceof HTMLElement ? element.innerText.trim() : '';
}

/**
 * Raised text: a citation of sources, or else an exponent, which a plain "109/L" would falsify. Bare digits behind
 * a number or a unit are an exponent.
 */
function superscript(element: Element, before: string): string {
  const text = element.textContent ?? '';
  const exponent = element.matches('sup:not(.ag-cite)') && !/[[\]]/.test(text) && !element.querySelector('a');
  if (CITATION.test(text) && !(exponent && /[A-Za-z0-9µμ]\**$/.test(before)))
    return `[${text.replace(/[[\]\s]/g, '')}]`;
  const characters = [...text.trim()];
  return characters.every(character => character in SUPERSCRIPTS)
    ? characters.map(character => SUPERSCRIPTS[character]).join('')
    : withSuperscripts(text);
}

function bold(text: string): string {
  const plain = text.replace(/\*\*/g, '');
  // "HLA-B*27" can't be marked: its own star would end the mark.
  return !plain.trim() || plain.includes('*') ? plain : plain.replace(/^(\s*)(.*?)(\s*)$/s, '$1**$2**$3');
}

/** The text of an element with its bold parts and citations marked. */
function inlineText(element: Element): string {
  return joinedText(element)
    .replace(/ *\n */g, '\n')
    .trim();
}

function joinedText(parent: Element): string {
  let text = '';
  for (const node of parent.childNodes) {
    if (node instanceof Text) text += node.data.replace(/\s+/g, ' ');
    if (!(node instanceof Element) || node.matches(APART) || isSkipped(node)) continue;
    if (node.matches('br')) text += '\n';
    else if (node.matches('sup,.ag-cite')) text += superscript(node, text);
    else if (node.matches('strong,b')) text += bold(joinedText(node));
    else if (node.matches('p,div,li')) {
      const inner = joinedText(node).trim();
      if (inner) text = `${text.trimEnd()}\n${inner}\n`;
    } else text += joinedText(node);
  }
  return text;
}

/** A cell that spans several places stands in each of them: an empty one, or one moved aside, would be misread. */
function cellTexts(lines: readonly Element[]): string[][] {
  const rows = new Map(lines.map(line => [line, [] as string[]]));
  const columns = Math.max(0, ...lines.map(line => line.children.length));
  for (const [index, line] of lines.entries()) {
    const below = lines.slice(index).filter(other => other.parentElement === line.parentElement);
    let column = 0;
    for (const cell of line.children) {
      while (rows.get(line)![column] !== undefined) column++;
      const { colSpan = 1, rowSpan = 1 } = cell as Partial<HTMLTableCellElement>;
      const text = inlineText(cell);
      const end = Math.max(column + 1, Math.min(column + colSpan, columns));
      // A span of 0 rows reaches to the end of the table's part.
      for (const row of below.slice(0, rowSpan || undefined))
        for (let place = column; place < end; place++) rows.get(row)![place] = text;
      column = end;
    }
  }
  return [...rows.values()].map(cells => Array.from(cells, text => text ?? ''));
}

/** Reads an article's parts; a picture that was met before is left out. */
function articleReader() {
  const met = new Set<string>();

  function picture(image: Element | null, caption: string): PosterBlock[] {
    const src = image?.getAttribute('src') || image?.getAttribute('data-src') || '';
    if (!image || !src || /^data:/i.test(src) || met.has(src) || image.closest('button')) return [];
    met.add(src);
    return [{ t: 'img', src, cap: caption.trim() }];
  }

  function table(element: Element): PosterBlock[] {
    const lines = [...element.querySelectorAll('tr')];
    const rows = cellTexts(lines.slice(0, MAX_ROWS)).filter(cells => cells.length);
    return rows.length ? [{ t: 'table', rows, head: Boolean(lines[0]?.querySelector('th')) }] : [];
  }

  function list(element: Element, depth: number): PosterBlock[] {
    let number = element instanceof HTMLOListElement ? element.start : null;
    return [...element.children].flatMap(item => {
      if (!item.matches('li')) return [];
      const mark = number === null ? '•' : `${number++}.`;
      const text = inlineText(item);
      const inner = [...item.children].flatMap(child => {
        if (child.matches('ul,ol')) return list(child, depth + 1);
        return child.matches('table') ? table(child) : [];
      });
      return text ? [{ t: 'li' as const, text, mark, depth }, ...inner] : inner;
    });
  }

  /** Headings carry the depth of their tag until the whole part is read. */
  function walk(parent: Element): PosterBlock[] {
    return [...parent.childNodes].flatMap((node): PosterBlock[] => {
      if (node instanceof Text) return node.data.trim() ? [{ t: 'p', text: node.data.trim() }] : [];
      if (!(node instanceof Element) || isSkipped(node)) return [];
      if (/^H[1-6]$/.test(node.tagName)) {
        const text = visibleText(node);
        return text ? [{ t: 'h', lv: Number(node.tagName[1]), text }] : [];
      }
      if (node.matches('ul,ol')) return list(node, 0);
      if (node.matches('table')) return table(node);
      const figured = node.matches('figure') && node.querySelector('img');
      if (figured) return picture(figured, visibleText(node.querySelector('figcaption')));
      if (node.matches('img')) return picture(node, node.getAttribute('alt') ?? '');
      if (!node.matches('p,blockquote') && node.querySelector(INNER_BLOCKS)) return walk(node);
      const text = inlineText(node);
      if (!text) return [];
      return [{ t: node.matches('blockquote,.agd-warn,.agd-one') ? 'quote' : 'p', text }];
    });
  }

  return function read(part: Element): PosterBlock[] {
    const blocks = walk(part);
    const levelOf = headingLevels(blocks.flatMap(block => (block.t === 'h' ? block.lv : [])));
    return blocks.map(block => (block.t === 'h' ? { ...block, lv: levelOf(block.lv) } : block));
  };
}

/** The summary, the questions and answers, and the sections of an article, each part once. */
export function articleBlocks(article: Element): PosterBlock[] {
  const read = articleReader();
  const summary = article.querySelector('.agd-sum');
  const summaryText = summary ? inlineText(summary).replace(/^(?:\*\*摘要[:：]?\*\*|摘要)[:：]?\s*/, '') : '';
  const answers = article.querySelector('.agd-qa');
  const parts = [...article.querySelectorAll(`.agd-qa,${SECTION}`)].filter(
    part => !isLeftOut(part) && !part.parentElement!.closest(`${SECTION},.agd-qa`),
  );
  const first = answers && parts.includes(answers) ? [answers] : [];
  const ordered = [...first, ...parts.filter(part => part !== answers)];
  return [...(summaryText ? [{ t: 'box' as const, title: '摘要', text: summaryText }] : []), ...ordered.flatMap(read)];
}
