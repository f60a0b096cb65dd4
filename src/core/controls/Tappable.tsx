import type { ReactNode } from 'react';
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';

type TappableProps = {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Laid over the style while pressed. */
  pressedStyle: ViewStyle;
  selected?: boolean;
  children: ReactNode;
};

/** A button when there is something to press, else a plain view that screen readers don't announce as one. */
export function Tappable({ onPress, style, pressedStyle, selected, children }: TappableProps) {
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <Pressable
      role="button"
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    >
      {children}
    </Pressable>
  );
}
