import { citedNumbers, withoutCitations } from '#/core/agents/client/answerText';
import { inlineRuns } from '#/core/markdown/inlineRuns';
import { quoteOf } from '#/core/markdown/lineForms';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { wrapIfNotEmpty } from '#/workbench/wording';

export type Source = { title: string; sourceName?: string };
type AnswerBlock = { t: 'p'; text: string };

const MAX_BLOCK_LENGTH = 5000;
const MAX_BLOCKS = 1500;

const TABLE_MARK = '［表］';
const CELL_BAR = ' ｜ ';

/** The text as the screen shows it, in one line. */
const withoutMarkdown = (text: string) =>
  inlineRuns(text, false)
    .map(run => run.text)
    .join('')
    .replaceAll('\n', ' ')
    .trim();

const TABLE_ROW = /^\|.*\|$/;
const TABLE_SEPARATOR = /^\|?\s*:?-{3,}:?\s*(?:\|\s*:?-{3,}:?\s*)*\|?$/;
const CODE_FENCE_OR_RULE = /^(?:```|-{3,}$)/;

const cellsOf = (row: string) => row.slice(1, -1).split('|').map(withoutMarkdown);

/** Writes a table's row as a text, with a heading before each value: "· 钙：量 1 g". */
function rowText(headings: readonly string[], cells: readonly string[]): string {
  const [firstCell] = cells;
  if (headings.length < 2 || !firstCell) return `· ${cells.join(CELL_BAR)}`;
  const otherCells = headings.flatMap((heading, column) =>
    column > 0 && cells[column] ? joinNonEmpty(' ', [heading, cells[column]]) : [],
  );
  return `· ${firstCell}：${otherCells.join('；')}`;
}

function lineText(line: string): string {
  const heading = /^#{1,6}\s+(.*)/.exec(line)?.[1];
  if (heading !== undefined) return `【${withoutMarkdown(heading).replace(/^【|】$/g, '')}】`;
  const listItem = /^[-*•+]\s+(.*)/.exec(line)?.[1];
  return listItem === undefined ? withoutMarkdown(quoteOf(line) ?? line) : `• ${withoutMarkdown(listItem)}`;
}

function plainLines(md: string): string[] {
  const lines = md
    .replaceAll('\r', '')
    .split('\n')
    .map(line => line.trim());
  const texts: string[] = [];
  /** The column headings of the present table; null outside a table. */
  let headings: string[] | null = null;
  for (let index = 0; index < lines.length; index++) {
    const [line = '', next = ''] = [lines[index], lines[index + 1]];
    const beginsTable = TABLE_ROW.test(line) && next.includes('|') && TABLE_SEPARATOR.test(next);
    if (!TABLE_ROW.test(line)) headings = null;
    if (headings) {
      texts.push(rowText(headings, cellsOf(line)));
    } else if (beginsTable) {
      headings = cellsOf(line);
      texts.push(TABLE_MARK + headings.join(CELL_BAR));
      // Skips the separator below the headings.
      index++;
    } else if (!CODE_FENCE_OR_RULE.test(line)) {
      texts.push(lineText(line));
    }
  }
  return texts;
}

export function citedSources(md: string, sources: readonly Source[]): { number: number; name: string }[] {
  return citedNumbers(md, sources.length).map(number => {
    const { title, sourceName = '' } = sources[number - 1]!;
    return { number, name: title + wrapIfNotEmpty('（', sourceName, '）') };
  });
}

/** Returns an answer as plain paragraphs. The cited sources are added at the end, if the answer doesn't list them. */
export function answerToBlocks(md: string | null | undefined, sources: readonly Source[] = []): AnswerBlock[] {
  const answer = md ?? '';
  const cited = /^#{1,6}\s*参考/m.test(answer) ? [] : citedSources(answer, sources);
  const references = cited.map(({ number, name }) => `[${number}] ${name}`);
  return [...plainLines(answer), ...(references.length > 0 ? ['【参考来源】', ...references] : [])]
    .filter(Boolean)
    .slice(0, MAX_BLOCKS)
    .map(text => ({ t: 'p', text: text.slice(0, MAX_BLOCK_LENGTH) }));
}

/** An answer for the clipboard, without Markdown and without citations. */
export const answerPlain = (md: string | null | undefined, sources: readonly Source[]): string =>
  withoutCitations(
    answerToBlocks(md)
      .map(block => block.text)
      .join('\n'),
    sources.length,
  ).trim();

const MIN_SUMMARY_LENGTH = 120;

/** The beginning of an answer in one line. It ends with a whole sentence, unless it would then be too short. */
export function plainSummary(md: string | null | undefined, max = 220): string {
  const plain = answerToBlocks(md)
    .map(block => block.text)
    .filter(text => !/^【.*】$/.test(text) && !text.startsWith(TABLE_MARK))
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim();
  if (plain.length <= max) return plain;
  const cut = plain.slice(0, max);
  const lastStop = cut.lastIndexOf('。');
  return `${lastStop > MIN_SUMMARY_LENGTH ? cut.slice(0, lastStop + 1) : cut}…`;
}
