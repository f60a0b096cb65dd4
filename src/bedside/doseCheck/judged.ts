import type { DoseNote } from '#/core/agents/client/records';
import { literal } from '#/core/text/patterns';
import { isBarred } from './barred';
import { localNote } from './doseNotes';
import { DRUGS } from './drugs';
import { mentionsIn } from './mentions';

/** Whether an answer names a drug without surely forbidding it each time. */
export const isLeftOpen = (text: string, drug: RegExp) =>
  mentionsIn(text, drug).some(mention => !isBarred(text, mention));

/** Whether an answer forbids a drug, or a class that it is of. */
export function forbids(text: string, drug: string): boolean {
  if (!drug) return false;
  const classes = Object.values(DRUGS).filter(names => names.test(drug));
  return [new RegExp(literal(drug)), ...classes].some((names, isClass) =>
    mentionsIn(text, names).some(
      mention =>
        (!isClass || text[mention.end] === '类' || /^[A-Z]{3,}s?$/.test(mention.word)) && isBarred(text, mention),
    ),
  );
}

/**
 * A rule's note on a drug that the answer names by a word that `counts`. Where it only forbids the drug, its words for it
 * go into one quiet line.
 */
export function judged(
  text: string,
  drug: RegExp,
  note: (word: string) => DoseNote,
  counts = (_word: string) => true,
): DoseNote[] {
  const mentions = mentionsIn(text, drug).filter(({ word }) => counts(word));
  const open = mentions.find(mention => !isBarred(text, mention));
  if (open) return [note(open.word)];
  return [...new Set(mentions.map(({ word }) => word))].map(word => localNote('avoided', word, ''));
}

export function withOneQuietLine(notes: DoseNote[]): DoseNote[] {
  const avoided = new Set(notes.filter(({ level }) => level === 'avoided').map(({ drug }) => drug));
  const alarms = notes.filter(({ level }) => level !== 'avoided');
  return avoided.size > 0
    ? [...alarms, localNote('avoided', '', `回答已提示避用：${[...avoided].join('、')}`)]
    : alarms;
}
