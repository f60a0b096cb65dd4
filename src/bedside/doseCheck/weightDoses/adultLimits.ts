import { DRUGS } from '../drugs';
import { type Amount, amountOf } from './amounts';

type AdultLimit = { drug: RegExp; most: Amount; withAdrenaline?: Amount };

const mg = (most: string) => amountOf(most, undefined, 'mg');

/**
 * The most that an adult gets at once, however heavy. The figures were written down from memory, and no clinician has
 * confirmed them: the note that a limit causes says so.
 */
const ADULT_LIMITS: readonly AdultLimit[] = [
  { drug: /利多卡因/, most: mg('300'), withAdrenaline: mg('500') },
  { drug: /布比卡因/, most: mg('150') },
  { drug: /罗哌卡因/, most: mg('200') },
  { drug: DRUGS.paracetamol, most: amountOf('1', undefined, 'g') },
  { drug: DRUGS.ibuprofen, most: mg('800') },
  { drug: /酮咯酸/, most: mg('30') },
];

export const LOCAL_ANAESTHETIC = /卡因/;
/** Beside a local anaesthetic it is no drug of its own: "利多卡因 4.5 mg/kg（加肾上腺素 7 mg/kg）". */
export const ADRENALINE_ADDED =
  /([不无未]?)[加含伴与+＋](?: ?1 ?[:：] ?[\d,]+ ?万?)? ?的?肾上腺素(?:合用|者|时|的(?=.{1,3}卡因))?/g;

/** The limit of a drug by its name and the words around its dose. */
export function adultLimitOf(name: string, around: string): Amount | undefined {
  const limit = ADULT_LIMITS.find(({ drug }) => drug.test(name));
  const isAdded = [...around.matchAll(ADRENALINE_ADDED)].at(-1)?.[1] === '';
  return (isAdded && limit?.withAdrenaline) || limit?.most;
}
