import { CHILD_BELOW_YEARS } from '#/bedside/critical/criticalHits';
import { ADULT_AGE } from '#/bedside/safety/safetyContext';

/** Made for children, or chemistry and physics that are the same at every age. */
const FOR_CHILDREN_TOO = [
  'sipa',
  'peds_code',
  'ett_size',
  'maint_fluid',
  'holliday_segar',
  'apap_safety',
  'bsa',
  'anion_gap',
  'corr_ag',
  'osm',
  'corr_na',
  'winter',
  'base_excess',
  'henderson',
  'aa_gradient',
  'sf_ratio',
  'nyha',
  'mrs',
];

const FOR_ADULTS_ONLY = ['egfr', 'crcl', 'cha2ds2vasc', 'hasbled'];

/**
 * Whether a score may be shown unasked at this age. By the adults' limits a healthy toddler is in shock, and one in
 * kidney failure has a normal eGFR.
 */
export function suitsAge(toolKey: string, age = ADULT_AGE): boolean {
  if (age < CHILD_BELOW_YEARS) return FOR_CHILDREN_TOO.includes(toolKey);
  return age >= ADULT_AGE || !FOR_ADULTS_ONLY.includes(toolKey);
}
