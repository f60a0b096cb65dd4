const ROOM_AIR_PERCENT = 21;

/** In a field for per cent such a value is as a rule a fraction, typed by habit. */
export function belowRoomAir(percent: number): boolean {
  return percent < ROOM_AIR_PERCENT;
}

export const FIO2_PERCENT_ERROR = 'FiO₂ 请按百分数填写，不低于 21（吸空气填 21，0.5 填 50）';

/** For a field that takes either form: a reading above 1 is a percentage. */
export function fio2Fraction(reading: number): number {
  return reading > 1 ? reading / 100 : reading;
}

/** True for a fraction from room air to pure oxygen. */
export function isBreathable(fraction: number): boolean {
  return fraction >= ROOM_AIR_PERCENT / 100 && fraction <= 1;
}

const WATER_VAPOUR_MMHG = 47;

/** The alveolar gas equation, in mmHg, for a FiO₂ as a fraction; at sea level unless a pressure is given. */
export function alveolarOxygen(fio2: number, paco2: number, barometric = 760, respiratoryQuotient = 0.8): number {
  return fio2 * (barometric - WATER_VAPOUR_MMHG) - paco2 / respiratoryQuotient;
}

/** What a gram of saturated haemoglobin carries, in mL. */
export const OXYGEN_PER_GRAM = 1.34;

/** In mL/dL, for a haemoglobin in g/dL and a saturation as a fraction. */
export function boundOxygen(hb: number, saturation: number): number {
  return OXYGEN_PER_GRAM * hb * saturation;
}

/** In mL/dL, for a partial pressure in mmHg. */
export function dissolvedOxygen(po2: number): number {
  return 0.0031 * po2;
}

/** Bound and dissolved together. */
export function oxygenContent(hb: number, saturation: number, po2: number): number {
  return boundOxygen(hb, saturation) + dissolvedOxygen(po2);
}
