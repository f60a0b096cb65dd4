import { cellsOf, TABLE_RULE, withHeads, withoutEmphasis } from '#/bedside/doseCheck/markdown';
import { AMOUNT } from './amounts';
import { isSameDrug } from './drugNames';
import { isDrugName } from './phrases';
import { cellWithSlashKg, moveUnitToCell, withSlashKg } from './units';

/** A line of an answer, or a row of a table in it. */
export type Line = {
  text: string;
  /** The line that it stands under: a title, a paragraph over a list, an item over its own. */
  above?: Line;
  /** The lower, the more it covers. */
  rank: number;
  /** Whether it only announces what stands under it. */
  isTitle: boolean;
  /** True if the line is only a drug's name, perhaps with a remark in brackets. */
  isDrugName?: boolean;
  row?: Row;
};
export type Row = { heads: string[]; cells: string[] };

const BOLD_DRUG_RANK = 8;
/** A title that is neither a heading nor bold: "成人：". */
const TITLE_RANK = 9;
/** A drug or a step under a wider title: "丙泊酚（诱导）". */
const STEP_RANK = 10;
export const PARAGRAPH_RANK = 11;
const ITEM_RANK = 12;
/** The heads of a table are read again with every row, so their length has a bound. */
const MAX_HEAD = 100;
/** No table is so wide, and each cell is read with all others of its row. */
const MAX_COLUMNS = 300;

/** A quotation has titles and lists of its own, but "> 10 kg" is none. */
const QUOTED = /^(?: *>)+ ?(?! ?\d)/gm;
/** "*成人*" is a title as "**成人**" is, and no item of a list. */
const WHOLLY_SLANTED = /^\*([^*\s][^*\n]*)\*(?=[：:]?$)/gm;
/** "茶碱 ~~10 mg/kg~~ 5 mg/kg", but not "5~~10 mg/kg". */
const STRUCK = /(?<!\d ?)~~(?! )[^~|\n]{1,99}~~/g;
const HEADING = /^#{1,6}(?=\s)/;
const ITEM = /^(?:[-+•·①-⑳]|\*(?!\*)|\d+[.、)）](?!\d)|[（(]\d+[）)])/;
/** But "0. 2 mg/kg" is half a number. */
const MARK = new RegExp(`^(?:#+\\s|(?:${ITEM.source.slice(1)})(?!(?<=\\d\\.)\\s?[\\d.]+\\s?m?g/)\\s?)+`);
const WHOLLY_BOLD = /^[^*]*\*\*[^*]+\*\*[：:]?$/;
/** A bold title with a remark in brackets: "**扩容**（有失血时）". */
const BOLD_WITH_REMARK = /^[^*]*\*\*[^*]+\*\*\s?[（(][^（()）]*[）)][：:]?$/;
const ANNOUNCES =
  /[：:]$|^[一二三四五六七八九十]+、[^，。；]*$|^【[^】]*】$|^[^，；]*以下[^，；]*(?:剂量|用量|用法)[^，；]*$/;
/** "成人用量" over its doses. */
const NAMES_PEOPLE =
  /^[^，。；：:]{0,20}(?:儿|婴|成[人年]|老[年人]|\d\s?(?:周?岁|个?月|天|周|日龄|kg|公斤))[^，。；：:]{0,20}$/;
/** Below a dose it speaks of what stands above it, and heads nothing. */
const IS_NOTE = /^(?!.*(?:以下|下[表列述]|如下))(?:注(?!意)|备注|说明|[以如]上|上[述表]|表[中内])/;
/** A column with the doses of some. */
const NAMES_OTHERS = /(?:CrCl|GFR|清除率)[^（(]*\d|功能[不减]|透析|孕|哺乳|儿|成人|老年/;
export const HAS_AMOUNT = new RegExp(`${AMOUNT}(?!\\s?/\\s?min)`);

/** "- " lines stand under a numbered one even where they aren't indented. */
const depthOf = (written: string) => 2 * written.search(/\S/) + Number(!/^\s*[（(]?\d/.test(written));

function lineOf(lines: readonly string[], at: number, last: Line | undefined): Line {
  const [written = '', next = ''] = lines.slice(at);
  const isFirst = at === 0;
  const marked = written.replace(/\s+/g, ' ').trim();
  const text = withoutEmphasis(marked).replace(MARK, '').trim();
  const heading = HEADING.exec(marked)?.[0];
  const isPeople = NAMES_PEOPLE.test(text) && !HAS_AMOUNT.test(text);
  const isDrug = (!ITEM.test(marked) || /^\d/.test(marked)) && isDrugName(text);
  // "1. 儿童" and "1. 布洛芬" over a plain line are no items of a list.
  const isNextPlain = /^[一-龥A-Za-z\d]/.test(next) && !ITEM.test(next);
  const isItem = ITEM.test(marked) && !((isPeople || isDrug) && /^\d/.test(marked) && isNextPlain);
  const isBold = WHOLLY_BOLD.test(marked) && !HAS_AMOUNT.test(text);
  const isTopic = isFirst && !HAS_AMOUNT.test(text) && !/[。；，]$/.test(text);
  const isStep = (isDrug && !isItem) || (BOLD_WITH_REMARK.test(marked) && !HAS_AMOUNT.test(text));
  const isTitle = Boolean(heading) || isBold || isPeople || isTopic || isStep || ANNOUNCES.test(text);
  const rankOf = () => {
    if (heading) return heading.length;
    if (isItem || (written.startsWith(' ') && last && last.rank >= ITEM_RANK)) return ITEM_RANK + depthOf(written);
    // "儿童骨髓炎" over the whole answer, and "新生儿低血糖：10% 葡萄糖 2 mL/kg" as its first words.
    if (isTopic || (isFirst && NAMES_PEOPLE.test(text.split(/[：，。]/)[0]!))) return 0;
    // A drug covers less than "**成人**" above it. Otherwise its dose would be everybody's.
    if (isBold) return isDrug ? BOLD_DRUG_RANK : 7;
    if (isStep && !isPeople) return STEP_RANK;
    return isTitle ? TITLE_RANK : PARAGRAPH_RANK;
  };
  return { text, rank: rankOf(), isTitle, isDrugName: isDrug };
}

/** Heads of limits. What their cells say is told by the words of the kind `limit`. */
const LIMITS = '最[大高小低]|极量|上限';
/** A row that says of the one with the doses how often, by which way or how much at most they are given. */
const PROPERTY = new RegExp(`^.{0,4}(?:${LIMITS}|频[次率]|间隔|途径|次数|规格|剂型)`);
/** A row whose first cell says what its figures are: "剂量（mg/kg） | 10". */
const DOSES_ROW = new RegExp(`^.{0,4}(?:[剂用]量|${LIMITS})`);
/** A column of doses, whatever their unit: "药物 | 儿童 | 疗程". */
const DOSES = /[剂用]量|儿|婴|成人|老年/;
/** A column that speaks of all doses of its row. */
const REMARK = /备注|说明|注意|调整(?!后)|特殊|[禁慎]|不[宜用推适]|限制/;
/** Its cells may also tell whose the dose is: "特殊人群 | 剂量 | 药物". */
const ON_SOME = /特殊|调整/;
const NO_USUAL_DOSE = /[禁慎忌避减延]|不[宜用推]/;
/** No figure is so long, and the phone's engine gives up on a pattern that has to follow one. */
const ENDLESS = /\d[\d.–~～-]{20,99}/g;
/** Below "出生体重" stands whose dose it is, though "<2000 g" looks like one, and below "体重 <10 kg" theirs. */
const SIZE = /^\D*(?:体重|龄)\D*$/;
/** A column that bounds the doses, or tells what they are drawn from. */
const LIMIT = new RegExp(`${LIMITS}|规格|剂型|浓度`);
const DRUG = /^(?:药[物品名]?|.{0,3}名称?|.{1,3}药(?<![给用]药)|抗生素|液体)$/;
const NO_CELL = /^[-—–/]*$/;

const turned = (rows: readonly string[][]) => rows[0]!.map((_, column) => rows.map(row => row[column] ?? ''));

/** A row whose figures have their units, which stand in their heads, in its first cell or over the table. */
function withUnits({ heads, cells }: Row, title: string): Row {
  const [label = ''] = cells;
  const read = cells.map((written, column) => {
    const name = heads[column] ?? '';
    const [head, cell] = moveUnitToCell(name, cellWithSlashKg(name, written));
    const others = column === 0 ? [] : DOSES_ROW.test(label) ? [label] : DOSES.test(head) ? [heads[0]!, title] : [];
    return { head, cell: others.reduce((text, other) => moveUnitToCell(other, text)[1], cell) };
  });
  return { heads: read.map(({ head }) => head), cells: read.map(({ cell }) => cell) };
}

/** The rows of a table with its heads: one for each drug or group, though "剂量" and "最大剂量" have rows of their own. */
function rowsOf(lines: readonly string[], title = ''): Row[] {
  const table = lines.filter(line => !TABLE_RULE.test(line.trim())).map(line => cellsOf(withoutEmphasis(line).trim()));
  const isTurned = table.slice(1).some(([name = '']) => PROPERTY.test(name) && !HAS_AMOUNT.test(name));
  const [written = [], ...rows] = isTurned ? turned(table) : table;
  // "最大剂量 | 加肾上腺素" has two limits.
  const names = written.map((name, at) => (/^[加含]肾上腺素/.test(name) ? `${written[at - 1] ?? ''}${name}` : name));
  let above: string[] = [];
  return rows.map(row => {
    const short = { heads: names.map(head => head.slice(0, MAX_HEAD)), cells: row.slice(0, MAX_COLUMNS) };
    const { heads, cells } = withUnits(short, title);
    const first = cells.findIndex(cell => HAS_AMOUNT.test(cell));
    // An empty cell goes on with the drug or the group above it.
    above = cells.map((cell, column) => (cell === '同上' || (!cell && column < first) ? (above[column] ?? '') : cell));
    return { heads, cells: above };
  });
}

/** "mg/(kg·d)" and "mg·kg⁻¹·d⁻¹" are mg/kg/d. */
const withPlainUnits = (text: string) =>
  text
    .replace(/\/ ?[（(] ?(kg|公斤|千克) ?[·•・∙⋅.*×/] ?([^ ，。（()）]{1,5}) ?[）)]/g, '/$1/$2')
    .replace(/ ?[·•・∙⋅] ?(kg|[dm]?L|min|24h|h|d|day|dose|[次天日]) ?(?:⁻¹|\^?[-−–]1(?!\d))/g, '/$1');

/** True if a title no longer holds for a line and what stands below it. */
function isEndedBy(line: Line, title: Line): boolean {
  // "**布洛芬**" stands under "成人：". Otherwise its dose would be everybody's.
  const namesPeople = NAMES_PEOPLE.test(title.text.replace(/[：:]$/, ''));
  const isBelowPeople = line.rank === BOLD_DRUG_RANK && title.rank === TITLE_RANK && namesPeople;
  // Otherwise an answer's first drug would stay the title of all others.
  const isOtherDrug =
    line.isDrugName && title.isDrugName && line.rank < ITEM_RANK && !isSameDrug(line.text, title.text);
  return isOtherDrug || (title.rank >= line.rank && !isBelowPeople);
}

export function linesOf(answer: string): Line[] {
  const plain = withPlainUnits(answer)
    .replace(QUOTED, '')
    .replace(STRUCK, '')
    .replace(WHOLLY_SLANTED, '**$1**')
    .replace(ENDLESS, '…');
  const written = withSlashKg(plain)
    .split('\n')
    .filter(line => line.trim());
  const lines: Line[] = [];
  let titles: Line[] = [];
  for (let index = 0; index < written.length; index++) {
    const isTable = TABLE_RULE.test(written[index + 1]?.trim() ?? '');
    if (isTable) {
      const end = written.findIndex((line, at) => at > index && !line.includes('|'));
      // A table ends the list before it, unless it is the last item's own.
      const above = titles.findLast(({ rank, text }) => rank < ITEM_RANK || !HAS_AMOUNT.test(text));
      const rows = rowsOf(written.slice(index, end < 0 ? undefined : end), above?.text);
      lines.push(
        ...rows.map(row => ({ text: withHeads(row.cells, row.heads), above, rank: Infinity, isTitle: false, row })),
      );
      index = (end < 0 ? written.length : end) - 1;
      continue;
    }
    const line = lineOf(written, index, titles.at(-1));
    const ended = titles.findIndex(title => isEndedBy(line, title));
    if (ended >= 0) titles = titles.slice(0, ended);
    const title = titles.at(-1);
    // Below the dose of the last drug, "老年人酌减。" may speak of all drugs.
    const isRemark = line.rank === PARAGRAPH_RANK && !HAS_AMOUNT.test(line.text) && title !== lines.at(-1);
    line.above = isRemark && title?.rank === STEP_RANK ? title.above : title;
    // "以下剂量单位均为 mg/kg：" over "布洛芬 10"
    if (line.above?.isTitle) line.text = moveUnitToCell(line.above.text, line.text)[1];
    const isNote = !line.isTitle && IS_NOTE.test(line.text) && HAS_AMOUNT.test(lines.at(-1)?.text ?? '');
    if (!isNote) titles.push(line);
    lines.push(line);
  }
  return lines;
}

/** The lines that one stands under, the outermost first. */
export function linesAbove({ above }: Line): Line[] {
  return above ? [...linesAbove(above), above] : [];
}

/** "慎用人群 | 最大剂量 | 剂量 | 药物" as a sentence would have it: the drug, its dose, the limit and the remark. */
function inUsualOrder({ heads, cells }: Row): Row {
  const isOf = (kind: RegExp, column: number) => kind.test(heads[column] ?? '');
  const dose = cells.findIndex((cell, at) => HAS_AMOUNT.test(cell) && !isOf(LIMIT, at) && !isOf(REMARK, at));
  const placeOf = (column: number) => {
    if (isOf(REMARK, column) && (!isOf(ON_SOME, column) || NO_USUAL_DOSE.test(cells[column]!))) return 2;
    if (column < dose) return Number(isOf(LIMIT, column));
    return dose >= 0 && isOf(DRUG, column) ? -1 : 0;
  };
  const columns = [...cells.keys()].sort((one, other) => placeOf(one) - placeOf(other));
  return { heads: columns.map(column => heads[column] ?? ''), cells: columns.map(column => cells[column]!) };
}

/**
 * What a line says, as a list would: a row with the doses of several groups or drugs says as much of each, with its drug
 * before and its remarks behind.
 */
export function passagesOf({ text, row }: Line): string[] {
  if (!row) return [text];
  const { heads, cells } = inUsualOrder(row);
  const isOrder = (cell: string, column: number) => {
    const head = heads[column] ?? '';
    // "布洛芬（最大 400 mg）" is only a name.
    const isName = DRUG.test(head) && LIMIT.test(cell);
    if (PROPERTY.test(head) || SIZE.test(head) || isName) return false;
    // Below "新生儿" also "减量" is an order.
    return HAS_AMOUNT.test(cell) || (column > 0 && NAMES_OTHERS.test(head));
  };
  const orders = cells.flatMap((cell, column) => (isOrder(cell, column) ? column : []));
  const said = cells.map((cell, column) => (heads[column] ? `${heads[column]}：${cell}` : cell));
  const rest = (from: number, to?: number) =>
    said.slice(from, to).filter((_, at) => !NO_CELL.test(cells[from + at]!) && !orders.includes(from + at));
  const first = orders[0] ?? said.length;
  return (orders.length > 0 ? orders : [-1]).map(order =>
    [...rest(0, first), ...(order < 0 ? [] : [`${heads[order]}：${cells[order] || '—'}`]), ...rest(first)].join('，'),
  );
}

/** What a row remarks on its doses. Where that names an amount, it is read apart: "CrCl <30 改为 3 mg/kg qd". */
export const remarksOf = ({ row }: Line): string[] =>
  (row?.heads ?? []).flatMap((head, column) => {
    const cell = row!.cells[column] ?? '';
    return REMARK.test(head) && !NO_CELL.test(cell) ? `${head}：${cell}` : [];
  });
