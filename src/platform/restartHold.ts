/** Android answers a request for the share sheet at once, and pauses the app only after that. */
const LINGER_MS = 3_000;

let holds = 0;
let releasedAt = Number.NEGATIVE_INFINITY;

/**
 * Android pauses the app for a camera, a picker or a share sheet just as when the doctor leaves it. What opens one
 * holds back the restart for an update, which would lose the photograph or the draft.
 */
export const restartHold = {
  isHeld: () => holds > 0 || Date.now() - releasedAt < LINGER_MS,

  /** Returns the way to let go. */
  take(): () => void {
    holds++;
    return () => {
      holds--;
      releasedAt = Date.now();
    };
  },

  during: <T>(work: Promise<T>): Promise<T> => work.finally(restartHold.take()),
};
