import { AMOUNT, HOW_MANY, NUMBER, PER_KG, RANGE_SIGN } from './amounts';
import { withoutPeriods } from './periods';

/** Words that only say how a drug is given. Each that is missing here costs a total, never a wrong one. */
const WORDS =
  '口服 口腔 黏膜 顿服 嚼服 含服 舌下 鼻饲 鼻[喷内腔] 灌肠 [塞纳]肛 直肠 雾化 吸入 静脉 静注 [静快慢]推 bolus 静滴 肌注 肌内 肌肉 皮下 骨髓腔 气管(?:[插导]管)?内 经气管(?:[插导]管)? 大腿 中段 前外侧 外侧 ' +
  '注射 推注 滴注 输注 输入 泵入 泵注 滴完 推完 输完 给药 给予 使用 缓慢 快速 尽快 立即 持续 速度 分次 ' +
  '首日 起始 单次 单剂 每次 次数 频次 频率 方式 服法 服用 每日 每天 每周 每月 每晚 睡前 餐前 餐后 空腹 晨起 疗程 间隔 连用 连续 重复 必要时 ' +
  '原液 溶液 途径 总量 总剂量 剂量 用量 用法 累计 累积 实际体重 体重 年龄 计算 一般 通常 常规 常用 建议 推荐 备注 注意 说明 (?:以上|所有)剂量 其中 但是 至少';

const OTHER_AMOUNT = `${AMOUNT}(?! ?${PER_KG})`;
export const SOLVENT = '(?:生理盐水|氯化钠|葡萄糖|注射用水|[GN]S)(?:注射液|溶液)?';
/** How often, for how long and by which way, but not "4 周后". */
export const GIVING = [
  'q\\d+(?:[–~～-]\\d+)?[hdw]|\\b(?:qd|bid|tid|qid|qod|qn|prn|iv|im|po|BID|TID|QID|IV|IM|PO|IO|SC|[dD]\\d+(?:[–~～-]\\d+)?)\\b',
  `第? ?(?:\\d+、){0,9}${HOW_MANY} ?(?:分钟|小时|min|个月|[天日周hd次剂袋])(?: ?(?:[一1] ?次|以上|以?内))?(?!后)`,
  ...WORDS.split(' '),
].join('|');

const HARMLESS = [
  // A remark's number: "注：1. 单次最大 1 g".
  '(?<!\\d)\\d[.、）)](?! ?\\d)',
  // The sum worked out, the least that is given, a speed, what is left of a limit's unit, a solution.
  `(?:[×*] ?[\\d.]+ ?kg ?)?(?:[=≈＝]|约|即|计|本例|每次)+ ?${OTHER_AMOUNT}`,
  `最[小低少](?:剂量|量)?(?:不低于|为)? ?${OTHER_AMOUNT}`,
  `[<≤]? ?${AMOUNT} ?/ ?(?:min|h|分钟?|小时|m[lL])`,
  '(?:/ ?(?:m[lL]|L|min|h|d|kg|[日天次时分]))+',
  `(?:溶于|加入?)? ?(?:[\\d.]+[%％] ?)?(?:${OTHER_AMOUNT} ?)?${SOLVENT}(?: ?${OTHER_AMOUNT})?(?:中|稀释)*`,
  '1 ?[:：] ?10[, ]?000?(?: ?溶液)?',
  '[\\d.]+ ?[%％]',
  // A bracket with the usual range or a part's amount: "10 mg/kg（7–15）", "其中 10%（9 mg）静推".
  `^(?:${NUMBER}${RANGE_SIGN}${NUMBER}|${OTHER_AMOUNT})(?=[）)])`,
  '按[^，按\\d]{2,8}计',
  GIVING,
  '[但且及其即应需可或为以的用按共于在总量次日约每隔分缓慢快余剩注均]',
].join('|');
const WAY = new RegExp(HARMLESS, 'y');
const REST = /[一-龥A-Za-z\d]/;

/** Whether a text says nothing but how the drug is given; "减量后", another drug or an injection site say more. */
export function isWayOfGiving(text: string): boolean {
  const said = REST.test(text) ? withoutPeriods(text) : '';
  // Word for word, as most texts say more with their first.
  for (let at = 0; at < said.length; at = Math.max(at + 1, WAY.lastIndex)) {
    WAY.lastIndex = at;
    if (!WAY.test(said) && REST.test(said[at]!)) return false;
  }
  return true;
}
