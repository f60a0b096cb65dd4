import { num } from '#/tools/kit/read';
import { round } from '#/tools/kit/round';

/**
 * Coefficients for the risk of a heart attack or stroke, from the standard T/JPMA 024—2024. In the names, `l` is the
 * natural logarithm of a value, and `la` that of the age. `tsbp` is a treated pressure, `usbp` an untreated one. `_`
 * joins the factors of a product.
 */
const MEN = {
  la: 31.967,
  ltsbp: 27.388,
  lusbp: 26.148,
  ltc: 0.621,
  lhdl: -0.695,
  lwc: -0.712,
  smoke: 3.955,
  dm: 0.357,
  north: 0.475,
  urban: -0.164,
  fh: 6.221,
  la_ltsbp: -6.018,
  la_lusbp: -5.731,
  la_smoke: -0.939,
  la_fh: -1.534,
  mean: 140.68,
  S0: 0.9707,
};

const WOMEN: typeof MEN = {
  la: 24.874,
  ltsbp: 20.709,
  lusbp: 19.982,
  ltc: 0.058,
  lhdl: -0.217,
  lwc: 1.475,
  smoke: 0.495,
  dm: 0.567,
  north: 0.544,
  urban: 0,
  fh: 0,
  la_ltsbp: -4.528,
  la_lusbp: -4.36,
  la_smoke: 0,
  la_fh: 0,
  mean: 117.26,
  S0: 0.9851,
};

const MGDL_PER_MMOL = 38.6;

type Value = string | number | boolean | undefined;

type ChinaParResult =
  | { error: 'incomplete' }
  | {
      error?: undefined;
      /** The risk in per cent, not rounded. */
      riskPct: number;
      band: 'low' | 'moderate' | 'high';
      level: 'ok' | 'warn' | 'high';
      /** The sum of all factors, each multiplied by its coefficient. */
      x: number;
    };

/** Returns the risk of a first heart attack or stroke within 10 years. A missing yes/no value counts as no. */
export function computeChinaPar(values: Readonly<Record<string, Value>>): ChinaParResult {
  const read = (key: string) => num(String(values[key]));
  const oneOf = (key: string, ...texts: Value[]) => texts.includes(values[key]);
  const flag = (key: string) => oneOf(key, '1', 1, true, 'yes', 'Y');

  const age = read('age');
  const systolic = read('sbp');
  const tc = read('tc');
  const hdl = read('hdl');
  const waist = read('wc');
  if (!(age >= 20 && age <= 85 && values.sex && systolic > 0 && tc > 0 && hdl > 0 && waist > 0))
    return { error: 'incomplete' };

  const toMgdl = oneOf('tc_unit', undefined, '', 'mmol', 'mmol/L') ? MGDL_PER_MMOL : 1;
  const coefficients = oneOf('sex', 'M', 'male', '男') ? MEN : WOMEN;

  const lnAge = Math.log(age);
  const lnSystolic = Math.log(systolic);
  const pressureTerm = flag('bptx')
    ? (coefficients.ltsbp + coefficients.la_ltsbp * lnAge) * lnSystolic
    : (coefficients.lusbp + coefficients.la_lusbp * lnAge) * lnSystolic;
  const x =
    coefficients.la * lnAge +
    pressureTerm +
    coefficients.ltc * Math.log(tc * toMgdl) +
    coefficients.lhdl * Math.log(hdl * toMgdl) +
    coefficients.lwc * Math.log(waist) +
    (flag('smoke') ? coefficients.smoke + coefficients.la_smoke * lnAge : 0) +
    (flag('dm') ? coefficients.dm : 0) +
    (flag('north') || oneOf('region', 'north', 'N') ? coefficients.north : 0) +
    (flag('urban') || oneOf('urbanicity', 'urban', 'U') ? coefficients.urban : 0) +
    (flag('fh') ? coefficients.fh + coefficients.la_fh * lnAge : 0);
  const riskPct = (1 - coefficients.S0 ** Math.exp(x - coefficients.mean)) * 100;

  if (riskPct < 5) return { riskPct, band: 'low', level: 'ok', x };
  if (riskPct < 10) return { riskPct, band: 'moderate', level: 'warn', x };
  return { riskPct, band: 'high', level: 'high', x };
}

export function round1(value: number): number {
  return round(value, 1);
}
