/*
 * Loads the data of one specialty for the staff console and builds the actions for its crawl, its
 * sources and its review items. Readers first turn the untyped reply into typed records; the
 * action builders then take those records and capture the agent and the record's id. Their own
 * requests are sent through `postForAgent`, and only when `send` is called, so building an action
 * changes nothing on the server.
 */
import { availableActions, type ConsoleAction } from '#/console/kit/action';
import { requireReplyBody } from '#/console/kit/replies';
import { reviewActions } from '#/console/kit/review';
import { switchLabel } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import {
  asFlag,
  asNumber,
  asText,
  fieldsOf,
  listOf,
  maybeNumber,
  maybeTextOrNumber,
  recordOf,
} from '#/core/state/json';
import { encodeUrlPart } from '#/core/text/wellFormed';

export const AGENT_PATH = '/api/admin/agent';

/**
 * Shared with the hub, whose cards carry the same `stats` object.
 */
export const readReviewStats = fieldsOf({
  byStatus: fieldsOf({ pending: maybeNumber, approved: maybeNumber, rejected: maybeNumber }),
  pubmedEnabled: asFlag,
});

const readSource = recordOf(
  { id: maybeTextOrNumber, name: asText, url: asText, enabled: asFlag, kind: asText, type: asText },
  ['id'],
);

const readItem = recordOf(
  {
    id: maybeTextOrNumber,
    title: asText,
    summary: asText,
    sourceType: asText,
    sourceName: asText,
    status: asText,
    imageCount: asNumber,
    imagesLearned: asNumber,
  },
  ['id'],
);

const readWeread = fieldsOf({ required: asFlag, configured: asFlag, name: asText });

export type CrawlSource = NonNullable<ReturnType<typeof readSource>>;
export type ReviewItem = NonNullable<ReturnType<typeof readItem>>;
export type Weread = ReturnType<typeof readWeread>;

/**
 * Crawling counts as on if either `stats` or the reply itself says so. The items come from the
 * first of `items`, `queue` and `list` that is not null or undefined, so an empty `items` array
 * still wins over a filled `queue`.
 */
export async function loadSpecialty(agent: string) {
  const reply = requireReplyBody(await adminApi.get(`${AGENT_PATH}?agent=${encodeUrlPart(agent)}`));
  const stats = readReviewStats(reply.stats);
  return {
    counts: stats.byStatus,
    crawling: stats.pubmedEnabled || asFlag(reply.pubmedEnabled),
    weread: readWeread(reply.weread),
    sources: listOf(readSource)(reply.sources),
    items: listOf(readItem)(reply.items ?? reply.queue ?? reply.list),
  };
}

/**
 * `agent` is spread in last, so `fields` cannot replace it. A field called `action` would replace
 * the action, so callers must not pass one.
 */
export const postForAgent = (agent: string, action: string, fields?: object) =>
  adminApi.post(AGENT_PATH, { action, ...fields, agent });

export const fetchNowAction = (agent: string): ConsoleAction => ({
  label: '立即抓取一次',
  confirm: { message: '按这个专科的检索式抓取近两天文献，进入待审核。' },
  send: () => postForAgent(agent, 'ingest'),
});

export const toggleCrawlAction = (agent: string, crawling: boolean): ConsoleAction => ({
  label: crawling ? '关闭文献抓取' : '开启文献抓取',
  // Sends the wanted state, not a request to flip it: repeating the same action with `crawling`
  // false sends `enabled: true` again.
  send: () => postForAgent(agent, 'setPubmed', { enabled: !crawling }),
});

export const discoverAction = (agent: string, name: string, url: string): ConsoleAction => ({
  label: '添加并识别',
  send: () => postForAgent(agent, 'discoverSource', { name: name.trim(), url: url.trim() }),
});

/**
 * A source that is switched off cannot be fetched, but it can still be switched on or removed.
 * Only the removal asks for confirmation.
 */
export function sourceActions(agent: string, { id, name, enabled }: CrawlSource): ConsoleAction[] {
  const post = (action: string, fields?: object) => postForAgent(agent, action, { id, ...fields });
  const confirm = { message: `移除「${name || '这个源'}」？已经入库的文章不受影响。` };
  return [
    { label: '抓取这个源', kind: 'soft', disabled: !enabled, send: () => post('fetchSource') },
    { label: switchLabel(enabled), kind: 'ghost', send: () => post('toggleSource', { enabled: !enabled }) },
    { label: '移除', kind: 'danger', confirm, send: () => post('removeSource') },
  ];
}

export function itemActions(agent: string, item: ReviewItem): ConsoleAction[] {
  // Adds the item's id to each request. `reviewActions` receives this function too, so review
  // decisions take the same route.
  const post = (action: string, fields?: object) => postForAgent(agent, action, { id: item.id, ...fields });
  // With 2 of 3 images learned, the button sends `force: false`; with 3 of 3 it offers to repeat
  // the recognition and sends `force: true`. With no images this is also true, but then the button
  // is left out.
  const allImagesLearned = item.imagesLearned >= item.imageCount;
  return availableActions(
    item.imageCount > 0 && {
      label: allImagesLearned ? '重新识别图片' : '识别图片',
      kind: 'soft',
      send: () => post('learnImages', { force: allImagesLearned }),
    },
    ...reviewActions(item, post, '条目会进回收站，前台不再显示。'),
  );
}
