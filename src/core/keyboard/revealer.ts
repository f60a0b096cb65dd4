import type { RefObject } from 'react';
import { keyboard } from '#/platform/keyboard';
import type { Frame, MeasurableView } from '#/platform/keyboard.types';
import { keyboardRevealDelta, keyboardScrollOwns, keyboardScrollY } from './geometry';

export type FieldRef = RefObject<MeasurableView | null>;

export type ScrollTarget = {
  frame: () => Promise<Frame | null>;
  offset: () => number;
  scrollTo: (y: number) => void;
};

/** Scrolls the field being edited into view in the scroll views registered with it. */
export function createRevealer() {
  const scrolls = new Set<ScrollTarget>();
  let lastField: FieldRef | undefined;
  let pending = 0;
  let request = 0;

  async function reveal(target: FieldRef | undefined, own: number) {
    const field = target?.current ?? keyboard.focusedInput();
    if (!keyboard.current().shown || !field) return;
    const fieldFrame = await keyboard.frameOf(field);
    if (!fieldFrame) return;
    for (const scroll of scrolls) {
      const view = await scroll.frame();
      if (own !== request) return;
      if (!view || !keyboardScrollOwns(fieldFrame, view)) continue;
      const delta = keyboardRevealDelta({
        fieldY: fieldFrame.y,
        fieldHeight: fieldFrame.height,
        viewY: view.y,
        viewHeight: view.height,
      });
      const y = keyboardScrollY(scroll.offset(), delta);
      if (y !== Math.round(scroll.offset())) scroll.scrollTo(y);
    }
  }

  function cancel() {
    cancelAnimationFrame(pending);
    request += 1;
  }

  return {
    register(scroll: ScrollTarget) {
      scrolls.add(scroll);
      return () => {
        scrolls.delete(scroll);
      };
    },

    /** Asks for a reveal of the field, or of the last one asked for; a burst of requests leads to one reveal. */
    nudge(field?: FieldRef) {
      if (field) lastField = field;
      const target = lastField;
      cancel();
      const own = request;
      // Two frames on, the layout has taken in the keyboard's height.
      pending = requestAnimationFrame(() => {
        pending = requestAnimationFrame(() => void reveal(target, own));
      });
    },

    forget() {
      lastField = undefined;
    },

    cancel,
  };
}

export type Revealer = ReturnType<typeof createRevealer>;
