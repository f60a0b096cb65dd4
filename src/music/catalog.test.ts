/*
 * Feeds raw server replies to the catalog loader and checks which tracks, fields and error texts
 * come out, then checks the share links, which need no request. Each reply is set on the fake
 * network before the call that reads it.
 */
import { beforeEach, expect, test } from 'vitest';
import { network } from '#/platform/testing/http';
import { loadMusicCatalog, musicShareBody, musicShareUrl } from './catalog';

beforeEach(() => network.reset());

async function tracksOf(tracks: unknown[]) {
  network.answer = () => ({ body: { tracks } });
  return (await loadMusicCatalog()).tracks;
}

test('the music library leaves out tracks without a valid id', async () => {
  // Only 7 and the text '4' give whole numbers above zero.
  const tracks = await tracksOf([7, 0, -3, 2.5, 'x', null, undefined, '4'].map(id => ({ id })));
  expect(tracks.map(({ id }) => id)).toEqual([7, 4]);
  expect(tracks[0]).toEqual({ id: 7, title: '音频', artist: 'Nornwick', durationSec: null });
});

// The second spelling counts only if the first is null or missing (length) or empty (token). So 0
// hides 120, and a token of blanks hides 'abc' and is then trimmed to nothing.
test.each([
  [{ durationSec: 0, duration_sec: 120 }, 'durationSec', null],
  [{ durationSec: null, duration_sec: '183.5' }, 'durationSec', 183.5],
  [{ shareToken: '', share_token: ' abc ' }, 'shareToken', 'abc'],
  [{ shareToken: '  ', share_token: 'abc' }, 'shareToken', undefined],
  [{ title: '曲'.repeat(100) }, 'title', '曲'.repeat(80)],
] as const)('reads the length, the share link and the title of a music track: %j', async (entry, field, expected) => {
  const [track] = await tracksOf([{ id: 1, ...entry }]);
  expect(track?.[field]).toBe(expected);
});

test.each([
  [401, { error: '会话过期' }, '请先登录医生账号'],
  [500, '<html>', '曲库加载失败'],
  [503, { error: '维护中' }, '维护中'],
])('says why the music library failed to load: status %i', async (status, body, message) => {
  network.answer = () => ({ status, body });
  await expect(loadMusicCatalog()).rejects.toMatchObject({ status, message });
});

test('the doctor can share a link to one track or to the whole music library', () => {
  // The path `/b/` is dropped. The token is trimmed, and its inner space is encoded.
  expect(musicShareUrl('https://a.test/b/', { id: 5, shareToken: ' x y ' })).toBe('https://a.test/m/5?s=x%20y');
  expect(musicShareBody(undefined).text).toBe('Tunewell\n/doctor?tab=music');
});
