import type { ReactNode } from 'react';
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';

type TappableProps = {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Laid over the style while pressed. */
  pressedStyle: ViewStyle;
  selected?: boolean;
  /** How far beyond its edges a small control can be touched. */
  hitSlop?: number;
  children: ReactNode;
};

/** A button when there is something to press, else a plain view that screen readers don't announce as one. */
export function Tappable({ onPress, style, pressedStyle, selected, hitSlop, children }: TappableProps) {
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <Pressable
      role="button"
      aria-selected={selected}
      hitSlop={hitSlop}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    >
      {children}
    </Pressable>
  );
}
