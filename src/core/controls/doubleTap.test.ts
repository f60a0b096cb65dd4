import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { ignoreDoubleTap } from './doubleTap';

const [row, next] = [{}, {}];

const press = (currentTarget: object, nativeEvent: object, deed: string | null = '') => {
  let acted = false;
  ignoreDoubleTap(deed, () => {
    acted = true;
  })({ currentTarget, nativeEvent } as unknown as GestureResponderEvent);
  return acted;
};

let start = 0;
// The phone tells when a finger was lifted, beside the time at which that was handled.
const finger = (ms: number, x = 100, y = 100) => ({
  timestamp: start + ms,
  timeStamp: start + ms + 900,
  pageX: x,
  pageY: y,
});
const click = (ms: number, detail = 1) => ({ timeStamp: start + ms, detail, pageX: 100, pageY: 100 });

test.each([
  ['that of the row which has come under the finger', () => finger(150, 110), next, '', false],
  ['the same in a browser', () => click(150), next, '', false],
  ['what the same button does now', () => finger(150), row, 'reopen', false],
  ['the same once more', () => finger(150), row, 'finish', true],
  ['that of the row below', () => finger(150, 100, 144), next, '', true],
  ['that of the next row, once it could be seen', () => finger(300), next, '', true],
  ['one by a screen reader', () => ({ timeStamp: start + 150 }), next, '', true],
  ['one by a keyboard', () => click(150, 0), next, '', true],
])('of two presses the second is %s', (_, second, control, deed, counts) => {
  start += 10_000;
  expect(press(row, finger(0), 'finish')).toBe(true);
  expect(press(control, second(), deed)).toBe(counts);
});

test('a double tap sets a tick, however late that is drawn', () => {
  start += 10_000;
  expect([0, 150, 290, 600].map(ms => press(row, finger(ms), null))).toEqual([true, false, false, true]);
});
