import { useEffect, useRef, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/** Whether a field has the keyboard. Android's back key hides the keyboard and leaves the focus, so both are watched. */
export function useKeyboardHold() {
  const [hold, setHold] = useState(false);
  const focused = useRef(false);

  useEffect(() => keyboard.subscribe(({ shown }) => setHold(held => shown && (held || focused.current))), []);

  function onFocusChange(hasFocus: boolean) {
    focused.current = hasFocus;
    if (hasFocus || !keyboard.current().shown) setHold(hasFocus);
  }

  return { hold, onFocusChange };
}
