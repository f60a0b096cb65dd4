import { recordsInOrder } from '#/content/topicFiles';
import { TOOL_FILES } from '#/generated/toolFiles';
import type { ClinicalTool } from '#/tools/types';
import { CATALOGUE_ORDER } from './catalogueOrder';

/** All tools by key, in the order of the catalogue. Only for the build and tests, because it loads every calculator. */
export const CLINICAL_TOOLS: ReadonlyMap<string, ClinicalTool> = recordsInOrder(TOOL_FILES, CATALOGUE_ORDER);
