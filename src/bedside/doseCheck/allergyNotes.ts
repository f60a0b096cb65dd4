import type { DoseNote } from '#/core/agents/client/records';
import { type Allergen, allergensIn, isAllergyTo, isRuleClass, rulesOf } from './allergyEntry';
import type { AllergyRule } from './allergyRules';
import { localNote } from './doseNotes';
import { notesOnMentions } from './drugNotes';
import { type Drugs, drugsNamedIn, mentionsIn, wordMentions } from './mentions';

const CHECK = '请确认不是推荐使用';

function namedNotes(allergen: Allergen, text: string): DoseNote[] {
  const { word } = allergen;
  const mentions = [...drugsNamedIn(text).filter(drug => isAllergyTo(allergen, drug)), ...wordMentions(text, word)];
  return notesOnMentions(text, mentions, found =>
    localNote(
      'danger',
      found,
      `患者对「${word}」过敏，${found === word ? '回答中出现该药' : `回答中提到「${found}」`}，${CHECK}`,
    ),
  );
}

/** A drug that has its note by name gets no second one, and doesn't hide the next drug of its class. */
function ruleNotes({ allergy, drugs, cross = [] }: AllergyRule, text: string, named: readonly Allergen[]): DoseNote[] {
  const others = (asked: Drugs) =>
    mentionsIn(text, asked).filter(drug => !named.some(allergen => isAllergyTo(allergen, drug)));
  return [
    ...notesOnMentions(text, others(drugs), word =>
      localNote('danger', word, `患者${allergy}过敏，回答中提到「${word}」，${CHECK}`),
    ),
    ...cross.flatMap(({ drugs, text: advice }) =>
      notesOnMentions(text, others(drugs), word => localNote('warn', word, `${allergy}过敏：${advice}`)),
    ),
  ];
}

/** Holds an answer against one entry of the patient's allergies, but for those that other notes have `covered`. */
export function allergyNotes(entry: string, text: string, covered: (allergy: string) => unknown): DoseNote[] {
  const named = allergensIn(entry).filter(allergen => !isRuleClass(allergen) && !covered(allergen.word));
  return [
    ...named.flatMap(allergen => namedNotes(allergen, text)),
    ...rulesOf(entry).flatMap(rule => (covered(rule.allergy) ? [] : ruleNotes(rule, text, named))),
  ];
}
