/*
 * Plays, skips, uploads and deletes songs in the player, which runs inside a frame of the page.
 * Progress is judged by the audio element itself: `audioOf` reads its state and `waitForMusic`
 * polls it. The test of uploads redirects the requests for the storage host to the local service,
 * so the whole way of a file is covered without the real host.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { ACCOUNTS } from '../service/accounts';
import { STORAGE_PATH, UPLOAD_HOST } from '../service/music/storage';
import { melodyAsWav } from '../service/music/tune';
import { type App, signIn, startApp } from './app';
import { field, press, waitForText, waitUntilGone } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const { phone, password } = ACCOUNTS[0]!;
const playerFrame = (page: Page) => page.frameLocator('iframe');

/**
 * Returns a plain copy of three values, because the element itself can't leave the page.
 */
const audioOf = (page: Page) =>
  playerFrame(page)
    .locator('audio')
    .evaluate(({ src, paused, currentTime }: HTMLAudioElement) => ({ src, paused, currentTime }));

/** Waits until this stream is playing and has passed the second `from`. */
const waitForMusic = (page: Page, stream: string, from = 0) =>
  expect
    .poll(() => audioOf(page))
    .toSatisfy(({ src, paused, currentTime }) => src.endsWith(stream) && !paused && currentTime > from);

test('a doctor can play music, skip songs and jump forward within a song', async () => {
  // Opened without a session, so the requested song has to start after the sign-in.
  const { page } = await app.open('/music?track=1');
  await press(page, '登录');
  await field(page, '账号').fill(phone);
  await field(page, '密码').fill(password);
  await page.keyboard.press('Enter');
  await waitForMusic(page, '1/stream');
  await press(page, '随机播放');
  await press(page, '单曲循环');

  // The second skip comes while the first song is still loading.
  await app.addFault({ path: '/api/doctor/music/2/stream', delay: 1500, times: 1 });
  await press(page, '下一首');
  await press(page, '下一首');
  await waitForMusic(page, '3/stream');

  const bar = (await page.getByRole('progressbar', { name: '播放进度' }).boundingBox())!;
  // Taps at nine tenths of the bar, which must bring the song beyond second 14.
  await page.touchscreen.tap(bar.x + bar.width * 0.9, bar.y);
  await waitForMusic(page, '3/stream', 14);
  // Nothing is pressed for this. Song 3 runs to its end, and the player goes on to song 1 by
  // itself.
  await waitForMusic(page, '1/stream');
  await press(page, '暂停');
  await expect.poll(() => audioOf(page)).toMatchObject({ paused: true });

  await page.reload();
  await waitForText(page, '播放列表 · 顺序播放');
});

test("a song that can't be loaded ends with an error message, and can be started again", async () => {
  // After three failed replies the service answers normally again, so the song can be started by
  // hand.
  await app.addFault({ path: '/api/doctor/music/2/stream', status: 500, times: 3 });
  const { page } = await app.open('/music?track=2', signIn);
  await waitForText(page, '播放失败。请检查网络后重试。');
  await press(page, /^夜班小憩/);
  await waitForMusic(page, '2/stream');
  await waitUntilGone(page, '播放失败');
});

test('a doctor can upload a song, play it and delete it, even if the server fails at first', async () => {
  const paths: string[] = [];
  const { page } = await app.open('/music', async page => {
    await signIn(page);
    await page.context().route(`${UPLOAD_HOST}/**`, async route => {
      const request = route.request();
      const path = request.url().slice(UPLOAD_HOST.length);
      // Keeps the part before `/key/`, which holds the operation and the size. This makes the
      // paths comparable with fixed values.
      paths.push(path.split('/key/')[0]!);
      const reply = await fetch(app.address + STORAGE_PATH + path, {
        method: 'POST',
        headers: { authorization: request.headers().authorization ?? '' },
        body: new Uint8Array(request.postDataBuffer() ?? []),
      });
      // The upload goes to another origin. Without this header, the browser would hide the reply
      // from the page.
      const headers = { 'Access-Control-Allow-Origin': '*' };
      await route.fulfill({ status: reply.status, headers, body: await reply.text() });
    });
  });
  // The transfer succeeds, but the step that reports it to the service fails three times.
  await app.addFault({ path: '/api/doctor/music/complete', status: 503, times: 3 });
  // Uploads a file from the disk, because a busy machine takes too long to pass so many bytes to the browser.
  const folder = await mkdtemp(join(tmpdir(), 'song-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  const song = join(folder, '长夜.wav');
  await writeFile(song, melodyAsWav('1235'.repeat(150)).bytes);
  // Starts to listen before the click, as the event could otherwise pass unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await field(page, '歌手').fill('值班室');
  await playerFrame(page).getByRole('button', { name: '选择音频' }).click();
  await (await chooser).setFiles(song);
  await waitForText(page, /HTTP 503） 文件已经传好/);
  // The file has 9,600,044 bytes. Two blocks of 4,194,304 make 8,388,608, which leaves 1,211,436
  // for the third. The last request names the full size.
  expect(paths).toEqual(['/mkblk/4194304', '/mkblk/4194304', '/mkblk/1211436', '/mkfile/9600044']);

  await press(page, '再试一次');
  await waitForText(page, '已添加，可以播放了');
  await press(page, /^长夜\s*值班室 · 5:00/);
  await waitForMusic(page, '4/stream');
  await press(page, '删除长夜');
  await press(page, '删除');
  await waitForText(page, '已删除「长夜」');
  // The deleted song was the one playing, so the player has to move to another.
  await waitForMusic(page, '3/stream');
});
