import type { DoseNote } from '#/core/agents/client/records';
import { type Allergen, allergensIn, allergyRulesFor, isAllergyTo, isClassWithRule } from './allergyEntry';
import type { AllergyRule } from './allergyRules';
import { localNote } from './doseNotes';
import { notesOnMentions } from './drugNotes';
import { type Drugs, drugMentionsIn, mentionsOfDrugs, mentionsOfWord } from './mentions';

const CHECK = '请确认不是推荐使用';

/** Warns if the answer names the allergen itself, under any of its names. */
function notesByName(allergen: Allergen, text: string): DoseNote[] {
  const { word } = allergen;
  const mentions = [...drugMentionsIn(text).filter(drug => isAllergyTo(allergen, drug)), ...mentionsOfWord(text, word)];
  return notesOnMentions(text, mentions, found =>
    localNote(
      'danger',
      found,
      `患者对「${word}」过敏，${found === word ? '回答中出现该药' : `回答中提到「${found}」`}，${CHECK}`,
    ),
  );
}

/** Warns of drugs of the allergen's class and of related classes. Drugs in `checkedByName` have their own warning. */
function notesByRule(
  { allergy, drugs, cross = [] }: AllergyRule,
  text: string,
  checkedByName: readonly Allergen[],
): DoseNote[] {
  const uncheckedMentions = (list: Drugs) =>
    mentionsOfDrugs(text, list).filter(drug => !checkedByName.some(allergen => isAllergyTo(allergen, drug)));
  return [
    ...notesOnMentions(text, uncheckedMentions(drugs), word =>
      localNote('danger', word, `患者${allergy}过敏，回答中提到「${word}」，${CHECK}`),
    ),
    ...cross.flatMap(({ drugs, text: advice }) =>
      notesOnMentions(text, uncheckedMentions(drugs), word => localNote('warn', word, `${allergy}过敏：${advice}`)),
    ),
  ];
}

/** Warns of drugs in an answer to which a patient with the allergy `entry` may react, unless other notes cover them. */
export function allergyNotes(entry: string, text: string, isCovered: (allergy: string) => unknown): DoseNote[] {
  const checkedByName = allergensIn(entry).filter(allergen => !isClassWithRule(allergen) && !isCovered(allergen.word));
  return [
    ...checkedByName.flatMap(allergen => notesByName(allergen, text)),
    ...allergyRulesFor(entry).flatMap(rule => (isCovered(rule.allergy) ? [] : notesByRule(rule, text, checkedByName))),
  ];
}
