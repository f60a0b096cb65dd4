import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/**
 * `hold` is true while a field has the keyboard. Focus alone doesn't show that, because Android's back key hides the
 * keyboard and leaves the focus.
 */
export function useKeyboardHold() {
  const [hold, setHold] = useState(false);
  const [focused, setFocused] = useState(false);

  useEffect(() => keyboard.subscribe(({ shown }) => setHold(wasHeld => shown && (wasHeld || focused))), [focused]);

  function onFocusChange(hasFocus: boolean) {
    setFocused(hasFocus);
    if (hasFocus || !keyboard.current().shown) setHold(hasFocus);
  }

  return { hold, focused, onFocusChange };
}
