import { fetchReply } from '#/core/server/request';
import { parseJson } from '#/core/state/json';
import { addTrack, COMPLETE_PATH, type HeldUpload, type SiteReply } from './completion';

/** Lets the app add an uploaded file to the library after the page has failed to do so. */
export function completeMusic(item: HeldUpload): Promise<unknown> {
  const tryOnce = (): Promise<SiteReply> =>
    fetchReply(COMPLETE_PATH, { json: item }).then(
      reply => ({ ok: reply.ok, status: reply.status, json: parseJson(reply.text()) }),
      () => ({ ok: false, status: 0, json: null }),
    );
  return addTrack({ tryOnce });
}
