/** Returns the maintenance fluid in mL a day, by the Holliday-Segar formula. */
export function dailyMaintenance(kg: number): number {
  if (kg <= 10) return 100 * kg;
  if (kg <= 20) return 1000 + 50 * (kg - 10);
  return 1500 + 20 * (kg - 20);
}

/** Returns the maintenance fluid in mL an hour, by the 4-2-1 rule. This is not exactly a 24th of the daily volume. */
export function hourlyMaintenance(kg: number): number {
  if (kg <= 10) return 4 * kg;
  if (kg <= 20) return 40 + 2 * (kg - 10);
  return 60 + (kg - 20);
}
