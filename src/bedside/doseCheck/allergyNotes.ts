import type { DoseNote } from '#/core/agents/client/records';
import { literal } from '#/core/text/patterns';
import { literalNamesOf, rulesOf } from './allergyEntry';
import type { AllergyRule } from './allergyRules';
import { localNote } from './doseNotes';
import { judged } from './judged';

/** A drug that has its note by name gets no second one, and doesn't hide the next drug of its class. */
function ruleNotes({ allergy, mentions, cross = [] }: AllergyRule, text: string, named: string[]): DoseNote[] {
  const isNew = (word: string) => !named.some(name => word.includes(name));
  return [
    ...judged(
      text,
      mentions,
      word => localNote('danger', word, `患者${allergy}过敏，回答中提到「${word}」，请确认不是推荐使用`),
      isNew,
    ),
    ...cross.flatMap(({ mentions, text: advice }) =>
      judged(text, mentions, word => localNote('warn', word, `${allergy}过敏：${advice}`), isNew),
    ),
  ];
}

/** Holds an answer against one entry of the patient's allergies, but for those that other notes have `covered`. */
export function allergyNotes(entry: string, text: string, covered: (allergy: string) => unknown): DoseNote[] {
  const named = literalNamesOf(entry).filter(name => !covered(name));
  return [
    ...named.flatMap(name =>
      judged(text, new RegExp(literal(name)), () =>
        localNote('danger', name, `患者对「${name}」过敏，回答中出现该药，请确认不是推荐使用`),
      ),
    ),
    ...rulesOf(entry).flatMap(rule => (covered(rule.allergy) ? [] : ruleNotes(rule, text, named))),
  ];
}
