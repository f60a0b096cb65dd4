const ROOM_AIR_PERCENT = 21;

/** True if a FiO₂ in per cent is too low to be real. The doctor has usually typed a fraction, such as 0.5. */
export function isBelowRoomAir(percent: number): boolean {
  return percent < ROOM_AIR_PERCENT;
}

export const FIO2_PERCENT_ERROR = 'FiO₂ 请按百分数填写，不低于 21（吸空气填 21，0.5 填 50）';

export function fio2Fraction(entered: number): number {
  return entered > 1 ? entered / 100 : entered;
}

/** True if the fraction of oxygen is possible: from room air to pure oxygen. */
export function isBreathable(fraction: number): boolean {
  return fraction >= ROOM_AIR_PERCENT / 100 && fraction <= 1;
}

const WATER_VAPOUR_MMHG = 47;

/** Returns the alveolar oxygen pressure in mmHg. `fio2` is a fraction, `barometric` the air pressure in mmHg. */
export function alveolarOxygen(fio2: number, paco2: number, barometric = 760, respiratoryQuotient = 0.8): number {
  return fio2 * (barometric - WATER_VAPOUR_MMHG) - paco2 / respiratoryQuotient;
}

/** The oxygen in mL that one gram of saturated haemoglobin carries. */
export const OXYGEN_PER_GRAM = 1.34;

/** Returns the oxygen that is bound to haemoglobin, in mL/dL. `hb` is in g/dL, and `saturation` is a fraction. */
export function boundOxygen(hb: number, saturation: number): number {
  return OXYGEN_PER_GRAM * hb * saturation;
}

/** Returns the dissolved oxygen in mL/dL. `po2` is in mmHg. */
export function dissolvedOxygen(po2: number): number {
  return 0.0031 * po2;
}

/** Returns all oxygen in the blood in mL/dL, bound and dissolved. */
export function oxygenContent(hb: number, saturation: number, po2: number): number {
  return boundOxygen(hb, saturation) + dissolvedOxygen(po2);
}
