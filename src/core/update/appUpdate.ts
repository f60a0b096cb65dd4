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
  /** The release that asks for a new package. */
  release: ReleaseInfo | null;
  /** The installed version is no longer supported. */
  forced: boolean;
  /** The release dialog is to be shown. */
  prompt: boolean;
  phase: 'idle' | 'downloading' | 'ready' | 'error';
  written: number;
  /** 0 while unknown. */
  total: number;
  error: string;
  /** An over-the-air update has been fetched and waits for a restart. */
  otaPending: boolean;
  checking: boolean;
  /** When the last full check ended. */
  lastChecked: number;
};

const SNOOZE_KEY = 'qv.update.snooze.v1';
/** An over-the-air update that arrives this soon after the start restarts the app at once. */
const START_PHASE = 12_000;
const PROGRESS_PAUSE = 120;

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

const change = (part: Partial<UpdateState>) => updateState.set({ ...updateState.get(), ...part });

const ignore = () => {};

const packageUri = (release: ReleaseInfo) => files.at('cache', packageName(release));

let cleaning: Promise<void> = Promise.resolve();

/** Deletes the packages in the cache, except the release's own: only once the service has said which one is wanted. */
function removePackages(keep: ReleaseInfo | null): Promise<void> {
  const kept = keep && packageName(keep);
  cleaning = cleaning.then(async () => {
    const names = await files.list(files.at('cache')).catch(() => []);
    const old = names.filter(name => isPackageName(name) && name !== kept);
    await Promise.all(old.map(name => files.remove(files.at('cache', name)).catch(ignore)));
  });
  return cleaning;
}

async function isSnoozed({ versionCode }: ReleaseInfo): Promise<boolean> {
  const { code, until } = asRecord(parseJson((await storage.get(SNOOZE_KEY).catch(() => null)) ?? ''));
  return code === versionCode && asNumber(until) > Date.now();
}

async function findDownloaded(release: ReleaseInfo) {
  await cleaning;
  const uri = packageUri(release);
  if ((await files.md5(uri)) !== release.md5) return;
  const size = (await files.size(uri)) ?? 0;
  const { release: current, phase } = updateState.get();
  if (current?.md5 === release.md5 && phase === 'idle') change({ phase: 'ready', written: size, total: size });
}

async function takeRelease(manual: boolean): Promise<ReleaseInfo | null> {
  const reply = await request('/api/app/release?platform=android', {
    headers: { 'Cache-Control': 'no-cache' },
  });
  // No JSON: something between the phone and the service has answered.
  if (reply === null) throw new ApiError(OFFLINE_TEXT, 0);
  const release = parseRelease(reply);
  const { code } = build.installed();
  if (!release || !needsNative(release, code, overTheAir.runtimeVersion())) {
    stopDownload();
    change({ release: null, forced: false });
    void removePackages(null);
    return null;
  }
  const forced = isForced(release, code);
  const open = manual || forced || !(await isSnoozed(release));
  const known = updateState.get().release?.md5 === release.md5;
  change({ release, forced, ...(open ? { prompt: true } : {}) });
  if (!known) {
    stopDownload();
    change({ phase: 'idle', written: 0, total: 0, error: '' });
    void removePackages(release);
    await findDownloaded(release).catch(ignore);
  }
  return release;
}

/** Asks the service for a release; `error` says why there was no answer. */
export async function checkNativeRelease(manual = false): Promise<{ release: ReleaseInfo | null; error: string }> {
  try {
    return { release: await takeRelease(manual), error: '' };
  } catch (failure) {
    return { release: null, error: failure instanceof ApiError ? failure.message : OFFLINE_TEXT };
  }
}

/** Whether a new over-the-air update has been fetched. */
export async function checkOta(): Promise<boolean> {
  try {
    if (!overTheAir.enabled() || !(await overTheAir.check()) || !(await overTheAir.fetch())) return false;
  } catch {
    return false;
  }
  otaDownloaded();
  return true;
}

export async function checkAll(manual = false) {
  const { checking, release, otaPending } = updateState.get();
  if (checking) return { native: release, ota: otaPending, error: '' };
  change({ checking: true });
  const [native, ota] = await Promise.all([checkNativeRelease(manual), checkOta()]);
  change({ checking: false, lastChecked: Date.now() });
  return { native: native.release, ota: ota || updateState.get().otaPending, error: native.error };
}

export function openPrompt() {
  if (updateState.get().release) change({ prompt: true });
}

/** Closes the dialog; a release that is not forced stays quiet for a day. */
export function snoozeRelease() {
  const { release, forced } = updateState.get();
  change({ prompt: false });
  if (!release || forced) return;
  const snooze = { code: release.versionCode, until: Date.now() + DAY };
  storage.set(SNOOZE_KEY, JSON.stringify(snooze)).catch(ignore);
}

/** The download that may change the state; one that was cancelled or replaced ends unheard. */
let current: { transfer?: Download } | null = null;

function stopDownload() {
  current?.transfer?.cancel();
  current = null;
}

function followProgress(release: ReleaseInfo, mine: typeof current) {
  let changedAt = 0;
  return ({ written, total: reported }: DownloadProgress) => {
    const total = reported || release.size || 0;
    const complete = total > 0 && written >= total;
    const now = Date.now();
    if (current !== mine || (!complete && now - changedAt < PROGRESS_PAUSE)) return;
    changedAt = now;
    change({ written, total });
  };
}

/** Downloads the package, checks its digest and hands it to the installer. */
export async function downloadRelease(): Promise<void> {
  const { release, phase } = updateState.get();
  if (!release || phase === 'downloading') return;
  const mine: typeof current = {};
  current = mine;
  const uri = packageUri(release);
  change({ phase: 'downloading', written: 0, total: release.size ?? 0, error: '' });

  let outcome: Partial<UpdateState>;
  try {
    await removePackages(release);
    await files.remove(uri).catch(ignore);
    if (current !== mine) return;
    mine.transfer = files.download(release.url, uri, followProgress(release, mine));
    outcome = (await mine.transfer.finished) ? await verify(release) : { phase: 'idle' };
  } catch {
    outcome = { phase: 'error', error: DOWNLOAD_FAILED };
  }
  if (current !== mine) return;
  current = null;
  change(outcome);
  if (outcome.phase === 'ready') await openInstaller(uri);
}

/** Compares the package's digest; one that differs is deleted. */
async function verify(release: ReleaseInfo): Promise<Partial<UpdateState>> {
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

let installerOpen = false;

/** The system refuses a second installer while one is open; a double tap is no failure. */
async function openInstaller(uri: string) {
  if (installerOpen) return;
  installerOpen = true;
  await installer.open(uri).catch(() => change({ error: NOT_OPENED }));
  installerOpen = false;
}

export function cancelDownload() {
  stopDownload();
  change({ phase: 'idle', written: 0, error: '' });
}

/** Opens the system's installer on the downloaded package, which may have changed or gone since it was checked. */
export async function installRelease(): Promise<void> {
  const { release } = updateState.get();
  if (!release) return;
  const outcome = await verify(release).catch(() => ({ phase: 'error' as const, error: NOT_VERIFIED }));
  if (updateState.get().release?.md5 !== release.md5) return;
  change(outcome);
  if (outcome.phase === 'ready') await openInstaller(packageUri(release));
}

/** An over-the-air update waits: applied at once while the app starts, else later. */
export function otaDownloaded() {
  if (!overTheAir.enabled()) return;
  if (!updateState.get().otaPending) change({ otaPending: true });
  if (Date.now() - startedAt < START_PHASE && foreground.current() === 'active' && !restartHold.isHeld()) applyOta();
}

/** Restarts the app on the fetched update. */
export function applyOta() {
  if (overTheAir.enabled()) overTheAir.reload().catch(ignore);
}
