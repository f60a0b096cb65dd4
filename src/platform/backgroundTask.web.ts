import type { BackgroundTask } from './backgroundTask.types';
import { addToTestHandle } from './testHandle.web';

const defined = new Map<string, () => Promise<void>>();
const registered = new Set<string>();

addToTestHandle({
  runBackgroundTask(name) {
    const run = defined.get(name);
    if (!run || !registered.has(name)) throw new Error(`no registered task ${name}`);
    return run().then(
      () => true,
      () => false,
    );
  },
});

export const backgroundTask: BackgroundTask = {
  define(name, run) {
    defined.set(name, run);
  },
  async register(name) {
    registered.add(name);
  },
};
