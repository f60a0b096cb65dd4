import type { Attachment } from '#/core/server/records';
import { mediaUrl, siteUrl } from '#/core/site/addresses';

export function addressOf({ key, url }: Pick<Attachment, 'key' | 'url'>): string {
  return !key && url.startsWith('/') ? siteUrl(url) : mediaUrl(key, url);
}

type Size = { width: number; height: number };

/** Returns the height of a video's box. An upright video gets a low box, so that it doesn't fill the screen. */
export function videoHeight(boxWidth: number, windowHeight: number, video: Size | undefined): number {
  const maxHeight = Math.round(Math.min(windowHeight * 0.42, 420));
  const isSizeKnown = video && video.width > 0 && video.height > 0;
  const ratio = isSizeKnown ? Math.max(video.width / video.height, 4 / 3) : 16 / 9;
  const isLaidOut = boxWidth > 0;
  return Math.min(maxHeight, isLaidOut ? Math.round(boxWidth / ratio) : 220);
}
