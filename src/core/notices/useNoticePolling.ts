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

async function askPermission() {
  const { granted, canAsk } = await notifications.permission();
  if (!granted && canAsk) await notifications.requestPermission();
}

async function setUp() {
  await notifications
    .setChannel({
      id: NOTICE_CHANNEL,
      name: '知识推送',
      description: 'Nornwick智能体推送的指南、文献与知识卡',
      importance: 'default',
    })
    .catch(ignore);
  await askPermission().catch(ignore);
  notifications.restore().catch(ignore);
  await backgroundTask.register(NOTICE_TASK, 30).catch(ignore);
}

async function follow(tap: NotificationTap | null) {
  if (!tap || !(await isNewTap(tap))) return;
  const { path, title } = tap.data;
  if (typeof path !== 'string' || !path) return;
  // The navigation stack of an app that this tap has started needs a moment.
  setTimeout(() => openNotice({ path, title: typeof title === 'string' ? title : undefined }), 300);
}

/** While enabled: learns of new notices, and follows the taps on every notification of the app. */
export function useNoticePolling(enabled: boolean) {
  useEffect(() => {
    if (!enabled) return;
    const sync = () => syncNotices().catch(ignore);
    void setUp().then(sync);
    const stopForeground = foreground.subscribe(presence => {
      if (presence === 'active') void sync();
    });
    notifications.lastTap().then(follow).catch(ignore);
    const stopTaps = notifications.onTap(tap => void follow(tap));
    return () => {
      stopForeground();
      stopTaps();
    };
  }, [enabled]);
}
