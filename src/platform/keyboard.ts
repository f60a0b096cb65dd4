/*
 * Follows the system's keyboard events from the moment the module loads, and keeps the latest
 * state for `current` and the subscribers. Dismissing and focus go straight to React Native.
 */
import { Keyboard as NativeKeyboard, TextInput } from 'react-native';
import type { Keyboard, KeyboardState, MeasurableView } from './keyboard.types';
import { createListeners } from './listeners';

const stateListeners = createListeners<KeyboardState>();
let state: KeyboardState = { shown: false, height: 0 };

/**
 * Stores the state before notifying, so that a listener that calls `current` gets the new one.
 */
function update(next: KeyboardState) {
  state = next;
  stateListeners.notify(state);
}

// The app's window always fills the screen, even behind the keyboard. So the keyboard's whole height counts as covered.
NativeKeyboard.addListener('keyboardDidShow', event =>
  update({ shown: true, height: Math.max(0, event.endCoordinates.height) }),
);
NativeKeyboard.addListener('keyboardDidHide', () => update({ shown: false, height: 0 }));

export const keyboard: Keyboard = {
  subscribe: stateListeners.add,
  current: () => state,
  dismiss: () => NativeKeyboard.dismiss(),
  focusedInput: (): MeasurableView | null => TextInput.State.currentlyFocusedInput() ?? null,
  // Turns the callback into a promise. If even one of the four values is undefined or NaN, the
  // whole frame is null.
  frameOf: view =>
    new Promise(resolve =>
      view.measureInWindow((x, y, width, height) =>
        resolve([x, y, width, height].every(Number.isFinite) ? { x, y, width, height } : null),
      ),
    ),
};
