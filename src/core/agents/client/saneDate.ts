import { DAY } from '#/core/time/durations';
import { utcDate } from '#/core/time/time';
import type { KbItem } from './records';

/** The day of publication or, if that is missing or in the future, the day of creation. */
export function saneDate(published?: string | null, created?: string | null): string {
  const day = (published ?? '').slice(0, 10);
  const tomorrow = utcDate(Date.now() + DAY);
  return day && day <= tomorrow ? day : (created ?? '').slice(0, 10);
}

export function withSaneDate(item: KbItem): KbItem {
  const publishedAt = saneDate(item.publishedAt, item.createdAt);
  return item.publishedAt?.slice(0, 10) === publishedAt ? item : { ...item, publishedAt };
}
