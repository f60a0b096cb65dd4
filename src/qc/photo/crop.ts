import { clamp } from '#/core/values/numbers';
import type { NormRect } from '#/qc/ocr/protocol';

export type Point = { x: number; y: number };

const SMALLEST = { w: 0.05, h: 0.03 };

const within = (fraction: number) => clamp(fraction, 0, 1);

/** The rectangle between two corners, as far as it lies on the photograph. */
export function rectBetween(from: Point, to: Point): NormRect {
  const [x0, x1, y0, y1] = [within(from.x), within(to.x), within(from.y), within(to.y)];
  return { x: Math.min(x0, x1), y: Math.min(y0, y1), w: Math.abs(x1 - x0), h: Math.abs(y1 - y0) };
}

/** Anything smaller was a slip of the finger. */
export const isFrame = (rect: NormRect | null) => rect !== null && rect.w >= SMALLEST.w && rect.h >= SMALLEST.h;

/** What to read: a frame of the very least size holds no text, and stands for the whole page. */
export const regionToRead = (rect: NormRect | null) =>
  rect && rect.w > SMALLEST.w && rect.h > SMALLEST.h ? rect : null;
