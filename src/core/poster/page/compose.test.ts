/*
 * Checks the layout of a picture at two levels. `breakLines` is tested alone for where lines may
 * end, then `compose` for what is kept when the height runs out and how tables and sources share
 * the width. Both get a simple fake `measure`, so expected widths can be worked out by hand.
 */
import { expect, test } from 'vitest';
import { inlineRuns } from '#/core/markdown/inlineRuns';
import type { PosterBlock, PosterPayload } from '#/core/poster/payload';
import { compose } from './compose';
import { breakLines, type Measure } from './lines';

/** In this test, a Chinese character is as wide as its font size, and any other character half as wide. */
const measure: Measure = (text, size) =>
  [...text].reduce((sum, character) => sum + (character > '\u2e80' ? size : size / 2), 0);

/**
 * At size 10 a Chinese character is 10 wide and a Latin letter, digit or space 5, so a width of 40
 * holds four of the former or eight of the latter.
 */
const STYLE = { size: 10, color: 'black', line: 20 };
const linesOf = (text: string, width: number) =>
  breakLines(inlineRuns(text, true), STYLE, width, measure).map(line => line.map(({ text }) => text).join(''));

// In the case with the full stop, the text up to "mg" is 55 wide and would fit into 60, but the
// stop makes it 65. Since the stop can't start a line and the number can't leave its unit, all
// three move down together.
test.each([
  ['no line starts with a comma', '一二三四，五', 40, ['一二三', '四，五']],
  ['no line starts with a bracket and a full stop', '一二三）。五', 40, ['一二', '三）。五']],
  ['a comma after a word as wide as the line', 'abcdefgh，一', 40, ['abcdefgh，', '一']],
  ['no line ends with an opening bracket', '一二三（四五', 40, ['一二三', '（四五']],
  ['a dose is not broken', '一二0.05μg/kg', 60, ['一二', '0.05μg/kg']],
  ['a number stays with its unit', '一二三 5 mg', 50, ['一二三', '5 mg']],
  ['a number at the end of a line moves to its unit', '一二三 5 mg', 40, ['一二三', '5 mg']],
  ['a number and unit move with the full stop', '一二三 5 mg。四', 60, ['一二三', '5 mg。四']],
  ['a line too short for number and unit', '一 5 mg/kg', 30, ['一 5', 'mg/kg']],
  ['a word wider than the line', '一abcdefghij', 40, ['一', 'abcdefgh', 'ij']],
  ['no line starts with a space', '  一二  三四 五', 45, ['一二 三四', '五']],
  ['an empty line stays', '一\n\n二', 40, ['一', '', '二']],
])('a text that is saved as a picture has its line breaks in the right places: %s', (_rule, text, width, lines) => {
  expect(linesOf(text, width)).toEqual(lines);
  // Even an empty text gives one line, not zero.
  expect(linesOf('', width)).toEqual(['']);
});

const SITE = { address: 'https://nornwick.example', host: 'nornwick.example' };

/**
 * Lays out blocks and returns their texts in drawing order. Without a title the first text is
 * still an empty one, so later tests expect '' first or slice it off.
 */
function composeBlocks(blocks: PosterBlock[], rest: PosterPayload = {}) {
  const { items, height } = compose({ ...rest, blocks }, SITE, measure, new Map());
  const texts = items.flatMap(item => (item.kind === 'line' ? item.line.map(({ text }) => text).join('') : []));
  // The header and the footer have three texts each, which are left out.
  return { texts: texts.slice(3, -3), height, items };
}

/**
 * A gap adds height but no text, so a test can leave an exact amount of room for the blocks after
 * it.
 */
const gapOf = (height: number): PosterBlock => ({ t: 'gap', h: height });
/** The height that is left for blocks in a long image without a title. */
const CONTENT_HEIGHT = 12_000 - 210 - 148 - 44 - 18;

test('if a text is too long to be saved as a picture, the picture says where to find the whole text', () => {
  const { texts, height } = composeBlocks(Array.from({ length: 500 }, (_, n) => ({ t: 'p', text: `第 ${n} 段` })));
  expect(texts.at(-1)).toBe('内容较长，完整内容请打开下方网址。');
  // The lower bound catches a text that is cut much too early.
  expect(texts.length).toBeGreaterThan(300);
  expect(height).toBeLessThanOrEqual(12_000 + 22 + 122 + 24);
});

test('a text that is shortened to fit into a picture never ends with a heading', () => {
  const more = '完';
  const heading: PosterBlock = { t: 'h', lv: 1, text: '标题' };
  const table: PosterBlock = { t: 'table', rows: [['甲\n乙\n丙\n丁']], head: false };
  // With 60 left, the paragraph can't follow the heading, so both are dropped.
  expect(composeBlocks([gapOf(CONTENT_HEIGHT - 60), heading, { t: 'p', text: '文' }], { more }).texts).toEqual([
    '',
    more,
  ]);
  // With 90 left, the four-line table row doesn't fit and takes its heading with it. The next
  // check shows that the same 90 is enough for a heading and a one-line paragraph.
  expect(composeBlocks([gapOf(CONTENT_HEIGHT - 90), heading, table], { more }).texts).toEqual(['', more]);
  expect(composeBlocks([gapOf(CONTENT_HEIGHT - 90), heading, { t: 'p', text: '文' }], { more }).texts).toEqual([
    '',
    '标题',
    '文',
  ]);
});

test('a text that is shortened to fit into a picture never ends after the first line of a highlighted paragraph', () => {
  const box: PosterBlock = { t: 'box', title: '问题', text: '一\n二\n三' };
  // Leaves 62 plus 28 for each line of the box: 90 for one line, 118 for two.
  const room = (lines: number) => gapOf(CONTENT_HEIGHT - 62 - lines * 28);
  // Room for a single line isn't used: the box disappears with its title. With room for two, only
  // the third line is cut.
  expect(composeBlocks([room(1), box], { more: '完' }).texts).toEqual(['', '完']);
  expect(composeBlocks([room(2), box], { more: '完' }).texts).toEqual(['', '问题', '一', '二', '完']);
});

test('a table that is saved as a picture fills the full width, even if one cell is very long', () => {
  const { items } = composeBlocks([{ t: 'table', rows: [['短', '长'.repeat(2000)], ['只有一格']], head: true }]);
  // Boxes of width 1 are the table's vertical rules, so their `x` values give the column edges.
  const rules = items.flatMap(item => (item.kind === 'box' && item.width === 1 ? item.x : []));
  // The outer rules stay at 40 and 709 although the second row has one cell, and the short column
  // keeps 123 of the width beside 2000 characters.
  expect(rules).toEqual([40, 163, 709]);
});

test('a table column is at least as wide as its longest word', () => {
  // Five long cells compete for the width, yet neither of the first two may be broken inside its
  // word.
  const cells = ['135–145', 'Procalcitonin', ...Array.from({ length: 5 }, () => '长'.repeat(20))];
  expect(composeBlocks([{ t: 'table', rows: [cells], head: false }]).texts).toEqual(
    expect.arrayContaining(['135–145', 'Procalcitonin']),
  );
});

test('in a text that is saved as a picture, the title of a cited source has at most two lines', () => {
  const source: PosterBlock = { t: 'src', n: 7, title: '题'.repeat(200), sub: '注'.repeat(200) };
  // The first characters identify the lines: the number, two title lines, then a single line of
  // the note, although both texts have 200 characters.
  expect(
    composeBlocks([source])
      .texts.slice(1)
      .map(text => text[0]),
  ).toEqual(['7', '题', '题', '注']);
});
