/*
 * Connects a React component to the stored desk of one subject: it re-renders when the store
 * changes, and the setters it returns pass their results to tellIfUnsaved.
 */
import { useEffect, useSyncExternalStore } from 'react';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { Subject } from '#/core/agents/profile/subject';
import { tellIfUnsaved } from '#/core/controls';
import { deskStore } from './deskStore';

export type DeskHandle = ReturnType<typeof usePatientDesk>;

export function usePatientDesk(subject: Subject) {
  // `subscribe` and `open` should stay the same functions between renders of one subject, or React
  // subscribes and opens again.
  const { get, subscribe, open, actions } = deskStore(subject);
  const state = useSyncExternalStore(subscribe, get);
  useEffect(open, [open]);
  return {
    ...state,
    storeScores: actions.storeScores,
    setValues: (next: DeskValues, valuesOnScreen?: DeskValues) =>
      tellIfUnsaved(actions.setValues(next, valuesOnScreen)),
    setOnset: (onset: string) => tellIfUnsaved(actions.setOnset(onset)),
    setSafety: (safety: SafetyRecord) => tellIfUnsaved(actions.setSafety(safety)),
    clear: () => tellIfUnsaved(actions.clear()),
  };
}
