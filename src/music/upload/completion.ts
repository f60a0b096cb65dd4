import { asRecord, asText, isRecord } from '#/core/state/json';
import { sleep } from '#/core/time/sleep';
import { DEFAULT_ARTIST, musicTitleFrom } from '#/music/trackNames';
import { UploadError } from './failure';

/** A file that was sent to the storage service, but isn't in the library yet. */
export type HeldUpload = {
  key: string;
  title: string;
  filename: string;
  artist: string;
  durationSec?: number;
  size: number;
};

/** The texts that the doctor has typed into the upload form. */
export type TrackFields = { title: string; artist: string };

/** `status` is 0 if there was no reply. */
export type SiteReply = { ok: boolean; status: number; json: unknown };
export type PostToSite = (path: string, json: unknown) => Promise<SiteReply>;

export const NO_REPLY: SiteReply = { ok: false, status: 0, json: null };

const MAX_ATTEMPTS = 3;
const PAUSE_MS = 400;

/** A 404 is worth a retry, because the site may not find a file that was stored a moment ago. */
const isWorthRetry = (status: number) => [0, 404, 502, 503].includes(status);

/** A successful reply without JSON is the sign-in page of a public network. It counts as no reply. */
const ignoreSignInPage = (reply: SiteReply): SiteReply => (reply.ok && !isRecord(reply.json) ? NO_REPLY : reply);

export function siteRefusal({ status, json }: SiteReply, { held = false } = {}) {
  return new UploadError('http', { status, serverError: asText(asRecord(json).error) }, held);
}

/** Adds an uploaded file to the library. If this fails, the error's `held` says that the file needs no new upload. */
export async function addToLibrary(uploadedFile: HeldUpload, postToSite: PostToSite): Promise<unknown> {
  for (let attempt = 1; ; attempt++) {
    const reply = ignoreSignInPage(await postToSite('/api/doctor/music/complete', uploadedFile));
    if (reply.ok) return reply.json;
    if (!isWorthRetry(reply.status) || attempt >= MAX_ATTEMPTS) throw siteRefusal(reply, { held: true });
    await sleep(PAUSE_MS);
  }
}

export function heldFromFields(held: HeldUpload, fields: TrackFields): HeldUpload {
  return {
    ...held,
    title: musicTitleFrom(held.title || fields.title, held.filename),
    artist: fields.artist || held.artist || DEFAULT_ARTIST,
  };
}
