import type { Cell, Row } from '#/bedside/doseCheck/markdown';
import { AMOUNT } from './amounts';
import { type Line, linesAbove } from './lines';

// This file removes doses below a title or column head like "原剂量" (old dose). `words.ts` reads words beside a dose.

const DOSE_OR_ORDER = '(?:[剂用]量|用法|医嘱|处方|方案)';
/** Names of old or wrong doses: "原剂量" (old dose), "中毒量" (toxic). "目前用药" (present drugs) names no dose. */
const IS_OLD_OR_WRONG = new RegExp(
  `(?:(?<!病)原[来有先]?|旧|[当目]前|现[行有]?|既往|错误|[您你])的?${DOSE_OR_ORDER}|[调更修][整正改]前|[您你][开写]|^错误$|旧版|(?:中毒|致死|毒性)[剂阈]?[量值](?![时者的])`,
);
/** Labels of doses that a doctor ordered: "医嘱" (order). Such doses are ignored only if the answer recommends others. */
const IS_ORDERED = /^(?:医嘱|处方|实际[剂用]量|(?:医[生师])?开[具立])/;
/** Labels of doses that the answer recommends: "推荐剂量" (recommended), "新剂量" (new), "常用量" (usual). */
const IS_RECOMMENDED = new RegExp(
  `推荐|建议|参考[剂用范]|标准[剂用]|指南|新版|应[为用给]|正确|新的?${DOSE_OR_ORDER}|[调更修][整正改]后|治疗[剂用]?量|常[用规]|说明书`,
);
const HAS_AMOUNT = new RegExp(AMOUNT);
/** A new dose, a ban or a change: "10 mg/kg", "停用" (stop), "减量" (less). "维持原剂量" (keep the dose) is excluded. */
const CHANGES_DOSE = new RegExp(`${AMOUNT}|[停换减增改禁]|加量`);
const wordsBeforeDose = (text: string) => /^[^\d每单一首]*/.exec(text)![0].trim();
const FORBIDS_DRUG = /[禁忌停慎避]|不[宜用推建]/;
/** Words that call a dose too high or too low: "❌ 偏高" (too high). "过量可致肾损伤" (too much harms kidneys) is excluded. */
const CALLS_DOSE_WRONG =
  /^[^一-龥]*(?:[剂用]量)?(?:明显|略|稍|已)?(?:[偏过][高低大小]|[过超]量|超[标限]|不足)(?:$|[^一-龥])/;
/** The head of a column with doses: "剂量" (dose). "最大剂量" (largest dose) is excluded, because it is a limit. */
const NAMES_DOSES = new RegExp(`^(?!.*(?:最[大高]|上限|极量)).*${DOSE_OR_ORDER}`);

/** True for a column that says if the doses are right: "结论" (conclusion), "评价" (assessment). */
const isAssessment = ({ head }: Cell) => /结论|评[价估]|判[断定]|审核|点评|问题/.test(head);
// A dose for weak kidneys ("CrCl", 透析 for dialysis) doesn't replace the dose for everybody else.
const isRecommendedForAll = ({ head, text }: Cell) =>
  IS_RECOMMENDED.test(head) && !/功能|CrCl|GFR|透析/.test(head) && CHANGES_DOSE.test(text);

/** Empties the cells with wrong doses: "布洛芬 | 20 | 10 | 超量" (ordered, recommended, too much) becomes "布洛芬 | | 10 |". */
function rowWithoutRejected(row: Row): Row {
  const isDoseCalledWrong = row.some(cell => isAssessment(cell) && CALLS_DOSE_WRONG.test(cell.text));
  const isRejectedDose = (cell: Cell) => {
    const { head, text } = cell;
    if (!HAS_AMOUNT.test(text) || isAssessment(cell) || IS_RECOMMENDED.test(head)) return false;
    const isOldOrOrdered = IS_OLD_OR_WRONG.test(head) || IS_ORDERED.test(head);
    return isOldOrOrdered || (isDoseCalledWrong && NAMES_DOSES.test(head));
  };
  const isAnyDoseReplaced = isDoseCalledWrong || row.some(isRecommendedForAll);
  if (!isAnyDoseReplaced || !row.some(isRejectedDose)) return row;
  return row.map(cell => {
    if (isRejectedDose(cell)) return { head: '', text: wordsBeforeDose(cell.text) };
    // "超量" (too much) is removed with its dose. "禁用" (forbidden) stays, because it is about the drug.
    const isOnlyAboutRejectedDose = isAssessment(cell) && !FORBIDS_DRUG.test(cell.text) && !HAS_AMOUNT.test(cell.text);
    return isOnlyAboutRejectedDose ? { ...cell, text: '' } : cell;
  });
}

type Judgement = 'recommended' | 'rejected' | undefined;

/** Judges the doses below a title or label: "推荐剂量" (recommended dose) or "原剂量" (old dose), which is rejected. */
function judgeLabel(label: string): Judgement {
  if (IS_RECOMMENDED.test(label)) return 'recommended';
  return IS_OLD_OR_WRONG.test(label) ? 'rejected' : undefined;
}

/** Cuts "原剂量：布洛芬 20 mg/kg" (old dose) at its colon. In a row of a table, the first cell is the label. */
function splitLabel({ text, row }: Line): [label: string, rest: string] {
  const [firstCell, ...otherCells] = row ?? [];
  if (firstCell) return [firstCell.text, otherCells.map(cell => cell.text).join('，')];
  const [label = ''] = /^[^：，。]{2,12}(?=：)/.exec(text) ?? [];
  return [label, label ? text.slice(label.length + 1) : text];
}

function judgeLine(line: Line): Judgement {
  const titles = linesAbove(line).flatMap(({ text, isTitle }) => (isTitle ? text : []));
  return [...titles, splitLabel(line)[0]].map(judgeLabel).findLast(Boolean);
}

/** True if a recommended dose replaces an ordered one: "参考剂量：10 mg/kg" (reference) replaces "医嘱：20 mg/kg" (order). */
function isReplacedBy(line: Line, recommended: Line): boolean {
  const [label, rest] = splitLabel(line);
  const [drug, recommendedDrug] = [rest, splitLabel(recommended)[1]].map(wordsBeforeDose);
  return IS_ORDERED.test(label) && (!drug || !recommendedDrug || drug === recommendedDrug);
}

/** Leaves out the doses that an answer calls wrong or old, if it also gives the right ones. */
export function withoutRejected(lines: readonly Line[]): Line[] {
  const linesWithDose = lines.filter(({ text }) => HAS_AMOUNT.test(text));
  const judgements = new Map(linesWithDose.map(line => [line, judgeLine(line)]));
  const recommendedLines = linesWithDose.filter(line => judgements.get(line) === 'recommended');
  const isRejected = (line: Line) => {
    const judgement = judgements.get(line);
    const isReplaced = !judgement && recommendedLines.some(recommended => isReplacedBy(line, recommended));
    return judgement === 'rejected' || isReplaced;
  };
  const remainingLines = recommendedLines.length > 0 ? lines.filter(line => !isRejected(line)) : lines;
  moveOutOfRejectedTitles(lines);
  return remainingLines.map(line => (line.row ? { ...line, row: rowWithoutRejected(line.row) } : line));
}

/** Moves "建议医嘱" (recommended order) up one level if it is below "原医嘱" (old order), so that it doesn't count as old. */
function moveOutOfRejectedTitles(lines: readonly Line[]): void {
  for (const line of lines) {
    const title = line.parent;
    const hasRejectedTitle = title && judgeLabel(title.text) === 'rejected';
    if (hasRejectedTitle && judgeLabel(line.text) === 'recommended') line.parent = title.parent;
  }
}
