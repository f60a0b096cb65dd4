import { saveUnsavedDocuments } from '#/core/state/liveDocument';
import { HOUR, MINUTE } from '#/core/time/durations';
import { foreground } from '#/platform/foreground';
import { restartHold } from '#/platform/restartHold';
import { applyOta, checkAll, checkNativeRelease, checkOta, updateState } from './appUpdate';

const FIRST_CHECK = 4_000;
const FULL_CHECK_EVERY = 6 * HOUR;
const OTA_CHECK_EVERY = 30 * MINUTE;

let started = false;

async function restartUnseen() {
  if ((await saveUnsavedDocuments()) && foreground.current() === 'background') applyOta();
}

/** Checks soon after the start and when the app comes back; a waiting over-the-air update is applied when it leaves. */
export function startUpdateChecks() {
  if (started) return;
  started = true;

  setTimeout(() => {
    void checkNativeRelease().then(() => updateState.set({ ...updateState.get(), lastChecked: Date.now() }));
  }, FIRST_CHECK);

  let cameBack = Date.now();
  foreground.subscribe(presence => {
    const { otaPending, lastChecked } = updateState.get();
    if (presence === 'background' && otaPending && !restartHold.isHeld()) void restartUnseen();
    if (presence !== 'active') return;
    const now = Date.now();
    if (now - lastChecked > FULL_CHECK_EVERY) void checkAll();
    else if (now - cameBack > OTA_CHECK_EVERY) void checkOta();
    cameBack = now;
  });
}
