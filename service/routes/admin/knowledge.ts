import { getAgent, kindLabel } from '#/core/agents/registry/registry';
import { asFlag, asNumber, asText, asTexts, maybeText } from '#/core/state/json';
import { brief, type Item, isListed, newest, purgeItem, storedItems } from '../../knowledge/knowledgeBase';
import { type Push, push, pushes, revoke } from '../../knowledge/pushes';
import { failure, json } from '../../replies';
import type { Routes } from '../../types';
import { type Action, about, type Body, byAction, holds, pageOf, refusal, sets, withId } from './calls';

const PAGE_SIZE = 20;

const unlessBuiltIn =
  (act: Action<Item>): Action<Item> =>
  (item, body) =>
    item.sourceType === 'seed' ? refusal('内置条目不能审核或删除') : act(item, body);

export const REVIEW: Record<string, Action<Item>> = {
  approve: unlessBuiltIn(sets({ status: 'approved' })),
  reject: unlessBuiltIn((item, { note }) => Object.assign(item, { status: 'rejected', note: asText(note) })),
  reopen: unlessBuiltIn(sets({ status: 'pending' })),
  delete: unlessBuiltIn(sets({ deleted: true })),
};

const split = (text: unknown, at: RegExp) =>
  asText(text)
    .split(at)
    .map(part => part.trim())
    .filter(Boolean);

function edit(item: Item, body: Body) {
  if (!asText(body.title).trim()) return refusal('标题不能为空');
  Object.assign(item, {
    title: asText(body.title),
    titleEn: asText(body.titleEn),
    kind: asText(body.kind) || item.kind,
    subs: asTexts(body.subs),
    keywords: split(body.keywords, /[,，]/),
    summary: asText(body.summary),
    keyPoints: split(body.keyPoints, /\n/),
    sectionsText: maybeText(body.sectionsText) ?? item.sectionsText,
    sourceName: asText(body.sourceName),
    url: asText(body.url),
  });
}

function purge(item: Item, { confirm }: Body) {
  return item.deleted && confirm === 'PURGE' ? purgeItem(item) : refusal('只能彻底删除回收站里的条目');
}

function daily(item: Item, body: Body) {
  const day = asText(body.day);
  if (!/^\d{4}-\d{2}-\d{2}$/.test(day)) return refusal('日期写成 2026-10-16');
  const others = (item.daily ?? []).filter(known => known !== day);
  item.daily = body.on ? [...others, day].sort() : others;
}

function pushItem(item: Item, { channels, title, body, siteDays }: Body) {
  if (item.status !== 'approved' || !isListed(item)) return refusal('这个条目还没有通过审核，没有推送');
  const message = { title: asText(title) || item.title, body: asText(body), siteDays: asNumber(siteDays) };
  for (const channel of asTexts(channels)) push(item, channel, message);
}

function rowOf(item: Item) {
  const agent = getAgent(item.agent);
  const labels = agent && { agentName: agent.name, kindLabel: kindLabel(agent, item.kind) };
  return { ...brief(item), ...labels, status: item.deleted ? 'deleted' : item.status };
}

function list(query: URLSearchParams) {
  const [agent, status] = [query.get('agent'), query.get('status')];
  const found = storedItems()
    .filter(item => (status === 'trash' ? item.deleted : !item.deleted && (!status || item.status === status)))
    .filter(item => (!agent || item.agent === agent) && holds(query, item.title, item.summary));
  return pageOf(found.sort(newest), query, PAGE_SIZE, rowOf);
}

/** The staff's own view of the knowledge items. */
export const knowledgeAdminRoutes: Routes = {
  'GET /api/admin/agent-kb': (_request, { url: { searchParams: query } }) => {
    switch (query.get('op')) {
      case 'list':
        return json(list(query));
      case 'pushes':
        return json(pageOf(pushes, query, PAGE_SIZE, ({ item: _item, notice: _notice, ...past }) => past));
      case 'item': {
        const item = withId(storedItems(), query.get('id'));
        return item ? json({ item }) : failure(404, '条目不存在');
      }
      default:
        return failure(400, '未知操作');
    }
  },

  'POST /api/admin/agent-kb': byAction({
    // The app names one item at a time.
    ...about<Item>(({ id, ids }) => withId(storedItems(), id ?? asTexts(ids)[0]), {
      ...REVIEW,
      restore: sets({ deleted: false }),
      feature: (item, { on }) => Object.assign(item, { featured: asFlag(on) }),
      push: pushItem,
      purge,
      daily,
      edit,
    }),
    ...about<Push>(({ pushId }) => withId(pushes, pushId), { revokePush: revoke }),
    // Nothing is submitted anywhere, so nothing queues.
    baiduFlush: () => json({ ok: true, submitted: 0 }),
  }),
};
