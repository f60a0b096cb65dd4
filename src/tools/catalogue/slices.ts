import { ANTIBIOTIC_DOSING } from '#/tools/catalogue/antibioticDosing';
import { ANTIBIOTIC_SPECTRA } from '#/tools/catalogue/antibioticSpectra';
import { ANTICOAGULANT_DOSING } from '#/tools/catalogue/anticoagulantDosing';
import { ANTIDOTES } from '#/tools/catalogue/antidotes';
import { DRUG_LEVELS } from '#/tools/catalogue/drugLevels';
import { DRUG_RISKS } from '#/tools/catalogue/drugRisks';
import { EQUIVALENT_DOSES } from '#/tools/catalogue/equivalentDoses';
import { FLUID_AND_ELECTROLYTE_REPLACEMENT } from '#/tools/catalogue/fluidAndElectrolyteReplacement';
import { INSULIN_AND_STEROIDS } from '#/tools/catalogue/insulinAndSteroids';
import { ORGAN_IMPAIRMENT } from '#/tools/catalogue/organImpairment';
import { PAEDIATRIC_RESUSCITATION } from '#/tools/catalogue/paediatricResuscitation';
import { PARACETAMOL } from '#/tools/catalogue/paracetamol';
import { PARENTERAL_NUTRITION } from '#/tools/catalogue/parenteralNutrition';
import { RENAL_FUNCTION } from '#/tools/catalogue/renalFunction';
import { TUMOUR_LYSIS } from '#/tools/catalogue/tumourLysis';
import { VENOUS_THROMBOEMBOLISM } from '#/tools/catalogue/venousThromboembolism';
import type { ClinicalTool } from '#/tools/types';

/** Every topic file's tools, one line a file; the catalogue's order comes from `catalogueOrder`. */
export const CATALOGUE_SLICES: readonly (readonly ClinicalTool[])[] = [
  ANTIBIOTIC_DOSING,
  ANTIBIOTIC_SPECTRA,
  ANTICOAGULANT_DOSING,
  ANTIDOTES,
  DRUG_LEVELS,
  DRUG_RISKS,
  EQUIVALENT_DOSES,
  FLUID_AND_ELECTROLYTE_REPLACEMENT,
  INSULIN_AND_STEROIDS,
  ORGAN_IMPAIRMENT,
  PAEDIATRIC_RESUSCITATION,
  PARACETAMOL,
  PARENTERAL_NUTRITION,
  RENAL_FUNCTION,
  TUMOUR_LYSIS,
  VENOUS_THROMBOEMBOLISM,
];
