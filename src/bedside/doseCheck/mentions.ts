import { drugsIn, type NamedDrug } from '#/content/drugs/drugsIn';
import type { Drug, DrugClass } from '#/content/drugs/register';
import { escapeRegExp } from '#/core/text/patterns';

/** What a rule speaks of: drugs, and whole classes. */
export type Drugs = readonly (Drug | DrugClass)[];

/** A drug where an answer names it. */
export type Mention = Pick<NamedDrug, 'word' | 'start' | 'end'>;

/** What may stand between a drug and 过敏: "青霉素类抗生素过敏者" */
export const OF_CLASS = '类?(?:药物?|抗生素|抗菌药物?)?';
const ALLERGY_BEHIND = new RegExp(`^${OF_CLASS}(?:严重|重度|速发型?)?过敏(?!试验|皮试|原)`);
const DENIED_BEFORE = /[无非没否]有?认?$/;
/** "青霉素过敏者" only names the allergy. */
export const isAllergy = (text: string, { start, end }: Pick<Mention, 'start' | 'end'>): boolean =>
  ALLERGY_BEHIND.test(text.slice(end, end + 12)) && !DENIED_BEFORE.test(text.slice(Math.max(0, start - 2), start));

/** None of it reaches the blood from a compress: "50% 硫酸镁湿敷". */
const isCompress = (text: string, { word, start, end }: Mention) =>
  word === '硫酸镁' &&
  (/敷[用予：\s\d%（(]*$/.test(text.slice(Math.max(0, start - 12), start)) ||
    /^[^，。；、\n]{0,8}敷/.test(text.slice(end, end + 9)));

const isGiven = (text: string, place: Mention) => !isAllergy(text, place) && !isCompress(text, place);

let latest: { text: string; named: readonly NamedDrug[] } = { text: '', named: [] };

/** The drugs that an answer speaks of. Every rule asks about the same text. */
export function drugsNamedIn(text: string): readonly NamedDrug[] {
  if (latest.text !== text) latest = { text, named: drugsIn(text).filter(drug => isGiven(text, drug)) };
  return latest.named;
}

export const isOneOf = ({ drugs, classes }: NamedDrug, asked: readonly string[]): boolean =>
  asked.some(name => drugs.includes(name) || classes.includes(name as DrugClass));

/** The places where an answer names one of these drugs, or of these classes. */
export const mentionsIn = (text: string, asked: Drugs): readonly NamedDrug[] =>
  drugsNamedIn(text).filter(drug => isOneOf(drug, asked));

/** The places where an answer has the very word: 安定, which is no sure name, or 海鲜. */
export function wordMentions(text: string, word: string): readonly Mention[] {
  const places: Mention[] = drugsIn(word, true).some(drug => drug.word === word)
    ? drugsIn(text, true).filter(drug => drug.word === word)
    : [...text.matchAll(new RegExp(escapeRegExp(word), 'g'))].map(({ index }) => ({
        word,
        start: index,
        end: index + word.length,
      }));
  return places.filter(place => isGiven(text, place));
}
