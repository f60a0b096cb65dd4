import { AMOUNT, AN_AMOUNT } from './amounts';
import {
  areAmong,
  areOthers,
  divides,
  type Groups,
  groupsBy,
  groupsIn,
  haveUpperEnd,
  isBehind,
  isSurelyIn,
  isSurelyOutside,
  type Patient,
} from './groups';
import { OPENING, type Piece } from './pieces';
import { BAN_ASIDE, BARS, clausesOf } from './sentences';
import { isWayOfGiving } from './wayOfGiving';

/** Whom the doses that follow are for, by the last ages and the last weights named. */
export type Address = { people: Groups; ages: Groups; weights: Groups };

export const TO_ANYONE: Address = { people: [], ages: [], weights: [] };

const isAddressed = ({ people, ages, weights }: Address, patient: Patient) =>
  [ages, weights].every(groups => isSurelyIn(groups, patient)) &&
  // "儿童：<2 月" means newborns too.
  (isSurelyIn(people, patient) || (haveUpperEnd(ages) && !isSurelyOutside(people, patient)));

const RULE = new RegExp(`${AMOUNT}|减[半量少至]|酌减|宜?从[小低]|成人量|[按用]成人`);
const OWN_RULE = new RegExp(`${RULE.source}|同成人|加倍|改|若`);
/** "老年人调整剂量", but not "（儿童剂量）", which says whose it is. */
const OTHER_DOSE = /剂量(?!.*(?:用于|适用|相同|不变))(?<!以上.*)/;
const NARROWS = /(?:感染|暂停|[炎症病瘤])[，,）) ]*$|用于|适用|人群|高危|仅|限|可用|以上[均都]?为/;

/** "老年患者无需调整剂量" */
const NO_RULE = /[无不][需须必用][^，\d]{0,6}[调减改](?!.*\d)/;
const AMOUNTS = new RegExp(AMOUNT, 'g');
/** "10 mg/kg（成人 0.5 g）": the bracket speaks of that amount only. */
const ASIDE = new RegExp(`(${AMOUNT}[^，。；;（(]{0,12})[（(][^）)]*[）)]`, 'g');
const STRETCH_END = /[。；;|]/;

/** Whom a text addresses at its end. */
export function addressOf(text: string, earlier: Address): Address {
  if (groupsIn(text).length === 0) return earlier;
  let { people, ages, weights } = earlier;
  // "成人 0.5 mg，儿童": whom an amount is for says nothing of the next one.
  for (const stretch of text.replace(BAN_ASIDE, '').replace(ASIDE, '$1').replace(AMOUNTS, '$&；').split(STRETCH_END)) {
    // "新生儿禁用" says nothing of whom the next dose is for.
    const named = groupsIn(
      clausesOf(stretch)
        .filter(clause => !BARS.test(clause))
        .join('，'),
    );
    const byAge = groupsBy('age', named);
    if (byAge.length > 0) {
      // "儿童：6 个月以上" are still children.
      [people, ages] = divides(byAge, people) ? [people, byAge] : [byAge, []];
    }
    const byWeight = groupsBy('weight', named);
    if (byWeight.length > 0) weights = byWeight;
  }
  return { people, ages, weights };
}

/** "13 岁以上，每日 1 g", but not "（儿童）、1 mg/kg" or "成人，肾病者减量" */
function opensWithRule(piece: Piece | undefined): boolean {
  if (!piece || piece.start === 0 || piece.limit) return false;
  const start = piece.text.search(RULE);
  return (piece.dose && piece.isWay) || (start >= 0 && isWayOfGiving(piece.text.slice(0, start)));
}

/** The patient's groups that a dose is for by the text before it and behind it; undefined where it may be for others only. */
export function addresseeOf(address: Address, behind: Piece[], patient: Patient): Groups | undefined {
  if (!isAddressed(address, patient)) return undefined;
  const areApart = address.people.length > 0 ? areOthers : isSurelyOutside;
  let whom = [address.ages, address.people, address.weights].find(groups => groups.length > 0) ?? [];
  const own = Object.values(address).flat(2);
  let isNarrowed = false;
  let isPast = false;
  for (const [place, { text, rest, groups, isWay, dose, limit }] of behind.entries()) {
    isPast ||= dose !== undefined;
    if (groups.length === 0 || limit?.says === 'cap' || BARS.test(text) || NO_RULE.test(text)) continue;
    const isForNext = isWay && !/[）)]$/.test(text) && opensWithRule(behind[place + 1]);
    if (isForNext || OWN_RULE.test(text) || (!isWay && OTHER_DOSE.test(rest))) {
      // "婴儿 7 mg/kg；儿童 5 mg/kg": an infant is a child, too.
      const isWider = (isForNext || dose || AN_AMOUNT.test(text)) && areAmong(whom, groups);
      const areNext = groups.every(all => all.some(group => isBehind(group, own)));
      if (!isWider && !areNext && !areApart(groups, patient)) return undefined;
    } else if (isWay || NARROWS.test(text) || (place === 1 && OPENING.test(behind[0]!.text))) {
      // "60 mg/kg（儿童），15 mg/kg（成人）": the second bracket is the second dose's.
      if (!(isPast && isNarrowed) && !isSurelyIn(groups, patient)) return undefined;
      isNarrowed = true;
      whom = groups;
    }
  }
  return whom;
}
