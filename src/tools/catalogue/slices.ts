import { ANTIDOTES } from '#/tools/catalogue/antidotes';
import { RENAL_FUNCTION } from '#/tools/catalogue/renalFunction';
import { VENOUS_THROMBOEMBOLISM } from '#/tools/catalogue/venousThromboembolism';
import type { ClinicalTool } from '#/tools/types';

/** Every topic file's tools, one line a file; the catalogue's order comes from `catalogueOrder`. */
export const CATALOGUE_SLICES: readonly (readonly ClinicalTool[])[] = [
  ANTIDOTES,
  RENAL_FUNCTION,
  VENOUS_THROMBOEMBOLISM,
];
