import { AMOUNT } from './amounts';
import { groupsBy, groupsIn, isSurelyIn, isSurelyOutside } from './groups';
import type { Patient } from './patient';
import type { Piece } from './pieces';
import { clausesOf } from './sentences';

/** Whether the doses that follow are the patient's by the last age and the last weight named, and whether a bar may be. */
export type Address = { byAge: boolean; byWeight: boolean; barred: boolean };

export const TO_ANYONE: Address = { byAge: true, byWeight: true, barred: false };

const BARS = /禁(?![食水饮])|[忌慎勿]|避免|不宜|不用|不推荐|不建议|不应|不能|不可|未确[立定]/;
const OWN_RULE = new RegExp(`${AMOUNT}|减半|减量|酌减|加倍|改|成人量|同成人|剂量(?!.*(?:用于|适用))`);
const NARROWS = /用于|适用|仅|限|(?<![也均都])可用/;

const AMOUNTS = new RegExp(AMOUNT, 'g');
/** "10 mg/kg（成人 0.5 g）": the bracket speaks of that amount only. */
const ASIDE = new RegExp(`(${AMOUNT}[^，。；;（(]{0,12})[（(][^）)]*[）)]`, 'g');
const STRETCH_END = /[。；;|]/;

/** Whom a text addresses at its end. */
export function addressOf(text: string, earlier: Address, patient: Patient): Address {
  if (groupsIn(text).length === 0) return earlier;
  let { byAge, byWeight, barred } = earlier;
  // "成人 0.5 mg，儿童": whom an amount is for says nothing of the next one.
  for (const stretch of text.replace(ASIDE, '$1').replace(AMOUNTS, '$&；').split(STRETCH_END)) {
    const clauses = clausesOf(stretch);
    const bars = clauses
      .filter(clause => BARS.test(clause))
      .map(groupsIn)
      .filter(({ length }) => length > 0);
    barred ||= !bars.every(groups => isSurelyOutside(groups, patient));
    const named = groupsIn(clauses.filter(clause => !BARS.test(clause)).join('，'));
    const [ages, weights] = [groupsBy('age', named), groupsBy('weight', named)];
    if (ages.length > 0) byAge = isSurelyIn(ages, patient);
    if (weights.length > 0) byWeight = isSurelyIn(weights, patient);
  }
  return { byAge, byWeight, barred };
}

/** Whether what stands behind a dose leaves it to the patient. */
export const staysTheirs = (behind: Piece[], patient: Patient): boolean =>
  behind.every(({ text, groups, isWay, dose, limit }) => {
    if (groups.length === 0 || limit?.says === 'cap') return true;
    if (dose || BARS.test(text) || OWN_RULE.test(text)) return isSurelyOutside(groups, patient);
    return isSurelyIn(groups, patient) || !(NARROWS.test(text) || isWay);
  });
