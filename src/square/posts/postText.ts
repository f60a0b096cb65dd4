import type { Attachment } from '#/core/server/records';
import { asNumber, asText, listOf, parseJson, recordOf } from '#/core/state/json';

const MARKER = /\{\{att:([^}]+)\}\}/g;

const readAttachments = listOf(recordOf({ key: asText, url: asText, mime: asText, name: asText, size: asNumber }));

/** The attachments of a post, which the service keeps as a list or as its JSON text. */
export function parseAttachments(value: unknown): Attachment[] {
  return readAttachments(typeof value === 'string' ? parseJson(value) : value);
}

type Medium = Partial<Attachment>;
const nameOf = (att: Medium) => att.url || att.key || '';

export function isImage(att: Medium): boolean {
  return !!att.mime?.startsWith('image/') || /\.(jpe?g|png|gif|webp)$/i.test(nameOf(att));
}

export function isVideo(att: Medium): boolean {
  return !!att.mime?.startsWith('video/') || /\.mp4$/i.test(nameOf(att));
}

export function isPdf(att: Medium): boolean {
  return !!att.mime?.includes('pdf') || /\.pdf$/i.test(nameOf(att));
}

/** A post's text without its attachment markers, and its attachments with those the text names first. */
export function splitBody(text: string | null | undefined, attachments: readonly Attachment[]) {
  const named = new Set<string>();
  const bare = (text ?? '').replace(MARKER, (_marker, key: string) => {
    named.add(key.trim());
    return '';
  });
  return {
    text: bare.replace(/(?:\r?\n){3,}/g, '\n\n').trim(),
    attachments: [...attachments.filter(att => named.has(att.key)), ...attachments.filter(att => !named.has(att.key))],
  };
}

export function preview(text: string | null | undefined, max = 140): string {
  const bare = (text ?? '').replace(MARKER, '').trim();
  return bare.length > max ? `${bare.slice(0, max)}…` : bare;
}
