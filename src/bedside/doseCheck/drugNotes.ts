import { drugsIn } from '#/content/drugs/drugsIn';
import type { DoseNote } from '#/core/agents/client/records';
import { localNote } from './doseNotes';
import { isMentionForbidden } from './forbidden';
import { drugsNamedIn, isOneOf, type Mention, wordMentions } from './mentions';

/** Whether an answer names a drug without surely forbidding it each time. */
export const mayBeRecommended = (text: string, mentions: readonly Mention[]) =>
  mentions.some(mention => !isMentionForbidden(text, mention));

/** Whether an answer forbids a drug, or a class that it is of. */
export function forbids(text: string, drug: string): boolean {
  if (!drug) return false;
  const asked = drugsIn(drug, true);
  const names = asked.flatMap(({ drugs }) => drugs);
  const classes = asked.flatMap(named => named.classes);
  const isClass = ({ word, end }: Mention) => text[end] === '类' || /^[A-Z]{3,}s?$/.test(word);
  const others = drugsNamedIn(text).filter(
    named => named.drugs.some(name => names.includes(name)) || (isClass(named) && isOneOf(named, classes)),
  );
  return [...wordMentions(text, drug), ...others].some(mention => isMentionForbidden(text, mention));
}

/**
 * A rule's note on a drug that the answer names. Where it only forbids the drug, its words for it go into one quiet line.
 */
export function notesOnMentions(
  text: string,
  mentions: readonly Mention[],
  note: (word: string) => DoseNote,
): DoseNote[] {
  const open = mentions.find(mention => !isMentionForbidden(text, mention));
  if (open) return [note(open.word)];
  return [...new Set(mentions.map(({ word }) => word))].map(word => localNote('avoided', word, ''));
}

export function mergeQuietNotes(notes: DoseNote[]): DoseNote[] {
  const avoided = new Set(notes.filter(({ level }) => level === 'avoided').map(({ drug }) => drug));
  const alarms = notes.filter(({ level }) => level !== 'avoided');
  return avoided.size > 0
    ? [...alarms, localNote('avoided', '', `回答已提示避用：${[...avoided].join('、')}`)]
    : alarms;
}
