/*
 * Checks which second taps `ignoreUnintendedSecondTap` lets through, using hand-made press events.
 * `press` sends one event through the wrapper and reports whether the inner handler ran. The
 * tested module remembers the last press between calls, so the order of presses matters, and each
 * test first moves `start` ahead to leave earlier presses behind.
 */
import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { ignoreUnintendedSecondTap } from './doubleTap';

/**
 * Controls are compared by identity, so two empty objects count as two different rows.
 */
const [row, nextRow] = [{}, {}];

const press = (currentTarget: object, nativeEvent: object, action: string | null = '') => {
  let hasReacted = false;
  ignoreUnintendedSecondTap(action, () => {
    hasReacted = true;
  })({ currentTarget, nativeEvent } as unknown as GestureResponderEvent);
  return hasReacted;
};

/**
 * The base time in milliseconds to which `finger` and `click` add their offsets.
 */
let start = 0;
// On the phone, `timestamp` is when the finger was lifted. `timeStamp` is later: when the app handled it.
const finger = (ms: number, x = 100, y = 100) => ({
  timestamp: start + ms,
  timeStamp: start + ms + 900,
  pageX: x,
  pageY: y,
});
/**
 * A browser's event has no `timestamp`. A `detail` above 0 makes `timeStamp` count instead; with
 * 0, as from a keyboard, the press has no time and is never taken for a second tap.
 */
const click = (ms: number, detail = 1) => ({ timeStamp: start + ms, detail, pageX: 100, pageY: 100 });

// The second event is a function because `start` changes inside the test; an event built here
// would have an old time. Taps count as a pair below 300 ms and below 24 points: x = 110 is 10
// points away, while y = 144 is 44 points away and so a separate tap.
test.each([
  ['ignored if another row has moved under the finger', () => finger(150, 110), nextRow, '', false],
  ['ignored if another row has moved under the mouse', () => click(150), nextRow, '', false],
  ['ignored if the button has changed its action', () => finger(150), row, 'reopen', false],
  ['accepted if the button still has the same action', () => finger(150), row, 'finish', true],
  ['accepted on the row below', () => finger(150, 100, 144), nextRow, '', true],
  ['accepted after 300 milliseconds', () => finger(300), nextRow, '', true],
  ['accepted if a screen reader presses another row', () => ({ timeStamp: start + 150 }), nextRow, '', true],
  ['accepted if a keyboard presses another row', () => click(150, 0), nextRow, '', true],
])('a double tap never presses a wrong button: the second tap is %s', (_, second, control, action, counts) => {
  start += 10_000;
  expect(press(row, finger(0), 'finish')).toBe(true);
  expect(press(control, second(), action)).toBe(counts);
});

test('a double tap on a checkbox ticks it only once', () => {
  start += 10_000;
  // An ignored tap becomes the new reference for the next one. The tap at 600 is accepted because
  // it comes 310 ms after the one at 290.
  expect([0, 150, 290, 600].map(ms => press(row, finger(ms), null))).toEqual([true, false, false, true]);
});
