import { SITE, SITE_HOST, siteUrl } from '#/core/site/addresses';
import { asRecord, parseJson } from '#/core/state/json';
import { scriptJson } from '#/core/text/scriptJson';
import poster from '#/generated/poster';
import posterOfPage from '#/generated/posterOfPage';
import posterOfPayload from '#/generated/posterOfPayload';
import type { PosterPayload } from './payload';

/** The script that draws tall pictures for sharing, and adds a save button to the articles of the web site. */
export const POSTER_JS = `window.__qvSite = ${scriptJson({ address: SITE, host: SITE_HOST })};\n${poster}`;

/** The hidden page in which a picture for sharing is drawn, and the scripts that run in it. */
export type PosterJob = {
  source: { url: string } | { html: string; baseUrl: string };
  before?: string;
  script: string;
};

/** The job that draws an article of the web site as a tall picture for sharing. */
export function pageJob(path: string): PosterJob {
  return { source: { url: siteUrl(path) }, before: POSTER_JS, script: `${POSTER_JS}\n${posterOfPage}` };
}

const EMPTY_PAGE =
  '<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"></head><body></body></html>';

/** The job that draws any content as a tall picture for sharing. It runs in an empty page. */
export function payloadJob(payload: PosterPayload): PosterJob {
  const payloadScript = `window.__qvPosterDrawOnly = 1;\nwindow.__qvPayload = ${scriptJson(payload)};`;
  return {
    source: { html: EMPTY_PAGE, baseUrl: `${SITE}/` },
    script: `${payloadScript}\n${POSTER_JS}\n${posterOfPayload}`,
  };
}

/**
 * Reads a message from the hidden web page that draws a picture for sharing. Returns the finished picture as base64
 * text, or "failed", or null for any other message.
 */
export function outcomeOf(message: string): { data: string } | 'failed' | null {
  const { type, data } = asRecord(parseJson(message));
  if (type === 'poster-error') return 'failed';
  return type === 'poster-data' && typeof data === 'string' && data.length > 100 ? { data } : null;
}
