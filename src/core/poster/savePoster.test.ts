/*
 * Tests saving a picture against a fake disk, with the dialog and the share sheet replaced by
 * mocks. The tests check the file's name and bytes, and the message shown when sharing fails.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dialog } from '#/platform/dialog';
import { share } from '#/platform/share';
import { disk } from '#/platform/testing/files';
import { savePoster, savePosterOrShowError } from './savePoster';

vi.mock('#/platform/dialog', () => ({ dialog: { alert: vi.fn() } }));
vi.mock('#/platform/share', () => ({ share: { canShareFiles: vi.fn(async () => true), file: vi.fn(async () => {}) } }));
beforeEach(() => {
  disk.clear();
  vi.clearAllMocks();
});

// Slashes, spaces and Chinese characters are dropped, and a name is cut to 80 characters. If
// nothing usable is left, as with "..", the default name is used.
test.each([
  [undefined, 'nornwick.jpg'],
  ['../../心电 图-1_a.jpg', '....-1_a.jpg'],
  ['长图', 'nornwick.jpg'],
  ['..', 'nornwick.jpg'],
  ['a'.repeat(100), 'a'.repeat(80)],
])('a saved picture gets a safe file name: %s becomes %s', async (name, file) => {
  await savePoster('AAEC', name);
  // The first save writes the bytes 0, 1, 2 and the second only 1, so leftovers of the first file
  // would show.
  await savePoster('AQ==', name);
  expect([...disk]).toEqual([[`file:///cache/${file}`, new Uint8Array([1])]]);
  expect(share.file).toHaveBeenLastCalledWith(`file:///cache/${file}`, { mimeType: 'image/jpeg', title: '保存长图' });
});

test('if a picture cannot be saved, the doctor sees the reason', async () => {
  vi.mocked(share.canShareFiles).mockResolvedValueOnce(false);
  await savePosterOrShowError('AA==');
  expect(dialog.alert).toHaveBeenLastCalledWith('长图没有保存', '这台手机不能分享图片');
  // This error has no text of its own, so the general advice appears instead.
  vi.mocked(share.file).mockRejectedValueOnce(new Error());
  await savePosterOrShowError('AA==');
  expect(dialog.alert).toHaveBeenLastCalledWith('长图没有保存', '请重试');
});
