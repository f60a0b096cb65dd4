import { drugsIn } from '#/content/drugs/drugsIn';
import type { DoseNote } from '#/core/agents/client/records';
import { localNote } from './doseNotes';
import { isMentionForbidden } from './forbidden';
import { belongsToAny, drugsNamedIn, type Mention, mentionsOfWord, WITH_AMBIGUOUS_NAMES } from './mentions';

/** True if an answer names a drug at least once without clearly forbidding it. */
export const mayBeRecommended = (text: string, mentions: readonly Mention[]) =>
  mentions.some(mention => !isMentionForbidden(text, mention));

/** The abbreviation of a class of drugs: "NSAIDs", "ACEI". */
const CLASS_ABBREVIATION = /^[A-Z]{3,}s?$/;

/** True if an answer forbids a drug by its name, or together with its whole class. */
export function isDrugForbidden(text: string, drug: string): boolean {
  if (!drug) return false;
  const drugEntries = drugsIn(drug, WITH_AMBIGUOUS_NAMES);
  const synonyms = drugEntries.flatMap(({ drugs }) => drugs);
  const drugClasses = drugEntries.flatMap(({ classes }) => classes);
  const namesWholeClass = ({ word, end }: Mention) => text[end] === '类' || CLASS_ABBREVIATION.test(word);
  const mentions = [
    ...mentionsOfWord(text, drug),
    ...drugsNamedIn(text).filter(mention => mention.drugs.some(name => synonyms.includes(name))),
    ...drugsNamedIn(text).filter(mention => namesWholeClass(mention) && belongsToAny(mention, drugClasses)),
  ];
  return mentions.some(mention => isMentionForbidden(text, mention));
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
