/*
 * Loads the cards of the agent hub together with the feed's counters, and turns a card into its
 * line of counts. The cards are required but the feed is optional: a failed feed request only
 * leaves `feed` undefined, whereas a failed card request rejects the whole load. The loaded cards
 * also decide whether there is anything to switch on in bulk.
 */
import type { ConsoleAction } from '#/console/kit/action';
import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { asFlag, asText, fieldsOf, listOf, maybeNumber, recordOf } from '#/core/state/json';
import { AGENT_PATH, readReviewStats } from './specialty';

const readCard = recordOf({
  id: asText,
  key: asText,
  name: asText,
  label: asText,
  desc: asText,
  depts: asText,
  pending: maybeNumber,
  approved: maybeNumber,
  stats: readReviewStats,
  pubmedOptIn: asFlag,
  pubmedEnabled: asFlag,
});

export type AgentHubCard = NonNullable<ReturnType<typeof readCard>>;

const readFeedSummary = recordOf({ stats: fieldsOf({ published: maybeNumber, pending: maybeNumber }) });

export async function loadAgentHub() {
  const cards = listOf(readCard)(requireReplyBody(await adminApi.get(`${AGENT_PATH}?op=hub`)).cards);
  const feed = await adminApi.get('/api/admin/orbisca?op=hub').then(readFeedSummary, () => undefined);
  return { cards, feed: feed?.stats };
}

export function hubCountsText({ pending, approved, stats: { byStatus }, pubmedOptIn, pubmedEnabled }: AgentHubCard) {
  const crawl = pubmedOptIn ? ` · 抓取${pubmedEnabled ? '开' : '关'}` : '';
  // A count on the card itself wins over the one in `byStatus`. Because of `??`, a real 0 is kept:
  // `pending` 0 with `byStatus.pending` 4 shows 0.
  return `待审 ${pending ?? byStatus.pending ?? 0} · 已通过 ${approved ?? byStatus.approved ?? 0}${crawl}`;
}

/** Switches the literature crawl on for all specialties in which it is off. Undefined if there are none. */
export function enableAllAction(cards: readonly AgentHubCard[]): ConsoleAction | undefined {
  const names = cards
    .filter(card => card.pubmedOptIn && !card.pubmedEnabled)
    .map(card => card.label || card.name)
    .join('、');
  if (!names) return undefined;
  return {
    label: '为未开启的专科打开文献抓取',
    confirm: { title: '开启抓取', message: `将为 ${names} 开启抓取。新文献进入待审核，不会自动公开。` },
    fallback: '开启失败',
    // The request carries no agent names. Those in the confirmation are worked out here from the
    // loaded cards.
    send: () => adminApi.post(AGENT_PATH, { action: 'enableAllCrawl' }),
  };
}
