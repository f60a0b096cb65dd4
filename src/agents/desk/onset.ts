import { MINUTE } from '#/core/time/durations';
import { hourAndMinute } from '#/core/time/time';
import { round } from '#/tools/kit/round';

/** `wrapped` is true if the symptoms began at a later time of day than now: at 01:00, "23:00" means yesterday. */
export type OnsetClause = { minutes: number; hours: number; wrapped: boolean; text: string };
export type OnsetVerdict = { label: string; detail: string };

const MINUTES_A_DAY = 1440;
const PCI_NOTE =
  '90 分钟和 120 分钟是首次医疗接触到导丝的系统时限，不是发病到现在的时长。能做 PCI 的医院尽量 ≤90 分钟；转运尽量 ≤120 分钟。';

/** The treatments for a stroke or an infarction. Each is possible until `upTo` minutes after the onset. */
const TREATMENT_WINDOWS: ReadonlyMap<string, readonly (OnsetVerdict & { upTo: number })[]> = new Map([
  [
    'neuro',
    [
      {
        upTo: 270,
        label: '在静脉溶栓时间窗内，先排除出血等禁忌',
        detail:
          '4.5 小时内、无禁忌、血压 <185/110：阿替普酶 0.9 mg/kg（最大 90 mg）。发病 6 小时内的前循环大血管或基底动脉闭塞同时评估取栓。',
      },
      {
        upTo: 360,
        label: '已过常规 4.5 小时溶栓窗，仍在早期取栓评估窗',
        detail: '不默认溶栓。发病 6 小时内前循环大血管或基底动脉闭塞：评估取栓。',
      },
      {
        upTo: 1440,
        label: '已过早期取栓窗，只在影像筛选时考虑',
        detail:
          '6–24 小时按 DAWN/DEFUSE 一类影像标准筛选，不是所有人都能取。不默认溶栓。基底动脉闭塞 24 小时内直接评估取栓。',
      },
      { upTo: Infinity, label: '已超过库内要点写明的 24 小时筛选窗', detail: '不按时钟默认溶栓或取栓。' },
    ],
  ],
  [
    'cardio',
    [
      {
        upTo: 720,
        label: '发病 12 小时内',
        detail: `优先直接 PCI。预计 PCI 延误超过 120 分钟、且无禁忌：可溶栓。${PCI_NOTE}`,
      },
      {
        upTo: 1440,
        label: '发病 12–24 小时',
        detail: `仍有缺血、心衰、恶性心律失常或血流动力学不稳：直接 PCI。稳定者也可考虑常规 PCI（12–48 小时）。${PCI_NOTE}`,
      },
      {
        upTo: Infinity,
        label: '已超过 24 小时',
        detail: `心源性休克、仍有缺血或恶性心律失常：不论发病多久，优先血运重建。稳定者 48 小时内可考虑常规 PCI，更晚不常规做。${PCI_NOTE}`,
      },
    ],
  ],
]);

export const asksOnset = (agentId: string) => TREATMENT_WINDOWS.has(agentId);

export function onsetVerdict(agentId: string, minutes: number): OnsetVerdict | null {
  if (!Number.isFinite(minutes) || minutes < 0) return null;
  const window = TREATMENT_WINDOWS.get(agentId)?.find(({ upTo }) => minutes <= upTo);
  return window ? { label: window.label, detail: window.detail } : null;
}

/**
 * Returns the time since the onset ("HH:MM"). The time of typing, `enteredAt`, shows on which day the onset was.
 * Without `enteredAt`, yesterday's stroke would seem to be treatable again every 24 hours.
 */
export function formatOnsetClause(
  onset: string,
  now: Date | number,
  enteredAt: Date | number = now,
): OnsetClause | null {
  const [, onsetHour, onsetMinute] = /^([01]\d|2[0-3]):([0-5]\d)$/.exec(onset) ?? [];
  const present = new Date(now);
  if (!onsetHour || Number.isNaN(present.getTime())) return null;

  const onsetOnDayOf = (moment: Date) => new Date(moment).setHours(Number(onsetHour), Number(onsetMinute), 0, 0);
  const minutesBetween = (start: number, end: Date) => Math.round((end.getTime() - start) / MINUTE);
  const isOnsetLaterInDayThan = (moment: Date) => minutesBetween(onsetOnDayOf(moment), moment) < 0;
  const typedAt = enteredAt < now ? new Date(enteredAt) : present;
  const daysFromOnsetToTyping = isOnsetLaterInDayThan(typedAt) ? 1 : 0;
  const minutes = minutesBetween(onsetOnDayOf(typedAt), present) + daysFromOnsetToTyping * MINUTES_A_DAY;

  const hours = round(minutes / 60, 1);
  const text = `发病时间 ${onset}，现在 ${hourAndMinute(present)}，间隔 ${minutes} 分钟（约 ${hours} 小时）。`;
  const wrapped = isOnsetLaterInDayThan(present);
  return { minutes, hours, wrapped, text: wrapped ? `${text}发病时刻晚于现在，按跨过午夜计算。` : text };
}

export const elapsedText = ({ minutes, hours }: OnsetClause) => (hours >= 1 ? `发病 ${hours}h` : `发病 ${minutes}分钟`);

const TIME_OF_DAY = /\d{1,2}[:点时]\d\d/;

/** A time on the 12-hour clock: "下午2:30" (2:30 in the afternoon). It is refused, because 02:30 would be wrong. */
const TWELVE_HOUR_TIME = /(?:[中下]午|[晚夜])\D*(?:0?\d|1[01])\D/;

/** Matches where a zero is missing before an hour of one digit: in "8:30", and in "830" from a number pad. */
const MISSING_ZERO = /^\D*(?=[3-9]|\d\D)/;

/** Puts a typed or pasted time into the form "HH:MM". `before` is the text that the field had before the edit. */
export function formatTypedOnset(text: string, before = ''): string {
  const typed = text.normalize('NFKC').trim();
  // While the doctor replaces a digit, the colon and the other digits stay where they are.
  const isCorrectingDigits = before.includes(':') && /^\d{0,2}:\d{0,2}$/.test(typed);
  if (isCorrectingDigits) return typed;
  const timeInText = TIME_OF_DAY.exec(typed)?.[0];
  const isOtherText = !timeInText && typed.length > 'HH:MM'.length;
  const wouldBeTwelveHoursWrong = TWELVE_HOUR_TIME.test(typed);
  if (isOtherText || wouldBeTwelveHoursWrong) return '';
  const withTwoDigitHour = (timeInText ?? typed).replace(MISSING_ZERO, '0');
  const digits = withTwoDigitHour.replace(/\D/g, '');
  return digits.length > 2 ? `${digits.slice(0, 2)}:${digits.slice(2, 4)}` : digits;
}
