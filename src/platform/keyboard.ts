import { Keyboard as NativeKeyboard, TextInput } from 'react-native';
import type { Keyboard, KeyboardState, MeasurableView } from './keyboard.types';
import { listeners } from './listeners';

const changed = listeners<KeyboardState>();
let state: KeyboardState = { shown: false, height: 0 };

function update(next: KeyboardState) {
  state = next;
  changed.tell(state);
}

// The app draws edge to edge, so the system never shrinks its window: the whole reported height is covered.
NativeKeyboard.addListener('keyboardDidShow', event =>
  update({ shown: true, height: Math.max(0, event.endCoordinates.height) }),
);
NativeKeyboard.addListener('keyboardDidHide', () => update({ shown: false, height: 0 }));

export const keyboard: Keyboard = {
  subscribe: changed.add,
  current: () => state,
  dismiss: () => NativeKeyboard.dismiss(),
  focusedInput: (): MeasurableView | null => TextInput.State.currentlyFocusedInput() ?? null,
  frameOf: view =>
    new Promise(resolve =>
      view.measureInWindow((x, y, width, height) =>
        resolve([x, y, width, height].every(Number.isFinite) ? { x, y, width, height } : null),
      ),
    ),
};
