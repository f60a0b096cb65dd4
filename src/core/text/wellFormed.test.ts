import { expect, test } from 'vitest';
import { encodeUrlPart } from './wellFormed';

test.each([
  ['a\ud800.png', 'a\ufffd.png'],
  ['\ude00\ud83d', '\ufffd\ufffd'],
  ['😀胸片😀'.slice(0, 5), '😀胸片\ufffd'],
])('half an emoji in a text causes no error when the text is put into a web address: %j', (text, decoded) => {
  expect(decodeURIComponent(encodeUrlPart(text))).toBe(decoded);
});
