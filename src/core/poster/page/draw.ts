/*
 * Paints the layout from `compose` on a canvas and returns it as a JPEG. `compose` receives
 * `measure` from here, so lines are broken with the same fonts that later draw them. Positions
 * stay in layout units, and one scale on the canvas turns them into pixels.
 */
import type { PosterPayload } from '#/core/poster/payload';
import { COLORS } from './colors';
import { compose, type Item, type Pictures, type Site, WIDTH } from './compose';
import type { Measure, Segment } from './lines';

/** The largest number of pixels that every phone can show as one picture. */
const MAX_PIXELS = 23_000_000;

const FAMILY = '"PingFang SC","Hiragino Sans GB","Noto Sans CJK SC","Microsoft YaHei",sans-serif';

/** The distance from the top of a Chinese character to its baseline, as a share of the font size. */
const BASELINE = 0.88;

/**
 * Measuring and drawing must both use this font string, or segments would overlap or leave gaps.
 */
const fontOf = (size: number, weight: number) => `${weight} ${size}px ${FAMILY}`;

/**
 * Kept as long as the script's page lives, so a second drawing reuses the widths. The key holds
 * the font, too, because the same text differs in width by size and weight.
 */
const measuredWidths = new Map<string, number>();
let measuringContext: CanvasRenderingContext2D | null = null;

const measure: Measure = (text, size, weight) => {
  const font = fontOf(size, weight);
  const key = `${font}\n${text}`;
  let width = measuredWidths.get(key);
  // Compares with `undefined`, because 0 is a valid width.
  if (width === undefined) {
    measuringContext ??= document.createElement('canvas').getContext('2d')!;
    measuringContext.font = font;
    width = measuringContext.measureText(text).width;
    measuredWidths.set(key, width);
  }
  return width;
};

function roundedPath(context: CanvasRenderingContext2D, item: Extract<Item, { kind: 'box' }>) {
  const { x, y, width, height, radius = 0 } = item;
  context.beginPath();
  // With a radius of 0, `arcTo` draws straight to the corner, so plain boxes use the same path.
  context.moveTo(x + radius, y);
  context.arcTo(x + width, y, x + width, y + height, radius);
  context.arcTo(x + width, y + height, x, y + height, radius);
  context.arcTo(x, y + height, x, y, radius);
  context.arcTo(x, y, x + width, y, radius);
  context.closePath();
}

function drawBox(context: CanvasRenderingContext2D, item: Extract<Item, { kind: 'box' }>) {
  const { fill, border } = item;
  roundedPath(context, item);
  if (fill) {
    context.fillStyle = fill;
    context.fill();
  }
  if (border) {
    context.strokeStyle = border;
    context.stroke();
  }
}

/**
 * `y` is the top of the text; the baseline is added for each segment, by its own size.
 */
function drawLine(context: CanvasRenderingContext2D, line: readonly Segment[], x: number, y: number) {
  let left = x;
  for (const { text, size, weight, color, code } of line) {
    const width = measure(text, size, weight);
    // The background comes first, or it would cover the text.
    if (code) {
      context.fillStyle = COLORS.code;
      context.fillRect(left - 1, y - 2, width + 2, 22);
    }
    context.font = fontOf(size, weight);
    context.fillStyle = color;
    context.fillText(text, left, y + size * BASELINE);
    left += width;
  }
}

/** Draws a picture into its frame and keeps its proportions. */
function drawPicture(
  context: CanvasRenderingContext2D,
  { x, y, width, height }: Extract<Item, { kind: 'picture' }>,
  picture: HTMLImageElement,
) {
  // The smaller scale shows the whole picture. One of 100 by 2000 in a frame of 120 by 920 is
  // drawn 46 wide, with 37 free on each side.
  const scale = Math.min(width / picture.naturalWidth, height / picture.naturalHeight);
  const [drawnWidth, drawnHeight] = [picture.naturalWidth * scale, picture.naturalHeight * scale];
  context.drawImage(picture, x + (width - drawnWidth) / 2, y + (height - drawnHeight) / 2, drawnWidth, drawnHeight);
  context.strokeStyle = COLORS.frame;
  context.strokeRect(x, y, width, height);
}

/** Draws a tall picture for sharing. Returns it as the data URL of a JPEG. */
export function drawPoster(payload: PosterPayload, site: Site, pictures: Pictures<HTMLImageElement>): string {
  const { items, height } = compose(payload, site, measure, pictures);
  // Up to a height of 7,666 units the scale is 2. At 12,000 units it is about 1.6, which keeps the
  // canvas within `MAX_PIXELS`.
  const scale = Math.min(2, Math.sqrt(MAX_PIXELS / (WIDTH * height)));
  const canvas = document.createElement('canvas');
  canvas.width = Math.floor(WIDTH * scale);
  canvas.height = Math.floor(height * scale);
  const context = canvas.getContext('2d')!;
  context.fillStyle = COLORS.page;
  // Filled before scaling, so the size is in pixels. A JPEG has no transparency, and unpainted
  // parts would turn black.
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.scale(scale, scale);

  // Later items cover earlier ones. `compose` adds a picture only if it is in `pictures`, so the
  // lookup below finds it.
  for (const item of items) {
    if (item.kind === 'box') drawBox(context, item);
    else if (item.kind === 'line') drawLine(context, item.line, item.x, item.y);
    else drawPicture(context, item, pictures.get(item.src)!);
  }

  const quality = items.some(item => item.kind === 'picture') ? 0.92 : 0.88;
  // Throws if a picture from another site has been drawn without permission. `paintArticle` then
  // draws again without pictures.
  const address = canvas.toDataURL('image/jpeg', quality);
  // If the phone has too little memory, the canvas returns an empty picture instead of an error.
  if (!address.startsWith('data:image/jpeg')) throw new Error('no picture');
  return address;
}
