/*
 * Keeps tasks in memory and runs one when a test asks for it through the test handle.
 */
import type { BackgroundTask } from './backgroundTask.types';
import { addToTestHandle } from './testHandle.web';

const definedTasks = new Map<string, () => Promise<void>>();
const registeredNames = new Set<string>();

addToTestHandle({
  runBackgroundTask(name) {
    const run = definedTasks.get(name);
    // A task must be both defined and registered, in either order.
    if (!run || !registeredNames.has(name)) throw new Error(`no registered task ${name}`);
    return run().then(
      () => true,
      () => false,
    );
  },
});

export const backgroundTask: BackgroundTask = {
  define(name, run) {
    definedTasks.set(name, run);
  },
  async register(name) {
    registeredNames.add(name);
  },
};
