/*
 * Gathers the specs of the structured imaging tools from their topic modules into one ordered
 * list. Both exports derive from it: the list of keys, which needs no language, and the finished
 * tools, which imagingTool() builds for the language asked for. The website's landing pages follow
 * the same keys, so one list decides which tools exist there and in which order they come.
 */
import { oRadsMri } from '#/tools/catalogue/radiology/adnexalOrads';
import { breastMultimodalBirads } from '#/tools/catalogue/radiology/breastMultimodality';
import { enhancementWashout } from '#/tools/catalogue/radiology/contrastEnhancement';
import { fetalMriLung } from '#/tools/catalogue/radiology/fetalLungVolume';
import { aastKidney } from '#/tools/catalogue/radiology/kidneyTrauma';
import { lesionFollowupCompare, noduleVdt } from '#/tools/catalogue/radiology/lesionGrowth';
import { flrRatio, liverSpleenCt } from '#/tools/catalogue/radiology/liverAndSpleenCt';
import { lungNoduleReport } from '#/tools/catalogue/radiology/lungNoduleReport';
import { lungNoduleRisk } from '#/tools/catalogue/radiology/lungNoduleRisk';
import { prostateMriReport, psaDensity } from '#/tools/catalogue/radiology/prostateMri';
import { adcCalc, t2Relaxometry } from '#/tools/catalogue/radiology/quantitativeMri';
import { rectalMriReport } from '#/tools/catalogue/radiology/rectalMri';
import type { ClinicalTool } from '#/tools/types';
import { type ImagingToolSpec, imagingTool } from './imagingTool';

/**
 * A tool added here also needs a landing text under the same key. imagingLandings() leaves out a
 * key without a text and raises no error, and only the comparison of keys in the landing tests
 * shows the gap.
 */
const IMAGING_TOOL_SPECS: readonly ImagingToolSpec[] = [
  lungNoduleRisk,
  noduleVdt,
  lesionFollowupCompare,
  enhancementWashout,
  liverSpleenCt,
  flrRatio,
  psaDensity,
  aastKidney,
  oRadsMri,
  breastMultimodalBirads,
  adcCalc,
  t2Relaxometry,
  fetalMriLung,
  lungNoduleReport,
  rectalMriReport,
  prostateMriReport,
];

/**
 * Keeps the order of the specs. The landing tests compare this list with the keys of the pages in
 * order, not just as a set.
 */
export const IMAGING_TOOL_KEYS_2026: readonly string[] = IMAGING_TOOL_SPECS.map(spec => spec.key);

/** Returns all structured imaging tools in one language, for the website. The app loads them topic by topic. */
export function imagingToolDefs(lang = 'zh'): Record<string, ClinicalTool> {
  // Each call builds new tools, so two languages can be used side by side. Keys must be unique,
  // because a later spec would replace an earlier one with the same key.
  return Object.fromEntries(IMAGING_TOOL_SPECS.map(spec => [spec.key, imagingTool(spec, lang)]));
}
