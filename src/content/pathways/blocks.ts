import { BLOOD_PATHWAYS } from '#/content/pathways/trees/blood';
import { BLOOD_VESSELS_PATHWAYS } from '#/content/pathways/trees/bloodVessels';
import { CHILDREN_PATHWAYS } from '#/content/pathways/trees/children';
import { DRUG_TOXICITY_PATHWAYS } from '#/content/pathways/trees/drugToxicity';
import { EYES_AND_THROAT_PATHWAYS } from '#/content/pathways/trees/eyesAndThroat';
import { HEART_PATHWAYS } from '#/content/pathways/trees/heart';
import { HORMONES_PATHWAYS } from '#/content/pathways/trees/hormones';
import { INFECTIONS_PATHWAYS } from '#/content/pathways/trees/infections';
import { INJURY_AND_ENVIRONMENT_PATHWAYS } from '#/content/pathways/trees/injuryAndEnvironment';
import { KIDNEYS_AND_ELECTROLYTES_PATHWAYS } from '#/content/pathways/trees/kidneysAndElectrolytes';
import { LIVER_AND_PANCREAS_PATHWAYS } from '#/content/pathways/trees/liverAndPancreas';
import { LUNGS_PATHWAYS } from '#/content/pathways/trees/lungs';
import { NEUROLOGY_PATHWAYS } from '#/content/pathways/trees/neurology';
import { POISONS_PATHWAYS } from '#/content/pathways/trees/poisons';
import { PREGNANCY_AND_GYNAECOLOGY_PATHWAYS } from '#/content/pathways/trees/pregnancyAndGynaecology';
import { SHOCK_AND_ARREST_PATHWAYS } from '#/content/pathways/trees/shockAndArrest';
import { STOMACH_AND_BOWEL_PATHWAYS } from '#/content/pathways/trees/stomachAndBowel';
import { UROLOGY_PATHWAYS } from '#/content/pathways/trees/urology';
import type { Pathway } from '#/content/pathways/types';

/** The trees by subject; `pathwayOrder` has the order of the lists. */
export const PATHWAY_BLOCKS: readonly (readonly Pathway[])[] = [
  BLOOD_PATHWAYS,
  BLOOD_VESSELS_PATHWAYS,
  CHILDREN_PATHWAYS,
  DRUG_TOXICITY_PATHWAYS,
  EYES_AND_THROAT_PATHWAYS,
  HEART_PATHWAYS,
  HORMONES_PATHWAYS,
  INFECTIONS_PATHWAYS,
  INJURY_AND_ENVIRONMENT_PATHWAYS,
  KIDNEYS_AND_ELECTROLYTES_PATHWAYS,
  LIVER_AND_PANCREAS_PATHWAYS,
  LUNGS_PATHWAYS,
  NEUROLOGY_PATHWAYS,
  POISONS_PATHWAYS,
  PREGNANCY_AND_GYNAECOLOGY_PATHWAYS,
  SHOCK_AND_ARREST_PATHWAYS,
  STOMACH_AND_BOWEL_PATHWAYS,
  UROLOGY_PATHWAYS,
];
