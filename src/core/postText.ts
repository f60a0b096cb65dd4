import type { Attachment } from './service/records';

const MARKER = /\{\{att:([^}]+)\}\}/g;
const two = (value: number) => String(value).padStart(2, '0');

/** Reads the service's time texts; one without a zone is in UTC. */
export function parseDate(text: string | null | undefined): Date | null {
  if (!text) return null;
  const joined = text.includes('T') ? text : text.replace(' ', 'T');
  return new Date(/z|[+-]\d{2}:?\d{2}$/i.test(joined) ? joined : `${joined}Z`);
}

/** How long ago, without a word for "ago"; an old time gives its local date. */
export function timeAgo(text: string | null | undefined): string {
  const time = parseDate(text);
  if (!time || Number.isNaN(time.getTime())) return '';
  const seconds = (Date.now() - time.getTime()) / 1000;
  if (seconds < 60) return '刚刚';
  if (seconds < 3600) return `${Math.floor(seconds / 60)} 分钟`;
  if (seconds < 86400) return `${Math.floor(seconds / 3600)} 小时`;
  if (seconds < 2592000) return `${Math.floor(seconds / 86400)} 天`;
  return `${time.getFullYear()}-${two(time.getMonth() + 1)}-${two(time.getDate())}`;
}

/** Month, day, hour and minute in local time: "01-03 09:05". */
export function clock(time: number | string | Date): string {
  const date = new Date(time);
  return `${two(date.getMonth() + 1)}-${two(date.getDate())} ${two(date.getHours())}:${two(date.getMinutes())}`;
}

/** The attachments of a post, which the service keeps as a list or as its JSON text. */
export function parseAttachments(value: unknown): Attachment[] {
  if (Array.isArray(value)) return value;
  if (typeof value !== 'string') return [];
  try {
    const list: unknown = JSON.parse(value);
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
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

export function greeting(hour = new Date().getHours()): string {
  if (hour < 5) return '夜深了';
  if (hour < 11) return '早上好';
  if (hour < 13) return '中午好';
  if (hour < 18) return '下午好';
  return '晚上好';
}
