import { useSyncExternalStore } from 'react';
import { keyboard } from '#/platform/keyboard';

export const useKeyboard = () => useSyncExternalStore(keyboard.subscribe, keyboard.current);

/** The keyboard's height in layout points, 0 while it is hidden. */
export const useKeyboardHeight = () => useKeyboard().height;
