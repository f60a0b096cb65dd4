import type { Frame } from '#/platform/keyboard.types';

/** Layout points kept free below a revealed field. */
const KEYBOARD_FIELD_EDGE = 8;

/** How far below a view's middle a field may lie and still belong to its content. */
const LONG_FORM = 800;

type Reveal = { fieldY: number; fieldHeight: number; viewY: number; viewHeight: number; edge?: number };

/**
 * The scroll change, in whole points, that brings a field into a view; positive scrolls towards the end. One that fills
 * the view stays where it is: the line being typed may be anywhere in it.
 */
export function keyboardRevealDelta({ fieldY, fieldHeight, viewY, viewHeight, edge = KEYBOARD_FIELD_EDGE }: Reveal) {
  if (![fieldY, fieldHeight, viewY, viewHeight, edge].every(Number.isFinite)) return 0;
  if (fieldHeight <= 0 || viewHeight <= 0) return 0;

  const top = fieldY - viewY;
  const bottom = top + fieldHeight + Math.max(0, edge) - viewHeight;
  const delta = Math.max(0, Math.min(top, bottom)) + Math.min(0, Math.max(top, bottom));
  return Math.abs(delta) < 1 ? 0 : Math.round(delta);
}

export function keyboardScrollY(offset: number, delta: number): number {
  const y = (Number(offset) || 0) + (Number(delta) || 0);
  return Number.isFinite(y) ? Math.max(0, Math.round(y)) : 0;
}

/** Whether a scroll view should move for a field: it holds the field, even far outside its visible part. */
export function keyboardScrollOwns(field: Frame | null, view: Frame | null): boolean {
  if (!field || !view) return false;
  if (![field.width, field.height, view.width, view.height].every(size => size > 0)) return false;
  if (field.x >= view.x + view.width - 1 || field.x + field.width <= view.x + 1) return false;
  const apart = Math.abs(field.y + field.height / 2 - (view.y + view.height / 2));
  return apart < view.height + field.height + LONG_FORM;
}
