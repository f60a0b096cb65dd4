/*
 * Reads knowledge items from the server and builds the actions that staff can take on them.
 * `loadKnowledge` turns a filter into a query and the reply into typed rows with a page count.
 * `itemActions` binds `postKnowledge` to one item and hands that function to the review actions as
 * well, so these changes share one path and one check for failure.
 */
import { availableActions, type ConsoleAction } from '#/console/kit/action';
import { pageCount, requireReplyBody } from '#/console/kit/replies';
import { reviewActions } from '#/console/kit/review';
import { adminApi } from '#/core/server/adminApi';
import { errorTextOf } from '#/core/server/request';
import { asFlag, asNumber, asText, asTexts, listOf, maybeTextOrNumber, recordOf } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';

export const KB_PATH = '/api/admin/agent-kb';
export const TRASH = 'trash';
const PAGE_SIZE = 20;

/** An empty agent or status means all of them. */
export type KbFilter = { agent: string; status: string; page: number };

const readItem = recordOf(
  {
    id: maybeTextOrNumber,
    title: asText,
    summary: asText,
    agentName: asText,
    agent: asText,
    kindLabel: asText,
    kind: asText,
    sourceType: asText,
    status: asText,
    featured: asFlag,
    daily: asTexts,
  },
  ['id'],
);

/**
 * Inferred from the reader, so a field added there also enters this type.
 */
export type KbAdminItem = NonNullable<ReturnType<typeof readItem>>;

export async function loadKnowledge({ agent, status, page }: KbFilter, text: string) {
  const fields = {
    op: 'list',
    page: String(page),
    size: String(PAGE_SIZE),
    sort: 'new',
    agent,
    status,
    q: text.trim(),
  };
  // Empty values are dropped, which is how "all" is expressed. Status "pending", page 1, no agent
  // and no search text give `op=list&page=1&size=20&sort=new&status=pending`.
  const query = new URLSearchParams(Object.entries(fields).filter(([, value]) => value));
  const reply = requireReplyBody(await adminApi.get(`${KB_PATH}?${query}`));
  // Uses the server's page count, or computes one from the total if that count is 0. A total of 41
  // gives 41 / 20 = 2.05, so 3 pages. The result is at least 1, even for an empty list.
  const pages = Math.max(1, asNumber(reply.pages) || pageCount(asNumber(reply.total), PAGE_SIZE));
  return { items: listOf(readItem)(reply.items), pages };
}

/**
 * Throws if the reply says `ok: false`, so that `perform` reports a failure. A reply without `ok`
 * counts as success.
 */
export async function postKnowledge(action: string, fields?: object) {
  const reply = requireReplyBody(await adminApi.post(KB_PATH, { action, ...fields }));
  if (reply.ok === false) throw new Error(errorTextOf(reply));
}

/**
 * Names are preferred, with the agent and kind keys as a substitute for an empty one.
 */
export function itemFacts({ agentName, agent, kindLabel, kind, sourceType, status, featured, daily }: KbAdminItem) {
  const origin = [agentName || agent, kindLabel || kind, sourceType, status].join(' · ');
  return joinWithDots(origin, featured && '已推荐', daily.length > 0 && `每日 ${daily.join('、')}`);
}

/** Returns all actions except editing an item and announcing it. `listStatus` is the status chosen above the list. */
export function itemActions(item: KbAdminItem, listStatus: string): ConsoleAction[] {
  // The server takes a list of ids, so the single id is wrapped in an array.
  const post = (action: string, fields?: object) => postKnowledge(action, { ids: [item.id], ...fields });
  if (listStatus === TRASH) {
    const confirm = { message: '彻底删除后不能恢复。' };
    return [
      { label: '恢复', send: () => post('restore') },
      { label: '彻底删除', kind: 'danger', confirm, send: () => post('purge', { confirm: 'PURGE' }) },
    ];
  }
  const { featured, daily } = item;
  // Built-in items get no review actions, but they can still be featured and shown daily. The
  // feature button sends the opposite of the present flag: a featured item gets "取消推荐" and sends
  // `on: false`.
  return availableActions(
    ...reviewActions(item, post, '移入回收站，前台不再显示。'),
    { label: featured ? '取消推荐' : '推荐', kind: 'soft', send: () => post('feature', { on: !featured }) },
    {
      label: '每日展示',
      kind: 'ghost',
      ask: { title: '每日展示', placeholder: '北京时间日期，如 2026-10-16', needed: true },
      send: day => post('daily', { day: day.trim(), on: true }),
    },
    daily.length > 0 && {
      label: '取消某日展示',
      kind: 'ghost',
      ask: { title: '取消每日展示', placeholder: daily.join('、'), needed: true },
      // The question lists the item's present dates as its placeholder, and one typed day is
      // removed per action.
      send: day => post('daily', { day: day.trim(), on: false }),
    },
  );
}
