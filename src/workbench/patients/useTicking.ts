import { useEffect, useState } from 'react';
import { usePauseTouches } from '#/core/controls';
import { operations } from '#/workbench/document/workbench';
import type { WardTask } from './patient';

/** A ticked to-do stays in its place for this time, so that the doctor can tick the next ones or undo a tick. */
const STAY_MS = 3000;

/** For each ticked to-do, by its id: true if it was done before the tick. */
type TickedTasks = Readonly<Record<string, boolean>>;

const NO_TICKS: TickedTasks = {};

/** Ticks to-dos. A ticked to-do stays in its place for a while, so that the list doesn't move under the finger. */
export function useTicking() {
  const [ticked, setTicked] = useState(NO_TICKS);
  const pauseTouches = usePauseTouches();

  useEffect(() => {
    if (ticked === NO_TICKS) return;
    const timer = setTimeout(() => {
      setTicked(NO_TICKS);
      pauseTouches();
    }, STAY_MS);
    return () => clearTimeout(timer);
  }, [ticked, pauseTouches]);

  return {
    /** True if the to-do is shown among the finished ones. */
    isAmongDone: ({ id, done }: WardTask) => ticked[id] ?? done,
    tick({ id, done }: WardTask) {
      setTicked(before => ({ ...before, [id]: before[id] ?? done }));
      void operations.toggleTask(id);
    },
  };
}
