import { ADULT_AGE, CHILD_BELOW_YEARS, NEWBORN_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { estimateCaveat } from '#/bedside/safety/estimateCaveat';
import type { TimelineEvent, WardPatient } from '#/workbench/patients/patient';
import { personOf } from '#/workbench/patients/patientSafety';
import { fillableSlots } from './patientFiller';

/** By a mother's pulse her asphyxiated newborn needs no more breaths. */
export const FOR_NEWBORNS_ONLY: readonly string[] = ['nrp', 'neonatal_hypoglycemia'];

const FOR_CHILDREN_ONLY = [
  'sipa',
  'peds_code',
  'peds_dehydration',
  'peds_sepsis',
  'peds_dka',
  'pals_brady',
  'pals_tachy',
  'aap_ped_htn',
  'schwartz',
  'peld',
  'big_score',
  'ett_size',
  'holliday_segar',
  'gir',
];

/** Besides those made for children, chemistry and physics that are the same at every age. */
const FOR_CHILDREN_TOO = [
  ...FOR_CHILDREN_ONLY,
  'peds_dose',
  'anaphylaxis',
  'maint_fluid',
  'apap_safety',
  'infusion_rate',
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
const KIDNEY_FORMULAS = [...ADULT_KIDNEY_FORMULAS, 'schwartz'];

const FOR_ADULTS_ONLY = [...ADULT_KIDNEY_FORMULAS, 'cha2ds2vasc', 'hasbled'];

/** A healthy pregnant woman breathes faster and has a lower pressure. */
const NOT_IN_PREGNANCY = ['news2', 'qsofa', 'curb65'];

const NEWS2_FROM_YEARS = 16;

/** Why a kidney formula misleads for this person; empty where it doesn't. */
export const kidneyCaveat = (toolKey: string, { renal, rising, maternity }: Person): string =>
  KIDNEY_FORMULAS.includes(toolKey) ? estimateCaveat({ renal, rising, preg: maternity }) : '';

/** Whether a saved result would be another with a lower clearance. */
export const restsOnKidneys = ({ ref = '', text }: Pick<TimelineEvent, 'ref' | 'text'>): boolean =>
  KIDNEY_FORMULAS.includes(ref) ||
  /本患者 (?:CrCl|e?GFR)/.test(text) ||
  fillableSlots(ref).some(({ param }) => param === 'crcl' || param === 'egfr');

/**
 * Whether a tool may be filled in unasked for this person. By the adults' limits a healthy toddler is in shock, and
 * one in kidney failure has a normal eGFR.
 */
export function suits(toolKey: string, person: Person): boolean {
  const { age = ADULT_AGE, maternity } = person;
  if (kidneyCaveat(toolKey, person)) return false;
  if (maternity === 'preg' && NOT_IN_PREGNANCY.includes(toolKey)) return false;
  if (toolKey === 'news2' && age < NEWS2_FROM_YEARS) return false;
  if (FOR_NEWBORNS_ONLY.includes(toolKey)) return age < NEWBORN_BELOW_YEARS;
  if (age < CHILD_BELOW_YEARS) return FOR_CHILDREN_TOO.includes(toolKey);
  return !(age >= ADULT_AGE ? FOR_CHILDREN_ONLY : FOR_ADULTS_ONLY).includes(toolKey);
}

export const suitsPatient = (toolKey: string, patient: WardPatient): boolean => suits(toolKey, personOf(patient));
