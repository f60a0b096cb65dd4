/*
 * Reads usage rows grouped by item type and picks the 40 most used ones of a type for a period.
 */
import { asNumber, asText, fieldsOf, listOf, recordOf, tableOf } from '#/core/state/json';

const readRow = recordOf({ key: asText, name: asText, today: asNumber, d7: asNumber, total: asNumber });

export const readItemUsage = fieldsOf({ types: tableOf(listOf(readRow)) });

export type ItemUsageRow = NonNullable<ReturnType<typeof readRow>>;

export type UsageChoice = { type: string; period: 'today' | 'd7' | 'total' };

/**
 * Sorts a copy, because sort works in place and would reorder the loaded reply. Rows with equal
 * counts keep their order, and an unknown type gives an empty list.
 */
export function mostUsedItems(usage: Record<string, ItemUsageRow[]>, { type, period }: UsageChoice): ItemUsageRow[] {
  return [...(usage[type] ?? [])].sort((a, b) => b[period] - a[period]).slice(0, 40);
}
