import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/** Whether a field has the keyboard. Android's back key hides the keyboard and leaves the focus, so both are watched. */
export function useKeyboardHold() {
  const [hold, setHold] = useState(false);
  const [focused, setFocused] = useState(false);

  useEffect(() => keyboard.subscribe(({ shown }) => setHold(held => shown && (held || focused))), [focused]);

  function onFocusChange(hasFocus: boolean) {
    setFocused(hasFocus);
    if (hasFocus || !keyboard.current().shown) setHold(hasFocus);
  }

  return { hold, focused, onFocusChange };
}
