/*
 * Checks the arithmetic that brings a field into view: how far to scroll, the resulting position,
 * and whether a scroll view contains the field. All numbers are layout points.
 */
import { expect, test } from 'vitest';
import { keyboardRevealDelta, keyboardScrollOwns, keyboardScrollY } from './geometry';

const frame = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

// The columns are field y, field height, view y, view height and the expected scroll. In the first
// row, the field's bottom plus the free edge of 8 is at 548 and the view ends at 400, which gives
// 148. `Math.round` takes halves upwards, so 1.5 becomes 2 but -1.5 becomes -1.
test.each([
  ['the field is below the view', 500, 40, 100, 300, 148],
  ['the field is above the view', 80, 40, 100, 300, -20],
  ['the field is as high as the view', 150, 300, 100, 300, 50],
  ['the field already fills the view', -71, 740, 110, 404, 0],
  ['the field is just visible', 352, 40, 100, 300, 0],
  ['less than a point is hidden', 352.6, 40, 100, 300, 0],
  ['half a point is rounded when scrolling down', 353.5, 40, 100, 300, 2],
  ['half a point is rounded when scrolling up', 98.5, 40, 100, 300, -1],
  ['the view has no height', 500, 40, 100, 0, 0],
  ['the field could not be measured', 500, Number.NaN, 100, 300, 0],
])(
  'scrolls just as far as needed to show a field above the keyboard: %s',
  (_, fieldY, fieldHeight, viewY, viewHeight, delta) => {
    expect(keyboardRevealDelta({ fieldY, fieldHeight, viewY, viewHeight })).toBe(delta);
  },
);

test('the scroll position is never negative when the keyboard opens', () => {
  expect(keyboardScrollY(10, -30)).toBe(0);
  // An offset that is not a number counts as 0.
  expect(keyboardScrollY(Number.NaN, 5)).toBe(5);
  expect(keyboardScrollY(10.4, 5.1)).toBe(16);
  // An infinite sum falls back to the top.
  expect(keyboardScrollY(Number.POSITIVE_INFINITY, 5)).toBe(0);
});

test('when the keyboard opens, only the area that contains the field scrolls', () => {
  // Spans x from 100 to 300, with its vertical centre at 150.
  const view = frame(100, 0, 200, 300);
  expect(keyboardScrollOwns(frame(0, 50, 90, 40), view)).toBe(false);
  // Overlaps the view by 1 point, which still counts as a measuring error.
  expect(keyboardScrollOwns(frame(0, 50, 101, 40), view)).toBe(false);
  expect(keyboardScrollOwns(frame(0, 50, 102, 40), view)).toBe(true);
  expect(keyboardScrollOwns(frame(110, 1000, 90, 40), view)).toBe(true);
  // The limit for the distance of the centres is 300 + 40 + 800 = 1140. This field's centre is at
  // 1290, exactly 1140 away, and so just too far; the one before is 870 away.
  expect(keyboardScrollOwns(frame(110, 1270, 90, 40), view)).toBe(false);
  expect(keyboardScrollOwns(null, view)).toBe(false);
});
