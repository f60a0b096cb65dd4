import { drugWord } from '../drugWord';
import { AMOUNT } from './amounts';
import { groupsIn, withoutGroups } from './groups';
import { withoutPeriods } from './periods';
import type { Sentence } from './sentences';
import { isWayOfGiving, saysNothingNew } from './wayOfGiving';

const AMOUNTS = new RegExp(AMOUNT, 'g');
const NAME_AT_END = /([一-龥A-Za-z][一-龥A-Za-z-]{0,11})[ ：:（(<>＜＞≥]*$/;
/** The 小时内 of "3 小时内晶体液" is no part of the name. */
const DURATION = /\d ?(?:分钟|小时|[天日周次])[内后]?/g;
const NAME_REACH = 30;
/** Words that a text without blanks runs into a name. */
const RUN_IN = /或|给|时|者|再|改[为用小]?|先(?!锋)|[之以随]?后(?!叶)|立即|快速|肌内|注射(?!液)|首选|联合/;
const TRAILING =
  /(?:至少|最[大小多少高低]|不?超过|约|继[以之]|接着|维持|负荷|诱导|[增减加倍升降重复可]*[至到]|从|[共计各也均])+$/;

/** The name that stands before an amount; empty where there is none, or only words of giving. */
function nameBefore(text: string, index: number): string {
  const before = withoutGroups(withoutPeriods(text.slice(Math.max(0, index - NAME_REACH), index)));
  const word = drugWord(NAME_AT_END.exec(before.replace(DURATION, '，'))?.[1] ?? '');
  const name = word.replace(TRAILING, '').split(RUN_IN).at(-1)!;
  // A single character is a word such as 或 or 后.
  return name.length > 1 && !isWayOfGiving(name) ? name : '';
}

/** The drug of each amount, by its place. Where nothing new is named, it is the drug of the amount before. */
export function drugsIn({ text, subject }: Sentence, earlier = ''): Map<number, string> {
  const inRow = subject !== undefined;
  const ofRow = subject && groupsIn(subject).length === 0 ? subject : '';
  let drug = earlier;
  let end = 0;
  return new Map(
    [...text.matchAll(AMOUNTS)].map(({ 0: amount, index }) => {
      // In a table, what stands before the colon is the column's name.
      const named = inRow && /： ?$/.test(text.slice(0, index)) ? '' : nameBefore(text, index);
      drug = named || ofRow || (saysNothingNew(withoutGroups(text.slice(end, index))) ? drug : '');
      end = index + amount.length;
      return [index, drug];
    }),
  );
}
