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

/** Scrolls to the field in which the doctor types. All scroll views of the screen register here. */
export function createRevealer() {
  const scrolls = new Set<ScrollTarget>();
  let lastField: FieldRef | undefined;
  let pendingFrame = 0;
  let latestRequest = 0;

  async function scrollToField(target: FieldRef | undefined, requestNumber: number) {
    const field = target?.current ?? keyboard.focusedInput();
    if (!keyboard.current().shown || !field) return;
    const fieldFrame = await keyboard.frameOf(field);
    if (!fieldFrame) return;
    for (const scroll of scrolls) {
      const view = await scroll.frame();
      if (requestNumber !== latestRequest) return;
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
    cancelAnimationFrame(pendingFrame);
    latestRequest += 1;
  }

  return {
    register(scroll: ScrollTarget) {
      scrolls.add(scroll);
      return () => {
        scrolls.delete(scroll);
      };
    },

    /** Scrolls the field into view or, without a field, the last one again. Many requests in a row scroll only once. */
    requestReveal(field?: FieldRef) {
      if (field) lastField = field;
      const target = lastField;
      cancel();
      const requestNumber = latestRequest;
      // Waits for two frames, because only then the layout fits the keyboard's height.
      pendingFrame = requestAnimationFrame(() => {
        pendingFrame = requestAnimationFrame(() => void scrollToField(target, requestNumber));
      });
    },

    forgetField() {
      lastField = undefined;
    },

    cancel,
  };
}

export type Revealer = ReturnType<typeof createRevealer>;
