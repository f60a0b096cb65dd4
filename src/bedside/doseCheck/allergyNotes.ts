import type { DoseNote } from '#/agents/client/records';
import { literalNamesOf, rulesOf } from './allergyEntry';
import type { AllergyRule } from './allergyRules';
import { localNote } from './doseNotes';
import { drugWord } from './drugWord';

const mentioned = (mentions: RegExp, text: string): string[] =>
  (text.match(new RegExp(mentions, 'g')) ?? []).map(stretch => drugWord(stretch) || stretch);

/** A drug that has its note by name gets no second one, and doesn't hide the next drug of its class. */
function ruleNotes({ allergy, mentions, family, cross = [] }: AllergyRule, text: string, named: string[]): DoseNote[] {
  const drugs = mentioned(mentions, text);
  // The class is often named only to be avoided, so it must not stand in for a drug.
  const words = drugs.length === 0 && family ? mentioned(family, text) : drugs;
  const drug = words.find(word => !named.some(name => word.includes(name)));
  const crossing = cross.flatMap(({ mentions, text: advice }) => {
    const [other] = mentioned(mentions, text);
    return other && other !== drug ? [localNote('warn', other, `${allergy}过敏：${advice}`)] : [];
  });
  if (!drug) return crossing;
  return [localNote('danger', drug, `患者${allergy}过敏，回答中提到「${drug}」，请确认不是推荐使用`), ...crossing];
}

/** Holds an answer against one entry of the patient's allergies, but for those that other notes have `covered`. */
export function allergyNotes(entry: string, text: string, covered: (allergy: string) => unknown): DoseNote[] {
  const named = literalNamesOf(entry).filter(name => !covered(name) && text.includes(name));
  return [
    ...named.map(name => localNote('danger', name, `患者对「${name}」过敏，回答中出现该药，请确认不是推荐使用`)),
    ...rulesOf(entry).flatMap(rule => (covered(rule.allergy) ? [] : ruleNotes(rule, text, named))),
  ];
}
