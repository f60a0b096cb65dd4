import type { Frame } from '#/platform/keyboard.types';

/** The space that stays free below the field, in layout points. */
const KEYBOARD_FIELD_EDGE = 8;

/** The largest distance, in layout points, between a field and the visible part of the form to which it belongs. */
const MAX_DISTANCE_OUT_OF_SIGHT = 800;

type Reveal = { fieldY: number; fieldHeight: number; viewY: number; viewHeight: number; edge?: number };

/**
 * Returns how far to scroll, in whole points, to make a field visible. A positive number scrolls down. A field that
 * fills the whole view needs no scrolling, because the doctor may be typing on any of its lines.
 */
export function keyboardRevealDelta({ fieldY, fieldHeight, viewY, viewHeight, edge = KEYBOARD_FIELD_EDGE }: Reveal) {
  if (![fieldY, fieldHeight, viewY, viewHeight, edge].every(Number.isFinite)) return 0;
  if (fieldHeight <= 0 || viewHeight <= 0) return 0;

  const toFieldTop = fieldY - viewY;
  const toFieldBottom = toFieldTop + fieldHeight + Math.max(0, edge) - viewHeight;
  const isTooLow = toFieldTop > 0 && toFieldBottom > 0;
  const isTooHigh = toFieldTop < 0 && toFieldBottom < 0;
  let delta = 0;
  if (isTooLow) delta = Math.min(toFieldTop, toFieldBottom);
  if (isTooHigh) delta = Math.max(toFieldTop, toFieldBottom);
  return Math.abs(delta) < 1 ? 0 : Math.round(delta);
}

export function keyboardScrollY(offset: number, delta: number): number {
  const y = (Number(offset) || 0) + (Number(delta) || 0);
  return Number.isFinite(y) ? Math.max(0, Math.round(y)) : 0;
}

/** True if the field belongs to this scroll view, judged by their places. The field may be out of sight. */
export function keyboardScrollOwns(field: Frame | null, view: Frame | null): boolean {
  if (!field || !view) return false;
  if (![field.width, field.height, view.width, view.height].every(size => size > 0)) return false;
  const isBesideView = field.x >= view.x + view.width - 1 || field.x + field.width <= view.x + 1;
  if (isBesideView) return false;
  const distanceOfCentres = Math.abs(field.y + field.height / 2 - (view.y + view.height / 2));
  return distanceOfCentres < view.height + field.height + MAX_DISTANCE_OUT_OF_SIGHT;
}
