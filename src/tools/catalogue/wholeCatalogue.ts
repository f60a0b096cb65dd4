import { recordsInOrder } from '#/content/topicFiles';
import { TOOL_FILES } from '#/generated/toolFiles';
import type { ClinicalTool } from '#/tools/types';
import { CATALOGUE_ORDER } from './catalogueOrder';

/** Every tool by key, in catalogue order. It runs every calculator's file: for the build and tests, not for screens. */
export const CLINICAL_TOOLS: ReadonlyMap<string, ClinicalTool> = recordsInOrder(TOOL_FILES, CATALOGUE_ORDER);
