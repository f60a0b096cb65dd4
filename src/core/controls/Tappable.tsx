import type { ReactNode } from 'react';
import { type GestureResponderEvent, Pressable, type StyleProp, View, type ViewStyle } from 'react-native';

type TappableProps = {
  onPress?: (event: GestureResponderEvent) => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Added to `style` while the view is pressed. */
  pressedStyle?: ViewStyle;
  /** The words that screen readers say instead of the content. */
  label?: string;
  selected?: boolean;
  expanded?: boolean;
  disabled?: boolean;
  children: ReactNode;
};

const DIMMED = { opacity: 0.75 };

/** A button if it has a press handler. Otherwise a plain view, which screen readers don't call a button. */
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
      // In browsers, the state of a selected button is called "pressed". On the phone it is "selected".
      aria-pressed={selected}
      accessibilityState={{ selected }}
      {...press}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    >
      {children}
    </Pressable>
  );
}
