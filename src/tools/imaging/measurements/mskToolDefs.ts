/*
 * Collects the specs of the bone and joint measurement tools in one ordered list and builds the
 * calculators from it with `mskTool`. The list also feeds the topic page and the table of keys, so
 * a tool that is missing here is missing from all of them.
 */
import { bmdDxaQct } from '#/tools/catalogue/musculoskeletal/boneDensity';
import { craniocervicalMeasures } from '#/tools/catalogue/musculoskeletal/craniocervicalJunction';
import { calcaneusBohler, flatfootMeasures, halluxValgus } from '#/tools/catalogue/musculoskeletal/footMeasurements';
import { grafHipUs, hipFaiDysplasia, hipMigrationIndex } from '#/tools/catalogue/musculoskeletal/hipMeasurements';
import { lowerLimbAlignment, patellofemoralMeasures } from '#/tools/catalogue/musculoskeletal/kneeMeasurements';
import { glenoidBoneLoss, shoulderRcMeasures } from '#/tools/catalogue/musculoskeletal/shoulderMeasurements';
import {
  cobbScoliosis,
  spinopelvicAlignment,
  spondylolisthesisSlip,
} from '#/tools/catalogue/musculoskeletal/spinalAlignment';
import { spinalCanalStenosis, vertebralFractureGenant } from '#/tools/catalogue/musculoskeletal/vertebraAndCanal';
import { distalRadiusWrist } from '#/tools/catalogue/musculoskeletal/wristMeasurements';
import type { ClinicalTool } from '#/tools/types';
import { mskTool } from './engine';
import type { MskToolSpec } from './types';

/**
 * Tools of one body region must stand together, in the order of `MSK_GROUPS`. The topic page
 * collects them region by region, and a test compares its order with this list.
 */
export const MSK_SPECS: readonly MskToolSpec[] = [
  cobbScoliosis,
  spinopelvicAlignment,
  spondylolisthesisSlip,
  vertebralFractureGenant,
  spinalCanalStenosis,
  craniocervicalMeasures,
  shoulderRcMeasures,
  glenoidBoneLoss,
  hipFaiDysplasia,
  grafHipUs,
  hipMigrationIndex,
  patellofemoralMeasures,
  lowerLimbAlignment,
  halluxValgus,
  flatfootMeasures,
  calcaneusBohler,
  distalRadiusWrist,
  bmdDxaQct,
];

export const MSK_TOOL_KEYS: readonly string[] = MSK_SPECS.map(spec => spec.key);

/** Returns all measurement tools in one language, for the website. The app loads them topic by topic. */
export function mskToolDefs(lang = 'zh'): Record<string, ClinicalTool> {
  // The spec's key becomes the property name, so keys must be unique: of two equal ones, the later
  // tool would replace the earlier.
  return Object.fromEntries(MSK_SPECS.map(spec => [spec.key, mskTool(spec, lang)]));
}
