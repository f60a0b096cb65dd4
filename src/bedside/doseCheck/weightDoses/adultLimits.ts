import type { Drug } from '#/content/drugs/register';
import { type Amount, largestSizeOf, parseAmount } from './amounts';
import { DRUG_SEPARATOR, registeredDrugsOf } from './drugNames';

type AdultLimit = { drugs: readonly Drug[]; once: Amount; withAdrenaline?: Amount; perDay?: Amount };

/** The largest doses for adults, at once and per day. No clinician has confirmed them: notes that use them say so. */
const ADULT_LIMITS: readonly AdultLimit[] = [
  { drugs: ['利多卡因'], once: parseAmount('300 mg'), withAdrenaline: parseAmount('500 mg') },
  { drugs: ['布比卡因', '左布比卡因'], once: parseAmount('150 mg') },
  { drugs: ['罗哌卡因'], once: parseAmount('200 mg') },
  { drugs: ['对乙酰氨基酚'], once: parseAmount('1 g'), perDay: parseAmount('4 g') },
  // The high dose of 90 mg/kg per day is only for children. Adults get 4 g at most.
  { drugs: ['阿莫西林克拉维酸'], once: parseAmount('2 g'), perDay: parseAmount('4 g') },
  { drugs: ['布洛芬', '右布洛芬'], once: parseAmount('800 mg'), perDay: parseAmount('2.4 g') },
  { drugs: ['酮咯酸'], once: parseAmount('30 mg'), perDay: parseAmount('120 mg') },
  { drugs: ['去乙酰毛花苷', '毛花苷丙'], once: parseAmount('0.6 mg') },
  { drugs: ['地西泮'], once: parseAmount('10 mg') },
];

function limitOfDrug(name: string): AdultLimit | undefined {
  const registeredDrugs = registeredDrugsOf(name);
  return ADULT_LIMITS.find(({ drugs }) => drugs.some(drug => registeredDrugs.includes(drug)));
}

/** Returns the limits for adults, at once and per day. If `drugNames` lists several drugs, the highest limits count. */
export function adultLimitsOf(drugNames: string, isWithAdrenaline = false): Amount[] {
  const limits = drugNames.split(DRUG_SEPARATOR).map(limitOfDrug);
  const knownLimits = limits.filter(limit => limit !== undefined);
  if (knownLimits.length < limits.length) return [];
  const [highestLimit] = knownLimits.sort((a, b) => largestSizeOf(b.once) - largestSizeOf(a.once));
  const { once, withAdrenaline = once, perDay } = highestLimit!;
  const limitAtOnce: Amount = { ...(isWithAdrenaline ? withAdrenaline : once), period: '次' };
  return perDay ? [limitAtOnce, { ...perDay, period: '日' }] : [limitAtOnce];
}
