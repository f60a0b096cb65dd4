import { AMOUNT } from './amounts';
import { type Line, linesAbove, type Row } from './lines';

// Doses that a column or a title calls wrong. What is said in a dose's own sentence, "20 mg/kg 超量", stands in `words.ts`.

const DOSE = '(?:[剂用]量|用法|医嘱|处方|方案)';
/** "原剂量", "您写的剂量" and "中毒量", but neither "原发病", "目前用药" nor "中毒剂量的处理". */
const REJECTED = new RegExp(
  `(?:(?<!病)原[来有先]?|旧|[当目]前|现[行有]?|既往|错误|[您你])的?${DOSE}|[调更修][整正改]前|[您你][开写]|^错误$|旧版|(?:中毒|致死|毒性)[剂阈]?[量值](?![时者的])`,
);
/** What is prescribed in a column or a line of its own, where a title "处方" heads the answer's own doses. */
const PRESCRIBED = /^(?:医嘱|处方|实际[剂用]量|(?:医[生师])?开[具立])/;
const RIGHT = new RegExp(
  `推荐|建议|参考[剂用范]|标准[剂用]|指南|新版|应[为用给]|正确|新的?${DOSE}|[调更修][整正改]后|治疗[剂用]?量|常[用规]|说明书`,
);
/** "原剂量 | 肾功能不全时调整后剂量" has a dose for each. */
const FOR_SOME = /功能|CrCl|GFR|透析/;

const HAS_AMOUNT = new RegExp(AMOUNT);
/** "10 mg/kg", "停用" and "减量", but not "维持原剂量". */
const CHANGES = new RegExp(`${AMOUNT}|[停换减增改禁]|加量`);
const NAME = /^[^\d每单一首]*/;
/** A column that judges the doses: "超量" is said of the rejected one, "禁用" of the drug. */
const ASSESSMENT = /结论|评[价估]|判[断定]|审核|点评|问题/;
const ON_DRUG = /[禁忌停慎避]|不[宜用推建]/;
/** "❌ 偏高" and "偏高，建议 10 mg/kg", but not "过量可致肾损伤" */
const IS_WRONG = /^[^一-龥]*(?:[剂用]量)?(?:明显|略|稍|已)?(?:[偏过][高低大小]|[过超]量|超[标限]|不足)(?:$|[^一-龥])/;
const GIVES_DOSE = new RegExp(`^(?!.*(?:最[大高]|上限|极量)).*${DOSE}`);

/** "布洛芬 | 20 | 10 | 超量" as "布洛芬 | | 10 |". */
function rowWithoutRejected({ heads, cells }: Row): Row {
  const isAssessment = heads.map(head => ASSESSMENT.test(head));
  const isWrong = cells.some((cell, column) => isAssessment[column] && IS_WRONG.test(cell));
  const isRejected = heads.map((head, column) => {
    const isOther = REJECTED.test(head) || PRESCRIBED.test(head) || (isWrong && GIVES_DOSE.test(head));
    return isOther && !isAssessment[column] && !RIGHT.test(head) && HAS_AMOUNT.test(cells[column] ?? '');
  });
  const isRight = (head: string, column: number) =>
    RIGHT.test(head) && !FOR_SOME.test(head) && CHANGES.test(cells[column] ?? '');
  if (!isRejected.includes(true) || !(isWrong || heads.some(isRight))) return { heads, cells };
  const left = (cell: string, column: number) => {
    // Of "布洛芬 20 mg/kg" the name stays.
    if (isRejected[column]) return NAME.exec(cell)![0].trim();
    return isAssessment[column] && !ON_DRUG.test(cell) && !HAS_AMOUNT.test(cell) ? '' : cell;
  };
  return { heads: heads.map((head, column) => (isRejected[column] ? '' : head)), cells: cells.map(left) };
}

/** Of two doses, the one that an answer gives or the one that it replaces. */
type Version = 'right' | 'rejected' | undefined;
const versionOf = (name: string): Version =>
  RIGHT.test(name) ? 'right' : REJECTED.test(name) ? 'rejected' : undefined;

/** The name of a line's doses, and what stands behind it: its row's first cell, or "原剂量：" before them. */
function namedIn({ text, row }: Line): [name: string, rest: string] {
  if (row) return [row.cells[0] ?? '', row.cells.slice(1).join('，')];
  const [name = ''] = /^[^：，。]{2,12}(?=：)/.exec(text) ?? [];
  return [name, name ? text.slice(name.length + 1) : text];
}

/** What the nearest name of a line's doses says of them: its own, or a title. */
function versionOn(line: Line): Version {
  const titles = linesAbove(line).flatMap(({ text, isTitle }) => (isTitle ? text : []));
  return [...titles, namedIn(line)[0]].map(versionOf).findLast(Boolean);
}

/** "医嘱剂量：布洛芬 20 mg/kg" beside "参考剂量：布洛芬 10 mg/kg", but not beside "建议：补液 20 mL/kg" */
function isCorrectedBy(line: Line, right: Line): boolean {
  const [name, rest] = namedIn(line);
  const [drug, other] = [rest, namedIn(right)[1]].map(text => NAME.exec(text)![0].trim());
  return PRESCRIBED.test(name) && (!drug || !other || drug === other);
}

/** The lines without the doses that an answer holds against the right ones, in a column or under a title of their own. */
export function withoutRejected(lines: readonly Line[]): Line[] {
  const dosed = lines.filter(({ text }) => HAS_AMOUNT.test(text));
  const versions = new Map(dosed.map(line => [line, versionOn(line)]));
  const right = dosed.filter(line => versions.get(line) === 'right');
  const isRejected = (line: Line) =>
    versions.get(line) === 'rejected' || (!versions.get(line) && right.some(other => isCorrectedBy(line, other)));
  // The first line of an answer heads all others, but "原医嘱" no "建议医嘱".
  for (const line of lines)
    if (line.above && versionOf(line.above.text) === 'rejected' && versionOf(line.text) === 'right')
      line.above = line.above.above;
  return lines
    .filter(line => right.length === 0 || !isRejected(line))
    .map(line => (line.row ? { ...line, row: rowWithoutRejected(line.row) } : line));
}
