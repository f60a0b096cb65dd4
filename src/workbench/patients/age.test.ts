import { expect, test } from 'vitest';
import { yearsFieldText } from './age';

const typedLetterByLetter = (typed: string) =>
  [...typed].reduce((textBefore, letter) => yearsFieldText(textBefore + letter, textBefore), '');

test.each([
  ['67岁', '67'],
  [' 67 岁', '67'],
  ['男６７ 岁', '67'],
  ['M67', '67'],
  ['1岁半', '1'],
  ['3.5', '3.5'],
])('the age in years can be typed or pasted with words around it: %s becomes %s', (text, years) => {
  expect([yearsFieldText(text, '45'), typedLetterByLetter(text)]).toEqual([years, years]);
});

test('a pasted age in full years (周岁) is not mistaken for weeks', () => {
  expect(yearsFieldText('67周岁', '')).toBe('67');
});

const MONTHS = ['8个月', '8月', '六个月', '2岁8月', '6m', '8mo', '8M', '６ｍ', '8\u2f49'];
const WEEKS_OR_LESS = ['3周', '3星期', '3个礼拜', '20天', '20D', '生后20天', '30日龄', '5小时', '生后30分钟'];

test.each([...MONTHS, ...WEEKS_OR_LESS])("a baby's age in months or days never becomes an age in years: %s", text => {
  expect([yearsFieldText(text, '45'), yearsFieldText(text, ''), typedLetterByLetter(text)]).toEqual(['45', '', '']);
});

test('an age such as "8月3", which an older version of the app stored, can be deleted letter by letter', () => {
  expect(yearsFieldText('8月', '8月3')).toBe('');
});
