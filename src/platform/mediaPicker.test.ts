/*
 * Runs `pick` against an in-memory disk and a fake picker, which is hoisted because `vi.mock`
 * moves above the imports. The module under test keeps its state between tests: it deletes old
 * copies at the first `pick` only, so the first test has to be the one that checks the deletion.
 */
import { expect, test, vi } from 'vitest';
import { mediaPicker } from './mediaPicker';
import { disk, files } from './testing/files';

const launch = vi.hoisted(() => vi.fn());
vi.mock('expo-image-picker', () => ({ launchImageLibraryAsync: launch }));
vi.mock('./files', () => import('./testing/files'));

test('deletes the pictures of the last time the app was open, but none that was picked since', async () => {
  const copy = (name: string) => files.at('cache', 'ImagePicker', name);
  const pick = async (name: string) => {
    launch.mockImplementation(async () => {
      await files.write(copy(name), { text: name });
      return { assets: [{ uri: copy(name) }] };
    });
    return mediaPicker.pick({ source: 'library', kind: 'images' });
  };
  const poster = files.at('cache', 'poster.jpg');
  for (const uri of [copy('locked.jpeg'), copy('old.jpeg'), poster]) await files.write(uri, { text: '' });
  // The first removal fails. `pick` must still return its picture, and the other old copy must
  // still go, because all removals start before the failure is noticed.
  vi.spyOn(files, 'remove').mockRejectedValueOnce(new Error('locked'));
  expect(await pick('first.jpeg')).toHaveLength(1);
  await pick('second.jpeg');
  // `first.jpeg` survives the second pick because the deletion isn't repeated. `poster.jpg` lies
  // outside the `ImagePicker` folder.
  expect([...disk.keys()].sort()).toEqual(
    [copy('first.jpeg'), copy('locked.jpeg'), copy('second.jpeg'), poster].sort(),
  );
});

test.each([
  ['images', 0.85, 'a.jpeg', 'image/heic', 'image/jpeg'],
  ['images', 0.85, 'a.webp', 'image/webp', 'image/jpeg'],
  ['images', 0.85, 'a.png', 'image/png', 'image/png'],
  ['images', undefined, 'a.webp', 'image/webp', 'image/webp'],
  ['videos', 0.85, 'a.mp4', 'video/mp4', 'video/mp4'],
] as const)(
  'a compressed photo has its new file type, not that of the original: %s of quality %s, %s, reported as %s, is %s',
  async (kind, quality, name, mimeType, realType) => {
    launch.mockResolvedValue({ assets: [{ uri: `file:///cache/${name}`, mimeType }] });
    expect(await mediaPicker.pick({ source: 'library', kind, quality })).toMatchObject([{ mimeType: realType }]);
  },
);
