import { type Change, liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { registerNamesToHide } from '#/core/text/hiddenNames';
import { nameInAlias } from '#/core/text/knownName';
import { listeners } from '#/platform/listeners';
import { workbenchOperations } from './operations';
import { readWb } from './reviveWb';
import { EMPTY_WB, type WorkbenchDoc } from './workbenchDoc';

/**
 * Why the screen shows more than the phone has stored: the document could not be read, or a change could not be saved.
 */
export type StorageProblem = 'unread' | 'unsaved' | null;

/** Creates the workbench: the document in memory, its copy on the phone and the operations that change it. */
export function createWorkbench() {
  const document = liveDocument({ key: 'qv.workbench.v1', initial: EMPTY_WB, read: readWb });
  const trouble = liveValue<StorageProblem>(null);
  const unsavedChanges = listeners<void>();

  async function change(edit: Change<WorkbenchDoc>): Promise<boolean> {
    const stored = await document.change(edit);
    trouble.set(stored ? null : (trouble.get() ?? 'unsaved'));
    if (!stored) unsavedChanges.tell();
    return stored;
  }

  return {
    document,
    trouble,
    /** Calls the listener after every change that could not be stored, because the screen shows it as if it were. */
    onUnsaved: unsavedChanges.add,
    operations: workbenchOperations({ get: document.get, change }),
    async load() {
      if (!(await document.load())) trouble.set('unread');
    },
    /**
     * Reads and writes what has not been read or written yet. Resolves to true if everything on the screen is stored.
     */
    flush: () => change(doc => doc),
  };
}

export const workbench = createWorkbench();

// Reads the document before anything is drawn, because the first screen waits for it.
void workbench.load();

registerNamesToHide(() => workbench.document.get().patients.flatMap(({ alias }) => nameInAlias(alias) ?? []));

/** For code that only changes the workbench. `useWorkbench` also draws a component again after every change. */
export const { operations } = workbench;
