import type { Attachment } from '#/core/server/records';
import { mediaUrl, siteUrl } from '#/core/site/addresses';

export function addressOf({ key, url }: Pick<Attachment, 'key' | 'url'>): string {
  return !key && url.startsWith('/') ? siteUrl(url) : mediaUrl(key, url);
}

type Size = { width: number; height: number };

/** The height of a film's box. `width` is 0 until the box is laid out; an upright film must not fill the screen. */
export function videoHeight(width: number, windowHeight: number, track: Size | undefined): number {
  const limit = Math.round(Math.min(windowHeight * 0.42, 420));
  const ratio = track && track.width > 0 && track.height > 0 ? Math.max(track.width / track.height, 4 / 3) : 16 / 9;
  return Math.min(limit, width > 0 ? Math.round(width / ratio) : 220);
}
