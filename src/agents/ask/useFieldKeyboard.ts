import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/** Says whether a field has the focus and the keyboard. Android's back key closes only the keyboard. */
export function useFieldKeyboard() {
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);

  useEffect(
    () => keyboard.subscribe(({ shown }) => setHasKeyboard(hadKeyboard => shown && (hadKeyboard || hasFocus))),
    [hasFocus],
  );

  function onFocusChange(isFocused: boolean) {
    setHasFocus(isFocused);
    const staysOpenWithoutFocus = !isFocused && keyboard.current().shown;
    if (!staysOpenWithoutFocus) setHasKeyboard(isFocused);
  }

  return { hasKeyboard, hasFocus, onFocusChange };
}
