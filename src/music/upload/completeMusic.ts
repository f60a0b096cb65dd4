import { fetchReply } from '#/core/server/request';
import { parseJson } from '#/core/state/json';
import { addToLibrary, type HeldUpload, NO_REPLY, type PostToSite } from './completion';

const postToSite: PostToSite = (path, json) =>
  fetchReply(path, { json }).then(
    reply => ({ ok: reply.ok, status: reply.status, json: parseJson(reply.text()) }),
    () => NO_REPLY,
  );

/** Lets the app add an uploaded file to the library after the embedded web page has failed to do so. */
export const completeMusic = (uploadedFile: HeldUpload): Promise<unknown> => addToLibrary(uploadedFile, postToSite);
