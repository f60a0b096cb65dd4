import { drugsIn, type NamedDrug } from '#/content/drugs/drugsIn';
import type { Drug, DrugClass } from '#/content/drugs/register';
import { escapeRegExp } from '#/core/text/patterns';

/** The drugs and the whole classes that a rule is about. */
export type Drugs = readonly (Drug | DrugClass)[];

/** A place where a text names a drug. */
export type Mention = Pick<NamedDrug, 'word' | 'start' | 'end'>;

/** Makes `drugsIn` and `replaceDrugs` also find names with another common meaning: 安定 (a drug, or "stable"). */
export const WITH_AMBIGUOUS_NAMES = true;

/** Words that may stand between a drug and 过敏 (allergy): "青霉素类抗生素过敏者". */
export const CLASS_SUFFIX = '类?(?:药物?|抗生素|抗菌药物?)?';
/** 过敏 (allergy) after a drug. An allergy test (过敏试验) is excluded, because its result isn't known yet. */
const ALLERGY_AFTER = new RegExp(`^${CLASS_SUFFIX}(?:严重|重度|速发型?)?过敏(?!试验|皮试|原)`);
const DENIAL_BEFORE = /[无非没否]有?认?$/;

/** True if the text names the drug only to speak of an allergy to it: "青霉素过敏者". */
export const isNamedAsAllergy = (text: string, { start, end }: Pick<Mention, 'start' | 'end'>): boolean =>
  ALLERGY_AFTER.test(text.slice(end, end + 12)) && !DENIAL_BEFORE.test(text.slice(Math.max(0, start - 2), start));

/** True for magnesium sulfate in a compress, because it doesn't reach the blood: "50% 硫酸镁湿敷". */
const isInCompress = (text: string, { word, start, end }: Mention) =>
  word === '硫酸镁' &&
  (/敷[用予：\s\d%（(]*$/.test(text.slice(Math.max(0, start - 12), start)) ||
    /^[^，。；、\n]{0,8}敷/.test(text.slice(end, end + 9)));

const isAboutTreatment = (text: string, mention: Mention) =>
  !isNamedAsAllergy(text, mention) && !isInCompress(text, mention);

/** Keeps the last text with its drugs, because all drug rules ask about the same text. */
let latest: { text: string; drugs: readonly NamedDrug[] } = { text: '', drugs: [] };

/** Returns each place where an answer names a drug. An allergy to the drug and a compress with the drug don't count. */
export function drugMentionsIn(text: string): readonly NamedDrug[] {
  if (latest.text !== text) latest = { text, drugs: drugsIn(text).filter(drug => isAboutTreatment(text, drug)) };
  return latest.drugs;
}

export const belongsToAny = ({ drugs, classes }: NamedDrug, list: readonly string[]): boolean =>
  list.some(name => drugs.includes(name) || classes.includes(name as DrugClass));

/** Returns the places where an answer names one of these drugs or classes, under any of their names. */
export const mentionsOfDrugs = (text: string, list: Drugs): readonly NamedDrug[] =>
  drugMentionsIn(text).filter(drug => belongsToAny(drug, list));

/** Returns each place with exactly this word: the name of a drug, or another cause of allergies: 海鲜 (seafood). */
export function mentionsOfWord(text: string, word: string): readonly Mention[] {
  const isRegisteredDrug = drugsIn(word, WITH_AMBIGUOUS_NAMES).some(drug => drug.word === word);
  const mentions: Mention[] = isRegisteredDrug
    ? drugsIn(text, WITH_AMBIGUOUS_NAMES).filter(drug => drug.word === word)
    : [...text.matchAll(new RegExp(escapeRegExp(word), 'g'))].map(({ index }) => ({
        word,
        start: index,
        end: index + word.length,
      }));
  return mentions.filter(mention => isAboutTreatment(text, mention));
}
