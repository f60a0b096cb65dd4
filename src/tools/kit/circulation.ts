import { denoise } from './round';

export function meanArterialPressure(systolic: number, diastolic: number): number {
  return denoise(diastolic + (systolic - diastolic) / 3);
}
