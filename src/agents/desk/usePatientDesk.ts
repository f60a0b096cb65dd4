import { useEffect, useSyncExternalStore } from 'react';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { ToolRun } from '#/core/agents/client/records';
import type { Subject } from '#/core/agents/profile/subject';
import { tellIfUnsaved } from '#/core/controls';
import { deskStore } from './deskStore';

export type DeskHandle = ReturnType<typeof usePatientDesk>;

export function usePatientDesk(subject: Subject) {
  const { get, subscribe, open, actions } = deskStore(subject);
  const state = useSyncExternalStore(subscribe, get);
  useEffect(open, [open]);
  return {
    ...state,
    storeScores: (run: ToolRun) => actions.expectScores()(run),
    setValues: (next: DeskValues, onScreen?: DeskValues) => tellIfUnsaved(actions.setValues(next, onScreen)),
    setOnset: (onset: string) => tellIfUnsaved(actions.setOnset(onset)),
    setSafety: (safety: SafetyRecord) => tellIfUnsaved(actions.setSafety(safety)),
    clear: () => tellIfUnsaved(actions.clear()),
  };
}
