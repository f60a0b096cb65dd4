/**
 * For this time after the doctor has shared something, the app doesn't restart for an update. The system may report the
 * end of sharing while its share sheet is still open.
 */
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
