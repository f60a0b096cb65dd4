import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { createRevealer, type FieldRef, type Revealer } from './revealer';
import { useKeyboard } from './useKeyboard';

export const RevealerContext = createContext<Revealer | null>(null);

type KeyboardAvoiderProps = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** The height of what is below this container, such as a tab bar. The keyboard covers this space first. */
  roomBelow?: number;
};

/** A container whose content ends above the keyboard. It scrolls to the field in which the doctor types. */
export function KeyboardAvoider({ style, children, roomBelow = 0 }: KeyboardAvoiderProps) {
  const [revealer] = useState(createRevealer);
  const { shown, height } = useKeyboard();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new height moves the fields
  useEffect(() => {
    if (shown) revealer.requestReveal();
    else revealer.forgetField();
  }, [revealer, shown, height]);

  useEffect(() => revealer.cancel, [revealer]);

  return (
    <RevealerContext value={revealer}>
      <View style={style} onLayout={() => shown && revealer.requestReveal()}>
        {children}
        {height > roomBelow && <View style={{ height: height - roomBelow }} />}
      </View>
    </RevealerContext>
  );
}

/** Returns a function that scrolls a field into view. Outside a `KeyboardAvoider`, the function does nothing. */
export function useKeyboardField(): (field?: FieldRef) => void {
  const revealer = use(RevealerContext);
  return field => revealer?.requestReveal(field);
}
