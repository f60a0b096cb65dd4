import { clamp } from '#/core/values/numbers';
import type { NormRect } from '#/qc/ocr/protocol';

export type Point = { x: number; y: number };

const MIN_SIZE = { w: 0.05, h: 0.03 };

const clampFraction = (fraction: number) => clamp(fraction, 0, 1);

/** Returns the rectangle between two corners. Parts outside the photograph are cut off. */
export function rectBetween(from: Point, to: Point): NormRect {
  const [x0, x1, y0, y1] = [clampFraction(from.x), clampFraction(to.x), clampFraction(from.y), clampFraction(to.y)];
  return { x: Math.min(x0, x1), y: Math.min(y0, y1), w: Math.abs(x1 - x0), h: Math.abs(y1 - y0) };
}

/** True if a rectangle on a photograph is large enough to mark a report. Smaller rectangles were drawn by accident. */
export const isFrame = (rect: NormRect | null) => rect !== null && rect.w >= MIN_SIZE.w && rect.h >= MIN_SIZE.h;

/** Returns the part of the photograph to read, or null for the whole page. A frame of minimal size counts as none. */
export const regionToRead = (rect: NormRect | null) =>
  rect && rect.w > MIN_SIZE.w && rect.h > MIN_SIZE.h ? rect : null;
