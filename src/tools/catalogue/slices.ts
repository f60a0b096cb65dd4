import { ACID_BASE } from '#/tools/catalogue/acidBase';
import { ACUTE_CORONARY_SYNDROMES } from '#/tools/catalogue/acuteCoronarySyndromes';
import { ACUTE_KIDNEY_INJURY } from '#/tools/catalogue/acuteKidneyInjury';
import { ACUTE_PANCREATITIS } from '#/tools/catalogue/acutePancreatitis';
import { ALCOHOL_WITHDRAWAL } from '#/tools/catalogue/alcoholWithdrawal';
import { ANTIBIOTIC_DOSING } from '#/tools/catalogue/antibioticDosing';
import { ANTIBIOTIC_SPECTRA } from '#/tools/catalogue/antibioticSpectra';
import { ANTICOAGULANT_DOSING } from '#/tools/catalogue/anticoagulantDosing';
import { ANTIDOTES } from '#/tools/catalogue/antidotes';
import { APPENDICITIS } from '#/tools/catalogue/appendicitis';
import { BLOOD_PRESSURE } from '#/tools/catalogue/bloodPressure';
import { BODY_SIZE } from '#/tools/catalogue/bodySize';
import { CARDIOVASCULAR_RISK } from '#/tools/catalogue/cardiovascularRisk';
import { CONSCIOUSNESS } from '#/tools/catalogue/consciousness';
import { DRUG_LEVELS } from '#/tools/catalogue/drugLevels';
import { DRUG_RISKS } from '#/tools/catalogue/drugRisks';
import { EARLY_WARNING } from '#/tools/catalogue/earlyWarning';
import { ELECTROLYTES } from '#/tools/catalogue/electrolytes';
import { EQUIVALENT_DOSES } from '#/tools/catalogue/equivalentDoses';
import { FLUID_AND_ELECTROLYTE_REPLACEMENT } from '#/tools/catalogue/fluidAndElectrolyteReplacement';
import { FLUID_VOLUMES } from '#/tools/catalogue/fluidVolumes';
import { GAS_EXCHANGE } from '#/tools/catalogue/gasExchange';
import { GASTROINTESTINAL_BLEEDING } from '#/tools/catalogue/gastrointestinalBleeding';
import { GLYCATED_HAEMOGLOBIN } from '#/tools/catalogue/glycatedHaemoglobin';
import { INFUSION_PUMPS } from '#/tools/catalogue/infusionPumps';
import { INSULIN_AND_STEROIDS } from '#/tools/catalogue/insulinAndSteroids';
import { LAB_BLOOD_CELLS } from '#/tools/catalogue/labBloodCells';
import { LAB_BLOOD_GASES } from '#/tools/catalogue/labBloodGases';
import { LAB_COAGULATION } from '#/tools/catalogue/labCoagulation';
import { LAB_FLUIDS } from '#/tools/catalogue/labFluids';
import { LAB_LIVER_AND_PANCREAS } from '#/tools/catalogue/labLiverAndPancreas';
import { LAB_MARKERS } from '#/tools/catalogue/labMarkers';
import { LAB_METABOLISM } from '#/tools/catalogue/labMetabolism';
import { LAB_REFERENCE_INTERVALS } from '#/tools/catalogue/labReferenceIntervals';
import { LIVER_DISEASE } from '#/tools/catalogue/liverDisease';
import { ORGAN_IMPAIRMENT } from '#/tools/catalogue/organImpairment';
import { PAEDIATRIC_RESUSCITATION } from '#/tools/catalogue/paediatricResuscitation';
import { PARACETAMOL } from '#/tools/catalogue/paracetamol';
import { PARENTERAL_NUTRITION } from '#/tools/catalogue/parenteralNutrition';
import { PNEUMONIA } from '#/tools/catalogue/pneumonia';
import { POSTOPERATIVE_NAUSEA } from '#/tools/catalogue/postoperativeNausea';
import { PREGNANCY_AND_BIRTH } from '#/tools/catalogue/pregnancyAndBirth';
import { QT_INTERVAL } from '#/tools/catalogue/qtInterval';
import { RENAL_FUNCTION } from '#/tools/catalogue/renalFunction';
import { SEPSIS } from '#/tools/catalogue/sepsis';
import { SORE_THROAT } from '#/tools/catalogue/soreThroat';
import { STROKE } from '#/tools/catalogue/stroke';
import { TRANSFERRIN_SATURATION } from '#/tools/catalogue/transferrinSaturation';
import { TUMOUR_LYSIS } from '#/tools/catalogue/tumourLysis';
import { VENOUS_THROMBOEMBOLISM } from '#/tools/catalogue/venousThromboembolism';
import type { ClinicalTool } from '#/tools/types';

/** Every topic file's tools, one line a file; the catalogue's order comes from `catalogueOrder`. */
export const CATALOGUE_SLICES: readonly (readonly ClinicalTool[])[] = [
  ACID_BASE,
  ACUTE_CORONARY_SYNDROMES,
  ACUTE_KIDNEY_INJURY,
  ACUTE_PANCREATITIS,
  ALCOHOL_WITHDRAWAL,
  ANTIBIOTIC_DOSING,
  ANTIBIOTIC_SPECTRA,
  ANTICOAGULANT_DOSING,
  ANTIDOTES,
  APPENDICITIS,
  BLOOD_PRESSURE,
  BODY_SIZE,
  CARDIOVASCULAR_RISK,
  CONSCIOUSNESS,
  DRUG_LEVELS,
  DRUG_RISKS,
  EARLY_WARNING,
  ELECTROLYTES,
  EQUIVALENT_DOSES,
  FLUID_AND_ELECTROLYTE_REPLACEMENT,
  FLUID_VOLUMES,
  GASTROINTESTINAL_BLEEDING,
  GAS_EXCHANGE,
  GLYCATED_HAEMOGLOBIN,
  INFUSION_PUMPS,
  INSULIN_AND_STEROIDS,
  LAB_BLOOD_CELLS,
  LAB_BLOOD_GASES,
  LAB_COAGULATION,
  LAB_FLUIDS,
  LAB_LIVER_AND_PANCREAS,
  LAB_MARKERS,
  LAB_METABOLISM,
  LAB_REFERENCE_INTERVALS,
  LIVER_DISEASE,
  ORGAN_IMPAIRMENT,
  PAEDIATRIC_RESUSCITATION,
  PARACETAMOL,
  PARENTERAL_NUTRITION,
  PNEUMONIA,
  POSTOPERATIVE_NAUSEA,
  PREGNANCY_AND_BIRTH,
  QT_INTERVAL,
  RENAL_FUNCTION,
  SEPSIS,
  SORE_THROAT,
  STROKE,
  TRANSFERRIN_SATURATION,
  TUMOUR_LYSIS,
  VENOUS_THROMBOEMBOLISM,
];
