export const UMOL_PER_MGDL = 88.4;

/** An adult with a serum creatinine in mg/dL. */
type Patient = { mgdl: number; age: number; female: boolean };

/** Returns the eGFR in mL/min/1.73 m² by the CKD-EPI equation of 2021, which doesn't ask for the race. */
export function ckdEpi2021({ mgdl, age, female }: Patient): number {
  const kappa = female ? 0.7 : 0.9;
  const alpha = female ? -0.241 : -0.302;
  const ratio = mgdl / kappa;
  return 142 * Math.min(ratio, 1) ** alpha * Math.max(ratio, 1) ** -1.2 * 0.9938 ** age * (female ? 1.012 : 1);
}

/** Returns the creatinine clearance in mL/min. The weight is in kg. */
export function cockcroftGault({ mgdl, age, female, weight }: Patient & { weight: number }): number {
  return (((140 - age) * weight) / (72 * mgdl)) * (female ? 0.85 : 1);
}

/** The stages of chronic kidney disease. `from` is an eGFR in mL/min/1.73 m². */
export const CKD_STAGES = [
  { from: 90, stage: 'G1', text: 'G1（≥90）' },
  { from: 60, stage: 'G2', text: 'G2（60–89）' },
  { from: 45, stage: 'G3a', text: 'G3a（45–59）' },
  { from: 30, stage: 'G3b', text: 'G3b（30–44）' },
  { from: 15, stage: 'G4', text: 'G4（15–29）' },
  { from: -Infinity, stage: 'G5', text: 'G5（<15）' },
] as const;
