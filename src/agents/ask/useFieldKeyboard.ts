import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

/** Says whether a field has the focus and the keyboard. Android's back key closes only the keyboard. */
export function useFieldKeyboard() {
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);

  useEffect(
    () =>
      keyboard.subscribe(({ shown: isAnyKeyboardOpen }) =>
        setHasKeyboard(hadKeyboard => {
          const isOfThisField = hadKeyboard || hasFocus;
          return isAnyKeyboardOpen && isOfThisField;
        }),
      ),
    [hasFocus],
  );

  function onFocusChange(isFocused: boolean) {
    setHasFocus(isFocused);
    const willOpen = isFocused;
    const isStillOpen = keyboard.current().shown;
    if (willOpen) setHasKeyboard(true);
    else if (!isStillOpen) setHasKeyboard(false);
  }

  return { hasKeyboard, hasFocus, onFocusChange };
}
