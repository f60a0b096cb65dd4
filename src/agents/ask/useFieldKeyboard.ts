import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/** Says whether a field has the focus and the keyboard. Android's back key closes the keyboard, but the focus stays. */
export function useFieldKeyboard() {
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);

  useEffect(() => {
    const isForThisField = (wasForThisField: boolean) => wasForThisField || hasFocus;
    return keyboard.subscribe(({ shown }) => setHasKeyboard(hadKeyboard => shown && isForThisField(hadKeyboard)));
  }, [hasFocus]);

  function onFocusChange(isFocused: boolean) {
    setHasFocus(isFocused);
    const isKeyboardStillOpen = keyboard.current().shown;
    if (isFocused) setHasKeyboard(true);
    else if (!isKeyboardStillOpen) setHasKeyboard(false);
  }

  return { hasKeyboard, hasFocus, onFocusChange };
}
