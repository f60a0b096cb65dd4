import { expect, test } from 'vitest';
import { inlineRuns } from '#/core/markdown/inlineRuns';
import type { PosterBlock, PosterPayload } from '#/core/poster/payload';
import { compose } from './compose';
import { breakLines, type Measure } from './lines';

/** A Chinese character is as wide as its size, any other half of that. */
const measure: Measure = (text, size) =>
  [...text].reduce((sum, character) => sum + (character > '\u2e80' ? size : size / 2), 0);

const STYLE = { size: 10, color: 'black', line: 20 };
const broken = (text: string, width: number) =>
  breakLines(inlineRuns(text, true), STYLE, width, measure).map(line => line.map(({ text }) => text).join(''));

test.each([
  ['a closing mark takes the character before it along', '一二三四，五', 40, ['一二三', '四，五']],
  ['a run of closing marks goes down together', '一二三）。五', 40, ['一二', '三）。五']],
  ['a mark behind the only word hangs over the edge', 'abcdefgh，一', 40, ['abcdefgh，', '一']],
  ['an opening mark goes down with what follows', '一二三（四五', 40, ['一二三', '（四五']],
  ['a dose stays whole', '一二0.05μg/kg', 60, ['一二', '0.05μg/kg']],
  ['a unit stays with its number', '一二三 5 mg', 50, ['一二三', '5 mg']],
  ['also when the blank between them is what no longer fits', '一二三 5 mg', 40, ['一二三', '5 mg']],
  ['and when a mark behind the unit is', '一二三 5 mg。四', 60, ['一二三', '5 mg。四']],
  ['but not on a line too short for both', '一 5 mg/kg', 30, ['一 5', 'mg/kg']],
  ['a word wider than the line breaks anywhere', '一abcdefghij', 40, ['一', 'abcdefgh', 'ij']],
  ['blanks shrink, and none starts a line', '  一二  三四 五', 45, ['一二 三四', '五']],
  ['line feeds break, and an empty text has a line', '一\n\n二', 40, ['一', '', '二']],
])('%s', (_rule, text, width, lines) => {
  expect(broken(text, width)).toEqual(lines);
  expect(broken('', width)).toEqual(['']);
});

const SITE = { address: 'https://nornwick.example', host: 'nornwick.example' };

function drawn(blocks: PosterBlock[], rest: PosterPayload = {}) {
  const { items, height } = compose({ ...rest, blocks }, SITE, measure, new Map());
  const texts = items.flatMap(item => (item.kind === 'line' ? item.line.map(({ text }) => text).join('') : []));
  // Without the header's three texts and the footer's three.
  return { texts: texts.slice(3, -3), height, items };
}

const filled = (height: number): PosterBlock => ({ t: 'gap', h: height });
/** From the first block to the limit of the content, for a poster with no title. */
const ROOM = 12_000 - 210 - 148 - 44 - 18;

test('content that does not fit is cut and says so', () => {
  const { texts, height } = drawn(Array.from({ length: 500 }, (_, n) => ({ t: 'p', text: `第 ${n} 段` })));
  expect(texts.at(-1)).toBe('内容较长，完整内容请打开下方网址。');
  expect(texts.length).toBeGreaterThan(300);
  expect(height).toBeLessThanOrEqual(12_000 + 22 + 122 + 24);
});

test('a heading never stands alone before the cut', () => {
  const more = '完';
  const heading: PosterBlock = { t: 'h', lv: 1, text: '标题' };
  const table: PosterBlock = { t: 'table', rows: [['甲\n乙\n丙\n丁']], head: false };
  expect(drawn([filled(ROOM - 60), heading, { t: 'p', text: '文' }], { more }).texts).toEqual(['', more]);
  expect(drawn([filled(ROOM - 90), heading, table], { more }).texts).toEqual(['', more]);
  expect(drawn([filled(ROOM - 90), heading, { t: 'p', text: '文' }], { more }).texts).toEqual(['', '标题', '文']);
});

test('a box needs room for two lines', () => {
  const box: PosterBlock = { t: 'box', title: '问题', text: '一\n二\n三' };
  const room = (lines: number) => filled(ROOM - 62 - lines * 28);
  expect(drawn([room(1), box], { more: '完' }).texts).toEqual(['', '完']);
  expect(drawn([room(2), box], { more: '完' }).texts).toEqual(['', '问题', '一', '二', '完']);
});

test("a table's columns fill the width, however long a cell is", () => {
  const { items } = drawn([{ t: 'table', rows: [['短', '长'.repeat(2000)], ['只有一格']], head: true }]);
  const rules = items.flatMap(item => (item.kind === 'box' && item.width === 1 ? item.x : []));
  expect(rules).toEqual([40, 163, 709]);
});

test('a column gets the room that its longest word needs', () => {
  const cells = ['135–145', 'Procalcitonin', ...Array.from({ length: 5 }, () => '长'.repeat(20))];
  expect(drawn([{ t: 'table', rows: [cells], head: false }]).texts).toEqual(
    expect.arrayContaining(['135–145', 'Procalcitonin']),
  );
});

test('a source shows two lines of its title and one of its detail', () => {
  const source: PosterBlock = { t: 'src', n: 7, title: '题'.repeat(200), sub: '注'.repeat(200) };
  expect(
    drawn([source])
      .texts.slice(1)
      .map(text => text[0]),
  ).toEqual(['7', '题', '题', '注']);
});
