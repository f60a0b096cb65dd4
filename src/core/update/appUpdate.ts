import { ApiError, OFFLINE_TEXT, request } from '#/core/server/request';
import { asNumber, asRecord, parseJson } from '#/core/state/json';
import { liveValue } from '#/core/state/liveValue';
import { DAY } from '#/core/time/durations';
import { build } from '#/platform/build';
import { files } from '#/platform/files';
import type { Download, DownloadProgress } from '#/platform/files.types';
import { foreground } from '#/platform/foreground';
import { installer } from '#/platform/installer';
import { overTheAir } from '#/platform/overTheAir';
import { restartHold } from '#/platform/restartHold';
import { storage } from '#/platform/storage';
import { isForced, isPackageName, needsNative, packageName, parseRelease, type ReleaseInfo } from './release';

export type UpdateState = {
  /** The new release, if the doctor must install a new package for it. */
  release: ReleaseInfo | null;
  /** True if the installed version is no longer supported. */
  forced: boolean;
  /** True while the dialog for the release should be open. */
  prompt: boolean;
  phase: 'idle' | 'downloading' | 'ready' | 'error';
  written: number;
  /** 0 while unknown. */
  total: number;
  error: string;
  /** True if an over-the-air update was downloaded and waits for a restart. */
  otaPending: boolean;
  checking: boolean;
  /** When the app last looked for a new release. */
  lastChecked: number;
};

const SNOOZE_KEY = 'qv.update.snooze.v1';
/** If an over-the-air update arrives in this time after the start, the app restarts at once. */
const START_PHASE_MS = 12_000;
/** The screen shows the progress of a download at most this often. */
const PROGRESS_INTERVAL_MS = 120;

const DOWNLOAD_FAILED = '下载失败，请检查网络后重试';
const NOT_VERIFIED = '安装包校验未通过（文件不完整或被替换），请重试';
const NOT_OPENED = '没能打开系统安装界面，请在「设置 › 应用 › Nornwick › 安装未知应用」里允许后再点「安装」';

const startedAt = Date.now();

export const updateState = liveValue<UpdateState>({
  release: null,
  forced: false,
  prompt: false,
  phase: 'idle',
  written: 0,
  total: 0,
  error: '',
  otaPending: false,
  checking: false,
  lastChecked: 0,
});

const changeState = (part: Partial<UpdateState>) => updateState.set({ ...updateState.get(), ...part });

const ignore = () => {};

const packageUri = (release: ReleaseInfo) => files.at('cache', packageName(release));

let runningCleanup: Promise<void> = Promise.resolve();

/** Deletes all downloaded packages except the one to keep. Only call it after the service has named the new release. */
function removePackagesExcept(keep: ReleaseInfo | null): Promise<void> {
  const nameToKeep = keep && packageName(keep);
  runningCleanup = runningCleanup.then(async () => {
    const names = await files.list(files.at('cache')).catch(() => []);
    const outdated = names.filter(name => isPackageName(name) && name !== nameToKeep);
    await Promise.all(outdated.map(name => files.remove(files.at('cache', name)).catch(ignore)));
  });
  return runningCleanup;
}

async function isSnoozed({ versionCode }: ReleaseInfo): Promise<boolean> {
  const { code, until } = asRecord(parseJson((await storage.get(SNOOZE_KEY).catch(() => null)) ?? ''));
  return code === versionCode && asNumber(until) > Date.now();
}

/** If the package of the release is already on the phone, marks it as ready to install. */
async function findDownloadedPackage(release: ReleaseInfo) {
  await runningCleanup;
  const uri = packageUri(release);
  if ((await files.md5(uri)) !== release.md5) return;
  const size = (await files.size(uri)) ?? 0;
  const { release: currentRelease, phase } = updateState.get();
  if (currentRelease?.md5 === release.md5 && phase === 'idle')
    changeState({ phase: 'ready', written: size, total: size });
}

/** Asks the service for a new release and updates the state. `manual` opens the dialog even for a snoozed release. */
async function refreshRelease(manual: boolean): Promise<ReleaseInfo | null> {
  const reply = await request('/api/app/release?platform=android', {
    headers: { 'Cache-Control': 'no-cache' },
  });
  // A reply that is not JSON doesn't come from the service, but for example from a hospital's network.
  if (reply === null) throw new ApiError(OFFLINE_TEXT, 0);
  const release = parseRelease(reply);
  const { code } = build.installedVersion();
  if (!release || !needsNative(release, code, overTheAir.runtimeVersion())) {
    stopDownload();
    changeState({ release: null, forced: false });
    void removePackagesExcept(null);
    return null;
  }
  const forced = isForced(release, code);
  const showPrompt = manual || forced || !(await isSnoozed(release));
  const isKnown = updateState.get().release?.md5 === release.md5;
  changeState({ release, forced, ...(showPrompt ? { prompt: true } : {}) });
  if (!isKnown) {
    stopDownload();
    changeState({ phase: 'idle', written: 0, total: 0, error: '' });
    void removePackagesExcept(release);
    await findDownloadedPackage(release).catch(ignore);
  }
  return release;
}

/** Asks the service for a new release. `error` is empty, or says why there was no answer. */
export async function checkNativeRelease(manual = false): Promise<{ release: ReleaseInfo | null; error: string }> {
  try {
    return { release: await refreshRelease(manual), error: '' };
  } catch (failure) {
    return { release: null, error: failure instanceof ApiError ? failure.message : OFFLINE_TEXT };
  }
}

export async function checkOta(): Promise<boolean> {
  try {
    if (!overTheAir.enabled() || !(await overTheAir.isUpdateAvailable()) || !(await overTheAir.fetch())) return false;
  } catch {
    return false;
  }
  otaDownloaded();
  return true;
}

/** Looks for a new package (`native`) and an over-the-air update (`ota`), unless such a check is already running. */
export async function checkAll(manual = false) {
  const { checking: isRunning, release: knownRelease, otaPending } = updateState.get();
  if (isRunning) return { native: knownRelease, ota: otaPending, error: '' };
  changeState({ checking: true });
  const [{ release, error }, hasNewOta] = await Promise.all([checkNativeRelease(manual), checkOta()]);
  changeState({ checking: false, lastChecked: Date.now() });
  return { native: release, ota: hasNewOta || updateState.get().otaPending, error };
}

export function openPrompt() {
  if (updateState.get().release) changeState({ prompt: true });
}

/** Closes the dialog. Unless the release is forced, the dialog does not open by itself again for a day. */
export function snoozeRelease() {
  const { release, forced } = updateState.get();
  changeState({ prompt: false });
  if (!release || forced) return;
  const snooze = { code: release.versionCode, until: Date.now() + DAY };
  storage.set(SNOOZE_KEY, JSON.stringify(snooze)).catch(ignore);
}

type RunningDownload = { transfer?: Download };
/** The only download that may change the state. Messages of a cancelled or replaced download are ignored. */
let currentDownload: RunningDownload | null = null;

function stopDownload() {
  currentDownload?.transfer?.cancel();
  currentDownload = null;
}

function followProgress(release: ReleaseInfo, ownDownload: RunningDownload) {
  let shownAt = 0;
  return ({ written, total: reported }: DownloadProgress) => {
    const total = reported || release.size || 0;
    const isComplete = total > 0 && written >= total;
    const now = Date.now();
    const isTooSoon = !isComplete && now - shownAt < PROGRESS_INTERVAL_MS;
    if (currentDownload !== ownDownload || isTooSoon) return;
    shownAt = now;
    changeState({ written, total });
  };
}

/** Downloads the package, verifies it and opens the system's installer. */
export async function downloadRelease(): Promise<void> {
  const { release, phase } = updateState.get();
  if (!release || phase === 'downloading') return;
  const ownDownload: RunningDownload = {};
  currentDownload = ownDownload;
  const wasReplaced = () => currentDownload !== ownDownload;
  const uri = packageUri(release);
  changeState({ phase: 'downloading', written: 0, total: release.size ?? 0, error: '' });

  let outcome: Partial<UpdateState>;
  try {
    await removePackagesExcept(release);
    await files.remove(uri).catch(ignore);
    if (wasReplaced()) return;
    ownDownload.transfer = files.download(release.url, uri, followProgress(release, ownDownload));
    outcome = (await ownDownload.transfer.finished) ? await verifyPackage(release) : { phase: 'idle' };
  } catch {
    outcome = { phase: 'error', error: DOWNLOAD_FAILED };
  }
  if (wasReplaced()) return;
  currentDownload = null;
  changeState(outcome);
  if (outcome.phase === 'ready') await openInstaller(uri);
}

/** Compares the digest of the downloaded package with the release. Deletes the package if they differ. */
async function verifyPackage(release: ReleaseInfo): Promise<Partial<UpdateState>> {
  const uri = packageUri(release);
  const digest = await files.md5(uri);
  if (digest === null) return { phase: 'idle' };
  if (digest !== release.md5) {
    await files.remove(uri).catch(ignore);
    return { phase: 'error', error: NOT_VERIFIED };
  }
  const size = (await files.size(uri)) || updateState.get().total;
  return { phase: 'ready', written: size, total: size, error: '' };
}

let isInstallerOpen = false;

/** Does nothing if the installer is already open: a double tap must not show an error. */
async function openInstaller(uri: string) {
  if (isInstallerOpen) return;
  isInstallerOpen = true;
  await installer.open(uri).catch(() => changeState({ error: NOT_OPENED }));
  isInstallerOpen = false;
}

export function cancelDownload() {
  stopDownload();
  changeState({ phase: 'idle', written: 0, error: '' });
}

/** Opens the installer. Verifies the package again, because it may have changed since the download. */
export async function installRelease(): Promise<void> {
  const { release } = updateState.get();
  if (!release) return;
  const outcome = await verifyPackage(release).catch(() => ({ phase: 'error' as const, error: NOT_VERIFIED }));
  if (updateState.get().release?.md5 !== release.md5) return;
  changeState(outcome);
  if (outcome.phase === 'ready') await openInstaller(packageUri(release));
}

/** Records that an over-the-air update is ready. Restarts the app for it at once, but only shortly after the start. */
export function otaDownloaded() {
  if (!overTheAir.enabled()) return;
  if (!updateState.get().otaPending) changeState({ otaPending: true });
  const isStarting = Date.now() - startedAt < START_PHASE_MS;
  if (isStarting && foreground.current() === 'active' && !restartHold.isHeld()) applyOta();
}

/** Restarts the app with the downloaded update. */
export function applyOta() {
  if (overTheAir.enabled()) overTheAir.reload().catch(ignore);
}
