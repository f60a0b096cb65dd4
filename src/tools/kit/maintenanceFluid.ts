/** Holliday-Segar, in mL a day. */
export function dailyMaintenance(kg: number): number {
  if (kg <= 10) return 100 * kg;
  if (kg <= 20) return 1000 + 50 * (kg - 10);
  return 1500 + 20 * (kg - 20);
}

/** The 4-2-1 rule, in mL an hour; it is not exactly a 24th of the daily volume. */
export function hourlyMaintenance(kg: number): number {
  if (kg <= 10) return 4 * kg;
  if (kg <= 20) return 40 + 2 * (kg - 10);
  return 60 + (kg - 20);
}
