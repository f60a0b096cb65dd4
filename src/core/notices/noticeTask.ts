/** Loaded with the app's entry: the system may start the app for the background task alone. */

import { backgroundTask } from '#/platform/backgroundTask';
import { notifications } from '#/platform/notifications';
import { syncNotices } from './noticeStore';

export const NOTICE_TASK = 'qv-notices-poll';

notifications.showWhileActive();

backgroundTask.define(NOTICE_TASK, async () => {
  await syncNotices();
});
