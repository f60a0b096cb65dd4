/*
 * Runs the real update logic against a simulated phone and service, from the check through
 * download and verification to the installer. The phone object holds what the mocked platform
 * modules read and record, so a test can set up the cache, decide how a download ends and count
 * installer starts and restarts. Each test calls startApp first, which loads the app modules anew
 * with fresh state.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { DownloadProgress } from '#/platform/files.types';
import type { Answer } from '#/platform/testing/http';

// release.ts reads this setting once, when it is loaded, so it must be set before startApp imports
// the app. The address of the release below has to match it, or parseRelease returns null.
vi.stubEnv('EXPO_PUBLIC_PACKAGE_DOMAINS', 'nornwick.example');

/**
 * Vitest moves vi.mock calls above the other code, so the object that their factories use must be
 * hoisted as well.
 */
const phone = vi.hoisted(() => ({
  installedCode: 118,
  /** The digest of each file in the cache. */
  cache: new Map<string, string>(),
  opened: [] as string[],
  downloads: [] as { progress: (at: DownloadProgress) => void; end: (result: string | false | Error) => void }[],
  ota: { enabled: false, reloads: 0 },
}));

vi.mock('#/platform/build', () => ({
  build: { installedVersion: () => ({ version: '1.9.86', code: phone.installedCode }) },
}));
vi.mock('#/platform/installer', () => {
  let open = false;
  return {
    installer: {
      // Stays open until the next timer tick, so two calls made together overlap. The second one
      // then fails, unless the app holds it back itself.
      async open(uri: string) {
        if (open) throw new Error('already started');
        open = true;
        phone.opened.push(uri);
        await new Promise(resolve => setTimeout(resolve));
        open = false;
      },
    },
  };
});
vi.mock('#/platform/overTheAir', () => ({
  overTheAir: {
    enabled: () => phone.ota.enabled,
    // The release below names no runtime, so it differs from this one and needsNative asks for a
    // new package.
    runtimeVersion: () => '57',
    reload: async () => phone.ota.reloads++,
  },
}));
vi.mock('#/platform/files', () => ({
  files: {
    at: (...names: string[]) => names.join('/'),
    list: async () => [...phone.cache.keys()].map(uri => uri.replace('cache/', '')),
    remove: async (uri: string) => phone.cache.delete(uri),
    md5: async (uri: string) => phone.cache.get(uri) ?? null,
    size: async (uri: string) => (phone.cache.has(uri) ? 2000 : null),
    download: (_url: string, uri: string, progress: (at: DownloadProgress) => void) => ({
      // Cancelling has no effect here. A test ends the cancelled download itself and can so check
      // what the app does with a late result.
      cancel: () => {},
      finished: new Promise<boolean>((resolve, reject) => {
        phone.downloads.push({
          progress,
          // A string is the digest of the saved file, false means that the download stopped
          // without a file, and an Error makes it fail.
          end(result) {
            if (result instanceof Error) return reject(result);
            if (result) phone.cache.set(uri, result);
            resolve(result !== false);
          },
        });
      }),
    }),
  },
}));

const MD5 = 'a'.repeat(32);
const OTHER_MD5 = 'b'.repeat(32);
const release = (part = {}) => ({
  version: '2.0',
  versionCode: 120,
  url: 'https://nornwick.example/a.apk',
  md5: MD5,
  size: 2000,
  ...part,
});

/** Starts the app again. The service answers with the given release. */
async function startApp(body: unknown) {
  // The state, the running download and the start time live in module variables, so only a new
  // import resets them. The network module is imported after the reset, too, so that the test and
  // the app share one instance.
  vi.resetModules();
  const { network } = await import('#/platform/testing/http');
  const service: { answer: Answer | Error } = { answer: { body } };
  network.answer = () => {
    if (service.answer instanceof Error) throw service.answer;
    return service.answer;
  };
  return { service, app: await import('./appUpdate') };
}

/** Starts the download and waits until it runs. */
async function startDownload(app: Awaited<ReturnType<typeof startApp>>['app']) {
  // downloadRelease first waits for the cleanup of old packages, so the transfer doesn't exist yet
  // when the call returns. The earlier length is the index of the new entry.
  const { length } = phone.downloads;
  const ended = app.downloadRelease();
  await vi.waitFor(() => expect(phone.downloads).toHaveLength(length + 1));
  return { ended, ...phone.downloads[length]! };
}

beforeEach(() => {
  phone.cache.clear();
  phone.opened.length = 0;
  phone.downloads.length = 0;
  phone.ota = { enabled: false, reloads: 0 };
});

test('a downloaded update opens in the installer, and older downloads are deleted', async () => {
  const { app } = await startApp(release());
  phone.cache.set('cache/nornwick-1.0.apk', OTHER_MD5).set('cache/photo.apk', OTHER_MD5);
  await app.checkNativeRelease();
  const { ended, end, progress } = await startDownload(app);
  // The transfer reports no total, so the size of the release, 2000, is used.
  progress({ written: 500, total: 0 });
  expect(app.updateState.get()).toMatchObject({ phase: 'downloading', written: 500, total: 2000 });
  end(MD5);
  await ended;
  expect(app.updateState.get()).toMatchObject({ phase: 'ready', written: 2000 });
  expect(phone.opened).toEqual(['cache/nornwick-2.0.apk']);
  // The photo stays because its name lacks the prefix of downloaded packages.
  expect([...phone.cache.keys()]).toEqual(['cache/photo.apk', 'cache/nornwick-2.0.apk']);
});

test('a downloaded update with a wrong checksum is deleted and never installed', async () => {
  const { app } = await startApp(release());
  await app.checkNativeRelease();
  const { ended, end } = await startDownload(app);
  end(OTHER_MD5);
  await ended;
  expect(app.updateState.get()).toMatchObject({ phase: 'error', error: expect.stringContaining('校验未通过') });

  const again = await startDownload(app);
  again.end(MD5);
  await again.ended;
  // The file changes after its verification. installRelease computes the digest again, deletes the
  // file and doesn't open the installer, so the count stays at the 1 from the second download.
  phone.cache.set('cache/nornwick-2.0.apk', OTHER_MD5);
  await app.installRelease();
  expect(phone.opened).toHaveLength(1);
  expect(phone.cache.size).toBe(0);
});

test('if the connection breaks while an update is downloading, the doctor is asked to check the network', async () => {
  const { app } = await startApp(release());
  await app.checkNativeRelease();
  const { ended, end } = await startDownload(app);
  end(new Error('Software caused connection abort'));
  await ended;
  expect(app.updateState.get()).toMatchObject({ phase: 'error', error: '下载失败，请检查网络后重试' });
});

test('a cancelled download is not installed and does not change the progress of the next download', async () => {
  const { app } = await startApp(release());
  await app.checkNativeRelease();
  const first = await startDownload(app);
  app.cancelDownload();
  expect(app.updateState.get().phase).toBe('idle');
  const second = await startDownload(app);
  // By now the second download is the current one, so both late messages of the first are dropped.
  // Otherwise 1999 bytes would show up, and false would set the phase back to idle.
  first.progress({ written: 1999, total: 2000 });
  first.end(false);
  await first.ended;
  expect(app.updateState.get()).toMatchObject({ phase: 'downloading', written: 0 });
  second.end(MD5);
  await second.ended;
  expect(app.updateState.get().phase).toBe('ready');

  const third = await startDownload(app);
  app.cancelDownload();
  // The file is complete and its digest is right, but the download is no longer the current one.
  // The single start of the installer comes from the second download.
  third.end(MD5);
  await third.ended;
  expect(phone.opened).toHaveLength(1);
});

test('an update is not installed if the server withdraws it during the download', async () => {
  const { app, service } = await startApp(release());
  await app.checkNativeRelease();
  const { ended, end } = await startDownload(app);
  // An empty record is a valid answer without a release, so the app drops the release and its
  // running download.
  service.answer = { body: {} };
  await app.checkNativeRelease();
  end(MD5);
  await ended;
  expect(phone.opened).toEqual([]);
  service.answer = { body: release() };
  await app.checkNativeRelease();
  // The finished file stayed in the cache, and its digest matches the release that is offered
  // again, so no second download is needed.
  expect(app.updateState.get().phase).toBe('ready');
});

test('a second tap on "install" shows no error while the installer is open, and a later tap opens it again', async () => {
  const { app } = await startApp(release());
  phone.cache.set('cache/nornwick-2.0.apk', MD5);
  await app.checkNativeRelease();
  // Both calls verify the package, but the second finds the installer open and returns. Without
  // that check, the mock would throw and the state would get an error.
  await Promise.all([app.installRelease(), app.installRelease()]);
  expect(app.updateState.get().error).toBe('');
  await app.installRelease();
  expect(phone.opened).toHaveLength(2);
});

test('the app does not offer a postponed update again at once, unless the update is required', async () => {
  const { app, service } = await startApp(release());
  await app.checkNativeRelease();
  expect(app.updateState.get().prompt).toBe(true);
  app.snoozeRelease();
  await app.checkNativeRelease();
  expect(app.updateState.get().prompt).toBe(false);
  // A manual check opens the dialog in spite of the snooze.
  await app.checkAll(true);
  expect(app.updateState.get().prompt).toBe(true);
  app.snoozeRelease();
  // The installed code 118 is below 119, so the release is forced and the snooze for code 120 no
  // longer counts.
  service.answer = { body: release({ minVersionCode: 119 }) };
  await app.checkNativeRelease();
  expect(app.updateState.get()).toMatchObject({ prompt: true, forced: true });
});

test('if a check for updates fails, the doctor sees an error, and an update found earlier is still offered', async () => {
  const { app, service } = await startApp(release());
  await app.checkNativeRelease();
  service.answer = new TypeError('Network request failed');
  expect(await app.checkAll(true)).toMatchObject({ native: null, error: '网络不可用，请检查连接后重试' });
  service.answer = { body: '<html>' };
  expect((await app.checkNativeRelease()).error).toBe('网络不可用，请检查连接后重试');
  // The state gets a new release only after a reply was read, so both failures leave release 120
  // in place.
  expect(app.updateState.get()).toMatchObject({ release: { versionCode: 120 }, checking: false });
  service.answer = { body: {} };
  expect(await app.checkNativeRelease()).toEqual({ release: null, error: '' });
  expect(app.updateState.get().release).toBeNull();
});

test.each([
  ['the download of the newest release stays', release(), ['cache/nornwick-2.0.apk']],
  ['all are deleted if there is no new release', {}, []],
])(
  'downloaded updates that are no longer needed are deleted, but only after a successful check for updates: %s',
  async (_, answer, left) => {
    const { app, service } = await startApp({});
    const packages = ['cache/nornwick-1.0.apk', 'cache/nornwick-2.0.apk'];
    for (const uri of packages) phone.cache.set(uri, MD5);
    service.answer = new TypeError('Network request failed');
    await app.checkNativeRelease();
    // Gives a cleanup that was started by mistake the time to delete something before the cache is
    // compared.
    await new Promise(resolve => setTimeout(resolve));
    expect([...phone.cache.keys()]).toEqual(packages);
    service.answer = { body: answer };
    await app.checkAll();
    // The check doesn't wait for the cleanup when there is no release, so the result may come a
    // little later.
    await vi.waitFor(() => expect([...phone.cache.keys()]).toEqual(left));
  },
);

test('an update that arrives while the doctor is using the app or the camera does not restart the app', async () => {
  const { app } = await startApp({});
  phone.ota.enabled = true;
  app.otaDownloaded();
  expect(phone.ota.reloads).toBe(1);
  const { restartHold } = await import('#/platform/restartHold');
  const closeCamera = restartHold.begin();
  app.otaDownloaded();
  expect(phone.ota.reloads).toBe(1);
  closeCamera();
  // Moves the clock 20 seconds ahead, past the 12 seconds after the start in which a restart is
  // allowed. The update is then just kept as pending.
  vi.useFakeTimers({ now: Date.now() + 20_000 });
  app.otaDownloaded();
  vi.useRealTimers();
  expect(phone.ota.reloads).toBe(1);
  expect(app.updateState.get().otaPending).toBe(true);
});
