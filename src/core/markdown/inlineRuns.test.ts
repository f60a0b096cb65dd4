/*
 * Checks how a line of Markdown is split into runs, with and without citations, and that the
 * splitting stays fast on long blanks. Runs are written as short strings so that the expected
 * results fit on one line.
 */
import { expect, test } from 'vitest';
import { inlineRuns } from './inlineRuns';

const runTexts = (text: string, citations = true) =>
  inlineRuns(text, citations).map(run => {
    if (run.kind === 'link') return `link:${run.text}>${run.target}`;
    return run.kind === 'citation' ? `citation:${run.text}>${run.first}` : `${run.kind}:${run.text}`;
  });

// A citation's numbers have at most two digits, so "[123]" stays plain. Marks without their
// closing part stay plain too, while a complete "[2]" among them still counts.
test.each([
  ['**血培养**[1]。', ['bold:血培养', 'citation:[1]>1', 'plain:。']],
  ['[12, 3、4–6]', ['citation:[12, 3、4–6]>12']],
  ['[123]', ['plain:[123]']],
  ['[1](/lujing/pe_dx)', ['link:1>/lujing/pe_dx']],
  ['([文](https://doi.org/S0140(20)3-5))', ['plain:(', 'link:文>https://doi.org/S0140(20)3-5', 'plain:)']],
  ['![图](/a.png)', ['plain:!', 'link:图>/a.png']],
  ['**见[1]**`[2]`', ['bold:见[1]', 'code:[2]']],
  ['**没有完 [2](', ['plain:**没有完 ', 'citation:[2]>2', 'plain:(']],
  ['HLA-B*27 与 ****', ['plain:HLA-B*27 与 ****']],
  ['1 g <br> 慢推', ['plain:1 g\n慢推']],
  ['1 g <br> <br>慢推', ['plain:1 g\n\n慢推']],
  ['', []],
])('splits a line of Markdown into bold text, code, links and citations: %s', (text, runs) => {
  expect(runTexts(text)).toEqual(runs);
});

test('a citation is shown as plain text if a tap on it would do nothing', () => {
  expect(runTexts('见[1]与[2](/a)', false)).toEqual(['plain:见[1]与', 'link:2>/a']);
});

// If the search for `<br>` started at each blank and ran to the last one, 60,000 blanks would take
// about 1.8 billion steps.
test('finding the bold text and links in a text with 60,000 spaces takes less than half a second', () => {
  const start = performance.now();
  runTexts(`a${' '.repeat(60_000)}b`);
  expect(performance.now() - start).toBeLessThan(500);
});
