import { isAboutChild } from '#/agents/ask/question/mentionedPerson';
import { NEWBORN_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { inHalfWidth } from '#/core/text/numerals';
import { withTextbookTerms } from './layWords';

/** A question that the phone answers without the service. */
export type OfflineQuestion = {
  typed: string;
  /**
   * The question for the search patterns: medical terms replace everyday words, and Latin letters are capitals. First
   * comes the patient's pregnancy or young age. Diseases that the patient doesn't have or no longer has are removed.
   */
  text: string;
  person: Person;
  isAboutChild: boolean;
};

/** Babies who are at most 60 days old have their own decision tree for a fever. */
const SMALL_BABY_UNTIL_YEARS = 60 / 365;

/** Diseases that the patient doesn't have (否认, denies) or only had in the past (后遗症, after-effects). */
const ABSENT_OR_FORMER =
  /(?:未见|未发现|否认|(?<=^|[，。；、\s])无(?!创|症状|痛|尿|脉))[^，。；、？]{1,8}|[^，。；、？\s]{1,6}史(?=[，。；])|陈旧性?[^，。；、？\s]{1,6}|[^，。；、？\s]{1,8}后遗症/g;

/** Says in Chinese that the patient is pregnant, has given birth or is a baby, because many questions don't say so. */
function personInWords({ maternity, age = Infinity }: Person): string {
  if (maternity === 'preg') return '孕，';
  if (maternity === 'post') return '产后，';
  if (age < NEWBORN_BELOW_YEARS) return '新生儿，';
  return age <= SMALL_BABY_UNTIL_YEARS ? '小婴儿，' : '';
}

export function offlineQuestion(question: string, person: Person): OfflineQuestion {
  const typed = inHalfWidth(question);
  const text = withTextbookTerms(personInWords(person) + typed.replace(ABSENT_OR_FORMER, ''));
  return { typed, text, person, isAboutChild: isAboutChild(text, person) };
}
