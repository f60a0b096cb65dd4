import { type Change, liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { registerNamesToHide } from '#/core/text/hiddenNames';
import { nameInAlias } from '#/core/text/knownName';
import { listeners } from '#/platform/listeners';
import { workbenchOperations } from './operations';
import { readWb } from './reviveWb';
import { EMPTY_WB, type WorkbenchDoc } from './workbenchDoc';

/** What is shown is not what is stored: the stored document couldn't be read, or a change couldn't be written. */
export type StorageTrouble = 'unread' | 'unsaved' | null;

/** The document in memory, its record on the device and the ways to change it. */
export function createWorkbench() {
  const document = liveDocument({ key: 'qv.workbench.v1', initial: EMPTY_WB, read: readWb });
  const trouble = liveValue<StorageTrouble>(null);
  const unsaved = listeners<void>();

  async function change(edit: Change<WorkbenchDoc>): Promise<boolean> {
    const stored = await document.change(edit);
    trouble.set(stored ? null : (trouble.get() ?? 'unsaved'));
    if (!stored) unsaved.tell();
    return stored;
  }

  return {
    document,
    trouble,
    /** Hears of every change that was not stored: each looks as if it had been. */
    onUnsaved: unsaved.add,
    operations: workbenchOperations({ get: document.get, change }),
    async load() {
      if (!(await document.load())) trouble.set('unread');
    },
    /** Reads and writes whatever is outstanding; true when all that is shown is stored. */
    flush: () => change(doc => doc),
  };
}

export const workbench = createWorkbench();

// The first screen waits for the document, so the reading starts before anything is drawn.
void workbench.load();

registerNamesToHide(() => workbench.document.get().patients.flatMap(({ alias }) => nameInAlias(alias) ?? []));

/** For what only changes the workbench, and need not be drawn again when it has changed. */
export const { operations } = workbench;
