import { AMOUNT, NUMBER_OR_RANGE, PER_KG, PERIOD_SUFFIX, UNIT } from './amounts';
import { IS_MEASURED } from './drugNames';

const EACH_KG = '每\\s?(?:kg|公斤|千克)(?:\\s?体重)?';
/** An amount. mL are excluded, because the dose of a fluid often changes with the weight: "第一个 10 kg 每公斤 100 mL". */
const AMOUNT_NOT_IN_ML = `(?!${NUMBER_OR_RANGE}\\s?m[lL])${AMOUNT}`;
/** An amount after "per kilogram": "每公斤体重每次 10 mg". */
const AMOUNT_AFTER_EACH_KG = new RegExp(
  `\\s?${EACH_KG}([^，。；\\d|\\n]{0,8})(${AMOUNT_NOT_IN_ML})(?!\\s?${PER_KG})`,
  'g',
);
/** An amount before "per kilogram": "10 mg 每公斤体重". */
const AMOUNT_BEFORE_EACH_KG = new RegExp(`(${AMOUNT_NOT_IN_ML})\\s?${EACH_KG}`, 'g');

/** Writes "每公斤体重 10 mg" as "10 mg/kg". */
export const withSlashKg = (text: string) =>
  text
    .replace(AMOUNT_AFTER_EACH_KG, (_, words: string, amount: string) => `${words.trimEnd()} ${amount}/kg`)
    .replace(AMOUNT_BEFORE_EACH_KG, '$1/kg');

const MENTIONS_EACH_KG = new RegExp(EACH_KG);
/** Writes "10 mg" as "10 mg/kg" below the column head "每公斤剂量" (dose per kilogram), but not below other titles. */
export const cellWithSlashKg = (head: string, cell: string) =>
  MENTIONS_EACH_KG.test(head) ? withSlashKg(`每公斤${cell}`).replace(/^每公斤|^ /, '') : cell;

/** A unit without a number: "剂量（mg/kg）", "单次最大（mg）". "规格（mg/片）" is excluded, because that is a tablet's strength. */
const UNIT_ALONE = new RegExp(
  `(?<![A-Za-zμµ\\d]/?|\\d\\s)(?!单位(?!/))(?:万\\s?)?${UNIT}(?:\\s?${PER_KG}(?![a-z]))?(?:${PERIOD_SUFFIX})?(?!\\s?[/·•]|\\.)`,
  'g',
);
/** Heads whose numbers are no doses, whatever their unit: concentrations, losses, toxic amounts and the like. */
const HEADS_NO_DOSES =
  /(?:CrCl|GFR|清除率)(?!.*\d)|^体重剂量|浓度|血药|规格|[丢损缺]失|出血|引流|潮气|摄入|中毒|致死|毒性/;

/** Words for counted things. A number before them already has its unit: "3 次", "7 天", "5 万". */
const COUNTED =
  '次 天 日 周 个 月 岁 年 小时 分钟 片 粒 滴 支 瓶 袋 喷 公斤 千克 毫 微 克 单位 升 万 倍 剂 步 级 期 度 型 种 项 例 组 联 代 线'.replaceAll(
    ' ',
    '|',
  );
/** What may follow a number that lacks its unit: a mark, a frequency, a route or the next group, as in "5，新生儿 2". */
const AFTER_BARE_NUMBER = `\\s?(?:$|[，；。、（）*→]|[qQbBtT][\\did]|iv|im|po|(?!${COUNTED})[一-龥])|${PERIOD_SUFFIX}`;
/** A number that lacks its unit: "5–10". "CrCl <30" and "10 × 3" are excluded, because they are no doses. */
const BARE_NUMBER = new RegExp(
  `(?<![\\d.,:A-Za-z/第×+–~～至-]\\s?|.[<>≤≥＜＞]\\s?)${NUMBER_OR_RANGE}(?=${AFTER_BARE_NUMBER})`,
  'g',
);
/** A limit that lacks its unit: "最大 400". */
const BARE_LIMIT = new RegExp(
  `(?:最[大高多]|上限|极量|不超过?|封顶|[mM]ax|≤)[^\\d，；]{0,4}${NUMBER_OR_RANGE}(?=${AFTER_BARE_NUMBER})`,
);

/** Removes a unit from a head, with the brackets or the colon around it: "剂量（mg/kg）" becomes "剂量". */
const headWithoutUnit = (head: string, unit: string) =>
  head
    .replace(unit, '')
    .replace(/([（([])[，：\s]+/, '$1')
    .replace(/(?:单位)?[，：/\s]*(?=[）)\]]|$)/, '')
    .replace(/[（([][）)\]]/, '') || '剂量';

/** Moves the unit of a column's head to the numbers in a cell: "剂量（mg/kg）" and "10" become "剂量" and "10 mg/kg". */
export function moveUnitToCell(head: string, cell: string): [head: string, cell: string] {
  const unchanged: [string, string] = [head, cell];
  if (HEADS_NO_DOSES.test(head) || IS_MEASURED.test(head)) return unchanged;
  const [unit, secondUnit] = head.match(UNIT_ALONE) ?? [];
  if (!unit || secondUnit) return unchanged;
  const cellUnit = MENTIONS_EACH_KG.test(head) && !unit.includes('/') ? `${unit}/kg` : unit;
  // Below "mg/kg" the limit of "10，最大 400" may be in mg or in mg/kg.
  if (cellUnit.includes('/') && BARE_LIMIT.test(cell)) return unchanged;
  const cellWithUnit = cell.replace(BARE_NUMBER, `$& ${cellUnit}`);
  return cellWithUnit === cell ? unchanged : [headWithoutUnit(head, unit), cellWithUnit];
}
