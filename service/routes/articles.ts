import { SHOCK_STEPS } from '../articles';
import { text } from '../replies';
import type { Routes } from '../types';

/** What the articles of the site show besides text; their pages are site pages (see ../sitePages.ts). */
export const articleRoutes: Routes = {
  'GET /pictures/shock-steps.svg': () => text(SHOCK_STEPS, 'image/svg+xml'),
};
