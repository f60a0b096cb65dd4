import { anaphylaxisToHypertension } from '#/content/pathways/acute/anaphylaxisToHypertension';
import { appendicitisToRhabdomyolysis } from '#/content/pathways/acute/appendicitisToRhabdomyolysis';
import { coronaryToSubarachnoid } from '#/content/pathways/acute/coronaryToSubarachnoid';
import { eclampsiaToKawasaki } from '#/content/pathways/acute/eclampsiaToKawasaki';
import { embolismToSepsis } from '#/content/pathways/acute/embolismToSepsis';
import { hypoglycemiaToRabies } from '#/content/pathways/acute/hypoglycemiaToRabies';
import { limbIschemiaToCaudaEquina } from '#/content/pathways/acute/limbIschemiaToCaudaEquina';
import { neutropeniaToTachycardia } from '#/content/pathways/acute/neutropeniaToTachycardia';
import { pneumothoraxToHeadInjury } from '#/content/pathways/acute/pneumothoraxToHeadInjury';
import { strokeToDehydration } from '#/content/pathways/acute/strokeToDehydration';
import { emergencyPathways } from '#/content/pathways/emergency/emergency';
import type { Pathway } from '#/content/pathways/types';

/** The content files in table order; every list of pathways follows it. */
export const PATHWAY_BLOCKS: readonly (readonly Pathway[])[] = [
  embolismToSepsis,
  strokeToDehydration,
  anaphylaxisToHypertension,
  coronaryToSubarachnoid,
  hypoglycemiaToRabies,
  pneumothoraxToHeadInjury,
  eclampsiaToKawasaki,
  appendicitisToRhabdomyolysis,
  neutropeniaToTachycardia,
  limbIschemiaToCaudaEquina,
  emergencyPathways,
];
