import { saveUnsavedDocuments } from '#/core/state/liveDocument';
import { HOUR, MINUTE } from '#/core/time/durations';
import { foreground } from '#/platform/foreground';
import { restartHold } from '#/platform/restartHold';
import { applyOta, checkAll, checkNativeRelease, checkOta, updateState } from './appUpdate';

const FIRST_CHECK_DELAY_MS = 4_000;
const FULL_CHECK_INTERVAL_MS = 6 * HOUR;
const OTA_CHECK_INTERVAL_MS = 30 * MINUTE;

let isStarted = false;

/** Restarts the app for a waiting update, unless data could not be saved or the doctor has come back. */
async function restartInBackground() {
  if ((await saveUnsavedDocuments()) && foreground.current() === 'background') applyOta();
}

/** Checks for updates at the start and in the foreground. Applies a waiting over-the-air update in the background. */
export function startUpdateChecks() {
  if (isStarted) return;
  isStarted = true;

  const postponeFullCheck = () => updateState.set({ ...updateState.get(), lastChecked: Date.now() });
  setTimeout(() => void checkNativeRelease().then(postponeFullCheck), FIRST_CHECK_DELAY_MS);

  let returnedAt = Date.now();
  foreground.subscribe(presence => {
    const { otaPending, lastChecked } = updateState.get();
    const mayRestart = otaPending && !restartHold.isHeld();
    if (presence === 'background' && mayRestart) void restartInBackground();
    if (presence !== 'active') return;
    const now = Date.now();
    if (now - lastChecked > FULL_CHECK_INTERVAL_MS) void checkAll();
    else if (now - returnedAt > OTA_CHECK_INTERVAL_MS) void checkOta();
    returnedAt = now;
  });
}
