import { useEffect, useState } from 'react';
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
  const [{ ticked, closings }, set] = useState({ ticked: NONE, closings: 0 });

  useEffect(() => {
    if (ticked === NONE) return;
    const close = () => set(before => ({ ticked: NONE, closings: before.closings + 1 }));
    const timer = setTimeout(close, STAYS_MS);
    return () => clearTimeout(timer);
  }, [ticked]);

  return {
    /** Whether a to-do stands among the finished ones. */
    isAmongDone: ({ id, done }: WardTask) => ticked[id] ?? done,
    tick({ id, done }: WardTask) {
      set(before => ({ ...before, ticked: { ...before.ticked, [id]: before.ticked[id] ?? done } }));
      void operations.toggleTask(id);
    },
    /** For the guard around the list: rows that have just closed up take no touch. */
    guard: { shown: String(closings), pauseMs: 600 },
  };
}
