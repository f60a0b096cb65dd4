import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/**
 * Says whether a field has the focus and whether the keyboard is open for it. Android's back key closes the keyboard,
 * but the field keeps the focus.
 */
export function useFieldKeyboard() {
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);

  useEffect(
    () => keyboard.subscribe(({ shown }) => setHasKeyboard(hadKeyboard => shown && (hadKeyboard || hasFocus))),
    [hasFocus],
  );

  function onFocusChange(isFocused: boolean) {
    setHasFocus(isFocused);
    if (isFocused || !keyboard.current().shown) setHasKeyboard(isFocused);
  }

  return { hasKeyboard, hasFocus, onFocusChange };
}
