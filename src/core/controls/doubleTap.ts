import type { GestureResponderEvent } from 'react-native';

export const DOUBLE_TAP_MS = 300;

/** How far apart the taps of a double one land at most: less than two things side by side are. */
const FINGER = 24;

type Touch = { at: number; x: number; y: number };

/** Nothing for a press by a screen reader or a keyboard, which has no place. */
function touchOf({ nativeEvent }: GestureResponderEvent): Touch | null {
  const { timestamp, timeStamp, detail, pageX, pageY } = nativeEvent as typeof nativeEvent & BrowserClick;
  const at = detail ? timeStamp : timestamp;
  return at === undefined ? null : { at, x: pageX, y: pageY };
}

/** `detail` counts the taps, and is 0 for a press without any. */
type BrowserClick = { timeStamp?: number; detail?: number };

let last: (Touch & { control: unknown; deed: string }) | undefined;

/**
 * Answers a press, unless it is the second tap of a double one and would do something else than the first: rows move
 * under the finger, and a button may change what it does. `deed` tells apart what the same control does.
 */
export const onSteadyPress = (deed: string, act?: () => void) => (event: GestureResponderEvent) => {
  const touch = touchOf(event);
  if (touch) {
    const { currentTarget: control } = event;
    const again =
      last && touch.at - last.at < DOUBLE_TAP_MS && Math.hypot(touch.x - last.x, touch.y - last.y) < FINGER
        ? last
        : { control, deed };
    last = { control: again.control, deed: again.deed, ...touch };
    if (again.control !== control || again.deed !== deed) return;
  }
  act?.();
};
