import { AMOUNT, NUMBER_OR_RANGE, PER_KG, PERIOD_SUFFIX, UNIT } from './amounts';
import { IS_MEASURED } from './drugNames';

const EACH_KG = '每\\s?(?:kg|公斤|千克)(?:\\s?体重)?';
/** Excludes mL, because the amount may be for some kilograms only: "第一个 10 kg 每公斤 100 mL" (for the first 10 kg). */
const AMOUNT_NOT_IN_ML = `(?!${NUMBER_OR_RANGE}\\s?m[lL])${AMOUNT}`;
const AFTER_EACH_KG = new RegExp(`\\s?${EACH_KG}([^，。；\\d|\\n]{0,8})(${AMOUNT_NOT_IN_ML})(?!\\s?${PER_KG})`, 'g');
const BEFORE_EACH_KG = new RegExp(`(${AMOUNT_NOT_IN_ML})\\s?${EACH_KG}`, 'g');
/** Writes "每公斤体重 10 mg" and "10 mg 每公斤体重" (per kilogram) as "10 mg/kg". */
export const wordsPerKilogramToUnit = (text: string) =>
  text
    .replace(AFTER_EACH_KG, (_, words: string, amount: string) => `${words.trimEnd()} ${amount}/kg`)
    .replace(BEFORE_EACH_KG, '$1/kg');

const MENTIONS_EACH_KG = new RegExp(EACH_KG);
/** Writes "10 mg" as "10 mg/kg" if the head of the column is "每公斤剂量" (dose per kilogram). */
export const addPerKilogramFromHead = (head: string, cell: string) =>
  MENTIONS_EACH_KG.test(head) ? wordsPerKilogramToUnit(`每公斤${cell}`).replace(/^每公斤|^ /, '') : cell;

/** All units without a number: "剂量（mg/kg）", "单次最大（mg）". "规格（mg/片）" is excluded, because that is a tablet's strength. */
const UNITS_WITHOUT_NUMBER = new RegExp(
  `(?<![A-Za-zμµ\\d]/?|\\d\\s)(?!单位(?!/))(?:万\\s?)?${UNIT}(?:\\s?${PER_KG}(?![a-z]))?(?:${PERIOD_SUFFIX})?(?!\\s?[/·•]|\\.)`,
  'g',
);
/** Heads of columns whose numbers are no doses: concentrations, lost fluid, toxic amounts and so on. */
const HEAD_WITHOUT_DOSES =
  /(?:CrCl|GFR|清除率)(?!.*\d)|^体重剂量|浓度|血药|规格|[丢损缺]失|出血|引流|潮气|摄入|中毒|致死|毒性/;

/** Words that are the unit of the number before them: "3 次" (times), "7 天" (days), "5 万" (ten thousands). */
const COUNTED =
  '次|天|日|周|个|月|岁|年|小时|分钟|片|粒|滴|支|瓶|袋|喷|公斤|千克|毫|微|克|单位|升|万|倍|剂|步|级|期|度|型|种|项|例|组|联|代|线';
/** Text that may follow a number without a unit: a punctuation mark, a frequency, a route or another word. */
const AFTER_NUMBER_WITHOUT_UNIT = `\\s?(?:$|[，；。、（）*→]|[qQbBtT][\\did]|iv|im|po|(?!${COUNTED})[一-龥])|${PERIOD_SUFFIX}`;
/** A number without a unit: "5–10". The numbers of "CrCl <30" and "10 × 3" are excluded, because they are no doses. */
const NUMBER_WITHOUT_UNIT = new RegExp(
  `(?<![\\d.,:A-Za-z/第×+–~～至-]\\s?|.[<>≤≥＜＞]\\s?)${NUMBER_OR_RANGE}(?=${AFTER_NUMBER_WITHOUT_UNIT})`,
  'g',
);
const LIMIT_WITHOUT_UNIT = new RegExp(
  `(?:最[大高多]|上限|极量|不超过?|封顶|[mM]ax|≤)[^\\d，；]{0,4}${NUMBER_OR_RANGE}(?=${AFTER_NUMBER_WITHOUT_UNIT})`,
);

/** Removes a unit from the head of a column, with the brackets or the colon around it: "剂量（mg/kg）" becomes "剂量". */
const headWithoutUnit = (head: string, unit: string) =>
  head
    .replace(unit, '')
    .replace(/([（([])[，：\s]+/, '$1')
    .replace(/(?:单位)?[，：/\s]*(?=[）)\]]|$)/, '')
    .replace(/[（([][）)\]]/, '') || '剂量';

/** Moves the unit of a column's head to the numbers in a cell: "剂量（mg/kg）" and "10" become "剂量" and "10 mg/kg". */
export function moveUnitToCell(head: string, cell: string): [head: string, cell: string] {
  const unchanged: [string, string] = [head, cell];
  if (HEAD_WITHOUT_DOSES.test(head) || IS_MEASURED.test(head)) return unchanged;
  const [unit, ...otherUnits] = head.match(UNITS_WITHOUT_NUMBER) ?? [];
  if (!unit || otherUnits.length > 0) return unchanged;
  const fullUnit = MENTIONS_EACH_KG.test(head) && !unit.includes('/') ? `${unit}/kg` : unit;
  // In a column for "mg/kg", the unit of a largest dose is unclear: "最大 400" (at most) may mean 400 mg or 400 mg/kg.
  if (fullUnit.includes('/') && LIMIT_WITHOUT_UNIT.test(cell)) return unchanged;
  const cellWithUnit = cell.replace(NUMBER_WITHOUT_UNIT, `$& ${fullUnit}`);
  return cellWithUnit === cell ? unchanged : [headWithoutUnit(head, unit), cellWithUnit];
}

export const addUnitFrom = (textWithUnit: string, cell: string) => moveUnitToCell(textWithUnit, cell)[1];
