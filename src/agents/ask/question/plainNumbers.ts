import { inHalfWidth } from '#/core/text/numerals';
import type { ParamName } from './paramNames';
import { cut, isUnit, lastNamed } from './readings';

/** What may be typed for the point of a value. A pulse has none, and a haemoglobin in another unit may. */
const pointsOf = ({ hasDecimals, others }: ParamName) => (hasDecimals ? '。，,' : others ? '。' : '');

/** Whether a number before and one behind a mark are one, by the words around them. */
function isOne(whole: string, mark: string, decimals: string, before: string, behind: string): boolean {
  const named = lastNamed(before);
  if (whole !== '0' && named && !pointsOf(named).includes(mark)) return false;
  const [second, unit] = cut(decimals + behind);
  if (second?.kind !== 'number' && second?.kind !== 'span') return false;
  if (unit?.kind === 'kilo') return !named && !before.includes('龄');
  if (unit?.kind === 'celsius' && !named) return Number(whole) >= 35 && Number(whole) <= 42;
  const isCounted = isUnit(unit?.kind) || unit?.kind === 'count';
  if (!isCounted) return named !== undefined || mark === '。';
  return unit.kind === named?.unit || unit.kind in (named?.others ?? {});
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
