import { expect, test } from 'vitest';
import { encodeUrlPart } from './wellFormed';

test.each([
  ['a\ud800.png', 'a\ufffd.png'],
  ['\ude00\ud83d', '\ufffd\ufffd'],
  ['😀胸片😀'.slice(0, 5), '😀胸片\ufffd'],
])('%j can be part of an address', (text, whole) => {
  expect(decodeURIComponent(encodeUrlPart(text))).toBe(whole);
});
