/*
 * Loads the feedback entries and turns each into display text, a line of facts and a group for the
 * filter chips.
 */
import { requireReplyBody } from '#/console/kit/replies';
import { timeText } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asText, listOf, recordOf } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';

const readEntries = listOf(
  recordOf({ content: asText, text: asText, contact: asText, source: asText, created_at: asText, createdAt: asText }),
);

/** Matches the `source` of feedback that was sent with one of the site's correction forms, such as "tool:egfr". */
const CORRECTION_SOURCE = /^(correct|tool|scene):|\|cat:|reason:/;

/**
 * The prefixes count only at the start of `source`, but "|cat:" and "reason:" count anywhere:
 * "home|cat:x" is a correction, "mytool:x" is general. Entries are read without an id, so their
 * position serves as the key.
 */
export async function loadFeedback() {
  const { items } = requireReplyBody(await adminApi.get('/api/admin/labs-feedback'));
  return readEntries(items).map(({ content, text, contact, source, created_at, createdAt }, index) => ({
    index,
    text: content || text || '（空）',
    facts: joinWithDots(contact && `联系 ${contact}`, source || '网站页面', timeText(created_at || createdAt)),
    group: CORRECTION_SOURCE.test(source) ? 'corrections' : 'general',
  }));
}
