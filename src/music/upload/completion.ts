import { asRecord, asText, isRecord } from '#/core/state/json';
import { sleep } from '#/core/time/sleep';
import { DEFAULT_ARTIST, musicTitleFrom } from '#/music/trackNames';
import { UploadError } from './failure';

export const COMPLETE_PATH = '/api/doctor/music/complete';

/** A file that is stored, but no track of the library yet. */
export type HeldUpload = {
  key: string;
  title: string;
  filename: string;
  artist: string;
  durationSec?: number;
  size: number;
};

/** The upload form, as typed. */
export type TrackFields = { title: string; artist: string };

/** `status` is 0 when no reply came. */
export type SiteReply = { ok: boolean; status: number; json: unknown };

type Completion = { post: () => Promise<SiteReply>; attempts?: number; sleep?: () => Promise<void> };

/** The site may not see an object yet that was stored a moment ago. */
const shouldRetryComplete = (status: number) => [0, 404, 502, 503].includes(status);

const pause = () => sleep(400);

/** A good answer that is no record comes from a network's sign-in page: the site has heard nothing. */
const heard = (reply: SiteReply): SiteReply =>
  reply.ok && !isRecord(reply.json) ? { ok: false, status: 0, json: null } : reply;

async function confirmMusicComplete({ post, attempts = 3, sleep: wait = pause }: Completion): Promise<SiteReply> {
  for (let attempt = 1; ; attempt++) {
    const reply = heard(await post());
    if (reply.ok || !shouldRetryComplete(reply.status) || attempt >= attempts) return reply;
    await wait();
  }
}

export function siteRefusal({ status, json }: SiteReply, held = false) {
  return new UploadError('http', { status, serverError: asText(asRecord(json).error) }, held);
}

/** Makes a stored file a track and gives the site's reply. A failure is marked held. */
export async function register(completion: Completion): Promise<unknown> {
  const reply = await confirmMusicComplete(completion);
  if (!reply.ok) throw siteRefusal(reply, true);
  return reply.json;
}

export function heldFromFields(held: HeldUpload, fields: TrackFields): HeldUpload {
  return {
    ...held,
    title: musicTitleFrom(held.title || fields.title, held.filename),
    artist: fields.artist || held.artist || DEFAULT_ARTIST,
  };
}
