import { isBareTitle } from '#/qc/rules/analysis/inheritedSides';
import { SENTENCE_END } from '#/qc/rules/report';
import { areSeparateStatements } from './statementEnds';

/** A line of a report, or a part of it followed by `charactersAfter` characters. `mark` is the list number. */
export type KeptLine = {
  text: string;
  mark: string;
  lineIndex: number;
  charactersAfter?: number;
  mayBeWrapped: boolean;
};

/** A line break that surely stands within a sentence: "甲状腺结节，⏎TI-RADS 3", "心肺未见异⏎常". */
const BREAK_IN_SENTENCE = /(?:[第，、（及和与伴约未见无]|RADS)\n|\n(?:[，。；、]|.。?$)/;

const sharesSentence = ({ text }: KeptLine, next?: KeptLine) => BREAK_IN_SENTENCE.test(`${text}\n${next?.text}`);

/** True if each line is a conclusion, because the lines are short and none ends a sentence: "脂肪肝⏎胆囊结石". */
const isListWithoutMarks = (lines: readonly KeptLine[]) =>
  lines.every(
    (line, index) => line.text.length < 20 && !SENTENCE_END.test(line.text) && !sharesSentence(line, lines[index + 1]),
  );

/** Joins wrapped lines. A line break stays only where a new statement or a title begins. */
function joinWrapped(lines: readonly KeptLine[], startsItem: (previous: KeptLine, line: KeptLine) => boolean): string {
  return lines.reduce((joined, line, index) => {
    const previous = lines[index - 1];
    if (!previous?.text) return joined + line.text;
    const statementBefore = joined.slice(joined.lastIndexOf('\n') + 1);
    if (
      (isBareTitle(previous.text) && !previous.mayBeWrapped) ||
      isBareTitle(line.text) ||
      startsItem(previous, line) ||
      areSeparateStatements(statementBefore, line.text)
    )
      return `${joined}\n${line.text}`;
    const needsSpace = /[cm]m$/.test(previous.text) && /^[A-Z\d]/.test(line.text);
    return joined + (needsSpace ? ' ' : '') + line.text;
  }, '');
}

export const joinFindings = (lines: readonly KeptLine[]) =>
  joinWrapped(lines, (previous, { mark }) => mark !== '' && !/[，。；、：]$/.test(previous.text));

/** True if a conclusion doesn't go on in the next line: it has a full stop, or is an abbreviation, such as "COPD". */
const isComplete = (text: string) => SENTENCE_END.test(text) || /^(?:[A-Z]{2,}|SUV[ -~]*\d)$/.test(text);

/** Joins wrapped conclusions, so that each has one line. */
export function joinImpression(lines: readonly KeptLine[]): string {
  const isNumberedList = lines.some(({ mark }) => mark !== '');
  const isUnmarkedList = isListWithoutMarks(lines);
  const startsConclusion = (previous: KeptLine, line: KeptLine) => {
    if (line.mark !== '' || isComplete(previous.text)) return true;
    // In a numbered list, a line without a number belongs to the item above.
    if (isNumberedList) return false;
    if (isUnmarkedList) return true;
    return !previous.mayBeWrapped && !sharesSentence(previous, line);
  };
  return joinWrapped(lines, startsConclusion);
}
