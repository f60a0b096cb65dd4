import type { Keyboard, KeyboardState } from './keyboard.types';
import { listeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

/** Less than this is a browser bar that comes and goes. */
const SMALLEST_KEYBOARD = 80;

const changed = listeners<KeyboardState>();
let state: KeyboardState = { shown: false, height: 0 };
let setByTest = false;

function update(height: number) {
  if (height === state.height) return;
  state = { shown: height > 0, height };
  changed.tell(state);
}

// Where the browser shrinks the whole page for the keyboard, the inner height shrinks too and nothing is covered.
const view = window.visualViewport;
view?.addEventListener('resize', () => {
  if (setByTest || view.scale !== 1) return;
  const covered = Math.round(window.innerHeight - view.height - view.offsetTop);
  update(covered < SMALLEST_KEYBOARD ? 0 : covered);
});

addToTestHandle({
  setKeyboard(height) {
    setByTest = height > 0;
    update(height);
  },
});

/** A view's ref holds its element. */
const element = (view: unknown) => (view instanceof Element ? view : null);

export const keyboard: Keyboard = {
  subscribe: changed.add,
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
    const rectangle = element(view)?.getBoundingClientRect();
    if (rectangle) return { x: rectangle.x, y: rectangle.y, width: rectangle.width, height: rectangle.height };
    return new Promise(resolve => view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height })));
  },
};
