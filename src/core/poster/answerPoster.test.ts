/*
 * Checks how an answer's Markdown becomes the blocks of a picture, first through `markdownBlocks`
 * alone and then through `answerPoster`, which adds the title, question box, date and sources
 * around those blocks.
 */
import { expect, test } from 'vitest';
import { answerPoster } from './answerPoster';
import { markdownBlocks } from './markdownBlocks';

test('if an answer is saved as a picture, its main heading is the largest, whatever its Markdown level', () => {
  const levels = (text: string) => markdownBlocks(text).flatMap(block => (block.t === 'h' ? block.lv : []));
  // Levels are ranks among the depths in use: here 2 and 3 become 1 and 2.
  expect(levels('## a\n### b\n## c')).toEqual([1, 2, 1]);
  // The fourth depth would rank 4 but is capped at 3.
  expect(levels('# a\n## b\n### c\n#### d')).toEqual([1, 2, 3, 3]);
});

test('if an answer is saved as a picture, the rows of a Markdown table stay together in one table', () => {
  const [row, line] = ['| a | b |', '|---|---|'];
  const cells = ['a', 'b'];
  expect(markdownBlocks([row, line, row, row].join('\n'))).toEqual([
    { t: 'table', rows: [cells, cells, cells], head: true },
  ]);
  // A separator marks a header only when exactly one row precedes it. Here two do, so `head` stays
  // false.
  expect(markdownBlocks([row, row, line].join('\n'))).toEqual([{ t: 'table', rows: [cells, cells], head: false }]);
  // A separator without rows yields no table, yet its line is consumed and reading goes on after
  // it.
  expect(markdownBlocks(`${line}\n后文`)).toEqual([{ t: 'p', text: '后文' }]);
});

test('if an answer is saved as a picture, Markdown lists and quotes still look like lists and quotes', () => {
  // The rule and both code fences vanish. Trimming turns the last "- " into "-", which no longer
  // counts as a list item and becomes a paragraph.
  expect(markdownBlocks('• 甲\n  2) 乙\n---\n```js\n  code\n```\r\n\n> 丙\n- \n')).toEqual([
    { t: 'li', text: '甲', mark: '•', depth: 0 },
    { t: 'li', text: '乙', mark: '2)', depth: 1 },
    { t: 'p', text: 'code' },
    { t: 'quote', text: '丙' },
    { t: 'p', text: '-' },
  ]);
  expect(markdownBlocks(undefined)).toEqual([]);
});

const answer = { agentName: '急诊重症', webPath: '/zhinengti/jizhen', q: '', a: '甲', at: 0, sources: [] };

test('if an answer is saved as a picture, a long question is shown in full below its shortened title', () => {
  const textsOf = (q: string) => {
    const { title, blocks = [] } = answerPoster({ ...answer, q });
    return [title, ...blocks.map(block => ('text' in block ? block.text : ''))];
  };
  // 60 characters is the longest title kept whole; 61 are cut to 58 plus the ellipsis.
  const [fits, long] = ['问'.repeat(60), '问'.repeat(61)];
  expect(textsOf(` ${fits}\n`)).toEqual([fits, '甲']);
  expect(textsOf(long)).toEqual([`${'问'.repeat(58)}…`, long, '甲']);
  // The emoji takes two UTF-16 units, so the length is 57 + 2 + 2 = 61. A plain cut at 58 would
  // split it, so it is dropped whole.
  expect(textsOf(`${'问'.repeat(57)}🩸吗吗`)[0]).toBe(`${'问'.repeat(57)}…`);
  expect(textsOf('一 \n二')).toEqual(['一', '一 \n二', '甲']);
});

test('if an answer is saved as a picture, the picture shows the date and the cited sources', () => {
  // Built from local parts near midnight: west of UTC, a date read in UTC would already be
  // 2026-02-01.
  const at = new Date(2026, 0, 31, 23, 30).getTime();
  const poster = answerPoster({ ...answer, at, sources: [{ n: 3, title: '指南' }] });
  expect(poster.source).toBe('急诊重症智能体 · AI 回答 · 2026-01-31');
  expect(poster.blocks?.slice(1)).toEqual([
    { t: 'h', lv: 1, text: '引用来源' },
    { t: 'src', n: 3, title: '指南', sub: undefined },
  ]);
});
