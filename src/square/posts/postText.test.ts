/*
 * Checks the reading of attachments, the removal of markers from text, and the detection of file
 * types. Malformed input must give an empty or repaired list, not an error.
 */
import { expect, test } from 'vitest';
import { isImage, isPdf, parseAttachments, preview, splitBody } from './postText';

test("a post's text is shown without the codes that stand for its pictures", () => {
  const media = ['a', 'b', ''].map(key => ({ key, url: '', mime: '', name: '', size: 1 }));
  // The spaces in the marker are deliberate: its key must be trimmed to match 'b', which then
  // moves to the front.
  const body = splitBody('上\n\n\n\n下\n\n{{att: b }}', parseAttachments(JSON.stringify(media)));
  expect(body.text).toBe('上\n\n下');
  expect(body.attachments.map(att => att.key)).toEqual(['b', 'a', '']);
  expect(parseAttachments('{"a":1}')).toEqual([]);
  // The null entry is dropped, and a value that is missing or of the wrong type becomes empty text
  // or 0.
  expect(parseAttachments([null, { key: 'a', mime: {} }])).toEqual([{ ...media[0], size: 0 }]);
  expect(parseAttachments('[')).toEqual([]);
  expect(preview('{{att:a}}\n{{att:b}}')).toBe('');
  expect(preview(`${'字'.repeat(141)}`)).toBe(`${'字'.repeat(140)}…`);
});

test('recognises a picture or a PDF by its file ending if the server gives no type', () => {
  // The URL goes before the key, so the key's PDF ending doesn't count here.
  expect(isImage({ url: 'https://x/a.JPG', key: 'a.pdf' })).toBe(true);
  expect(isPdf({ url: '', key: 'a.pdf' })).toBe(true);
});
