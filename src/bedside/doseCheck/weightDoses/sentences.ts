import { cellsOf, TABLE_RULE, withHeads, withoutEmphasis } from '../markdown';
import { AMOUNT, PER_KG } from './amounts';
import { groupsIn } from './groups';

export type Sentence = {
  /** Without Markdown's emphasis, and with single blanks. */
  text: string;
  /** The titles that its line stands under, the outermost first. */
  titles: readonly string[];
  /** Whether it is the first of its line. */
  opensLine: boolean;
  line: Line;
  /** What a table's row is about: its drug where a column has them, else its first cell. */
  subject?: string;
  hasDrugColumn?: boolean;
};

type Line = {
  text: string;
  kind: 'title' | 'row' | 'other';
  /** The lower, the more it covers as a title. */
  rank: number;
  hasDose: boolean;
  /** Those of its table, the same for all its rows. */
  heads?: readonly string[];
};

const SENTENCE_END = /[。；;]/;
/** "最大剂量：甲药 2 g；乙药 1 g" is one sentence. */
const LISTED_LIMITS = /最[大高][^：:，。；;\d]{0,6}[：:][^。]*/;
/** The comma in "50,000" ends nothing. */
const CLAUSE_END = /，|(?<!\d),|,(?!\d{3})/;

export const BULLET = /^(?:[-+•·]|>(?! ?\d)|\*(?!\*))/;
export const NUMBER_MARK = /^\d+[.、)）](?!\d)/;
const PLAIN = /^[^\s\d*+•·>-]/;
const HEADING = /^#{1,6}(?= )/;
const BEFORE_FIGURE = '(?:[每单][次日天] ?|\\D{0,4}(?:最[大高]|极量|上限|超过)\\D{0,6})?';
/** "**儿童**", but not "- 儿童：**10 mg/kg**" or "**最大 400 mg**" */
const WHOLLY_BOLD = new RegExp(`^[^*]*\\*\\*(?!${BEFORE_FIGURE}${AMOUNT})[^*]+\\*\\*[：:]?$`);
const ANNOUNCES =
  /[：:]$|^[一二三四五六七八九十]+、[^，。；]*$|^【[^】]*】$|(?<![岁月龄天gG斤克] ?[及或含（）]*)[以如]下[^，。]*。?$/;

const PER_KILOGRAM = new RegExp(PER_KG);

const DRUG_COLUMN = /(?<!用)药[物品]?(?:名称?)?(?:[（(].*)?$/;

/** "| 最大剂量 | 90 mg |" goes on with the row above it. */
export const LIMIT_ROW = /^.{0,4}(?:最[大高]|极量|上限)/;
/** But not "首剂", "口服" or "重症剂量": of several such rows, a limit may be only one's. */
export const DOSE_ROW = /^(?:推荐|常用|给药|单次|每次|每?日)?(?:剂量|用量|用法)/;

/** Titles stand above paragraphs, and these above the items of a list. */
export const PARAGRAPH_RANK = 9;
const ITEM_RANK = 10;
/** Titles and the heads of a table are read again with every line under them, so their length has a bound. */
const MAX_TITLE = 100;
const MAX_SUBJECT = 30;

/** "- " lines stand under a numbered one even where they aren't indented. */
const depthOf = (written: string) => 2 * written.search(/\S/) + Number(BULLET.test(written.trim()));

/** What forbids a drug to the people whom it names, but not "不用减量", "不可突然停用", "不应因高龄延误" or "不得超过 3 g". */
export const BARS =
  /(?:禁(?![食水饮])|[忌慎勿]|避免|不(?:[宜用应能可]|[得要](?=.{0,2}[用给服注])|推荐|建议)|停用(?<!(?:(?:[无不][需必要应能可得宜]|勿).{0,2}|骤)停用)|未确[立定]|医嘱)(?!因|[^，]{0,2}[停减断调超])/;

/** "依诺肝素 1 mg/kg（透析禁用）、普通肝素 80 U/kg" says nothing of whom the second is for. */
export const BAN_ASIDE = new RegExp(`[（(][^（()）]*(?:${BARS.source})[^（()）]*[）)]`, 'g');

/** "成人用量" or "二、儿童肺炎", but no statement such as "儿童慎用" or "适用：成人". */
const namesGroup = (text: string) =>
  text.length <= MAX_SUBJECT && !/[，。；：,;:]/.test(text) && !BARS.test(text) && groupsIn(text).length > 0;

function lineOf(written: string, above: string, next: string, afterList: boolean): Line {
  const marked = written.replace(/\s+/g, ' ').trim();
  const text = withoutEmphasis(marked).trim();
  const hasDose = PER_KILOGRAM.test(text);
  const heading = HEADING.exec(marked)?.[0];
  // "**<1 岁禁用**" speaks of the dose above it.
  const isRemark = PER_KILOGRAM.test(above) && BARS.test(text) && groupsIn(text).length > 0;
  const isBold = WHOLLY_BOLD.test(marked) && !isRemark;
  // "1. 儿童" over a plain line is no item of a list.
  const isItem = BULLET.test(marked) || (NUMBER_MARK.test(marked) && !(PLAIN.test(next) && namesGroup(text)));
  const isAbove = !hasDose && (isItem ? depthOf(next) > depthOf(written) : next && namesGroup(text));
  const isTitle = heading || isBold || isAbove || ANNOUNCES.test(text);
  const rankOf = () => {
    if (heading) return heading.length;
    if (isItem || (afterList && written.startsWith(' '))) return ITEM_RANK + depthOf(written);
    // "儿童骨髓炎" over the whole answer.
    if (!above && namesGroup(text)) return 0;
    return isBold ? 7 : isTitle || afterList ? 8 : PARAGRAPH_RANK;
  };
  return { text, kind: isTitle ? 'title' : 'other', rank: rankOf(), hasDose };
}

export function sentencesOf(answer: string): Sentence[] {
  const lines = answer.split('\n').filter(line => line.trim());
  let titles: Line[] = [];
  let heads: string[] | undefined;
  let drugColumn = -1;
  let row: string[] = [];
  let afterList = false;
  return lines.flatMap((written, index) => {
    const next = lines[index + 1] ?? '';
    const line = lineOf(written, lines[index - 1] ?? '', next, afterList);
    if (TABLE_RULE.test(line.text)) return [];
    if (TABLE_RULE.test(next.trim())) {
      heads = cellsOf(line.text).map(head => head.slice(0, MAX_TITLE));
      drugColumn = heads.findIndex(head => DRUG_COLUMN.test(head));
      row = [];
      return [];
    }
    if (!line.text.includes('|')) heads = undefined;
    // An empty cell goes on with the drug or the group above it.
    const isAsAbove = (cell: string, column: number) =>
      cell === '同上' || (!cell && (column === 0 || column === drugColumn));
    const cells =
      heads && cellsOf(line.text).map((cell, column) => (isAsAbove(cell, column) ? (row[column] ?? '') : cell));
    const isLimit = cells?.length === 2 && LIMIT_ROW.test(cells[0]!);
    if (cells) {
      row = cells;
      line.kind = isLimit ? 'other' : 'row';
      line.heads = heads;
    } else {
      titles = titles.filter(title => title.rank < line.rank);
      afterList = line.rank >= ITEM_RANK;
    }
    const above = titles.map(title => title.text);
    if (line.kind === 'title') titles = [...titles, { ...line, text: line.text.slice(-MAX_TITLE) }];
    const plain = line.hasDose ? line.text : line.text.replace(LISTED_LIMITS, list => list.replace(/[；;]/g, '，'));
    return (isLimit ? cells.join(' ') : cells ? withHeads(cells, heads!) : plain)
      .split(SENTENCE_END)
      .map(text => text.trim())
      .filter(Boolean)
      .map((text, place) => ({
        text,
        titles: above,
        opensLine: place === 0,
        line,
        subject: (cells?.[drugColumn] || cells?.[0])?.slice(0, MAX_SUBJECT),
        // "| 药物 | 布洛芬 | 萘普生 |" over "| 剂量 | 10 mg/kg | 5 mg/kg |"
        hasDrugColumn: cells && drugColumn >= 0 && !DOSE_ROW.test(cells[0]!),
      }));
  });
}

export const clausesOf = (text: string) => text.split(CLAUSE_END);

/** The part of its clause that stands before a place in a sentence. */
export const clauseBefore = (text: string, index: number) => clausesOf(text.slice(0, index)).at(-1)!;
