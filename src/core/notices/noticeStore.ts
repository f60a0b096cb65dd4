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

async function fetchNoticesAfter(lastId: number): Promise<NoticeAnswer> {
  const reply = await request(`/api/app/notices?since=${lastId}&limit=20`, {
    refuses: reply => reply === null,
    refusalText: status => `notices ${status}`,
  });
  return readNoticeAnswer(reply, lastId);
}

async function showNotifications(fresh: readonly PushNotice[]) {
  if (!fresh.length) return;
  const permission = await notifications.permission().catch(() => null);
  if (!permission?.granted) return;
  for (const notification of noticeNotifications(fresh)) await notifications.show(notification).catch(() => {});
}

async function sync(): Promise<number> {
  await noticeState.load();
  const { synced, latestId } = noticeState.get();
  const answer = await fetchNoticesAfter(synced ? latestId : 0);
  const stateAfterRequest = noticeState.get();
  const { state, fresh } = mergeNotices(stateAfterRequest, answer);
  if (state === stateAfterRequest) return 0;
  // The notices are stored before they are announced. If the app ends in between, it does not announce them twice.
  await noticeState.change(latestState => mergeNotices(latestState, answer).state);
  if (stateAfterRequest.synced) await showNotifications(fresh);
  return fresh.length;
}

let lastSync: Promise<unknown> = Promise.resolve();

/** Loads new notices and announces them. Returns their number, and fails if the service doesn't answer. */
export function syncNotices(): Promise<number> {
  const run = lastSync.then(sync);
  lastSync = run.catch(() => {});
  return run;
}

/** Marks all notices as read. Returns the id up to which they were read before. */
export async function markNoticesRead(): Promise<number> {
  await noticeState.load();
  const { readId, latestId } = noticeState.get();
  if (readId < latestId) await noticeState.change(state => ({ ...state, readId: Math.max(state.readId, latestId) }));
  return readId;
}
