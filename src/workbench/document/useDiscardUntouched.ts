import { useEffect, useRef, useState } from 'react';
import { isUntouched, type Preset } from './untouched';
import { operations, workbench } from './workbench';

const REMOVE = { patient: operations.removePatient, case: operations.removeCase, project: operations.removeProject };

/** React may end and restart an effect at once while its screen stays open. A wait of 0 ms lasts until the restart. */
const RESTART_OF_EFFECT_MS = 0;

/** Removes a new record when its screen closes, if the doctor has entered nothing. */
export function useDiscardUntouched(kind: keyof typeof REMOVE, record: Preset & { id: string }, isNew: boolean) {
  const [initial] = useState(record);
  const isScreenOpen = useRef(false);
  useEffect(() => {
    isScreenOpen.current = true;
    const removeIfClosedUntouched = () => {
      if (isScreenOpen.current || !isNew) return;
      if (isUntouched[kind](workbench.document.get(), initial.id, initial)) void REMOVE[kind](initial.id);
    };
    return () => {
      isScreenOpen.current = false;
      setTimeout(removeIfClosedUntouched, RESTART_OF_EFFECT_MS);
    };
  }, [kind, initial, isNew]);
}
