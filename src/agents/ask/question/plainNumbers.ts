import { PLAUSIBLE } from '#/bedside/numbers/decimal';
import { inHalfWidth } from '#/core/text/numerals';
import { PARAM_NAMES, type ParamName } from './paramNames';
import { countsElse } from './readings';

const KG = 'kg|公斤|千克|市?斤';
const OF_THE_PERSON: readonly ParamName[] = [
  { names: '体重', units: KG, bounds: PLAUSIBLE.weight, hasDecimals: true },
  { names: '年龄', units: '岁', bounds: PLAUSIBLE.age, hasDecimals: true },
];

const ROWS: readonly ParamName[] = [...Object.values(PARAM_NAMES), ...OF_THE_PERSON];
const NAMED = ROWS.map(({ names, units, others = {}, hasDecimals = false }) => ({
  /** What may be typed for its point. A pulse has none, and a haemoglobin in another unit may. */
  points: hasDecimals ? '。，,' : Object.keys(others).length > 0 ? '。' : '',
  upToName: new RegExp(`^.*(?<![a-z])(?:${names})(?![a-z])`),
  inUnit: new RegExp(`^\\s*(?:${[units ?? '$', ...Object.keys(others)].join('|')})`),
}));

/** A figure that needs no name: "宝宝 8。5kg" and "昨晚 38。5度", but not "烫伤 8。3度". */
const UNNAMED = new RegExp(`^(?:[\\d.]+\\s*(?:${KG})|(?:3[5-9]|4[0-2])\\.\\d\\s*(?:度|°c))`);
/** "血钾 6，4肢无力" counts limbs. */
const OTHER_UNIT = new RegExp(`^(?:[a-zμ°×±+肢侧位种例克]|毫[升克]|\\s*(?:${KG}))`);

/** Whether a number before and one behind a mark are one, by the words around them. */
function isOne(whole: string, mark: string, decimals: string, before: string, behind: string): boolean {
  const ends = NAMED.map(({ upToName }) => upToName.exec(before)?.[0].length ?? 0);
  const last = Math.max(...ends);
  const called = last > 0 ? NAMED[ends.indexOf(last)] : undefined;
  if (whole !== '0' && !(called?.points ?? '。').includes(mark)) return false;
  if (called ? called.inUnit.test(behind) : UNNAMED.test(`${whole}.${decimals}${behind}`)) return true;
  // "血糖 20。4-6 小时复查" counts hours, and "血糖 16，2型DM" types.
  const counted = behind.replace(/^\s*[-~–—到至]\s*\d+/, '').replace(/(?<=[一-龥])[a-z].*/, '');
  return !OTHER_UNIT.test(behind) && !countsElse(counted);
}

/** Neither the lower pressure in "80/50。3" nor a row of values, a date or a time. */
const MARKED =
  /(?<![\d./]|\d[:：]|\d。(?=\d+。)|\d[，,](?=\d+[，,]))(\d{1,3}(?=.\d(?!\d))|\d(?=.\d\d(?![\d-])))([。，,])(\d+)(?!\d|[.:：/]\d|(?=[，,])\2\d)/g;
const FARTHEST_WORD = 16;

/**
 * "血钾６。８" and "体重8,5kg" as "血钾6.8" and "体重8.5kg". Where something is counted behind the mark, it ends a sentence:
 * "血钾7。12导联心电图".
 */
export const withPlainNumbers = (text: string): string =>
  inHalfWidth(text).replace(MARKED, (marked, whole, mark, decimals, at, all) => {
    const end = at + marked.length;
    const [before, behind] = [all.slice(Math.max(0, at - FARTHEST_WORD), at), all.slice(end, end + FARTHEST_WORD)].map(
      words => words.normalize('NFKC').toLowerCase(),
    );
    const clause = before.split(/[。,;\n]/).at(-1);
    return isOne(whole, mark, decimals, clause, behind) ? `${whole}.${decimals}` : marked;
  });
