import type { PosterPayload } from '#/core/poster/payload';
import { tellApp as tell } from '#/platform/page/tellApp';

/** What the scripts of a long image share with each other, with the site's pages and with the app. */
declare global {
  interface Window {
    /** The service's site, as the app knows it. */
    __qvSite?: { address: string; host: string };
    /** The save button has been installed. */
    __qvPoster?: 1;
    /** Set by the app where no save button is wanted. */
    __qvPosterDrawOnly?: 1;
    /** A long-image job runs once a page. */
    __qvRun?: 1;
    __qvPayload?: PosterPayload;
    __qvPosterDraw?: (payload: PosterPayload) => string;
    __qvAppPaint?: () => Promise<string>;
    /** The site's own pages may replace this one. */
    __qvPosterPaint?: () => Promise<string>;
  }
}

export type PosterMessage =
  { type: 'poster-data'; data: string } | { type: 'poster-error' } | { type: 'poster'; name: string; data: string };

export const tellApp = tell<PosterMessage>;

/** The base64 text of a data address. */
export const dataOf = (address: string) => address.slice(address.indexOf(',') + 1);
