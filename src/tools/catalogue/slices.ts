import { ANTIBIOTIC_DOSING } from '#/tools/catalogue/antibioticDosing';
import { ANTIBIOTIC_SPECTRA } from '#/tools/catalogue/antibioticSpectra';
import { ANTICOAGULANT_DOSING } from '#/tools/catalogue/anticoagulantDosing';
import { ANTIDOTES } from '#/tools/catalogue/antidotes';
import { BLOOD_PRESSURE } from '#/tools/catalogue/bloodPressure';
import { BODY_SIZE } from '#/tools/catalogue/bodySize';
import { CONSCIOUSNESS } from '#/tools/catalogue/consciousness';
import { DRUG_LEVELS } from '#/tools/catalogue/drugLevels';
import { DRUG_RISKS } from '#/tools/catalogue/drugRisks';
import { EQUIVALENT_DOSES } from '#/tools/catalogue/equivalentDoses';
import { FLUID_AND_ELECTROLYTE_REPLACEMENT } from '#/tools/catalogue/fluidAndElectrolyteReplacement';
import { INFECTION_SEVERITY } from '#/tools/catalogue/infectionSeverity';
import { INFUSION_PUMPS } from '#/tools/catalogue/infusionPumps';
import { INSULIN_AND_STEROIDS } from '#/tools/catalogue/insulinAndSteroids';
import { LIVER_RESERVE } from '#/tools/catalogue/liverReserve';
import { ORGAN_IMPAIRMENT } from '#/tools/catalogue/organImpairment';
import { PAEDIATRIC_RESUSCITATION } from '#/tools/catalogue/paediatricResuscitation';
import { PARACETAMOL } from '#/tools/catalogue/paracetamol';
import { PARENTERAL_NUTRITION } from '#/tools/catalogue/parenteralNutrition';
import { QT_INTERVAL } from '#/tools/catalogue/qtInterval';
import { RENAL_FUNCTION } from '#/tools/catalogue/renalFunction';
import { SERUM_CHEMISTRY } from '#/tools/catalogue/serumChemistry';
import { SODIUM_EXCRETION } from '#/tools/catalogue/sodiumExcretion';
import { TUMOUR_LYSIS } from '#/tools/catalogue/tumourLysis';
import { VENOUS_THROMBOEMBOLISM } from '#/tools/catalogue/venousThromboembolism';
import type { ClinicalTool } from '#/tools/types';

/** Every topic file's tools, one line a file; the catalogue's order comes from `catalogueOrder`. */
export const CATALOGUE_SLICES: readonly (readonly ClinicalTool[])[] = [
  ANTIBIOTIC_DOSING,
  ANTIBIOTIC_SPECTRA,
  ANTICOAGULANT_DOSING,
  ANTIDOTES,
  BLOOD_PRESSURE,
  BODY_SIZE,
  CONSCIOUSNESS,
  DRUG_LEVELS,
  DRUG_RISKS,
  EQUIVALENT_DOSES,
  FLUID_AND_ELECTROLYTE_REPLACEMENT,
  INFECTION_SEVERITY,
  INFUSION_PUMPS,
  INSULIN_AND_STEROIDS,
  LIVER_RESERVE,
  ORGAN_IMPAIRMENT,
  PAEDIATRIC_RESUSCITATION,
  PARACETAMOL,
  PARENTERAL_NUTRITION,
  QT_INTERVAL,
  RENAL_FUNCTION,
  SERUM_CHEMISTRY,
  SODIUM_EXCRETION,
  TUMOUR_LYSIS,
  VENOUS_THROMBOEMBOLISM,
];
