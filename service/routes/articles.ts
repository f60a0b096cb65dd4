import { SHOCK_STEPS_PICTURE } from '../articles';
import { text } from '../replies';
import type { Routes } from '../types';

/** The pictures of the site's articles. The articles themselves come from ../sitePages.ts. */
export const articleRoutes: Routes = {
  'GET /pictures/shock-steps.svg': () => text(SHOCK_STEPS_PICTURE, 'image/svg+xml'),
};
