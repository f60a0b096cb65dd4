/*
 * Ties a component to its agent's desk: state changes re-render it, `open` runs after mounting,
 * and its return value serves as the effect's cleanup.
 */
import { useEffect, useSyncExternalStore } from 'react';
import type { AgentDef } from '#/agents/registry/types';
import { type DeskState, type PatientDesk, patientDesk } from './patientDesk';

export type DeskHandle = DeskState & PatientDesk['actions'];

export function usePatientDesk(agent: AgentDef): DeskHandle {
  const { get, subscribe, open, actions } = patientDesk(agent);
  const state = useSyncExternalStore(subscribe, get);
  useEffect(open, [open]);
  return { ...state, ...actions };
}
