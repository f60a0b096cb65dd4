/*
 * Loads the doctor's music library, deletes tracks from it and builds the addresses for streaming
 * and sharing. Both requests answer with a library, which is read field by field: a track without
 * a usable id is dropped, and a missing title, artist or length gets a default. The address
 * functions work without a request.
 */
import { errorTextOf, request } from '#/core/server/request';
import { SITE } from '#/core/site/addresses';
import { asFlag, asRecord, asText, fieldsOf, listOf, maybeNumber } from '#/core/state/json';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { DEFAULT_ARTIST, NAME_LENGTH } from './trackNames';

export type MusicTrack = {
  id: number;
  title: string;
  artist: string;
  mime?: string;
  durationSec: number | null;
  shareToken?: string;
};

export type MusicCatalog = { canUpload: boolean; uploadReady: boolean; playbackReady: boolean; tracks: MusicTrack[] };

const PATH = '/api/doctor/music';

function readTrack(value: unknown): MusicTrack | undefined {
  const entry = asRecord(value);
  const id = maybeNumber(entry.id) ?? 0;
  // A missing id became 0 above and is dropped here, as are negative numbers and fractions.
  if (!Number.isInteger(id) || id <= 0) return undefined;
  // `??` lets a 0 in the first field win over the second field. It then counts as an unknown
  // length.
  const duration = maybeNumber(entry.durationSec ?? entry.duration_sec) ?? 0;
  // `||` skips an empty token, but a token of blanks is chosen and trimmed to nothing, so the
  // track gets no token.
  const shareToken = (asText(entry.shareToken) || asText(entry.share_token)).trim();
  return {
    id,
    title: asText(entry.title).slice(0, NAME_LENGTH) || '音频',
    artist: asText(entry.artist).slice(0, NAME_LENGTH) || DEFAULT_ARTIST,
    ...(typeof entry.mime === 'string' && { mime: entry.mime }),
    durationSec: duration > 0 ? duration : null,
    ...(shareToken && { shareToken }),
  };
}

const readCatalog = fieldsOf({
  canUpload: asFlag,
  uploadReady: asFlag,
  playbackReady: asFlag,
  tracks: listOf(readTrack),
});

export async function loadMusicCatalog(): Promise<MusicCatalog> {
  const reply = await request(PATH, {
    headers: { 'Cache-Control': 'no-cache, no-store' },
    // For status 401 the server's own text is ignored.
    refusalText: (status, refusal) => (status === 401 ? '请先登录医生账号' : errorTextOf(refusal) || '曲库加载失败'),
  });
  return readCatalog(reply);
}

/** Deletes a track and resolves to the remaining tracks. */
export async function deleteMusic(id: number): Promise<MusicTrack[]> {
  const reply = await request(`${PATH}?id=${id}`, {
    method: 'DELETE',
    refusalText: (_status, refusal) => errorTextOf(refusal) || '删除失败',
  });
  return readCatalog(reply).tracks;
}

/** A retry gets a new address, because the web page that plays the music ignores an address that is already loaded. */
export function musicNativeStreamUrl(id: number, retry = 0): string {
  return `${SITE}${PATH}/${id}/stream${retry > 0 ? `?retry=${retry}` : ''}`;
}

export function musicShareUrl(base: string, { id, shareToken = '' }: { id?: number; shareToken?: string }): string {
  // The link to the library keeps the path of `base`. A link to a track keeps only its scheme and
  // host.
  if (!id) return `${base.replace(/\/$/, '')}/doctor?tab=music`;
  const origin = /^\w+:\/\/[^/?#]+/.exec(base)?.[0] ?? '';
  const token = shareToken.trim();
  return `${origin}/m/${id}${token && `?s=${encodeUrlPart(token)}`}`;
}

/**
 * A caller can pass an `id` without a track. The link then leads to that track, although the label
 * has no title.
 */
export function musicShareBody(track: MusicTrack | undefined, id = track?.id) {
  const url = musicShareUrl(SITE, { id, shareToken: track?.shareToken });
  const label = track ? `${track.title} · ${track.artist || DEFAULT_ARTIST}` : 'Tunewell';
  return { label, url, text: `${label}\n${url}` };
}
