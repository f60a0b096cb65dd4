import { drugsIn } from '#/content/drugs/drugsIn';
import type { DoseNote } from '#/core/agents/client/records';
import { localNote } from './doseNotes';
import { isMentionForbidden } from './forbidden';
import { belongsToAny, drugMentionsIn, type Mention, mentionsOfWord, WITH_AMBIGUOUS_NAMES } from './mentions';

/** True if an answer names a drug at least once without clearly forbidding it. */
export const mayBeRecommended = (text: string, mentions: readonly Mention[]) =>
  mentions.some(mention => !isMentionForbidden(text, mention));

/** The abbreviation of a class of drugs: "NSAIDs", "ACEI". */
const CLASS_ABBREVIATION = /^[A-Z]{3,}s?$/;

/** Returns each place where an answer names the same drug, under any of its names: 美林 for 布洛芬 (ibuprofen). */
function mentionsOfSameDrug(answer: string, drugName: string): Mention[] {
  const genericNames = drugsIn(drugName, WITH_AMBIGUOUS_NAMES).flatMap(({ drugs }) => drugs);
  return drugMentionsIn(answer).filter(({ drugs }) => drugs.some(name => genericNames.includes(name)));
}

/** Returns each place where an answer names the whole class of a drug: "NSAIDs" for 布洛芬 (ibuprofen). */
function mentionsOfWholeClass(answer: string, drugName: string): Mention[] {
  const classesOfDrug = drugsIn(drugName, WITH_AMBIGUOUS_NAMES).flatMap(({ classes }) => classes);
  const isWholeClass = ({ word, end }: Mention) => answer[end] === '类' || CLASS_ABBREVIATION.test(word);
  return drugMentionsIn(answer).filter(mention => isWholeClass(mention) && belongsToAny(mention, classesOfDrug));
}

/** True if an answer forbids a drug by its name, or together with its whole class. */
export function isDrugForbidden(answer: string, drugName: string): boolean {
  if (!drugName) return false;
  const mentions = [
    ...mentionsOfWord(answer, drugName),
    ...mentionsOfSameDrug(answer, drugName),
    ...mentionsOfWholeClass(answer, drugName),
  ];
  return mentions.some(mention => isMentionForbidden(answer, mention));
}

/**
 * Returns a note if an answer may recommend one of the mentioned drugs. If the answer itself forbids all of them,
 * returns notes of the level `avoided`. They only tell the doctor that the answer already warns of these drugs.
 */
export function notesOnMentions(
  text: string,
  mentions: readonly Mention[],
  createNote: (word: string) => DoseNote,
): DoseNote[] {
  const recommended = mentions.find(mention => !isMentionForbidden(text, mention));
  if (recommended) return [createNote(recommended.word)];
  return [...new Set(mentions.map(({ word }) => word))].map(word => localNote('avoided', word, ''));
}

/** Joins all notes on drugs that the answer only forbids (`avoided`) into a single note at the end. */
export function mergeAvoidedNotes(notes: DoseNote[]): DoseNote[] {
  const avoided = new Set(notes.filter(({ level }) => level === 'avoided').map(({ drug }) => drug));
  const alarms = notes.filter(({ level }) => level !== 'avoided');
  return avoided.size > 0
    ? [...alarms, localNote('avoided', '', `回答已提示避用：${[...avoided].join('、')}`)]
    : alarms;
}
