// The phone's clock. It jumps to the next timer once the app has nothing left to do. So no test has to wait, and none
// fails because the machine is slow.

type Timer = { at: number; run: () => void };

const LONGEST_WAIT_MS = 20_000;
const START_TIME = Date.now();
const nodesTimeout = setTimeout;
const timers = new Map<number, Timer>();
const resolved = Promise.resolve();
const answersOnTheirWay = new Set<Promise<unknown>>();
let now = 0;
let lastId = 0;

export const elapsed = () => now;

export function schedule(run: (...args: unknown[]) => void, ms = 0, ...args: unknown[]): number {
  timers.set(++lastId, { at: now + ms, run: () => run(...args) });
  return lastId;
}

function scheduleRepeatedly(run: () => void, ms = 0): number {
  const id = schedule(function runAgain() {
    timers.set(id, { at: now + Math.max(ms, 1), run: runAgain });
    run();
  }, ms);
  return id;
}

const cancel = (id: number) => void timers.delete(id);

class PhoneDate extends Date {
  constructor(...parts: number[]) {
    super(...((parts.length ? parts : [PhoneDate.now()]) as [number]));
  }
  static override now = () => START_TIME + now;
}

export const timeGlobals = {
  queueMicrotask: (run: () => void) => void resolved.then(run),
  Date: PhoneDate,
  performance: { now: elapsed },
  setTimeout: schedule,
  clearTimeout: cancel,
  setInterval: scheduleRepeatedly,
  clearInterval: cancel,
  requestAnimationFrame: (run: (now: number) => void) => schedule(() => run(now), 16),
  cancelAnimationFrame: cancel,
};

/** Stops the simulated clock of the tests until `answer` settles. Otherwise a slow server would cause timeouts. */
export function stopClockFor<T>(answer: Promise<T>): Promise<T> {
  const forget = () => answersOnTheirWay.delete(answer);
  answersOnTheirWay.add(answer);
  answer.then(forget, forget);
  return answer;
}

/** Resolves once the app can only wait for timers: all server answers have arrived, and all promises have run. */
async function untilAppIsIdle() {
  const allPromisesRun = () => new Promise<void>(resolve => void nodesTimeout(resolve, 0));
  await allPromisesRun();
  while (answersOnTheirWay.size > 0) {
    await Promise.race(answersOnTheirWay).catch(() => {});
    await allPromisesRun();
  }
}

/** Moves the clock to the next timer that is due by `endTime`, and runs this timer. Returns false if there is none. */
async function runNextTimer(endTime: number): Promise<boolean> {
  await untilAppIsIdle();
  const [next] = [...timers].filter(([, { at }]) => at <= endTime).sort(([, a], [, b]) => a.at - b.at);
  if (!next) return false;
  const [id, { at, run }] = next;
  timers.delete(id);
  now = Math.max(now, at);
  run();
  return true;
}

export async function advance(ms: number) {
  const end = now + ms;
  while (await runNextTimer(end));
  now = end;
}

/** Calls `find` until it finds something or the time is up. Returns its last result. */
export async function waitFor<T>(find: () => T): Promise<T> {
  const end = now + LONGEST_WAIT_MS;
  let found = find();
  while (!found && (await runNextTimer(end))) found = find();
  return found;
}
