/** A share sheet reports its end at once, but Android pauses the app only a moment later. */
const PAUSE_DELAY_MS = 3_000;

let holdCount = 0;
let releasedAt = Number.NEGATIVE_INFINITY;

/**
 * Prevents a restart for an update while it would lose a photo or a draft. Android pauses the app for the camera, a
 * picker or a share sheet as if the doctor had left the app, and an app that is left may restart.
 */
export const restartHold = {
  isHeld: () => holdCount > 0 || Date.now() - releasedAt < PAUSE_DELAY_MS,

  /** Prevents restarts until the returned function is called. */
  take(): () => void {
    holdCount++;
    return () => {
      holdCount--;
      releasedAt = Date.now();
    };
  },

  during: <T>(work: Promise<T>): Promise<T> => work.finally(restartHold.take()),
};
