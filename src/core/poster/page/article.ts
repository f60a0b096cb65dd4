import { CITED_NUMBERS } from '#/core/markdown/citation';
import { headingLevels } from '#/core/poster/headingLevels';
import type { PosterBlock } from '#/core/poster/payload';

export const ARTICLE = 'main.agd';
const SUMMARY = '.agd-sum';
const QUESTIONS_AND_ANSWERS = '.agd-qa';
const ANY_PART = `.agd-sec,${QUESTIONS_AND_ANSWERS}`;

const SKIPPED =
  'script,style,button,details,nav,svg,noscript,form,input,select,textarea,hr,' +
  '.agd-tools,.agd-full,.agd-act,.agd-ocr,.agd-meta';
const INNER_BLOCKS = 'p,div,ul,ol,table,figure,img,h2,h3,h4,h5,blockquote,section';

const MAX_ROWS = 60;

const CITATION = new RegExp(`^\\s*\\[?\\s*${CITED_NUMBERS}\\s*\\]?\\s*$`);
const SUPERSCRIPTS: Readonly<Record<string, string | undefined>> = {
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

/** True if the element becomes a block of its own and doesn't belong to the text around it. */
function isSeparateBlock(element: Element): boolean {
  // One selector with `:is` and `:not` could say this, too, but Chromium 80 doesn't understand it.
  const isListOutsideTable = element.matches('ul,ol') && !element.closest('td,th');
  return isListOutsideTable || element.matches('table,figure,img');
}

/** True if the picture for sharing leaves out this part of the article, or a part that contains it. */
function isInsideSkipped(element: Element): boolean {
  let ancestor: Element | null = element;
  while (ancestor && !ancestor.matches(ARTICLE)) {
    if (isSkipped(ancestor)) return true;
    ancestor = ancestor.parentElement;
  }
  return false;
}

export function visibleText(element: Element | null): string {
  // biome-ignore lint/performance/useDomNodeTextContent: hidden parts must stay out.
  return element instanceof HTMLElement ? element.innerText.trim() : '';
}

/** Turns a raised text into a citation ("[1]") or, after a number or unit, into an exponent ("10⁹/L", not "109/L"). */
function superscriptText(element: Element, textBefore: string): string {
  const text = element.textContent ?? '';
  const mayBeExponent = element.matches('sup:not(.ag-cite)') && !/[[\]]/.test(text) && !element.querySelector('a');
  const withoutBoldMarks = textBefore.replace(/\*+$/, '');
  const followsNumberOrUnit = /[A-Za-z0-9µμ]$/.test(withoutBoldMarks);
  const isCitation = CITATION.test(text) && !(mayBeExponent && followsNumberOrUnit);
  if (isCitation) return `[${text.replace(/[[\]\s]/g, '')}]`;
  const raised = [...text.trim()].map(character => SUPERSCRIPTS[character]);
  if (!raised.includes(undefined)) return raised.join('');
  const isDecimal = /^[-−–]?\d+\.\d+$/.test(text);
  return isDecimal ? `^${text}` : text;
}

function markBold(text: string): string {
  const plain = text.replace(/\*\*/g, '');
  // A text with a star of its own, such as "HLA-B*27", can't be bold: the star would end the bold part.
  return !plain.trim() || plain.includes('*') ? plain : plain.replace(/^(\s*)(.*?)(\s*)$/s, '$1**$2**$3');
}

/** The text of an element, with Markdown for its bold parts and citations. */
function inlineText(element: Element): string {
  return markedText(element)
    .replace(/ *\n */g, '\n')
    .trim();
}

function markedText(parent: Element): string {
  let text = '';
  for (const node of parent.childNodes) {
    if (node instanceof Text) text += node.data.replace(/\s+/g, ' ');
    if (!(node instanceof Element) || isSeparateBlock(node) || isSkipped(node)) continue;
    if (node.matches('br')) text += '\n';
    else if (node.matches('sup,.ag-cite')) text += superscriptText(node, text);
    else if (node.matches('strong,b')) text += markBold(markedText(node));
    else if (node.matches('p,div,li')) {
      const inner = markedText(node).trim();
      if (inner) text = `${text.trimEnd()}\n${inner}\n`;
    } else text += markedText(node);
  }
  return text;
}

/** The texts of a table's cells. A cell that spans several columns or rows is repeated in each, so none is misread. */
function tableCells(rows: readonly Element[]): string[][] {
  const textsOf = new Map(rows.map(row => [row, [] as string[]]));
  const mostCellsInRow = Math.max(0, ...rows.map(row => row.children.length));
  for (const [index, row] of rows.entries()) {
    const rowsFromHere = rows.slice(index).filter(other => other.parentElement === row.parentElement);
    for (const cell of row.children) {
      const { colSpan = 1, rowSpan = 1 } = cell as Partial<HTMLTableCellElement>;
      const text = inlineText(cell);
      const firstColumn = firstEmptyIndex(textsOf.get(row)!);
      const lastColumn = Math.max(firstColumn, Math.min(firstColumn + colSpan, mostCellsInRow) - 1);
      // In HTML, a `rowSpan` of 0 means all remaining rows.
      const spannedRows = rowSpan === 0 ? rowsFromHere : rowsFromHere.slice(0, rowSpan);
      for (const spannedRow of spannedRows)
        for (let column = firstColumn; column <= lastColumn; column++) textsOf.get(spannedRow)![column] = text;
    }
  }
  return [...textsOf.values()].map(texts => Array.from(texts, text => text ?? ''));
}

function firstEmptyIndex(texts: readonly string[]): number {
  let index = 0;
  while (texts[index] !== undefined) index++;
  return index;
}

/** Returns a function that reads one part of an article. It skips pictures that were already in an earlier part. */
function articleReader() {
  const seenPictures = new Set<string>();

  function picture(image: Element | null, caption: string): PosterBlock[] {
    const src = image?.getAttribute('src') || image?.getAttribute('data-src') || '';
    if (!image || !src || /^data:/i.test(src) || seenPictures.has(src) || image.closest('button')) return [];
    seenPictures.add(src);
    return [{ t: 'img', src, cap: caption.trim() }];
  }

  function table(element: Element): PosterBlock[] {
    const lines = [...element.querySelectorAll('tr')];
    const rows = tableCells(lines.slice(0, MAX_ROWS)).filter(cells => cells.length);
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

  /** Gives headings the level of their tag (1 to 6). `readPart` changes the levels when all headings are known. */
  function readBlocks(parent: Element): PosterBlock[] {
    return [...parent.childNodes].flatMap((node): PosterBlock[] => {
      if (node instanceof Text) return node.data.trim() ? [{ t: 'p', text: node.data.trim() }] : [];
      if (!(node instanceof Element) || isSkipped(node)) return [];
      if (/^H[1-6]$/.test(node.tagName)) {
        const text = visibleText(node);
        return text ? [{ t: 'h', lv: Number(node.tagName[1]), text }] : [];
      }
      if (node.matches('ul,ol')) return list(node, 0);
      if (node.matches('table')) return table(node);
      const figureImage = node.matches('figure') && node.querySelector('img');
      if (figureImage) return picture(figureImage, visibleText(node.querySelector('figcaption')));
      if (node.matches('img')) return picture(node, node.getAttribute('alt') ?? '');
      if (!node.matches('p,blockquote') && node.querySelector(INNER_BLOCKS)) return readBlocks(node);
      const text = inlineText(node);
      if (!text) return [];
      return [{ t: node.matches('blockquote,.agd-warn,.agd-one') ? 'quote' : 'p', text }];
    });
  }

  return function read(part: Element): PosterBlock[] {
    const blocks = readBlocks(part);
    const levelOf = headingLevels(blocks.flatMap(block => (block.t === 'h' ? block.lv : [])));
    return blocks.map(block => (block.t === 'h' ? { ...block, lv: levelOf(block.lv) } : block));
  };
}

/** Reads an article: first its summary, then its questions and answers, then its sections. */
export function articleBlocks(article: Element): PosterBlock[] {
  const readPart = articleReader();
  const summary = article.querySelector(SUMMARY);
  const summaryText = summary ? inlineText(summary).replace(/^(?:\*\*摘要[:：]?\*\*|摘要)[:：]?\s*/, '') : '';
  const isInsideOtherPart = (part: Element) => part.parentElement!.closest(ANY_PART) !== null;
  const parts = [...article.querySelectorAll(ANY_PART)].filter(
    part => !isInsideSkipped(part) && !isInsideOtherPart(part),
  );
  const questions = article.querySelector(QUESTIONS_AND_ANSWERS);
  const questionsFirst = [...parts.filter(part => part === questions), ...parts.filter(part => part !== questions)];
  return [
    ...(summaryText ? [{ t: 'box' as const, title: '摘要', text: summaryText }] : []),
    ...questionsFirst.flatMap(readPart),
  ];
}
