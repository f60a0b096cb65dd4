import {
  asFlag,
  asNumber,
  asText,
  fieldsOf,
  listOf,
  maybeNumber,
  maybeText,
  maybeTextOrNumber,
  type Reader,
  recordOf,
} from '#/core/state/json';
import { hourAndMinute } from '#/core/time/time';
import type { NotificationContent } from '#/platform/notifications.types';

/** A guideline, a summary of new literature or a knowledge article that the service sends to the phone. */
export type PushNotice = {
  id: number;
  title: string;
  body?: string;
  /** The place that a tap opens: "/notices", a patient, a case or a project in the app, or a page of the site. */
  path?: string;
  agentName?: string;
  createdAt?: string | number;
};

export type NoticeState = {
  /** The highest id that the phone has received. */
  latestId: number;
  /** Notices with a higher id are unread. */
  readId: number;
  /** Newest first. */
  items: PushNotice[];
  /** True after the first sync, which only fills the list. Later syncs also show notifications. */
  synced: boolean;
};

export const NO_NOTICES: NoticeState = { latestId: 0, readId: 0, items: [], synced: false };

export const NOTICE_CHANNEL = 'kb-push';

const MAX_ITEMS = 60;
/** If there are more new notices than this, one notification announces all of them. */
const MAX_NOTIFICATIONS = 3;

const readNotices = listOf(
  recordOf(
    {
      id: maybeNumber,
      title: asText,
      body: maybeText,
      path: maybeText,
      agentName: maybeText,
      createdAt: maybeTextOrNumber,
    },
    ['id'],
  ),
);

export const reviveNotices: Reader<NoticeState | undefined> = recordOf({
  latestId: asNumber,
  readId: asNumber,
  items: readNotices,
  synced: asFlag,
});

export type NoticeAnswer = { latestId: number; items: PushNotice[] };

/** Reads the service's answer to a request for the notices after `lastId`. */
export function readNoticeAnswer(json: unknown, lastId: number): NoticeAnswer {
  const { latestId, items } = fieldsOf({ latestId: asNumber, items: readNotices })(json);
  return { latestId: latestId || lastId, items };
}

/** Adds the notices that the service has sent to the stored ones. Also returns those that are new, the newest first. */
export function mergeNotices(state: NoticeState, answer: NoticeAnswer): { state: NoticeState; fresh: PushNotice[] } {
  const fresh = answer.items.filter(({ id }) => id > state.latestId).sort((a, b) => b.id - a.id);
  if (!fresh.length && state.synced) return { state, fresh };
  const freshIds = new Set(fresh.map(({ id }) => id));
  const items = [...fresh, ...state.items.filter(({ id }) => !freshIds.has(id))].slice(0, MAX_ITEMS);
  const latestId = Math.max(answer.latestId, state.latestId, ...items.map(({ id }) => id));
  return { state: { ...state, latestId, items, synced: true }, fresh };
}

/** Returns a notification for each new notice, or a single one for all if there are many. */
export function noticeNotifications(fresh: readonly PushNotice[]): NotificationContent[] {
  if (fresh.length > MAX_NOTIFICATIONS) {
    const title = `Nornwick · ${fresh.length} 条新推送`;
    const titles = fresh.slice(0, 3).map(notice => notice.title);
    return [{ channel: NOTICE_CHANNEL, title, body: titles.join('；'), data: { path: '/notices', title } }];
  }
  return fresh.map(({ title, body, agentName, path }) => ({
    channel: NOTICE_CHANNEL,
    title,
    body: body || (agentName ? `${agentName}智能体 · 知识推送` : ''),
    data: { path: path || '/notices', title },
  }));
}

/** Returns the local time, such as "7月3日 09:05", or an empty text if there is no date. */
export function noticeTime(createdAt: PushNotice['createdAt']): string {
  const date = new Date(createdAt ?? Number.NaN);
  if (Number.isNaN(date.getTime())) return '';
  return `${date.getMonth() + 1}月${date.getDate()}日 ${hourAndMinute(date)}`;
}
