/*
 * Checks the canonical JSON text for key order, missing values, unusual numbers and escapes.
 */
import { expect, it } from 'vitest';
import { canonicalJson } from './canonicalJson';

// `undefined` becomes null in an array but disappears from an object, and "10" precedes "9".
it.each([
  [{ b: 1.0, a: [1, undefined, 'x'], c: undefined }, '{"a":[1,null,"x"],"b":1}'],
  [{ é: 0, a: 0, B: 0, 9: 0, 10: 0 }, '{"10":0,"9":0,"B":0,"a":0,"é":0}'],
  [[1e21, 1e-7, -0, Number.NaN, null], '[1e+21,1e-7,0,null,null]'],
  ['\n\u001f/\ud800肺', '"\\n\\u001f/\\ud800肺"'],
])('writes equal values as the same JSON text, so that their hashes are equal: %j as %s', (value, text) =>
  expect(canonicalJson(value)).toBe(text),
);
