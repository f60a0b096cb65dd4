import { DRUGS } from '#/bedside/doseCheck/drugs';
import { type Amount, amountOf } from './amounts';

type AdultLimit = { drug: RegExp; once: Amount; withAdrenaline?: Amount; perDay?: Amount };

/**
 * The most that an adult gets at once and in a day, however heavy. No clinician has confirmed the figures: the note that a
 * limit causes says so.
 */
const ADULT_LIMITS: readonly AdultLimit[] = [
  { drug: /利多卡因/, once: amountOf('300 mg'), withAdrenaline: amountOf('500 mg') },
  { drug: /布比卡因/, once: amountOf('150 mg') },
  { drug: /罗哌卡因/, once: amountOf('200 mg') },
  { drug: DRUGS.paracetamol, once: amountOf('1 g'), perDay: amountOf('4 g') },
  // 90 mg/kg/d is a child's dose.
  { drug: /阿莫西林.?克拉维酸|奥格门汀/, once: amountOf('2 g'), perDay: amountOf('4 g') },
  { drug: DRUGS.ibuprofen, once: amountOf('800 mg'), perDay: amountOf('2.4 g') },
  { drug: /酮咯酸/, once: amountOf('30 mg'), perDay: amountOf('120 mg') },
  { drug: /西地兰|毛花苷/, once: amountOf('0.6 mg') },
  { drug: /地西泮|安定/, once: amountOf('10 mg') },
];

/** The limits of a drug by its name, once and in a day. */
export function adultLimitsOf(name: string, isWithAdrenaline = false): Amount[] {
  const limit = ADULT_LIMITS.find(({ drug }) => drug.test(name));
  if (!limit) return [];
  const { once, withAdrenaline = once, perDay } = limit;
  return [
    { ...(isWithAdrenaline ? withAdrenaline : once), period: '次' },
    ...(perDay ? [{ ...perDay, period: '日' as const }] : []),
  ];
}
