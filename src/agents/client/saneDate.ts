import type { KbItem } from './records';

const DAY = 86_400_000;

/** The publication day, or the day of creation when the publication is undated or more than a day ahead. */
export function saneDate(published?: string | null, created?: string | null): string {
  const day = (published ?? '').slice(0, 10);
  const tomorrow = new Date(Date.now() + DAY).toISOString().slice(0, 10);
  return day && day <= tomorrow ? day : (created ?? '').slice(0, 10);
}

export function withSaneDate(item: KbItem): KbItem {
  const publishedAt = saneDate(item.publishedAt, item.createdAt);
  return item.publishedAt?.slice(0, 10) === publishedAt ? item : { ...item, publishedAt };
}
