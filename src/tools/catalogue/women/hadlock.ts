import { allNumbers } from '#/tools/kit/read';

/** Measurements in cm. A missing measurement is NaN. */
export type Measurements = { bpd: number; hc: number; ac: number; fl: number };

/** Returns the gestational age by each single measurement (Hadlock 1984), without missing measurements. */
export function singleAges({ bpd, hc, ac, fl }: Measurements): { name: string; weeks: number }[] {
  return [
    { name: 'BPD', weeks: 9.54 + 1.482 * bpd + 0.1676 * bpd ** 2 },
    { name: 'HC', weeks: 8.96 + 0.54 * hc + 0.0003 * hc ** 3 },
    { name: 'AC', weeks: 8.14 + 0.753 * ac + 0.0036 * ac ** 2 },
    { name: 'FL', weeks: 10.35 + 2.46 * fl + 0.17 * fl ** 2 },
  ].filter(({ weeks }) => !Number.isNaN(weeks));
}

/** Returns the gestational age by all measurements together (Hadlock 1984). */
export function compositeAge(cm: Measurements): { weeks: number; method: string } {
  const { bpd, hc, ac, fl } = cm;
  if (allNumbers(bpd, hc, ac, fl))
    return { weeks: 10.85 + 0.06 * hc * fl + 0.67 * bpd + 0.168 * ac, method: 'BPD+HC+AC+FL' };
  if (allNumbers(hc, ac, fl))
    return { weeks: 10.33 + 0.031 * hc * fl + 0.361 * hc + 0.0298 * ac * fl, method: 'HC+AC+FL' };

  const ages = singleAges(cm);
  return { weeks: ages.reduce((sum, { weeks }) => sum + weeks, 0) / ages.length, method: '可用参数均值' };
}

/** Returns the fetus's weight in grams by four measurements (Hadlock 1985). */
export function fourParameterWeight({ bpd, hc, ac, fl }: Measurements): number {
  return 10 ** (1.3596 + 0.0064 * hc + 0.0424 * ac + 0.174 * fl + 0.00061 * bpd * ac - 0.00386 * ac * fl);
}

/** Returns the fetus's weight by the formula with the most measurements, or undefined if `ac` or `fl` is missing. */
export function fetalWeight(cm: Measurements): { grams: number; formula: string } | undefined {
  const { bpd, hc, ac, fl } = cm;
  return [
    { formula: 'Hadlock4 四参数', grams: fourParameterWeight(cm) },
    { formula: 'Hadlock3 HC+AC+FL', grams: 10 ** (1.326 - 0.00326 * ac * fl + 0.0107 * hc + 0.0438 * ac + 0.158 * fl) },
    {
      formula: 'Hadlock2 BPD+AC+FL',
      grams: 10 ** (1.335 - 0.0034 * ac * fl + 0.0316 * bpd + 0.0457 * ac + 0.1623 * fl),
    },
    { formula: 'Hadlock1 AC+FL', grams: 10 ** (1.304 + 0.05281 * ac + 0.1938 * fl - 0.004 * ac * fl) },
  ].find(({ grams }) => !Number.isNaN(grams));
}
