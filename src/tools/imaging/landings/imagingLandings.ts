import { IMAGING_TOOL_KEYS_2026 } from '#/tools/imaging/imagingToolDefs';
import { ABDOMEN_LANDINGS } from './abdomen';
import { CHEST_LANDINGS } from './chest';
import { type Landing, landingText } from './landing';
import { PELVIS_LANDINGS } from './pelvis';
import { QUANTITATIVE_MRI_LANDINGS } from './quantitativeMri';
import type { LandingText } from './types';

// Only the website uses these texts. They have their own files, so that the app doesn't contain them.
const LANDINGS: Record<string, Landing> = {
  ...CHEST_LANDINGS,
  ...ABDOMEN_LANDINGS,
  ...PELVIS_LANDINGS,
  ...QUANTITATIVE_MRI_LANDINGS,
};

export function imagingLandings(lang = 'zh'): Record<string, LandingText> {
  return Object.fromEntries(
    IMAGING_TOOL_KEYS_2026.flatMap(key => {
      const landing = LANDINGS[key];
      return landing ? [[key, landingText(landing, lang)]] : [];
    }),
  );
}

export function oradsLanding(lang = 'zh'): LandingText {
  return landingText(PELVIS_LANDINGS.o_rads, lang);
}
