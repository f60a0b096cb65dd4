/*
 * Checks the reading of Markdown lines into blocks, first for single lines and then for texts that
 * arrive in pieces. The later tests pass each result of `readNextPiece` into the next call, as the
 * screen does while an answer grows. They cover equal content, unbroken tables and the reuse of
 * blocks.
 */
import { expect, test } from 'vitest';
import { EMPTY_MARKDOWN, readNextPiece } from './parseMarkdown';

const read = (source: string) => readNextPiece(EMPTY_MARKDOWN, source).pages.flat();
const paragraph = (text: string) => ({ kind: 'paragraph', text });
const item = (mark: string, text: string, nested = false) => ({ kind: 'item', mark, nested, text });

test.each([
  ['#### **血**气 ', { kind: 'heading', marks: 4, text: '血气' }],
  ['##### 五个', paragraph('##### 五个')],
  ['#无空格', paragraph('#无空格')],
  ['# ', paragraph('#')],
  ['  ---', { kind: 'space' }],
  ['***', paragraph('***')],
  ['| 钠 | 140 |', { kind: 'row', cells: ['钠', '140'] }],
  ['|:--|--:|', { kind: 'row', cells: [] }],
  ['+ 甲', item('•', '甲')],
  [' - 甲', item('•', '甲')],
  ['  12) 甲', item('12)', '甲', true)],
  ['• 甲', paragraph('• 甲')],
  ['1.5 mg', paragraph('1.5 mg')],
  ['**先**补液', paragraph('**先**补液')],
  ['> 注意', { kind: 'quote', text: '注意' }],
  ['>正常上限 3 倍：停药', paragraph('>正常上限 3 倍：停药')],
  ['>8 mm：复查', paragraph('>8 mm：复查')],
  [' > 注意', paragraph(' > 注意')],
  ['```', paragraph('```')],
])('recognises the kind of a Markdown line: %s', (line, block) => {
  expect(read(line)).toEqual([block]);
});

test('an answer that arrives in pieces looks the same as if it had arrived at once', () => {
  const source = '# 休克\r\n\n- 补液\r\n| a | b |\n> 见\n'.repeat(40);
  // Size 1 separates "\r" from "\n" and shows every line half-finished. Size 500 puts many lines
  // into one piece.
  for (const size of [1, 7, 500]) {
    let reading = EMPTY_MARKDOWN;
    for (let at = 0; at < source.length; at += size) reading = readNextPiece(reading, source.slice(at, at + size));
    expect(reading.pages.flat()).toEqual(read(source));
  }
});

test('a long table is shown in one piece, even while the agent is still writing the answer', () => {
  const source = `${'甲\n'.repeat(60)}${'| 肝素 | 25000 U |\n'.repeat(30)}乙\n丙`;
  let reading = EMPTY_MARKDOWN;
  // A row arrives in several pieces, and "| 肝素 | 25000 U" without its last bar is a paragraph for
  // a moment. It must stay on the table's page even then.
  for (const piece of source.match(/.{1,7}|\n/g)!) {
    reading = readNextPiece(reading, piece);
    expect(reading.pages.filter(page => page.some(({ kind }) => kind === 'row')).length).toBeLessThanOrEqual(1);
  }
  // The first page would end after 64 blocks, inside the table, so it grows to 60 + 30 = 90. "乙"
  // and "丙" form the second page.
  expect(reading.pages.map(page => page.length)).toEqual([90, 2]);
});

test('while a text is still arriving, the part that is already shown is not drawn again', () => {
  const before = readNextPiece(EMPTY_MARKDOWN, '甲\n'.repeat(200));
  const after = readNextPiece(before, '乙\n丙');
  expect(after.pages[0]).toBe(before.pages[0]);
  // The final line break leaves an empty last line, which is read again and becomes "乙". The last
  // "甲" thus moves from second to third from the end. `toBe` demands the same object, because the
  // memoised components skip redrawing only then.
  expect(after.pages.at(-1)!.at(-3)).toBe(before.pages.at(-1)!.at(-2));
});
