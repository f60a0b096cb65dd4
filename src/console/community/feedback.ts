import { requireReplyBody } from '#/console/kit/replies';
import { when } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asText, listOf, recordOf } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';

const readEntries = listOf(
  recordOf({ content: asText, text: asText, contact: asText, source: asText, created_at: asText, createdAt: asText }),
);

/** The site's correction forms mark their reports in the source. */
const CORRECTION = /^(correct|tool|scene):|\|cat:|reason:/;

export async function loadFeedback() {
  const { items } = requireReplyBody(await adminApi.get('/api/admin/labs-feedback'));
  return readEntries(items).map(({ content, text, contact, source, created_at, createdAt }, place) => ({
    place,
    text: content || text || '（空）',
    facts: joinWithDots(contact && `联系 ${contact}`, source || '网站页面', when(created_at || createdAt)),
    group: CORRECTION.test(source) ? 'corrections' : 'general',
  }));
}
