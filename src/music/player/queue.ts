import { oneOf } from '#/core/state/json';

const PLAY_MODES = ['order', 'shuffle', 'single'] as const;
export type PlayMode = (typeof PLAY_MODES)[number];

export const DEFAULT_PLAY_MODE: PlayMode = 'shuffle';
export const MODE_STORE_KEY = 'qv_tunewell_mode';

export const MODE_META: Record<PlayMode, { label: string }> = {
  order: { label: '顺序播放' },
  shuffle: { label: '随机播放' },
  single: { label: '单曲循环' },
};

export const readPlayMode = oneOf(PLAY_MODES, DEFAULT_PLAY_MODE);

export const cycleMode = (mode: PlayMode) => PLAY_MODES[(PLAY_MODES.indexOf(mode) + 1) % PLAY_MODES.length]!;

export type PlayQueue = {
  mode: PlayMode;
  /** The position of the current track in the library. If the library is empty, it is 0 or -1. */
  index: number;
  length: number;
  /** The random order of the current round. It may be outdated after a change of the library or of the mode. */
  shuffleOrder: readonly number[];
  shufflePos: number;
};

/** Returns a number from 0 up to, but not including, 1. */
export type Random = () => number;

const ANY_TRACK_FIRST = -1;

const wrap = (index: number, length: number) => ((index % length) + length) % length;

function swap(list: number[], a: number, b: number) {
  [list[a], list[b]] = [list[b]!, list[a]!];
}

/** Returns the indexes of a list in random order. `first` comes first, if it is one of them. */
export function makeShuffle(length: number, first: number, rng: Random = Math.random): number[] {
  const others = Array.from({ length }, (_, index) => index).filter(index => index !== first);
  for (let last = others.length - 1; last > 0; last--) swap(others, last, Math.floor(rng() * (last + 1)));
  return others.length < length ? [first, ...others] : others;
}

export function openingIndex(count: number, options: { focusIndex?: number; rng?: Random } = {}): number {
  const { focusIndex = -1, rng = Math.random } = options;
  if (count <= 0) return -1;
  return Number.isInteger(focusIndex) && focusIndex >= 0 && focusIndex < count ? focusIndex : Math.floor(rng() * count);
}

export function queueForOpen(length: number, mode: PlayMode, firstIndex: number, rng?: Random): PlayQueue {
  const index = length > 0 ? wrap(firstIndex, length) : 0;
  const shuffleOrder = mode === 'shuffle' ? makeShuffle(length, index, rng) : [];
  return { mode, index, length, shuffleOrder, shufflePos: 0 };
}

/** Begins a new random order of at least two tracks. If the user goes back, begins at its end. */
function reshuffle(queue: PlayQueue, delta: number, rng?: Random): PlayQueue {
  const { length, index: justPlayed } = queue;
  const shuffleOrder = makeShuffle(length, ANY_TRACK_FIRST, rng);
  const [firstPos, secondPos] = delta < 0 ? [length - 1, length - 2] : [0, 1];
  const wouldRepeatTrack = shuffleOrder[firstPos] === justPlayed;
  if (wouldRepeatTrack) swap(shuffleOrder, firstPos, secondPos);
  return { ...queue, index: shuffleOrder[firstPos]!, shuffleOrder, shufflePos: firstPos };
}

function stepShuffle(lastQueue: PlayQueue, delta: number, rng?: Random): PlayQueue {
  const { length, index, shuffleOrder: lastOrder, shufflePos: lastPos } = lastQueue;
  const isOrderUsable = lastOrder.length === length && lastOrder[lastPos] === index;
  const queue = isOrderUsable ? lastQueue : queueForOpen(length, 'shuffle', index, rng);
  const nextIndex = queue.shuffleOrder[queue.shufflePos + delta];
  if (nextIndex !== undefined) return { ...queue, index: nextIndex, shufflePos: queue.shufflePos + delta };
  return reshuffle(queue, delta, rng);
}

/** `naturalEnd` is true if the track has ended by itself, and false if the user has skipped it. */
type StepOptions = { naturalEnd?: boolean; rng?: Random };

export function stepIndex(queue: PlayQueue, delta: 1 | -1, { naturalEnd = false, rng }: StepOptions = {}): PlayQueue {
  const { mode, length } = queue;
  if (length <= 0) return { ...queue, index: -1, shuffleOrder: [], shufflePos: 0 };
  if (length === 1) return { ...queue, index: 0, shuffleOrder: [0], shufflePos: 0 };
  const index = wrap(queue.index, length);
  if (mode === 'shuffle') return stepShuffle({ ...queue, index }, delta, rng);
  if (mode === 'single' && naturalEnd) return { ...queue, index };
  return { ...queue, index: wrap(index + delta, length), shufflePos: 0 };
}
