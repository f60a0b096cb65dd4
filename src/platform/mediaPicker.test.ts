import { expect, test, vi } from 'vitest';
import { mediaPicker } from './mediaPicker';

const launch = vi.hoisted(() => vi.fn());
vi.mock('expo-image-picker', () => ({ launchImageLibraryAsync: launch }));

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
