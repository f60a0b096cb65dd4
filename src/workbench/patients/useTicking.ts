import { useEffect, useState } from 'react';
import { usePauseTouches } from '#/core/controls';
import { operations } from '#/workbench/document/workbench';
import type { WardTask } from './patient';

/** Long enough to tick the next ones, too, or to take one back. */
const STAYS_MS = 3000;

/** By whether they were done before they were ticked. */
type Ticked = Readonly<Record<string, boolean>>;

const NONE: Ticked = {};

/**
 * Ticks off to-dos, or takes that back. Each stays in its place until nothing has been ticked for a while: what came up
 * from below would be ticked in place of the one that the doctor aims at.
 */
export function useTicking() {
  const [ticked, setTicked] = useState(NONE);
  const pageMoved = usePauseTouches();

  useEffect(() => {
    if (ticked === NONE) return;
    const timer = setTimeout(() => {
      setTicked(NONE);
      pageMoved();
    }, STAYS_MS);
    return () => clearTimeout(timer);
  }, [ticked, pageMoved]);

  return {
    /** Whether a to-do stands among the finished ones. */
    isAmongDone: ({ id, done }: WardTask) => ticked[id] ?? done,
    tick({ id, done }: WardTask) {
      setTicked(before => ({ ...before, [id]: before[id] ?? done }));
      void operations.toggleTask(id);
    },
  };
}
