import { AMOUNT } from './amounts';
import { type Line, linesAbove, type Row } from './lines';

// This file finds doses that a column or a title calls wrong or old. Words beside the dose itself are in `words.ts`.

const DOSE_OR_ORDER = '(?:[剂用]量|用法|医嘱|处方|方案)';
/** Names of old or wrong doses: "原剂量" (old dose), "中毒量" (toxic). "目前用药" (present drugs) names no dose. */
const NAMES_REJECTED = new RegExp(
  `(?:(?<!病)原[来有先]?|旧|[当目]前|现[行有]?|既往|错误|[您你])的?${DOSE_OR_ORDER}|[调更修][整正改]前|[您你][开写]|^错误$|旧版|(?:中毒|致死|毒性)[剂阈]?[量值](?![时者的])`,
);
/** Names of ordered doses: "医嘱" (doctor's order). They are only wrong if the answer recommends another dose. */
const NAMES_ORDERED = /^(?:医嘱|处方|实际[剂用]量|(?:医[生师])?开[具立])/;
/** Names of right doses: "推荐剂量" (recommended), "新剂量" (new), "常用量" (usual). */
const NAMES_RIGHT = new RegExp(
  `推荐|建议|参考[剂用范]|标准[剂用]|指南|新版|应[为用给]|正确|新的?${DOSE_OR_ORDER}|[调更修][整正改]后|治疗[剂用]?量|常[用规]|说明书`,
);
/** Heads of columns with doses for weak kidneys. These doses don't replace the old dose for everybody else. */
const NAMES_KIDNEYS = /功能|CrCl|GFR|透析/;

const HAS_AMOUNT = new RegExp(AMOUNT);
/** A new dose, a ban or a change: "10 mg/kg", "停用" (stop), "减量" (less). "维持原剂量" (keep the dose) is excluded. */
const CHANGES_DOSE = new RegExp(`${AMOUNT}|[停换减增改禁]|加量`);
/** The words before the first number. They are mostly the name of the drug. */
const WORDS_BEFORE_DOSE = /^[^\d每单一首]*/;
/** The head of a column that says if the doses are right: "结论" (conclusion), "评价" (assessment). */
const JUDGES_DOSES = /结论|评[价估]|判[断定]|审核|点评|问题/;
/** Words that forbid the drug itself, and not only its dose. */
const FORBIDS_DRUG = /[禁忌停慎避]|不[宜用推建]/;
/** Words that call a dose too high or too low: "❌ 偏高" (too high). "过量可致肾损伤" (too much harms kidneys) is excluded. */
const CALLS_DOSE_WRONG =
  /^[^一-龥]*(?:[剂用]量)?(?:明显|略|稍|已)?(?:[偏过][高低大小]|[过超]量|超[标限]|不足)(?:$|[^一-龥])/;
/** A head for doses: "剂量". Heads for limits are excluded: "最大剂量" (largest dose). */
const NAMES_DOSES = new RegExp(`^(?!.*(?:最[大高]|上限|极量)).*${DOSE_OR_ORDER}`);

/** Empties the cells with wrong doses: "布洛芬 | 20 | 10 | 超量" (too much) becomes "布洛芬 | | 10 |". */
function rowWithoutRejected({ heads, cells }: Row): Row {
  const isJudgement = heads.map(head => JUDGES_DOSES.test(head));
  const hasWrongDose = cells.some((cell, column) => isJudgement[column] && CALLS_DOSE_WRONG.test(cell));
  const isRejectedDose = heads.map((head, column) => {
    const mayBeRejected =
      NAMES_REJECTED.test(head) || NAMES_ORDERED.test(head) || (hasWrongDose && NAMES_DOSES.test(head));
    const hasDose = !isJudgement[column] && HAS_AMOUNT.test(cells[column] ?? '');
    return mayBeRejected && hasDose && !NAMES_RIGHT.test(head);
  });
  const hasRightDose = heads.some(
    (head, column) => NAMES_RIGHT.test(head) && !NAMES_KIDNEYS.test(head) && CHANGES_DOSE.test(cells[column] ?? ''),
  );
  const isAnyRejected = isRejectedDose.includes(true) && (hasWrongDose || hasRightDose);
  if (!isAnyRejected) return { heads, cells };

  const remainingHeads = heads.map((head, column) => (isRejectedDose[column] ? '' : head));
  const remainingCells = cells.map((cell, column) => {
    // The name of the drug stays: "布洛芬 20 mg/kg" becomes "布洛芬".
    if (isRejectedDose[column]) return WORDS_BEFORE_DOSE.exec(cell)![0].trim();
    // "超量" (too much) is removed with its dose. "禁用" (forbidden) stays, because it is about the drug.
    const isOnlyAboutDose = isJudgement[column] && !FORBIDS_DRUG.test(cell) && !HAS_AMOUNT.test(cell);
    return isOnlyAboutDose ? '' : cell;
  });
  return { heads: remainingHeads, cells: remainingCells };
}

type Judgement = 'right' | 'rejected' | undefined;

/** Says if a name calls its doses right ("推荐剂量", recommended) or rejects them ("原剂量", old). */
function judgeName(name: string): Judgement {
  if (NAMES_RIGHT.test(name)) return 'right';
  return NAMES_REJECTED.test(name) ? 'rejected' : undefined;
}

/** Cuts "原剂量：布洛芬 20 mg/kg" (old dose) at its colon. In a row of a table, the first cell is the label. */
function splitName({ text, row }: Line): [name: string, rest: string] {
  if (row) return [row.cells[0] ?? '', row.cells.slice(1).join('，')];
  const [name = ''] = /^[^：，。]{2,12}(?=：)/.exec(text) ?? [];
  return [name, name ? text.slice(name.length + 1) : text];
}

/** Says if the doses of a line are right or rejected. The line's label decides, or else the nearest title. */
function judgeLine(line: Line): Judgement {
  const titles = linesAbove(line).flatMap(({ text, isTitle }) => (isTitle ? text : []));
  return [...titles, splitName(line)[0]].map(judgeName).findLast(Boolean);
}

/** True if a recommended dose replaces an ordered one: "参考剂量：10 mg/kg" (reference) replaces "医嘱：20 mg/kg" (order). */
function isReplacedBy(line: Line, right: Line): boolean {
  const [name, rest] = splitName(line);
  const [drug, rightDrug] = [rest, splitName(right)[1]].map(text => WORDS_BEFORE_DOSE.exec(text)![0].trim());
  return NAMES_ORDERED.test(name) && (!drug || !rightDrug || drug === rightDrug);
}

/** Leaves out the doses that an answer calls wrong or old, if it also gives the right ones. */
export function withoutRejected(lines: readonly Line[]): Line[] {
  const linesWithDose = lines.filter(({ text }) => HAS_AMOUNT.test(text));
  const judgements = new Map(linesWithDose.map(line => [line, judgeLine(line)]));
  const rightLines = linesWithDose.filter(line => judgements.get(line) === 'right');
  const isRejected = (line: Line) => {
    const judgement = judgements.get(line);
    const isReplaced = !judgement && rightLines.some(rightLine => isReplacedBy(line, rightLine));
    return judgement === 'rejected' || isReplaced;
  };
  for (const line of lines) {
    // A right dose doesn't belong to a title of old doses: "建议医嘱" (recommended order) below "原医嘱" (old order).
    const title = line.above;
    const hasRejectedTitle = title && judgeName(title.text) === 'rejected';
    if (hasRejectedTitle && judgeName(line.text) === 'right') line.above = title.above;
  }
  const remainingLines = rightLines.length > 0 ? lines.filter(line => !isRejected(line)) : lines;
  return remainingLines.map(line => (line.row ? { ...line, row: rowWithoutRejected(line.row) } : line));
}
