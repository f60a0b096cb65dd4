import { type Change, liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { registerNamesToHide } from '#/core/text/hiddenNames';
import { nameInAlias } from '#/core/text/knownName';
import { createListeners } from '#/platform/listeners';
import { workbenchOperations } from './operations';
import { readWb } from './reviveWb';
import { byId, EMPTY_WB, type WorkbenchDoc } from './workbenchDoc';

/** The reason why changes aren't stored: the phone couldn't read the stored data, or couldn't save the last change. */
type StorageProblem = 'unread' | 'unsaved' | null;

/** Creates the store for the doctor's patients, cases and projects. Each change is also saved on the phone. */
export function createWorkbench() {
  const document = liveDocument({ key: 'qv.workbench.v1', initial: EMPTY_WB, read: readWb });
  const problem = liveValue<StorageProblem>(null);
  const unsavedChanges = createListeners<void>();

  async function change(edit: Change<WorkbenchDoc>): Promise<boolean> {
    const isStored = await document.change(edit);
    if (isStored) problem.set(null);
    else if (problem.get() !== 'unread') problem.set('unsaved');
    if (!isStored) unsavedChanges.notify();
    return isStored;
  }
  const onlyStoreAgain: Change<WorkbenchDoc> = doc => doc;

  return {
    document,
    problem,
    /** Calls the listener after every change that is on the screen but could not be stored. */
    onUnsaved: unsavedChanges.add,
    operations: workbenchOperations({ get: document.get, change }),
    async load() {
      if (!(await document.load())) problem.set('unread');
    },
    /** Tries again to load the document and to store all changes. True if everything on the screen is stored now. */
    flush: () => change(onlyStoreAgain),
  };
}

export const workbench = createWorkbench();

// Loads the stored patients, cases and projects before anything is drawn, because the first screen waits for them.
void workbench.load();

registerNamesToHide(() => workbench.document.get().patients.flatMap(({ alias }) => nameInAlias(alias) ?? []));

/** Functions that change patients, cases and projects. A component that uses only these isn't redrawn after changes. */
export const { operations } = workbench;

/** Returns a patient's present record. Null if the patient was removed. */
export const storedPatient = (id: string) => byId(workbench.document.get().patients, id);
