export type Sentence = {
  /** Without Markdown's emphasis, and with single blanks. */
  text: string;
  /** The head row of the table that it stands in, or the line that announces its list; else empty. */
  heading: string;
  inTable: boolean;
};

const MARKUP = /\*\*|[`\\]/g;
const SENTENCE_END = /[。；;]/;
/** The comma in "50,000" ends nothing. */
const CLAUSE_END = /，|(?<!\d),|,(?!\d{3})/;
const TABLE_RULE = /^(?=.*\|)(?=.*-)[-|: ]+$/;
const ANNOUNCES_LIST = /[：:]$/;

export const LIST_MARK = /^(?:[-*+•·>]|\d+[.、)）](?!\d))/;

/** A heading is read again for every dose under it, so its length has a bound. */
const MAX_HEADING = 300;

export function sentencesOf(answer: string): Sentence[] {
  const lines = answer
    .split('\n')
    .map(line => line.replace(MARKUP, '').replace(/\s+/g, ' ').trim())
    .filter(Boolean);
  let heading = '';
  let inTable = false;
  return lines.flatMap((line, index) => {
    const goesOn = inTable ? line.includes('|') : LIST_MARK.test(line);
    const place = goesOn ? { heading, inTable } : { heading: '', inTable: false };
    const headsTable = TABLE_RULE.test(lines[index + 1] ?? '');
    if (headsTable || !goesOn) {
      inTable = headsTable;
      heading = headsTable || ANNOUNCES_LIST.test(line) ? line.split('。').at(-1)!.slice(0, MAX_HEADING) : '';
    }
    return line
      .split(SENTENCE_END)
      .filter(text => text.trim())
      .map(text => ({ text: text.trim(), ...place }));
  });
}

export const clausesOf = (text: string) => text.split(CLAUSE_END);

/** The part of its clause that stands before a place in a sentence. */
export const clauseBefore = (text: string, index: number) => clausesOf(text.slice(0, index)).at(-1)!;
