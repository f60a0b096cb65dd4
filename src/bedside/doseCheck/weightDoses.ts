import type { DoseNote } from '#/agents/client/records';
import { round } from '#/tools/kit/round';
import { localNote } from './doseNotes';
import { drugWord } from './drugWord';

const MAX_NOTES = 8;
/** How far behind a dose its maximum may stand, in characters. */
const CAP_REACH = 30;

/** The microgram comes with the Greek letter and with the micro sign. */
const MILLIGRAMS: Readonly<Record<string, number>> = { mg: 1, g: 1000, μg: 0.001, µg: 0.001, ug: 0.001, mcg: 0.001 };

const NUMBER = /(?:\d{1,3}(?:,\d{3})+|\d+)(?:\.\d+)?/.source;
const UNIT = `${Object.keys(MILLIGRAMS).join('|')}|U|IU|单位|mL|ml`;
const NAME = /([一-龥A-Za-z][一-龥A-Za-z-]{0,11})/.source;
const GAP = /[\s：:（(]*?/.source;

const PER_KILOGRAM = new RegExp(
  String.raw`(${NAME}?${GAP})(${NUMBER})(?:\s*[-–~～至]\s*(${NUMBER}))?\s*(${UNIT}|mmol|mEq)\s*/\s*kg` +
    String.raw`(?:\s*[/·]\s*(min|h|24\s?h|d(?!ose)|天|日|小时|分钟|分(?![次\d])))?`,
  'g',
);
const CAP = new RegExp(
  String.raw`(?:最大|最多|极量|上限|不超过|不宜超过|≤)\s*(?:剂量)?\s*[:：]?\s*(${NUMBER})\s*(${UNIT})`,
  'g',
);
/** What makes a limit one of speed, strength or body size: "不超过 50 mg/min" does not limit the dose to 50 mg. */
const PER_SOMETHING = /^\s*\/\s*(?:min|h|分|小时|m[lL²2]|kg)/;
const FIXED_DOSE = new RegExp(String.raw`${NAME}${GAP}${NUMBER}(?:\s*[-–~～至]\s*${NUMBER})?\s*(?:${UNIT})`, 'g');
/** Words before an amount that still speak of the same drug, as in "0.9 mg/kg（本例约 63 mg，最大 90 mg）". */
const SAME_DRUG = /(?:^|约|即|共|计|量|次|本例|相当于|溶于|加入|最[小少低])$/;

type Amount = { number: string; unit: string };
type Dose = { drug: string; numbers: string[]; unit: string; time?: string; cap?: Amount };

const numberOf = (number: string) => Number(number.replaceAll(',', ''));

/** The maximum in the text behind a dose, as long as that text speaks of the same drug. */
function capIn(behind: string): Amount | undefined {
  for (const match of behind.slice(0, CAP_REACH).matchAll(CAP)) {
    if (PER_SOMETHING.test(behind.slice(match.index + match[0].length))) continue;
    const between = behind.slice(0, match.index).replace(CAP, '');
    const otherDrug = [...between.matchAll(FIXED_DOSE)].some(([, name]) => !SAME_DRUG.test(drugWord(name!)));
    return otherDrug ? undefined : { number: match[1]!, unit: match[2]! };
  }
}

function dosesIn(answer: string): Dose[] {
  const matches = [...answer.matchAll(PER_KILOGRAM)];
  return matches.flatMap((match, index) => {
    const [whole, , name = '', low, high, unit, time] = match;
    if (matches.findIndex(other => other[0] === whole) < index) return [];
    const next = matches[index + 1];
    const behind = answer.slice(match.index + whole.length, next && next.index + next[1]!.length);
    return { drug: drugWord(name), numbers: high ? [low!, high] : [low!], unit: unit!, time, cap: capIn(behind) };
  });
}

/** NaN for what is no mass; rounded, since binary noise must not lift a dose over its maximum. */
const inMilligrams = (value: number, unit: string) => round(value * (MILLIGRAMS[unit] ?? Number.NaN), 9);

/** A newborn's 0.025 mg of adrenaline must not become 0.03 mg, nor a smaller dose 0. */
const decimalsOf = (total: number) => (total >= 100 ? 0 : total >= 10 ? 1 : total >= 0.1 ? 2 : total >= 0.01 ? 3 : 5);

function noteOf({ drug, numbers, unit, time, cap }: Dose, weight: number): DoseNote {
  const totals = numbers.map(number => numberOf(number) * weight);
  const shown = totals.map(total => round(total, decimalsOf(total)));
  const per = time ? `/${time}` : '';
  const sum = `${numbers.join('–')} ${unit}/kg${per} × ${weight} kg = ${shown.join('–')} ${unit}${per}`;
  const name = drug || '按体重给药';
  if (!cap) return localNote('info', name, sum);
  const over = !time && inMilligrams(totals.at(-1)!, unit) > inMilligrams(numberOf(cap.number), cap.unit);
  return over
    ? localNote('warn', name, `${sum}，超过上限，按上限 ${cap.number} ${cap.unit}`)
    : localNote('info', name, `${sum}（上限 ${cap.number} ${cap.unit}）`);
}

/** Works out the answer's doses per kilogram for the patient's weight. */
export function weightDoses(answer: string, weight: number | undefined): DoseNote[] {
  if (!weight) return [];
  return dosesIn(answer)
    .slice(0, MAX_NOTES)
    .map(dose => noteOf(dose, weight));
}
