import { asText, maybeNumber } from '#/core/state/json';
import { issueTicket, type Sound, tickets, UPLOAD_HOST } from '../music/storage';
import { tune } from '../music/tune';
import { bodyOf, failure, json, ranged } from '../replies';
import type { Account, Context, Handler, Routes } from '../types';

type Track = { id: number; title: string; artist: string; durationSec?: number; key?: string; sound: Sound };

const MELODIES = [
  ['晨间查房', '35653212-35621321-56535321-23211-'],
  ['夜班小憩', '6-535-321-236-5-3-565-321-2-1---'],
  ['交班之后', '1235-5656-3532-1235-6535-2321---'],
] as const;

let tracks = MELODIES.map(([title, notes], place): Track => {
  const sound = tune(notes);
  return { id: place + 1, title, artist: '演示乐队', durationSec: sound.seconds, sound };
});
let lastId = tracks.length;

const shown = ({ id, title, artist, durationSec, sound }: Track) => ({
  id,
  title,
  artist,
  durationSec,
  mime: sound.mime,
  shareToken: `demo${id}`,
});

type Answer = (request: Request, context: Context & { account: Account }) => ReturnType<Handler>;

const forDoctors =
  (answer: Answer): Handler =>
  (request, { account, ...context }) =>
    account ? answer(request, { ...context, account }) : failure(401, '请先登录');

const forUploaders = (answer: Answer) =>
  forDoctors((request, context) =>
    context.account.uploadsMusic ? answer(request, context) : failure(403, '这个账号不能修改曲库'),
  );

export const musicRoutes: Routes = {
  'GET /api/doctor/music': forDoctors((_request, { account }) =>
    json({ canUpload: account.uploadsMusic, uploadReady: true, playbackReady: true, tracks: tracks.map(shown) }),
  ),

  'DELETE /api/doctor/music': forUploaders((_request, { url }) => {
    const id = Number(url.searchParams.get('id'));
    if (!tracks.some(track => track.id === id)) return failure(404, '这首歌已不在曲库里');
    tracks = tracks.filter(track => track.id !== id);
    return json({ tracks: tracks.map(shown) });
  }),

  'GET /api/doctor/music/:id/stream': forDoctors((request, { params }) => {
    const track = tracks.find(({ id }) => String(id) === params.id);
    return track ? ranged(request, track.sound) : failure(404, '这首歌已不在曲库里');
  }),

  'POST /api/doctor/music/upload-token': forUploaders(async (request, { account }) => {
    // Nothing that a browser would run: the sounds are served from the site's own origin.
    const [mime = 'audio/mpeg'] = /^(?:audio|video)\/[\w.-]+$/.exec(asText((await bodyOf(request)).mime)) ?? [];
    const { token, key } = issueTicket(account.id, mime);
    return json({ token, key, uploadHost: UPLOAD_HOST });
  }),

  'POST /api/doctor/music/complete': forUploaders(async (request, { account }) => {
    const body = await bodyOf(request);
    const key = asText(body.key);
    const sound = tickets.find(ticket => ticket.key === key && ticket.owner === account.id)?.sound;
    if (!sound) return failure(404, '还没有收到这个文件');
    // A call whose reply was lost is repeated.
    let track = tracks.find(known => known.key === key);
    if (!track) {
      const { title, artist, durationSec } = body;
      const names = { title: asText(title), artist: asText(artist) };
      track = { id: ++lastId, ...names, durationSec: maybeNumber(durationSec), key, sound };
      tracks.push(track);
    }
    return json({ track: shown(track) });
  }),
};
