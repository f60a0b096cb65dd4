import { inlineRuns } from '#/core/markdown/inlineRuns';
import type { PosterBlock, PosterPayload } from '#/core/poster/payload';
import { sum } from '#/core/values/numbers';
import { COLORS } from './colors';
import { breakLines, type Line, type Measure, type TextStyle, widestWord } from './lines';

/** What to draw, in order; lengths are in design units. */
export type Item =
  | { kind: 'line'; x: number; y: number; line: Line }
  | {
      kind: 'box';
      x: number;
      y: number;
      width: number;
      height: number;
      fill?: string;
      border?: string;
      radius?: number;
    }
  | { kind: 'picture'; x: number; y: number; width: number; height: number; src: string };

export type Site = { address: string; host: string };

/** The loaded pictures by address. */
export type Pictures<Picture> = ReadonlyMap<string, Picture>;
type Size = { naturalWidth: number; naturalHeight: number };

export const WIDTH = 750;
const MARGIN = 40;
const CONTENT = WIDTH - 2 * MARGIN;
const BAND = 118;
const TOP = 148;
const MAX_HEIGHT = 12_000;
const CONTENT_LIMIT = MAX_HEIGHT - 210;

const NOTE: TextStyle = { size: 14, color: COLORS.muted, line: 24 };
const BODY: TextStyle = { size: 17, color: COLORS.text, line: 30 };
const CAPTION: TextStyle = { size: 14, color: COLORS.muted, line: 22 };
const STYLES = {
  title: { size: 30, color: COLORS.ink, line: 44, bold: true },
  source: { size: 15, color: COLORS.muted, line: 26 },
  quote: { size: 16, color: COLORS.quote, line: 28 },
  box: { size: 16, color: COLORS.text, line: 28 },
  boxTitle: { size: 15, color: COLORS.primary, line: 30, bold: true },
  cell: { size: 15, color: COLORS.text, line: 24 },
  headCell: { size: 15, color: COLORS.ink, line: 24, bold: true },
  cardTitle: { size: 16, color: COLORS.ink, line: 26, bold: true },
  cardDetail: { size: 14, color: COLORS.muted, line: 22 },
} satisfies Record<string, TextStyle>;

function headingStyle(level: number): TextStyle {
  const size = level === 1 ? 19 : level === 2 ? 17.5 : 16.5;
  return { size, color: level === 1 ? COLORS.primary : COLORS.ink, line: Math.round(size * 1.65), bold: true };
}

const single = (text: string, size: number, weight: number, color: string): Line => [
  { text, size, weight, color, code: false },
];

/**
 * The widths of a table's columns: by their widest cells, together the content's width. A column too narrow for one
 * of its words gets more from the others, as a number broken in two would be misread.
 */
function columnWidths(rows: readonly string[][], head: boolean, measure: Measure): number[] {
  const { size } = STYLES.cell;
  const widest = (column: number, widthOf: (text: string, weight: number) => number) =>
    Math.max(
      ...rows.map((row, index) => {
        const plain = inlineRuns(row[column] ?? '', true).map(run => run.text);
        return Math.min(320, widthOf(plain.join(''), head && index === 0 ? 700 : 400));
      }),
    );
  const columns = Array.from({ length: Math.max(0, ...rows.map(row => row.length)) }, (_, column) => column);
  const natural = columns.map(
    column =>
      16 + widest(column, (text, weight) => Math.max(...text.split('\n').map(line => measure(line, size, weight)))),
  );
  const shares = natural.map(width => Math.max(64, (CONTENT * width) / sum(natural)));
  const widths = shares.map(share => (share * CONTENT) / sum(shares));

  // One more than the margins, as widths are rounded down.
  const needed = columns.map(column => 17 + widest(column, text => widestWord(text, size, 700, measure)));
  const lacks = widths.map((width, column) => Math.max(0, needed[column]! - width));
  const spares = widths.map((width, column) => Math.max(0, width - needed[column]!));
  const moved = Math.min(sum(lacks), sum(spares));
  const fair = widths.map((width, column) =>
    Math.floor(moved ? width + (lacks[column]! * moved) / sum(lacks) - (spares[column]! * moved) / sum(spares) : width),
  );
  return fair.map((width, column) => (column === fair.length - 1 ? width + CONTENT - sum(fair) : width));
}

/** Lays a long image out: everything to draw, and the height of it all. */
export function compose<Picture extends Size>(
  payload: PosterPayload,
  site: Site,
  measure: Measure,
  pictures: Pictures<Picture>,
): { items: Item[]; height: number } {
  const { title = '', source = '', blocks = [] } = payload;
  const items: Item[] = [];
  let y = TOP;
  let limit = CONTENT_LIMIT;
  let cut = false;

  const linesOf = (text: string, style: TextStyle, width = CONTENT) =>
    breakLines(inlineRuns(text, true), style, width, measure);

  /** Marks the poster as cut when there is no room for a height. */
  function fits(height: number): boolean {
    if (y + height > limit) cut = true;
    return !cut;
  }

  function put(line: Line, style: TextStyle, x: number, top: number) {
    items.push({ kind: 'line', x, y: top + (style.line - style.size) / 2 - 1, line });
  }

  /** Places lines below each other, as far as they fit. */
  function write(lines: readonly Line[], style: TextStyle, x = MARGIN) {
    for (const line of lines) {
      if (!fits(style.line)) return;
      put(line, style, x, y);
      y += style.line;
    }
  }

  const place: { [Kind in PosterBlock['t']]: (block: Extract<PosterBlock, { t: Kind }>) => void } = {
    h({ lv, text }) {
      const style = headingStyle(lv);
      const lines = linesOf(text, style);
      y += lv === 1 ? 14 : 8;
      if (!fits(style.size * 1.7 + style.line * (lines.length - 1) + BODY.line)) return;
      write(lines, style);
      y += 4;
    },

    p({ text }) {
      write(linesOf(text, BODY), BODY);
      y += 6;
    },

    li({ text, mark = '•', depth = 0 }) {
      const weight = /\d/.test(mark) ? 600 : 700;
      const x = MARGIN + 24 * depth;
      const column = Math.max(18, measure(mark, BODY.size, weight) + 8);
      if (!fits(BODY.line)) return;
      put(single(mark, BODY.size, weight, COLORS.primary), BODY, x, y);
      write(linesOf(text, BODY, WIDTH - MARGIN - x - column), BODY, x + column);
      y += 3;
    },

    quote({ text }) {
      const style = STYLES.quote;
      const lines = linesOf(text, style, CONTENT - 16);
      if (!fits(style.line * Math.min(3, lines.length))) return;
      const top = y;
      write(lines, style, MARGIN + 16);
      items.push({ kind: 'box', x: MARGIN, y: top + 2, width: 4, height: y - top - 4, fill: COLORS.primary });
      y += 8;
    },

    box({ title: heading, text }) {
      const style = STYLES.box;
      const lines = linesOf(text, style, CONTENT - 32);
      const above = 16 + (heading ? STYLES.boxTitle.line : 0);
      const room = Math.floor((limit - y - above - 16) / style.line);
      const shown = lines.slice(0, room);
      if (room < 2) cut = true;
      if (cut) return;
      const height = above + shown.length * style.line + 16;
      items.push({ kind: 'box', x: MARGIN, y, width: CONTENT, height, fill: COLORS.pale, radius: 14 });
      if (heading)
        items.push({
          kind: 'line',
          x: MARGIN + 16,
          y: y + 16,
          line: single(heading, STYLES.boxTitle.size, 700, STYLES.boxTitle.color),
        });
      for (const [slot, line] of shown.entries()) put(line, style, MARGIN + 16, y + above + slot * style.line);
      y += height + 12;
      if (shown.length < lines.length) cut = true;
    },

    table({ rows, head }) {
      const widths = columnWidths(rows, head, measure);
      if (!widths.length) return;
      y += 4;
      const top = y;
      for (const [index, row] of rows.entries()) {
        const isHead = head && index === 0;
        const style = isHead ? STYLES.headCell : STYLES.cell;
        const cells = widths.map((width, column) => linesOf(row[column] ?? '', style, width - 16));
        const height = Math.max(...cells.map(lines => lines.length)) * style.line + 14;
        if (!fits(height)) break;
        if (isHead) items.push({ kind: 'box', x: MARGIN, y, width: CONTENT, height, fill: COLORS.head });
        let x = MARGIN;
        for (const [column, lines] of cells.entries()) {
          for (const [slot, line] of lines.entries()) put(line, style, x + 8, y + 7 + slot * style.line);
          x += widths[column]!;
        }
        y += height;
        items.push({ kind: 'box', x: MARGIN, y: y - 1, width: CONTENT, height: 1, fill: COLORS.line });
      }
      if (y > top) {
        items.push({ kind: 'box', x: MARGIN, y: top, width: CONTENT, height: 1, fill: COLORS.line });
        let x = MARGIN;
        for (const width of [0, ...widths]) {
          x += width;
          items.push({
            kind: 'box',
            x: Math.min(x, MARGIN + CONTENT - 1),
            y: top,
            width: 1,
            height: y - top,
            fill: COLORS.line,
          });
        }
      }
      y += 12;
    },

    img({ src, cap }) {
      const lines = cap ? linesOf(cap, CAPTION) : [];
      const picture = pictures.get(src);
      if (!picture) {
        write(lines, CAPTION);
        if (lines.length) y += 6;
        return;
      }
      const ratio = picture.naturalWidth / picture.naturalHeight;
      const height = Math.min(920, CONTENT / ratio);
      const width = height < 920 ? CONTENT : Math.max(120, 920 * ratio);
      const below = lines.length ? 8 + lines.length * CAPTION.line : 0;
      if (!fits(8 + height + below + 10)) return;
      y += 8;
      items.push({ kind: 'picture', x: (WIDTH - width) / 2, y, width, height, src });
      y += height;
      if (lines.length) y += 8;
      write(lines, CAPTION);
      y += 10;
    },

    src({ n, title: heading, sub }) {
      const titles = linesOf(heading, STYLES.cardTitle, CONTENT - 60).slice(0, 2);
      const details = sub ? linesOf(sub, STYLES.cardDetail, CONTENT - 60).slice(0, 1) : [];
      const height = 28 + titles.length * STYLES.cardTitle.line + details.length * STYLES.cardDetail.line;
      if (!fits(height)) return;
      const number = String(n);
      items.push(
        { kind: 'box', x: MARGIN, y, width: CONTENT, height, fill: COLORS.page, border: COLORS.line, radius: 10 },
        { kind: 'box', x: MARGIN + 8, y: y + 15, width: 24, height: 24, fill: COLORS.pale, radius: 12 },
        {
          kind: 'line',
          x: MARGIN + 20 - measure(number, 13, 700) / 2,
          y: y + 27 - 13 / 2,
          line: single(number, 13, 700, COLORS.primary),
        },
      );
      for (const [slot, line] of titles.entries())
        items.push({ kind: 'line', x: MARGIN + 50, y: y + 18 + slot * 26, line });
      const below = y + 14 + titles.length * 26 + 3;
      for (const line of details) items.push({ kind: 'line', x: MARGIN + 50, y: below, line });
      y += height + 8;
    },

    gap({ h = 8 }) {
      y += h;
    },
  };

  items.push(
    { kind: 'box', x: 0, y: 0, width: WIDTH, height: BAND, fill: COLORS.primary },
    { kind: 'line', x: MARGIN, y: 22, line: single('Nornwick', 36, 700, COLORS.page) },
    { kind: 'line', x: MARGIN, y: 72, line: single(payload.brand || 'Nornwick智能体', 16, 400, COLORS.brand) },
    {
      kind: 'line',
      x: WIDTH - MARGIN - measure(site.host, 16, 700),
      y: 36,
      line: single(site.host, 16, 700, COLORS.page),
    },
  );

  write(linesOf(title.trim(), STYLES.title), STYLES.title);
  y += 6;
  if (source.trim()) write(linesOf(source.trim(), STYLES.source), STYLES.source);
  y += 12;

  // Headings with nothing below them yet; they go when the poster is cut there.
  let headings: { from: number; y: number } | null = null;
  for (const block of blocks) {
    const before = { from: items.length, y };
    // A payload may come from a newer page: blocks of an unknown kind draw nothing.
    (place[block.t] as ((block: PosterBlock) => void) | undefined)?.(block);
    if (cut) {
      if (items.length === before.from) ({ y, from: items.length } = headings ?? before);
      break;
    }
    if (block.t === 'h') headings ??= before;
    else if (items.length > before.from) headings = null;
  }

  if (cut) {
    cut = false;
    limit = MAX_HEIGHT;
    y += 8;
    write(linesOf(payload.more || '内容较长，完整内容请打开下方网址。', NOTE), NOTE);
  }

  y += 22;
  const address = breakLines([{ kind: 'plain', text: payload.url || site.address }], NOTE, CONTENT, measure);
  const height = y + 122 + address.length * NOTE.line;
  const afterAddress = y + 50 + address.length * NOTE.line;
  items.push(
    { kind: 'box', x: MARGIN, y, width: CONTENT, height: 1, fill: COLORS.footerRule },
    { kind: 'line', x: MARGIN, y: y + 18, line: single(`Nornwick  ·  ${site.host}`, 16, 700, COLORS.primary) },
    ...address.map((line, index) => ({ kind: 'line' as const, x: MARGIN, y: y + 50 + index * NOTE.line, line })),
    {
      kind: 'line',
      x: MARGIN,
      y: afterAddress + 12,
      line: single('供执业医师工作参考，不替代临床判断。', NOTE.size, 400, NOTE.color),
    },
    { kind: 'box', x: 0, y: height - 8, width: WIDTH, height: 8, fill: COLORS.primary },
  );
  return { items, height };
}
