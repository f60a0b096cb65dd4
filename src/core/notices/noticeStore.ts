import { API_BASE } from '#/core/site/addresses';
import { liveValue } from '#/core/state/liveValue';
import { storedDocument } from '#/core/state/storedDocument';
import { http } from '#/platform/http';
import { notifications } from '#/platform/notifications';
import {
  announcements,
  NO_NOTICES,
  type NoticeAnswer,
  type NoticeState,
  type PushNotice,
  readAnswer,
  reviveNotices,
  takeIn,
} from './notice';

export const noticeState = liveValue<NoticeState>(NO_NOTICES);

const document = storedDocument({
  key: 'qv.notices.v1',
  read: reviveNotices,
  onRecovered(stored) {
    const current = noticeState.get();
    const { state } = takeIn({ ...stored, readId: Math.max(stored.readId, current.readId) }, current);
    void store(state);
  },
});

let loading: Promise<void> | undefined;

/** Reads the stored notices, once in a run of the app. */
export function loadNotices(): Promise<void> {
  loading ??= document.load().then(loaded => {
    if (loaded.state === 'found') noticeState.set(loaded.value);
  });
  return loading;
}

function store(state: NoticeState): Promise<boolean> {
  noticeState.set(state);
  return document.write(state);
}

async function fetchAfter(mark: number): Promise<NoticeAnswer> {
  const response = await http.fetch(`${API_BASE}/api/app/notices?since=${mark}&limit=20`, {
    headers: { Accept: 'application/json' },
    // Syncs wait for one another, so none may hang.
    timeout: { ms: 30_000, until: 'body' },
  });
  if (!response.ok) throw new Error(`notices ${response.status}`);
  return readAnswer(await response.json(), mark);
}

async function announce(fresh: readonly PushNotice[]) {
  if (!fresh.length) return;
  const permission = await notifications.permission().catch(() => null);
  if (!permission?.granted) return;
  for (const notification of announcements(fresh)) await notifications.show(notification).catch(() => {});
}

async function sync(): Promise<number> {
  await loadNotices();
  const { synced, latestId } = noticeState.get();
  const answer = await fetchAfter(synced ? latestId : 0);
  const before = noticeState.get();
  const { state, fresh } = takeIn(before, answer);
  if (state === before) return 0;
  // Stored first: a run that ends in between must not announce the same notices again.
  await store(state);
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
  await loadNotices();
  const state = noticeState.get();
  if (state.readId < state.latestId) await store({ ...state, readId: state.latestId });
  return state.readId;
}
