/*
 * Connects the notice store to the phone while the hook is enabled. It prepares notifications and
 * the background task, then syncs, and syncs again whenever the app becomes active. Taps take a
 * separate path: they are checked for repeats, and their data then opens a screen. Failures of
 * these steps are swallowed, so one that fails does not stop the others.
 */
import { useEffect } from 'react';
import { backgroundTask } from '#/platform/backgroundTask';
import { foreground } from '#/platform/foreground';
import { notifications } from '#/platform/notifications';
import type { NotificationTap } from '#/platform/notifications.types';
import { NOTICE_CHANNEL } from './notice';
import { syncNotices } from './noticeStore';
import { NOTICE_TASK } from './noticeTask';
import { openNotice } from './openNotice';
import { isNewTap } from './taps';

const ignore = () => {};

async function requestPermissionOnce() {
  const { granted, canAsk } = await notifications.permission();
  if (!granted && canAsk) await notifications.requestPermission();
}

async function setUpNotifications() {
  await notifications
    .setChannel({
      id: NOTICE_CHANNEL,
      name: '知识推送',
      description: 'Nornwick智能体推送的指南、文献与知识卡',
      importance: 'default',
    })
    .catch(ignore);
  // Comes after the channel and before the first sync below, because the store shows notifications
  // only if permission is granted.
  await requestPermissionOnce().catch(ignore);
  notifications.restore().catch(ignore);
  await backgroundTask.register(NOTICE_TASK, 30).catch(ignore);
}

async function openTappedNotice(tap: NotificationTap | null) {
  // `lastTap` and `onTap` may both report the tap that started the app, and only the first report
  // gets past this check.
  if (!tap || !(await isNewTap(tap))) return;
  const { path, title } = tap.data;
  // A tap without a usable path opens nothing, whereas a notice without one in the list opens
  // "/notices".
  if (typeof path !== 'string' || !path) return;
  // Waits a moment: if this tap has started the app, the first screen must open before another one can.
  const delayMs = 300;
  setTimeout(() => openNotice({ path, title: typeof title === 'string' ? title : undefined }), delayMs);
}

/** While enabled, loads new notices when the app comes to the foreground, and handles taps on notifications. */
export function useNoticePolling(enabled: boolean) {
  useEffect(() => {
    if (!enabled) return;
    const sync = () => syncNotices().catch(ignore);
    // The setup catches its own failures, so this sync also runs if permission is refused.
    void setUpNotifications().then(sync);
    const unsubscribeForeground = foreground.subscribe(presence => {
      if (presence === 'active') void sync();
    });
    notifications.lastTap().then(openTappedNotice).catch(ignore);
    const unsubscribeTaps = notifications.onTap(tap => void openTappedNotice(tap));
    return () => {
      unsubscribeForeground();
      unsubscribeTaps();
    };
  }, [enabled]);
}
