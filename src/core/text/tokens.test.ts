/*
 * Cuts short clinical phrases with a small table and compares the tokens, written as `kind:text`,
 * with the expected list.
 */
import { expect, test } from 'vitest';
import { createTokenizer } from './tokens';

/**
 * The order of the rows decides: `time` stands before `number`, so 3天 is one time and not the
 * number 3 followed by a word.
 */
const cut = createTokenizer({
  mark: '[,。]',
  time: '\\d+(?:天|小时) 半小时',
  other: '尿钠 crp [甲乙]肝 \\S岁儿',
  name: '钠 血钠 血钾 k hr',
  number: '\\d+(?:\\.\\d+)?',
  word: '[a-z]+ [一-龥]',
});

const read = (text: string) =>
  cut(text)
    .map(({ kind, text }) => `${kind}:${text}`)
    .join(' ');

test.each([
  ['血钾6.8 半小时后', 'name:血钾 number:6.8 time:半小时 word:后'],
  ['尿钠 20,钠120', 'other:尿钠 number:20 mark:, name:钠 number:120'],
  ['k2.9 3天ku', 'name:k number:2.9 time:3天 word:ku'],
  ['乙肝,甲板', 'other:乙肝 mark:, word:甲 word:板'],
  ['6岁儿钠', 'other:6岁儿 name:钠'],
  ['血小板', 'word:血 word:小 word:板'],
  ['ckhr 5 *', 'word:ckhr number:5'],
])('splits a text into known words, and prefers a longer word to a shorter one: %s', (text, tokens) => {
  expect(read(text)).toBe(tokens);
});
