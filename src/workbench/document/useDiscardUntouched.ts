import { useEffect, useRef, useState } from 'react';
import { isUntouched, type Preset } from './untouched';
import { operations, workbench } from './workbench';

const REMOVE = { patient: operations.removePatient, case: operations.removeCase, project: operations.removeProject };

/** Removes a new record when its screen closes, if the doctor has entered nothing. */
export function useDiscardUntouched(kind: keyof typeof REMOVE, record: Preset & { id: string }, isNew: boolean) {
  const [initial] = useState(record);
  const isScreenOpen = useRef(false);
  useEffect(() => {
    isScreenOpen.current = true;
    return () => {
      isScreenOpen.current = false;
      // Waits a moment, because React may stop an effect and start it again at once.
      setTimeout(() => {
        const hasEffectRestarted = isScreenOpen.current;
        if (!isNew || hasEffectRestarted) return;
        if (isUntouched[kind](workbench.document.get(), initial.id, initial)) void REMOVE[kind](initial.id);
      });
    };
  }, [kind, initial, isNew]);
}
