// The phone's time. It jumps from one timer to the next as soon as the app has done its work: no case waits, and none
// fails because the machine is slow.

type Timer = { at: number; run: () => void };

const PATIENCE = 20_000;
const START = Date.now();
const hostTimeout = setTimeout;
const timers = new Map<number, Timer>();
const nothing = Promise.resolve();
const awaited = new Set<Promise<unknown>>();
let now = 0;
let lastId = 0;

export const elapsed = () => now;

export function later(run: (...args: unknown[]) => void, ms = 0, ...args: unknown[]): number {
  timers.set(++lastId, { at: now + ms, run: () => run(...args) });
  return lastId;
}

function repeatedly(run: () => void, ms = 0): number {
  const id = later(function again() {
    timers.set(id, { at: now + Math.max(ms, 1), run: again });
    run();
  }, ms);
  return id;
}

const cancel = (id: number) => void timers.delete(id);

class PhoneDate extends Date {
  constructor(...parts: number[]) {
    super(...((parts.length ? parts : [PhoneDate.now()]) as [number]));
  }
  static override now = () => START + now;
}

export const timeGlobals = {
  queueMicrotask: (run: () => void) => void nothing.then(run),
  Date: PhoneDate,
  performance: { now: elapsed },
  setTimeout: later,
  clearTimeout: cancel,
  setInterval: repeatedly,
  clearInterval: cancel,
  requestAnimationFrame: (run: (now: number) => void) => later(() => run(now), 16),
  cancelAnimationFrame: cancel,
};

/** Time stands still until the outside world has answered. */
export function holdTimeFor<T>(answer: Promise<T>): Promise<T> {
  const forget = () => awaited.delete(answer);
  awaited.add(answer);
  answer.then(forget, forget);
  return answer;
}

/** Lets promises go on, and runs the next timer that is due by `end`. */
async function step(end: number): Promise<boolean> {
  const settle = () => new Promise<void>(resolve => void hostTimeout(resolve, 0));
  for (await settle(); awaited.size; await settle()) await Promise.race(awaited).catch(() => {});
  const [next] = [...timers].filter(([, { at }]) => at <= end).sort(([, a], [, b]) => a.at - b.at);
  if (!next) return false;
  const [id, { at, run }] = next;
  timers.delete(id);
  now = Math.max(now, at);
  run();
  return true;
}

export async function pass(ms: number) {
  const end = now + ms;
  while (await step(end));
  now = end;
}

/** Gives what was found, or the last attempt's nothing when time is up. */
export async function until<T>(find: () => T): Promise<T> {
  const end = now + PATIENCE;
  let found = find();
  while (!found && (await step(end))) found = find();
  return found;
}
