/*
 * Prepares, sends, lists and revokes pushes of knowledge articles. A row becomes a draft through
 * `newPushDraft`, the form changes it, and `pushAction` turns the result into an action. The
 * actions post through `postKnowledge`, so a refused request reaches `perform` as an error.
 */
import type { ConsoleAction } from '#/console/kit/action';
import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { asText, listOf, maybeNumber, maybeTextOrNumber, recordOf } from '#/core/state/json';
import { firstChars } from '#/core/text/firstChars';
import { KB_PATH, type KbAdminItem, postKnowledge } from './knowledgeItems';

export const CHANNELS = [
  { key: 'site', label: '站内' },
  { key: 'app', label: 'App' },
  { key: 'baidu', label: '百度' },
];

const DEFAULT_SITE_DAYS = 3;

/**
 * The values of the push form. `days` is the text as typed and may not be a number.
 */
export type PushDraft = {
  id: KbAdminItem['id'];
  channels: readonly string[];
  title: string;
  body: string;
  days: string;
};

/**
 * Whitespace is collapsed before the cut, so line breaks and runs of spaces don't use up the 90
 * characters.
 */
export const newPushDraft = ({ id, title, summary }: KbAdminItem): PushDraft => ({
  id,
  channels: ['site', 'app'],
  title,
  body: firstChars(summary.replace(/\s+/g, ' '), 90),
  days: String(DEFAULT_SITE_DAYS),
});

/** Adds the channel, or removes it if the list contains it. The channels keep their fixed order. */
export const toggleChannel = (channels: readonly string[], channel: string) =>
  CHANNELS.map(({ key }) => key).filter(key => {
    // Filtering the fixed keys gives the order: adding "site" to ["app"] returns ["site", "app"].
    // The input array isn't changed.
    const wasSelected = channels.includes(key);
    return key === channel ? !wasSelected : wasSelected;
  });

export function pushAction({ id, channels, title, body, days }: PushDraft): ConsoleAction {
  // Without a channel, the action fails at once. The user isn't asked to confirm it.
  if (channels.length === 0) return { label: '推送', send: () => Promise.reject(new Error('至少选一个推送渠道')) };
  return {
    label: '推送',
    confirm: { message: '只推送已通过审核的条目。同一渠道 24 小时内推过的会跳过。' },
    // If the typed days yield 0 or no number, the default of 3 is sent.
    send: () =>
      postKnowledge('push', { ids: [id], channels, title, body, siteDays: maybeNumber(days) || DEFAULT_SITE_DAYS }),
  };
}

/**
 * The time is read under two spellings; the screen shows `created_at` unless it is empty.
 */
const readPush = recordOf(
  { id: maybeTextOrNumber, title: asText, channel: asText, created_at: asText, createdAt: asText },
  ['id'],
);

export type PushRecord = NonNullable<ReturnType<typeof readPush>>;

/**
 * Requests the first page only, so the log doesn't page through older pushes.
 */
export const loadPushes = async () =>
  listOf(readPush)(requireReplyBody(await adminApi.get(`${KB_PATH}?op=pushes&page=1`)).items);

export const revokeAction = ({ id }: PushRecord): ConsoleAction => ({
  label: '撤回',
  kind: 'danger',
  confirm: { message: '撤回后，站内推送位和 App 消息里不再出现。' },
  // This is the id of the push record, not of the article.
  send: () => postKnowledge('revokePush', { pushId: id }),
});

/**
 * A constant, because the action depends on no item; the screen also takes the button's label from
 * it.
 */
export const FLUSH_QUEUE: ConsoleAction = {
  label: '补推百度',
  confirm: { message: '把待推队列里的条目补交给百度？' },
  send: () => postKnowledge('baiduFlush'),
};
