import { isBareTitle } from '#/qc/rules/analysis/inheritedSides';
import { SENTENCE_END } from '#/qc/rules/report';
import { areSeparateStatements } from './statementEnds';

/**
 * `mark` is the number of a list's item, `at` the line's place among all the lines, `behind` how many visible characters
 * of the line follow. A `full` line may have been wrapped.
 */
export type KeptLine = { text: string; mark: string; at: number; behind: number; full: boolean };

/** Whether a sentence goes on below, however short its line: "甲状腺结节，⏎TI-RADS 3", "心肺未见异⏎常". */
const UNFINISHED = /(?:[第，、（及和与伴约未见无]|RADS)\n|\n(?:[，。；、]|.。?$)/;

const goesOn = ({ text }: KeptLine, next: KeptLine | undefined) => UNFINISHED.test(`${text}\n${next?.text}`);

/** "脂肪肝⏎胆囊结石": nothing ends a sentence, and no line is long enough to have been wrapped, whatever the width. */
const isBareList = (lines: readonly KeptLine[]) =>
  lines.every((line, at) => line.text.length < 20 && !SENTENCE_END.test(line.text) && !goesOn(line, lines[at + 1]));

/** Undoes the wrapping: a line break stays only between two statements that nothing else would keep apart. */
function join(lines: readonly KeptLine[], keepsBreak: (previous: KeptLine, line: KeptLine) => boolean): string {
  return lines.reduce((joined, line, at) => {
    const previous = lines[at - 1];
    if (!previous?.text) return joined + line.text;
    const statement = joined.slice(joined.lastIndexOf('\n') + 1);
    if (
      (isBareTitle(previous.text) && !previous.full) ||
      isBareTitle(line.text) ||
      keepsBreak(previous, line) ||
      areSeparateStatements(statement, line.text)
    )
      return `${joined}\n${line.text}`;
    return joined + (/[cm]m$/.test(previous.text) && /^[A-Z\d]/.test(line.text) ? ' ' : '') + line.text;
  }, '');
}

export const joinFindings = (lines: readonly KeptLine[]) =>
  join(lines, (previous, { mark }) => mark !== '' && !/[，。；、：]$/.test(previous.text));

/** "COPD" fills its line, and goes on with nothing. */
const isWhole = (text: string) => SENTENCE_END.test(text) || /^(?:[A-Z]{2,}|SUV[ -~]*\d)$/.test(text);

/** One conclusion a line. In a numbered list, what has no number belongs to the item above. */
export function joinImpression(lines: readonly KeptLine[]): string {
  const numbered = lines.some(({ mark }) => mark !== '');
  const bare = isBareList(lines);
  return join(
    lines,
    (previous, line) =>
      line.mark !== '' || isWhole(previous.text) || (!numbered && (bare || !(previous.full || goesOn(previous, line)))),
  );
}
