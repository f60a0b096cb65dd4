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
