/*
 * Checks the queue functions with fixed random numbers where an exact order is expected, and with
 * real ones where a rule must hold over many steps. Each queue is built by `queueForOpen` and then
 * moved by `stepIndex`.
 */
import { expect, test } from 'vitest';
import { makeShuffle, openingIndex, type PlayMode, queueForOpen, readPlayMode, stepIndex } from './queue';

/**
 * With 0, each swap in `makeShuffle` exchanges the last open place with the first. For four tracks
 * beginning with 2, the others go from [0, 1, 3] to [3, 1, 0] and then [1, 3, 0].
 */
const rng = () => 0;

test('shuffled music begins with the chosen track', () => {
  expect(makeShuffle(4, 2, rng)).toEqual([2, 1, 3, 0]);
  expect(makeShuffle(4, 2, () => 0.999)).toEqual([2, 0, 1, 3]);
});

test.each<[PlayMode, number, number, 1 | -1, boolean, number]>([
  ['order', 3, 2, 1, true, 0],
  ['order', 3, 0, -1, false, 2],
  ['single', 3, 2, 1, true, 2],
  ['single', 3, 2, 1, false, 0],
  ['shuffle', 3, 1, 1, true, 2],
  ['shuffle', 3, 1, -1, false, 0],
  ['shuffle', 1, 0, 1, false, 0],
  ['shuffle', 0, 0, 1, false, -1],
])(
  'plays the right track next: mode %s, %i tracks, current track %i, step %i, ended by itself %s',
  (mode, length, from, delta, naturalEnd, to) => {
    expect(stepIndex(queueForOpen(length, mode, from, rng), delta, { naturalEnd, rng }).index).toBe(to);
  },
);

// The first track heard is at position 0 of its round, so each slice of four is exactly one round.
test('shuffled music plays every track once before it repeats one', () => {
  let queue = queueForOpen(4, 'shuffle', 1);
  const heard = [queue.index];
  while (heard.length < 200) {
    queue = stepIndex(queue, 1);
    expect(queue.index).not.toBe(heard.at(-1));
    heard.push(queue.index);
  }
  for (let from = 0; from < 200; from += 4) expect(heard.slice(from, from + 4).sort()).toEqual([0, 1, 2, 3]);
});

test('"previous" never plays the same track again in shuffle mode', () => {
  let queue = queueForOpen(2, 'shuffle', 1);
  for (let step = 0; step < 50; step++) {
    const previous = stepIndex(queue, -1);
    expect(previous.index).not.toBe(queue.index);
    queue = previous;
  }
});

// The order has two entries for four tracks, so it is rebuilt around current track 1 before the
// step to 2.
test('shuffles the tracks again after new ones were added', () => {
  const grown = { ...queueForOpen(2, 'shuffle', 1), length: 4 };
  expect(stepIndex(grown, 1, { rng })).toMatchObject({ shuffleOrder: [1, 2, 3, 0], index: 2, shufflePos: 1 });
});

test('an invalid track number or play mode is replaced by a valid one', () => {
  expect([4, 7, 1.5].map(focusIndex => openingIndex(5, { focusIndex, rng }))).toEqual([4, 0, 0]);
  expect(['single', 'SINGLE', null].map(readPlayMode)).toEqual(['single', 'shuffle', 'shuffle']);
});
