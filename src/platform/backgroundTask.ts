/*
 * Connects async functions to Expo's background tasks, turning a resolved or rejected promise into
 * the result that the system expects.
 */
import * as Native from 'expo-background-task';
import * as TaskManager from 'expo-task-manager';
import type { BackgroundTask } from './backgroundTask.types';

export const backgroundTask: BackgroundTask = {
  define(name, run) {
    TaskManager.defineTask(name, () =>
      run().then(
        () => Native.BackgroundTaskResult.Success,
        () => Native.BackgroundTaskResult.Failed,
      ),
    );
  },
  async register(name, minimumMinutes) {
    if ((await Native.getStatusAsync()) !== Native.BackgroundTaskStatus.Available) return;
    // A task registered earlier keeps its interval, even if `minimumMinutes` has changed.
    if (await TaskManager.isTaskRegisteredAsync(name)) return;
    await Native.registerTaskAsync(name, { minimumInterval: minimumMinutes });
  },
};
