/*
 * Turns the stored form of a post into what the screens show: a list of attachments, a text
 * without markers, and a short preview. The type checks at the centre decide whether an attachment
 * is shown as a picture, a video or a file.
 */
import type { Attachment } from '#/core/server/records';
import { asNumber, asText, listOf, parseJson, recordOf } from '#/core/state/json';

/**
 * `newPost` writes these markers. The global flag suits `replace`, which starts from the beginning
 * each time; `test` or `exec` would remember a position between calls.
 */
const ATTACHMENT_MARKER = /\{\{att:([^}]+)\}\}/g;

const readAttachments = listOf(recordOf({ key: asText, url: asText, mime: asText, name: asText, size: asNumber }));

/** Reads the attachments of a post, which may come as a list or as JSON text. */
export function parseAttachments(value: unknown): Attachment[] {
  return readAttachments(typeof value === 'string' ? parseJson(value) : value);
}

type Medium = Partial<Attachment>;
/**
 * The URL goes before the key, and the key is read only if there is no URL.
 */
const nameOf = (att: Medium) => att.url || att.key || '';

/**
 * Either sign is enough: the type, or the file ending when the type is missing or says something
 * else.
 */
export function isImage(att: Medium): boolean {
  return !!att.mime?.startsWith('image/') || /\.(jpe?g|png|gif|webp)$/i.test(nameOf(att));
}

export function isVideo(att: Medium): boolean {
  return !!att.mime?.startsWith('video/') || /\.mp4$/i.test(nameOf(att));
}

export function isPdf(att: Medium): boolean {
  return !!att.mime?.includes('pdf') || /\.pdf$/i.test(nameOf(att));
}

/** Removes the attachment markers from a post's text, and puts the attachments that had a marker first. */
export function splitBody(text: string | null | undefined, attachments: readonly Attachment[]) {
  const markedKeys = new Set<string>();
  const withoutMarkers = (text ?? '').replace(ATTACHMENT_MARKER, (_marker, key: string) => {
    markedKeys.add(key.trim());
    return '';
  });
  const isMarked = ({ key }: Attachment) => markedKeys.has(key);
  // Taking out a marker between two paragraphs leaves four line breaks in a row; three or more
  // shrink to two, which is one empty line. Both filters keep the given order, so the order of the
  // markers in the text has no effect.
  return {
    text: withoutMarkers.replace(/(?:\r?\n){3,}/g, '\n\n').trim(),
    attachments: [...attachments.filter(isMarked), ...attachments.filter(att => !isMarked(att))],
  };
}

/**
 * The ellipsis comes on top of `max`: a text of 141 characters gives 140 and the ellipsis, while
 * one of exactly 140 stays whole.
 */
export function preview(text: string | null | undefined, max = 140): string {
  const withoutMarkers = (text ?? '').replace(ATTACHMENT_MARKER, '').trim();
  return withoutMarkers.length > max ? `${withoutMarkers.slice(0, max)}…` : withoutMarkers;
}
