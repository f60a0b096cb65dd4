/*
 * Keeps uploaded and drawn media in memory, by key, and describes each one as an attachment whose
 * address contains that key. The contents last only as long as the process.
 */
import type { Attachment } from '#/core/server/records';

type Medium = { mime: string; bytes: Buffer<ArrayBuffer> };

export const media = new Map<string, Medium>();

/**
 * The key is encoded for the query: "demo/1.svg" becomes "demo%2F1.svg". Storing under an existing
 * key replaces the earlier medium.
 */
export function storeMedium(key: string, mime: string, bytes: Medium['bytes']): Omit<Attachment, 'name'> {
  media.set(key, { mime, bytes });
  return { key, url: `/api/square/media?key=${encodeURIComponent(key)}`, mime, size: bytes.length };
}

/** Draws a demonstration picture: a curve on squared paper. The heights are from 0 to 1. */
export function drawCurve(name: string, heights: readonly number[]): Attachment {
  // Spreads the heights from x = 40 to 600. Height 0 lies at y = 360 and height 1 at y = 100,
  // because y grows downwards in SVG. At least two heights are needed, since one alone would
  // divide by zero.
  const points = heights.map((height, index) => `${40 + (index * 560) / (heights.length - 1)},${360 - height * 260}`);
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="420" viewBox="0 0 640 420">
<pattern id="paper" width="20" height="20" patternUnits="userSpaceOnUse"><path d="M20 0H0V20" fill="none" stroke="#E8D5CE"/></pattern>
<rect width="640" height="420" fill="#FDF6F2"/><rect width="640" height="420" fill="url(#paper)"/>
<polyline points="${points.join(' ')}" fill="none" stroke="#2B5F5A" stroke-width="4" stroke-linejoin="round"/>
<text x="320" y="72" text-anchor="middle" font-family="sans-serif" font-size="28" fill="#5A5550">${name}（示意）</text></svg>`;
  return { ...storeMedium(`demo/${media.size + 1}.svg`, 'image/svg+xml', Buffer.from(picture)), name };
}
