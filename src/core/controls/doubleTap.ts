import type { GestureResponderEvent } from 'react-native';

export const DOUBLE_TAP_MS = 300;

/**
 * The `action` for `ignoreUnintendedSecondTap` if a control switches between two states, such as a checkbox. The second
 * tap of a double tap is then always ignored, because it would undo the first.
 */
export const TOGGLE = null;

/** The largest distance between the two taps of a double tap. It is smaller than the distance between two buttons. */
const MAX_TAP_DISTANCE = 24;

type Touch = { time: number; x: number; y: number };

/** When and where a press was made. Null for a press by a screen reader or a keyboard. */
function touchOf({ nativeEvent }: GestureResponderEvent): Touch | null {
  const { timestamp, timeStamp, detail, pageX, pageY } = nativeEvent as typeof nativeEvent & BrowserClick;
  const isBrowserTap = Boolean(detail);
  const time = isBrowserTap ? timeStamp : timestamp;
  return time === undefined ? null : { time, x: pageX, y: pageY };
}

/** `detail` is the number of clicks, or 0 if a keyboard made the press. */
type BrowserClick = { timeStamp?: number; detail?: number };

let lastPress: (Touch & { control: unknown; action: string | null }) | undefined;

const isSecondTap = ({ time, x, y }: Touch, first: Touch) =>
  time - first.time < DOUBLE_TAP_MS && Math.hypot(x - first.x, y - first.y) < MAX_TAP_DISTANCE;

/**
 * Ignores the second tap of a double tap if it would do something else than the first one. That happens when rows move
 * under the finger, or when a button changes its action. `action` names what the control does now. For a `TOGGLE`, the
 * second tap is always ignored, because it would undo the first.
 */
export const ignoreUnintendedSecondTap =
  (action: string | null, onPress?: () => void) => (event: GestureResponderEvent) => {
    const { currentTarget: control } = event;
    const touch = touchOf(event);
    const repeatsFirstTap = control === lastPress?.control && action === lastPress.action;
    const isHarmlessRepetition = repeatsFirstTap && action !== TOGGLE;
    if (touch && lastPress && isSecondTap(touch, lastPress) && !isHarmlessRepetition) {
      lastPress = { ...lastPress, ...touch };
      return;
    }
    if (touch) lastPress = { control, action, ...touch };
    onPress?.();
  };
