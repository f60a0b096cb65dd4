import { CHILD_BELOW_YEARS } from '#/bedside/critical/criticalHits';
import { ADULT_AGE } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { ageForLimits } from '#/workbench/patients/age';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientSafety } from '#/workbench/patients/patientSafety';

/** Made for children, or chemistry and physics that are the same at every age. */
const FOR_CHILDREN_TOO = [
  'sipa',
  'peds_code',
  'peds_dose',
  'peds_dehydration',
  'peds_sepsis',
  'peds_dka',
  'pals_brady',
  'pals_tachy',
  'nrp',
  'neonatal_hypoglycemia',
  'aap_ped_htn',
  'schwartz',
  'peld',
  'big_score',
  'anaphylaxis',
  'ett_size',
  'maint_fluid',
  'holliday_segar',
  'apap_safety',
  'infusion_rate',
  'gir',
  'ebv',
  'mabl',
  'bsa',
  'anion_gap',
  'corr_ag',
  'osm',
  'osm_gap',
  'corr_na',
  'na_corr_glucose',
  'corr_ca',
  'winter',
  'base_excess',
  'henderson',
  'aa_gradient',
  'sf_ratio',
  'oxygenation_index',
  'osi',
  'anc',
  'nyha',
  'mrs',
];

const ADULT_KIDNEY_FORMULAS = ['egfr', 'crcl', 'mdrd', 'egfr_cysc', 'chemo_calvert', 'chemo_carbo_auc_from_dose'];

const FOR_ADULTS_ONLY = [...ADULT_KIDNEY_FORMULAS, 'cha2ds2vasc', 'hasbled'];

/** A dialysis clears the blood of what they count on, and failed kidneys come out as sound. */
const NOT_ON_DIALYSIS = [...ADULT_KIDNEY_FORMULAS, 'schwartz'];

export type Person = { age?: number; renal?: SafetyRecord['renal'] };

/**
 * Whether a tool may be filled in unasked for this person. By the adults' limits a healthy toddler is in shock, and
 * one in kidney failure has a normal eGFR.
 */
export function suits(toolKey: string, { age = ADULT_AGE, renal }: Person): boolean {
  if (renal === 'dialysis' && NOT_ON_DIALYSIS.includes(toolKey)) return false;
  if (age < CHILD_BELOW_YEARS) return FOR_CHILDREN_TOO.includes(toolKey);
  return age >= ADULT_AGE || !FOR_ADULTS_ONLY.includes(toolKey);
}

export const suitsPatient = (toolKey: string, patient: WardPatient): boolean =>
  suits(toolKey, { age: ageForLimits(patient), renal: patientSafety(patient).renal });
