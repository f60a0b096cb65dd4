import type { Drug } from '#/content/drugs/register';
import { type Amount, amountOf, largestSizeOf } from './amounts';
import { BETWEEN_DRUGS, registeredDrugsOf } from './drugNames';

type AdultLimit = { drugs: readonly Drug[]; once: Amount; withAdrenaline?: Amount; perDay?: Amount };

/**
 * The most that an adult gets at once and in a day, however heavy. No clinician has confirmed the figures: the note that a
 * limit causes says so.
 */
const ADULT_LIMITS: readonly AdultLimit[] = [
  { drugs: ['利多卡因'], once: amountOf('300 mg'), withAdrenaline: amountOf('500 mg') },
  { drugs: ['布比卡因', '左布比卡因'], once: amountOf('150 mg') },
  { drugs: ['罗哌卡因'], once: amountOf('200 mg') },
  { drugs: ['对乙酰氨基酚'], once: amountOf('1 g'), perDay: amountOf('4 g') },
  // 90 mg/kg/d is a child's dose.
  { drugs: ['阿莫西林克拉维酸'], once: amountOf('2 g'), perDay: amountOf('4 g') },
  { drugs: ['布洛芬', '右布洛芬'], once: amountOf('800 mg'), perDay: amountOf('2.4 g') },
  { drugs: ['酮咯酸'], once: amountOf('30 mg'), perDay: amountOf('120 mg') },
  { drugs: ['去乙酰毛花苷', '毛花苷丙'], once: amountOf('0.6 mg') },
  { drugs: ['地西泮'], once: amountOf('10 mg') },
];

function limitOf(name: string): AdultLimit | undefined {
  const named = registeredDrugsOf(name);
  return ADULT_LIMITS.find(({ drugs }) => drugs.some(drug => named.includes(drug)));
}

/** The limits of a drug by its name, once and in a day. A dose that may be of several is surely too much above the highest. */
export function adultLimitsOf(name: string, isWithAdrenaline = false): Amount[] {
  const limits = name.split(BETWEEN_DRUGS).map(limitOf);
  const [limit] = limits.includes(undefined)
    ? []
    : limits.sort((a, b) => largestSizeOf(b!.once) - largestSizeOf(a!.once));
  if (!limit) return [];
  const { once, withAdrenaline = once, perDay } = limit;
  return [
    { ...(isWithAdrenaline ? withAdrenaline : once), period: '次' },
    ...(perDay ? [{ ...perDay, period: '日' as const }] : []),
  ];
}
