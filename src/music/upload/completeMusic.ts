import { exchange } from '#/core/server/request';
import { parseJson } from '#/core/state/json';
import { COMPLETE_PATH, type HeldUpload, register, type SiteReply } from './completion';

/** Registers a held upload from the app's side, when the page's own attempts have failed. */
export function completeMusic(item: HeldUpload): Promise<unknown> {
  const post = (): Promise<SiteReply> =>
    exchange(COMPLETE_PATH, { json: item }).then(
      reply => ({ ok: reply.ok, status: reply.status, json: parseJson(reply.text()) }),
      () => ({ ok: false, status: 0, json: null }),
    );
  return register({ post });
}
