import { AMOUNT, NUMBERS, PER_KG, SUFFIX, UNIT } from './amounts';
import { IS_MEASURED } from './drugNames';

const EACH_KG = '每\\s?(?:kg|公斤|千克)(?:\\s?体重)?';
/** "第一个 10 kg 每公斤 100 mL，以后每公斤 50 mL" is no dose for every kilogram. */
const SOLID = `(?!${NUMBERS}\\s?m[lL])${AMOUNT}`;
/** "每公斤体重每次 10 mg" */
const BEHIND_EACH_KG = new RegExp(`\\s?${EACH_KG}([^，。；\\d|\\n]{0,8})(${SOLID})(?!\\s?${PER_KG})`, 'g');
/** "10 mg 每公斤体重" */
const BEFORE_EACH_KG = new RegExp(`(${SOLID})\\s?${EACH_KG}`, 'g');

/** "每公斤体重 10 mg" is 10 mg/kg. */
export const withPerKg = (text: string) =>
  text
    .replace(BEHIND_EACH_KG, (_, words: string, amount: string) => `${words.trimEnd()} ${amount}/kg`)
    .replace(BEFORE_EACH_KG, '$1/kg');

const IS_EACH_KG = new RegExp(EACH_KG);
/** "每公斤剂量 | 10 mg". A title says it over amounts that are worked out, too. */
export const withPerKgOf = (head: string, cell: string) =>
  IS_EACH_KG.test(head) ? withPerKg(`每公斤${cell}`).replace(/^每公斤|^ /, '') : cell;

/** A unit without its figure: "剂量（mg/kg）", "单次最大（mg）", but neither "规格（mg/片）" nor "最大 400 mg". */
const BARE_UNIT = new RegExp(
  `(?<![A-Za-zμµ\\d]/?|\\d\\s)(?!单位(?!/))(?:万\\s?)?${UNIT}(?:\\s?${PER_KG}(?![a-z]))?(?:${SUFFIX})?(?!\\s?[/·•]|\\.)`,
  'g',
);
/** What is measured, lost or harmful is no dose, whatever its unit. */
const NO_DOSE = /(?:CrCl|GFR|清除率)(?!.*\d)|^体重剂量|浓度|血药|规格|[丢损缺]失|出血|引流|潮气|摄入|中毒|致死|毒性/;

/** "3 次", "7 天" and "5 万" have a unit of their own, "5，新生儿 2" has none. */
const COUNTED =
  '次 天 日 周 个 月 岁 年 小时 分钟 片 粒 滴 支 瓶 袋 喷 公斤 千克 毫 微 克 单位 升 万 倍 剂 步 级 期 度 型 种 项 例 组 联 代 线'.replaceAll(
    ' ',
    '|',
  );
const NEXT = `\\s?(?:$|[，；。、（）*→]|[qQbBtT][\\did]|iv|im|po|(?!${COUNTED})[一-龥])|${SUFFIX}`;
/** "5–10" and "5，新生儿 2", but neither "3 次", "CrCl <30" nor "10 × 3". */
const BARE_FIGURE = new RegExp(`(?<![\\d.,:A-Za-z/第×+–~～至-]\\s?|.[<>≤≥＜＞]\\s?)${NUMBERS}(?=${NEXT})`, 'g');
/** "10，最大 400" below "mg/kg" may mean either unit. */
const BARE_LIMIT = new RegExp(`(?:最[大高多]|上限|极量|不超过?|封顶|[mM]ax|≤)[^\\d，；]{0,4}${NUMBERS}(?=${NEXT})`);

const without = (head: string, unit: string) =>
  head
    .replace(unit, '')
    .replace(/([（([])[，：\s]+/, '$1')
    .replace(/(?:单位)?[，：/\s]*(?=[）)\]]|$)/, '')
    .replace(/[（([][）)\]]/, '') || '剂量';

/** A head with a cell below it whose figures have its unit: "剂量（mg/kg） | 10" as "剂量 | 10 mg/kg". */
export function withUnit(head: string, cell: string): [head: string, cell: string] {
  if (NO_DOSE.test(head) || IS_MEASURED.test(head)) return [head, cell];
  const [unit, other] = head.match(BARE_UNIT) ?? [];
  if (!unit || other) return [head, cell];
  const whole = IS_EACH_KG.test(head) && !unit.includes('/') ? `${unit}/kg` : unit;
  if (whole.includes('/') && BARE_LIMIT.test(cell)) return [head, cell];
  const read = cell.replace(BARE_FIGURE, `$& ${whole}`);
  return read === cell ? [head, cell] : [without(head, unit), read];
}
