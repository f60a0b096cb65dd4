/*
 * Turns a payload into a flat list of things to draw, with absolute positions, and the total
 * height; it paints nothing itself. The helpers and the handlers in `addBlock` share the cursor
 * `y`, the `items` list, `bottomLimit` and `isCut`. Content runs down from the header block by
 * block until something doesn't fit; then a note replaces the rest, and the footer follows. The
 * order of `items` is the order of painting, so a background must be added before the text on it.
 */
import { inlineRuns } from '#/core/markdown/inlineRuns';
import type { PosterBlock, PosterPayload } from '#/core/poster/payload';
import { sum } from '#/core/values/numbers';
import { COLORS } from './colors';
import { breakLines, type Line, type Measure, type TextStyle, widestWord } from './lines';

/** One thing to draw: a line of text, a box or a picture. The whole image is `WIDTH` units wide. */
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

/** The loaded pictures, by address. */
export type Pictures<Picture> = ReadonlyMap<string, Picture>;
type Size = { naturalWidth: number; naturalHeight: number };

export const WIDTH = 750;
const MARGIN = 40;
/**
 * 750 - 2 * 40 = 670 units.
 */
const CONTENT_WIDTH = WIDTH - 2 * MARGIN;
const HEADER_HEIGHT = 118;
const CONTENT_TOP = 148;
/**
 * Content stops 210 units earlier. A one-line note (8 + 24) and a footer with a one-line address
 * (22 + 122 + 24) take 200 of them.
 */
const MAX_HEIGHT = 12_000;
/** The lowest place for content. Below it, there must be room for the footer. */
const CONTENT_BOTTOM = MAX_HEIGHT - 210;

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

/** The margins at the left and right of a table cell together. */
const CELL_MARGINS = 16;
/**
 * Applies before the widths are scaled to the content again, so a column can end slightly
 * narrower: 640 and 30 become 640 and 64, then about 609 and 61.
 */
const MIN_COLUMN_WIDTH = 64;
/** A cell with a longer text counts as this wide. Otherwise its column would take the space of the others. */
const MAX_CELL_WIDTH = 320;

const HEADING_SIZES: Readonly<Record<number, number>> = { 1: 19, 2: 17.5 };

function headingStyle(level: number): TextStyle {
  // Levels other than 1 and 2 get 16.5, which gives a line height of 27, because 16.5 * 1.65 =
  // 27.2.
  const size = HEADING_SIZES[level] ?? 16.5;
  return { size, color: level === 1 ? COLORS.primary : COLORS.ink, line: Math.round(size * 1.65), bold: true };
}

/**
 * Skips `breakLines`, so the text stays on one line however long it is.
 */
const oneSegment = (text: string, size: number, weight: number, color: string): Line => [
  { text, size, weight, color, code: false },
];

/**
 * Divides the content's width among a table's columns, in proportion to their widest cells. A column that is too narrow
 * for its longest word gets some width from the others, because a number that is broken in two would be misread.
 */
function tableColumnWidths(rows: readonly string[][], hasHead: boolean, measure: Measure): number[] {
  const { size } = STYLES.cell;
  // The longest row sets the number of columns. The 0 covers a table without rows, which gets no
  // columns and is then left out.
  const columns = Array.from({ length: Math.max(0, ...rows.map(row => row.length)) }, (_, column) => column);
  // Measures the text without its inline marks, and the head row as bold. The cap of
  // `MAX_CELL_WIDTH` also holds for the widest word.
  const widestCell = (column: number, widthOf: (text: string, weight: number) => number) =>
    Math.max(
      ...rows.map((row, index) => {
        const plainTexts = inlineRuns(row[column] ?? '', true).map(run => run.text);
        return Math.min(MAX_CELL_WIDTH, widthOf(plainTexts.join(''), hasHead && index === 0 ? 700 : 400));
      }),
    );
  const widestLine = (text: string, weight: number) =>
    Math.max(...text.split('\n').map(line => measure(line, size, weight)));
  const naturalWidths = columns.map(column => CELL_MARGINS + widestCell(column, widestLine));
  const scaledWidths = naturalWidths.map(width => (CONTENT_WIDTH * width) / sum(naturalWidths));
  const notTooNarrow = scaledWidths.map(width => Math.max(MIN_COLUMN_WIDTH, width));
  const widths = notTooNarrow.map(width => (width * CONTENT_WIDTH) / sum(notTooNarrow));

  // Adds 1, because the widths are rounded down.
  const widestWordIn = (text: string) => widestWord(text, size, 700, measure);
  const neededWidths = columns.map(column => 1 + CELL_MARGINS + widestCell(column, widestWordIn));
  // Moves width from columns with too much to columns with too little. Widths of 500, 100 and 70
  // with needs of 200, 150 and 90 lack 50 and 20, so the first column gives 70: 430, 150 and 90.
  // Taking the smaller sum keeps the givers from falling below their own need.
  const missing = widths.map((width, column) => Math.max(0, neededWidths[column]! - width));
  const spare = widths.map((width, column) => Math.max(0, width - neededWidths[column]!));
  const movedWidth = Math.min(sum(missing), sum(spare));
  const adjusted = widths.map((width, column) => {
    // Without this, a sum of 0 would be a divisor below and turn the widths into `NaN`.
    if (!movedWidth) return Math.floor(width);
    const gained = (missing[column]! * movedWidth) / sum(missing);
    const lost = (spare[column]! * movedWidth) / sum(spare);
    return Math.floor(width + gained - lost);
  });
  // Gives the last column the width that rounding has left over.
  const lastColumn = adjusted.length - 1;
  const restOfRounding = CONTENT_WIDTH - sum(adjusted);
  return adjusted.map((width, column) => (column === lastColumn ? width + restOfRounding : width));
}

/** Lays out a tall picture for sharing: returns everything to draw, and the height of the picture. */
export function compose<Picture extends Size>(
  payload: PosterPayload,
  site: Site,
  measure: Measure,
  pictures: Pictures<Picture>,
): { items: Item[]; height: number } {
  const { title = '', source = '', blocks = [] } = payload;
  const items: Item[] = [];
  // The top of the next thing to draw. Handlers move it down past what they add, including the gap
  // below.
  let y = CONTENT_TOP;
  let bottomLimit = CONTENT_BOTTOM;
  let isCut = false;

  const linesOf = (text: string, style: TextStyle, width = CONTENT_WIDTH) =>
    breakLines(inlineRuns(text, true), style, width, measure);

  /** True if there is room for this height. Otherwise the image is cut here. */
  function fitsOrCut(height: number): boolean {
    // Stays set once it is true, so nothing smaller that comes later can slip in below the cut. It
    // is reset just before the closing note.
    if (y + height > bottomLimit) isCut = true;
    return !isCut;
  }

  function addLine(line: Line, style: TextStyle, x: number, top: number) {
    // Centres the text in its line height, less 1 unit: body text starts (30 - 17) / 2 - 1 = 5.5
    // below `top`. The result is the top of the characters, not their baseline. `y` isn't moved
    // here.
    items.push({ kind: 'line', x, y: top + (style.line - style.size) / 2 - 1, line });
  }

  function addLines(lines: readonly Line[], style: TextStyle, x = MARGIN) {
    for (const line of lines) {
      // Lines that were added before stay, so a long text can end in the middle.
      if (!fitsOrCut(style.line)) return;
      addLine(line, style, x, y);
      y += style.line;
    }
  }

  // The mapped type demands a handler for each kind of block in the payload type.
  const addBlock: { [Kind in PosterBlock['t']]: (block: Extract<PosterBlock, { t: Kind }>) => void } = {
    h({ lv, text }) {
      const style = headingStyle(lv);
      const lines = linesOf(text, style);
      // If the heading doesn't fit, this gap is undone by the loop over the blocks, because no
      // item was added.
      y += lv === 1 ? 14 : 8;
      // Asks for room for the heading and one line of body text, so that it doesn't stand alone at
      // the end.
      if (!fitsOrCut(style.size * 1.7 + style.line * (lines.length - 1) + BODY.line)) return;
      addLines(lines, style);
      y += 4;
    },

    p({ text }) {
      addLines(linesOf(text, BODY), BODY);
      y += 6;
    },

    li({ text, mark = '•', depth = 0 }) {
      const weight = /\d/.test(mark) ? 600 : 700;
      const x = MARGIN + 24 * depth;
      // A wide mark pushes the text to the right: a mark of 20 units gets a column of 28, a narrow
      // bullet gets 18.
      const column = Math.max(18, measure(mark, BODY.size, weight) + 8);
      // Checked before the mark is added, so a mark can't appear without its first line of text.
      if (!fitsOrCut(BODY.line)) return;
      addLine(oneSegment(mark, BODY.size, weight, COLORS.primary), BODY, x, y);
      // The text keeps the right margin at any depth: at depth 1 with a column of 18, it has 750 -
      // 40 - 64 - 18 = 628 units.
      addLines(linesOf(text, BODY, WIDTH - MARGIN - x - column), BODY, x + column);
      y += 3;
    },

    quote({ text }) {
      const style = STYLES.quote;
      const lines = linesOf(text, style, CONTENT_WIDTH - 16);
      // Up to three lines must fit for the quote to begin. A longer quote may be cut after them.
      if (!fitsOrCut(style.line * Math.min(3, lines.length))) return;
      const top = y;
      addLines(lines, style, MARGIN + 16);
      // Added after the lines, because the bar is as long as the lines that were really drawn.
      items.push({ kind: 'box', x: MARGIN, y: top + 2, width: 4, height: y - top - 4, fill: COLORS.primary });
      y += 8;
    },

    box({ title: heading, text }) {
      const style = STYLES.box;
      const lines = linesOf(text, style, CONTENT_WIDTH - 32);
      const titleHeight = 16 + (heading ? STYLES.boxTitle.line : 0);
      // The box is shortened to the room that is left. With a heading and 200 units left, (200 -
      // 46 - 16) / 28 gives 4 lines and a height of 174.
      const linesThatFit = Math.floor((bottomLimit - y - titleHeight - 16) / style.line);
      const shownLines = lines.slice(0, linesThatFit);
      // With room for fewer than two lines, the whole box is left out, even if its text has just
      // one line.
      if (linesThatFit < 2) isCut = true;
      if (isCut) return;
      const height = titleHeight + shownLines.length * style.line + 16;
      items.push({ kind: 'box', x: MARGIN, y, width: CONTENT_WIDTH, height, fill: COLORS.pale, radius: 14 });
      if (heading)
        items.push({
          kind: 'line',
          x: MARGIN + 16,
          y: y + 16,
          line: oneSegment(heading, STYLES.boxTitle.size, 700, STYLES.boxTitle.color),
        });
      for (const [index, line] of shownLines.entries())
        addLine(line, style, MARGIN + 16, y + titleHeight + index * style.line);
      y += height + 12;
      // Set only after drawing, so that the shortened box stays and the note follows it.
      if (shownLines.length < lines.length) isCut = true;
    },

    table({ rows, head }) {
      const widths = tableColumnWidths(rows, head, measure);
      if (!widths.length) return;
      y += 4;
      const top = y;
      for (const [index, row] of rows.entries()) {
        const isHead = head && index === 0;
        const style = isHead ? STYLES.headCell : STYLES.cell;
        // A short row is filled up with empty cells. An empty text still has one line, so the row
        // keeps its height.
        const cells = widths.map((width, column) => linesOf(row[column] ?? '', style, width - CELL_MARGINS));
        const height = Math.max(...cells.map(lines => lines.length)) * style.line + 14;
        // Leaves only the loop, so that the rows above still get their frame.
        if (!fitsOrCut(height)) break;
        if (isHead) items.push({ kind: 'box', x: MARGIN, y, width: CONTENT_WIDTH, height, fill: COLORS.head });
        let x = MARGIN;
        for (const [column, lines] of cells.entries()) {
          for (const [lineIndex, line] of lines.entries()) addLine(line, style, x + 8, y + 7 + lineIndex * style.line);
          x += widths[column]!;
        }
        y += height;
        // Lies on the last unit of the row, so it takes no extra height.
        items.push({ kind: 'box', x: MARGIN, y: y - 1, width: CONTENT_WIDTH, height: 1, fill: COLORS.line });
      }
      // If not even the first row fits, no frame is added. The loop over the blocks can then see
      // that the table drew nothing.
      if (y > top) {
        items.push({ kind: 'box', x: MARGIN, y: top, width: CONTENT_WIDTH, height: 1, fill: COLORS.line });
        let x = MARGIN;
        // The 0 adds the line at the left edge. The last line is moved in by 1 unit to stay inside
        // the content.
        for (const width of [0, ...widths]) {
          x += width;
          items.push({
            kind: 'box',
            x: Math.min(x, MARGIN + CONTENT_WIDTH - 1),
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
      // A picture that wasn't loaded leaves its caption behind as plain text.
      if (!picture) {
        addLines(lines, CAPTION);
        if (lines.length) y += 6;
        return;
      }
      const ratio = picture.naturalWidth / picture.naturalHeight;
      // A picture of 1000 by 2000 would be 1340 high, so it gets 920 by 460 wide. An extremely
      // narrow one gets a frame of 120, wider than its proportions; `drawPicture` centres it
      // there.
      const height = Math.min(920, CONTENT_WIDTH / ratio);
      const width = height < 920 ? CONTENT_WIDTH : Math.max(120, 920 * ratio);
      const captionHeight = lines.length ? 8 + lines.length * CAPTION.line : 0;
      // Counts the caption and both gaps, so a picture and its caption are kept or left out
      // together.
      if (!fitsOrCut(8 + height + captionHeight + 10)) return;
      y += 8;
      items.push({ kind: 'picture', x: (WIDTH - width) / 2, y, width, height, src });
      y += height;
      if (lines.length) y += 8;
      addLines(lines, CAPTION);
      y += 10;
    },

    src({ n, title: heading, sub }) {
      // Further lines are dropped without a sign, which keeps the cards low: at most 28 + 2 * 26 +
      // 22 = 102 units.
      const titles = linesOf(heading, STYLES.cardTitle, CONTENT_WIDTH - 60).slice(0, 2);
      const details = sub ? linesOf(sub, STYLES.cardDetail, CONTENT_WIDTH - 60).slice(0, 1) : [];
      const height = 28 + titles.length * STYLES.cardTitle.line + details.length * STYLES.cardDetail.line;
      if (!fitsOrCut(height)) return;
      const number = String(n);
      // The second box is a circle, as its radius is half its width. The number is centred on its
      // middle, at 8 + 12 = 20 across and 15 + 12 = 27 down.
      items.push(
        { kind: 'box', x: MARGIN, y, width: CONTENT_WIDTH, height, fill: COLORS.page, border: COLORS.line, radius: 10 },
        { kind: 'box', x: MARGIN + 8, y: y + 15, width: 24, height: 24, fill: COLORS.pale, radius: 12 },
        {
          kind: 'line',
          x: MARGIN + 20 - measure(number, 13, 700) / 2,
          y: y + 27 - 13 / 2,
          line: oneSegment(number, 13, 700, COLORS.primary),
        },
      );
      // 18 is the padding of 14 plus the 4 that `addLine` would add. The 26 repeats the line
      // height of `cardTitle`, from which the card's height is computed, so both must change
      // together.
      for (const [index, line] of titles.entries())
        items.push({ kind: 'line', x: MARGIN + 50, y: y + 18 + index * 26, line });
      const detailTop = y + 14 + titles.length * 26 + 3;
      for (const line of details) items.push({ kind: 'line', x: MARGIN + 50, y: detailTop, line });
      y += height + 8;
    },

    gap({ h = 8 }) {
      // Needs no check, because the next block that draws something checks the new position.
      y += h;
    },
  };

  items.push(
    { kind: 'box', x: 0, y: 0, width: WIDTH, height: HEADER_HEIGHT, fill: COLORS.primary },
    { kind: 'line', x: MARGIN, y: 22, line: oneSegment('Nornwick', 36, 700, COLORS.page) },
    { kind: 'line', x: MARGIN, y: 72, line: oneSegment(payload.brand || 'Nornwick智能体', 16, 400, COLORS.brand) },
    {
      kind: 'line',
      x: WIDTH - MARGIN - measure(site.host, 16, 700),
      y: 36,
      line: oneSegment(site.host, 16, 700, COLORS.page),
    },
  );

  addLines(linesOf(title.trim(), STYLES.title), STYLES.title);
  y += 6;
  if (source.trim()) addLines(linesOf(source.trim(), STYLES.source), STYLES.source);
  y += 12;

  // The place above the last headings, as long as nothing is drawn below them. If the next text doesn't fit, the
  // picture ends at this place, because it must not end with a heading.
  let beforeHeadings: { itemCount: number; y: number } | null = null;
  // Remembers the state before each block, so that a block that doesn't fit can be taken back.
  for (const block of blocks) {
    const beforeBlock = { itemCount: items.length, y };
    // The web site may use a kind of block that this version of the app doesn't know. Such a block is left out.
    (addBlock[block.t] as ((block: PosterBlock) => void) | undefined)?.(block);
    const hasAddedItems = items.length > beforeBlock.itemCount;
    if (isCut) {
      // A block that was drawn in part stays, and so does the heading above it.
      if (!hasAddedItems) {
        const end = beforeHeadings ?? beforeBlock;
        // Shortening the array removes the headings that would end the picture.
        items.length = end.itemCount;
        y = end.y;
      }
      break;
    }
    // Keeps the place above the first of several headings in a row. A gap or an empty block adds
    // no items, so it doesn't end such a row.
    if (block.t === 'h') beforeHeadings ??= beforeBlock;
    else if (hasAddedItems) beforeHeadings = null;
  }

  if (isCut) {
    // Otherwise `addLines` would refuse the note, too. The higher limit opens the space that was
    // kept free below the content.
    isCut = false;
    bottomLimit = MAX_HEIGHT;
    y += 8;
    addLines(linesOf(payload.more || '内容较长，完整内容请打开下方网址。', NOTE), NOTE);
  }

  y += 22;
  // Passed as a plain run instead of through `linesOf`, so that characters in the address aren't
  // taken for inline marks.
  const address = breakLines([{ kind: 'plain', text: payload.url || site.address }], NOTE, CONTENT_WIDTH, measure);
  // The address starts 50 below the rule, and 72 units follow it for the closing sentence and the
  // coloured bar.
  const height = y + 122 + address.length * NOTE.line;
  const afterAddress = y + 50 + address.length * NOTE.line;
  items.push(
    { kind: 'box', x: MARGIN, y, width: CONTENT_WIDTH, height: 1, fill: COLORS.footerRule },
    { kind: 'line', x: MARGIN, y: y + 18, line: oneSegment(`Nornwick  ·  ${site.host}`, 16, 700, COLORS.primary) },
    ...address.map((line, index) => ({ kind: 'line' as const, x: MARGIN, y: y + 50 + index * NOTE.line, line })),
    {
      kind: 'line',
      x: MARGIN,
      y: afterAddress + 12,
      line: oneSegment('供执业医师工作参考，不替代临床判断。', NOTE.size, 400, NOTE.color),
    },
    { kind: 'box', x: 0, y: height - 8, width: WIDTH, height: 8, fill: COLORS.primary },
  );
  return { items, height };
}
