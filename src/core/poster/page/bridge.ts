import type { PosterPayload } from '#/core/poster/payload';
import { tellApp as tell } from '#/platform/page/tellApp';

/** Global variables for the scripts that draw a page as a picture. The site's pages and the app use them, too. */
declare global {
  interface Window {
    /** The address of the web site. Set by the app. */
    __qvSite?: { address: string; host: string };
    /** Set once the save buttons are installed. */
    __qvPoster?: 1;
    /** Set by the app if the page needs no save buttons. */
    __qvPosterDrawOnly?: 1;
    /** Set once the page has begun to draw, because it must draw only once. */
    __qvRun?: 1;
    __qvPayload?: PosterPayload;
    __qvPosterDraw?: (payload: PosterPayload) => string;
    __qvAppPaint?: () => Promise<string>;
    /**
     * Returns a picture of the page's article as a data URL. A page of the web site may define this function, too.
     * So the app calls `__qvAppPaint`, which no page replaces.
     */
    __qvPosterPaint?: () => Promise<string>;
  }
}

export type PosterMessage =
  { type: 'poster-data'; data: string } | { type: 'poster-error' } | { type: 'poster'; name: string; data: string };

export const tellApp = tell<PosterMessage>;

/** The base64 text in a data URL. */
export const base64Of = (address: string) => address.slice(address.indexOf(',') + 1);
