/** After a share sheet has closed, the app may not restart for this time, because the sheet reports its end early. */
const PAUSE_DELAY_MS = 3_000;

let holdCount = 0;
let releasedAt = Number.NEGATIVE_INFINITY;

/**
 * Prevents restarts for an update while they would lose a draft or a photo. The app restarts when the doctor leaves it,
 * but opening the camera, a picker or a share sheet also looks like leaving it.
 */
export const restartHold = {
  isHeld: () => holdCount > 0 || Date.now() - releasedAt < PAUSE_DELAY_MS,

  /** Prevents restarts until the returned function is called. */
  begin(): () => void {
    holdCount++;
    return () => {
      holdCount--;
      releasedAt = Date.now();
    };
  },

  during: <T>(work: Promise<T>): Promise<T> => work.finally(restartHold.begin()),
};
