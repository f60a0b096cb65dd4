/*
 * Pins down how a Markdown answer becomes plain text for the clipboard, for the paragraphs of an
 * article and for its summary. All three start from the same paragraphs, and only the clipboard
 * text then loses its citation numbers.
 */
import { expect, test } from 'vitest';
import { answerPlain, answerToBlocks, plainSummary } from './plainAnswer';

/**
 * The quotation ends the table, and the last line has no separator below it, so that line stays as
 * it is. The row with an empty first cell has no name to put before a colon, so its cells are
 * joined with bars.
 */
const ANSWER = [
  '## 【结论】',
  '- **先**补钙 [1-2]，见[指南](https://a.example)[100]',
  '```',
  'a_b',
  '```',
  '---',
  '| 药 | 量 | 注 |',
  '|:---|---|---|',
  '| 钙 | 1 g | |',
  '| | 2 g | 慢 |',
  '> 引文',
  '| 不是 | 表 |',
].join('\r\n');

/**
 * Two sources make [1] and [2] possible citations, while [100] stays in the text.
 */
const SOURCES = [{ title: '共识', sourceName: '学会' }, { title: '综述' }];

test('a copied answer has plain text in place of Markdown headings, lists and tables', () => {
  expect(answerPlain(ANSWER, SOURCES).split('\n')).toEqual([
    '【结论】',
    '• 先补钙，见指南[100]',
    'a_b',
    '［表］药 ｜ 量 ｜ 注',
    '· 钙：量 1 g',
    '·  ｜ 2 g ｜ 慢',
    '引文',
    '| 不是 | 表 |',
  ]);
});

test.each([
  ['大小约1.2cm*0.8cm，较大者0.8*0.4cm；15 mg * 60 kg * 2', '大小约1.2cm*0.8cm，较大者0.8*0.4cm；15 mg * 60 kg * 2'],
  ['目标 INR [2, 3]，血钾 [4, 5]，**先补钙**[1]。', '目标 INR [2, 3]，血钾 [4, 5]，先补钙。'],
  ['目标 INR [1, 2] [2]，见`a_b__c`[1, 2]', '目标 INR [1, 2]，见a_b__c'],
  ['血压 [1, 2] kPa，第 [1-2] 天，补钙 [1, 2]', '血压 [1, 2] kPa，第 [1-2] 天，补钙'],
  ['甲[1]\n## 参考文献\n[1] 共识\n- [2] 综述', '甲\n【参考文献】\n[1] 共识\n• [2] 综述'],
  ['| 药 | 量 |\n|---|---|\n| 钙 | 1 g<br/>慢推 |', '［表］药 ｜ 量\n· 钙：量 1 g 慢推'],
])('a copied answer has the same text as on the screen, but no citation numbers such as [1]: %s', (md, copied) => {
  expect(answerPlain(md, SOURCES)).toBe(copied);
});

test('the cited sources are listed below an answer, unless the answer lists them itself', () => {
  const texts = (md: string) => answerToBlocks(md, SOURCES).map(block => block.text);
  expect(texts('甲[1]')).toEqual(['甲[1]', '【参考来源】', '[1] 共识（学会）']);
  expect(texts('甲[1]\n# 参考文献')).toEqual(['甲[1]', '【参考文献】']);
});

// A stop at index 121 is above the minimum of 120, so the text ends there. At index 120 it is cut
// at 220 characters instead, and the ellipsis makes 221.
test('the summary of a long answer ends with a whole sentence', () => {
  const words = (count: number) => '字'.repeat(count);
  expect(plainSummary(`# 题\n${words(220)}`)).toBe(words(220));
  expect(plainSummary(`${words(121)}。${words(200)}`)).toBe(`${words(121)}。…`);
  expect(plainSummary(`${words(120)}。${words(200)}`)).toHaveLength(221);
});
