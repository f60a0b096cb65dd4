/*
 * Runs a player against a fake network and simulated page events, and checks the commands that it
 * sends and the state that remains. Each test starts with track 2 of three already loaded and then
 * adds page events or user controls. A `src` command is recorded by its shortened address, the
 * others by their type. `sent()` empties this record, so an expectation covers only what happened
 * since the last call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { MusicEvent } from '#/music/protocol';
import { storage } from '#/platform/storage';
import { network } from '#/platform/testing/http';
import { MUSIC_PLAYBACK_FAIL } from './playbackRules';
import { createPlayer } from './player';
import { MODE_STORE_KEY } from './queue';

const library = (...ids: number[]) => ({
  body: { canUpload: true, playbackReady: true, tracks: ids.map(id => ({ id, title: `曲${id}` })) },
});

beforeEach(() => network.reset());

/** Opens a player that plays track 2 of three. `sent()` returns the commands since its last call. */
async function playing(mode = 'order') {
  await storage.set(MODE_STORE_KEY, mode);
  network.answer = () => library(1, 2, 3);
  const commands: string[] = [];
  const player = createPlayer(
    command => commands.push(command.type === 'src' ? command.url.replace('/api/doctor/music/', '') : command.type),
    2,
  );
  const sent = () => commands.splice(0);
  const tell = (event: MusicEvent) => player.onBridge(JSON.stringify(event));
  await player.open();
  // The page isn't ready yet, so opening the library must not send commands. They come together
  // after `ready`.
  expect(sent()).toEqual([]);
  tell({ type: 'ready' });
  expect(sent()).toEqual(['2/stream', 'play', 'meta']);
  return { ...player, sent, tell, now: player.state.get };
}

test('paused music stays paused after the player has reloaded', async () => {
  const { tell, sent, control } = await playing();
  control({ type: 'pause' });
  // Drops the commands of the pause itself.
  sent();
  tell({ type: 'ready' });
  expect(sent()).toEqual(['2/stream', 'pause', 'meta']);
});

test.each([
  ['order', ['3/stream', 'play']],
  ['single', ['seek', 'play']],
])('plays the right track when the current one has ended: mode %s', async (mode, commands) => {
  const { tell, sent } = await playing(mode);
  tell({ type: 'ended' });
  expect(sent()).toEqual(commands);
});

test('if a track fails to play, the player tries it again twice', async () => {
  const { tell, sent, control, now } = await playing();
  tell({ type: 'media-error' });
  control({ type: 'pause' });
  control({ type: 'play' });
  // Pause and play both send the address again, so a set is compared. It still says `retry=1`,
  // because pausing doesn't reset the count.
  expect(new Set(sent())).toEqual(new Set(['2/stream?retry=1', 'play', 'pause']));
  tell({ type: 'media-error' });
  tell({ type: 'media-error' });
  // The second error brings the second retry. The third one sends nothing and sets the failure
  // status.
  expect(sent()).toEqual(['2/stream?retry=2', 'play']);
  expect(now().status).toBe(MUSIC_PLAYBACK_FAIL);

  // Index 1 is still track 2. Choosing it grants new retries, so its address has no retry number
  // again.
  control({ type: 'choose', index: 1 });
  expect(sent()).toEqual(['2/stream', 'play']);
  expect(now().status).toBe('');
});

test.each([
  ['NotAllowedError', 'no', { needsTap: true, status: '' }],
  ['Error', 'needs a User Gesture', { needsTap: true, status: '' }],
  ['NotSupportedError', '格式不对', { needsTap: false, status: '格式不对' }],
])(
  'if the phone does not let music start by itself, the doctor is asked for a tap: %s',
  async (name, message, expected) => {
    const { tell, now } = await playing();
    tell({ type: 'denied', name, message });
    expect(now()).toMatchObject({ shouldPlay: false, ...expected });
  },
);

test('if the last song in the list is deleted while it plays, the player continues with the previous song', async () => {
  const { control, remove, tell, sent, now } = await playing();
  control({ type: 'skip', delta: 1 });
  network.answer = () => library(1, 2);
  await remove(now().tracks[2]!);
  tell({ type: 'ended' });
  // Track 3 was at index 2. After its deletion the index falls back to 1, which is track 2. When
  // that ends, the list of two starts again at track 1.
  expect(sent()).toEqual(['3/stream', 'play', '2/stream', 'play', '1/stream', 'play']);
  expect(now().status).toBe('已删除「曲3」');
});

test('an uploaded song is added to the library only once, even if the doctor taps "try again" twice', async () => {
  const { tell, control, reconfirm, now } = await playing();
  tell({ type: 'held', item: { key: 'k', title: '晨曲', filename: 'a.mp3', artist: '甲', size: 9 } });
  control({ type: 'typed', fields: { title: '别的', artist: '乙' } });
  network.reset();
  // The song is added, but the reload of the library fails. The held upload must still go, or the
  // doctor could add the song again.
  network.answer = ({ method }) => (method === 'POST' ? { body: {} } : { status: 500 });
  await Promise.all([reconfirm(), reconfirm()]);
  expect(now()).toMatchObject({ heldUpload: undefined, registering: false, status: '曲库刷新失败' });
  const posted = network.requests.filter(({ method }) => method === 'POST').map(({ body }) => JSON.parse(String(body)));
  // Two taps lead to one request. It takes the title from the held upload but the artist from the
  // form.
  expect(posted).toMatchObject([{ key: 'k', title: '晨曲', artist: '乙' }]);
});

test('if an uploaded song cannot be added to the library, the doctor can try again without a new upload', async () => {
  const { tell, reconfirm, now } = await playing();
  tell({ type: 'held', item: { key: 'k', title: '', filename: '', artist: '', size: 9 } });
  network.reset();
  vi.useFakeTimers();
  // The waits between the tries use the fake clock, so it must advance while `reconfirm` runs.
  // Awaiting `reconfirm` first would never end.
  await Promise.all([reconfirm(), vi.advanceTimersByTimeAsync(800)]);
  vi.useRealTimers();
  expect(network.requests).toHaveLength(3);
  expect(now()).toMatchObject({ heldUpload: { key: 'k' }, status: expect.stringMatching(/HTTP 0） 文件已经传好/) });
});
