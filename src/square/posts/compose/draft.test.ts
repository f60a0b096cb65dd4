/*
 * Checks how a draft becomes the post that is sent, and how many media can be picked. The
 * platform's picker is replaced by a fake, so no photo library is needed.
 */
import { expect, test, vi } from 'vitest';
import { mediaPicker } from '#/platform/mediaPicker';
import { type Draft, hasContent, newPost, pickMedia } from './draft';

// Vitest moves this call above the imports, so `draft` already gets the fake picker. The refused
// permission lets the last video case end in its error.
vi.mock('#/platform/mediaPicker', () => ({ mediaPicker: { pick: vi.fn(), requestPermission: async () => false } }));

const attachment = (key: string, mime = 'image/png') => ({ key, url: '', mime, name: key, size: 1 });
const medium = (key: string) => ({ ...attachment(key), preview: 'file:///private.png' });
const EMPTY: Draft = { category: 'share', title: ' ', body: ' \n', anonymous: false, media: [] };
const ANCHOR = { anchorType: 'tool', anchorKey: 'egfr' };

test("a new post is sent without the pictures' file paths on the phone", () => {
  expect(hasContent(EMPTY)).toBe(false);
  // The blank body is trimmed and dropped, so the text is the marker alone, without empty lines
  // before it.
  expect(newPost({ ...EMPTY, media: [medium('a')] }, ANCHOR).contentMd).toBe('{{att:a}}');
  // `toStrictEqual` also fails on keys that are present but undefined: a blank title and an empty
  // media list must leave no key at all.
  expect(newPost({ ...EMPTY, body: 'x' }, ANCHOR)).toStrictEqual({ contentMd: 'x', isAnon: false, ...ANCHOR });
  expect(
    newPost(
      { category: 'share', title: ' 题 ', body: ' x ', anonymous: true, media: [medium('b'), medium('a')] },
      ANCHOR,
    ),
  ).toEqual({
    title: '题',
    contentMd: 'x\n\n{{att:b}}\n{{att:a}}',
    isAnon: true,
    attachments: [attachment('b'), attachment('a')],
    ...ANCHOR,
  });
});

test('a post takes at most nine pictures and one video', async () => {
  // Seven attached files leave room for 9 - 7 = 2, which is the limit expected at the end.
  await pickMedia('images', Array(7).fill(attachment('a')));
  expect(await pickMedia('images', Array(9).fill(attachment('a')))).toEqual([]);
  await expect(pickMedia('videos', [attachment('v', 'video/mp4')])).rejects.toThrow('一条帖子先发一个视频');
  await expect(pickMedia('videos', [])).rejects.toThrow('需要相册权限');
  // The other three calls must end before they reach the picker: one has no room, one already has
  // a video, one lacks the permission.
  expect(mediaPicker.pick).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ limit: 2 }));
});
