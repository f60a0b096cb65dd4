import { request } from '#/core/server/request';
import { liveDocument } from '#/core/state/liveDocument';
import { notifications } from '#/platform/notifications';
import {
  mergeNotices,
  NO_NOTICES,
  type NoticeAnswer,
  noticeNotifications,
  type PushNotice,
  readNoticeAnswer,
  reviveNotices,
} from './notice';

export const noticeState = liveDocument({ key: 'qv.notices.v1', initial: NO_NOTICES, read: reviveNotices });

async function fetchAfter(mark: number): Promise<NoticeAnswer> {
  const reply = await request(`/api/app/notices?since=${mark}&limit=20`, {
    refuses: reply => reply === null,
    refusalText: status => `notices ${status}`,
  });
  return readNoticeAnswer(reply, mark);
}

async function announce(fresh: readonly PushNotice[]) {
  if (!fresh.length) return;
  const permission = await notifications.permission().catch(() => null);
  if (!permission?.granted) return;
  for (const notification of noticeNotifications(fresh)) await notifications.show(notification).catch(() => {});
}

async function sync(): Promise<number> {
  await noticeState.load();
  const { synced, latestId } = noticeState.get();
  const answer = await fetchAfter(synced ? latestId : 0);
  const before = noticeState.get();
  const { state, fresh } = mergeNotices(before, answer);
  if (state === before) return 0;
  // Stored first: a run that ends in between must not announce the same notices again.
  await noticeState.change(held => mergeNotices(held, answer).state);
  if (before.synced) await announce(fresh);
  return fresh.length;
}

let queue: Promise<unknown> = Promise.resolve();

/** Takes in what has been pushed since the last time; gives the number of new notices, fails without an answer. */
export function syncNotices(): Promise<number> {
  const run = queue.then(sync);
  queue = run.catch(() => {});
  return run;
}

/** Marks every notice read; gives the read mark as it stood before. */
export async function markNoticesRead(): Promise<number> {
  await noticeState.load();
  const { readId, latestId } = noticeState.get();
  if (readId < latestId) await noticeState.change(held => ({ ...held, readId: Math.max(held.readId, latestId) }));
  return readId;
}
