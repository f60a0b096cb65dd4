import { DRUGS } from '../drugs';
import { type Amount, amountOf } from './amounts';
import { ONCE, type Per } from './periods';

type AdultLimit = { drug: RegExp; once: Amount; withAdrenaline?: Amount; perDay?: Amount };

const mg = (most: string) => amountOf(most, undefined, 'mg');
const g = (most: string) => amountOf(most, undefined, 'g');

/**
 * The most that an adult gets at once and in a day, however heavy. No clinician has confirmed the figures: the note that a
 * limit causes says so.
 */
const ADULT_LIMITS: readonly AdultLimit[] = [
  { drug: /利多卡因/, once: mg('300'), withAdrenaline: mg('500') },
  { drug: /布比卡因/, once: mg('150') },
  { drug: /罗哌卡因/, once: mg('200') },
  { drug: DRUGS.paracetamol, once: g('1'), perDay: g('4') },
  // 90 mg/kg/d is a child's dose.
  { drug: /阿莫西林.?克拉维酸|奥格门汀/, once: g('2'), perDay: g('4') },
  { drug: DRUGS.ibuprofen, once: mg('800'), perDay: g('2.4') },
  { drug: /酮咯酸/, once: mg('30'), perDay: mg('120') },
  { drug: /西地兰|毛花苷/, once: mg('0.6') },
  { drug: /地西泮|安定/, once: mg('10') },
];

/** Beside a local anaesthetic it is no drug of its own: "利多卡因 4.5 mg/kg（加肾上腺素 7 mg/kg）". */
export const ADRENALINE_ADDED =
  /([不无未]?)[加含伴与+＋](?: ?1 ?[:：] ?[\d,]+ ?万?)? ?的?肾上腺素(?:合用|者|时|的(?=.{1,3}卡因))?/g;

/** The limits of a drug by its name and the words around its dose. */
export function adultLimitsOf(name: string, around: string): (Amount & Per)[] {
  const limit = ADULT_LIMITS.find(({ drug }) => drug.test(name));
  if (!limit) return [];
  const { once, withAdrenaline = once, perDay } = limit;
  const isAdded = [...around.matchAll(ADRENALINE_ADDED)].at(-1)?.[1] === '';
  return [
    { ...(isAdded ? withAdrenaline : once), period: ONCE },
    ...(perDay ? [{ ...perDay, period: '日' as const }] : []),
  ];
}
