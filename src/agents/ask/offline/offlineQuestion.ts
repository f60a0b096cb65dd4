import { isAboutChild } from '#/agents/ask/question/mentionedPerson';
import { NEWBORN_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { inHalfWidth } from '#/core/text/numerals';
import { withTextbookTerms } from './layWords';

/** A question as the phone answers it. */
export type OfflineQuestion = {
  typed: string;
  /**
   * In a textbook's terms, its Latin words in capitals, without what the patient doesn't have, or had once, and with what
   * is known of the patient.
   */
  text: string;
  person: Person;
  isAboutChild: boolean;
};

/** Up to here a fever is judged by the days since birth. */
const SMALL_BABY_UNTIL_YEARS = 60 / 365;

const ABSENT =
  /(?:未见|未发现|否认|(?<=^|[，。；、\s])无(?!创|症状|痛|尿|脉))[^，。；、？]{1,8}|[^，。；、？\s]{1,6}史(?=[，。；])|陈旧性?[^，。；、？\s]{1,6}|[^，。；、？\s]{1,8}后遗症/g;

export function offlineQuestion(question: string, person: Person): OfflineQuestion {
  const typed = inHalfWidth(question);
  const { maternity, age = Infinity } = person;
  const known =
    (maternity === 'preg' && '孕，') ||
    (maternity === 'post' && '产后，') ||
    (age < NEWBORN_BELOW_YEARS && '新生儿，') ||
    (age <= SMALL_BABY_UNTIL_YEARS && '小婴儿，');
  const text = withTextbookTerms((known || '') + typed.replace(ABSENT, ''));
  return { typed, text, person, isAboutChild: isAboutChild(text, person) };
}
