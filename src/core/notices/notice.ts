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

/** A pushed guideline, literature digest or knowledge card, as the service sends it. */
export type PushNotice = {
  id: number;
  title: string;
  body?: string;
  /** What to open: "/notices", a patient, case or project of the app, or a page of the site. */
  path?: string;
  agentName?: string;
  createdAt?: string | number;
};

export type NoticeState = {
  /** The highest id taken in. */
  latestId: number;
  /** Notices above it are unread. */
  readId: number;
  /** Newest first. */
  items: PushNotice[];
  /** A first sync has filled the list; only later ones notify. */
  synced: boolean;
};

export const NO_NOTICES: NoticeState = { latestId: 0, readId: 0, items: [], synced: false };

export const NOTICE_CHANNEL = 'kb-push';

const MAX_ITEMS = 60;
/** More new notices than this share one notification. */
const MAX_NOTIFICATIONS = 3;

const notices = listOf(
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
  items: notices,
  synced: asFlag,
});

export type NoticeAnswer = { latestId: number; items: PushNotice[] };

/** The service's answer to "what came after `mark`?". */
export function readNoticeAnswer(json: unknown, mark: number): NoticeAnswer {
  const { latestId, items } = fieldsOf({ latestId: asNumber, items: notices })(json);
  return { latestId: latestId || mark, items };
}

/** Takes an answer in: the new state, and what was new in it, newest first. */
export function mergeNotices(state: NoticeState, answer: NoticeAnswer): { state: NoticeState; fresh: PushNotice[] } {
  const fresh = answer.items.filter(({ id }) => id > state.latestId).sort((a, b) => b.id - a.id);
  if (!fresh.length && state.synced) return { state, fresh };
  const ids = new Set(fresh.map(({ id }) => id));
  const items = [...fresh, ...state.items.filter(({ id }) => !ids.has(id))].slice(0, MAX_ITEMS);
  const latestId = Math.max(answer.latestId, state.latestId, ...items.map(({ id }) => id));
  return { state: { ...state, latestId, items, synced: true }, fresh };
}

/** The system notifications that announce new notices. */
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

/** "7月3日 09:05" in local time; empty for no date. */
export function noticeTime(createdAt: PushNotice['createdAt']): string {
  const date = new Date(createdAt ?? Number.NaN);
  if (Number.isNaN(date.getTime())) return '';
  return `${date.getMonth() + 1}月${date.getDate()}日 ${hourAndMinute(date)}`;
}
