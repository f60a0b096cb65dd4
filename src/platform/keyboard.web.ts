import type { Keyboard, KeyboardState } from './keyboard.types';
import { createListeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

/** In CSS pixels. If a smaller part of the page is covered, a browser bar has appeared, not a keyboard. */
const SMALLEST_KEYBOARD = 80;

const stateListeners = createListeners<KeyboardState>();
let state: KeyboardState = { shown: false, height: 0 };
let isSetByTest = false;

function update(height: number) {
  if (height === state.height) return;
  state = { shown: height > 0, height };
  stateListeners.notify(state);
}

// Some browsers make the whole page smaller for the keyboard. Then `innerHeight` is smaller, too, and `covered` is 0.
const view = window.visualViewport;
view?.addEventListener('resize', () => {
  if (isSetByTest || view.scale !== 1) return;
  const covered = Math.round(window.innerHeight - view.height - view.offsetTop);
  update(covered < SMALLEST_KEYBOARD ? 0 : covered);
});

addToTestHandle({
  setKeyboard(height) {
    isSetByTest = height > 0;
    update(height);
  },
});

/** In the browser, a view's ref contains its HTML element. */
const elementOf = (view: unknown) => (view instanceof Element ? view : null);

export const keyboard: Keyboard = {
  subscribe: stateListeners.add,
  current: () => state,
  dismiss() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  },
  focusedInput() {
    const focused = document.activeElement;
    if (!focused?.matches('input, textarea, [contenteditable]')) return null;
    return {
      measureInWindow(callback) {
        const { x, y, width, height } = focused.getBoundingClientRect();
        callback(x, y, width, height);
      },
    };
  },
  async frameOf(view) {
    const rectangle = elementOf(view)?.getBoundingClientRect();
    if (rectangle) return { x: rectangle.x, y: rectangle.y, width: rectangle.width, height: rectangle.height };
    return new Promise(resolve => view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height })));
  },
};
