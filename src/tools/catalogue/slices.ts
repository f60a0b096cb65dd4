import { ABDOMINAL_EMERGENCIES } from '#/tools/catalogue/abdominalEmergencies';
import { ACID_BASE_COMPENSATION } from '#/tools/catalogue/acidBaseCompensation';
import { ACUTE_PANCREATITIS } from '#/tools/catalogue/acutePancreatitis';
import { ALCOHOL_WITHDRAWAL } from '#/tools/catalogue/alcoholWithdrawal';
import { ANTIBIOTIC_DOSING } from '#/tools/catalogue/antibioticDosing';
import { ANTIBIOTIC_SPECTRA } from '#/tools/catalogue/antibioticSpectra';
import { ANTICOAGULANT_DOSING } from '#/tools/catalogue/anticoagulantDosing';
import { ANTIDOTES } from '#/tools/catalogue/antidotes';
import { AVERAGE_GLUCOSE } from '#/tools/catalogue/averageGlucose';
import { BLOOD_PRESSURE } from '#/tools/catalogue/bloodPressure';
import { BODY_SIZE } from '#/tools/catalogue/bodySize';
import { CARDIOVASCULAR_RISK } from '#/tools/catalogue/cardiovascularRisk';
import { CHEST_PAIN } from '#/tools/catalogue/chestPain';
import { CONSCIOUSNESS } from '#/tools/catalogue/consciousness';
import { CORRECTED_SODIUM } from '#/tools/catalogue/correctedSodium';
import { DRUG_LEVELS } from '#/tools/catalogue/drugLevels';
import { DRUG_RISKS } from '#/tools/catalogue/drugRisks';
import { EARLY_WARNING } from '#/tools/catalogue/earlyWarning';
import { EQUIVALENT_DOSES } from '#/tools/catalogue/equivalentDoses';
import { FLUID_AND_ELECTROLYTE_REPLACEMENT } from '#/tools/catalogue/fluidAndElectrolyteReplacement';
import { FLUID_VOLUMES } from '#/tools/catalogue/fluidVolumes';
import { GAS_EXCHANGE } from '#/tools/catalogue/gasExchange';
import { GASTROINTESTINAL_BLEEDING } from '#/tools/catalogue/gastrointestinalBleeding';
import { INFARCTION_SEVERITY } from '#/tools/catalogue/infarctionSeverity';
import { INFECTION_SEVERITY } from '#/tools/catalogue/infectionSeverity';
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
import { LIVER_DISEASE_SEVERITY } from '#/tools/catalogue/liverDiseaseSeverity';
import { LIVER_FIBROSIS } from '#/tools/catalogue/liverFibrosis';
import { LIVER_RESERVE } from '#/tools/catalogue/liverReserve';
import { ORGAN_FAILURE } from '#/tools/catalogue/organFailure';
import { ORGAN_IMPAIRMENT } from '#/tools/catalogue/organImpairment';
import { PAEDIATRIC_RESUSCITATION } from '#/tools/catalogue/paediatricResuscitation';
import { PARACETAMOL } from '#/tools/catalogue/paracetamol';
import { PARENTERAL_NUTRITION } from '#/tools/catalogue/parenteralNutrition';
import { POSTOPERATIVE_NAUSEA } from '#/tools/catalogue/postoperativeNausea';
import { PREGNANCY_AND_BIRTH } from '#/tools/catalogue/pregnancyAndBirth';
import { PULMONARY_EMBOLISM_OUTCOME } from '#/tools/catalogue/pulmonaryEmbolismOutcome';
import { QT_INTERVAL } from '#/tools/catalogue/qtInterval';
import { RENAL_FUNCTION } from '#/tools/catalogue/renalFunction';
import { SERUM_CHEMISTRY } from '#/tools/catalogue/serumChemistry';
import { SODIUM_EXCRETION } from '#/tools/catalogue/sodiumExcretion';
import { SORE_THROAT } from '#/tools/catalogue/soreThroat';
import { STROKE } from '#/tools/catalogue/stroke';
import { SYSTEMIC_INFLAMMATION } from '#/tools/catalogue/systemicInflammation';
import { THROMBOPROPHYLAXIS } from '#/tools/catalogue/thromboprophylaxis';
import { TRANSFERRIN_SATURATION } from '#/tools/catalogue/transferrinSaturation';
import { TRANSIENT_ISCHAEMIC_ATTACK } from '#/tools/catalogue/transientIschaemicAttack';
import { TUMOUR_LYSIS } from '#/tools/catalogue/tumourLysis';
import { UREA_EXCRETION } from '#/tools/catalogue/ureaExcretion';
import { VENOUS_THROMBOEMBOLISM } from '#/tools/catalogue/venousThromboembolism';
import type { ClinicalTool } from '#/tools/types';

/** Every topic file's tools, one line a file; the catalogue's order comes from `catalogueOrder`. */
export const CATALOGUE_SLICES: readonly (readonly ClinicalTool[])[] = [
  ABDOMINAL_EMERGENCIES,
  ACID_BASE_COMPENSATION,
  ACUTE_PANCREATITIS,
  ALCOHOL_WITHDRAWAL,
  ANTIBIOTIC_DOSING,
  ANTIBIOTIC_SPECTRA,
  ANTICOAGULANT_DOSING,
  ANTIDOTES,
  AVERAGE_GLUCOSE,
  BLOOD_PRESSURE,
  BODY_SIZE,
  CARDIOVASCULAR_RISK,
  CHEST_PAIN,
  CONSCIOUSNESS,
  CORRECTED_SODIUM,
  DRUG_LEVELS,
  DRUG_RISKS,
  EARLY_WARNING,
  EQUIVALENT_DOSES,
  FLUID_AND_ELECTROLYTE_REPLACEMENT,
  FLUID_VOLUMES,
  GASTROINTESTINAL_BLEEDING,
  GAS_EXCHANGE,
  INFARCTION_SEVERITY,
  INFECTION_SEVERITY,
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
  LIVER_DISEASE_SEVERITY,
  LIVER_FIBROSIS,
  LIVER_RESERVE,
  ORGAN_FAILURE,
  ORGAN_IMPAIRMENT,
  PAEDIATRIC_RESUSCITATION,
  PARACETAMOL,
  PARENTERAL_NUTRITION,
  POSTOPERATIVE_NAUSEA,
  PREGNANCY_AND_BIRTH,
  PULMONARY_EMBOLISM_OUTCOME,
  QT_INTERVAL,
  RENAL_FUNCTION,
  SERUM_CHEMISTRY,
  SODIUM_EXCRETION,
  SORE_THROAT,
  STROKE,
  SYSTEMIC_INFLAMMATION,
  THROMBOPROPHYLAXIS,
  TRANSFERRIN_SATURATION,
  TRANSIENT_ISCHAEMIC_ATTACK,
  TUMOUR_LYSIS,
  UREA_EXCRETION,
  VENOUS_THROMBOEMBOLISM,
];
