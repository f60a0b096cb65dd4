import { useEffect, useRef, useState } from 'react';
import { isUntouched, type Preset } from './untouched';
import { operations, workbench } from './workbench';

const REMOVE = { patient: operations.removePatient, case: operations.removeCase, project: operations.removeProject };

/** Removes a record that was made for this screen, when the screen closes and nothing has been entered. */
export function useDiscardUntouched(kind: keyof typeof REMOVE, record: Preset & { id: string }, fresh: boolean) {
  const [opened] = useState(record);
  const open = useRef(false);
  useEffect(() => {
    open.current = true;
    return () => {
      open.current = false;
      // React may end an effect only to start it again at once.
      setTimeout(() => {
        const left = fresh && !open.current;
        if (left && isUntouched[kind](workbench.document.get(), opened.id, opened)) void REMOVE[kind](opened.id);
      });
    };
  }, [kind, opened, fresh]);
}
