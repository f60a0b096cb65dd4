import type { Frame } from '#/platform/keyboard.types';

/** The space that stays free below the field, in layout points. */
const KEYBOARD_FIELD_EDGE = 8;

/** A form's field may be out of sight by this distance, in layout points. A field farther away is in another form. */
const MAX_DISTANCE_OUT_OF_SIGHT = 800;
const MEASURING_ERROR = 1;

type Reveal = { fieldY: number; fieldHeight: number; viewY: number; viewHeight: number; edge?: number };

/**
 * Returns how far to scroll, in whole points, to make a field visible. A positive number scrolls down. A field that
 * fills the whole view needs no scrolling, because the doctor may be typing on any of its lines.
 */
export function keyboardRevealDelta({ fieldY, fieldHeight, viewY, viewHeight, edge = KEYBOARD_FIELD_EDGE }: Reveal) {
  if (![fieldY, fieldHeight, viewY, viewHeight, edge].every(Number.isFinite)) return 0;
  if (fieldHeight <= 0 || viewHeight <= 0) return 0;

  const deltaToAlignTops = fieldY - viewY;
  const deltaToAlignBottoms = deltaToAlignTops + fieldHeight + Math.max(0, edge) - viewHeight;
  const isVisible = deltaToAlignTops >= 0 && deltaToAlignBottoms <= 0;
  const fillsView = deltaToAlignTops <= 0 && deltaToAlignBottoms >= 0;
  if (isVisible || fillsView) return 0;
  const shortestDistance = Math.min(Math.abs(deltaToAlignTops), Math.abs(deltaToAlignBottoms));
  return shortestDistance < 1 ? 0 : Math.round(Math.sign(deltaToAlignTops) * shortestDistance);
}

export function keyboardScrollY(offset: number, delta: number): number {
  const y = (Number(offset) || 0) + (Number(delta) || 0);
  return Number.isFinite(y) ? Math.max(0, Math.round(y)) : 0;
}

/** True if the field belongs to this scroll view, judged by their places. The field may be out of sight. */
export function keyboardScrollOwns(field: Frame | null, view: Frame | null): boolean {
  if (!field || !view) return false;
  if (![field.width, field.height, view.width, view.height].every(size => size > 0)) return false;
  const isRightOfView = field.x >= view.x + view.width - MEASURING_ERROR;
  const isLeftOfView = field.x + field.width <= view.x + MEASURING_ERROR;
  const distanceOfCentres = Math.abs(field.y + field.height / 2 - (view.y + view.height / 2));
  const isFarFromView = distanceOfCentres >= view.height + field.height + MAX_DISTANCE_OUT_OF_SIGHT;
  return !isRightOfView && !isLeftOfView && !isFarFromView;
}
