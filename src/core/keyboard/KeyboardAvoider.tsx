import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { createRevealer, type FieldRef, type Revealer } from './revealer';
import { useKeyboard } from './useKeyboard';

export const RevealerContext = createContext<Revealer | null>(null);

type KeyboardAvoiderProps = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Of what stands below the container, as a tab bar does: the keyboard covers that first. */
  roomBelow?: number;
};

/** A container whose content ends above the keyboard, with the field being edited scrolled into view. */
export function KeyboardAvoider({ style, children, roomBelow = 0 }: KeyboardAvoiderProps) {
  const [revealer] = useState(createRevealer);
  const { shown, height } = useKeyboard();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new height moves the fields, too
  useEffect(() => {
    if (shown) revealer.nudge();
    else revealer.forget();
  }, [revealer, shown, height]);

  useEffect(() => revealer.cancel, [revealer]);

  return (
    <RevealerContext value={revealer}>
      <View style={style} onLayout={() => shown && revealer.nudge()}>
        {children}
        {height > roomBelow && <View style={{ height: height - roomBelow }} />}
      </View>
    </RevealerContext>
  );
}

/** Gives the way to ask for a field's reveal; outside a `KeyboardAvoider` it does nothing. */
export function useKeyboardField(): (field?: FieldRef) => void {
  const revealer = use(RevealerContext);
  return field => revealer?.nudge(field);
}
