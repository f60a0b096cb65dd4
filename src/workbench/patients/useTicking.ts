import { useEffect, useState } from 'react';
import { usePauseTouches } from '#/core/controls';
import { operations } from '#/workbench/document/workbench';
import type { WardTask } from './patient';

/** A ticked to-do stays in its place for this time, so that the doctor can tick the next ones or undo a tick. */
const STAY_IN_OLD_LIST_MS = 3000;

/** The to-dos that were ticked a moment ago, by their ids. The value says if the to-do was done before that tick. */
type DoneBeforeTick = Readonly<Record<string, boolean>>;

const NO_TICKS: DoneBeforeTick = {};

export function useTicking() {
  const [doneBeforeTick, setDoneBeforeTick] = useState(NO_TICKS);
  const ignoreTapsWhileListMoves = usePauseTouches();

  useEffect(() => {
    if (doneBeforeTick === NO_TICKS) return;
    const timer = setTimeout(() => {
      setDoneBeforeTick(NO_TICKS);
      ignoreTapsWhileListMoves();
    }, STAY_IN_OLD_LIST_MS);
    return () => clearTimeout(timer);
  }, [doneBeforeTick, ignoreTapsWhileListMoves]);

  return {
    isInDoneList: ({ id, done }: WardTask) => doneBeforeTick[id] ?? done,
    tick({ id, done }: WardTask) {
      setDoneBeforeTick(before => ({ ...before, [id]: before[id] ?? done }));
      void operations.toggleTask(id);
    },
  };
}
