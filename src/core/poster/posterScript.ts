import { SITE, SITE_HOST, siteUrl } from '#/core/site/addresses';
import { asRecord, parseJson } from '#/core/state/json';
import { scriptJson } from '#/core/text/scriptJson';
import poster from '#/generated/poster';
import posterOfPage from '#/generated/posterOfPage';
import posterOfPayload from '#/generated/posterOfPayload';
import type { PosterPayload } from './payload';

/** The page script that draws long images and gives the site's articles a save button. */
export const POSTER_JS = `window.__qvSite = ${scriptJson({ address: SITE, host: SITE_HOST })};\n${poster}`;

/** A page to load unseen, and the scripts that draw its long image. */
export type PosterJob = {
  source: { url: string } | { html: string; baseUrl: string };
  before?: string;
  script: string;
};

/** Draws the article of a page of the site. */
export function pageJob(path: string): PosterJob {
  return { source: { url: siteUrl(path) }, before: POSTER_JS, script: `${POSTER_JS}\n${posterOfPage}` };
}

const EMPTY_PAGE =
  '<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"></head><body></body></html>';

/** Draws a payload in a page of its own. */
export function payloadJob(payload: PosterPayload): PosterJob {
  const given = `window.__qvPosterDrawOnly = 1;\nwindow.__qvPayload = ${scriptJson(payload)};`;
  return {
    source: { html: EMPTY_PAGE, baseUrl: `${SITE}/` },
    script: `${given}\n${POSTER_JS}\n${posterOfPayload}`,
  };
}

/** The picture of a job's message as base64 text, "failed", or null for a message that decides nothing. */
export function outcomeOf(message: string): { data: string } | 'failed' | null {
  const { type, data } = asRecord(parseJson(message));
  if (type === 'poster-error') return 'failed';
  return type === 'poster-data' && typeof data === 'string' && data.length > 100 ? { data } : null;
}
