/*
 * Encodes texts with lone surrogates and decodes them again: each must become U+FFFD, and nothing
 * may throw.
 */
import { expect, test } from 'vitest';
import { encodeUrlPart } from './wellFormed';

test.each([
  ['a\ud800.png', 'a\ufffd.png'],
  ['\ude00\ud83d', '\ufffd\ufffd'],
  ['😀胸片😀'.slice(0, 5), '😀胸片\ufffd'],
])('a text that was cut off in the middle of an emoji can still be used in a web address: %j', (text, decoded) => {
  expect(decodeURIComponent(encodeUrlPart(text))).toBe(decoded);
});
