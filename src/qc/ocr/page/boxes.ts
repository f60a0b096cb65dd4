import { sum } from '#/core/values/numbers';
import type { Bounds } from '#/qc/ocr/protocol';

/** A line of text: its centre, its length `w`, its height `h`, and the angle `theta` by which it is tilted. */
export type Box = { cx: number; cy: number; w: number; h: number; theta: number };

export type Size = { width: number; height: number };

const DET_MAX_SIDE = 1920;
const DET_THRESH = 0.3;
const BOX_THRESH = 0.55;
/** Text recognition marks a line of text too tightly. The missing margin is this factor × marked area ÷ perimeter. */
const UNCLIP = 1.6;
const MAX_TILT = Math.PI / 12;

/** Returns the size at which the model reads a picture. The model needs sides that are multiples of 32. */
export function detectionSize({ width, height }: Size): Size {
  const scale = Math.min(1, DET_MAX_SIDE / Math.max(width, height));
  const side = (length: number) => Math.max(32, Math.round((length * scale) / 32) * 32);
  return { width: side(width), height: side(height) };
}

/** Yields each connected patch of text pixels, as the positions of its pixels in the map. */
function* textPatches(map: Float32Array, { width, height }: Size): Generator<number[]> {
  const taken = new Uint8Array(map.length);
  const stack: number[] = [];
  const take = (position: number) => {
    if (taken[position] || !(map[position]! > DET_THRESH)) return;
    taken[position] = 1;
    stack.push(position);
  };
  for (let seed = 0; seed < map.length; seed++) {
    take(seed);
    if (stack.length === 0) continue;
    const pixels: number[] = [];
    for (let at = stack.pop(); at !== undefined; at = stack.pop()) {
      pixels.push(at);
      const x = at % width;
      const y = (at - x) / width;
      for (let row = Math.max(0, y - 1); row <= Math.min(height - 1, y + 1); row++) {
        for (let column = Math.max(0, x - 1); column <= Math.min(width - 1, x + 1); column++)
          take(row * width + column);
      }
    }
    yield pixels;
  }
}

const mean = (values: readonly number[]) => sum(values) / values.length;

function rangeOf(values: readonly number[]) {
  const least = values.reduce((a, b) => Math.min(a, b));
  const most = values.reduce((a, b) => Math.max(a, b));
  return { length: most - least + 1, middle: (least + most) / 2 };
}

/** Returns the tilt of a line of text from its pixels, or 0 if the line is too steep or too short to show its tilt. */
function tiltOf(xsFromCentre: readonly number[], ysFromCentre: readonly number[]): number {
  const varianceX = mean(xsFromCentre.map(x => x * x));
  const varianceY = mean(ysFromCentre.map(y => y * y));
  const covariance = mean(xsFromCentre.map((x, index) => x * ysFromCentre[index]!));
  const mainAxisAngle = Math.atan2(2 * covariance, varianceX - varianceY) / 2;
  const isTooSteep = Math.abs(mainAxisAngle) > MAX_TILT;
  const isShorterThanTwiceItsHeight = varianceX < 4 * varianceY;
  return isTooSteep || isShorterThanTwiceItsHeight ? 0 : mainAxisAngle;
}

const marginMissedByModel = (length: number, height: number) => (length * height * UNCLIP) / (2 * (length + height));

function boxAround(pixels: readonly number[], mapWidth: number): Box | null {
  const columns = pixels.map(position => position % mapWidth);
  const rows = pixels.map(position => Math.floor(position / mapWidth));
  const [centreX, centreY] = [mean(columns), mean(rows)];
  const xs = columns.map(x => x - centreX);
  const ys = rows.map(y => y - centreY);
  const theta = tiltOf(xs, ys);
  const [cos, sin] = [Math.cos(theta), Math.sin(theta)];
  const along = rangeOf(xs.map((x, index) => x * cos + ys[index]! * sin));
  const across = rangeOf(xs.map((x, index) => ys[index]! * cos - x * sin));
  if (along.length < 3 || across.length < 3) return null;
  const margin = marginMissedByModel(along.length, across.length);
  return {
    cx: centreX + along.middle * cos - across.middle * sin,
    cy: centreY + along.middle * sin + across.middle * cos,
    w: along.length + 2 * margin,
    h: across.length + 2 * margin,
    theta,
  };
}

/** Finds the lines of text in a map of probabilities. The results are in pixels of the picture, not of the map. */
export function findBoxes(map: Float32Array, mapSize: Size, pictureSize: Size): Box[] {
  const [scaleX, scaleY] = [pictureSize.width / mapSize.width, pictureSize.height / mapSize.height];
  const boxes: Box[] = [];
  for (const pixels of textPatches(map, mapSize)) {
    const isText = pixels.length >= 12 && mean(pixels.map(position => map[position]!)) >= BOX_THRESH;
    const box = isText && boxAround(pixels, mapSize.width);
    if (!box) continue;
    const { cx, cy, w, h, theta } = box;
    boxes.push({ cx: cx * scaleX, cy: cy * scaleY, w: w * scaleX, h: h * scaleY, theta });
  }
  return boxes;
}

export function boundsOf({ cx, cy, w, h, theta }: Box): Bounds {
  const [cos, sin] = [Math.abs(Math.cos(theta)), Math.abs(Math.sin(theta))];
  const [halfWidth, halfHeight] = [(w * cos + h * sin) / 2, (w * sin + h * cos) / 2];
  return { x0: cx - halfWidth, y0: cy - halfHeight, x1: cx + halfWidth, y1: cy + halfHeight };
}
