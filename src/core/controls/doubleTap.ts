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

let last: (Touch & { control: unknown; deed: string | null }) | undefined;

const isSecond = ({ at, x, y }: Touch, first: Touch) =>
  at - first.at < DOUBLE_TAP_MS && Math.hypot(x - first.x, y - first.y) < FINGER;

/**
 * Answers a press, unless it is the second tap of a double one and would do something else than the first: rows move
 * under the finger, and a button may change what it does. `deed` tells apart what the same control does; it is null for
 * a toggle, which would undo the first tap.
 */
export const ignoreDoubleTap = (deed: string | null, act?: () => void) => (event: GestureResponderEvent) => {
  const { currentTarget: control } = event;
  const touch = touchOf(event);
  if (touch && last && isSecond(touch, last) && (deed === null || deed !== last.deed || control !== last.control)) {
    last = { ...last, ...touch };
    return;
  }
  if (touch) last = { control, deed, ...touch };
  act?.();
};
