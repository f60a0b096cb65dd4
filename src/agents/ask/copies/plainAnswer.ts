import { citedNumbers, withoutCitations } from '#/core/agents/client/answerText';
import { inlineRuns } from '#/core/markdown/inlineRuns';
import { quoteOf } from '#/core/markdown/lineForms';
import { wrapIfNotEmpty } from '#/workbench/wording';

export type Source = { title: string; sourceName?: string };
export type AnswerBlock = { t: 'p'; text: string };

const LONGEST_BLOCK = 5000;
const MOST_BLOCKS = 1500;

const TABLE_MARK = '［表］';
const CELL_BAR = ' ｜ ';

/** What the screen shows of a text, in one line. */
const clean = (text: string) =>
  inlineRuns(text, false)
    .map(run => run.text)
    .join('')
    .replaceAll('\n', ' ')
    .trim();

const ROW = /^\|.*\|$/;
const SEPARATOR = /^\|?\s*:?-{3,}:?\s*(?:\|\s*:?-{3,}:?\s*)*\|?$/;
const NO_CONTENT = /^(?:```|-{3,}$)/;

const cellsOf = (row: string) => row.slice(1, -1).split('|').map(clean);

/** A row reads by itself: every cell with its column's heading. */
function rowText(headings: readonly string[], cells: readonly string[]): string {
  if (headings.length < 2 || !cells[0]) return `· ${cells.join(CELL_BAR)}`;
  const pairs = headings.flatMap((heading, column) =>
    column > 0 && cells[column] ? wrapIfNotEmpty('', heading, ' ') + cells[column] : [],
  );
  return `· ${cells[0]}：${pairs.join('；')}`;
}

function lineText(line: string): string {
  const heading = /^#{1,6}\s+(.*)/.exec(line)?.[1];
  if (heading !== undefined) return `【${clean(heading).replace(/^【|】$/g, '')}】`;
  const bullet = /^[-*•+]\s+(.*)/.exec(line)?.[1];
  return bullet === undefined ? clean(quoteOf(line) ?? line) : `• ${clean(bullet)}`;
}

function bodyTexts(md: string): string[] {
  const lines = md
    .replaceAll('\r', '')
    .split('\n')
    .map(line => line.trim());
  const texts: string[] = [];
  let headings: string[] | null = null;
  for (let index = 0; index < lines.length; index++) {
    const [line = '', next = ''] = [lines[index], lines[index + 1]];
    if (!ROW.test(line)) headings = null;
    if (headings) {
      texts.push(rowText(headings, cellsOf(line)));
    } else if (ROW.test(line) && next.includes('|') && SEPARATOR.test(next)) {
      headings = cellsOf(line);
      texts.push(TABLE_MARK + headings.join(CELL_BAR));
      index++;
    } else if (!NO_CONTENT.test(line)) {
      texts.push(lineText(line));
    }
  }
  return texts;
}

/** The sources that an answer cites, by number. */
export function citedSources(md: string, sources: readonly Source[]): { number: number; name: string }[] {
  return citedNumbers(md, sources.length).map(number => {
    const { title, sourceName = '' } = sources[number - 1]!;
    return { number, name: title + wrapIfNotEmpty('（', sourceName, '）') };
  });
}

/** An answer as plain paragraphs, followed by its cited sources unless it lists them itself. */
export function answerToBlocks(md: string | null | undefined, sources: readonly Source[] = []): AnswerBlock[] {
  const answer = md ?? '';
  const cited = /^#{1,6}\s*参考/m.test(answer) ? [] : citedSources(answer, sources);
  const references = cited.map(({ number, name }) => `[${number}] ${name}`);
  return [...bodyTexts(answer), ...(references.length > 0 ? ['【参考来源】', ...references] : [])]
    .filter(Boolean)
    .slice(0, MOST_BLOCKS)
    .map(text => ({ t: 'p', text: text.slice(0, LONGEST_BLOCK) }));
}

/** An answer for the clipboard: no Markdown, and no marks that cite its sources. */
export const answerPlain = (md: string | null | undefined, sources: readonly Source[]): string =>
  withoutCitations(
    answerToBlocks(md)
      .map(block => block.text)
      .join('\n'),
    sources.length,
  ).trim();

/** The beginning of an answer in one line, ended at a full stop where there is a late one. */
export function plainSummary(md: string | null | undefined, max = 220): string {
  const plain = answerToBlocks(md)
    .map(block => block.text)
    .filter(text => !/^【.*】$/.test(text) && !text.startsWith(TABLE_MARK))
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim();
  if (plain.length <= max) return plain;
  const cut = plain.slice(0, max);
  const stop = cut.lastIndexOf('。');
  return `${stop > 120 ? cut.slice(0, stop + 1) : cut}…`;
}
