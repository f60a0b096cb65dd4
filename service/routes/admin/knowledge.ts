/*
 * Lets the staff manage the articles of all agents: list, review, edit, feature, push, delete and
 * purge them. Each action gets an item that `onRecord` has found in the store and changes it in
 * place, or returns a refusal that the app can show. Deleting only marks an item, which can then
 * be restored or purged. The review actions are exported, so the queue of a single agent follows
 * the same rules.
 */
import { getAgent, kindLabel } from '#/core/agents/registry/registry';
import { asFlag, asNumber, asText, asTexts, maybeText } from '#/core/state/json';
import { type Item, isListed, newestFirst, purgeItem, storedItems, withoutText } from '../../knowledge/knowledgeBase';
import { type Push, pushes, pushToChannel, revokePush } from '../../knowledge/pushes';
import { failure, json } from '../../replies';
import type { Routes } from '../../types';
import {
  type Action,
  type Body,
  byAction,
  findById,
  matchesSearch,
  onRecord,
  pageOf,
  refuse,
  setFields,
} from './calls';

const PAGE_SIZE = 20;

/**
 * Wraps an action so that it refuses items with the source type `seed`. Restoring, featuring,
 * pushing and editing are not wrapped and also work on those items.
 */
const unlessBuiltIn =
  (action: Action<Item>): Action<Item> =>
  (item, body) =>
    item.sourceType === 'seed' ? refuse('内置条目不能审核或删除') : action(item, body);

export const REVIEW_ACTIONS: Record<string, Action<Item>> = {
  approve: unlessBuiltIn(setFields({ status: 'approved' })),
  reject: unlessBuiltIn((item, { note }) => Object.assign(item, { status: 'rejected', note: asText(note) })),
  reopen: unlessBuiltIn(setFields({ status: 'pending' })),
  delete: unlessBuiltIn(setFields({ deleted: true })),
};

/**
 * Drops empty parts: split at commas, `a， b,,c` gives `a`, `b` and `c`.
 */
const splitTexts = (text: unknown, at: RegExp) =>
  asText(text)
    .split(at)
    .map(part => part.trim())
    .filter(Boolean);

/**
 * Only `kind` and `sectionsText` fall back to the stored value. The other fields are taken from
 * the body as they come, so the app must send the whole form and not just what changed.
 */
function editItem(item: Item, body: Body) {
  if (!asText(body.title).trim()) return refuse('标题不能为空');
  Object.assign(item, {
    title: asText(body.title),
    titleEn: asText(body.titleEn),
    kind: asText(body.kind) || item.kind,
    subs: asTexts(body.subs),
    keywords: splitTexts(body.keywords, /[,，]/),
    summary: asText(body.summary),
    keyPoints: splitTexts(body.keyPoints, /\n/),
    sectionsText: maybeText(body.sectionsText) ?? item.sectionsText,
    sourceName: asText(body.sourceName),
    url: asText(body.url),
  });
}

function purgeFromBin(item: Item, { confirm }: Body) {
  // Purging takes two steps: the item must already be in the bin, and the request must carry the
  // exact word `PURGE`.
  return item.deleted && confirm === 'PURGE' ? purgeItem(item) : refuse('只能彻底删除回收站里的条目');
}

function setDailyItem(item: Item, body: Body) {
  const day = asText(body.day);
  if (!/^\d{4}-\d{2}-\d{2}$/.test(day)) return refuse('日期写成 2026-10-16');
  // The day is removed first in either case, so switching it on twice doesn't store it twice. With
  // `2026-10-18` stored, adding `2026-10-16` gives both days with the 16th first, because dates in
  // this form sort correctly as text.
  const others = (item.daily ?? []).filter(other => other !== day);
  item.daily = body.on ? [...others, day].sort() : others;
}

function pushItem(item: Item, { channels, title, body, siteDays }: Body) {
  // This check comes before the loop, so a refused item reaches none of the channels.
  if (item.status !== 'approved' || !isListed(item)) return refuse('这个条目还没有通过审核，没有推送');
  const message = { title: asText(title) || item.title, body: asText(body), siteDays: asNumber(siteDays) };
  for (const channel of asTexts(channels)) pushToChannel(item, channel, message);
}

function rowOf(item: Item) {
  const agent = getAgent(item.agent);
  const labels = agent && { agentName: agent.name, kindLabel: kindLabel(agent, item.kind) };
  // The order matters: `status` comes last so that a deleted item shows as `deleted` whatever its
  // review status. If the agent is unknown, `labels` is undefined and adds no fields.
  return { ...withoutText(item), ...labels, status: item.deleted ? 'deleted' : item.status };
}

function list(query: URLSearchParams) {
  const [agent, status] = [query.get('agent'), query.get('status')];
  // `trash` is not a stored status. It selects the deleted items, and with any other value, or
  // none, they stay out of the list.
  const found = storedItems()
    .filter(item => (status === 'trash' ? item.deleted : !item.deleted && (!status || item.status === status)))
    .filter(item => (!agent || item.agent === agent) && matchesSearch(query, item.title, item.summary));
  return pageOf(found.sort(newestFirst), query, PAGE_SIZE, rowOf);
}

export const knowledgeAdminRoutes: Routes = {
  'GET /api/admin/agent-kb': (_request, { url: { searchParams: query } }) => {
    switch (query.get('op')) {
      case 'list':
        return json(list(query));
      case 'pushes':
        // Leaves out the linked item and notice, so the app gets only the push's own fields.
        return json(pageOf(pushes, query, PAGE_SIZE, ({ item: _item, notice: _notice, ...push }) => push));
      case 'item': {
        const item = findById(storedItems(), query.get('id'));
        return item ? json({ item }) : failure(404, '条目不存在');
      }
      default:
        return failure(400, '未知操作');
    }
  },

  'POST /api/admin/agent-kb': byAction({
    // The app sends `ids` with only one id in it.
    ...onRecord<Item>(({ id, ids }) => findById(storedItems(), id ?? asTexts(ids)[0]), {
      ...REVIEW_ACTIONS,
      restore: setFields({ deleted: false }),
      // Featuring doesn't depend on the review status and doesn't change it.
      feature: (item, { on }) => Object.assign(item, { featured: asFlag(on) }),
      push: pushItem,
      purge: purgeFromBin,
      daily: setDailyItem,
      edit: editItem,
    }),
    ...onRecord<Push>(({ pushId }) => findById(pushes, pushId), { revokePush }),
    // This service reports its pages to no search engine, so there is never anything to submit.
    baiduFlush: () => json({ ok: true, submitted: 0 }),
  }),
};
