/*
 * Keeps the music library in memory and serves it to signed-in doctors; changing it takes the
 * right to upload. An upload has three stages: `upload-token` issues a ticket, the app sends the
 * file to the storage routes, which attach the sound to that ticket, and `complete` turns the
 * sound into a track. The shared `tickets` list links these stages.
 */
import { asText, maybeNumber } from '#/core/state/json';
import { issueTicket, type Sound, tickets, UPLOAD_HOST } from '../music/storage';
import { melodyAsWav } from '../music/tune';
import { bodyOf, failure, json, mediaReply } from '../replies';
import type { Account, Context, Handler, Routes } from '../types';

type Track = { id: number; title: string; artist: string; durationSec?: number; key?: string; sound: Sound };

const MELODIES = [
  ['晨间查房', '35653212-35621321-56535321-23211-'],
  ['夜班小憩', '6-535-321-236-5-3-565-321-2-1---'],
  ['交班之后', '1235-5656-3532-1235-6535-2321---'],
] as const;

/**
 * The built-in tracks have ids from 1 and no `key`, since they don't come from an upload.
 */
let tracks = MELODIES.map(([title, notes], place): Track => {
  const sound = melodyAsWav(notes);
  return { id: place + 1, title, artist: '演示乐队', durationSec: sound.seconds, sound };
});
/**
 * Counts up apart from the length of `tracks`, so the id of a deleted track isn't given to a new
 * one.
 */
let lastId = tracks.length;

/**
 * The form in which tracks leave the service. It omits the storage key and the sound's data, which
 * the stream route delivers.
 */
const trackForApp = ({ id, title, artist, durationSec, sound }: Track) => ({
  id,
  title,
  artist,
  durationSec,
  mime: sound.mime,
  shareToken: `demo${id}`,
});

type Answer = (request: Request, context: Context & { account: Account }) => ReturnType<Handler>;

/**
 * Replaces the nullable account with one that is surely there, so an `Answer` needs no check of
 * its own.
 */
const ifSignedIn =
  (answer: Answer): Handler =>
  (request, { account, ...context }) =>
    account ? answer(request, { ...context, account }) : failure(401, '请先登录');

/**
 * Builds on `ifSignedIn`, so a visitor gets 401 and only a signed-in account without the right
 * gets 403.
 */
const ifMayUpload = (answer: Answer) =>
  ifSignedIn((request, context) =>
    context.account.uploadsMusic ? answer(request, context) : failure(403, '这个账号不能修改曲库'),
  );

export const musicRoutes: Routes = {
  'GET /api/doctor/music': ifSignedIn((_request, { account }) =>
    json({ canUpload: account.uploadsMusic, uploadReady: true, playbackReady: true, tracks: tracks.map(trackForApp) }),
  ),

  'DELETE /api/doctor/music': ifMayUpload((_request, { url }) => {
    // A missing `id` becomes 0, which no track has, so it ends in the 404 below.
    const id = Number(url.searchParams.get('id'));
    if (!tracks.some(track => track.id === id)) return failure(404, '这首歌已不在曲库里');
    tracks = tracks.filter(track => track.id !== id);
    return json({ tracks: tracks.map(trackForApp) });
  }),

  'GET /api/doctor/music/:id/stream': ifSignedIn((request, { params }) => {
    const track = tracks.find(({ id }) => String(id) === params.id);
    return track ? mediaReply(request, track.sound) : failure(404, '这首歌已不在曲库里');
  }),

  'POST /api/doctor/music/upload-token': ifMayUpload(async (request, { account }) => {
    // Accepts only sounds and videos. The site serves the files itself, so a script could run in a doctor's browser.
    const [mime = 'audio/mpeg'] = /^(?:audio|video)\/[\w.-]+$/.exec(asText((await bodyOf(request)).mime)) ?? [];
    // The type is fixed here, before the upload. A type that doesn't match the pattern, such as
    // `image/png`, becomes `audio/mpeg`.
    const { token, key } = issueTicket(account.id, mime);
    return json({ token, key, uploadHost: UPLOAD_HOST });
  }),

  'POST /api/doctor/music/complete': ifMayUpload(async (request, { account }) => {
    const body = await bodyOf(request);
    const key = asText(body.key);
    // The ticket must belong to this account, so nobody can complete another's upload. `sound` is
    // unset until the storage has the whole file.
    const sound = tickets.find(ticket => ticket.key === key && ticket.owner === account.id)?.sound;
    if (!sound) return failure(404, '还没有收到这个文件');
    // The app repeats this request if the reply was lost. Then the track is already there.
    let track = tracks.find(other => other.key === key);
    // The upload's key identifies the track, so a repeated request returns the existing one with
    // its first title and id.
    if (!track) {
      const { title, artist, durationSec } = body;
      const names = { title: asText(title), artist: asText(artist) };
      track = { id: ++lastId, ...names, durationSec: maybeNumber(durationSec), key, sound };
      tracks.push(track);
    }
    return json({ track: trackForApp(track) });
  }),
};
