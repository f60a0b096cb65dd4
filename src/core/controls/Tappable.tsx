import type { ReactNode } from 'react';
import { type GestureResponderEvent, Pressable, type StyleProp, View, type ViewStyle } from 'react-native';

type TappableProps = {
  onPress?: (event: GestureResponderEvent) => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Laid over the style while pressed. */
  pressedStyle?: ViewStyle;
  /** What screen readers say in place of the content. */
  label?: string;
  selected?: boolean;
  expanded?: boolean;
  disabled?: boolean;
  children: ReactNode;
};

const DIMMED = { opacity: 0.75 };

/** A button when there is something to press, else a plain view that screen readers don't announce as one. */
export function Tappable({
  style,
  pressedStyle = DIMMED,
  label,
  selected,
  expanded,
  children,
  ...press
}: TappableProps) {
  if (!press.onPress && !press.onLongPress) return <View style={style}>{children}</View>;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-expanded={expanded}
      // A browser calls a chosen button pressed, the phone selected.
      aria-pressed={selected}
      accessibilityState={{ selected }}
      {...press}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    >
      {children}
    </Pressable>
  );
}
